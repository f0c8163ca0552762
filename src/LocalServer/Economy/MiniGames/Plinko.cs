namespace Tarvo.LocalServer.Economy.MiniGames;

/// <summary>A chip falls through rows of pegs into a slot that multiplies the stake. In the online room everybody sees all chips.</summary>
sealed class Plinko : MiniGame<PlinkoNumbers>
{
    const int Seats = 6, Computers = 3;

    // How a computer player drops: with a small part of its chips, and a few in a row.
    const int StakesInPurse = 200, MostInARow = 3;
    const double SecondsInARow = 0.45;

    readonly Hall hall;
    Odds? odds;
    string? paths;

    public Plinko() : base(PLINKO_CONFIG_REQUEST, LEADERBOARD_TYPES.PLINKO, MissionType.PlayPlinko, MissionType.WinPlinko)
    {
        hall = new Hall(this, MiniGameTypes.PLINKO_ONLINE, ROOM_TYPE.PLINKO_ONLINE, Seats, Computers, KeepDropping);
        On(RUN_PLINKO, (player, o) => Play(player, RUN_PLINKO, o, stake =>
        {
            var (slot, win) = Drop(player, stake);
            return (new SFSObject().PutObject("c", new SFSObject().PutInt($"{slot}", 1)).PutLong("b", stake), win);
        }));
        On(PLINKO_ONLINE_JOIN, (player, _) => hall.Enter(player));
        On(RUN_PLINKO_ONLINE, DropInRoom);
    }

    int Rows => Numbers.Slots.Length - 1;

    Odds Odds => odds ??= FindOdds();

    protected internal override void AddSettings(Player player, SFSObject settings) => settings.PutBool("isPlinkoActive", true);

    protected override void Check()
    {
        base.Check();
        Demand(Numbers.Slots.Length > 0, "slots", "needs a slot");
        _ = Odds;
    }

    protected override void Describe(Player player, SFSObject config)
    {
        var board = new SFSObject().PutInt("cc", 1)
            .PutArray("s", Numbers.Slots.Select(pays => new SFSObject().PutFloat("m", pays)).ToSFSArray());
        config.PutObject("p", board).PutObject("rp", board).PutBool("swh", true).PutFloat("mt", Numbers.Announced)
            .PutText("pt", paths ??= PlinkoPaths.Write(Rows));
    }

    /// <summary>By nature a chip goes left or right at each row, with the same chance.</summary>
    Odds FindOdds()
    {
        var natural = new double[Numbers.Slots.Length];
        natural[0] = 1;
        for (var slot = 1; slot < natural.Length; slot++) natural[slot] = natural[slot - 1] * (Rows - slot + 1) / slot;
        return new Odds(natural, [.. Numbers.Slots.Select(pays => (double)pays)], Numbers.HouseEdge);
    }

    (int Slot, long Win) Drop(Player player, long stake)
    {
        var landed = Odds.Draw(Random);
        var pays = Numbers.Slots[landed];
        if (pays >= Numbers.BigWin)
            Server.Get<Informer>().Tell(InformerChannels.PLINKO_ONLINE, player, new SFSObject().PutFloat("m", pays));
        return (landed, (long)(stake * (decimal)pays));
    }

    void DropInRoom(Player player, SFSObject o)
    {
        var stake = Numbers.Stakes.ElementAtOrDefault(o.Int("betIndex"));
        if (!hall.Has(player.Room)) return;
        if (HasRules(o) && stake > 0 && stake <= player.Profile.Chips) DropInRoom(player, stake);
        else player.Send(RUN_PLINKO_ONLINE_RESPONSE, Refusal(o).PutInt("uid", player.Id), player.Room);
    }

    void DropInRoom(Player player, long stake)
    {
        var (slot, win) = Drop(player, stake);
        player.Room!.Send(RUN_PLINKO_ONLINE_RESPONSE, Result(new(), MinigameResultcode.Successful)
            .PutLong("r", win)
            .PutInt("si", slot)
            .PutInt("uid", player.Id)
            .PutLong("b", stake));
        player.Settle(stake, win);
        if (!player.IsComputer) Count(player, stake, win);
    }

    /// <summary>The computer players of a room drop a few chips now and then, as long as somebody is there to see it.</summary>
    void KeepDropping(Room room) => Clock.After(0.8 + Random.NextDouble() * 2.4, () =>
    {
        if (!hall.Has(room)) return;
        if (room.Players.Where(player => player.IsComputer).ToList() is [_, ..] computers) DropSeveral(Random.Pick(computers), room);
        KeepDropping(room);
    });

    void DropSeveral(Player computer, Room room)
    {
        var stake = Random.Pick([Numbers.Stakes[0], .. Numbers.Stakes.Where(stake => stake <= computer.Profile.Chips / StakesInPurse)]);
        foreach (var chip in Enumerable.Range(0, Random.Next(MostInARow) + 1))
        {
            Clock.After(chip * SecondsInARow, () =>
            {
                if (computer.Room == room && computer.Profile.Chips >= stake) DropInRoom(computer, stake);
            });
        }
    }
}

/// <param name="Slots">What each slot pays, from left to right.</param>
/// <param name="Announced">From this multiple on a win is shown on the board.</param>
/// <param name="BigWin">And from this one on everybody hears of it.</param>
sealed record PlinkoNumbers(double HouseEdge, long[] Stakes, FreePlayNumbers? Free, float[] Slots, float Announced, float BigWin)
    : MiniGameNumbers(HouseEdge, Stakes, Free);
