using Tarvo.Game.Rewards;

namespace Tarvo.Game.MiniGames.FreePlays;

/// <summary>The controls of a free-play tab: the video button with the plays that are left, or the time until there are new ones.</summary>
public sealed class FreePlayPanel(AD_PLACES place) : View
{
    UIUpdaterByState looks = null!;
    Label cooldownText = null!;

    public FreePlayVideoBtn VideoBtn { get; } = new(place) { TextSize = 42 };

    /// <summary>Locked during a play.</summary>
    public OpacityGroup VideoGroup { get; private set; } = null!;

    public void Show(CycleState state, RewardedMiniGameData data)
    {
        looks.SetState(state);
        VideoBtn.RewardText = T("REWARDED_CYCLE.PLAY", data.PlayCount, data.RemainingPlayCount);
    }

    public void ShowCooldown(string time) => cooldownText.Words = T("REWARDED_CYCLE.COOLDOWN", time);

    protected override Part[] Build()
    {
        VideoGroup = RewardedUnavailableNotificationBtn.Behind(VideoBtn).Fill();
        var cooldown = Row(Panel(Things.Lock).Sized(64, 64), cooldownText = Title("", 30)).Gaps(16, 20).Centered();
        looks = new(VideoGroup, cooldown.On(Plates.Flat(Palette.Glass, 34)).Fill());
        return [looks.Stack().Fill()];
    }
}
