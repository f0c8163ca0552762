/*
 * Checks how a message with the settings of the game becomes a GameSettingsViewModel: what holds
 * for missing keys, what a broken key spoils, and how the clock, the wheel and the gifts go on
 * from there. Settings sends the message through the bus and returns the model that the listener
 * from the constructor has put into GameManager. Several tests then send further messages, to see
 * whether the model in force follows them.
 */
using Tarvo.Game.MiniGames.FortuneWheel;
using Tarvo.Game.Products;
using Tarvo.Game.Settings;
using Tarvo.Game.Shell;
using Tarvo.Protocol;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Settings;

public sealed class GameSettingsTests : ClientTest
{
    const long ServerNow = 1_900_000_000_000;

    /// <summary>
    /// The listener goes to the head of the queue, so that GameManager already holds the new
    /// settings when other listeners hear of them.
    /// </summary>
    public GameSettingsTests() =>
        SettingsChannels.OnSetGameSettings.AddListenerToFirst(settings => GameManager.OnlineGameSettings = settings);

    static SFSObject Nothing => new();

    /// <summary>
    /// The address is made from the place, so a test can tell from "default.html" which entry was
    /// picked.
    /// </summary>
    static SFSObject App(int id, string place) => new SFSObject().PutInt("i", id)
        .PutArray("a", Many(new SFSObject().PutText("p", place).PutText("u", place + ".html")));

    static GameSettingsViewModel Settings(SFSObject o)
    {
        // The message is handled before Says returns, so the settings can be read at once.
        Says(ServerZoneCmds.SET_GAME_SETTINGS, o);
        return GameManager.OnlineGameSettings!;
    }

    /// <summary>
    /// What is read from settings without a single key, and what it should be. Both sides are
    /// compared as objects, and tuples are equal only if their types are too: a float property
    /// needs 20f, and 20 would fail.
    /// </summary>
    static readonly Dictionary<string, (Func<GameSettingsViewModel, object?> Read, object? Expected)> defaults = new()
    {
        ["switched on"] =
            (it => (it.IsPlinkoActive, it.IsAviatorActive, it.IsDiceActive, it.IsPistiActive, it.IsVoiceChatActive, it.IsShowOnlineCount),
                (true, true, true, true, true, true)),
        ["switched off"] =
            (it => (it.IsOkeyActive, it.IsVuri101Active, it.IsGlobalChatActive, it.IsFortuneWheelActive, it.IsHiddenChestActive),
                (false, false, false, false, false)),
        ["buddies, days to deletion"] = (it => (it.MaxBuddyLimit, it.DeleteUserDay), (150, 30)),
        ["table"] =
            (it => (it.GameTableSettings.IsChangeRoomActive, it.GameTableSettings.MaxSlackAllowed, it.GameTableSettings.GuestUsePublicChat),
                (true, 3, true)),
        ["times of Batak"] =
            (it => (it.GameTableSettings.BatakTableSettings.TurnTimeInterval, it.GameTableSettings.BatakTableSettings.SwapCardAnimTime),
                (10_000, 10_000)),
        ["challenges are in seconds and in milliseconds"] =
            (it => (it.ChallengeSettings.PublicChallengeLifeTime, it.ChallengeSettings.SuperChallangePeriod), (20f, 15_000)),
        ["invite codes"] =
            (it => (it.InviteCode.Prefix, it.InviteCode.TimeRestrictionActive, it.InviteCode.InviteReward),
                ("REF", true, new ProductItem(0, 0))),
        ["chat bot"] = (it => (it.ChatBotConfig.Name, it.ChatBotConfig.IsActive), ("TarvoBot", false)),
        ["five stars don't reach the store"] = (it => it.AppConfigs.RateSettings.MinRate, 6),
        ["promotions change"] = (it => it.AppConfigs.PromotionChangeInterval, 30_000L),
        ["packs that came with the game"] = (it => string.Join(' ', it.AllCardPacks.Select(pack => pack.PackType)), "CARD TILE"),
        ["theme"] = (it => (it.ClientTheme.IsDefault, it.ClientTheme.IsReady), (true, true)),
        ["no events"] = (it => (it.SpecialLeaderboard == null, it.FeatureQualifications.Count), (true, 0)),
        ["no badge"] = (it => it.GetProfileBadge(-1), null),
        ["feature that isn't offered"] =
            (it => (it.GetExchangeFeature(PRODUCT_TYPES.VIP).IsValid, it.GetExchangeFeature(PRODUCT_TYPES.VIP).IsFree), (false, false)),
        ["no pictures"] = (it => it.GetBotImage(0) + it.GetTutorialImage(7), ""),
    };

    public static TheoryData<string> Defaults => [.. defaults.Keys];

    [Theory, MemberData(nameof(Defaults))]
    public void What_the_server_leaves_out_has_its_default(string what) =>
        Assert.Equal(defaults[what].Expected, defaults[what].Read(Settings(Nothing)));

    [Fact]
    public void A_key_that_cannot_be_read_costs_only_itself()
    {
        // Broken values stand beside good ones. The wheel's empty item and the text in place of
        // the rewards leave empty lists; of the two rooms and the two apps the empty one is
        // dropped and the other kept. The number, the time and the token are read as if nothing
        // had happened.
        var settings = Settings(new SFSObject()
            .PutInt("maxBuddyLimit", 7)
            .PutObject("fortuneWheel", new SFSObject().PutArray("items", Many(Nothing)))
            .PutText("tutorialRewards", "none")
            .PutArray("privateRooms", Many(Nothing, new SFSObject().PutInt("gameType", 3).PutArray("finishPoints", new())))
            .PutObject("appConfigs", new SFSObject().PutArray("aup", Many(Nothing, App(4, "default"))))
            .PutLong("serverTime", ServerNow)
            .PutText("lt", "token"));

        Assert.Equal((7, 0, 0, GAME_TYPES.PAIRED, "token"),
            (settings.MaxBuddyLimit, settings.FortuneWheel.Items.Count, settings.Tutorials.Length,
            Assert.Single(settings.PrivateRooms).GameType, settings.LobbyToken));
        // The app has no entry for "mission", so its "default" one is taken.
        Assert.Equal("default.html", settings.AppConfigs.GetAppUrlByPlace(4, "mission"));
        // A moment that has passed leaves 0, not a negative time.
        Assert.Equal(0, GameManager.GetRemainingTime(ServerNow - 1));
        // What was skipped still has to show up in the log.
        Assert.NotEmpty(Errors);
    }

    [Fact]
    public void The_servers_clock_runs_on()
    {
        var settings = Settings(new SFSObject().PutLong("serverTime", ServerNow)
            .PutObject("specialLeaderBoard", new SFSObject().PutLong("specialLeaderBoardTTL", 60_000)));
        // Ten seconds pass without a new message, so the clock has to run on from the engine's
        // time.
        engine.Step(10);

        // The server's time has grown by 10,000, and of the 100,000 to the given moment 90,000 are
        // left.
        Assert.Equal((ServerNow + 10_000, 90_000), (settings.ServerTime, GameManager.GetRemainingTime(ServerNow + 100_000)));
        // The message gave the leaderboard a time to live, not an end. That is counted from its
        // arrival: 60,000 less the 10,000 that have passed.
        Assert.Equal(50_000,
            GameManager.GetRemainingTime(FeatureParameters.GetParameters(FeatureName.SpecialLeaderboard, FeatureName.CupStorm).FinishTime));
    }

    [Fact]
    public void New_settings_take_over_and_the_old_ones_follow_no_more()
    {
        var old = Settings(Nothing);
        var settings = Settings(Nothing);
        // Both models were made from the same kind of message, but just the newer one may take the
        // configuration. If the old one still listened, it would have one too.
        Says(ServerZoneCmds.PLINKO_CONFIG_REQUEST, new SFSObject().PutInt("configIndex", 4));

        Assert.Null(old.PlinkoConfig);
        Assert.Equal(4, settings.GetRewardedMiniGameConfig(MiniGameTypes.PLINKO).ConfigIndex);
    }

    [Fact]
    public void The_wheel_knows_that_its_slices_changed_and_shows_the_new_ones_from_then_on()
    {
        // The chips travel in "value2" and come back as the Value of the product.
        static SFSObject Slice(int chips) => new SFSObject().PutInt("displayChance", 10)
            .PutObject("productItem", new SFSObject().PutInt("productType", 1).PutLong("value2", chips));
        // The index points into the slices sent along with it: 1 of 5 and 9 wins 9. With -1 there
        // is no winner.
        static SFSObject Run(int index, params SFSObject[] slices) =>
            new SFSObject().PutInt("fortuneWheelIndex", index).PutArray("fortuneWheelItems", Many(slices));
        var settings = Settings(new SFSObject().PutObject("fortuneWheel", new SFSObject().PutArray("items", Many(Slice(5), Slice(9)))));
        List<(bool, long?, bool)> heard = [];
        void Hear(RunFortuneWheelResponse run) =>
            heard.Add((run.IsItemsChanged, run.WinnedItem?.ProductItem.Value, settings.FortuneWheel.Items == run.Items));
        // One listener hears the run before the settings take over its slices and the other after
        // that. This is why the last value of each pair in the expected list turns from false to
        // true.
        FortuneWheelChannels.OnRunFortuneWheel.AddListenerToFirst(run => Hear(run));
        FortuneWheelChannels.OnRunFortuneWheel.AddListener(run => Hear(run));

        Says(ServerZoneCmds.RUN_FORTUNE_WHEEL, Run(1, Slice(5), Slice(9)));
        // The same two slices in another order count as changed. The wheel can then show the new
        // ones, although nothing was won.
        Says(ServerZoneCmds.RUN_FORTUNE_WHEEL, Run(-1, Slice(9), Slice(5)));

        // The last value asks for the very same list and not for equal content: at first it is
        // false although the slices are equal.
        Assert.Equal([(false, 9, false), (false, 9, true), (true, null, false), (true, null, true)], heard);
    }

    [Fact]
    public void A_gift_is_new_until_the_player_has_seen_it()
    {
        var gifts = new SFSObject()
            .PutArray("gifts", Many(new SFSObject().PutInt("id", 2).PutInt("order", 101), new SFSObject().PutInt("id", 1)));
        var settings = Settings(gifts);
        // Marking the gift changes this model alone; UpdateGiftSeen then keeps the mark for later
        // ones.
        settings.GetGiftByGiftId(2).IsNew = false;
        settings.UpdateGiftSeen();

        // The same message makes a new model, and gift 2 is no longer new in it. The gift with
        // order 101 comes last and as VIP, the one without an order first.
        Assert.Equal([(1, true, false), (2, false, true)], Settings(gifts).Gifts.Select(gift => (gift.Id, gift.IsNew, gift.IsVIP)));
    }
}
