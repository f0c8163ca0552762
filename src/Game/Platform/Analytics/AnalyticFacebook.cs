using static Tarvo.Game.Platform.FacebookAppHelper;

namespace Tarvo.Game.Platform.Analytics;

/// <summary>Reports the few standard app events that the social network measures.</summary>
sealed class AnalyticFacebook : IAnalytic
{
    public void GameSceneLoaded() => LogAppEvent("fb_mobile_activate_app", null);
    public void LevelUp(int level) => LogAppEvent("fb_mobile_level_achieved", null, ("fb_level", level));
    public void RateUsClicked(string place, int rate) => LogAppEvent("fb_mobile_rate", rate, ("fb_max_rating_value", "5"));
    public void SettingOpened(string setting, bool isOn, string place) =>
        LogAppEvent("fb_mobile_content_view", null, ("fb_content_type", setting));

    public void TutorialExit(TUTORIAL_TYPES tutorialType, string exitType, bool isFinished) => LogAppEvent(
        "fb_mobile_tutorial_completion", null,
        ("fb_content_id", $"{tutorialType}"), ("fb_description", exitType), ("fb_success", isFinished ? "1" : "0"));
}
