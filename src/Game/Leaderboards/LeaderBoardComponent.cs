using static Tarvo.Protocol.Names.LEADERBOARD_TYPES;

namespace Tarvo.Game.Leaderboards;

/// <summary>One ranking at a time, as a podium and a list. Its host calls <see cref="Enable"/> each time it has been shown.</summary>
/// <param name="leaderboardTypes">What it can show, in the order of the host's tabs.</param>
public sealed partial class LeaderBoardComponent(params LEADERBOARD_TYPES[] leaderboardTypes) : BaseTarvoMonoBehaviour
{
    const int PageSize = 50;

    enum Gap { Empty, NoFriends, LinkAccount }

    public static bool HasSpecialLeaderboard => OnlineSettings.SpecialLeaderboard is { TTL.IsBiggerThenZero: true };

    /// <summary>The host's tabs. Answers only tell their type, so there is one request at a time.</summary>
    public Control[] ClosableItemsWhenRequest { get; init; } = [];

    /// <summary>-1 while it is hidden.</summary>
    public int CurrentIndex { get; private set; } = -1;

    public LEADERBOARD_TYPES CurrentLeaderboard => leaderboardTypes[Math.Max(0, CurrentIndex)];

    public static void OpenSpecialRules()
    {
        if (OnlineSettings.SpecialLeaderboard?.RuleUrl is { Length: > 0 } url) NativeUtilsFactory.OpenInOwnLanguage(url);
    }

    /// <summary>-1 for a ranking that isn't offered here.</summary>
    public int GetLeaderboardTypeIndex(LEADERBOARD_TYPES type) => Array.IndexOf(leaderboardTypes, type);

    /// <summary>The tab of a ranking. Without one, or if it isn't offered here, the first.</summary>
    public int GetTabFor(LEADERBOARD_TYPES? type)
    {
        if (type == SPECIAL && !HasSpecialLeaderboard) type = DAILY;
        return type is { } known ? Math.Max(0, GetLeaderboardTypeIndex(known)) : 0;
    }

    public void Enable(LEADERBOARD_TYPES? customTab = null)
    {
        Listen(LeaderboardChannels.OnSetLeaderBoard, OnSetLeaderBoard);
        this.ListenToVariables(OnAccountLinked, UserVariableNames.LINKED_ACCOUNTS);
        UpdateLeaderboard(GetTabFor(customTab));
    }

    public void UpdateLeaderboard(int index)
    {
        CurrentIndex = index;
        UpdateList();
    }

    protected override void OnEnable()
    {
        AskRegularly(AskAgain);
        Listen(ServerChannels.OnBuddyRemove, AskAgain);
    }

    protected override void OnDisable() => CurrentIndex = -1;

    protected override void OnUpdate()
    {
        foreach (var item in ClosableItemsWhenRequest) item.Interactable = status.State != StatusView.States.Loading;
    }

    static bool HasTimer(LEADERBOARD_TYPES type) => type is not (RICHY or FRIENDLY or FOOTBALL_BETS_ALL_TIME or FOOTBALL_BETS_YESTERDAY);

    void UpdateList()
    {
        if (CurrentLeaderboard == TEAM_BATTLE) return;
        if (CurrentLeaderboard == FRIENDLY && !Account.IsLinkedAnySocialPlatform)
        {
            ShowGap(Gap.LinkAccount);
            return;
        }
        status.ShowLoading();
        Ask();
        AnalyticFactory.Leaderboard(CurrentLeaderboard);
    }

    // At first nobody has won anything in a new period.
    void AskAgain()
    {
        var isAnswered = status.State == StatusView.States.Content
            || (status.State == StatusView.States.Empty && gaps.State != (int)Gap.LinkAccount);
        if (isAnswered) Ask();
    }

    void Ask() => new GetLeaderBoardRequest(CurrentLeaderboard, 0, PageSize).Send();

    void OnAccountLinked()
    {
        if (CurrentLeaderboard == FRIENDLY) UpdateList();
    }

    void OnSetLeaderBoard(SetLeaderBoardViewModel e)
    {
        // The lobby asks for the first few.
        if (e.LeaderBoardType != CurrentLeaderboard || e.PageSize < PageSize) return;
        if (CurrentLeaderboard == FRIENDLY && e.People.All(person => person.DbId == Account.DbId)) ShowGap(Gap.NoFriends);
        else if (e.People.Count == 0) ShowGap(Gap.Empty);
        else ShowRanking(e);
    }

    void ShowRanking(SetLeaderBoardViewModel ranking)
    {
        var type = ranking.LeaderBoardType;
        var isUpdate = status.State == StatusView.States.Content;
        status.ShowContent();
        stage.Sprite = StageOf(type);
        specialDecoration.Object.SetActive(type == LEADERBOARD_TYPES.SPECIAL);
        about.Words = T($"LEADERBOARD.ABOUT.{type}");
        countdown.Start(HasTimer(type) ? ranking.RemainingTime : 0);
        dateText.Object.SetActive(type == FOOTBALL_BETS_YESTERDAY && ranking.Date != default);
        dateText.Words = LocalizationUtils.DateWords(DateOnly.FromDateTime(ranking.Date));
        loader.InfinityResponse = ranking;
        // The podium stops filling when another view takes its place.
        if (isUpdate) loader.Refresh();
        else loader.LoadItems(stage);
    }

    void ShowGap(Gap gap)
    {
        gaps.SetState(gap);
        status.ShowEmpty();
    }
}
