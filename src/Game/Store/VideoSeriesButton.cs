using Tarvo.Game.Account;
using Tarvo.Game.Lobby.GameTiles;

namespace Tarvo.Game.Store;

/// <summary>Leads from the lobby to the video series, with the next prize. It takes no room while there is nothing to watch.</summary>
public sealed class VideoSeriesButton : View
{
    readonly TimedEventItem timer = new(null);
    Button button = null!;
    Label prize = null!;
    LayoutItem layoutElement = null!;

    protected override Part[] Build()
    {
        layoutElement = Object.Get<LayoutItem>() ?? Object.Add<LayoutItem>();
        Object.Add(timer).OnTimeOver += Refresh;
        prize = Label("", 20, color: Palette.Gold);
        return [button = LobbyTile.Offer("Videos", Things.Video, prize).OnClick(() => MenuManager.NavigateTo(Menus.VideoSeries))];
    }

    protected override void OnEnable()
    {
        Listen(StoreChannels.OnClaimVideoSeries, Refresh);
        Listen(AccountChannels.OnSetAccount, Refresh);
        Refresh();
    }

    void Refresh()
    {
        var series = GameManager.Account?.VideoSeries;
        var next = series is { IsActive: true, IsLockedForTimePeriods: false } ? series.GetNextStepRewards().FirstOrDefault() : null;
        button.Object.SetActive(next != null);
        layoutElement.IsFree = next == null;
        if (next != null) prize.Words = Words.From(() => next.ToStringProductValue(true, includeProductType: false, includeDollar: true));
        if (series?.RemainingTime.RemainingTime is > 0 and var timeLeft) timer.StartCountDown(timeLeft);
    }
}
