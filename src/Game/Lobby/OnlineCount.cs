namespace Tarvo.Game.Lobby;

/// <summary>How many players are online. Each showing asks three times, and once it is known, at most every 15 s.</summary>
sealed class OnlineCount : BaseTarvoMonoBehaviour
{
    const int RequestsInShowing = 3;
    const double BetweenRequests = 15;

    Label line = null!;
    double lastRefreshTime = double.NegativeInfinity;

    protected override Part[] Build() => [line = Label("", 22, color: Palette.SecondText, align: TextAlign.Right).Fill()];

    protected override void OnEnable()
    {
        Listen(LobbyChannels.OnSetOnlinePeople, Show);
        line.Text = "";
        if (!OnlineSettings.IsShowOnlineCount) return;
        if (OnlineSettings.OnlinePeople is { } known) Show(known);
        else lastRefreshTime = double.NegativeInfinity; // just signed in, perhaps after a short loss
        StartRoutine(Refresh());
    }

    void Show(SetOnlinePeopleViewModel people) =>
        line.Words = Words.From(() =>
            $"{StringUtils.ToDotNumber(people.OnlineCount)} {T(people.OnlineCount == 1 ? "PLAYER_LIST_ONLINE_ONE" : "PLAYER_LIST_ONLINE")}");

    IEnumerator<Wait> Refresh()
    {
        for (var sent = 0; sent < RequestsInShowing; sent++)
        {
            if (lastRefreshTime + BetweenRequests - Engine.Time.Real is > 0 and var wait) yield return Wait.RealSeconds(wait);
            lastRefreshTime = Engine.Time.Real;
            new GetOnlinePeopleRequest().Send();
        }
    }
}
