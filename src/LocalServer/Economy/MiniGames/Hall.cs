namespace Tarvo.LocalServer.Economy.MiniGames;

/// <summary>Rooms of one game that many play at once. Whoever comes gets a free seat, and finds company.</summary>
/// <param name="begin">Starts the game of a new room.</param>
sealed class Hall(Feature game, string group, ROOM_TYPE roomType, int seats, int computers, Action<Room> begin)
{
    readonly List<Room> rooms = [];

    public void Enter(Player player)
    {
        if (player.Room is { } current && rooms.Contains(current)) return;
        player.Room?.Exit(player);
        var free = rooms.Find(room => room.Players.Count < seats);
        var room = free ?? Open();
        Sit(room, player);
        if (free == null) begin(room);
    }

    public bool Has(Room? room) => room != null && rooms.Contains(room);

    Room Open()
    {
        var room = game.Server.Open(group, group, seats);
        room.Set(new SFSVariable(RoomVariableNames.ROOM_TYPE, (int)roomType), new SFSVariable(RoomVariableNames.IS_PLAYING, false));
        room.Closed += () => rooms.Remove(room);
        rooms.Add(room);
        foreach (var computer in game.Server.Players.Company(computers)) Sit(room, computer);
        return room;
    }

    void Sit(Room room, Player player) =>
        room.Enter(player, Enumerable.Range(1, seats).First(seat => room.Players.All(other => room.SeatOf(other) != seat)));
}
