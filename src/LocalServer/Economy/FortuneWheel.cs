namespace Tarvo.LocalServer.Economy;

/// <summary>The free wheel, which turns again after a while, and the special one for which players own spins.</summary>
sealed class FortuneWheel : Feature<FortuneWheelNumbers>
{
    sealed class Spins
    {
        public long Next { get; set; }

        /// <summary>The free wheel has stopped here, and the prize isn't taken yet.</summary>
        public int? Won { get; set; }
    }

    public FortuneWheel()
    {
        On(RUN_FORTUNE_WHEEL, (player, _) => Turn(player));
        On(CLAIM_FORTUNE_WHEEL, Claim);
        On(RUN_FORTUNE_WHEEL_IAP, TurnSpecial);
    }

    protected internal override IEnumerable<SFSVariable> OwnVariables(Player player) =>
    [
        new(UserVariableNames.FORTUNE_WHEEL_NEXT_SPIN_TIME, player.State<Spins>() is var spins && IsReady(spins) ? 0.0 : spins.Next),
        new(UserVariableNames.SPECIAL_WHEEL_NEXT_SPIN_TIME, 0.0), // only the spins that a player owns limit it
    ];

    protected internal override void AddSettings(Player player, SFSObject settings) => settings
        .PutBool("isFortuneWheelActive", true)
        .PutObject("fortuneWheel",
            new SFSObject().PutArray("items", Write(Numbers.Free)).PutFloat("moreRewardMultiplier", Numbers.ForVideo))
        .PutObject("specialWheel", new SFSObject().PutArray("items", Write(Numbers.Special)));

    protected override void Check()
    {
        DemandFactor(Numbers.ForVideo, "forVideo");
        Demand(Numbers.Free.Any(slice => slice.Percent > 0), "free", "needs a prize that can come");
        Demand(Numbers.Special.Any(slice => slice.Percent > 0), "special", "needs a prize that can come");
    }

    void Turn(Player player)
    {
        var spins = player.State<Spins>();
        if (!IsReady(spins)) return;
        if (PlaceWon(spins) == null) spins.Won = Draw(Numbers.Free);
        player.Send(RUN_FORTUNE_WHEEL, new SFSObject()
            .PutInt("fortuneWheelIndex", spins.Won!.Value)
            .PutArray("fortuneWheelItems", Write(Numbers.Free))
            .PutFloat("moreRewardMultiplier", Numbers.ForVideo));
    }

    void Claim(Player player, SFSObject o)
    {
        var spins = player.State<Spins>();
        if (PlaceWon(spins) is { } won)
        {
            var prize = Numbers.Free[won].Prize;
            if (o.Bool("isShared") && Server.Get<Videos>().Accept(player))
                prize = prize with { Amount = (long)Math.Round(prize.Amount * (1 + (decimal)Numbers.ForVideo)) }; // as the wheel shows it
            (spins.Won, spins.Next) = (null, Clock.EpochMs + Numbers.Every.Ms());
            Server.Get<Belongings>().Give(player, prize);
            // Not when it turns: until the prize is taken, the same spin can be repeated, also on another day.
            Server.Get<Missions>().Report(player, MissionType.SpinFortuneWheel, ChipsIn(prize));
        }
        Push(player);
    }

    void TurnSpecial(Player player, SFSObject o)
    {
        if (!Server.Get<Belongings>().Use(player, PRODUCT_TYPES.IAP_FORTUNE_WHEEL)) return;
        var won = Draw(Numbers.Special);
        var prize = Numbers.Special[won].Prize;
        Server.Answer(player, () => player.Send(RUN_FORTUNE_WHEEL_IAP, new SFSObject().PutInt("fortuneWheelIndex", won)));
        Server.Get<Belongings>().Give(player, prize);
        Server.Get<Missions>().Report(player, MissionType.SpinSpecialWheel, ChipsIn(prize));
    }

    static long ChipsIn(Product prize) => prize.Kind == PRODUCT_TYPES.CHIP ? prize.Amount : 0;

    bool IsReady(Spins spins) => Clock.Until(spins.Next, Numbers.Every) == 0;

    /// <summary>None also when the wheel has got fewer prizes since.</summary>
    int? PlaceWon(Spins spins) => spins.Won < Numbers.Free.Length ? spins.Won : null;

    int Draw(Slice[] wheel) => Random.PickIndex([.. wheel.Select(slice => (double)slice.Percent)]);

    static SFSArray Write(Slice[] wheel) => wheel.Select(slice => new SFSObject()
        .PutObject("productItem", slice.Prize.ToSFSObject())
        .PutInt("displayChance", slice.Percent)).ToSFSArray();
}

/// <param name="Every">Time between two free turns.</param>
/// <param name="ForVideo">How much more a rewarded video gives, as a multiple of the prize.</param>
sealed record FortuneWheelNumbers(TimeSpan Every, float ForVideo, Slice[] Free, Slice[] Special);

/// <param name="Percent">The chance, which the player sees too.</param>
sealed record Slice(Product Prize, int Percent);
