namespace Tarvo.LocalServer.Economy;

/// <summary>
/// A round of rewards that players open one after the other: some are free, some cost a video or money. Each week it begins anew.
/// </summary>
sealed class OpportunityChain : Feature<OpportunityChainNumbers>
{
    const int DaysOfChain = 7;

    sealed class Progress
    {
        public int Chain { get; set; }
        public int Step { get; set; }
    }

    public OpportunityChain() => On(ENDLESS_OPPORTUNITY_CHAIN, Open);

    int Chain => Clock.Period(DaysOfChain);

    protected internal override void AddAccountData(Player player, SFSObject account) => account.PutObject("eoc", Write(player));

    /// <summary>Without the next chain, a client that stays signed in would have none when its own has ended.</summary>
    protected internal override void NewDay(Player player)
    {
        if (Clock.IsFirstDayOfPeriod(DaysOfChain)) player.Send(ENDLESS_OPPORTUNITY_CHAIN, new SFSObject().PutObject("eoc", Write(player)));
    }

    protected override void Check() => Demand(Numbers.Steps.Length > 0, "steps", "needs a step");

    SFSObject Write(Player player) => new SFSObject()
        .PutInt("id", Chain)
        .PutInt("ucs", Of(player).Step)
        .PutLong("ed", Clock.EndOf(Chain, DaysOfChain))
        .PutArray("s", Numbers.Steps.Select((step, index) => new SFSObject()
            .PutInt("i", index)
            .PutInt("ot", (int)step.For)
            .PutInt("j", step.Money)
            .PutArray("it", step.Rewards.ToSFSArray())).ToSFSArray());

    Progress Of(Player player)
    {
        var progress = player.State<Progress>();
        if (progress.Chain != Chain || progress.Step >= Numbers.Steps.Length) (progress.Chain, progress.Step) = (Chain, 0);
        return progress;
    }

    void Open(Player player, SFSObject o)
    {
        var progress = Of(player);
        // What was promised may have been opened on another computer meanwhile, and the next may cost money.
        if (o.Has("s") && o.Int("s") != progress.Step) return;
        var step = Numbers.Steps[progress.Step];
        if (step.For == ClaimType.RewardedVideo && !Server.Get<Videos>().Accept(player)) return;
        if (step.For == ClaimType.TarvoMoney && !player.Pay(money: step.Money)) return;
        progress.Step = (progress.Step + 1) % Numbers.Steps.Length;
        Server.Answer(player, () => player.Send(ENDLESS_OPPORTUNITY_CHAIN, new SFSObject().PutInt("s", progress.Step)));
        Server.Get<Belongings>().Give(player, step.Rewards);
    }
}

sealed record OpportunityChainNumbers(ChainStep[] Steps);

sealed record ChainStep(ClaimType For, Product[] Rewards, int Money = 0);
