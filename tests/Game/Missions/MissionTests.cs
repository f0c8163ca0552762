using Tarvo.Game.Foundation.Storage;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Lobby;
using Tarvo.Game.Missions;
using Tarvo.Game.Missions.Screens;
using Tarvo.Game.Platform;
using Tarvo.Game.Shell;
using Tarvo.Protocol;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Missions;

public sealed class MissionTests : ClientTest
{
    static SFSObject Record(int id, MissionType type = MissionType.JoinTeam,
        MissionCategory category = MissionCategory.OneTime) => new SFSObject()
        .PutInt("id", id).PutInt("type", (int)type).PutInt("timeType", (int)category).PutArray("rewards", new());

    static SFSObject Product(PRODUCT_TYPES type, long value) => new SFSObject().PutInt("productType", (int)type).PutLong("value2", value);

    // Open from level 5 on.
    static SFSObject Teams => new SFSObject().PutBool("i", true).PutInt("r", 5).PutObject("f", Product(PRODUCT_TYPES.CHIP, 1))
        .PutObject("as", Product(PRODUCT_TYPES.CHIP, 1)).PutObject("ar", Product(PRODUCT_TYPES.CHIP, 1));

    static SFSObject Task(MissionType type, long target = 1) => Record(1, type).PutLong("target", target);

    static readonly Dictionary<string, (string Turkish, string Leads, SFSObject Record)> kinds = new()
    {
        ["Install our game Tarvo 101"] =
            ("Tarvo 101 oyunumuzu yükle", "https://tarvo.example/101", Task(MissionType.InstallApp).PutInt("appId", 2)),
        ["Play Spades 3 times at a public table"] = ("Herkese açık masada 3 kez Maça oyna", "RoomSelection",
            Task(MissionType.PlayGame, 3).PutInt("gameType", (int)GAME_TYPES.SPADES).PutInt("roomType", 0)),
        ["Play Spades 3 times in a knockout"] = ("Eleme turnuvasında 3 kez Maça oyna", "SFS_ACTION.KNOCK_OUT_CLOSED",
            Task(MissionType.PlayGame, 3).PutInt("gameType", (int)GAME_TYPES.SPADES).PutInt("roomType", 2)),
        ["Play any card or tile game 5 times"] = ("İstediğin kart ya da taş oyununu 5 kez oyna", "RoomSelection", Task(MissionType.PlayGame, 5)),
        ["Win any card or tile game 2 times (stake at least $500)"] = ("İstediğin kart ya da taş oyununu oynayıp 2 kez kazan (bahis en az $500)", "RoomSelection",
            Task(MissionType.WinGame, 2).PutObject("expectedProductItem", Product(PRODUCT_TYPES.CHIP, 500))),
        ["Play the slots 5 times"] = ("5 kez slot oyna", "SlotMachine", Task(MissionType.PlaySlot, 5).PutDouble("multiplier", 1.0005)),
        ["Win $5M in total at the slots at 1.5× or more (at least $1,000 each)"] = (
            "Slotta en az 1,5× çarpanla toplam $5M kazan (her seferinde en az $1.000)", "SlotMachine",
            Task(MissionType.WinSlot, 5_000_000).PutInt("progressType", 1).PutDouble("multiplier", 1.5)
                .PutObject("expectedProductItem", Product(PRODUCT_TYPES.CHIP, 1000))),
        ["Bet on a horse"] = ("At yarışında bahis yap", "MINI_GAMES.CLOSED", Task(MissionType.PlayHorseRace).PutDouble("multiplier", 1.04)),
        ["Spin the special wheel"] = ("Özel çarkı çevir", "FortuneWheel", Task(MissionType.SpinSpecialWheel)),
        ["Buy 500 gems in the store"] = ("Mağazadan 500 elmas satın al", "Store", Task(MissionType.Purchase, 500).PutInt("progressType", 1)
            .PutObject("expectedProductItem", Product(PRODUCT_TYPES.TARVO_MONEY, 500))),
        ["Get a privilege: No ads"] = ("Bir ayrıcalık al: Reklamsız", "Store",
            Task(MissionType.ExchangePremiumFeature).PutObject("expectedProductItem", Product(PRODUCT_TYPES.REMOVE_ADS, 0))),
        ["Get a privilege: any you like"] = ("Bir ayrıcalık al: hangisini istersen", "Store", Task(MissionType.ExchangePremiumFeature)),
        ["Join a team"] = ("Bir takıma katıl", "TeamMenu", Task(MissionType.JoinTeam)),
        ["Win 3 cups for your team"] = ("Takımına 3 kupa kazandır", "TeamMenu",
            Task(MissionType.EarnTeamCup, 3).PutInt("progressType", 1)),
        ["Help a teammate with chips"] = ("Takım arkadaşına çip yardımı yap", "TEAM.NOTIFICATIONS.JOIN_TEAM_RESULT.REQUIRED_LEVEL_FAIL",
            Task(MissionType.SendAid)),
        ["Check your profile visitors 2 times"] = ("Profiline bakanlara 2 kez göz at", "Socilazing",
            Task(MissionType.CheckWhoView, 2)),
        ["Open the lucky chest"] = ("Şans sandığını aç", "LUCKY_CHEST.NOT_AVAILABLE", Task(MissionType.OpenLuckyChest)),
        ["Watch 2 videos in the store"] = ("Mağazada 2 video izle", "Store",
            Task(MissionType.WatchRewardedVideo, 2).PutText("place", "store_rewarded_video")),
        ["Link your account to Facebook or Google"] = ("Hesabını Facebook ya da Google ile bağla", "AccountLinking",
            Task(MissionType.LinkAccount)),
    };

    public static TheoryData<string> Kinds => [.. kinds.Keys];

    [Theory, MemberData(nameof(Kinds))]
    public void The_player_reads_what_is_to_be_done_and_gets_there_or_hears_why_not(string english)
    {
        var (turkish, leads, record) = kinds[english];
        var page = "";
        BlankMenu.Use();
        engine.Browser.Show = address => (page = address.AbsoluteUri) != "";
        GameManager.OnlineGameSettings = new(new SFSObject().PutBool("isSlotMachineActive", true)
            .PutObject("appConfigs", new SFSObject().PutArray("aup",
            Many(new SFSObject().PutInt("i", 2)
                .PutArray("a", Many(new SFSObject().PutText("p", "mission").PutText("u", "https://tarvo.example/101")))))));
        GameManager.Account = new(new SFSObject().PutObject("t", Teams), me);
        MissionMenu.AllowMissionRedirection = true;
        Localization.Init(asyncMode: false);
        var mission = MissionFactory.CreateMission(record);

        Localization.LanguageCode = "turkish";
        Assert.Equal(turkish, mission.Description);
        Localization.LanguageCode = "english";
        Assert.Equal(english, mission.Description);
        mission.GoToMission();
        Assert.Equal(leads, MenuManager.GetMenu(MenuManager.CurrentMenu)?.Menu.ToString()
            ?? InGameNotification.Instance.Current?.UniqueId ?? page);
    }

    [Fact]
    public void From_a_table_a_mission_leads_only_to_the_store()
    {
        using var world = new World();
        var player = world.Player;
        player.SignIn();
        player.Do(BlankMenu.Use);
        player.Do(() => new QuickPlayRequest(GAME_TYPES.SPADES, JoinPath.quick_play_from_lobby).Send());
        world.Until(() => player.IsAtTable);
        string? Go(SFSObject record) =>
            player.Do(() => new Mission(record).GoToMission()).Waits(1).Ask(() => InGameNotification.Instance.Current?.Text);
        string Text(string key) => player.Ask(() => Localization.GetText(key));

        Assert.Null(Go(Task(MissionType.Purchase)));
        Assert.True(player.Sees(Menus.Store));
        Assert.Equal(Text("MISSION.GAME_TABLE_NOTIFICATION.USER_DOING_MISSION"), Go(Task(MissionType.WinGame)));
        Assert.Equal(Text("MISSION.GAME_TABLE_NOTIFICATION"), Go(Task(MissionType.PlayGame).PutInt("gameType", (int)GAME_TYPES.OKEY_101)));
        Assert.False(player.Sees(Menus.RoomSelection));
    }

    [Fact]
    public void Every_supported_mission_has_its_text_in_every_language()
    {
        Localization.Init(asyncMode: false);
        foreach (var language in Localization.Languages)
        {
            Localization.LanguageCode = language.Code;
            foreach (var type in Enum.GetValues<MissionType>()
                .Except([MissionType.JoinTable, MissionType.LoginStreak, MissionType.SendGlobalMessage]))
            {
                var demanding = Record(1, type).PutLong("target", 2).PutInt("appId", 1).PutInt("roomType", 1).PutDouble("multiplier", 2)
                    .PutBool("rewardedVideoWatched", true).PutObject("expectedProductItem", Product(PRODUCT_TYPES.CHIP, 1000));
                Assert.All([new Mission(demanding), new Mission(demanding.PutInt("progressType", 1))],
                    mission => Assert.DoesNotMatch(@"MISSION\.|\[\d", mission.Description));
            }
        }
    }

    [Fact]
    public void A_mission_for_some_time_counts_from_its_start_until_just_before_its_end()
    {
        var mission = new Mission(Record(1, category: MissionCategory.TimeLimited)
            .PutLong("startDateTime", Now + 1000).PutLong("finishDateTime", Now + 3000));
        List<(bool, bool)> states = [(mission.IsStarted, mission.IsExpired)];
        foreach (var seconds in (int[])[1, 2])
        {
            engine.Step(seconds);
            states.Add((mission.IsStarted, mission.IsExpired));
        }
        Assert.Equal([(false, false), (true, false), (true, true)], states);
        Assert.Equal((true, false), (new Mission(Record(1)).IsStarted, new Mission(Record(1)).IsExpired));
    }

    [Fact]
    public void A_mission_is_new_until_the_player_has_looked_at_its_kind()
    {
        var factory = new MissionFactory([.. new[] { Record(1), Record(2) }.Select(MissionFactory.CreateMission)]);
        List<int> counts = [];
        MissionChannels.OnMissionNotificationsUpdate.AddListener(_ => counts.Add(factory.Missions.Count(mission => mission.IsNew)));
        factory.Add(MissionFactory.CreateMission(Record(3, category: MissionCategory.TimeLimited)));
        Assert.All(factory.Missions, mission => Assert.True(mission.IsNew));
        Assert.False(MissionFactory.CreateMission(Record(2)).IsNew);

        factory.ClearNewMissionNotificationsWithCategoryOf(MissionCategory.OneTime);
        factory.ClearNewMissionNotificationsWithCategoryOf(MissionCategory.OneTime);

        Assert.Equal([false, false, true], factory.Missions.Select(mission => mission.IsNew));
        Assert.Equal([2, 1, 3], PlayerPrefsUtils.GetValue<List<int>>("already_showed_missions", []));
        Assert.Equal([3, 1], counts);
    }
}
