/*
 * Puts the rewarded video button into the frame of a store package: base.Build gives the button
 * inside the tile, and UpdateRewardTxt writes the reward as the tile's title.
 */
using Tarvo.Game.Shell.Ads;

namespace Tarvo.Game.Store.Screens;

/// <summary>The package that costs a video: the next step of the video series.</summary>
sealed class StoreRewardedVideoItem() : RewardedVideoBtn(AD_PLACES.store_rewarded_video)
{
    Label productTitle = null!;

    public override void OnWatchRewardClicked()
    {
        // Reported before the base handles the press, so the click counts whatever follows.
        AnalyticFactory.StoreRewardedVideoClicked();
        base.OnWatchRewardClicked();
    }

    protected override Part[] Build() =>
    [
        Panel(Plates.Offer).Fill(),
        StoreItem.Tile(Things.Video, productTitle = Title("", 40, Palette.Gold, TextAlign.Center), Group(base.Build()).Sized(height: 68)),
        Tag(T("FREE")).At(14, -StoreItem.TagOverhang),
    ];

    /// <summary>
    /// The lock comes before the reward, and with neither the title stays blank.
    /// </summary>
    protected override void UpdateRewardTxt() => productTitle.Words = VideoSeries.IsLockedForTimePeriods ? T("VIDEO_SERIES.LATER")
        : CurrentReward is { } reward ? T("STORE.VIDEO_REWARD", StringUtils.ToDotNumber(reward.Value)) : "";
}
