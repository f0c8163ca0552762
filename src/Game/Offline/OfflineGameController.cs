using Tarvo.Game.Tables;
using Tarvo.Game.Tables.Batak;
using static Tarvo.Protocol.Names.ServerGameCmds;

namespace Tarvo.Game.Offline;

/// <summary>
/// Plays Batak against the computer in the server's place: the table's moves go to a referee, and what it tells
/// comes back on the bus as the server's messages, at a pace that leaves time for the table's animations.
/// </summary>
public sealed class OfflineGameController
{
    public const int REAL_PLAYER_ID = 1;

    /// <summary>What can be played here, in the order in which it is offered.</summary>
    public static readonly IReadOnlyList<OfflineGame> Games =
    [
        new(GAME_TYPES.BIDDING, [15, 25, 51]), new(GAME_TYPES.SOLO, [100, 200, 300]),
        new(GAME_TYPES.PAIRED, [21, 31, 51]), new(GAME_TYPES.DISCARD, [21, 31, 51]),
    ];

    static readonly EngineLocal<OfflineGameController> instance = new(() => new());

    readonly Queue<(int WaitTime, Action CallBack)> queueList = [];
    TableGame? game;
    Routine? drain;
    bool isEventInProgress;
    string lastSendCmd = "";

    public static OfflineGameController Instance => instance.Value;

    /// <summary>The game ends when a total reaches this.</summary>
    public int FinishScoreMax { get; private set; }

    /// <summary>It also ends when a total falls to this.</summary>
    public int FinishScoreMin { get; private set; }

    /// <summary>The referee of the running game.</summary>
    public TableGame? Referee => game;

    /// <summary>Replaces whatever game runs. The first deal reaches the table before this returns.</summary>
    public void StartGame(GAME_TYPES gameType, int finishScoreMax, int finishScoreMin)
    {
        if (Games.All(game => game.Type != gameType)) throw new NotImplementedException("This gametype is not supported !");
        Stop();
        (FinishScoreMax, FinishScoreMin) = (finishScoreMax, finishScoreMin);
        GameManager.GamePlayControl!.LoadGame(gameType);
        MoveRouter.Instance.MoveTaker = Send;
        game = TableGames.Create(gameType, new() { FinishMax = finishScoreMax, FinishMin = finishScoreMin }, GameEngine.Current.Random);
        Tell(game.Start(REAL_PLAYER_ID));
    }

    /// <summary>Ends the game. Nothing of it reaches the bus afterwards.</summary>
    public void Stop()
    {
        queueList.Clear();
        drain?.Stop();
        (game, isEventInProgress) = (null, false);
    }

    /// <exception cref="IllegalMoveException">The referee refuses the move.</exception>
    public void Send(BaseRequestByGameStatus move)
    {
        if (move.CMD is not (PLAY_CARD or SELECT_BID or SELECT_TRUMP_SUIT or DIG_IN_CARDS))
            throw new NotImplementedException($"{move.CMD} is not implemented");
        if (game == null) GameEngine.Current.Log.Warning($"No offline game runs that could take \"{move.CMD}\"");
        else Tell(game.Play(REAL_PLAYER_ID, move.CMD, move.Params));
    }

    /// <summary>Milliseconds from the message before.</summary>
    static int DelayBefore(string command) => command switch
    {
        TURN_FINISH => (int)(1000 * Pauses.FullTrick),
        FINISH_ROUND => 750,
        FINISH_GAME => 500,
        _ => 0,
    };

    /// <summary>Milliseconds from the last message of a move to the next turn.</summary>
    static int DelayAfter(string command) => command switch
    {
        DEAL_CARDS => 2300,
        DIG_IN_CARDS => ((BatakGame)GameManager.CurrentGame!).BatakConfig.DigInDelayTime + 1000,
        FIRST_SPADE => 2000,
        _ => 800,
    };

    static void IncreasePlayedGameCount(SFSObject result)
    {
        IncreasePlayCount(PlayerPrefKeys.OfflineTotalPlayedGameCount);
        var winner = result.NeededArray("scores").Objects.First(score => score.Int("place") == 1);
        if (winner.Int("playerId") == REAL_PLAYER_ID) IncreasePlayCount(PlayerPrefKeys.OfflineWinGameCount);

        static void IncreasePlayCount(string key) => PlayerPrefsUtils.SetValue(key, PlayerPrefsUtils.GetValue(key, 0) + 1);
    }

    void Tell(IReadOnlyList<TableEvent> events)
    {
        var referee = game!;
        foreach (var (command, parameters, audience) in events)
        {
            if (command == FINISH_GAME) IncreasePlayedGameCount(parameters);
            if (command == AVAILABLE_MOVES || !audience.Has(REAL_PLAYER_ID)) continue;
            lastSendCmd = command;
            queueList.Enqueue((DelayBefore(command), () => SFSObserver.ExecuteCmd(command, parameters)));
        }
        if (referee.SeatToMove != 0) queueList.Enqueue((DelayAfter(lastSendCmd), () => OpenTurn(referee)));
        else if (!referee.IsFinished) queueList.Enqueue(((int)(1000 * Pauses.BetweenRounds), () => Tell(referee.StartRound())));
        if (!isEventInProgress) drain = TimerManager.Instance.StartRoutine(Drain());
    }

    void OpenTurn(TableGame referee)
    {
        if (referee.SeatToMove == REAL_PLAYER_ID)
        {
            SFSObserver.ExecuteCmd(AVAILABLE_MOVES, referee.AvailableMoves());
            return;
        }
        Tell(referee.Play(referee.ComputerMove()));
    }

    IEnumerator<Wait> Drain()
    {
        isEventInProgress = true;
        while (queueList.TryDequeue(out var item))
        {
            if (item.WaitTime > 0) yield return Wait.Seconds(item.WaitTime / 1000.0);
            try
            {
                item.CallBack();
            }
            catch (Exception e)
            {
                GameEngine.Current.Log.Exception(e);
            }
        }
        isEventInProgress = false;
    }
}

/// <param name="Targets">The totals at which the player can have it end.</param>
public sealed record OfflineGame(GAME_TYPES Type, long[] Targets);
