using Tarvo.Protocol;

namespace Tarvo.Rules;

/// <summary>
/// One game at one table, and its referee: a move goes in, and what happened comes out as messages, in order.
/// It has no clock and no threads, so whoever runs the table decides the pace. Seats are numbered from 1.
/// </summary>
public abstract class TableGame(TableRules rules, Random random)
{
    /// <summary>No seat, suit or tile.</summary>
    protected const int None = -1;

    /// <summary>The seat of those who only look on.</summary>
    public const int Spectators = 0;

    List<TableEvent> events = [];

    public abstract GAME_TYPES GameType { get; }
    public virtual int SeatCount => 4;

    /// <summary>
    /// The seat that must move now; 0 between two rounds and after the end. It can move for its partner:
    /// whose cards are played stands in the message "availablemoves".
    /// </summary>
    public abstract int SeatToMove { get; }

    /// <summary>Whether the move to make is to choose several cards, which takes people longer than one.</summary>
    public virtual bool IsGivingAway => false;

    public bool IsFinished { get; private set; }
    public int CurrentRound { get; private set; }

    /// <summary>The seat that begins the round, or will begin the next one.</summary>
    public int RoundStarter { get; private set; }

    /// <summary>Rounds that were added because several had the best total, or to complete a cycle.</summary>
    protected int ExtraRoundNumber { get; private set; }

    /// <summary>The game ends only after a multiple of so many rounds, where seats take turns at an advantage.</summary>
    protected virtual int RoundsInCycle => 1;

    protected TableRules Rules => rules;
    protected internal Random Random => random;

    /// <summary>Starts the game and its first round.</summary>
    public IReadOnlyList<TableEvent> Start(int firstSeat = 1)
    {
        if (CurrentRound > 0) throw new InvalidOperationException("The game has started already");
        ArgumentOutOfRangeException.ThrowIfNotEqual(firstSeat, Math.Clamp(firstSeat, 1, SeatCount));
        RoundStarter = firstSeat;
        Tell(STARTING_NEW_GAME, new SFSObject());
        return NextRound();
    }

    /// <summary>Starts the next round. To be called some time after "finishround", unless the game is finished.</summary>
    public IReadOnlyList<TableEvent> StartRound()
    {
        if (CurrentRound == 0 || SeatToMove != 0 || IsFinished) throw new InvalidOperationException("No round can start now");
        return NextRound();
    }

    /// <summary>Makes a move, in the words of the client's request. A refused move changes nothing.</summary>
    /// <exception cref="IllegalMoveException">The move is not allowed, or not now, or not for this seat.</exception>
    public IReadOnlyList<TableEvent> Play(int seat, string command, SFSObject parameters)
    {
        if (seat < 1 || seat != SeatToMove) throw new IllegalMoveException($"It is not the turn of seat {seat}");
        Move(command, parameters);
        return Told();
    }

    /// <summary>Makes a move for <see cref="SeatToMove"/>.</summary>
    public IReadOnlyList<TableEvent> Play(TableMove move) => Play(SeatToMove, move.Command, move.Parameters);

    /// <summary>What <see cref="SeatToMove"/> may do: a new "availablemoves". The table adds its clock and move number.</summary>
    public abstract SFSObject AvailableMoves();

    /// <summary>The whole table as one seat sees it: "syncgamestate". Seat 0 is a spectator.</summary>
    public abstract SFSObject Snapshot(int seat);

    /// <summary>What a computer player would do in place of <see cref="SeatToMove"/>. Nothing changes until it is played.</summary>
    public abstract TableMove ComputerMove();

    /// <summary>What counts as the move of a player who let the time run out. It takes no risk in that player's name.</summary>
    public virtual TableMove MissedMove() => ComputerMove();

    /// <summary>A player left for good; its seat is played on.</summary>
    public virtual void OnPlayerLeft(int seat) { }

    public int NextSeat(int seat) => BaseGame.getNextPlayerId(seat, SeatCount);
    public int PreviousSeat(int seat) => BaseGame.getPreviousPlayerId(seat, SeatCount);

    protected abstract void BeginRound();

    /// <summary>Makes a move that came in time. All checks stand before the first change.</summary>
    protected virtual void Move(string command, SFSObject parameters) =>
        throw new IllegalMoveException($"{command} is not a move of this game");

    protected void Tell(TableEvent message) => events.Add(message);
    protected void Tell(string command, SFSObject parameters) => Tell(TableEvent.ToAll(command, parameters));
    protected void TellOnly(int seat, string command, SFSObject parameters) => Tell(TableEvent.To(seat, command, parameters));

    /// <summary>Decides whether the game is over. When several have the best total, it takes a round more.</summary>
    protected void EndRound(IReadOnlyCollection<int> totals, int best)
    {
        RoundStarter = NextSeat(RoundStarter);
        if (!rules.EndsGame(CurrentRound, totals)) return;
        IsFinished = CurrentRound % RoundsInCycle == 0 && totals.Count(total => total == best) == 1;
        if (!IsFinished) ExtraRoundNumber++;
    }

    IReadOnlyList<TableEvent> NextRound()
    {
        CurrentRound++;
        BeginRound();
        return Told();
    }

    IReadOnlyList<TableEvent> Told()
    {
        var told = events;
        events = [];
        return told;
    }
}
