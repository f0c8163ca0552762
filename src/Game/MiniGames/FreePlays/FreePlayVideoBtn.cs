using Tarvo.Game.Shell.Ads;

namespace Tarvo.Game.MiniGames.FreePlays;

/// <summary>Pays for a play with a video. One that ended without a connection, or just before it broke, pays for the next press.</summary>
public sealed class FreePlayVideoBtn(AD_PLACES place) : BaseRewardedVideoBtn(place)
{
    AdShowCompleteArgs? unused;

    /// <summary>The last video, and the play that it has paid for.</summary>
    (AdShowCompleteArgs Video, BaseOfMiniGamePlayRequest? Play)? used;

    public override void OnWatchRewardClicked()
    {
        if (unused is { } video) OnVideoCompleted(video);
        else base.OnWatchRewardClicked();
    }

    protected override void OnVideoCompleted(AdShowCompleteArgs e)
    {
        unused = ConnectionManager.IsConnectedLobby ? null : e;
        if (unused != null) return;
        base.OnVideoCompleted(e);
        var plays = ConnectionManager.LobbyPayments.Unheard.OfType<BaseOfMiniGamePlayRequest>();
        used = (e, plays.LastOrDefault(play => play.IsForVideo));
    }

    protected override void OnWake()
    {
        base.OnWake();
        ServerChannels.OnConnectionLost.AddListener(OnConnectionLost);
    }

    protected override void OnDestroy()
    {
        ServerChannels.OnConnectionLost.RemoveListener(OnConnectionLost);
        base.OnDestroy();
    }

    void OnConnectionLost(ConnectionLostViewModel _)
    {
        if (used is var (video, play) && ConnectionManager.LobbyPayments.Unheard.Contains(play)) unused = video;
    }
}
