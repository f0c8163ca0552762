using System.Numerics;
using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>Values hands in tricks. A side suit earns for its length only beside good trumps, so each game sets its own limits.</summary>
public sealed record BidCalculator(double MinTrumpFactor, double MinInitialPoint)
{
    public static readonly BidCalculator Bidding = new(2.5, 0.125), Discard = new(3.2, 0.0625);

    /// <summary>The value for a suit that is, or could be, trump.</summary>
    const double AsTrump = -1;

    /// <summary>1 for a suit that starts with the ace, and half as much for every higher card that it lacks.</summary>
    public static double GetInitialPointOf(CardSet suit) => Math.ScaleB(1, -(13 - BitLength(suit.Ranks)));

    /// <summary>The value of one suit, beside trumps of that value; 0 or less stands for trumps that are good enough.</summary>
    public double GetBidForSuit(CardSet suit, double trumpBidValue = AsTrump)
    {
        var ranks = suit.Ranks;
        var count = suit.Count;
        var initialPoint = GetInitialPointOf(suit);
        var earnsForLength = trumpBidValue <= 0
            || trumpBidValue > MinTrumpFactor && (initialPoint > MinInitialPoint || count >= 5);

        var sum = 0.0;
        var point = 1.0;
        for (var rank = 12; rank >= 0; rank--)
        {
            if ((ranks >> rank & 1) == 0)
            {
                point /= 2;
                continue;
            }
            sum += point;
            if (point < 1 && earnsForLength) sum += count / 13.0;
        }
        return count == 1 && initialPoint < 1 ? sum / 2 : sum;
    }

    public double Bid(CardSet hand, int trump)
    {
        var trumpValue = GetBidForSuit(hand.InSuit(trump));
        var value = trumpValue;
        for (var suit = 0; suit < 4; suit++)
        {
            if (suit != trump && hand.HasSuit(suit)) value += GetBidForSuit(hand.InSuit(suit), trumpValue);
        }
        return value;
    }

    /// <summary>The suit that the hand would name as trump: value and length count, of equals the higher value, then the first.</summary>
    public int GetBestSuitOn(CardSet hand)
    {
        var best = (Score: 0, Value: 0);
        var bestSuit = 0;
        for (var suit = 0; suit < 4; suit++)
        {
            var cards = hand.InSuit(suit);
            var value = (int)GetBidForSuit(cards, 0);
            var score = (value + cards.Count, value);
            if (score.CompareTo(best) <= 0) continue;
            best = score;
            bestSuit = suit;
        }
        return bestSuit;
    }

    public double GetMaxBidValue(CardSet hand) => Bid(hand, GetBestSuitOn(hand));

    static int BitLength(int ranks) => 32 - BitOperations.LeadingZeroCount((uint)ranks);
}
