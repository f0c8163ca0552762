using System.Diagnostics.CodeAnalysis;
using Tarvo.LocalServer.Economy.MiniGames;

namespace Tarvo.LocalServer.Tables;

/// <summary>All tables, and the ways to one.</summary>
public sealed class GameTables : Feature
{
    static readonly string[] moves =
    [
        PLAY_CARD,
        SELECT_BID, SELECT_BLIND_NIL, SELECT_TRUMP_SUIT, DIG_IN_CARDS, SWAP_CARDS,
        TAKE_CARD_FROM_DECK, TAKE_CARD_FROM_PLAYER, SHOW_INDICATOR, GO_PAIR, OPEN_HAND_OKEY, ADD_CARD, COLLECT_OPENED_CARDS,
        GIVE_BACK_CARD, TRY_FINISH_GAME,
    ];

    readonly Dictionary<Room, Table> tables = [];

    public GameTables()
    {
        On(QUICK_PLAY, QuickPlay);
        On(CREATE_DYNAMIC_PRIVATE_GAME, CreatePrivate);
        On(JOIN_GAME, JoinFriend);
        On(RECONNECT_GAME, Reconnect);
        On(START_GAME_REQUEST, (player, _) => Of(player)?.Start(player));
        On(SIT_BACK, (player, _) => Of(player)?.SitBack(player));
        On(ServerZoneCmds.KICK_USER_FROM_GAME_ROOM, Kick);
        foreach (var move in moves) On(move, (player, o) => Of(player)?.Play(player, move, o));
    }

    /// <summary>Raised when a game has ended at any table.</summary>
    public event Action<GameResult>? GameFinished;

    /// <inheritdoc cref="Table.GameGivenUp"/>
    public event Action<Table, Player>? GameGivenUp;

    public event Action<Table>? Opened;

    /// <summary>For tests: deals at the card tables that start from now on.</summary>
    internal Rules.Batak.AbstractDealer? Dealer { get; set; }

    /// <summary>The same for tile games.</summary>
    internal Func<Rules.Okey.TileDeal>? TileDealer { get; set; }

    /// <summary>The table where a player sits or looks on.</summary>
    public Table? Of(Player player) => player.Room is { } room ? tables.GetValueOrDefault(room) : null;

    protected internal override void AddSettings(Player player, SFSObject settings)
    {
        settings.PutObject("gameTableSettings", Pace.Settings);
        settings.PutArray("publicRooms", Groups(ROOM_TYPE.PUBLIC));
        settings.PutArray("privateRooms", Groups(ROOM_TYPE.PRIVATE));

        static SFSArray Groups(ROOM_TYPE kind) =>
            TableGroup.All.Where(group => group.Kind == kind).Select(group => group.ToSFSObject()).ToSFSArray();
    }

    protected internal override void AddAccountData(Player player, SFSObject account)
    {
        if (KeptFor(player) is { } table)
            account.PutObject("incompleteGame", new SFSObject().PutInt("incompleteRoomId", table.Room.Id));
    }

    /// <summary>Friends can follow to this room. Computer players are everybody's friends, so they don't tell a private table.</summary>
    protected internal override IEnumerable<SFSVariable> BuddyVariables(Player player) =>
        [new(BuddyVariableNames.GAME_ROOM_ID, player.IsComputer && Of(player) is { Creator: not null } ? 0 : player.Room?.Id ?? 0)];

    protected internal override void Start() => Server.Get<Halls>().Opened += TellFriends;

    protected internal override void Deleting(Player player) => KeptFor(player)?.GiveUp(player);

    /// <summary>
    /// Whether a player is seated in a running game. A player who then asks for another room hasn't heard of the game yet,
    /// because the connection hung, and would pay for leaving it.
    /// </summary>
    internal bool IsInGame(Player player) => Of(player) is { IsPlaying: true } table && table.Players.Contains(player);

    /// <summary>Whether two play at one table, where nobody may whisper.</summary>
    internal bool ArePlayingTogether(Player one, Player? other) =>
        other != null && other.Room == one.Room && IsInGame(one) && IsInGame(other);

    /// <inheritdoc cref="Table.LocksChats"/>
    internal bool LocksChats(Player player) => Of(player) is { LocksChats: true } && IsInGame(player);

    /// <inheritdoc cref="Table.IsSilent"/>
    internal bool IsSilent(Player player) => Of(player) is { IsSilent: true };

    /// <summary>
    /// Returns a player to the kept seat, if there is one. The computer plays there meanwhile: a player who could take other seats
    /// instead would soon play at a hundred tables. A player who is in a running game just stays, and one who gave no sign before the
    /// next game may choose another.
    /// </summary>
    internal bool TryReturn(Player player, int roomId = 0)
    {
        if (IsInGame(player)) return true;
        if (KeptFor(player) is not { } table) return false;
        if (table.Room.Id != roomId && TryGiveUp(player)) return false;
        table.Return(player);
        return true;
    }

    /// <summary>Gives back the seat that friends keep for a player who gave no sign, if there is one.</summary>
    internal bool TryGiveUp(Player player)
    {
        if (KeptFor(player) is not { } table || !table.HasPassed(player)) return false;
        table.GiveUp(player);
        return true;
    }

    /// <summary>Who has started the program anew wants no further game against the computer, only one that others wait to play.</summary>
    internal void BeginAnew(Player player)
    {
        if (KeptFor(player) is { IsDeserted: true } table) table.GiveUp(player);
    }

    /// <summary>The table that keeps the seat of a player who is away.</summary>
    internal Table? KeptFor(Player player) => tables.Values.FirstOrDefault(table => table.Awaits(player));

    /// <summary>Opens a table. Without a creator it is for everybody.</summary>
    Table Open(TableGroup group, Player? creator = null, int lengthIndex = 0)
    {
        var table = new Table(Server, group, group.Rules(lengthIndex), creator);
        tables.Add(table.Room, table);
        table.GameFinished += result => GameFinished?.Invoke(result);
        table.GameGivenUp += player => GameGivenUp?.Invoke(table, player);
        TellFriends(table.Room);
        table.Room.Closed += () => tables.Remove(table.Room);
        Opened?.Invoke(table);
        return table;
    }

    void TellFriends(Room room)
    {
        room.Entered += Push;
        room.Left += Push;
    }

    void JoinFriend(Player player, SFSObject o)
    {
        var roomId = o.Int("gameRoomId");
        if (!Server.Get<Halls>().TryJoin(player, roomId)) Join(player, roomId);
    }

    void QuickPlay(Player player, SFSObject o)
    {
        if (TryReturn(player)) return;
        var id = o.Text("groupId");
        var game = o.Has("gameType") ? (GAME_TYPES)o.Int("gameType") : GAME_TYPES.SOLO;
        var groups = TableGroup.All.Where(
            group => group.Kind == ROOM_TYPE.PUBLIC && (id != null ? group.Id == id : group.Game == game)).ToList();
        // Who hasn't chosen a stake gets one that grows with the chips, and is hardly missed.
        const int smallPart = 1000;
        var group = groups.FindLast(group => group.Bet <= player.Profile.Chips / smallPart) ?? groups.FirstOrDefault();
        // Whoever asks twice on a slow line has a table already.
        if (!IsOpenTo(player, group) || Of(player)?.Group == group) return;
        Enter(player, tables.Values.FirstOrDefault(table => table.Group == group && table.HasPlace) ?? Open(group));
    }

    void CreatePrivate(Player player, SFSObject o)
    {
        if (TryReturn(player)) return;
        var group = !Server.Get<Shop>().CanUse(player, PRODUCT_TYPES.PRIVATE_TABLE) ? null
            : TableGroup.All.FirstOrDefault(group => group.Kind == ROOM_TYPE.PRIVATE && group.Id == o.Text("groupId"));
        if (IsOpenTo(player, group)) EnterAndWait(player, Open(group, player, o.Int("finishScoreIndex")));
    }

    /// <summary>A computer player opens the cheapest table for everybody, and waits a while for friends.</summary>
    internal void Host(Player computer, GAME_TYPES game) =>
        EnterAndWait(computer, Open(new TableGroup(game, TableGroup.Bets[0], ROOM_TYPE.PUBLIC)));

    /// <summary>Takes a player to a table that is already open.</summary>
    public void Join(Player player, int roomId)
    {
        if (TryReturn(player, roomId)) return;
        var table = Find(roomId);
        // At a tournament's table friends may only look on.
        if (table == null || !table.LetsIn(player) || (table.IsKnockout && !table.IsPlaying) || !MayEnter(player)) player.Send(GAME_ROOM_CLOSED);
        else if (table != Of(player) && (!table.HasPlace || CanPay(player, table.Bet))) Enter(player, table); // to look on is free
    }

    /// <summary>An invited player wants to play, not to watch.</summary>
    public void JoinToPlay(Player player, int roomId)
    {
        if (Find(roomId) is not { HasPlace: false } table || table.Awaits(player)) Join(player, roomId);
        else if (table.IsPlaying) player.Send(GAME_ALREADY_STARTED);
        else Room.TellFull(player);
    }

    /// <summary>Opens the table to which a computer player has called somebody. A private one is that computer player's.</summary>
    internal void OpenFor(Player guest, Player computer, TableGroup group)
    {
        if (TryReturn(guest) || !CanPay(guest, group.Bet)) return;
        var table = Open(group, group.Kind == ROOM_TYPE.PRIVATE ? computer : null);
        Enter(computer, table);
        Enter(guest, table);
    }

    internal void CloseAll()
    {
        foreach (var table in tables.Values.ToList()) table.Close();
    }

    /// <summary>Opens a table for one game of a tournament.</summary>
    public Table OpenKnockout(GAME_TYPES game, IReadOnlyList<Player> players)
    {
        var table = Open(new TableGroup(game, 0, ROOM_TYPE.KNOCKOUT));
        foreach (var player in players) Enter(player, table);
        return table;
    }

    void Reconnect(Player player, SFSObject o)
    {
        var table = Find(o.Int("gameRoomId"));
        if (table?.Awaits(player) == true) table.Return(player);
        else if (table == Of(player) && IsInGame(player)) table!.Show(player);
        else player.Send(GAME_ROOM_CLOSED);
    }

    void Kick(Player player, SFSObject o)
    {
        var dbId = o.Int("userId");
        if (Of(player) is { } table && table.Players.FirstOrDefault(other => other?.Id == dbId) is { } other) table.Kick(player, other);
    }

    Table? Find(int roomId) => Server.Room(roomId) is { } room ? tables.GetValueOrDefault(room) : null;

    static void Enter(Player player, Table table)
    {
        player.Room?.Exit(player);
        table.Enter(player);
    }

    static void EnterAndWait(Player player, Table table)
    {
        Enter(player, table);
        table.KeepFree(Pace.ForGuests);
    }

    /// <summary>
    /// False for a player who comes and goes all the time, which would hold up the others and fill their chat. Before the next try the
    /// table finds somebody else and begins.
    /// </summary>
    internal static bool MayEnter(Player player) => player.MayReachOthers(JOIN_GAME, pause: Pace.StartCountdown + 2);

    /// <summary>A refusal is answered, for the client waits behind its loading screen.</summary>
    static bool IsOpenTo(Player player, [NotNullWhen(true)] TableGroup? group)
    {
        if (group != null && MayEnter(player)) return CanPay(player, group.Bet);
        player.Send(GAME_ROOM_CLOSED);
        return false;
    }

    static bool CanPay(Player player, int bet)
    {
        if (player.Profile.Chips >= bet) return true;
        player.Send(NOT_ENOUGH_COIN);
        return false;
    }
}
