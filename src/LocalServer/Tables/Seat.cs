namespace Tarvo.LocalServer.Tables;

/// <summary>A place at a table, from number 1 on. Where no player is, the server plays.</summary>
sealed class Seat(int number, Room room)
{
    public int Number => number;

    /// <summary>Whose seat it is, also while the connection is broken.</summary>
    public Player? Player { get; private set; }

    /// <summary>Turns in a row that the player let pass. After the first one the server plays, until the player sits back.</summary>
    public int MissedTurns;

    /// <summary>When the player missed the first of these turns, or lost the connection.</summary>
    public double AwaySince;

    /// <summary>The id of the last gift that the seat got since the end of the game before, 0 for none.</summary>
    public int Gift;

    /// <summary>The record of who has gone from here in mid-game, for good or not: the others' screens go on to show it.</summary>
    public SFSArray? Absentee;

    /// <summary>Gives the seat away, unless its player comes back first. The others see for whom it is kept.</summary>
    public Plan? Release
    {
        get;
        set
        {
            field?.Cancel();
            var name = RoomVariableNames.KeptSeat(number);
            if (value != field) room.Set(value == null ? SFSVariable.None(name) : new(name, Absentee!));
            field = value;
        }
    }

    public bool HasHuman => Player is { IsComputer: false };
    public bool IsHere => Player?.Room == room;

    public void Give(Player? player)
    {
        (Player, MissedTurns, Release) = (player, 0, null);
        if (player != null) (Gift, Absentee) = (0, null);
    }
}
