using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>
/// What the computer players of Batak share: how they value a hand, and how they look at a trick. They rely on the rules:
/// who can beat must beat, so the lowest playable card is the cheapest winner.
/// </summary>
public abstract partial class BaseAIv2(
    BatakBase game, BidCalculator calculator, double minTrumpBidValueToGetBid, int minTrumpSizeToGetBid) : BatakAI
{
    protected readonly BatakBase game = game;
    protected readonly BidCalculator calculator = calculator;

    // The decision at hand.
    protected readonly List<int> nextPlayers = [];
    protected CardSet availableCards;
    protected CardSet myHand;
    protected int currentPlayer;

    protected int TrumpSuit => game.TrumpSuit;
    protected int SuitOfPlace => game.Pile.LedSuit;

    public virtual int SelectCardToPlay(CardSet availableCards, int currentPlayer)
    {
        if (availableCards.Count == 1) return availableCards.Lowest;

        this.availableCards = availableCards;
        this.currentPlayer = currentPlayer;
        myHand = HandOf(currentPlayer);
        nextPlayers.Clear();
        for (var seat = game.NextSeat(currentPlayer); nextPlayers.Count < game.SeatCount - game.Pile.Count - 1; seat = game.NextSeat(seat))
        {
            nextPlayers.Add(seat);
        }

        if (game.Pile.Count == 0) return StarterPlayerStrategy();
        if (!availableCards.HasSuit(SuitOfPlace) && !availableCards.HasSuit(TrumpSuit)) return PlayMinCardMaxPlayedSuitType();
        return nextPlayers.Count > 0 && HasBiggestCardThanPile() ? GapPlayerStrategy() : availableCards.Lowest;
    }

    /// <summary>Leads to a trick.</summary>
    protected abstract int StarterPlayerStrategy();

    /// <summary>Plays between others, with a card that could win.</summary>
    protected abstract int GapPlayerStrategy();

    /// <summary>Whether an honour beats the trick so far. Cards up to the ten count as equals.</summary>
    bool HasBiggestCardThanPile()
    {
        var isRuffed = SuitOfPlace != TrumpSuit && game.Pile.Cards.HasSuit(TrumpSuit);
        var follows = availableCards.HasSuit(SuitOfPlace);
        if (follows && isRuffed) return false;
        if (!follows && !isRuffed) return true;
        var best = availableCards.InSuit(follows ? SuitOfPlace : TrumpSuit).Highest;
        return Card.getCardValue(game.Pile.WinningCard(TrumpSuit)) < Card.getCardValue(best);
    }

    /// <summary>Throws away from the suit that is used up most, and keeps a lone winner.</summary>
    protected int PlayMinCardMaxPlayedSuitType()
    {
        var choice = -1;
        var kept = -1;
        var mostCards = -1;
        foreach (var suit in SideSuits())
        {
            var cards = availableCards.InSuit(suit);
            var count = game.PlayedCards.InSuit(suit).Count + cards.Count;
            if (count <= mostCards) continue;
            if (cards.Count == 1 && IsBiggestCardOnGame(cards.Lowest))
            {
                kept = suit;
                continue;
            }
            choice = suit;
            mostCards = count;
        }
        if (choice == -1) choice = kept;
        if (choice != -1) return availableCards.InSuit(choice).Lowest;
        return IsBiggestCardOnGame(availableCards.Highest) ? availableCards.Highest : availableCards.Lowest;
    }

    /// <summary>The first card that a rule finds in one of the suits.</summary>
    protected static int? FirstOf(int[] suits, Func<int, int?> rule)
    {
        foreach (var suit in suits)
        {
            if (rule(suit) is { } card) return card;
        }
        return null;
    }

    /// <summary>The only card of a suit: who has played it can ruff.</summary>
    protected int? LoneCard(int suit) => availableCards.InSuit(suit) is { Count: 1 } cards ? cards.Lowest : null;

    /// <summary>The suits beside trump that can be played.</summary>
    protected int[] SideSuits() => Array.FindAll(allSuits, suit => suit != TrumpSuit && availableCards.HasSuit(suit));

    static readonly int[] allSuits = [0, 1, 2, 3];

    /// <summary>
    /// A middle card to probe with: the fourth to seventh highest that is still out, else one from the middle of the own ones.
    /// The cards of a partner in the list do not count as out.
    /// </summary>
    protected int GetPokeCard(CardSet cards, int suit)
    {
        var mine = availableCards.InSuit(suit);
        var left = game.RemainingCards.InSuit(suit) - (cards - mine);
        for (var place = 4; place <= 7 && place <= left.Count; place++)
        {
            var card = left[left.Count - place];
            if (mine.Has(card)) return card;
        }
        return mine.Count <= 2 ? mine.Lowest : mine[mine.Count / 2];
    }

    /// <summary>Whether nothing that is still out beats the card in its suit.</summary>
    protected bool IsBiggestCardOnGame(int card) => game.RemainingCards.Above(card).IsEmpty;

    /// <summary>The same, but the own hand does not count.</summary>
    protected bool IsMaxCardOnGame(int card) => (game.RemainingCards - myHand).Above(card).IsEmpty;

    protected bool CompareCards(int card, int other)
    {
        var isTrump = Card.IsCardTrump(card, TrumpSuit);
        return isTrump == Card.IsCardTrump(other, TrumpSuit) ? Card.cardValue(card) > Card.cardValue(other) : isTrump;
    }

    /// <summary>Cards that this player sees beside the played ones.</summary>
    protected virtual CardSet KnownCards => myHand;

    protected CardSet NotPlayedCards => game.RemainingCards - KnownCards;
    protected int CountPlayedCardsForSuit(int suit) => (game.PlayedCards | KnownCards).InSuit(suit).Count;

    protected bool PossiblyHasSuit(int seat, int suit) => !game.Memory.Lacks(seat, suit) && CountPlayedCardsForSuit(suit) < 13;

    /// <summary>Whether somebody who plays later can ruff the suit, as the hands themselves show it.</summary>
    protected virtual bool IsAnyPlayerRuffs(int suit) => nextPlayers.Exists(seat => Ruffs(seat, suit));

    protected bool Ruffs(int seat, int suit) => !HandOf(seat).HasSuit(suit) && HandOf(seat).HasSuit(TrumpSuit);

    protected CardSet HandOf(int seat) => game.Players[seat - 1].Hand;

    /// <summary>Whether a seat is known to lack a suit and may hold a trump.</summary>
    protected bool MayRuff(int seat, int suit) => !PossiblyHasSuit(seat, suit) && PossiblyHasSuit(seat, TrumpSuit);

    /// <summary>The highest card that a seat may hold: -1 for none, <see cref="TrickMemory.NoLimit"/> when nothing is known.</summary>
    protected int PossibleMaxCard(int seat, int suit)
    {
        var limit = game.Memory.Limit(seat, suit);
        if (limit == -1 || CountPlayedCardsForSuit(suit) == 13) return -1;
        if (limit == TrickMemory.NoLimit || Card.IsCardA(limit)) return limit;
        var below = NotPlayedCards.Below(limit);
        return below.Any ? below.Highest : limit;
    }
}
