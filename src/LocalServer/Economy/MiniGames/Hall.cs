namespace Tarvo.LocalServer.Economy.MiniGames;

/// <summary>Rooms of one game that many play at once. Whoever comes gets a free seat, and finds company.</summary>
/// <param name="begin">Starts the game of a new room, before its first guest enters.</param>
sealed class Hall(Feature feature, MiniGameTypes game, ROOM_TYPE roomType, int seats, int computers, Action<Room> begin)
{
    readonly List<Room> rooms = [];

    public MiniGameTypes Game => game;

    public bool Has(Room? room) => room != null && rooms.Contains(room);

    /// <summary>Computer players make room, as at the tables.</summary>
    public bool HasPlace(Room room) => Has(room) && room.Players.Count(player => !player.IsComputer) < seats;

    public void Enter(Player player)
    {
        if (Has(player.Room) || feature.Server.Get<GameTables>().IsInGame(player)) return;
        if (GameTables.MayEnter(player)) Seat(player, rooms.Find(HasPlace) ?? Open());
        else Room.TellFull(player);
    }

    /// <summary>Seats somebody in a room that has a place: at the one they were called to, if that is still free.</summary>
    public void Seat(Player player, Room room, int place = 0)
    {
        player.Room?.Exit(player);
        if (room.Players.Count == seats) room.Exit(room.Players.First(other => other.IsComputer));
        var free = Enumerable.Range(1, seats).Except(room.Players.Select(room.SeatOf)).ToList();
        room.Enter(player, free.Contains(place) ? place : free[0]);
    }

    Room Open()
    {
        var server = feature.Server;
        var group = $"{game}".ToLowerInvariant();
        var room = server.Open(group, group, seats);
        room.Set(
            new SFSVariable(RoomVariableNames.ROOM_TYPE, (int)roomType),
            new SFSVariable(RoomVariableNames.IS_PLAYING, false),
            new SFSVariable(RoomVariableNames.CHALLENGE_AVAILABLE, true));
        room.Left += player =>
        {
            if (!player.IsComputer) server.Clock.After(Company.Moment(server.Random), () => FindCompany(room));
        };
        room.Closed += () => rooms.Remove(room);
        rooms.Add(room);
        server.Get<Halls>().Add(room, this);
        foreach (var computer in server.Players.Company(computers)) Seat(computer, room);
        begin(room);
        return room;
    }

    /// <summary>A computer player that has made room for somebody comes back when people go.</summary>
    void FindCompany(Room room)
    {
        if (Has(room) && room.Players.Count < seats && room.Players.Count(player => player.IsComputer) < computers)
            Seat(feature.Server.Players.Company(1)[0], room);
    }
}

/// <summary>The rooms of all halls, for those who serve any room: voice, challenges, company.</summary>
sealed class Halls : Feature
{
    readonly Dictionary<Room, Hall> halls = [];

    public event Action<Room>? Opened;

    public Hall? Of(Room? room) => room == null ? null : halls.GetValueOrDefault(room);

    public void Add(Room room, Hall hall)
    {
        halls.Add(room, hall);
        room.Closed += () => halls.Remove(room);
        Opened?.Invoke(room);
    }

    /// <summary>Takes a player to others in a room. False where that is no hall's.</summary>
    public bool TryJoin(Player player, int roomId, int place = 0)
    {
        if (Server.Room(roomId) is not { } room || Of(room) is not { } hall) return false;
        if (Server.Get<GameTables>().IsInGame(player)) return true;
        if (hall.HasPlace(room) && player.Room != room && GameTables.MayEnter(player)) hall.Seat(player, room, place);
        else Room.TellFull(player);
        return true;
    }
}
