namespace Tarvo.Protocol;

/// <summary>A user of the game server as the client knows it. The name is the player's database id as text.</summary>
public sealed class SFSUser(int id, string name, bool isItMe = false) : SFSRecord(id, name)
{
    readonly List<(SFSRoom Room, int Seat)> seats = [];

    public bool IsItMe { get; } = isItMe;

    /// <summary>The seat in the room that the user entered last: 1 and up, 0 where there are no seats, -1 for a spectator.</summary>
    public int PlayerId => seats.Count == 0 ? 0 : seats[^1].Seat;

    public bool IsSpectator => PlayerId < 0;

    /// <summary>The room that the user entered last and is still in.</summary>
    public SFSRoom? LastRoom => seats.Count == 0 ? null : seats[^1].Room;

    public int SeatIn(SFSRoom room) => seats.Find(place => place.Room == room).Seat;

    internal void Take(SFSRoom room, int seat)
    {
        var i = seats.FindIndex(place => place.Room == room);
        if (i >= 0) seats[i] = (room, seat);
        else seats.Add((room, seat));
    }

    internal void Leave(SFSRoom room) => seats.RemoveAll(place => place.Room == room);
}
