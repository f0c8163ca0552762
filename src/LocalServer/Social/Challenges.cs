using Tarvo.LocalServer.Economy.MiniGames;

namespace Tarvo.LocalServer.Social;

/// <summary>Players call each other to a table, or into the room of a mini-game.</summary>
sealed class Challenges : Feature
{
    const int MostPeople = 25, MostAtOnce = 10;

    /// <summary>Seconds for which clients offer a challenge.</summary>
    const double LifeTime = 20;

    /// <summary>Seconds until a player can call the same person again. Clients wait 15, but a call may catch up with another.</summary>
    const double BetweenCalls = 14;

    /// <summary>Seconds for which clients close the call to everybody.</summary>
    const double BetweenSuperCalls = 15;

    /// <summary>The callers of a player who is away.</summary>
    sealed class Missed
    {
        public HashSet<int> CallerIds { get; set; } = [];
    }

    /// <summary>Computer players who would open a table with somebody.</summary>
    readonly Dictionary<(Player Invited, int ComputerId), (Player Computer, TableGroup Group)> invitations = [];

    /// <summary>Who has just called whom.</summary>
    readonly HashSet<(Player Caller, Player Called)> calls = [];

    public Challenges()
    {
        On(GET_CHALLENGEABLE_PEOPLE, Tell);
        On(SEND_CHALLENGE, (player, o) => Call(player, Server.Players.Find(o.Int("dbId")), o.Int("place")));
        On(SUPER_CHALLENGE, (player, _) =>
        {
            if (!player.MayReachOthers(SUPER_CHALLENGE, BetweenSuperCalls)) return;
            foreach (var other in Idle(player).Take(MostAtOnce)) Call(player, other, place: 0);
        });
        On(SEND_PUSH_NOTIFICATION, (player, o) => CallAway(player, Server.Players.Find(o.Int("toUserId"))));
        On(ACCEPT_CHALLENGE, Accept);
    }

    protected internal override void AddSettings(Player player, SFSObject settings) =>
        settings.PutObject("challenge", new SFSObject()
            .PutInt("maxSendCount", MostPeople)
            .PutInt("superChallengeUserCount", MostAtOnce)
            .PutInt("publicChallengeOnScreenTime", 10_000)
            .PutInt("privateChallengeOnScreenTime", 15_000));

    protected internal override void SignedIn(Player player) => player.State<Missed>().CallerIds.Clear();

    protected internal override void SignedOut(Player player)
    {
        foreach (var key in invitations.Keys.Where(key => key.Invited == player).ToList()) invitations.Remove(key);
    }

    /// <summary>A computer player asks somebody to play.</summary>
    public void Invite(Player computer, Player player, GAME_TYPES game, int bet, ROOM_TYPE kind = ROOM_TYPE.PUBLIC)
    {
        var group = new TableGroup(game, bet, kind);
        invitations[(player, computer.Id)] = (computer, group);
        player.Send(RECEIVE_CHALLENGE, Write(computer, roomId: 0, place: 0, group, group.Rules()));
    }

    void Tell(Player player, SFSObject o)
    {
        var type = o.Int("t") == (int)ChallengeType.Team ? ChallengeType.Team : ChallengeType.Public;
        var people = type == ChallengeType.Team
            ? Server.Get<TeamRegister>().MatesOf(player).Where(mate => mate.Room == null)
            : Idle(player).Take(MostPeople);
        player.Send(SET_CHALLENGEABLE_PEOPLE,
            new SFSObject().PutInt("t", (int)type).PutArray("people", people.Select(other => new SFSObject()
            .PutInt("dbId", other.Id)
            .PutInt("level", other.Profile.Level)
            .PutInt("bi", Badges.Of(other))
            .PutLong("chip", other.Profile.Chips)
            .PutText("name", other.Profile.Name)
            .PutText("profilePhoto", other.Profile.Photo)
            .PutBool("o", other.IsOnline)).ToSFSArray()));
    }

    IEnumerable<Player> Idle(Player player)
    {
        var friends = Server.Get<Buddies>().Of(player).ToHashSet();
        return Server.Players.Online.Where(other => other != player && other.Room == null && !friends.Contains(other))
            .OrderBy(other => other.IsComputer).ThenBy(_ => Random.Next());
    }

    void Call(Player player, Player? other, int place)
    {
        if (other == null || other.Room != null || Server.Get<Blocks>().IsBlocked(other, player) || calls.Contains((player, other))) return;
        if (!other.IsOnline) CallAway(player, other);
        else if (Server.Get<GameTables>().Of(player) is { } table)
        {
            if (MayCall(player, other, table)) CallToTable(player, other, table, place);
        }
        else if (Server.Get<Halls>().Of(player.Room) is { } hall) CallToHall(player, other, hall, place);
    }

    /// <summary>A friend or teammate who is away reads of it after the next sign-in, once.</summary>
    void CallAway(Player player, Player? other)
    {
        if (other is not { IsOnline: false } || !AreClose(player, other) || Server.Get<Blocks>().IsBlocked(other, player)) return;
        if (!other.State<Missed>().CallerIds.Add(player.Id)) return;
        var link = Server.Get<Buddies>().Of(other).Contains(player) ? "socilazing.buddy" : "team_feature";
        Server.Get<News>().Post(other, "called", new() { Link = link, Priority = 3 }, about: player);
    }

    bool AreClose(Player player, Player other) =>
        Server.Get<Buddies>().Of(player).Contains(other) || Server.Get<TeamRegister>().MatesOf(player).Contains(other);

    /// <summary>Only seated players invite others to their table, and only its creator invites strangers to a private one.</summary>
    bool MayCall(Player player, Player other, Table table) => !table.IsKnockout && table.Players.Contains(player)
        && (table.Creator == null || table.Creator == player || AreClose(player, other));

    void CallToTable(Player player, Player other, Table table, int place)
    {
        table.Call(other, place);
        if (!other.IsComputer) Offer(player, other, Write(player, table.Room.Id, place, table.Group, table.Rules));
        // Computer players come only to play: as spectators they would soon be missing at other tables.
        else MayCome(other, () => table.HasPlace, () => Server.Get<GameTables>().Join(other, table.Room.Id));
    }

    void CallToHall(Player player, Player other, Hall hall, int place)
    {
        var room = player.Room!;
        if (other.IsComputer) MayCome(other, () => hall.HasPlace(room), () => hall.Seat(other, room, place));
        // Clients refuse a challenge without a table's numbers, although a hall has none.
        else Offer(player, other, Write(player, room.Id, place).PutInt("miniGame", (int)hall.Game).PutBool("isPrivate", false)
            .PutInt("gameType", 0).PutInt("betAmount", 0).PutInt("jackpotWinTrickCount", 0).PutInt("finishMax", 0).PutInt("finishMin", 0));
    }

    /// <summary>Sends a challenge, and withdraws it when the challenger leaves the room, or nobody else can come to play there.</summary>
    void Offer(Player challenger, Player other, SFSObject challenge)
    {
        var room = challenger.Room!;
        var table = Server.Get<GameTables>().Of(challenger);
        other.Send(RECEIVE_CHALLENGE, challenge);
        calls.Add((challenger, other));
        var pause = Clock.After(BetweenCalls, Forget);
        room.Left += OnLeft;
        table?.Filled += Withdraw;
        Clock.After(LifeTime, End);

        void End()
        {
            room.Left -= OnLeft;
            table?.Filled -= Withdraw;
        }

        void Forget() => calls.Remove((challenger, other));

        void OnLeft(Player left)
        {
            if (left == challenger) Withdraw();
        }

        void Withdraw()
        {
            End(); // else it would also withdraw the next challenge, from another table
            pause.Cancel();
            Forget();
            other.Send(WITHDRAW_CHALLENGE, new SFSObject().PutInt("challengerDbId", challenger.Id));
        }
    }

    void MayCome(Player computer, Func<bool> hasPlace, Action come)
    {
        if (Random.Next(3) > 0) Clock.After(Company.Moment(Random), () =>
        {
            if (computer.Room == null && hasPlace()) come();
        });
    }

    void Accept(Player player, SFSObject o)
    {
        var tables = Server.Get<GameTables>();
        if (!invitations.Remove((player, o.Int("challengerDbId")), out var invitation)) Follow(player, o);
        else if (IsBusy(invitation.Computer) || invitation.Computer.Profile.Chips < invitation.Group.Bet) player.Send(GAME_ALREADY_STARTED);
        else tables.OpenFor(player, invitation.Computer, invitation.Group);
    }

    /// <summary>Whether a computer player can't keep its word. For that it leaves a table without people or a running game.</summary>
    bool IsBusy(Player computer) => computer.Room is { } room
        && (Server.Get<GameTables>().Of(computer) is not { IsPlaying: false } || room.Players.Any(other => !other.IsComputer));

    void Follow(Player player, SFSObject o)
    {
        var roomId = o.Int("gameRoomId");
        if (!Server.Get<Halls>().TryJoin(player, roomId, o.Int("place"))) Server.Get<GameTables>().JoinToPlay(player, roomId);
    }

    static SFSObject Write(Player challenger, int roomId, int place) => new SFSObject()
        .PutText("challenger", challenger.Profile.Name)
        .PutText("challengerPhoto", challenger.Profile.Photo)
        .PutInt("challengerDbId", challenger.Id)
        .PutInt("level", challenger.Profile.Level)
        .PutInt("bi", Badges.Of(challenger))
        .PutInt("gameRoomId", roomId)
        .PutInt("place", place);

    static SFSObject Write(Player challenger, int roomId, int place, TableGroup group, TableRules rules) => Write(challenger, roomId, place)
        .PutInt("gameType", (int)group.Game)
        .PutInt("betAmount", group.Bet)
        .PutBool("isPrivate", group.Kind == ROOM_TYPE.PRIVATE)
        .PutLong("prl", challenger.IsComputer ? group.Pot : 0) // there is none for several people
        .PutInt("jackpotWinTrickCount", group.PotTrickCount)
        .PutEnd(rules);
}
