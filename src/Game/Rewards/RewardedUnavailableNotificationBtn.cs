using Tarvo.Game.Settings;
using Tarvo.Game.Shell.Ads;

namespace Tarvo.Game.Rewards;

/// <summary>Takes the place of a video button while the server has no videos, and says so.</summary>
public sealed class RewardedUnavailableNotificationBtn : View
{
    /// <summary>A video button that never leaves its place empty.</summary>
    public static OpacityGroup Behind(BaseRewardedVideoBtn video) => Group(new RewardedUnavailableNotificationBtn().Fill(), video.Fill());

    protected override Part[] Build() => [Button(Plates.Idle, Icons.PlayCircle, T("REWARD.WATCH_VIDEO"), 30).Fill().OnClick(OnBtnClicked)];

    protected override void OnWake() => SettingsChannels.OnSetGameSettings.AddListener(ApplyServerSwitch);
    protected override void OnDestroy() => SettingsChannels.OnSetGameSettings.RemoveListener(ApplyServerSwitch);
    protected override void OnEnable() => ApplyServerSwitch(GameManager.OnlineGameSettings);

    void ApplyServerSwitch(GameSettingsViewModel? settings) => Object.SetActive(settings?.AdConfigs.RewardedVideoEnable != true);

    static void OnBtnClicked() => InGameNotification.Tell("REWARDED_VIDEO.N_A");
}
