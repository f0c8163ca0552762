/*
 * Converts between the client's objects and the positional arrays that stand for them in messages.
 * Each Write method fixes an order of elements and its reader picks them by index, so both have to
 * change together. Rooms, users and buddies all embed their variables through WriteVariables and
 * ReadVariables. The readers build new, unconnected objects; SFSClient then merges rooms and users
 * into those it already knows.
 */
namespace Tarvo.Protocol;

/// <summary>
/// Rooms, users, buddies and variables as they stand in messages: arrays of fixed order.
/// Reading a record that is no such thing throws <see cref="ArgumentException"/> or <see cref="InvalidCastException"/>.
/// </summary>
public static class Records
{
    public static SFSArray Write(SFSRoom room)
    {
        // Places: 0 id, 1 name, 2 group, 3 game or not, 4 and 5 constant, 6 player count, 7
        // capacity, 8 variables. ReadRoom skips 4 to 6, so a room that was read starts without a
        // player count.
        var record = new SFSArray().AddInt(room.Id).AddText(room.Name).AddText(room.GroupId)
            .AddBool(room.IsGame).AddBool(false).AddBool(false)
            .AddShort((short)room.Players.Count()).AddShort((short)room.MaxUsers)
            .AddArray(WriteVariables(room.Variables, ofRoom: true));
        // Only games have places 9 and 10; they come last so that the earlier indexes are the same
        // for every room.
        if (room.IsGame) record.AddShort((short)room.Spectators.Count()).AddShort((short)room.MaxUsers);
        return record;
    }

    public static SFSRoom ReadRoom(SFSArray? record)
    {
        ArgumentNullException.ThrowIfNull(record);
        var room = new SFSRoom(record[0].AsInt, record[1].AsText ?? "", record[2].AsText ?? "", record[3].AsBool, record[7].AsShort);
        foreach (var variable in ReadVariables(record[8].AsArray)) room.Set(variable);
        return room;
    }

    public static SFSArray Write(SFSUser user, SFSRoom room) =>
        new SFSArray().AddInt(user.Id).AddText(user.Name).AddShort(0).AddShort((short)user.SeatIn(room))
            .AddArray(WriteVariables(user.Variables));

    public static (SFSUser User, int Seat) ReadUser(SFSArray? record)
    {
        ArgumentNullException.ThrowIfNull(record);
        var user = new SFSUser(record[0].AsInt, record[1].AsText ?? "");
        foreach (var variable in ReadVariables(record[4].AsArray)) user.Set(variable);
        return (user, record[3].AsShort);
    }

    /// <summary>
    /// An offline buddy is written with id -1, whatever its own id is: id 7 offline comes back from
    /// ReadBuddy as -1, with IsOnline false.
    /// </summary>
    public static SFSArray Write(SFSBuddy buddy) =>
        new SFSArray().AddInt(buddy.IsOnline ? buddy.Id : -1).AddText(buddy.Name).AddBool(false).AddArray(WriteVariables(buddy.Variables));

    public static SFSBuddy ReadBuddy(SFSArray? record)
    {
        ArgumentNullException.ThrowIfNull(record);
        var id = record[0].AsInt;
        var buddy = new SFSBuddy(id, record[1].AsText ?? "", isOnline: id >= 0);
        foreach (var variable in ReadVariables(record[3].AsArray)) buddy.Set(variable);
        return buddy;
    }

    public static SFSArray WriteVariables(IEnumerable<SFSVariable> variables, bool ofRoom = false)
    {
        var all = new SFSArray();
        foreach (var (name, type, value) in variables)
        {
            // One variable is name, type, value. Those of rooms get two more flags, which
            // ReadVariables ignores, so one reader serves both forms.
            var record = new SFSArray().AddText(name).AddByte((byte)type).Add(value);
            if (ofRoom) record.AddBool(false).AddBool(false);
            all.AddArray(record);
        }
        return all;
    }

    /// <summary>
    /// A null array counts as no variables, but a null element throws, as does a record with fewer
    /// than three elements.
    /// </summary>
    public static List<SFSVariable> ReadVariables(SFSArray? all)
    {
        List<SFSVariable> variables = [];
        foreach (var one in all ?? [])
        {
            var record = one.AsArray ?? throw new ArgumentException("A variable is null");
            variables.Add(new SFSVariable(record[0].AsText ?? "", (SFSVariableType)record[1].AsByte, record[2]));
        }
        return variables;
    }
}
