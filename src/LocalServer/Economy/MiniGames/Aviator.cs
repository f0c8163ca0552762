namespace Tarvo.LocalServer.Economy.MiniGames;

/// <summary>
/// A plane takes off, and the stake grows with it until the player leaves or the plane is gone. Whoever leaves at some
/// multiple x gets there in (1 - house edge) / x of all flights, so no plan beats another. The client has to know the
/// whole flight to show it; a player who reads the messages can always leave in time. That is why a server which other computers
/// can reach offers it only when its operator says so.
/// </summary>
sealed class Aviator : MiniGame<AviatorNumbers>
{
    const int GrowsWithSquare = 5; // the client's number for a curve that rises with the square of the time
    const double Shortest = 0.3;

    /// <summary>How late a message may come that was sent in time, in milliseconds.</summary>
    const long Delay = 1500;

    sealed record Flight(long Stake, long Start, double Seconds, Stake Paid);

    readonly Dictionary<Player, Flight> flights = [];

    public Aviator() : base(AVIATOR_CONFIG_REQUEST, LEADERBOARD_TYPES.AVIATOR, MissionType.PlayAviator, MissionType.WinAviator)
    {
        On(RUN_AVIATOR, (player, o) => Play(player, RUN_AVIATOR, o, stake => (TakeOff(player, stake, paid: IsForVideo(o) ? 0 : stake), 0)));
        On(EXIT_AVIATOR, Leave);
    }

    protected override bool IsActive => Server.Options.TrustsAviatorClients || !Server.Options.IsReachable;

    protected override bool IsDecidedAtOnce => false;

    protected internal override void AddSettings(Player player, SFSObject settings) => settings.PutBool("isAviatorActive", IsActive);

    /// <summary>Returns the stake when the connection ends. Nobody gains by that: to leave in time pays at least as much.</summary>
    protected internal override void SignedOut(Player player) => BreakOff(player);

    protected override void Check()
    {
        base.Check();
        Demand(Numbers.Highest > 1, "highest", "must be more than 1");
        Demand(Numbers.Climb > 0, "climb", "must be more than 0");
    }

    protected override void Describe(Player player, SFSObject config) =>
        config.PutObject("a", new SFSObject().PutFloat("sm", 1)).PutObject("ra", new SFSObject().PutFloat("sm", 1));

    void BreakOff(Player player)
    {
        if (flights.Remove(player, out var flight)) Server.Get<Stakes>().GiveBack([flight.Paid]);
    }

    SFSObject TakeOff(Player player, long stake, long paid)
    {
        BreakOff(player); // an earlier flight whose answer came too late: the player could only leave one of the two
        var end = Math.Clamp((1 - Numbers.HouseEdge) / (1 - Random.NextDouble()), 1, Numbers.Highest);
        // In whole milliseconds, as the client is told: it has to show the same multiple that is paid.
        var seconds = Math.Max(Shortest, Math.Floor(Math.Sqrt((end - 1) / Numbers.Climb) * 1000) / 1000);
        var flight = flights[player] = new(stake, Clock.EpochMs, end == 1 ? 0 : seconds, Server.Get<Stakes>().Note(player, paid));
        Clock.After(flight.Seconds, () => End(player, flight));
        return new SFSObject()
            .PutLong("st", Clock.EpochMs)
            .PutLong("d", (long)Math.Round(seconds * 1000))
            .PutFloat("m", end == 1 ? 1 : (float)MultipleAfter(seconds))
            .PutInt("et", GrowsWithSquare);
    }

    /// <summary>All flights follow one curve, so that it doesn't tell where they end.</summary>
    double MultipleAfter(double seconds) => 1 + Numbers.Climb * seconds * seconds;

    void Leave(Player player, SFSObject o)
    {
        // The client says when it left, but neither in the future nor long ago.
        var exit = Math.Clamp(o.Long("et"), Clock.EpochMs - Delay, Clock.EpochMs);
        if (!flights.Remove(player, out var flight))
        {
            player.Send(EXIT_AVIATOR, Result(new(), MinigameResultcode.Failed).PutLong("r", 0));
            return;
        }
        var seconds = Math.Max(0, exit - flight.Start) / 1000.0;
        // Clients show two decimals, and players multiply.
        var win = seconds >= flight.Seconds ? 0 : (long)(flight.Stake * (decimal)Math.Round(MultipleAfter(seconds), 2));
        player.Send(EXIT_AVIATOR, Result(new(), MinigameResultcode.Successful).PutLong("r", win));
        player.Earn(win);
        End(player, flight, win);
    }

    /// <summary>Also when the plane is gone, but a moment later: a player who left in time may be heard of only then.</summary>
    void End(Player player, Flight flight, long win = 0) => CountResult(player, Server.Get<Stakes>().Close(flight.Paid), win);
}

/// <param name="Highest">No flight goes beyond this multiple.</param>
/// <param name="Climb">How much the multiple has grown after one second.</param>
sealed record AviatorNumbers(double HouseEdge, long[] Stakes, FreePlayNumbers? Free, double Highest, double Climb)
    : MiniGameNumbers(HouseEdge, Stakes, Free);
