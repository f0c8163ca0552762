namespace Tarvo.Game.Rewards;

/// <summary>Stands where a video button would while there are no videos, and says so.</summary>
public sealed class RewardedUnavailableNotificationBtn : View
{
    protected override Part[] Build() => [Button(Plates.Idle, Icons.PlayCircle, T("REWARD.WATCH_VIDEO"), 30).Fill().OnClick(OnBtnClicked)];

    static void OnBtnClicked() => InGameNotification.Tell("REWARDED_VIDEO.N_A");
}
