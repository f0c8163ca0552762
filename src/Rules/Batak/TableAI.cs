using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>
/// Plays for itself at the tables of a server. It counts the tricks of a hand as people do: honours, trumps and short suits.
/// Unlike the offline players it holds on to trumps that would be beaten, and cashes its winners before it is too late.
/// </summary>
public sealed class TableAI(BatakBase game) : DiscardAIv3(game)
{
    /// <summary>With fewer trumps, one that can be beaten is worth more as a ruff.</summary>
    const int TrumpsToForceWith = 3;

    /// <summary>In so short a hand a winner that waits may never be led again.</summary>
    const int CardsToCashWith = 6;

    /// <summary>What the four cards on the table are worth to a bidder.</summary>
    const int TricksFromTheTable = 2;

    public override int SelectTrumpToPlay(CardSet hand) => Enumerable.Range(0, 4).MaxBy(suit => CountTricks(hand, suit));

    public override int SelectBidToPlay(CardSet hand)
    {
        // Two tricks more than the bid are fine, one less is not.
        if (game is SoloGame) return Math.Max(1, (int)(CountTricks(hand, (int)Suits.SPADES) - 0.5));
        var table = game is DiscardGame ? TricksFromTheTable + 0.6 : 0;
        return CountTricks(hand, SelectTrumpToPlay(hand)) + table >= game.HighestBid + 1 ? game.HighestBid + 1 : 0;
    }

    /// <summary>The tricks that a hand can expect.</summary>
    static double CountTricks(CardSet hand, int trump)
    {
        var trumps = hand.InSuit(trump);
        var tricks = trumps.Count * 0.5 + Math.Max(0, trumps.Count - 4) * 0.15 - 0.6;
        foreach (var card in trumps) tricks += Card.cardValue(card) switch { 14 => 1, 13 => 0.8, 12 => 0.5, 11 => 0.3, _ => 0 };
        for (var suit = 0; suit < 4; suit++)
        {
            if (suit != trump) tricks += CountSideTricks(hand.InSuit(suit));
        }
        return tricks;
    }

    static double CountSideTricks(CardSet suit)
    {
        var ruffs = suit.Count switch { 0 => 1.6, 1 => 1, 2 => 0.3, _ => 0 };
        var honours = 0.0;
        foreach (var card in suit)
        {
            honours += Card.cardValue(card) switch { 14 => 1, 13 when suit.Count > 1 => 0.6, 12 when suit.Count > 2 => 0.3, _ => 0 };
        }
        return ruffs + honours;
    }

    protected override int StarterPlayerStrategy()
    {
        if (myHand.Count <= CardsToCashWith && SafeWinner() is { } winner) return winner;

        var trumps = availableCards.InSuit(TrumpSuit);
        var theirs = NotPlayedCards.InSuit(TrumpSuit);
        if (game.Trumper != currentPlayer || trumps.IsEmpty || theirs.IsEmpty) return LeadSideSuit();
        if (theirs.Above(trumps.Highest).IsEmpty) return trumps.Highest;
        return trumps.Count >= TrumpsToForceWith ? GetPokeCard(trumps, TrumpSuit) : LeadSideSuit();
    }

    int? SafeWinner()
    {
        foreach (var suit in SideSuits())
        {
            var highest = availableCards.InSuit(suit).Highest;
            if (IsMaxCardOnGame(highest) && !IsAnyPlayerRuffs(suit)) return highest;
        }
        return null;
    }

    /// <summary>The cards to give, those for the first victim first.</summary>
    public List<int> SelectCardsToSwap(CardSet hand, int cardCount)
    {
        var trump = SelectTrumpToPlay(hand);
        var namesTrump = game.CurrentPlayer.Bid == 8;
        var expected = hand;
        var cards = new List<int>();
        var cardsForSecond = new List<int>();
        for (var i = 0; i < cardCount; i++)
        {
            var wanted = namesTrump ? WantedTrump(expected, hand, trump) : -1;
            var card = wanted == -1 ? SwapMostLessSuitBid(hand) : hand.InSuit(trump).Lowest;
            hand -= card;
            if (wanted != -1) expected = expected - card + wanted;
            (namesTrump && i % 2 == 1 ? cardsForSecond : cards).Add(card);
        }
        return [.. cards, .. cardsForSecond];
    }

    /// <summary>For a small trump the victim must hand back its highest: worth it while an honour is missing.</summary>
    static int WantedTrump(CardSet expected, CardSet hand, int trump)
    {
        var trumps = hand.InSuit(trump);
        if (trumps.IsEmpty) return -1;
        foreach (var rank in (ReadOnlySpan<int>)[Card.ACE, Card.KING])
        {
            if (!expected.Has(Card.Of(trump, rank))) return Card.Of(trump, rank);
        }
        var queen = Card.Of(trump, Card.QUEEN);
        return !expected.Has(queen) && trumps.Count <= 7 ? queen : -1;
    }

    /// <summary>The lowest card of the suit that is worth least.</summary>
    int SwapMostLessSuitBid(CardSet hand)
    {
        var suit = Enumerable.Range(0, 4).Where(hand.HasSuit).MinBy(suit => GetBidWithoutTrump(hand.InSuit(suit)));
        return hand.InSuit(suit).Lowest;
    }
}
