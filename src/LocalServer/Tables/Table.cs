using Tarvo.Rules.Batak;
using Tarvo.Rules.Okey;

namespace Tarvo.LocalServer.Tables;

/// <summary>
/// One table and who sits there. It calls computer players to its free seats, takes the bets, plays one game after the
/// other, and keeps the seat of somebody whose connection broke.
/// </summary>
public sealed class Table
{
    /// <summary>So distracted, the Okey players leave somebody who plays soundly but makes mistakes a quarter of the games.</summary>
    const double Distraction = 0.3;

    readonly GameServer server;
    readonly TableGroup group;
    readonly TableRules rules;
    readonly Seat[] seats;

    /// <summary>The players invited to this table; false for those removed since.</summary>
    readonly Dictionary<Player, bool> guests = [];

    /// <summary>The number of the seat to which somebody was called: in a game of pairs it says whose partner they are.</summary>
    readonly Dictionary<Player, int> offeredSeats = [];

    readonly List<Stake> stakes = [];
    Match? match;

    /// <summary>The one whose result is shown, until the next game is prepared.</summary>
    Match? lastMatch;
    Plan? next;

    /// <summary>Until then no computer player comes uncalled, by the server's clock.</summary>
    double keptFreeUntil;

    /// <summary>When the next game begins by itself, as the players were told.</summary>
    double startsAt;

    internal Table(GameServer server, TableGroup group, TableRules rules, Player? creator)
    {
        (this.server, this.group, this.rules, Creator) = (server, group, rules, creator);
        Room = server.Open($"table {group.Id}", group.Id, maxPlayers: 20);
        Room.StaysOpen = true;
        Room.Left += OnLeft;
        Room.Set(
        [
            .. group.RoomVariables(rules),
            new(RoomVariableNames.CREATOR_ID, creator?.Id ?? -1),
            new(RoomVariableNames.INITIAL_COUNTDOWN, Pace.Ms(Pace.StartCountdown)),
            new(RoomVariableNames.IS_PLAYING, false),
            new(RoomVariableNames.CHALLENGE_AVAILABLE, !IsKnockout),
        ]);
        seats = [.. Enumerable.Range(1, Game.SeatCount()).Select(number => new Seat(number, Room))];
    }

    /// <summary>Raised when a game has ended and the bets are paid out.</summary>
    public event Action<GameResult>? GameFinished;

    public Room Room { get; }
    public GAME_TYPES Game => group.Game;
    public int Bet => group.Bet;
    public int TeamCup => group.TeamCup;

    /// <summary>One game of a tournament. Nobody pays for it, and nobody stays for another.</summary>
    public bool IsKnockout => group.Kind == ROOM_TYPE.KNOCKOUT;

    /// <summary>The creator of a private table, who says when its game starts.</summary>
    public Player? Creator { get; }

    /// <summary>The players by seat; none where nobody sits.</summary>
    public IEnumerable<Player?> Players => seats.Select(seat => seat.Player);
    public bool IsPlaying => match != null;

    /// <summary>What a win or a loss means for the players of a side, at a tournament's table.</summary>
    internal Func<IEnumerable<Player>, bool, KNOCKOUT_RESULT>? Verdict { get; set; }

    internal string GroupId => group.Id;
    internal TableGroup Group => group;
    internal TableRules Rules => rules;
    internal TableGame? Referee => match?.Game;

    /// <summary>Whether somebody who comes now plays in the next game. Computer players make room.</summary>
    internal bool HasPlace => IsGathering && seats.Any(seat => !seat.HasHuman);

    /// <summary>A private table admits its players' friends and anyone they invite. A removed player needs a new invitation.</summary>
    internal bool LetsIn(Player player)
    {
        if (Creator == null || player == Creator) return true;
        return guests.TryGetValue(player, out var isWelcome) ? isWelcome : server.Get<Buddies>().Of(player).Any(Room.Players.Contains);
    }

    internal void Call(Player player, int seat = 0) => (guests[player], offeredSeats[player]) = (true, seat);

    /// <summary>Leaves the free seats to people for so many seconds from now.</summary>
    internal void KeepFree(double seconds)
    {
        keptFreeUntil = server.Clock.Now + seconds;
        Fill();
    }

    internal void Enter(Player player)
    {
        if (HasPlace) Sit(player);
        else
        {
            Room.Enter(player, -1);
            match?.Show(player, 0);
        }
    }

    /// <summary>Whether the seat of a player whose connection broke is kept.</summary>
    internal bool Awaits(Player player) => SeatOf(player) is { IsHere: false };

    /// <summary>Ends it in the middle of a game, if one is running, and returns its stakes.</summary>
    internal void Close()
    {
        match?.Stop();
        Stakes.GiveBack(stakes);
        Cancel();
        Room.Left -= OnLeft;
        Room.Close();
        foreach (var seat in seats) seat.Give(null); // nobody is awaited any more
    }

    /// <summary>Keeps the seat no longer.</summary>
    internal void GiveUp(Player player)
    {
        Vacate(player);
        FindOthers();
    }

    internal void Return(Player player)
    {
        var seat = SeatOf(player)!;
        (seat.MissedTurns, seat.Release) = (0, null);
        player.Room?.Exit(player);
        Room.Enter(player, seat.Number);
        if (match != null) match.Show(player, seat.Number);
        else if (lastMatch == null) Fill();
        else
        {
            lastMatch.ShowResult(player, seat.Number);
            if (StartsByItself) player.Send(START_GAME, TimeToStart(), Room);
        }
    }

    internal void Play(Player player, string command, SFSObject parameters)
    {
        if (SeatOf(player) is { } seat) match?.Play(seat, command, parameters);
    }

    internal void PutGift(int[] seatNumbers, int giftId)
    {
        foreach (var number in seatNumbers) seats[number - 1].Gift = giftId;
    }

    internal void SitBack(Player player)
    {
        if (SeatOf(player) is not { } seat) return;
        seat.MissedTurns = 0;
        match?.Reconsider(seat);
        player.Send(SIT_BACK, room: Room);
    }

    /// <summary>The creator of a private table starts the game when all seats are taken.</summary>
    internal void Start(Player player)
    {
        if (player == Creator && next == null && !IsPlaying) CountDown();
    }

    internal void Kick(Player by, Player player)
    {
        if (by != Creator || by == player || IsPlaying || SeatOf(player) == null) return;
        guests[player] = false;
        if (player.IsComputer) keptFreeUntil = server.Clock.Now + Pace.ForGuests; // the creator wants the seat for somebody else
        SendOut(player, ServerGameCmds.KICK_USER_FROM_GAME_ROOM);
    }

    /// <summary>Neither a game is played nor the result of the last one shown.</summary>
    bool IsGathering => match == null && lastMatch == null;

    bool StartsByItself => Creator is null or { IsComputer: true };

    /// <summary>Those whose seats are kept.</summary>
    List<Player> Absent => [.. Players.OfType<Player>().Where(Awaits)];

    /// <summary>The first of those who look on and can pay for a game.</summary>
    Player? NextSpectator => Room.Players.FirstOrDefault(player => SeatOf(player) == null && player.Profile.Chips >= group.Bet);

    Stakes Stakes => server.Get<Stakes>();
    Seat? SeatOf(Player player) => Array.Find(seats, seat => seat.Player == player);

    TableGame NewGame()
    {
        var tables = server.Get<GameTables>();
        var game = TableGames.Create(group.Game, rules, server.Random, tables.Dealer, tables.TileDealer);
        // Stronger than those of an offline game.
        if (game is BatakBase batak and (SoloGame or BiddingGame)) batak.Computer = new TableAI(batak);
        if (game is PairedGame paired) paired.Computer = new PairedTableAI(paired);
        if (game is OkeyTable okey) okey.Distraction = Distraction;
        return game;
    }

    void Sit(Player player)
    {
        var seat = SeatFor(player);
        var computer = seat.Player;
        if (Creator == null && !player.IsComputer) keptFreeUntil = 0; // at a public table nobody is kept waiting
        seat.Give(player);
        if (computer != null) Room.Exit(computer);
        if (Room.Players.Contains(player)) Room.TakeSeat(player, seat.Number);
        else
        {
            HidePlayers(group.HidesPlayers);
            Room.Enter(player, seat.Number);
        }
        Fill();
    }

    /// <summary>
    /// The one to which the player was called, or in a game of pairs one opposite a friend. Computer players make room for people.
    /// </summary>
    Seat SeatFor(Player player)
    {
        offeredSeats.Remove(player, out var offered);
        var open = Array.FindAll(seats, seat => seat.Player == null || !seat.HasHuman && !player.IsComputer);
        return Array.Find(open, seat => seat.Number == offered)
            ?? Array.Find(open, seat => HasPartnerFor(player, seat))
            // Clients call a friend to seat 2 if the player chose none: opposite who came first.
            ?? (Game.IsPaired() ? Array.FindLast(open, seat => seat.Player == null) : Array.Find(open, seat => seat.Player == null))
            ?? seats.Last(seat => !seat.HasHuman);
    }

    bool HasPartnerFor(Player player, Seat seat) => Game.IsPaired()
        && seats[BaseGame.getOppositePlayerId(seat.Number, seats.Length) - 1].Player is { } partner
        && server.Get<Buddies>().Of(player).Contains(partner);

    /// <summary>Takes the next player from those who look on or from the computer's, or begins when everybody is there.</summary>
    void Fill()
    {
        var wait = Math.Max(0, keptFreeUntil - server.Clock.Now);
        if (seats.Any(seat => seat.Player == null))
            Then(wait + Pace.UntilCompany(server.Random), () => Sit(NextSpectator ?? server.Players.Company(1, group.Bet)[0]));
        else if (StartsByItself) CountDown();
        else Cancel();
    }

    void HidePlayers(bool isHidden) => Room.Set(new SFSVariable(RoomVariableNames.BLURRED_ON_MATCHING, isHidden));

    void CountDown()
    {
        TellStart(Pace.StartCountdown);
        Then(Pace.StartCountdown, Begin);
    }

    void TellStart(double seconds)
    {
        startsAt = server.Clock.Now + seconds;
        Room.Send(START_GAME, TimeToStart());
    }

    SFSObject TimeToStart() => new SFSObject().PutInt("timeLeft", Pace.Ms(startsAt - server.Clock.Now));

    void Begin()
    {
        next = null;
        // Who is away, or was when the last game ended, has not seen that another one begins, and pays nothing for it.
        foreach (var player in Absent) GiveUp(player);
        foreach (var seat in seats.Where(seat => seat.MissedTurns > 0)) SendOut(seat.Player!, TIMES_OVER_IN_GAME_ROOM);
        foreach (var player in Players.OfType<Player>().Where(player => player.Profile.Chips < group.Bet).ToList())
            SendOut(player, NOT_ENOUGH_COIN);
        if (seats.Any(seat => seat.Player == null)) return; // the table fills again, or is closed

        stakes.Clear();
        foreach (var player in Players.OfType<Player>())
        {
            player.Pay(group.Bet);
            stakes.Add(Stakes.Note(player, group.Bet));
        }
        Room.Set(new SFSVariable(RoomVariableNames.IS_PLAYING, true));
        match = new Match(server, Room, seats, NewGame()) { Verdict = Verdict };
        match.TurnMissed += OnTurnMissed;
        match.Decided += winningSeats => TellPrize(PlayersAt(winningSeats).Count);
        match.Finished += Finish;
        match.Start();
    }

    void Finish(IReadOnlyCollection<int> winningSeats, IReadOnlyCollection<int> potSeats)
    {
        (lastMatch, match) = (match, null);
        Stakes.Close(stakes);
        Room.Set(new SFSVariable(RoomVariableNames.IS_PLAYING, false));
        var (winners, potWinners) = (PlayersAt(winningSeats), PlayersAt(potSeats));
        foreach (var winner in winners) winner.Earn(group.PrizeOf(winners.Count));
        foreach (var winner in potWinners) winner.Earn(group.PotShare);
        GameFinished?.Invoke(new(this, winners, potWinners));

        foreach (var player in Absent) KeepSeat(player);
        if (CloseWhenLeft()) return;
        Then(Pace.BetweenGames, PrepareNextGame);
        if (StartsByItself && !IsKnockout) TellStart(Pace.BetweenGames + Pace.StartCountdown);
    }

    List<Player> PlayersAt(IEnumerable<int> numbers) => [.. numbers.Select(number => seats[number - 1].Player).OfType<Player>()];

    void TellPrize(int winners) => Room.Set(new SFSVariable(RoomVariableNames.ROOM_REWARD, group.PrizeOf(winners)));

    void PrepareNextGame()
    {
        foreach (var seat in seats) seat.Gift = 0;
        // Where a game begins by itself, it does so in time for those who are here.
        if (StartsByItself) Absent.ForEach(Vacate);
        if (CloseWhenLeft() || SendOutAfterKnockout()) return;
        lastMatch = null;
        if (SendOutAfterCreator()) return;
        HidePlayers(false); // they have just played together
        TellPrize(group.SideSize);
        Room.Send(PREPARE_GAME_ROOM);
        while (HasPlace && NextSpectator is { } spectator) Sit(spectator);
        Fill();
    }

    void OnTurnMissed(Seat seat)
    {
        if (++seat.MissedTurns == 1)
        {
            seat.AwaySince = server.Clock.Now;
            seat.Player!.Send(UP_FROM_SIT, room: Room);
        }
        else if (seat.MissedTurns >= Pace.TurnsToMiss && server.Clock.Now >= seat.AwaySince + Pace.ToSitBack)
        {
            SendOut(seat.Player!, TIMES_OVER_IN_GAME_ROOM);
        }
    }

    void SendOut(Player player, string reason)
    {
        player.Send(reason, room: Room);
        Room.ExitToLobby(player);
    }

    void OnLeft(Player player)
    {
        if (player.IsOnline) Vacate(player);
        else if (!IsPlaying) KeepSeat(player);
        FindOthers();
    }

    /// <summary>
    /// Between games a player whose connection broke has some time to come back to the others. A tournament goes on at another table.
    /// </summary>
    void KeepSeat(Player player)
    {
        if (SeatOf(player) is not { } seat) return;
        var hasOthers = Creator != null || seats.Any(other => other != seat && other.HasHuman);
        if (hasOthers && !IsKnockout) seat.Release = server.Clock.After(Pace.ToReturn, () => GiveUp(player));
        else Vacate(player);
    }

    /// <summary>After somebody has left: closes the table, or calls others to its free seats.</summary>
    void FindOthers()
    {
        if (!CloseWhenLeft() && IsGathering && !SendOutAfterCreator()) Fill();
    }

    void Vacate(Player player)
    {
        if (SeatOf(player) is not { } seat) return;
        if (IsPlaying && seat.MissedTurns < Pace.TurnsToMiss) Fine(player);
        Stakes.Close(stakes.Where(stake => stake.PlayerId == player.Id)); // who gives up has lost it
        seat.Give(null);
        match?.GiveUp(seat);
        if (IsPlaying && !player.IsComputer) SendOutSpectatorsIfNobodyPlays();
    }

    /// <summary>Only where others are left to play on.</summary>
    void Fine(Player player)
    {
        if (seats.Any(seat => seat.IsHere)) player.Pay(Math.Min(group.Penalty, player.Profile.Chips));
    }

    /// <summary>Spectators came for the people at the table, and go when the last of them has.</summary>
    void SendOutSpectatorsIfNobodyPlays()
    {
        if (seats.Any(seat => seat.HasHuman)) return;
        foreach (var spectator in Room.Players.Where(player => !player.IsComputer).ToList()) SendOut(spectator, PLAYER_NOT_FOUND_IN_ROOM);
    }

    /// <summary>Without its creator nobody could start a game at a private table.</summary>
    bool SendOutAfterCreator()
    {
        if (Creator == null || Room.Players.Contains(Creator) || Awaits(Creator)) return false;
        if (Room.Players.FirstOrDefault(player => !player.IsComputer) is { } guest)
        {
            SendOut(guest, CREATOR_LEAVED_ROOM); // and so on, until the table closes
        }
        return true;
    }

    bool SendOutAfterKnockout()
    {
        if (!IsKnockout) return false;
        foreach (var player in Room.Players.Where(player => !player.IsComputer).ToList()) Room.ExitToLobby(player);
        return true;
    }

    bool CloseWhenLeft()
    {
        if (seats.Any(seat => seat.HasHuman) || Room.Players.Any(player => !player.IsComputer)) return false;
        Close();
        return true;
    }

    void Then(double seconds, Action action)
    {
        next?.Cancel();
        next = server.Clock.After(seconds, action);
    }

    void Cancel()
    {
        next?.Cancel();
        next = null;
    }
}

/// <param name="Winners">Those who were there to the end.</param>
public sealed record GameResult(Table Table, IReadOnlyList<Player> Winners, IReadOnlyList<Player> PotWinners)
{
    /// <summary>Chips that the game has brought a player, without the own bet.</summary>
    public long GainOf(Player player) => (Winners.Contains(player) ? Table.Group.PrizeOf(Winners.Count) - Table.Bet : 0)
        + (PotWinners.Contains(player) ? Table.Group.PotShare : 0);
}
