using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>One seat: its cards, its bid and its scores.</summary>
public sealed class BatakPlayer(int playerId)
{
    public readonly int PlayerId = playerId;
    public readonly List<int> RoundScores = [];
    public readonly List<int> AllBids = [];
    public readonly List<int> TakenPointOnRounds = [];

    /// <summary>The tricks credited in every round, also to a seat that has no score of its own.</summary>
    public readonly List<int> WonHand = [];

    /// <summary>For every round, whether a person sat here when it began and when it ended. Whoever runs the table adds it.</summary>
    public readonly List<bool> IsRealOnStart = [], IsRealOnFinish = [];

    public CardSet Hand { get; internal set; }

    /// <summary>What the seat has played in this round.</summary>
    public CardSet PlayedCards { get; internal set; }

    /// <summary>-1 before the seat has bid, 0 for a pass.</summary>
    public int Bid { get; internal set; }

    /// <summary>Tricks credited in this round.</summary>
    public int CurrentPoint { get; internal set; }

    public bool CanSelectBid { get; internal set; }

    /// <summary>The round in which the seat won the pot, -1 if never.</summary>
    public int PotBreakRound { get; internal set; } = -1;

    /// <summary>The player left for good, and the computer plays on.</summary>
    internal bool HasLeft { get; set; }

    internal bool HasPot => PotBreakRound > 0 && !HasLeft;

    public int TotalScore => RoundScores.Sum();

    internal void ResetForNewRound(CardSet hand)
    {
        Hand = hand;
        PlayedCards = default;
        Bid = -1;
        CurrentPoint = 0;
        CanSelectBid = true;
    }

    internal void OnFinishRound()
    {
        AllBids.Add(Bid);
        WonHand.Add(CurrentPoint);
    }
}
