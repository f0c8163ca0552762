using Tarvo.Protocol;

namespace Tarvo.Rules;

/// <summary>
/// One game at one table, and its referee: a move goes in, and what happened comes out as messages, in order.
/// It has no clock and no threads, so whoever runs the table decides the pace. Seats are numbered from 1.
/// </summary>
public interface ITableGame
{
    GAME_TYPES GameType { get; }
    int SeatCount { get; }

    /// <summary>
    /// The seat that must move now; 0 between two rounds and after the end. It can move for its partner:
    /// whose cards are played stands in the message "availablemoves".
    /// </summary>
    int SeatToMove { get; }

    bool IsFinished { get; }

    /// <summary>Starts the game and its first round.</summary>
    IReadOnlyList<TableEvent> Start(int firstSeat = 1);

    /// <summary>Starts the next round. To be called some time after "finishround", unless the game is finished.</summary>
    IReadOnlyList<TableEvent> StartRound();

    /// <summary>Makes a move, in the words of the client's request. A refused move changes nothing.</summary>
    /// <exception cref="IllegalMoveException">The move is not allowed, or not now, or not for this seat.</exception>
    IReadOnlyList<TableEvent> Play(int seat, string command, SFSObject parameters);

    /// <summary>What <see cref="SeatToMove"/> may do: a new "availablemoves". The table adds its clock and move number.</summary>
    SFSObject AvailableMoves();

    /// <summary>The whole table as one seat sees it: "syncgamestate". Seat 0 is an onlooker.</summary>
    SFSObject Snapshot(int seat);

    /// <summary>What a computer player would do in place of <see cref="SeatToMove"/>. Nothing changes until it is played.</summary>
    TableMove ComputerMove();

    /// <summary>A player left for good; its seat is played on.</summary>
    void OnPlayerLeft(int seat) { }
}

/// <summary>A request as a client sends it.</summary>
public readonly record struct TableMove(string Command, SFSObject Parameters);

/// <summary>A message of the table. Its parameters are its own: they never change after the event.</summary>
public readonly record struct TableEvent(string Command, SFSObject Parameters, Audience Audience);

/// <summary>Who gets a message: a bit for each seat, and bit 0 for the onlookers.</summary>
public readonly record struct Audience(int Seats)
{
    public static Audience Everybody => new(~0);
    public static Audience Only(int seat) => new(1 << seat);
    public static Audience AllBut(int seat) => new(~(1 << seat));

    public bool Has(int seat) => (Seats >> seat & 1) != 0;
}

/// <summary>A move that the rules don't allow. The text says why; the game is as it was before.</summary>
public sealed class IllegalMoveException(string message) : Exception(message);
