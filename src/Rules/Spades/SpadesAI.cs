using Tarvo.Rules.Batak;
using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Spades;

/// <summary>
/// A friendly club player: counts its tricks, keeps nils and attacks those of others, helps its partner and avoids bags. It knows
/// its own hand and what was played; of the other hands only which suits they have shown to lack.
/// </summary>
sealed class SpadesAI(SpadesGame game) : BatakAI
{
    const int Spades = (int)Suits.SPADES;
    const double NilRiskToTake = 0.35;

    /// <summary>Only a player who is far behind takes the risk.</summary>
    public bool SelectBidBlindNil(BatakPlayer player)
    {
        return Total(Opponent(player)) - Total(player) >= 200 && game.Partner(player).Bid != 0 && game.Random.Next(3) == 0;
    }

    BatakPlayer Opponent(BatakPlayer player) => game.Players[game.NextSeat(player.PlayerId) - 1];

    int Total(BatakPlayer player) => player.TotalScore + game.Partner(player).TotalScore;

    public int SelectTrumpToPlay(CardSet hand) => Spades;

    // Beside a nil somebody has to take the tricks.
    public int SelectBidToPlay(CardSet hand) =>
        NilRisk(hand) < NilRiskToTake && game.Partner(game.CurrentPlayer).Bid != 0 ? 0 : SelectTricksToBid(hand);

    /// <summary>Its bid when it doesn't think of a nil.</summary>
    public int SelectTricksToBid(CardSet hand)
    {
        var tricks = TrumpTricks(hand);
        for (var suit = 0; suit < 4; suit++)
        {
            if (suit != Spades) tricks += SideTricks(hand.InSuit(suit));
        }
        var promised = game.Players.Sum(player => Math.Max(0, player.Bid));
        return Math.Max(1, Math.Min((int)(tricks + 0.5), 12 - promised)); // the thirteenth is contested
    }

    static double TrumpTricks(CardSet hand)
    {
        var trumps = hand.InSuit(Spades);
        var tricks = Math.Max(0, trumps.Count - 3) * 0.9;
        foreach (var card in trumps)
        {
            tricks += Card.cardValue(card) switch { 14 => 1, 13 => 0.9, 12 => 0.6, 11 => 0.3, _ => 0 };
        }
        return tricks;
    }

    static double SideTricks(CardSet suit)
    {
        var tricks = 0.0;
        foreach (var card in suit)
        {
            tricks += Card.cardValue(card) switch
            {
                14 => 1,
                13 when suit.Count > 1 => 0.7,
                12 when suit.Count > 2 => 0.3,
                _ => 0,
            };
        }
        return tricks;
    }

    /// <summary>
    /// About how likely a nil is to break. Every card that lies too high adds to it, and so does every spade after the second.
    /// </summary>
    static double NilRisk(CardSet hand)
    {
        const double perStep = 0.04, perSpade = 0.1;
        var trumps = hand.InSuit(Spades);
        if (Card.cardValue(trumps.Highest) >= 13) return 1;
        var steps = 0;
        foreach (var card in trumps) steps += Math.Max(0, Card.cardValue(card) - 8);
        for (var suit = 0; suit < 4; suit++)
        {
            if (suit == Spades) continue;
            var cards = hand.InSuit(suit);
            for (var i = 0; i < Math.Min(cards.Count, harmless.Length); i++) steps += Math.Max(0, Card.cardValue(cards[i]) - harmless[i]);
        }
        return steps * perStep + Math.Max(0, trumps.Count - 2) * perSpade;
    }

    /// <summary>How high the three lowest cards of a side suit may be without danger; higher ones hide behind them.</summary>
    static readonly int[] harmless = [5, 8, 10];

    public int SelectCardToPlay(CardSet availableCards, int currentPlayer)
    {
        var player = game.Players[currentPlayer - 1];
        var partner = game.Partner(player);
        if (game.Pile.Count == 0) return Lead(availableCards, player, partner);

        var winning = WinningCards(availableCards);
        var losing = availableCards - winning;
        if (KeepsNil(player)) return losing.Any ? Strongest(losing) : LeastTaking(winning);

        var winner = game.Players[game.Pile.Winner(Spades) - 1];
        if (FollowForNil(player, partner, winner, winning, losing) is { } card) return card;

        var isLast = game.Pile.Count == 3;
        if (winner == partner && (isLast || !Helps(winning, game.Pile.WinningCard(Spades)))) return Weakest(losing.Any ? losing : winning);
        if (!WantsTricks(player) && losing.Any) return Strongest(losing);
        if (winning.IsEmpty) return Weakest(losing);

        if (isLast || !availableCards.HasSuit(game.Pile.LedSuit)) return Weakest(winning);

        // The second to play keeps back what can still be beaten, the third does not.
        var keepsBack = game.Pile.Count == 1 && losing.Any && !IsBiggest(winning.Highest);
        return keepsBack ? Weakest(losing) : winning.Highest;
    }

    /// <summary>Takes the trick from a partner who bid nil, and leaves it to an opponent who did or who can hardly avoid it.</summary>
    int? FollowForNil(BatakPlayer player, BatakPlayer partner, BatakPlayer winner, CardSet winning, CardSet losing)
    {
        if (winner == partner && KeepsNil(partner)) return Weakest(winning.Any ? winning : losing);
        if (KeepsNil(winner) && losing.Any) return game.TricksNeeded(player) > 0 ? Weakest(losing) : Strongest(losing);
        if (losing.Any && TrapsNil(player)) return Strongest(losing);
        var isPartnerToPlay = game.Pile.CardOf(partner.PlayerId) < 0;
        if (!isPartnerToPlay || !KeepsNil(partner) || winning.IsEmpty) return null;
        // Any trump covers a partner who can follow.
        return winning.HasSuit(game.Pile.LedSuit) ? Cover(winning) : Weakest(winning);
    }

    /// <summary>Whether an opponent who bid nil must still play, and few cards stay below the trick as it lies.</summary>
    bool TrapsNil(BatakPlayer player)
    {
        const int waysOut = 2;
        var (led, best) = (game.Pile.LedSuit, game.Pile.WinningCard(Spades));
        if (Card.getSuitIdOfCard(best) != led || Unseen.Below(best).Count > waysOut) return false;
        var opponent = Opponent(player);
        return IsTrapped(opponent) || IsTrapped(game.Partner(opponent));

        bool IsTrapped(BatakPlayer target) => KeepsNil(target) && game.Pile.CardOf(target.PlayerId) < 0 && MayFollow(target, led);
    }

    /// <summary>Until the own bid is made, and as long as two tricks more may break the others': that is worth some bags.</summary>
    bool WantsTricks(BatakPlayer player)
    {
        var othersNeed = game.TricksNeeded(Opponent(player));
        return game.TricksNeeded(player) > 0 || (othersNeed > 0 && othersNeed + 2 >= player.Hand.Count);
    }

    int Lead(CardSet cards, BatakPlayer player, BatakPlayer partner)
    {
        if (KeepsNil(player)) return Weakest(cards);
        if (KeepsNil(partner)) return Cover(cards);
        if (AttackNil(cards, player) is { } attack) return attack;
        return WantsTricks(player) ? cards.ToArray().FirstOrDefault(IsBiggest, Weakest(cards)) : Weakest(cards);
    }

    /// <summary>The card that a partner's nil can most surely stay below: the one that the fewest cards beat, a spade last.</summary>
    int Cover(CardSet cards) => cards.ToArray().MinBy(card => (Unseen.Above(card).Count, Card.IsCardTrump(card, Spades)));

    /// <summary>The card that an opponent's nil finds hardest to stay below: to break it is worth more than any trick.</summary>
    int? AttackNil(CardSet cards, BatakPlayer player)
    {
        var opponent = Opponent(player);
        var target = KeepsNil(opponent) ? opponent : game.Partner(opponent);
        if (!KeepsNil(target)) return null;
        return cards.ToArray()
            .Where(card => Unseen.Above(card).Any && MayFollow(target, Card.getSuitIdOfCard(card)))
            .Select(card => (int?)card)
            .MinBy(card => Unseen.Below(card!.Value).Count);
    }

    // Nobody has to trump here, so a card thrown away tells nothing about spades.
    bool MayFollow(BatakPlayer player, int suit) => suit == Spades || !game.Memory.Lacks(player.PlayerId, suit);

    /// <summary>The cards that would take the trick as it lies.</summary>
    CardSet WinningCards(CardSet cards)
    {
        var best = game.Pile.WinningCard(Spades);
        return Card.IsCardTrump(best, Spades) ? cards.Above(best) : cards.Above(best) | cards.InSuit(Spades);
    }

    /// <summary>The last to play may as well use its best card; in front of others a low one can still be beaten.</summary>
    int LeastTaking(CardSet winning) => game.Pile.Count == 3 ? Strongest(winning) : Weakest(winning);

    /// <summary>Cards in the other hands.</summary>
    CardSet Unseen => game.RemainingCards - game.CurrentPlayer.Hand;

    bool IsBiggest(int card) => Unseen.Above(card).IsEmpty;

    /// <summary>
    /// Whether one of the cards beats something that would beat the partner's: a king adds nothing to a queen. A partner's king
    /// isn't trumped for fear of the ace.
    /// </summary>
    bool Helps(CardSet winning, int partners)
    {
        var higher = winning.InSuit(Card.getSuitIdOfCard(partners));
        var dangers = Unseen.Above(partners);
        return higher.Any ? Unseen.Above(higher.Highest) != dangers : dangers.Count > 1;
    }

    static bool KeepsNil(BatakPlayer player) => player.Bid == 0 && player.CurrentPoint == 0;
    static int Weakest(CardSet cards) => Card.selectMinimumCard(Spades, cards.ToArray());
    static int Strongest(CardSet cards) => cards.ToArray().MaxBy(card => Card.GetValueOfCardWithTrump(card, Spades));
}
