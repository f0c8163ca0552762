using Tarvo.Game.Leaderboards;
using Tarvo.Game.Settings;

namespace Tarvo.Game.Teams.Screens;

/// <summary>The teams by the cups of their members.</summary>
sealed class TeamBattleTabItem() : BaseTeamEventsTabItem(FeatureName.TeamBattle)
{
    const int PageSize = 100;

    static readonly VectorSprite stage = Plates.Stage("#D8407A");

    LeaderboardLoader<TeamBattleListItem, SetTeamBattleBoardViewModel, TeamEventItemViewModel> loader = null!;

    protected override Component Page()
    {
        TeamBattlePodiumItem first = new(1), second = new(2), third = new(3);
        loader = new(ScrollList(() => new TeamBattleListItem(), BaseTeamEventListItem.Height).Grow(), first, second, third);
        var podium = Panel(stage, Podium.Of(first, second, third).Fill(20, 20, 20)).Sized(Podium.Width);
        var page = Row(podium, loader.InfinityScrollView).Gaps(20).Stretched();
        return Fetched(page, EmptyNote(Awards.TeamCup, T("TEAM_EVENTS.BATTLE_EMPTY")));
    }

    protected override void OnShow()
    {
        Listen(TeamChannels.OnSetTeamBattle, OnSetTeamEventItems);
        base.OnShow();
    }

    protected override void ShowList()
    {
        Status.ShowLoading();
        Ask();
    }

    protected override void Ask() => new TeamBattleBoardRequest(page: 0, PageSize).Send();

    void OnSetTeamEventItems(SetTeamBattleBoardViewModel board)
    {
        var isUpdate = Status.State == StatusView.States.Content;
        Status.ShowContent(board.Teams.Length);
        loader.InfinityResponse = board;
        if (isUpdate) loader.Refresh();
        else loader.LoadItems(this);
    }
}
