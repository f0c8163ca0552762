namespace Tarvo.LocalServer.Economy.MiniGames;

/// <summary>Three reels. The best combination in the middle line pays, in whatever order its items stand.</summary>
sealed class SlotMachine : MiniGame<SlotMachineNumbers>
{
    const int Reels = 3;

    /// <summary>The ways in which the reels can stop, by the combination that they show; the last for none.</summary>
    List<int[]>[] stops = [];
    Odds? odds;
    bool hasCompany;

    public SlotMachine() : base(GET_SLOT_MACHINE_CONFIG, LEADERBOARD_TYPES.SLOT_MACHINE, MissionType.PlaySlot, MissionType.WinSlot) =>
        On(RUN_SLOT_MACHINE, (player, o) => Play(player, RUN_SLOT_MACHINE, o, stake => Spin(player, stake)));

    /// <summary>While anybody watches the ticker, a computer player wins big now and then, the first one soon.</summary>
    public void StartCompany()
    {
        if (hasCompany) return;
        hasCompany = true;
        Clock.After(Random.Next(2, 4), LetComputerWin);
    }

    protected internal override void AddSettings(Player player, SFSObject settings) => settings.PutBool("isSlotMachineActive", true);

    protected override void Check()
    {
        base.Check();
        Demand(Numbers.Strip.Length > 0, "strip", "needs an item");
        Prepare();
    }

    protected override void Describe(Player player, SFSObject config) => config
        .PutArray("slots", Enumerable.Repeat(Numbers.Strip, Reels).ToSFSArray())
        .PutInts("itemIds", [.. Numbers.Strip.Distinct().Order()])
        .PutArray("combos",
            Numbers.Combos.Select(combo => new SFSObject().PutInts("combo", combo.Items).PutFloat("m", combo.Pays)).ToSFSArray());

    (SFSObject, long) Spin(Player player, long stake)
    {
        if (odds == null) Prepare();
        var drawn = odds!.Draw(Random);
        var pays = drawn < Numbers.Combos.Length ? Numbers.Combos[drawn].Pays : 0;
        var win = (long)(stake * (decimal)pays);
        var isBig = pays >= Numbers.BigWin;
        if (isBig) Server.Get<Informer>().Tell(InformerChannels.SLOT_MACHINE, player, new SFSObject().PutLong("c", win));
        return (new SFSObject().PutFloat("m", pays).PutInts("itemsIndexes", Random.Pick(stops[drawn])).PutBool("ib", isBig), win);
    }

    void LetComputerWin()
    {
        var informer = Server.Get<Informer>();
        var bigWins = Numbers.Combos.Where(combo => combo.Pays >= Numbers.BigWin).ToList();
        hasCompany = informer.HasListeners(InformerChannels.SLOT_MACHINE) && bigWins.Count > 0;
        if (!hasCompany) return;
        var win = (long)(Random.Pick(Numbers.Stakes) * (decimal)Random.Pick(bigWins).Pays);
        informer.Tell(InformerChannels.SLOT_MACHINE, Random.Pick(Server.Players.Computers.ToList()), new SFSObject().PutLong("c", win));
        Clock.After(Random.Next(6, 25), LetComputerWin);
    }

    static bool IsIn(List<int> line, SlotCombo combo) =>
        combo.Items.CountBy(item => item).All(wanted => line.Count(item => item == wanted.Key) >= wanted.Value);

    void Prepare()
    {
        var size = Numbers.Strip.Length;
        stops = [.. Enumerable.Range(0, Numbers.Combos.Length + 1).Select(_ => new List<int[]>())];
        for (var i = 0; i < size * size * size; i++)
        {
            int[] stop = [i % size, i / size % size, i / size / size];
            var line = stop.Select(place => Numbers.Strip[place]).ToList();
            var shown = Array.FindIndex(Numbers.Combos, combo => IsIn(line, combo));
            stops[shown < 0 ? ^1 : shown].Add(stop);
        }
        odds = new Odds([.. stops.Select(ways => (double)ways.Count)],
            [.. Numbers.Combos.Select(combo => (double)combo.Pays), 0], Numbers.HouseEdge);
    }
}

/// <param name="Strip">The items on each reel, in their order.</param>
/// <param name="Combos">The best first.</param>
/// <param name="BigWin">From this multiple on everybody hears of it.</param>
sealed record SlotMachineNumbers(double HouseEdge, long[] Stakes, FreePlayNumbers? Free, int[] Strip, SlotCombo[] Combos, float BigWin)
    : MiniGameNumbers(HouseEdge, Stakes, Free);

/// <param name="Items">What must show, on whichever reels. With fewer items than reels the others don't matter.</param>
sealed record SlotCombo(int[] Items, float Pays);
