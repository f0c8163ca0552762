using System.Text.Json.Nodes;
using Tarvo.Game.Foundation.Logging;
using Tarvo.Game.Foundation.Storage;
using Tarvo.Game.Platform;
using Tarvo.Game.Platform.Analytics;
using Tarvo.Game.Server.Bus;
using Tarvo.Game.Server.Connection;
using Tarvo.Game.Server.Requests;
using Tarvo.Game.Shell;
using Tarvo.Protocol;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Platform;

public sealed class AnalyticsTests : IDisposable
{
    readonly TempFolder temp = new();

    string Folder => temp.File("data");
    string Report => File.ReadAllText(Assert.Single(Directory.GetFiles(Path.Combine(Folder, "crashes"))));

    public void Dispose() => temp.Dispose();

    World WithFolder() => new(client: new() { Prepare = () => PlatformServices.Instance.Folder = Folder });

    [Fact]
    public void The_event_file_holds_the_start_and_the_sign_in_and_no_secret()
    {
        string[] secrets;
        using (var world = WithFolder())
        {
            secrets = world.Player.InLobby().Ask(() =>
                new[] { NativeUtilsFactory.DeviceUniqueIdentifier, PlayerPrefsUtils.GetValue(PlayerPrefKeys.PushToken, ""), "local-only" });
        }

        var lines = File.ReadAllLines(Path.Combine(Folder, "events.jsonl"));
        string[] wanted = ["vesko_launched", "loading_screen_started", "game_play_scene_opened", "login_state", "login", "login_time"];
        Assert.Equal(wanted, lines.Select(line => (string?)JsonNode.Parse(line)!["event"]).Distinct().Where(wanted.Contains));
        Assert.Contains(lines, line => line.EndsWith("""{"step":"Connected","login_type":"GUEST"}}"""));
        Assert.Contains(lines, line => line.Contains("userId"));
        Assert.All(secrets, secret => Assert.DoesNotContain(lines, line => line.Contains(secret)));
    }

    [Fact]
    public void A_line_that_a_killed_game_has_cut_short_spoils_no_other()
    {
        Directory.CreateDirectory(Folder);
        var file = Path.Combine(Folder, "events.jsonl");
        File.WriteAllText(file, """
            {"event":"the last whole one"}
            {"time":"20
            """);

        using (var world = WithFolder()) world.Player.Waits(0.5);

        var events = File.ReadAllLines(file).Select(line => $"{JsonNode.Parse(line)!["event"]}").ToArray();
        Assert.Equal("the last whole one", events[0]);
        Assert.Contains("vesko_launched", events);
    }

    [Fact]
    public void The_log_is_kept_without_secrets_and_a_fault_of_every_frame_does_not_fill_it()
    {
        using (var world = WithFolder())
        {
            var log = world.Player.Engine.Log;
            log.Warning($"The disk is full, token=s3cret of {world.Player.Ask(() => NativeUtilsFactory.DeviceUniqueIdentifier)}");
            for (var i = 0; i < 5000; i++) log.Warning($"No picture {i / 2}");
        }

        var lines = File.ReadAllLines(Path.Combine(Folder, "log.txt"));
        Assert.Matches(@"Warning: The disk is full, token=\*\*\* of [0-9a-f]{16}$", lines[2]);
        Assert.EndsWith("No picture 1", lines[4]);
        Assert.Equal(1002, lines.Length);
        Assert.EndsWith("Closed", lines[^1]);
    }

    [Fact]
    public void The_log_tells_why_a_player_did_not_get_in_and_was_thrown_out()
    {
        using (var world = WithFolder())
        {
            world.IsWebDown = true;
            world.Player.Presses("LOGIN.GUEST").WaitsToRead("NO_INTERNET_CONNECTION_TITLE").World.IsWebDown = false;
            world.Player.Presses("RETRY").InLobby();
            world.Network.Links[0].Server.Send([1, 2, 3]);
            world.Player.WaitsFor(Menus.Reconnect);
        }

        string[] wanted =
        [
            "Nobody answers at http://127.0.0.1:8090/", "The sign-in has failed: NO_INTERNET_CONNECTION",
            "Signed in as player 1049 at 127.0.0.1:9933",
            "The connection to 127.0.0.1:9933 has ended (unknown): No packet begins with 01", "Closed",
        ];
        var lines = File.ReadAllLines(Path.Combine(Folder, "log.txt"));
        Assert.Equal(wanted, lines.TakeLast(wanted.Length).Select(line => line.Split("Z Info: ")[^1].Split("Z ")[^1]));
    }

    [Fact]
    public void A_fault_leaves_one_report_with_the_log_and_the_screen_but_no_secret()
    {
        using var world = WithFolder();
        var player = world.Player.InLobby();
        var deviceId = player.Ask(() => NativeUtilsFactory.DeviceUniqueIdentifier);

        player.Do(() =>
        {
            Logger.LogInfo($$"""dealt {"accessToken": "s3cret"} password=s3cret to {{deviceId}}""", LOG_TAGS.GAME);
            Logger.LogInfo("raw traffic", LOG_TAGS.SFS_DATA_IN);
            for (var i = 0; i < 3; i++) player.Engine.Log.Exception(new InvalidOperationException("the deck is empty"));
        });

        var report = Report;
        Assert.All(["the deck is empty", "dealt", "-> MainLobby", "login_type: GUEST"], part => Assert.Contains(part, report));
        Assert.All(["s3cret", deviceId, "raw traffic"], part => Assert.DoesNotContain(part, report));
        WorldTest.AssertLogged(player, "the deck is empty");
    }

    [Fact]
    public void What_the_server_could_not_do_leaves_a_report_with_its_reason()
    {
        using var world = WithFolder();
        var player = world.Player.InLobby();

        player.Do(() => SFSObserver.ExecuteCmd(
            ServerGameCmds.ERROR_MESSAGE, new SFSObject().PutText("et", "game").PutText("error", "No such card")));

        Assert.Contains("No such card", Report);
        WorldTest.AssertLogged(player, "Error message arrived!");
    }

    [Theory]
    [InlineData("data")] // a file in place of the folder
    [InlineData("data/events.jsonl/blocker")] // a folder in place of the file
    public void Files_that_cannot_be_written_do_not_disturb_the_sign_in(string blocker)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(temp.File(blocker))!);
        File.WriteAllText(temp.File(blocker), "");
        using var world = WithFolder();

        Assert.True(world.Player.InLobby().Waits(2).IsSignedIn);
        world.Player.Errors.RemoveAll(error => error.StartsWith("Invalid adSettings")); // without a folder the services don't start
    }

    [Fact]
    public void Attribution_and_push_token_reach_the_server_once_per_install()
    {
        List<string> sent = [];
        Echo<AbstractSFSZoneRequest>[] echoes = [new("set_adjust_attribute"), new("setpushregistrationid")];
        using var world =
            new World(client: new() { Prepare = () => Array.ForEach(echoes, echo => echo.AddListener(it => sent.Add(it.CMD))) });

        world.Player.InLobby().Waits(1);
        world.Server.Operator.AdvanceTo(World.Start.AddDays(2));
        world.Player.Restarts().InLobby().Waits(1);

        Assert.Equal(["set_adjust_attribute", "setpushregistrationid"], sent.Order());
    }

    [Fact]
    public void Only_changes_of_the_players_own_chips_are_reported()
    {
        var recorder = new Recorder();
        using var world = new World(client: new() { Prepare = () => PlatformServices.Instance.Analytics = recorder });

        world.Player.InLobby().Has(chips: 500_500).Has(chips: 500_500).Has(chips: 500_200);

        Assert.Equal(
            ["earn_virtual_currency virtual_currency_name=chip value=500", "spend_virtual_currency virtual_currency_name=chip value=-300"],
            recorder.Events.Where(line => line.Contains("virtual_currency")));
    }

    [Fact]
    public void A_reconnection_in_the_lobby_counts_nothing_twice()
    {
        var recorder = new Recorder();
        using var world = new World(client: new() { Prepare = () => PlatformServices.Instance.Analytics = recorder });
        world.Player.InLobby();
        recorder.Events.Clear();

        world.Player.LosesConnection();

        Assert.Contains("endless_opportunity_chain_button_showed", recorder.Events);
        Assert.Equal(recorder.Events.Distinct(), recorder.Events);
    }

    public sealed class Vocabulary : EngineTest
    {
        readonly Recorder recorder = new();

        public Vocabulary() => PlatformServices.Instance.Analytics = recorder;

        [Fact]
        public void The_newest_hundred_events_wait_in_order_until_the_service_is_ready()
        {
            for (var i = 0; i < 150; i++) AnalyticFactory.Gift($"{i}");
            Assert.Empty(recorder.Events);

            engine.Run(0.1);

            Assert.Equal(Enumerable.Range(50, 100).Select(i => $"gift id={i}"), recorder.Events);
        }

        [Fact]
        public void Each_value_has_the_spelling_of_its_event()
        {
            AnalyticFactory.ConnectionLost("idle");
            engine.Run(0.1);

            AnalyticFactory.LoginTime(LOGIN_TYPES.GUEST, 3.25);
            AnalyticFactory.LoginState(LoginStates.InternetCheck);
            AnalyticFactory.GameStart(GAME_STATUSES.TUTORIAL, GAME_TYPES.BIDDING, 1);
            AnalyticFactory.ChipAffectedByPlinko(0, "special");
            AnalyticFactory.TutorialExit(TUTORIAL_TYPES.BIDDING, "skip", isFinished: false);
            engine.Run(0.1);

            Assert.Equal(
            [
                "login method=guest", "login_time guest=3.2", "login_state step=InternetCheck",
                "offline_game_start game_type=bidding real_player_count=1", "plinko_chip_sink value=0 type=special",
                "tutorial_exit tutorial_type=bidding exit_type=skip",
                "fb_mobile_tutorial_completion fb_content_id=BIDDING fb_description=skip fb_success=0",
            ], recorder.Events);
        }
    }

    sealed class Recorder : IAnalyticsService
    {
        public List<string> Events { get; } = [];

        public void LogEvent(string name, IReadOnlyList<Parameter> parameters) =>
            Events.Add(string.Join(' ', [name, .. parameters.Select(it => $"{it.Name}={it.Value}")]));

        public void SetUserId(string id) { }
        public void SetUserProperty(string name, string value) { }
    }
}
