namespace Tarvo.Game.Teams.Screens;

partial class TeamViewMenu
{
    /// <param name="ShowsRequests">Opens the list of those who ask to join, too.</param>
    public sealed record Args(int TeamId, bool ShowsRequests = false);

    public static void OpenMenu(int teamId) => MenuManager.NavigateTo(Menus.TeamView, new Args(teamId));
}
