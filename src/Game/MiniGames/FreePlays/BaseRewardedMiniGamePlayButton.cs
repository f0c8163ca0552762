/*
 * Makes a play button that is paid for with a rewarded video. When the video completes, Play sends
 * the request that the subclass builds.
 */
using Tarvo.Game.Rewards;

namespace Tarvo.Game.MiniGames.FreePlays;

/// <summary>A play button that asks for a video in place of a stake.</summary>
public abstract class BaseRewardedMiniGamePlayButton(AD_PLACES place) : BaseTarvoMonoBehaviour
{
    protected abstract MiniGameTypes MiniGameType { get; }
    protected abstract bool IsRunning { get; }

    protected abstract AbstractSFSZoneRequest GetPlayRequest(int betIndex, int configIndex, BetableMiniGameType type);

    protected override Part[] Build() =>
        [RewardedUnavailableNotificationBtn.Behind(new FreePlayVideoBtn(place) { VideoCompleted = _ => Play() }).Fill()];

    void Play()
    {
        // If nothing is sent here, FreePlayVideoBtn keeps the video and spends it on the next
        // press.
        if (!IsRunning && OnlineSettings.GetRewardedMiniGameConfig(MiniGameType) is { } config)
            GetPlayRequest(0, config.ConfigIndex, BetableMiniGameType.Rewarded).Send();
    }
}
