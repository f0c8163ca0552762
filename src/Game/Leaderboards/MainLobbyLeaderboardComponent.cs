using Tarvo.Game.Settings;

namespace Tarvo.Game.Leaderboards;

/// <summary>Today's best players, in the lobby.</summary>
public sealed class MainLobbyLeaderboardComponent : BaseTarvoMonoBehaviour
{
    const LEADERBOARD_TYPES LeaderboardType = LEADERBOARD_TYPES.DAILY;
    const double CanSendRequestAfterSeconds = 15;

    readonly MainLobbyLeaderboardItem[] leaderboardItems = [new(1), new(2), new(3)];
    StatusView status = null!;
    double lastRequestTime, lastMove;
    SetLeaderBoardViewModel? lastLeaderboard;

    bool IsFresh => Engine.Time.Real - lastRequestTime <= CanSendRequestAfterSeconds;

    protected override Part[] Build()
    {
        Object.Name = "TopPlayers";
        var best = Row(leaderboardItems[1].Grow(), leaderboardItems[0].Grow(), leaderboardItems[2].Grow())
            .Gaps(6, new Padding(0, 14, 0, 0)).Centered();
        status = WithStatus(best, Note(T("LEADERBOARD.EMPTY"), 22, TextAlign.Center).Wrapped()).Grow();
        var all = Link(T("LEADERBOARD.ALL"), 22).OnClick(() => MenuManager.NavigateTo(Menus.Leaderboard, LeaderboardType));
        // There is no room for a button that tries again: it does so by itself.
        status.TimeOut = double.PositiveInfinity;
        var header = Row(Title(T("LEADERBOARD.TODAY"), 28).Grow(), all).Gaps(12);
        return [Column(header, status).Gaps(0, new Padding(22, 8, 22, 14)).On(Plates.Panel)];
    }

    protected override void OnEnable()
    {
        Listen(LeaderboardChannels.OnSetLeaderBoard, OnSetLeaderBoard);
        Listen(SettingsChannels.OnSetGameSettings, Ask); // they come again with each new day
        Listen(MenuManager.OnMenuChangeEvent, change =>
        {
            if (change.CurrentMenu == Menus.MainLobby && !IsFresh) Ask();
        });
        AskRegularly(() =>
        {
            // Only if the player is there: the server may end the connection of somebody who has gone away, and requests would keep it.
            if (!IsFresh && Engine.Pointer.MovedAt > lastMove) Ask();
        });
        this.StartEvery(Wait.RealSeconds(CanSendRequestAfterSeconds), () =>
        {
            if (lastLeaderboard == null) Ask();
        });
        if (lastLeaderboard == null || !IsFresh) Ask();
    }

    void Ask()
    {
        (lastRequestTime, lastMove) = (Engine.Time.Real, Engine.Pointer.MovedAt);
        new GetLeaderBoardRequest(LeaderboardType, 0, leaderboardItems.Length).Send();
    }

    void OnSetLeaderBoard(SetLeaderBoardViewModel e)
    {
        if (e.LeaderBoardType != LeaderboardType) return;
        lastLeaderboard = e;
        foreach (var (index, item) in leaderboardItems.Index()) item.SetItem(e.People.ElementAtOrDefault(index));
        status.ShowContent(e.People.Count);
    }
}

/// <summary>One of the best. A press on the photo opens their profile.</summary>
sealed class MainLobbyLeaderboardItem(int place) : View
{
    Photo profileImage = null!;
    Label name = null!;

    /// <summary>None hides it.</summary>
    public void SetItem(LeaderboardPerson? person)
    {
        Object.SetActive(person != null);
        if (person == null) return;
        profileImage.SetArgs(person.ProfilePhoto, person.DbId, person.DisplayBadge);
        name.Text = person.Name;
    }

    protected override Part[] Build()
    {
        var size = place == 1 ? 108 : 86;
        var rank = Medal(place, 22).AtHead(0, 0, 36, 36);
        profileImage = Avatar(ring: Podium.MetalOf(place)).Sized(size, size).With(rank);
        return [Column(profileImage, name = Label("", 22, align: TextAlign.Center).Cuttable()).Gaps(8).Centered()];
    }
}
