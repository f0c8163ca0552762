namespace Tarvo.Game.Tables.Messages;

/// <summary>What one round brought one player.</summary>
public readonly record struct RoundScore(int Score, int PistiCounter = 0, int SpadesBags = 0, int SpadesBonus = 0)
{
    /// <param name="bags">Of Spades, by round.</param>
    public static RoundScore[] Of(int[] scores, int[]? bags = null) =>
        [.. scores.Select((score, round) => new RoundScore(score, SpadesBags: bags?.ElementAtOrDefault(round) ?? 0))];

    public static RoundScore operator +(RoundScore one, RoundScore other) => new(
        one.Score + other.Score, one.PistiCounter + other.PistiCounter,
        one.SpadesBags + other.SpadesBags, one.SpadesBonus + other.SpadesBonus);
}

/// <summary>One player's line when a round or the game ends.</summary>
public class PlayerScore(SFSObject o)
{
    public PlayerScore() : this(new SFSObject().PutInts("roundScores", [])) { }

    public int PlayerId { get; init; } = o.Int("playerId", 0);
    public int Place { get; init; } = o.Int("place", 0);

    /// <summary>One for each round.</summary>
    public virtual RoundScore[] Scores { get; init; } = RoundScore.Of(o.NeededInts("roundScores"));
    public readonly KNOCKOUT_RESULT KnockoutResult = (KNOCKOUT_RESULT)o.Int("knockoutState", 0);
    public bool HasPot { get; init; } = o.Bool("hasPot", false);

    /// <summary>0 when the message doesn't speak of it, -1 when the pot wasn't broken.</summary>
    public int JackpotBreakRound { get; init; } = o.Has("jackpotBreakRound") ? o.Int("jackpotBreakRound", -1) : 0;

    public RoundScore CurrentRoundScore => Scores.LastOrDefault();
    public virtual RoundScore TotalScore => Scores.Aggregate(default(RoundScore), (total, round) => total + round);
}

/// <summary>What the result screen shows: the end of a round or of the game.</summary>
public interface IGameResult
{
    /// <summary>The smallest seat first.</summary>
    PlayerScore[] Scores { get; }
}

public interface IOkeyGameResult : IGameResult
{
    /// <summary>The tile with which the round ended.</summary>
    int LastTileId { get; }
}

public abstract class BaseOfFinishRoundViewModel(SFSObject o) : ServerResponse, IGameResult
{
    /// <summary>The round also ended the game.</summary>
    public readonly bool IsGameFinish = o.Bool("igf", false);

    /// <summary>Milliseconds until the next round, for who comes in the pause; 0 for the whole pause.</summary>
    public int TimeLeft { get; init; }
    public abstract PlayerScore[] Scores { get; }
}

public abstract class BaseOfFinishGameViewModel(SFSObject o) : ServerResponse, IGameResult
{
    /// <summary>The seat that wins the pot, -1 for nobody.</summary>
    public int JackpotWinner { get; init; } = o.Int("potWinner", -1);
    public abstract PlayerScore[] Scores { get; init; }
    public PlayerScore? WinnerScore => Scores.MinBy(score => score.Place);
}
