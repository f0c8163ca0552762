namespace Tarvo.Game.Teams.Screens;

partial class TeamMenu
{
    /// <summary>Opens the player's own team, or the list of all teams for who has none.</summary>
    public static void OpenTeamMenu()
    {
        if (GameManager.Account is not { TeamConfig.IsTeamActive: true, Team: var team })
            MenuManager.ShowInfoBox(InfoBox.Say("TEAM.DISABLED.TITLE", "TEAM.DISABLED.MESSAGE"));
        else if (team.HasTeam) TeamViewMenu.OpenMenu(team.TeamId);
        else MenuManager.NavigateTo(Menus.TeamMenu);
    }
}
