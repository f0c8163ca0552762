namespace Tarvo.Game.Teams.Screens;

/// <summary>The teams by the cups of their members.</summary>
sealed class TeamBattleTabItem : BaseTeamEventsTabItem
{
    const int PageSize = 100;

    LeaderboardLoader<TeamBattleListItem, SetTeamBattleBoardViewModel, TeamEventItemViewModel> loader = null!;

    protected override Part[] Build()
    {
        loader = new(ScrollList(() => new TeamBattleListItem(), BaseTeamEventListItem.Height));
        return [Fetched(loader.InfinityScrollView, EmptyNote(Awards.TeamCup, T("TEAM_EVENTS.BATTLE_EMPTY")))];
    }

    protected override void OnShow()
    {
        Listen(TeamChannels.OnSetTeamBattle, OnSetTeamEventItems);
        base.OnShow();
    }

    protected override void UpdateList()
    {
        Status.ShowLoading();
        new TeamBattleBoardRequest(page: 0, PageSize).Send();
    }

    void OnSetTeamEventItems(SetTeamBattleBoardViewModel board)
    {
        Status.ShowContent(board.Teams.Length);
        loader.InfinityResponse = board;
        loader.LoadItems(this, scrollMyRankCondition: () => board.HighlightAvailable);
    }
}
