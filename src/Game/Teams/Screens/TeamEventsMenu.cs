namespace Tarvo.Game.Teams.Screens;

/// <summary>What teams collect cups for: their place among the teams, and their chests.</summary>
[Menu(Menus.TeamEvents)]
public sealed partial class TeamEventsMenu : BaseOfMenu
{
    /// <summary>Keeps the list of teams, which may lie over this screen, from taking the answer for its own.</summary>
    const int RequestNumber = -1;

    protected override void OnAfterShow(object? param)
    {
        Listen(TeamChannels.OnGetTeams, OnGetTeams);
        Listen(TeamChannels.OnTeamConfigReceived, StartCountDown);
        this.ListenToVariables(AskForMyTeam, UserVariableNames.TEAM_OBJECT);
        levelBarrier.UpdateItem(Account.TeamConfig.MinAvailableLevel);
        tabs.CurrentTabIndex = param is TeamEventType type ? (int)type : tabs.LastPlayerPrefIndex;
        StartCountDown();
        AskForMyTeam();
    }

    protected override void OnShowAgain(object? param)
    {
        if (param is TeamEventType type) tabs.CurrentTabIndex = (int)type;
    }

    void StartCountDown() => countdown.StartCountDown(Account.TeamConfig.CupRemainingTime);

    void AskForMyTeam()
    {
        myTeamObject.Object.SetActive(false);
        if (Account.Team.HasTeam) new GetTeamsRequest($"{Account.Team.TeamId}", RequestNumber).Send();
    }

    void OnGetTeams(GetTeamsViewModel answer)
    {
        if (!answer.IsSuccess || answer.Teams.Find(team => team.Id == Account.Team.TeamId) is not { } mine) return;
        myTeamObject.Object.SetActive(true);
        myTeamPhoto.SetArgs(mine);
        (myTeamNameText.Text, myTeamDescriptionText.Text) = (mine.Name, mine.Description.ReplaceLineEndings(" "));
        myTeamDescriptionText.Object.SetActive(mine.Description != "");
    }

    void OnInfoBtnClicked() => (tabs.CurrentTabIndex == (int)TeamEventType.Chest ? infoPanelChest : infoPanelBattle).Show();
}
