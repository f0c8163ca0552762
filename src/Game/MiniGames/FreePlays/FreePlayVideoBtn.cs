using Tarvo.Game.Shell.Ads;

namespace Tarvo.Game.MiniGames.FreePlays;

/// <summary>Pays for a play with a video. One that ends without a connection pays for the next press.</summary>
public sealed class FreePlayVideoBtn(AD_PLACES place) : BaseRewardedVideoBtn(place)
{
    AdShowCompleteArgs? unused;

    public override void OnWatchRewardClicked()
    {
        if (unused is { } video) OnVideoCompleted(video);
        else base.OnWatchRewardClicked();
    }

    protected override void OnVideoCompleted(AdShowCompleteArgs e)
    {
        unused = ConnectionManager.IsConnectedLobby ? null : e;
        if (unused == null) base.OnVideoCompleted(e);
    }
}
