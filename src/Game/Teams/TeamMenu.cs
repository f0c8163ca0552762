namespace Tarvo.Game.Teams;

/// <summary>The way to the teams.</summary>
public static class TeamMenu
{
    /// <summary>Opens the player's own team, or the list of all teams for who has none.</summary>
    public static void OpenTeamMenu()
    {
        if (GameManager.Account is not { TeamConfig.IsTeamActive: true, Team: var team })
            MenuManager.ShowInfoBox(InfoBox.Say("TEAM.DISABLED.TITLE", "TEAM.DISABLED.MESSAGE"));
        else if (team.HasTeam) MenuManager.NavigateTo(Menus.TeamView, new TeamViewMenu.Args(team.TeamId));
        else MenuManager.NavigateTo(Menus.TeamMenu);
    }
}

/// <summary>The screen of one team.</summary>
public static class TeamViewMenu
{
    public sealed record Args(int TeamId);
}
