/*
 * Reads the ends of an Okey round and game, as the result screen needs them. Both models turn
 * their score lines into OkeyPlayerScore, a round from key rr and a game from scores.
 */
namespace Tarvo.Game.Tables.Messages.Okey;

public sealed class OkeyPlayerScore(SFSObject o) : PlayerScore(o)
{
    /// <summary>
    /// The initializers demand roundScores and hand even for a blank line, so both go in empty.
    /// </summary>
    public OkeyPlayerScore() : this(new SFSObject().PutInts("roundScores", []).PutArray("hand", new())) { }

    /// <summary>The last rack, in groups.</summary>
    public List<List<int>> OkeyHand { get; init; } = SFSUtils.GetTwoDimensionalIntList(o.NeededArray("hand"));
}

public sealed class FinishRoundViewModel(SFSObject o) : BaseOfFinishRoundViewModel(o), IOkeyGameResult
{
    public override PlayerScore[] Scores { get; } = o.Scores("rr", score => new OkeyPlayerScore(score));
    public int LastTileId { get; } = o.Int("lc");
}

public sealed class FinishGameViewModel(SFSObject o) : BaseOfFinishGameViewModel(o), IOkeyGameResult
{
    public FinishGameViewModel() : this(new SFSObject().PutArray("scores", new())) { }

    public override PlayerScore[] Scores { get; init; } = o.Scores("scores", score => new OkeyPlayerScore(score));
    public int LastTileId { get; init; } = o.Int("lc");
}
