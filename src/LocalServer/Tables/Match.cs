using Tarvo.Protocol;
using Tarvo.Rules;

namespace Tarvo.LocalServer.Tables;

/// <summary>
/// One running game: the referee, at a pace that people can follow. What the referee tells goes out with pauses;
/// then the next turn opens, with a number and a clock.
/// </summary>
sealed class Match(GameServer server, Room room, IReadOnlyList<Seat> seats, ITableGame game)
{
    readonly Dictionary<Player, int> newcomers = [];
    readonly HashSet<int> winners = [];
    Plan? turnEnd;
    double turnEndsAt;
    int movementIndex, told;
    bool isTurnOpen, isOver;

    /// <summary>Raised after the last message, with the winning seats.</summary>
    public event Action<IReadOnlyCollection<int>>? Finished;

    /// <summary>Raised after the server has played for somebody who is here but did nothing.</summary>
    public event Action<Seat>? TurnMissed;

    public void Start() => Tell(game.Start(server.Random.Next(game.SeatCount) + 1));

    public void Stop()
    {
        isOver = true;
        turnEnd?.Cancel();
    }

    public void GiveUp(Seat seat) => game.OnPlayerLeft(seat.Number);

    /// <summary>A move counts only from the seat in turn, as the answer to the newest offer, and when the rules allow it.</summary>
    public void Play(Seat seat, string command, SFSObject parameters)
    {
        if (!isTurnOpen || seat.Number != game.SeatToMove || parameters.Int("movementIndex") != movementIndex) return;
        try
        {
            Move(seat, command, parameters);
            seat.MissedTurns = 0;
        }
        catch (IllegalMoveException e)
        {
            server.Options.Log($"Player {seat.Player?.Id} tried an illegal \"{command}\": {e.Message}");
        }
    }

    /// <summary>Shows the table to somebody who comes in the middle of the game. Seat 0 looks on.</summary>
    public void Show(Player player, int seat)
    {
        // The referee is ahead of what was told, so messages that still wait are not for a newcomer.
        newcomers[player] = told;
        var remaining = isTurnOpen ? Math.Max(0, turnEndsAt - server.Clock.Now) : Pace.Turn;
        player.Send("syncgamestate", game.Snapshot(seat)
            .PutInt("availableMovesRemainingTime", Pace.Ms(remaining)).PutInt("availableMovesTotalTime", Pace.Ms(Pace.Turn)), room);
        if (!isTurnOpen || game.SeatToMove != seat) return;

        player.Send("availablemoves", Moves(), room);
        WaitFor(seats[seat - 1], remaining + Pace.Grace);
    }

    void Tell(IReadOnlyList<TableEvent> events)
    {
        var order = ++told;
        double time = 0;
        var last = "";
        foreach (var message in events)
        {
            if (message.Command == "availablemoves") continue; // the turn opens later
            if (message.Command == "finishgame") FindWinners(message.Parameters);
            last = message.Command;
            time += Pace.Before(last);
            Later(time, () => Send(message, order));
        }

        if (game.IsFinished) Later(time, () => Finished?.Invoke(winners));
        else if (game.SeatToMove == 0) Later(time + Pace.BetweenRounds, () => Tell(game.StartRound()));
        else Later(time + Pace.After(last), OpenTurn);
    }

    void Later(double seconds, Action action)
    {
        if (seconds == 0) action();
        else server.Clock.After(seconds, () =>
        {
            if (!isOver) action();
        });
    }

    void Send(TableEvent message, int order)
    {
        foreach (var player in room.Players)
        {
            if (newcomers.GetValueOrDefault(player) < order && message.Audience.Has(Math.Max(0, room.SeatOf(player))))
            {
                player.Send(message.Command, message.Parameters, room);
            }
        }
    }

    void OpenTurn()
    {
        var seat = seats[game.SeatToMove - 1];
        movementIndex++;
        isTurnOpen = true;
        turnEndsAt = server.Clock.Now + Pace.Turn;

        var moves = Moves();
        var turn = new SFSObject().PutInt("currentPlayerId", moves.Int("currentPlayerId")).PutInt("countdown", Pace.Ms(Pace.Turn));
        foreach (var player in room.Players)
        {
            if (player == seat.Player) player.Send("availablemoves", moves, room);
            else player.Send("turnstart", turn, room);
        }

        var waitsForHuman = seat.HasHuman && seat.IsHere && seat.MissedTurns == 0;
        WaitFor(seat, waitsForHuman ? Pace.Turn + Pace.Grace : Pace.Thinking(server.Random));
    }

    void WaitFor(Seat seat, double seconds)
    {
        turnEnd?.Cancel();
        turnEnd = server.Clock.After(seconds, () => PlayFor(seat));
    }

    SFSObject Moves() => game.AvailableMoves().PutInt("movementIndex", movementIndex).PutInt("countdown", Pace.Ms(Pace.Turn));

    void PlayFor(Seat seat)
    {
        var (command, parameters) = game.ComputerMove();
        Move(seat, command, parameters);
        if (seat.HasHuman && seat.IsHere) TurnMissed?.Invoke(seat);
    }

    void Move(Seat seat, string command, SFSObject parameters)
    {
        var events = game.Play(seat.Number, command, parameters);
        isTurnOpen = false;
        turnEnd?.Cancel();
        Tell(events);
    }

    // Partners share a line of the result, which names the first of their seats.
    void FindWinners(SFSObject result)
    {
        var lines = result.Array("scores")!.Objects.ToList();
        foreach (var line in lines.Where(line => line.Int("place") == 1))
        {
            for (var seat = line.Int("playerId"); seat <= game.SeatCount; seat += lines.Count) winners.Add(seat);
        }
    }
}
