namespace Tarvo.LocalServer.Economy;

/// <summary>Two chests that fill again after a while: the lucky one, and one that is hidden in the store.</summary>
sealed class Chests : Feature<ChestNumbers>
{
    sealed class NextTimes
    {
        public long Lucky { get; set; }
        public long Hidden { get; set; }
    }

    public Chests() => On(CLAIM_LUCKY_CHEST, Open);

    protected internal override void AddSettings(Player player, SFSObject settings) => settings.PutBool("ihca", true);

    protected internal override void AddAccountData(Player player, SFSObject account)
    {
        var next = player.State<NextTimes>();
        account.PutLong("lcr", TimeLeft(next.Lucky)).PutLong("hcr", TimeLeft(next.Hidden)).PutObject("lc", new SFSObject()
            .PutLong("t", TimeLeft(next.Lucky))
            .PutInt("j", Numbers.Price)
            .PutArray("i", Numbers.Prizes.Select(prize => new SFSObject()
                .PutDouble("w", prize.Chance)
                .PutArray("r", prize.Products.ToSFSArray())).ToSFSArray()));
    }

    protected override void Check() =>
        Demand(Numbers.Prizes.Sum(prize => prize.Chance) > 0, "prizes", "needs a prize that can come");

    void Open(Player player, SFSObject o)
    {
        var type = (ChestTypes)o.Int("ty");
        var isLucky = type == ChestTypes.LUCKY_CHEST;
        var next = player.State<NextTimes>();
        if (!Enum.IsDefined(type) || TimeLeft(isLucky ? next.Lucky : next.Hidden) > 0 || !Pays(player, type, (ChestOpenType)o.Int("ot")))
            return;

        var prize = Numbers.Prizes[Random.PickIndex([.. Numbers.Prizes.Select(prize => prize.Chance)])].Products;
        var again = Clock.EpochMs + Numbers.Every.Ms();
        if (isLucky) next.Lucky = again;
        else next.Hidden = again;
        Server.Answer(player, () => player.Send(CLAIM_LUCKY_CHEST,
            new SFSObject().PutLong("t", TimeLeft(again)).PutArray("r", prize.ToSFSArray()).PutInt("ty", (int)type)));
        Server.Get<Belongings>().Give(player, prize);
        if (isLucky) Server.Get<Missions>().Report(player, MissionType.OpenLuckyChest);
    }

    long TimeLeft(long next) => Clock.Until(next, Numbers.Every);

    /// <summary>The hidden chest costs nothing but the finding.</summary>
    bool Pays(Player player, ChestTypes type, ChestOpenType way) => way switch
    {
        ChestOpenType.REWARDED_VIDEO => Server.Get<Videos>().Accept(player),
        ChestOpenType.TARVO_MONEY => type == ChestTypes.LUCKY_CHEST && player.Pay(money: Numbers.Price),
        _ => type == ChestTypes.HIDDEN_CHEST,
    };
}

/// <param name="Price">Money for which the lucky chest opens without a video.</param>
sealed record ChestNumbers(TimeSpan Every, int Price, ChestPrize[] Prizes);

/// <param name="Chance">Its weight among the prizes.</param>
sealed record ChestPrize(double Chance, Product[] Products);
