using Tarvo.Game.Platform.Ads;
using static Tarvo.Game.Foundation.Utils.StringUtils;

namespace Tarvo.Game.Platform.Analytics;

/// <summary>Feeds the analytics service and the crash reporter. Until they are ready, the newest hundred records wait.</summary>
sealed class AnalyticFirebase : IAnalytic
{
    readonly FixedSizedQueue<Action> queue = new(100);
    bool isReadyToSend;

    public AnalyticFirebase() => FirebaseInitializer.WhenAvailable(() =>
    {
        while (queue.TryDequeue(out var deliver)) deliver();
        isReadyToSend = true;
    });

    static IAnalyticsService Service => PlatformServices.Instance.Analytics;
    static ICrashReporter CrashReporter => PlatformServices.Instance.CrashReporter;

    public void LogEvent(string name, params Parameter[] parameters) => Record(() => Service.LogEvent(name, parameters));
    public void SetProperty(string name, string value) => Record(() => Service.SetUserProperty(name, value));
    public void SetLevel(int level) => SetProperty("level", $"{level}");
    public void SetCustomKey(string key, string value) => Record(() => CrashReporter.SetCustomKey(key, value));
    public void Log(string message) => Record(() => CrashReporter.Log(message));

    public void SetUserId(string id) => Record(() =>
    {
        Service.SetUserId(id);
        CrashReporter.SetUserId(id);
    });

    public void GameSceneLoaded() => LogEvent("game_play_scene_opened");
    public void LevelUp(int level) => SetLevel(level);
    public void RateUsClicked(string place, int rate) => LogEvent("rate_us_clicked", ("place", place), ("rate", rate));

    public void GameFinish(GAME_STATUSES gameStatus, GAME_TYPES gameType) =>
        LogEvent(gameStatus == GAME_STATUSES.ONLINE ? "online_game_finish" : "offline_game_finish",
            ("game_type", ToLowerEnglish(gameType)));

    public void TutorialExit(TUTORIAL_TYPES tutorialType, string exitType, bool isFinished) =>
        LogEvent("tutorial_exit", ("tutorial_type", ToLowerEnglish(tutorialType)), ("exit_type", exitType));

    public void SettingOpened(string setting, bool isOn, string place) =>
        LogEvent("user_setting", ("setting", setting), ("setting_state", isOn ? "on" : "off"), ("place", place));

    public void OnAdRevenuePaidEvent(AdInfo ad)
    {
        Parameter[] parameters =
        [
            ("ad_platform", "ApplovinMax"), ("ad_source", ad.NetworkName), ("ad_unit_name", ad.AdUnitId), ("ad_format", ad.AdFormat),
            ("value", ad.Revenue), ("currency", "USD"), ("precision", ad.RevenuePrecision),
        ];
        LogEvent("ad_impression", parameters);
        LogEvent($"ad_impression_{ad.AdUnitId}", parameters);
    }

    void Record(Action deliver)
    {
        if (isReadyToSend) deliver();
        else queue.Enqueue(deliver);
    }
}
