using Tarvo.Game.Platform.Analytics;

namespace Tarvo.Game.Platform;

/// <summary>Where a button sits whose use is counted.</summary>
public enum ButtonPlaces { main_lobby, game_table, mini_profile, store, wheel, opportunity_chain, mini_game_header }

/// <summary>
/// The only way in which features report what the player does. This file has what several back-ends act on;
/// the events that only the analytics service takes are in AnalyticFactory.Events.cs.
/// </summary>
public static partial class AnalyticFactory
{
    static readonly EngineLocal<List<IAnalytic>> backEnds =
        new(() => [new AnalyticFacebook(), new AnalyticFirebase(), new AnalyticAdjust()]);

    /// <summary>The device id is a guest's password: only its hash is passed on.</summary>
    public static string UserId
    {
        set
        {
            var hash = Secrets.Hash(value);
            Each(it => it.SetUserId(hash));
        }
    }

    public static long InstallDate { set => Each(it => it.SetProperty("install_date", $"{value}")); }
    public static int Level { set => Each(it => it.SetLevel(value)); }

    /// <param name="conversionRates">A JSON object that maps each lobby pop-up to its conversion rate.</param>
    public static void AutoLbInteraction(string conversionRates) =>
        Each(it => it.SetProperty("auto_lb_conversion", conversionRates));

    /// <summary>A fact for the next crash report: "menu", "login_type", "game_mode" or "game_state".</summary>
    public static void SetCustomKey(string key, string value) => Each(it => it.SetCustomKey(key, value));

    /// <summary>A line for the next crash report.</summary>
    public static void Log(string message) => Each(it => it.Log(message));

    /// <summary>Adds a back-end. It is told after the others.</summary>
    internal static void RegisterEvents(IAnalytic e) => backEnds.Value.Add(e);

    public static void GameSceneLoaded() => Each(it => it.GameSceneLoaded());
    public static void GameFinish(GAME_STATUSES gameStatus, GAME_TYPES gameType) => Each(it => it.GameFinish(gameStatus, gameType));
    public static void LevelUp(int level) => Each(it => it.LevelUp(level));
    public static void RateUsClicked(string place, int rate) => Each(it => it.RateUsClicked(place, rate));
    public static void OnAdRevenuePaidEvent(Ads.AdInfo adInfo) => Each(it => it.OnAdRevenuePaidEvent(adInfo));
    public static void SettingOpened(string setting, bool isOn, string place) => Each(it => it.SettingOpened(setting, isOn, place));
    public static void SetPushToken(string pushToken) => Each(it => it.SetPushToken(pushToken));

    public static void TutorialExit(TUTORIAL_TYPES tutorialType, string exitType, bool isFinished) =>
        Each(it => it.TutorialExit(tutorialType, exitType, isFinished));

    static void Each(Action<IAnalytic> operation) => backEnds.Value.ForEach(operation);
}
