namespace Tarvo.Game.Tables.Messages;

public sealed class PrepareGameRoomViewModel : ServerResponse;

/// <summary>The player has missed too many turns and loses the seat.</summary>
public sealed class SlackInGameViewModel : ServerResponse;

/// <summary>The game starts soon.</summary>
public sealed class StartingGameViewModel(SFSObject o) : ServerResponse
{
    public StartingGameViewModel() : this(new()) { }

    /// <summary>In milliseconds.</summary>
    public int TimeLeft { get; init; } = o.Int("timeLeft", 5) - o.Waited();
}

/// <summary>The game has started.</summary>
public sealed class StartGameViewModel : ServerResponse;

public class StartNewRoundViewModel(SFSObject o) : ServerResponse
{
    public StartNewRoundViewModel() : this(new()) { }

    public int StarterPlayerId { get; init; } = o.Int("starterPlayerId");

    /// <summary>Counts the rounds that are played because nobody had won after the last; 0 in a normal one.</summary>
    public int ExtraRoundNumber { get; init; } = o.Int("extraRoundNumber");
    public bool HasExtraRound => ExtraRoundNumber > 0;
}

public sealed class TurnStartViewModel(SFSObject o) : ServerResponse
{
    readonly int waited = o.Waited();

    public TurnStartViewModel() : this(new()) { }

    public int PlayerId { get; init; } = o.Int("currentPlayerId");

    /// <summary>Milliseconds for the whole turn.</summary>
    public int CountDown { get; init; } = o.Int("countdown");

    /// <summary>Less than the whole turn when the window stood still as it began.</summary>
    public int TimeLeft => CountDown - waited;
}

/// <summary>The table's pot goes to a player.</summary>
public sealed class MovePotViewModel(SFSObject o) : ServerResponse
{
    public MovePotViewModel() : this(new()) { }

    public int PlayerId { get; init; } = o.Int("pid");
    public bool IsBroken { get; init; } = o.Bool("b");
}

public sealed class StartGameRequest() : AbstractSFSGameRequest(ServerGameCmds.START_GAME_REQUEST);
