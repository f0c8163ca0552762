namespace Tarvo.Rules.Okey;

/// <summary>What one seat of an Okey table holds and has earned.</summary>
public sealed class OkeySeat(int playerId)
{
    public readonly int PlayerId = playerId;
    public readonly List<int> Rack = [];

    /// <summary>The seat's own pile, the newest tile last. The next seat may take that one.</summary>
    public readonly List<int> Discards = [];

    /// <summary>Tiles that the seat took from the one before it and has not thrown since. Everybody has seen them.</summary>
    public readonly List<int> Taken = [];

    public readonly List<int> RoundScores = [];

    /// <summary>Plays for pairs: declared, or shown by an opening with pairs.</summary>
    public bool IsGoingPair { get; internal set; }

    /// <summary>What the seat opened its hand with: points of runs and sets, or a number of pairs; 0 while it has not.</summary>
    public int OpenHandScore { get; internal set; }

    /// <summary>What careless discards cost in this round.</summary>
    public int Penalty { get; internal set; }

    public bool HasOpened => OpenHandScore > 0;
    public int TotalScore => RoundScores.Sum();

    /// <summary>Rounds that this seat finished by throwing an okey.</summary>
    internal int OkeyFinishes { get; set; }

    /// <summary>The player left for good, and the computer plays on.</summary>
    internal bool HasLeft { get; set; }

    internal void ResetForNewRound(IEnumerable<int> tiles)
    {
        Rack.Clear();
        Rack.AddRange(tiles);
        Discards.Clear();
        Taken.Clear();
        IsGoingPair = false;
        OpenHandScore = Penalty = 0;
    }
}
