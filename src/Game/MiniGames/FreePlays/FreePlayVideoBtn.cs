using Tarvo.Game.Shell.Ads;

namespace Tarvo.Game.MiniGames.FreePlays;

/// <summary>Pays for a play with a video. If no play was sent for it, or the play was lost, it pays for the next press.</summary>
public sealed class FreePlayVideoBtn(AD_PLACES place) : BaseRewardedVideoBtn(place)
{
    readonly Queue<AdShowCompleteArgs> unused = [];

    /// <summary>The last video that has paid for a play, and that play.</summary>
    (AdShowCompleteArgs Video, BaseOfMiniGamePlayRequest Play)? used;

    /// <summary>The newest play that was sent for a video and that the server hasn't dealt with yet.</summary>
    static BaseOfMiniGamePlayRequest? LastPlay =>
        ConnectionManager.LobbyPayments.Unheard.OfType<BaseOfMiniGamePlayRequest>().LastOrDefault(play => play.IsForVideo);

    public override void OnWatchRewardClicked()
    {
        if (unused.TryDequeue(out var video)) OnVideoCompleted(video);
        else base.OnWatchRewardClicked();
    }

    protected override void OnVideoCompleted(AdShowCompleteArgs e)
    {
        var before = LastPlay;
        base.OnVideoCompleted(e);
        if (LastPlay is { } play && play != before) used = (e, play);
        else unused.Enqueue(e);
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
        if (used is not var (video, play) || !ConnectionManager.LobbyPayments.Unheard.Contains(play)) return;
        unused.Enqueue(video);
        used = null; // or the loss of the other connection, that for the tables, would count the video again
    }
}
