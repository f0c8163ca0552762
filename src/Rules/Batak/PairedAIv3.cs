using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>Plays with a partner: it knows the open hand and its partner's.</summary>
/// <param name="opensBoldly">
/// Whether the first bid counts on one trick more. When nobody dares, somebody must play for the least anyway.
/// </param>
public sealed class PairedAIv3(BatakBase game, bool opensBoldly = false) : BaseAIv2(game, new BidCalculator(3, 0.25), 2.2, 5)
{
    CardSet openedHand;
    CardSet partnerHand;
    int partnerId;
    int nextPlayerId;
    bool leadsContract;

    bool IsOpenHandNext => nextPlayerId == game.HandOpener;
    CardSet PartnerTrumps => partnerHand.InSuit(TrumpSuit);

    protected override CardSet KnownCards => myHand | (currentPlayer == game.HandOpener ? partnerHand : openedHand);

    protected override double GetBid(CardSet hand, int trump) =>
        base.GetBid(hand, trump) + (opensBoldly && game.HighestBid == game.MinBid ? 2 : 1) + game.Random.NextDouble();

    public override int SelectCardToPlay(CardSet availableCards, int currentPlayer)
    {
        partnerId = PairedGame.Partner(currentPlayer);
        nextPlayerId = game.NextSeat(currentPlayer);
        openedHand = game.Players[game.HandOpener - 1].Hand;
        partnerHand = game.Players[partnerId - 1].Hand;
        leadsContract = game.Trumper == currentPlayer || game.Trumper == partnerId;
        return base.SelectCardToPlay(availableCards, currentPlayer);
    }

    protected override int StarterPlayerStrategy()
    {
        var suits = SideSuits();
        var trumps = availableCards.InSuit(TrumpSuit);
        var trump = trumps.IsEmpty ? null : leadsContract ? LeadForContract(suits, trumps) : LeadAgainstContract(trumps);
        return trump ?? LeadForPartner(suits) ?? LeadAlone(suits, trumps);
    }

    /// <summary>A card that gives the partner a trick, now or later.</summary>
    int? LeadForPartner(int[] suits) =>
        FirstOf(suits, LeadToRuff)
        ?? (leadsContract ? FirstOf(suits, suit => HasPartnerBiggest(suit) ? Probe(suit) : null) : null)
        ?? (IsOpenHandNext ? FirstOf(suits, LeadThroughOpenHonour) : null)
        ?? (leadsContract && PartnerTrumps.Any ? FirstOf(suits, LeadToLoneCard) : null);

    int? LeadToRuff(int suit)
    {
        var lowest = availableCards.InSuit(suit).Lowest;
        var canPartnerRuff = leadsContract ? !partnerHand.HasSuit(suit) && PartnerTrumps.Any : MayRuff(partnerId, suit);
        return canPartnerRuff && !IsBiggestCardOnGame(lowest) && CountPlayedCardsForSuit(suit) != 13 ? lowest : null;
    }

    int? LeadToLoneCard(int suit)
    {
        if (partnerHand.InSuit(suit).Count != 1) return null;
        var highest = availableCards.InSuit(suit).Highest;
        return IsBiggestCardOnGame(highest) ? highest : Probe(suit);
    }

    int Probe(int suit) => GetPokeCard((availableCards | partnerHand).InSuit(suit), suit);

    int LeadAlone(int[] suits, CardSet trumps) =>
        (trumps.Any ? FirstOf(suits, LoneCard) : null)
        ?? FirstOf(suits, suit =>
            IsBiggestCardOnGame(availableCards.InSuit(suit).Highest) ? null : GetPokeCard(availableCards.InSuit(suit), suit))
        ?? (suits.Length > 0 ? availableCards.InSuit(suits[0]).Highest : PlayMinCardMaxPlayedSuitType());

    int? LeadAgainstContract(CardSet trumps)
    {
        if (CountPlayedCardsForSuit(TrumpSuit) == 12 && IsBiggestCardOnGame(trumps.Highest)) return trumps.Highest;
        return IsOpenHandNext ? LeadThroughOpenHonour(TrumpSuit) : null;
    }

    /// <summary>Draws trumps while the two hands hold more of them than the others.</summary>
    int? LeadForContract(int[] suits, CardSet trumps)
    {
        var played = CountPlayedCardsForSuit(TrumpSuit);
        var ours = trumps | PartnerTrumps;
        if (played == 13 || 13 - played >= ours.Count) return null;
        if (HasPartnerBiggest(TrumpSuit) || !IsBiggestCardOnGame(trumps.Highest)) return GetPokeCard(ours, TrumpSuit);

        return FirstOf(suits, suit => HasPartnerBiggest(suit) ? GetPokeCard(availableCards.InSuit(suit), suit) : null)
            ?? FirstOf(suits, suit => PartnerTrumps.Any && !partnerHand.HasSuit(suit) ? availableCards.InSuit(suit).Lowest : null)
            ?? trumps.Highest;
    }

    bool HasPartnerBiggest(int suit) => partnerHand.HasSuit(suit) && IsBiggestCardOnGame(partnerHand.InSuit(suit).Highest);

    /// <summary>The lowest card that still presses a king or queen of the open hand.</summary>
    int? LeadThroughOpenHonour(int suit)
    {
        var open = openedHand.InSuit(suit);
        var mine = availableCards.InSuit(suit);
        var king = Card.Of(suit, Card.KING);
        var queen = Card.Of(suit, Card.QUEEN);
        if (mine.IsEmpty || !open.Has(king) && !open.Has(queen)) return null;
        if (IsBiggestCardOnGame(mine.Highest) || IsBiggestCardOnGame(open.Highest)) return null;

        int? lead = null;
        for (var card = open.Highest == king && open.Has(queen) ? queen - 1 : queen; card > Card.Of(suit, Card.ACE); card--)
        {
            if (mine.Has(card)) lead = card;
            if (open.Has(card)) break;
        }
        return lead;
    }

    protected override int GapPlayerStrategy()
    {
        var isSecond = game.Pile.Count == 1;
        if (IsOpenHandNext) return PlayBeforeOpenHand(isSecond);
        if (!isSecond || game.PreviousSeat(currentPlayer) == game.HandOpener) return PlayBeforeHiddenHand(isSecond);
        return IsTrickSafeWithPartner() ? availableCards.Lowest : PlayBetweenHiddenHands();
    }

    /// <summary>Second to play, with both hands of the side known: whether the partner wins anyway or the next seat is harmless.</summary>
    bool IsTrickSafeWithPartner()
    {
        if (SuitOfPlace == TrumpSuit) return HasPartnerBiggest(TrumpSuit) || !PossiblyHasSuit(nextPlayerId, TrumpSuit);
        if (!availableCards.HasSuit(SuitOfPlace))
        {
            return PossiblyHasSuit(nextPlayerId, SuitOfPlace) || !PossiblyHasSuit(nextPlayerId, TrumpSuit)
                || !partnerHand.HasSuit(SuitOfPlace) && HasPartnerBiggest(TrumpSuit);
        }
        return partnerHand.HasSuit(SuitOfPlace) ? HasPartnerBiggest(SuitOfPlace) : PartnerTrumps.Any;
    }

    int PlayBetweenHiddenHands()
    {
        if (availableCards.HasSuit(SuitOfPlace) && SuitOfPlace != TrumpSuit && partnerHand.HasSuit(SuitOfPlace))
        {
            if (IsBiggestCardOnGame(availableCards.Highest)) return availableCards.Highest;
            if (!PossiblyHasSuit(nextPlayerId, SuitOfPlace)) return availableCards.Lowest;
        }
        return BeatPossibleMaxCard(TrumpSuit);
    }

    int PlayBeforeOpenHand(bool isSecond)
    {
        var suit = SuitToWinWith;
        var canOpenHandBeat = openedHand.HasSuit(suit) && (suit == SuitOfPlace || !openedHand.HasSuit(SuitOfPlace));
        if (!canOpenHandBeat || isSecond && MayRuff(partnerId, SuitOfPlace)) return availableCards.Lowest;
        if (!isSecond) return BeatOpenHand(suit);
        if (suit == SuitOfPlace) return PlayTopOrPoke(suit);
        return IsMaxCardOnGame(availableCards.Highest) ? BeatOpenHand(suit) : availableCards.Lowest;
    }

    int PlayBeforeHiddenHand(bool isSecond)
    {
        var suit = SuitToWinWith;
        var canNextBeat = PossiblyHasSuit(nextPlayerId, suit)
            && (suit == SuitOfPlace || !PossiblyHasSuit(nextPlayerId, SuitOfPlace));
        if (!canNextBeat || isSecond && MayRuff(partnerId, SuitOfPlace)) return availableCards.Lowest;
        if (!isSecond) return BeatPossibleMaxCard(suit);
        if (suit != TrumpSuit) return PlayTopOrPoke(suit);
        return IsMaxCardOnGame(availableCards.Highest) ? availableCards.Highest : availableCards.Lowest;
    }

    int SuitToWinWith => availableCards.HasSuit(SuitOfPlace) ? SuitOfPlace : TrumpSuit;

    int PlayTopOrPoke(int suit) =>
        IsMaxCardOnGame(availableCards.Highest) ? availableCards.Highest : GetPokeCard(availableCards, suit);

    int BeatOpenHand(int suit) => SmallestBiggerCard(openedHand.InSuit(suit).Highest) ?? GetPokeCard(availableCards, suit);

    /// <summary>Beats what the next seat may hold, if that is known and can be done.</summary>
    int BeatPossibleMaxCard(int suit)
    {
        var limit = PossibleMaxCard(nextPlayerId, suit);
        var highest = availableCards.Highest;
        if (limit == TrickMemory.NoLimit) return IsBiggestCardOnGame(highest) ? highest : availableCards.Lowest;
        if (limit == -1 || !CompareCards(highest, limit)) return availableCards.Lowest;
        return SmallestBiggerCard(limit) ?? availableCards.Lowest;
    }

    int? SmallestBiggerCard(int card)
    {
        foreach (var mine in availableCards)
        {
            if (Card.cardValue(mine) > Card.cardValue(card)) return mine;
        }
        return null;
    }
}
