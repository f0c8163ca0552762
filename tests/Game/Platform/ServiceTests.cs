using Tarvo.Engine;
using Tarvo.Game.Foundation.Storage;
using Tarvo.Game.Platform;
using Tarvo.Game.Platform.Social;

namespace Tarvo.Tests.Game.Platform;

public sealed class ServiceTests : EngineTest
{
    [Fact]
    public void A_default_holds_until_the_fetch_succeeds()
    {
        PlatformSteps.UseRemoteConfig("""{ "main_menu": "2", "hidden_chest": 1, "rules": [1, /* kept out */ 2], "broken": "two" }""");
        RemoteConfigManager.Init();
        Assert.Equal(7, RemoteConfigManager.GetConfig("main_menu", 7));
        Assert.Equal(7, RemoteConfigManager.GetConfig("main_menu", 8));

        engine.Run(0.2);

        Assert.Equal(2, RemoteConfigManager.GetConfig("main_menu", 7));
        Assert.True(RemoteConfigManager.GetConfig("hidden_chest", false));
        Assert.Equal("[1,2]", RemoteConfigManager.GetConfig("rules", ""));
        Assert.Empty(log);
        Assert.Equal(7, RemoteConfigManager.GetConfig("broken", 7));
        Assert.Contains("broken", Assert.Single(log).Text);
    }

    [Fact]
    public void A_spoiled_file_is_tried_three_times_and_leaves_the_stored_copy_in_force()
    {
        PlayerPrefsUtils.SetValue("remote_config", """{ "hidden_chest": true }""");
        PlatformSteps.UseRemoteConfig("{ oops");
        RemoteConfigManager.Init();

        engine.Run(17.4);
        Assert.False(RemoteConfigManager.IsSynced.IsCompleted);
        engine.Run(0.5);

        Assert.True(RemoteConfigManager.IsSynced.IsCompletedSuccessfully);
        Assert.Equal(3, log.Count);
        Assert.True(RemoteConfigManager.GetConfig("hidden_chest", false));
    }

    [Fact]
    public void A_file_that_another_program_holds_ends_the_fetching_all_the_same()
    {
        using var folder = new TempFolder();
        using var held = new FileStream(folder.File("RemoteConfig.json"), FileMode.Create, FileAccess.Write, FileShare.None);
        using var game = new GameEngine(new() { Resources = new(Path.GetDirectoryName(held.Name)) });
        using var stay = game.Enter();
        RemoteConfigManager.Init();

        game.Run(18);

        Assert.True(RemoteConfigManager.IsSynced.IsCompletedSuccessfully);
    }

    [Fact]
    public void A_microphone_that_was_plugged_in_meanwhile_is_announced_once_on_focus()
    {
        List<MICROPHONE_PERMISSION_RESULT> heard = [];
        NativeUtilsFactory.OnPermissionUpdate += heard.Add;
        engine.HasMicrophone = () => true;

        foreach (var hasFocus in (bool[])[false, true, false, true]) engine.SetFocus(hasFocus);

        Assert.Equal([MICROPHONE_PERMISSION_RESULT.Granted], heard);
    }

    [Fact]
    public void A_call_that_is_queued_after_a_failed_start_of_the_social_network_is_not_lost()
    {
        var network = new BrokenNetwork();
        PlatformServices.Instance.Social = network;
        List<string> ran = [];
        FacebookAppHelper.ContinueToActionFlow(() => FacebookAppHelper.ContinueToActionFlow(() => ran.Add("again")));
        FacebookAppHelper.ContinueToActionFlow(() => ran.Add("second"));

        Assert.Single(network.Starts)();
        network.Starts[1]();

        Assert.Equal(["second", "again"], ran);
    }

    [Theory]
    [InlineData("""{"data":[FRIEND],"paging":{"next":"x","cursors":{"after":"c"}}}""", "c")]
    [InlineData("""{"data":[FRIEND],"paging":{"cursors":{"after":"c"}}}""", "")]
    [InlineData("""{"data":[],"paging":{"next":"x","cursors":{"after":"c"}}}""", "")]
    public void A_page_of_friends_has_a_cursor_only_when_more_follow(string json, string cursor) => Assert.Equal(cursor,
        new FacebookFriendsViewModel(json.Replace("FRIEND", """{"id":1,"first_name":"A","name":"A B","picture":{"data":{"url":"u"}}}"""),
            "me").Next);

    sealed class BrokenNetwork : ISocialNetwork
    {
        public List<Action> Starts { get; } = [];
        public bool IsInitialized => false;
        public FacebookSession? Session => null;

        public void Init(Action onComplete) => Starts.Add(onComplete);
        public void LogIn(IReadOnlyCollection<string> permissions, Action<FBBridgeLoginResponse> answer) { }
        public void LogOut() { }
        public void API(string query, HttpMethod method, IReadOnlyDictionary<string, string> form,
            Action<FBBridgeBaseOfResponse> answer)
        { }
        public void AppRequest(AppRequest request, Action<FBBridgeAppRequestResponse> answer) { }
        public void ShareLink(Uri contentURL, string title, string description, Uri? photoURL, Action<FBBridgeBaseOfResponse> answer) { }
        public void LogAppEvent(string name, float? valueToSum, IReadOnlyList<Tarvo.Game.Platform.Analytics.Parameter> parameters) { }
    }
}
