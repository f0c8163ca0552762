using Tarvo.LocalServer;
using Tarvo.LocalServer.Economy;
using Tarvo.Protocol;
using Tarvo.Rules;

namespace Tarvo.Tests.LocalServer;

public sealed class EconomyTests : IDisposable
{
    readonly TempFolder folder = new();
    readonly List<string> log = [];
    ServerWorld world;

    public EconomyTests() => world = new();

    public void Dispose()
    {
        world.Dispose();
        folder.Dispose();
    }

    static SFSObject Stake(int index = 0) => new SFSObject().PutInt("configIndex", 1).PutInt("betIndex", index).PutInt("t", 0);

    static SFSObject Chip(int option, int count) =>
        Stake().PutArray("b", new SFSArray().AddObject(new SFSObject().PutInt("bi", 0).PutInt("bo", option).PutInt("c", count)));

    /// <summary>Starts a server with other numbers.</summary>
    void Change(string numbers)
    {
        var file = folder.File("economy.json");
        File.WriteAllText(file, numbers);
        world.Dispose();
        world = new(options: new ServerOptions { EconomyFile = file, Log = log.Add });
    }

    [Fact]
    public void A_cherry_pays_on_every_reel()
    {
        const int cherry = 1;
        var ada = world.SignIn();
        var strip = ada.Ask("get_slot_machine_config").Array("slots")!.IntLists.First();
        var spins = Enumerable.Range(0, 100).Select(_ => ada.Ask("run_slot_machine", Stake()))
            .Where(spin => spin.Ints("itemsIndexes")!.Any(place => strip[place] == cherry)).ToList();

        Assert.NotEmpty(spins);
        Assert.All(spins, spin => Assert.True(spin.Float("m") >= 1));
    }

    [Theory]
    [InlineData("run_slot_machine", 0.95)]
    [InlineData("rp", 0.97)]
    [InlineData("run_scratch_n_win", 0.9)]
    [InlineData("rd", 0.95)] // fair dice, with the odds of an even sum rounded down to 1.9
    [InlineData("ra", 0.97)]
    public void In_the_long_run_a_game_pays_back_what_the_house_edge_leaves(string command, double back)
    {
        const int plays = 4000;
        var ada = world.SignIn();
        ada.Player.Earn(chips: 100_000_000);
        var before = ada.Player.Profile.Chips;
        var stake = command == "run_scratch_n_win" ? 1000 : 100;

        for (var i = 0; i < plays; i++)
        {
            ada.Ask(command, command == "rd" ? Chip(option: 0, count: 1).PutInt("dt", 1) : Stake());
            if (command == "ra") Leave(ada, atMultiple: 1.5);
            ada.Heard.Clear();
        }

        Assert.InRange(1 + (ada.Player.Profile.Chips - before) / (double)(plays * stake), back - 0.2, back + 0.2);
    }

    void Leave(Visitor visitor, double atMultiple)
    {
        world.Step(Math.Sqrt((atMultiple - 1) / 0.03));
        visitor.Ask("ea", new SFSObject().PutLong("et", world.Server.Clock.EpochMs));
    }

    [Theory]
    [InlineData("claim_daily_reward")]
    [InlineData("lucky_chest", 0, 1)]
    [InlineData("lucky_chest", 1, 2)]
    [InlineData("generic_redeem_code")]
    [InlineData("claim_fortune_wheel")]
    [InlineData("claim_reward")]
    [InlineData("srvs")]
    public void Asking_again_pays_nothing_more(string command, int chest = 0, int payment = 0)
    {
        var ada = world.SignIn();
        if (command == "claim_fortune_wheel") ada.Ask("run_fortune_wheel");
        if (command == "claim_reward")
        {
            // Three new friends complete a mission, and its reward waits.
            foreach (var friend in new[] { "eve", "can", "ece" }) world.SignIn(friend).Befriend(ada);
        }
        var asked = new SFSObject().PutBool("isRewardedVideoWatched", false).PutInt("ty", chest).PutInt("ot", payment).PutText("code", "MERHABA")
            .PutInts("rewardIds", [.. Enumerable.Range(1, 50)]);

        ada.Ask(command, asked);
        var (chips, money) = (ada.Player.Profile.Chips, ada.Player.Profile.Money);
        Assert.True(command == "claim_fortune_wheel" || chips > 500_000);
        for (var i = 0; i < 5; i++) ada.Ask(command, asked);

        Assert.Equal((chips, money), (ada.Player.Profile.Chips, ada.Player.Profile.Money));
    }

    [Fact]
    public void Rewards_that_nobody_collects_keep_no_player_out()
    {
        const int count = 4000;
        var player = world.SignIn().Player;
        var details = new SFSObject().PutText("mission", new('m', 300));
        for (var i = 0; i < count; i++)
            world.Server.Get<Rewards>().Add(player, REWARD_CLAIM_TYPES.MISSION, [new(PRODUCT_TYPES.CHIP, 1)], details);

        var back = world.SignIn();

        var waiting = back.Rewards.Sum(reward => reward.Array("rewards").Objects.First().Long("value2"));
        Assert.Equal(500_000 + 25_000 + count, back.Player.Profile.Chips + waiting);
    }

    [Fact]
    public void A_new_day_brings_new_missions_and_the_next_reward_to_whoever_is_there()
    {
        var ada = world.SignIn();
        ada.Ask("claim_daily_reward", new SFSObject());
        var before = ada.Last("setaccountdata").Array("achievements").Objects.Select(mission => mission.Int("id")).ToList();
        Assert.False(Daily().Bool("isClaimable"));

        world.Step(86_402);
        world.Step();

        Assert.True(Daily() is var reward && reward.Bool("isClaimable") && reward.Int("loyaltyIndex") == 1);
        Assert.DoesNotContain(ada.Last("amr").Int("id"), before);

        SFSObject Daily() => ada.Client.MySelf.Variable("rewards").Value.AsObject.Object("daily_reward")!;
    }

    [Theory]
    [InlineData(GAME_TYPES.OKEY_101, 500, true)]
    [InlineData(GAME_TYPES.OKEY_101, 499, false)]
    [InlineData(GAME_TYPES.SPADES, 500, false)]
    public void A_mission_may_ask_for_one_game_and_a_least_stake(GAME_TYPES game, int stake, bool counts)
    {
        var mission = new Mission(MissionType.PlayGame, Target: 1, [Product.Parse("7 CHIP")], Least: 500, Game: GAME_TYPES.OKEY_101);
        world.Server.Get<Missions>().Change(numbers => numbers with { Beginner = [mission], Daily = [] });
        var ada = world.SignIn();

        world.Server.Get<Missions>().Report(ada.Player, MissionType.PlayGame, stake, game);
        world.Step();

        Assert.Equal(counts, ada.Rewards.Any(reward => reward.Int("type2") == (int)REWARD_CLAIM_TYPES.MISSION));
    }

    [Fact]
    public void A_friends_code_counts_only_for_newcomers()
    {
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        world.Step(100 * 86_400);

        var answer = ada.Ask("generic_redeem_code", new SFSObject().PutText("code", $"REF{eve.Player.Id}"));

        Assert.Equal((int)REDEEM_INVITE_CODE_RESULTS.INSTALL_DAY_EXPIRED, answer.Int("resultCode"));
    }

    [Fact]
    public void Experience_beyond_a_level_counts_for_the_next()
    {
        var (player, levels) = (world.SignIn().Player, world.Server.Get<Levels>());
        levels.Change(numbers => numbers with { PerLevel = 100, Won = 30 });

        for (var game = 0; game < 4; game++) levels.FinishedGame(player, hasWon: true);

        Assert.Equal((2, 20), (player.Profile.Level, player.Profile.Experience));
    }

    [Fact]
    public void A_client_that_lies_gets_nothing()
    {
        var ada = world.SignIn();
        ada.Player.Pay(chips: 499_950);

        Assert.Equal(1, ada.Ask("run_slot_machine", Stake()).Short("resultCode")); // a stake of 100 with 50 chips
        Assert.Equal(1, ada.Ask("run_slot_machine", Stake(-1)).Short("resultCode"));
        Assert.Equal(1, ada.Ask("rd", Chip(option: 0, count: -5)).Short("resultCode"));
        Assert.Equal(1, ada.Ask("rd", Chip(option: 99, count: 1)).Short("resultCode"));
        Assert.False(ada.Ask("exchange_product", new SFSObject().PutInt("type", 11).PutInt("index", -1)).Bool("isSuccess"));
        Assert.False(ada.Ask("exchange_product", new SFSObject().PutInt("type", 1).PutInt("index", 0)).Bool("isSuccess"));
        ada.Ask("start_knockout", new SFSObject().PutInt("betAmountIndex", 0));
        ada.Ask("update_avatar", new SFSObject().PutInt("avatarId", 30)); // not rented
        ada.Ask("claim_fortune_wheel", new SFSObject().PutBool("isShared", true));

        Assert.Equal((50, 500, "RESOURCE_Avatars/Default"), (ada.Player.Profile.Chips, ada.Player.Profile.Money, ada.Player.Profile.Photo));
    }

    [Fact]
    public void An_own_file_changes_single_numbers_and_a_mistake_in_it_only_its_section()
    {
        Change("""{ "DailyReward": { "perLevel": 1000 }, "SlotMachine": { "stakes": "many" }, "Plinko": { "stakes": [7] } }""");
        var ada = world.SignIn();

        ada.Ask("claim_daily_reward", new SFSObject());
        Assert.Equal(500_000 + 5000 + 1000, ada.Player.Profile.Chips);
        Assert.Equal([7L], ada.Ask("gpc").Longs("betAmounts"));
        Assert.Equal(100, ada.Ask("get_slot_machine_config").Longs("betAmounts")[0]);
        Assert.Contains(log, line => line.StartsWith("\"SlotMachine\""));

        Change("no JSON");
        Assert.Equal(100, world.SignIn().Ask("gpc").Longs("betAmounts")[0]);
    }

    [Fact]
    public void A_player_who_has_begun_something_goes_on_when_there_are_fewer_prizes()
    {
        var options = new ServerOptions { DataFile = folder.File("server.db"), EconomyFile = folder.File("economy.json") };
        world.Dispose();
        File.WriteAllText(options.EconomyFile, """
            { "FortuneWheel": { "free": [{ "prize": "1 CHIP", "percent": 0 }, { "prize": "2 CHIP", "percent": 100 }] } }
            """);
        world = new(seed: 2, options);
        var ada = world.SignIn();
        Assert.Equal(1, ada.Ask("run_fortune_wheel").Int("fortuneWheelIndex"));
        Assert.Equal(1, ada.Ask("eoc").Int("s"));
        ada.Ask("start_knockout", new SFSObject().PutInt("betAmountIndex", 2));
        File.WriteAllText(options.EconomyFile, """
            {
                "FortuneWheel": { "free": [{ "prize": "7 CHIP", "percent": 100 }] },
                "OpportunityChain": { "steps": [{ "for": "Free", "rewards": ["7 CHIP"] }] },
                "Knockout": { "bets": [7] }
            }
            """);

        world.Dispose();
        world = new(seed: 2, options);
        ada = world.SignIn();
        var chips = ada.Player.Profile.Chips;
        ada.Ask("run_fortune_wheel");
        ada.Ask("claim_fortune_wheel", new SFSObject().PutBool("isShared", false));
        ada.Ask("eoc");

        Assert.Equal(chips + 7 + 7, ada.Player.Profile.Chips);
        Assert.Equal(7 * 8, ada.Client.MySelf.Variable("knockout").Value.AsObject.Long("reward_amount"));
    }

    [Fact]
    public void Bets_on_a_race_that_nobody_stays_for_come_back()
    {
        using var races = new ServerWorld();
        var bettor = races.SignIn();
        bettor.Ask("joinhorserace");
        bettor.Ask("makeBet", new SFSObject().PutInt("horseId", 1));
        bettor.Ask("makeBet", new SFSObject().PutInt("horseId", 2));

        races.Network.Links[0].Drop();
        races.Step();

        var refund = Assert.Single(races.SignIn().Rewards, reward => reward.Int("type2") == (int)REWARD_CLAIM_TYPES.HORSE_RACE_REFUND);
        bettor = races.SignIn();
        bettor.Ask("claim_reward", new SFSObject().PutInts("rewardIds", [refund.Int("id")]));
        Assert.Equal(500_000, bettor.Player.Profile.Chips);
    }
}
