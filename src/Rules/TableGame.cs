using Tarvo.Protocol;

namespace Tarvo.Rules;

/// <summary>The frame of every referee: rounds that begin with the next seat each, and the messages of one move.</summary>
public abstract class TableGame(TableRules rules, Random random) : ITableGame
{
    List<TableEvent> events = [];

    public abstract GAME_TYPES GameType { get; }
    public virtual int SeatCount => 4;
    public abstract int SeatToMove { get; }
    public bool IsFinished { get; private set; }

    public int CurrentRound { get; private set; }
    public int RoundStarter { get; private set; }
    protected int ExtraRoundNumber { get; private set; }
    protected TableRules Rules => rules;
    protected internal Random Random => random;

    public IReadOnlyList<TableEvent> Start(int firstSeat = 1)
    {
        if (CurrentRound > 0) throw new InvalidOperationException("The game has started already");
        ArgumentOutOfRangeException.ThrowIfNotEqual(firstSeat, Math.Clamp(firstSeat, 1, SeatCount));
        RoundStarter = firstSeat;
        Tell(new("startingnewgame", new SFSObject(), Audience.Everybody));
        return NextRound();
    }

    public IReadOnlyList<TableEvent> StartRound()
    {
        if (CurrentRound == 0 || SeatToMove != 0 || IsFinished) throw new InvalidOperationException("No round can start now");
        return NextRound();
    }

    public IReadOnlyList<TableEvent> Play(int seat, string command, SFSObject parameters)
    {
        if (seat < 1 || seat != SeatToMove) throw new IllegalMoveException($"It is not the turn of seat {seat}");
        Move(command, parameters);
        return Told();
    }

    public abstract SFSObject AvailableMoves();
    public abstract SFSObject Snapshot(int seat);
    public abstract TableMove ComputerMove();
    public virtual void OnPlayerLeft(int seat) { }

    public int NextSeat(int seat) => seat % SeatCount + 1;
    public int PreviousSeat(int seat) => seat == 1 ? SeatCount : seat - 1;

    protected abstract void BeginRound();

    /// <summary>Makes a move that came in time. All checks stand before the first change.</summary>
    protected abstract void Move(string command, SFSObject parameters);

    protected void Tell(TableEvent message) => events.Add(message);

    /// <summary>Decides whether the game is over. When several have the best total, it takes a round more.</summary>
    protected void EndRound(IReadOnlyCollection<int> totals, int best)
    {
        RoundStarter = NextSeat(RoundStarter);
        if (!rules.EndsGame(CurrentRound, totals)) return;
        IsFinished = totals.Count(total => total == best) == 1;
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
