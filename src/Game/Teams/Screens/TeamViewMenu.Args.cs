namespace Tarvo.Game.Teams.Screens;

partial class TeamViewMenu
{
    public sealed record Args(int TeamId);

    public static void OpenMenu(int teamId) => MenuManager.NavigateTo(Menus.TeamView, new Args(teamId));
}
