/*
 * Shows the next rewarded video of the series as a lobby tile. Body keeps the tile, its prize
 * label and its layout item, and UpdateRewardTxt later sets all three from the state of the
 * series.
 */
using Tarvo.Game.Account;
using Tarvo.Game.Lobby.GameTiles;
using Tarvo.Game.Rewards;
using Tarvo.Game.Shell.Ads;

namespace Tarvo.Game.Store;

/// <summary>The lobby's button for the next video of the series, with its prize. It takes no room while there is no series.</summary>
public sealed class VideoSeriesButton() : RewardedVideoBtn(AD_PLACES.main_lobby_rewarded_video)
{
    Button tile = null!;
    Label prize = null!;
    LayoutItem layoutElement = null!;

    protected override Button Body(Part content)
    {
        layoutElement = Object.GetOrAdd<LayoutItem>();
        return tile = LobbyTile.Offer("Videos", Things.Video, prize = Label("", 20, color: Palette.Gold)).With(content)
            .Hinted(T("VIDEO_SERIES.TITLE"), Side.Below);
    }

    protected override Part Face() => default;

    protected override void OnEnable()
    {
        Listen(AccountChannels.OnSetAccount, Refresh);
        base.OnEnable();
    }

    protected override void UpdateRewardTxt()
    {
        tile.Object.SetActive(VideoSeries.IsActive);
        layoutElement.IsFree = !VideoSeries.IsActive;
        // A finished series is still active, so its tile stays: with 3 steps taken of 3 and time
        // left, it shows the text for later instead of a prize.
        prize.Words = VideoSeries.IsLockedForTimePeriods ? T("VIDEO_SERIES.LATER") : CurrentReward?.ValueText(isShort: true) ?? "";
    }
}
