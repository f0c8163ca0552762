namespace Tarvo.LocalServer.Tables;

/// <summary>
/// One running game: the referee, at a pace that people can follow. What the referee tells goes out with pauses;
/// then the next turn opens, with a number and a clock.
/// </summary>
sealed class Match(GameServer server, Room room, IReadOnlyList<Seat> seats, TableGame game)
{
    /// <summary>Players who have come since the last move. They have already seen its outcome, so its messages are not for them.</summary>
    readonly HashSet<Player> newcomers = [];
    double turnStartsAt;
    int movementIndex;
    bool isTurnMissed;
    SFSObject? result;

    /// <summary>What the last round has brought, for who comes before the next one, and when that begins.</summary>
    (SFSObject Result, double EndsAt)? pause;

    /// <summary>Which cards the last move took from one hand to another. Clients show it until the next turn opens.</summary>
    IEnumerable<TableEvent> exchange = [];

    /// <summary>Plays for the seat in turn when its time is up. There is none between two turns.</summary>
    Plan? TurnEnd
    {
        get;
        set
        {
            field?.Cancel();
            field = value;
        }
    }

    /// <summary>Raised with the result, for everybody here, and with those who won the game and the pot.</summary>
    public event Action<SFSObject, IReadOnlyList<Player>, IReadOnlyList<Player>>? Finished;

    /// <summary>Raised before the server plays for somebody who is here but did nothing.</summary>
    public event Action<Seat>? TurnMissed;

    public TableGame Game => game;

    /// <summary>Whether it was played to its end, or stopped.</summary>
    public bool IsOver { get; private set; }

    /// <summary>What a win or a loss means for the players of a side, at a tournament's table.</summary>
    public Func<IEnumerable<Player>, bool, KNOCKOUT_RESULT>? Verdict { get; init; }

    public void Start() => Tell(game.Start(server.Random.Next(game.SeatCount) + 1));

    public void Stop()
    {
        IsOver = true;
        TurnEnd = null;
    }

    public void GiveUp(Seat seat)
    {
        game.OnPlayerLeft(seat.Number);
        Reconsider(seat);
    }

    /// <summary>When the player has come or gone in mid-turn: the turn gets the time of a person, or of a computer player.</summary>
    public void Reconsider(Seat seat)
    {
        if (IsToMove(seat.Number)) Wait(seat);
    }

    /// <summary>
    /// A move counts only from the seat in turn, as the answer to the newest offer, and when the rules allow it.
    /// A client closes its moves when it sends one, so a refusal offers them again.
    /// </summary>
    public void Play(Seat seat, string command, SFSObject parameters)
    {
        if (!IsToMove(seat.Number)) return;
        // Going pair is announced beside the moves, without their number.
        var answersOffer = command == GO_PAIR || parameters.Int("movementIndex") == movementIndex;
        if (!answersOffer || !TryMove(seat, command, parameters)) seat.Player?.Send(AVAILABLE_MOVES, Moves(TimeLeft), room);
    }

    bool TryMove(Seat seat, string command, SFSObject parameters)
    {
        try
        {
            var events = game.Play(seat.Number, command, parameters);
            seat.MissedTurns = 0;
            EndOffer(events, seat);
            return true;
        }
        catch (IllegalMoveException e)
        {
            server.LogClient($"Player {seat.Player?.Id} tried an illegal \"{command}\": {e.Message}");
            return false;
        }
    }

    /// <summary>Shows the table, and how the game ended if it has, to somebody who comes in the middle. Seat 0 looks on.</summary>
    public void Show(Player player, int seat)
    {
        newcomers.Add(player);
        var snapshot = game.Snapshot(seat);
        foreach (var state in snapshot.Array("playerGameStates")!.Objects)
        {
            var shown = seats[state.Int("playerId") - 1];
            state.PutInt("gift", IsOver ? 0 : shown.Gift); // after the game they come by themselves
            if (shown is { IsHere: false, Absentee: { } absentee }) state.PutArray("absentee", absentee);
        }
        if (TurnEnd == null) PutExchange(snapshot, seat);
        if (pause is { } between)
            snapshot.PutObject("roundResult", between.Result).PutInt("nextRoundIn", Pace.Ms(between.EndsAt - server.Clock.Now));
        player.Send(SYNC_GAME_STATE, snapshot
            .PutInt("availableMovesRemainingTime", TurnEnd == null ? 0 : TimeLeft)
            .PutInt("availableMovesTotalTime", Pace.Ms(Turn)), room);
        if (IsOver) player.Send(FINISH_GAME, result, room);
        if (!IsToMove(seat)) return;

        player.Send(AVAILABLE_MOVES, Moves(Pace.Ms(Turn)), room); // the client takes the time left from the state
        Wait(seats[seat - 1]);
    }

    bool IsToMove(int seat) => TurnEnd != null && game.SeatToMove == seat;

    double Turn => Pace.Turn(game);
    double TurnLeft => turnStartsAt + Turn - server.Clock.Now;
    int TimeLeft => Pace.Ms(Math.Max(0, TurnLeft));

    void PutExchange(SFSObject snapshot, int seat)
    {
        foreach (var message in exchange.Where(message => message.Audience.Has(seat))) snapshot.PutObject(message.Command, message.Parameters);
        snapshot.PutInt("swapCardRemainingTime", Pace.Ms(turnStartsAt - server.Clock.Now));
    }

    void Tell(IReadOnlyList<TableEvent> events, int mover = 0)
    {
        newcomers.Clear();
        pause = null;
        exchange = events.Where(message => message.Command is DIG_IN_CARDS or SWAP_CARDS);
        double time = 0;
        TableEvent last = default;
        foreach (var message in events)
        {
            if (message.Command is AVAILABLE_MOVES or FINISH_GAME) continue; // for these it is too early
            time += Pace.Between(last.Command, message.Command);
            last = message;
            Later(time, () => Send(message));
        }

        if (game.IsFinished) Later(time + Pace.BeforeResult, () => Finish(events[^1].Parameters));
        else if (game.SeatToMove == 0)
        {
            time += Pace.BetweenRounds(game.GameType);
            pause = (last.Parameters, server.Clock.Now + time);
            Later(time, () => Tell(game.StartRound()));
        }
        else if (game.SeatToMove == mover && game.GameType.Family() == MAIN_GAME_TYPES.OKEY) Later(time, OfferMoves); // the turn goes on
        else
        {
            time += Pace.After(last);
            (turnStartsAt, isTurnMissed) = (server.Clock.Now + time, false);
            Later(time, OfferMoves);
        }
    }

    void Later(double seconds, Action action)
    {
        if (seconds == 0) action();
        else server.Clock.After(seconds, () =>
        {
            if (!IsOver) action();
        });
    }

    void Send(TableEvent message)
    {
        foreach (var player in room.Players.Where(player => !newcomers.Contains(player)))
            if (message.Audience.Has(Math.Max(0, room.SeatOf(player)))) player.Send(message.Command, message.Parameters, room);
    }

    void OfferMoves()
    {
        var seat = seats[game.SeatToMove - 1];
        movementIndex++;
        var moves = Moves(TimeLeft);
        var turn = new SFSObject()
            .PutInt("currentPlayerId", moves.Int("currentPlayerId"))
            .PutInt("countdown", TimeLeft)
            .PutLong("sendTime", moves.Long("sendTime"));
        foreach (var player in room.Players)
        {
            if (player == seat.Player) player.Send(AVAILABLE_MOVES, moves, room);
            else player.Send(TURN_START, turn, room);
        }
        Wait(seat);
    }

    SFSObject Moves(int countdown) => game.AvailableMoves().PutInt("movementIndex", movementIndex).PutInt("countdown", countdown)
        .PutLong("sendTime", server.Clock.EpochMs);

    void Wait(Seat seat)
    {
        var hasPerson = seat.HasHuman && seat.IsHere;
        // Decided at once, because the time that a person would need depends on the move.
        TableMove? move = hasPerson ? null : MoveFor(seat);
        var time = move is { } planned ? Pace.Thinking(planned, Moves(TimeLeft), server.Random)
            : seat.MissedTurns > 0 ? Pace.AfterMissedTurn(server.Random)
            : TurnLeft + Pace.Grace;
        if (IsJustCutOff(seat))
            time = Math.Max(time, Math.Min(seat.AwaySince + Pace.ToReconnect - server.Clock.Now, TurnLeft + Pace.Grace));
        TurnEnd = server.Clock.After(time, () => PlayFor(seat, move));
    }

    void PlayFor(Seat seat, TableMove? move)
    {
        var isMissed = seat.HasHuman && seat.IsHere;
        if (isMissed && !isTurnMissed)
        {
            isTurnMissed = true;
            TurnMissed?.Invoke(seat);
            if (IsOver) return;
        }
        else if (IsJustCutOff(seat)) seat.MissedTurns = 1; // the others wait only once
        EndOffer(game.Play(move ?? MoveFor(seat)), seat);
    }

    static bool IsJustCutOff(Seat seat) => seat is { HasHuman: true, IsHere: false, MissedTurns: 0 };

    /// <summary>For a person it is cautious, whether they are here or have lost the connection.</summary>
    TableMove MoveFor(Seat seat) => seat.HasHuman ? game.MissedMove() : game.ComputerMove();

    void EndOffer(IReadOnlyList<TableEvent> events, Seat seat)
    {
        TurnEnd = null;
        Tell(events, seat.Number);
    }

    // Partners share a line of the result, which names the first of their seats.
    void Finish(SFSObject result)
    {
        var lines = result.Array("scores")!.Objects.ToList();
        // In a tournament friends could leave it to one of them: there the computer plays on for who has left, and may win.
        if (Verdict == null) PutLeaversLast(lines);
        List<Player> winners = [], potWinners = [];
        foreach (var line in lines)
        {
            var side = SideOf(line, lines.Count).Select(seat => seat.Player).OfType<Player>().ToList();
            var hasWon = line.Int("place") == 1;
            if (hasWon) winners.AddRange(side);
            if (line.Bool("hasPot")) potWinners.AddRange(side);
            if (Verdict != null) line.PutInt("knockoutState", (int)Verdict(side, hasWon));
        }
        (this.result, IsOver) = (result, true);
        Finished?.Invoke(result, winners, potWinners);
    }

    /// <summary>Who has left has lost, however well the seat was played on: the game goes to the best of those who stayed.</summary>
    void PutLeaversLast(List<SFSObject> lines)
    {
        if (seats.All(seat => seat.Player != null)) return;
        // Several may share the next place, but only one can win: the lot decides.
        var ranking = lines.OrderBy(HasLeft).ThenBy(line => line.Int("place")).ThenBy(_ => server.Random.NextDouble()).ToList();
        foreach (var (index, line) in ranking.Index()) line.PutInt("place", index + 1);
        foreach (var line in lines.Where(HasLeft)) line.PutBool("hasPot", false);

        bool HasLeft(SFSObject line) => SideOf(line, lines.Count).TrueForAll(seat => seat.Player == null);
    }

    List<Seat> SideOf(SFSObject line, int sides) => [.. seats.Where(seat => (seat.Number - line.Int("playerId")) % sides == 0)];
}
