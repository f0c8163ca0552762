using Tarvo.Game.Platform.Ads;

namespace Tarvo.Game.Platform.Analytics;

/// <summary>A back-end of <see cref="AnalyticFactory"/>. It implements what means something to its service.</summary>
interface IAnalytic
{
    void SetUserId(string id) { }
    void SetProperty(string name, string value) { }
    void SetLevel(int level) { }
    void SetCustomKey(string key, string value) { }
    void Log(string message) { }

    /// <summary>All events that have no operation of their own here.</summary>
    void LogEvent(string name, params Parameter[] parameters) { }

    void GameSceneLoaded() { }
    void GameFinish(GAME_STATUSES gameStatus, GAME_TYPES gameType) { }
    void LevelUp(int level) { }
    void RateUsClicked(string place, int rate) { }
    void OnAdRevenuePaidEvent(AdInfo adInfo) { }
    void TutorialExit(TUTORIAL_TYPES tutorialType, string exitType, bool isFinished) { }
    void SettingOpened(string setting, bool isOn, string place) { }
    void SetPushToken(string pushToken) { }
}
