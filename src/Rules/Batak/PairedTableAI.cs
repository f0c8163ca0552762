using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>
/// Plays with a partner at the tables of a server, and looks ahead: it imagines the hands that it can't see in several ways that
/// agree with all that was played, tries each of its cards against them, and plays the one that brings its side most.
/// </summary>
public sealed class PairedTableAI(PairedGame game) : BatakAI
{
    /// <summary>How often it imagines the hidden hands. More makes it hardly better, and slower by as much.</summary>
    const int Deals = 10;

    readonly PairedAIv3 bidder = new(game, opensBoldly: true);
    readonly CardSet[] hands = new CardSet[4];
    readonly CardSet[] dealt = new CardSet[4];
    readonly Trick trick = new();

    /// <summary>Leaves the contract to a partner who has it: a higher one earns no more.</summary>
    public int SelectBidToPlay(CardSet hand) =>
        game.Players[PairedGame.Partner(game.CurrentPlayer.PlayerId) - 1].Bid == game.HighestBid ? 0 : bidder.SelectBidToPlay(hand);

    public int SelectTrumpToPlay(CardSet hand) => bidder.SelectTrumpToPlay(hand);

    public int SelectCardToPlay(CardSet availableCards, int currentPlayer)
    {
        int[] cards = [.. Choices(availableCards)];
        if (cards.Length == 1) return cards[0];
        var gains = new int[cards.Length];
        for (var i = 0; i < Deals; i++)
        {
            DealAsSeenBy(currentPlayer);
            for (var card = 0; card < cards.Length; card++) gains[card] += GainWith(cards[card], currentPlayer);
        }
        return cards.Zip(gains).MaxBy(choice => (choice.Second, -Card.cardValue(choice.First))).First;
    }

    /// <summary>The cards worth trying: of each suit only the lowest if none can win the trick, or if no seat follows.</summary>
    IEnumerable<int> Choices(CardSet cards)
    {
        var pile = game.Pile;
        var isOpen = pile.Count == 0 || pile.Count < 3 && pile.IsBeatenBy(cards.Lowest, game.TrumpSuit);
        return isOpen ? cards.ToArray() : Enumerable.Range(0, 4).Where(cards.HasSuit).Select(suit => cards.InSuit(suit).Lowest);
    }

    /// <summary>A player sees the own hand and the open one. Who won the contract plays both.</summary>
    void DealAsSeenBy(int seat)
    {
        var player = seat == game.HandOpener ? game.Trumper : seat;
        var unseen = game.RemainingCards;
        foreach (var known in (ReadOnlySpan<int>)[player, game.HandOpener])
        {
            dealt[known - 1] = game.Players[known - 1].Hand;
            unseen -= dealt[known - 1];
        }
        var hidden = Enumerable.Range(1, 4).Where(other => other != player && other != game.HandOpener).ToArray();
        var (first, second) = (hidden[0], hidden[1]);
        var hand = unseen & Impossible(second);
        var either = (unseen - hand - Impossible(first)).ToArray();
        game.Random.Shuffle(either);
        hand |= CardSet.Of(either.AsSpan(0, game.Players[first - 1].Hand.Count - hand.Count));
        (dealt[first - 1], dealt[second - 1]) = (hand, unseen - hand);
    }

    /// <summary>What a seat can't hold, after what it has played.</summary>
    CardSet Impossible(int seat)
    {
        var cards = default(CardSet);
        for (var suit = 0; suit < 4; suit++)
        {
            if (game.Memory.Lacks(seat, suit)) cards |= CardSet.Deck.InSuit(suit);
            else if (game.Memory.Limit(seat, suit) is >= 0 and < TrickMemory.NoLimit and var limit) cards |= CardSet.Deck.Above(limit);
        }
        return cards;
    }

    /// <summary>By how many points the seat's side wins the round when it plays the card and everybody then plays simply.</summary>
    int GainWith(int card, int seat)
    {
        dealt.CopyTo(hands, 0);
        trick.Clear();
        for (var i = 0; i < game.Pile.Count; i++) trick.Add(game.Pile[i].Seat, game.Pile[i].Card);
        var us = seat % 2;
        int[] tricks = [game.Players[1].CurrentPoint, game.Players[0].CurrentPoint];
        while (true)
        {
            trick.Add(seat, card);
            hands[seat - 1] -= card;
            if (trick.Count < 4) seat = game.NextSeat(seat);
            else
            {
                seat = trick.Winner(game.TrumpSuit);
                tricks[seat % 2]++;
                trick.Clear();
                if (hands[seat - 1].IsEmpty) return PointsOf(us) - PointsOf(1 - us);
            }
            card = trick.Count == 0 ? Lead(hands[seat - 1]) : Cheapest(trick.PlayableCards(hands[seat - 1], game.TrumpSuit));
        }

        int PointsOf(int side) => game.PointsFor(tricks[side], game.Players[1 - side].Bid);
    }

    /// <summary>A card that nobody can beat in its suit, else the cheapest.</summary>
    int Lead(CardSet hand)
    {
        var all = hands[0] | hands[1] | hands[2] | hands[3];
        for (var suit = 0; suit < 4; suit++)
        {
            var highest = hand.InSuit(suit).Highest;
            if (highest >= 0 && all.Above(highest).IsEmpty) return highest;
        }
        return Cheapest(hand);
    }

    static int Cheapest(CardSet cards)
    {
        var cheapest = cards.Lowest;
        foreach (var card in cards)
        {
            if (Card.cardValue(card) < Card.cardValue(cheapest)) cheapest = card;
        }
        return cheapest;
    }
}
