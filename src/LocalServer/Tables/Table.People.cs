namespace Tarvo.LocalServer.Tables;

// Who may come, where they sit, how long a seat is kept, and what happens when they leave.
partial class Table
{
    /// <summary>
    /// The players called to this table, and to which seat: in a game of pairs it says whose partner they are. 0 for any,
    /// none for those removed since. Until the time given, the seat is left to them.
    /// </summary>
    readonly Dictionary<Player, (int? Seat, double Until)> guests = [];

    /// <summary>Those who gave no sign that they want the next game.</summary>
    readonly HashSet<Player> passers = [];

    /// <summary>Until then no computer player comes uncalled, by the server's clock.</summary>
    double keptFreeUntil;

    /// <summary>
    /// A private table admits anyone its players invite, and the friends of the people there unless one of these has blocked them.
    /// A removed player needs a new invitation.
    /// </summary>
    internal bool LetsIn(Player player)
    {
        if (Creator == null || player == Creator) return true;
        if (guests.TryGetValue(player, out var call)) return call.Seat != null;
        // The computer's players are everybody's friends.
        return server.Get<Buddies>().Of(player).Any(friend => !friend.IsComputer && friend.Room == Room)
            && !Room.Players.Concat(Players).Append(Creator).OfType<Player>().Any(other => server.Get<Blocks>().IsBlocked(other, player));
    }

    internal void Call(Player player, int seat = 0)
    {
        guests[player] = (seat, server.Clock.Now + Pace.ForGuests);
        if (Creator != null && !player.IsComputer && IsGathering) KeepFree(Pace.ForGuests);
    }

    /// <summary>Leaves the free seats to people for so many seconds from now.</summary>
    internal void KeepFree(double seconds)
    {
        ReserveSeats(seconds);
        if (HasFreeSeat) Fill();
    }

    void ReserveSeats(double seconds)
    {
        keptFreeUntil = server.Clock.Now + seconds;
        TellWait(seconds);
    }

    /// <summary>Tells how long the others wait for people at most.</summary>
    void TellWait(double seconds) =>
        Room.Set(new SFSVariable(RoomVariableNames.KEPT_FREE_UNTIL, server.Clock.EpochMs + seconds * 1000));

    internal void Enter(Player player)
    {
        passers.Remove(player);
        if (HasPlace) Sit(player);
        else
        {
            Room.Enter(player, -1);
            if (IsPlaying) match.Show(player, 0);
            else TellStart(player);
        }
        if (!IsPlaying) ShowGifts(player);
    }

    /// <summary>Whether the seat of a player who is away is kept.</summary>
    internal bool Awaits(Player player) => SeatOf(player) is { IsHere: false };

    internal bool HasPassed(Player player) => passers.Contains(player);

    /// <summary>Whether the next game waits for people who were cut off, because only the computer is here.</summary>
    internal bool IsDeserted => StartsByItself && !IsPlaying && !HasPeople && seats.Any(seat => seat.HasHuman);

    /// <summary>Keeps the seat no longer.</summary>
    internal void GiveUp(Player player)
    {
        Vacate(player);
        FindOthers();
    }

    internal void Return(Player player)
    {
        var seat = SeatOf(player)!;
        seat.MissedTurns = 0;
        passers.Remove(player);
        player.Room?.Exit(player);
        Room.Enter(player, seat.Number);
        seat.Release = null; // only now, or for a moment nobody would sit there
        match?.Show(player, seat.Number);
        if (IsPlaying) return;
        ShowGifts(player);
        if (IsGathering) Fill();
        else TellStart(player);
    }

    /// <summary>Shows the running game to a player who has let its beginning pass unseen.</summary>
    internal void Show(Player player)
    {
        var seat = SeatOf(player)!;
        seat.MissedTurns = 0; // else each request would begin the short wait of a missed turn anew
        Room.Show(player);
        match!.Show(player, seat.Number);
    }

    /// <summary>To somebody who comes between two games: each gift appears on its seat, as if sent from there.</summary>
    void ShowGifts(Player player)
    {
        foreach (var seat in seats.Where(seat => seat is { Player: not null, Gift: > 0 }))
            player.Send(SEND_GIFT, Gifts.Message(seat.Number, [seat.Number], seat.Gift), Room);
    }

    /// <summary>The player is there again, and plays on. Who looks on gets a seat in the next game.</summary>
    internal void SitBack(Player player)
    {
        if (SeatOf(player) is { } seat)
        {
            seat.MissedTurns = 0;
            match?.Reconsider(seat);
            player.Send(SIT_BACK, room: Room);
        }
        else if (HasPassed(player) && GameTables.MayEnter(player))
        {
            passers.Remove(player);
            SeatSpectators();
        }
    }

    /// <summary>
    /// For a player who gives no sign that they want the next game. Who only looked on at the last one looks on again. At a friend's
    /// table the others wait a while for the player.
    /// </summary>
    internal void StepAside(Player player)
    {
        var hasCompany = Room.Players.Any(other => other != player && !other.IsComputer);
        passers.Add(player);
        if (IsPlaying || SeatOf(player) is not { } seat) Room.ExitToLobby(player);
        else if (hasCompany && !stakes.Exists(stake => stake.PlayerId == player.Id))
        {
            Room.Exit(player);
            Room.Enter(player, -1);
        }
        else
        {
            if (!StartsByItself)
            {
                TellWait(Pace.ToGiveSign);
                seat.Absentee = Room.RecordOf(player);
                KeepSeat(seat, Pace.ToGiveSign);
            }
            Room.ExitToLobby(player);
        }
    }

    internal void Kick(Player by, Player player)
    {
        if (by != Creator || by == player || IsPlaying || SeatOf(player) is not { } seat) return;
        ReserveSeats(Pace.ForGuests); // the creator wants the seat for somebody else
        if (!seat.IsHere)
        {
            GiveUp(player); // who is away may come again
            return;
        }
        guests[player] = default;
        SendOut(player, ServerGameCmds.KICK_USER_FROM_GAME_ROOM);
    }

    /// <summary>Whether anybody is here who isn't the computer, to play or to look on.</summary>
    bool HasPeople => Room.Players.Any(player => !player.IsComputer);

    bool HasFreeSeat => seats.Any(seat => seat.Player == null);

    /// <summary>Those whose seats are kept.</summary>
    List<Player> Absent => [.. Players.OfType<Player>().Where(Awaits)];

    /// <summary>The first of those who look on and can pay for a game.</summary>
    Player? NextSpectator => Room.Players.FirstOrDefault(
        player => SeatOf(player) == null && player.Profile.Chips >= group.Bet && !passers.Contains(player));

    void SeatSpectators()
    {
        while (HasPlace && NextSpectator is { } spectator) Sit(spectator);
    }

    Seat? SeatOf(Player player) => Array.Find(seats, seat => seat.Player == player);

    void Sit(Player player)
    {
        var seat = SeatFor(player);
        var computer = seat.Player;
        if (Creator == null && !player.IsComputer) keptFreeUntil = 0; // at a public table nobody is kept waiting
        seat.Give(player);
        if (computer != null) Room.Exit(computer);
        if (player.Room == Room) Room.TakeSeat(player, seat.Number);
        else
        {
            HidePlayers(group.HidesPlayers);
            Room.Enter(player, seat.Number);
        }
        if (!HasPlace) Filled?.Invoke();
        Fill();
    }

    /// <summary>
    /// The one to which the player was called, or in a game of pairs one opposite a friend. Computer players make room for people.
    /// </summary>
    Seat SeatFor(Player player)
    {
        var open = Array.FindAll(seats, seat => seat.Player == null || !seat.HasHuman && !player.IsComputer);
        if (Array.Find(open, seat => seat.Number == guests.GetValueOrDefault(player).Seat) is { } own) return own;
        // A seat to which somebody else was just called is taken last.
        if (Array.FindAll(open, seat => !IsLeftToGuest(seat)) is { Length: > 0 } others) open = others;
        return Array.Find(open, seat => HasPartnerFor(player, seat))
            // Clients call a friend to seat 2 if the player chose none: opposite who came first.
            ?? (IsPaired ? Array.FindLast(open, seat => seat.Player == null) : Array.Find(open, seat => seat.Player == null))
            ?? open.LastOrDefault() ?? seats.Last(seat => !seat.HasHuman);
    }

    bool IsLeftToGuest(Seat seat) =>
        guests.Any(guest => guest.Key.Room != Room && guest.Value.Seat == seat.Number && server.Clock.Now < guest.Value.Until);

    bool HasPartnerFor(Player player, Seat seat) => IsPaired
        && seats[BaseGame.getOppositePlayerId(seat.Number, seats.Length) - 1].Player is { } partner
        && server.Get<Buddies>().Of(player).Contains(partner);

    /// <summary>Takes the next player from those who look on or from the computer's, or begins when everybody is there.</summary>
    void Fill()
    {
        UpdatePot();
        var wait = Math.Max(0, keptFreeUntil - server.Clock.Now);
        if (HasFreeSeat)
            Then(wait + Pace.UntilCompany(server.Random), () => Sit(NextSpectator ?? server.Players.Company(1, group.Bet)[0]));
        else if (StartsByItself && !IsDeserted) CountDown();
        else Cancel();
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

    void SendOut(Player player, string? reason)
    {
        if (reason != null) player.Send(reason, room: Room);
        Room.ExitToLobby(player);
    }

    void SendAllOut(string? reason = null)
    {
        while (Room.Players.FirstOrDefault(player => !player.IsComputer) is { } person) SendOut(person, reason);
    }

    /// <summary>The others must know that a seat is kept before they see it empty, or the gift there would go.</summary>
    void OnLeaving(Player player)
    {
        if (SeatOf(player) is { } seat) (seat.Absentee, seat.AwaySince) = (Room.RecordOf(player), server.Clock.Now);
        if (!player.IsOnline && !IsPlaying) TryKeepSeat(player);
    }

    void OnLeft(Player player)
    {
        if (SeatOf(player) is not { } seat)
        {
            // A spectator who leaves changes nothing about the countdown to the next game.
            if (!CloseWhenLeft() && IsGathering) SendOutAfterCreator();
            return;
        }
        if (seat.Release == null && (player.IsOnline || !IsPlaying)) Vacate(player);
        else match?.Reconsider(seat);
        FindOthers();
    }

    /// <summary>
    /// Between games a player whose connection broke has some time to come back to the others. A tournament goes on at another table.
    /// </summary>
    bool TryKeepSeat(Player player)
    {
        if (SeatOf(player) is not { } seat || IsKnockout) return false;
        KeepSeat(seat, Pace.ToReturn);
        return true;
    }

    void KeepSeat(Seat seat, double seconds) => seat.Release = server.Clock.After(seconds, () => GiveUp(seat.Player!));

    /// <summary>After somebody has left: closes the table, or calls others to its free seats.</summary>
    void FindOthers()
    {
        if (!CloseWhenLeft() && IsGathering && !SendOutAfterCreator()) Fill();
    }

    void Vacate(Player player)
    {
        if (SeatOf(player) is not { } seat) return;
        var wasSentOut = seat.MissedTurns >= Pace.TurnsToMiss;
        seat.Give(null);
        if (!IsPlaying) return;
        TellPlaying(true); // perhaps only one person is left
        if (!wasSentOut) Fine(player);
        Stakes.Close(stakes.Where(stake => stake.PlayerId == player.Id)); // who gives up has lost it
        GameGivenUp?.Invoke(player);
        match.GiveUp(seat);
        // Spectators came for the people at the table, and go when the last of them has.
        if (!seats.Any(seat => seat.HasHuman)) SendAllOut(PLAYER_NOT_FOUND_IN_ROOM);
    }

    /// <summary>Only where others are left to play on.</summary>
    void Fine(Player player)
    {
        if (seats.Any(seat => seat.IsHere)) player.Pay(Math.Min(group.Penalty, player.Profile.Chips));
    }

    /// <summary>Without its creator nobody could start a game at a private table, nor could who comes back to a kept seat.</summary>
    bool SendOutAfterCreator()
    {
        if (Creator == null || Creator.Room == Room || Awaits(Creator)) return false;
        Absent.ForEach(Vacate);
        if (!CloseWhenLeft()) SendAllOut(CREATOR_LEAVED_ROOM);
        return true;
    }

    bool CloseWhenLeft()
    {
        if (seats.Any(seat => seat.HasHuman) || HasPeople) return false;
        Close();
        return true;
    }
}
