using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Tarvo.Engine.UI;
using Tarvo.Game.Foundation.Configs;
using Tarvo.Game.Foundation.Storage;
using Tarvo.Game.Platform;
using Tarvo.Game.Shell;
using Tarvo.Game.Social.Screens;
using Tarvo.Protocol;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Platform;

/// <summary>A player goes through the whole game, and the event file is read afterwards.</summary>
public sealed class PlayedHourTests
{
    const string AnyVoiceToken = @"\d\.[0-9a-f]{64}";

    /// <summary>
    /// Each event with the keys of its parameters, in their order. Not here are "idfa", as no desktop asks for leave to track,
    /// and the events of <see cref="AnalyticFactory"/> that no screen raises, such as "share".
    /// </summary>
    static readonly string[] vocabulary =
    [
        "account_linking link_type", "ad_impression ad_platform ad_source ad_unit_name ad_format value currency precision",
        "ad_impression_interstitial ad_platform ad_source ad_unit_name ad_format value currency precision",
        "ad_impression_rewarded ad_platform ad_source ad_unit_name ad_format value currency precision", "auto_lb_showed reason",
        "avatar id", "aviator_screen_opened", "block_mute_report_event event_type", "challenge challenge_type", "create_room_clicked",
        "dice_roulette_roll_clicked", "dice_roulette_screen_opened", "earn_virtual_currency virtual_currency_name value",
        "emoji bundle_name", "endless_opportunity_chain_button_showed", "fb_mobile_activate_app", "fb_mobile_content_view fb_content_type",
        "fb_mobile_level_achieved fb_level", "fb_mobile_rate fb_max_rating_value value",
        "fb_mobile_tutorial_completion fb_content_id fb_description fb_success", "fortune_wheel_main_lobby_button_clicked",
        "fortune_wheel_rewarded_watched", "fortune_wheel_showed", "fortune_wheel_spin", "game_play_scene_opened", "game_table button_type",
        "gift id", "hidden_chest_showed", "interstitial_show_complete type", "join_game join_path", "knockout_menu_opened",
        "knockout_play_clicked", "leaderboard leaderboard_type", "level_up_menu_showed", "loading_screen_started", "login method",
        "login_error reason", "login_state step login_type", "login_time guest", "lucky_chest_opened", "lucky_chest_showed",
        "lucky_dice_roll_clicked", "lucky_dice_screen_opened", "main_lobby button_type", "mini_game_header button_type",
        "mini_profile button_type", "offline_game_finish game_type", "offline_game_start game_type real_player_count",
        "online_game_finish game_type", "online_game_start game_type real_player_count", "opportunity_chain button_type",
        "opportunity_chain_button_clicked", "opportunity_chain_menu_showed path", "opportunity_chain_step_claim type",
        "plinko_chip_raise value type", "plinko_chip_sink value type", "plinko_screen_opened", "quick_play_clicked",
        "rate_us_clicked place rate", "rate_us_showed place", "retry_at_login login_type amount", "rewarded_video_button_click place",
        "rewarded_video_show_complete place type", "room_selection_tutorial game_type", "select_room_clicked", "show_interstitial place",
        "slot_machine_chip_raise value type", "slot_machine_chip_sink value type", "slot_machine_screen_opened",
        "special_aviator_play_button_clicked", "special_plinko_play_button_clicked", "special_slot_spin_button_clicked",
        "special_wheel_showed", "special_wheel_spin", "spend_virtual_currency virtual_currency_name value", "store button_type",
        "store_chip_showed", "store_rewarded_video_clicked", "team_button_clicked", "tutorial_exit tutorial_type exit_type",
        "tutorial_finish_menu is_restart tutorial_type", "unknown_connection_lost", "user_search_status is_success",
        "user_setting setting setting_state place", "vesko_launched", "video_series_showed",
        "voice_chat voice_state setting_state voice_player", "voice_logged_in menu", "wheel button_type",
    ];

    static readonly string[] properties = ["auto_lb_conversion", "install_date", "level"];

    [Fact]
    public void The_files_of_an_hour_hold_what_the_player_did_and_no_secret()
    {
        using var temp = new TempFolder();
        string[] secrets;
        var server = Headset.Server with { Vouch = PlatformSteps.TestNetworkServer.Vouch };
        var clients = 0;
        using (var world = new World(players: 2, options: server, client: new() { Prepare = () => Prepare(temp.File($"{++clients}")) }))
            secrets = PlayAnHour(world.Player);

        var text = File.ReadAllText(temp.File("1/events.jsonl"));
        var records = text.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => JsonNode.Parse(line)!).ToArray();
        var events = records.Where(record => record["event"] != null).Select(ShapeOf).ToArray();
        Assert.Empty(vocabulary.Except(events));
        Assert.All(events.Except(vocabulary), other => Assert.Matches("^attribution_|^login_time facebook$", other));
        Assert.Empty(properties.Except(records.Select(record => $"{record["property"]}")));
        Assert.Equal("GameTable", $"{records.First(record => $"{record["event"]}" == "voice_logged_in")["parameters"]!["menu"]}");

        // The file escapes "+" and the like, which would hide a secret from the search.
        text = Regex.Unescape(text) + File.ReadAllText(temp.File("1/log.txt"));
        Assert.All(secrets, secret => Assert.DoesNotContain(secret, text));
        Assert.Matches(AnyVoiceToken, VoiceToken.Make("key", "7", "3", expiry: 100));
        Assert.DoesNotMatch(AnyVoiceToken, text);
    }

    static void Prepare(string folder)
    {
        PlatformServices.Instance.Folder = folder;
        PlatformSteps.UseTestNetwork();
        PlatformSteps.UseBreaks();
        Headset.UseKey();
    }

    static string ShapeOf(JsonNode record) =>
        string.Join(' ', [$"{record["event"]}", .. record["parameters"]!.AsObject().Select(parameter => parameter.Key)]);

    /// <returns>What must not be in the file.</returns>
    static string[] PlayAnHour(TestPlayer player)
    {
        _ = new Headset(player);
        player.World.OffersTutorials(TUTORIAL_TYPES.OKEY_101);
        SignsInAtTheSecondTry(player);
        Action<TestPlayer>[] visits = [Shops, Spins, PlaysMiniGames, MeetsPeople, PlaysAtTables, EntersKnockout, Learns, UsesSettings];
        foreach (var visit in visits) visit(player.EscapesToLobby());
        player.Idles(World.Start.AddHours(1) - player.World.Server.Clock.UtcNow);

        var secrets = player.Ask(() => new[]
        {
            NativeUtilsFactory.DeviceUniqueIdentifier, PlayerPrefsUtils.GetValue(PlayerPrefKeys.PushToken, ""),
            GameConfigs.Instance.LoginKey, FacebookAppHelper.Session!.AccessToken,
            GameConfigs.Instance.VcKey, "my secret words", "me@example.org",
        });
        player.InSettings().Presses("SETTINGS.LOGOUT").WaitsFor(Menus.Login).PlaysOffline(GAME_TYPES.SOLO).HurriesToEnd();
        player.SitsThroughVideo();
        Assert.Equal([], player.Errors);
        return secrets;
    }

    static void SignsInAtTheSecondTry(TestPlayer player)
    {
        player.World.IsWebDown = true;
        player.Presses("LOGIN.GUEST").WaitsToRead("NO_INTERNET_CONNECTION_TITLE").World.IsWebDown = false;
        player.Presses("RETRY").InLobby().Has(level: 30, chips: 5_000_000, money: 5_000);
    }

    static void Shops(TestPlayer player)
    {
        player.OpensStore().Presses("STORE.NOT_SOLD").Presses("InfoBox/Ok").WatchesVideo().SitsThroughClaim().WaitsFor(Menus.VideoSeries);
        player.EscapesToLobby().FindsHiddenChest();
        player.EscapesToLobby().Opens(Menus.LuckyChest).Presses("Price").Waits(8);
        player.EscapesToLobby().Presses("Chain").ClaimsChainStep().Waits(5);
        player.EscapesToLobby().ReachesNextLevel().WaitsFor(Menus.LevelUp).Waits(4);
    }

    static void Spins(TestPlayer player)
    {
        player.Presses("FreeWheel").Presses("Spin").WatchesVideo().Waits(8);
        player.EscapesToLobby().OpensStore().Presses("STORE.SPECIAL_WHEEL").Presses("Spin").Presses("COLLECT").Waits(3);
    }

    static void PlaysMiniGames(TestPlayer player)
    {
        TestPlayer Opens(MiniGameTypes game) => player.EscapesToLobby().Presses("LOBBY.MINI_GAMES").Presses($"{game}").Waits(0.5);

        WinsAndLoses(Opens(MiniGameTypes.SLOT_MACHINE)).Presses("Ranking");
        Opens(MiniGameTypes.AVIATOR).Presses("Play").Idles(TimeSpan.FromMinutes(2));
        WinsAndLoses(Opens(MiniGameTypes.PLINKO));
        Opens(MiniGameTypes.LUCKY_DICE).Presses("SUM.8").Presses("Play").Waits(8);
        Opens(MiniGameTypes.DICE_ROULETTE).Presses("SUM_EVEN_OR_ODD.0").Presses("Play").Waits(8);
        player.EscapesToLobby().Presses("LOBBY.POPULAR");
    }

    static TestPlayer WinsAndLoses(TestPlayer player)
    {
        for (HashSet<bool> wins = []; wins.Count < 2;)
        {
            var chips = player.Wealth.Chips;
            player.PlaysRounds(1, () => player.Presses("Play").Waits(9));
            wins.Add(player.Wealth.Chips > chips);
        }
        return player;
    }

    static void MeetsPeople(TestPlayer player)
    {
        player.Presses("Friends").Presses("SEARCH_PROFILE.HINT").Types($"{UserUtils.TarvoId(player.Computer(3).Id)}").Hits(Key.Enter);
        player.EscapesToLobby().LooksAt(player.Computer(4), MiniProfile.TABS.REPORT).Presses("BlockSwitch");
        player.EscapesToLobby().Presses("MyProfile").Presses("MINI_PROFILE.AVATAR").Presses("Avatar3");
        player.EscapesToLobby().Presses("MyProfile").Presses("STATISTICS.TITLE");
        player.EscapesToLobby().Presses("Chat").Writes("my secret words");
        player.EscapesToLobby().Presses("Leaderboard").Waits(2);
        player.EscapesToLobby().OpensTeams();
    }

    static void PlaysAtTables(TestPlayer player)
    {
        player.Presses("BIDDING/Private").Presses("ROOM_SELECTION.CREATE").WaitsFor(Menus.GameTable)
            .OffersSeat(3).Presses("SuperChallenge");
        player.World.Players[1].InLobby().Follows(player).Waits(2).EscapesToLobby().InSettings().Presses("SETTINGS.LOGOUT");
        player.EscapesToLobby().Presses("BIDDING/Stakes");
        player.EscapesToLobby().Presses("BIDDING/Play").WaitsForGame().Plays(cards: 1).SendsEmoji("wink").Waits(1);
        player.Presses("SendGift").Presses("GIFT_STORE.NORMAL").Presses("Gift2").Presses("GIFT_STORE.SEND").Waits(1);
        player.Presses("Scoreboard").Hits(Key.Escape).HurriesToEnd();
        // A player is asked for a rating after the third game.
        for (var game = 2; game <= 3; game++) player.EscapesToLobby().JoinsTable(GAME_TYPES.SOLO).HurriesToEnd();
    }

    static void EntersKnockout(TestPlayer player) => player.OnKnockoutMap().EntersKnockout().Waits(3.2).Presses("Leave");

    static void Learns(TestPlayer player)
    {
        player.Presses("OKEY_101/Stakes").Presses("TUTORIAL.ONBOARDING.SKIP").Presses("ROOM_SELECTION.LEARN").FollowsTutorial();
        player.Presses("TUTORIAL.FINISH.GO_ONLINE");
    }

    static void UsesSettings(TestPlayer player)
    {
        player.InSettings().Presses("voiceChat").FillsContactForm("me@example.org", "my secret words").Presses("CONTACT_US.SEND");
        player.EscapesToLobby().LinksFacebook();
        player.World.OffersPopups(AUTO_LB.MISSIONS);
        player.EscapesToLobby().LosesConnection();
        // How the pop-ups were taken is reported at the next sign-in.
        player.World.OffersPopups(AUTO_LB.RATE_US);
        player.WaitsFor(Menus.Missions).EscapesToLobby().LosesConnection();
        player.WaitsFor(Menus.Rateus).Presses("Star3").Presses("RATE_US.SEND").EscapesToLobby();
    }
}
