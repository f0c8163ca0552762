using Tarvo.Game.Teams;
using Tarvo.Game.Teams.Screens;
using Tarvo.LocalServer.Teams;

namespace Tarvo.Harness.Steps;

public static class TeamSteps
{
    extension(TestPlayer player)
    {
        /// <summary>The player's team as the server has it.</summary>
        public Team? Team => player.World.Server.Get<TeamRegister>().Of(player.OnServer);

        public TestPlayer OpensTeams() => player.InLobby().Presses("Team").WaitsFor(Menus.TeamMenu);

        /// <summary>Joins a team of computer players, and stays in its view.</summary>
        public TestPlayer JoinsAnyTeam() => player.OpensTeams().Presses("TEAM_LIST.QUICK_JOIN").WaitsToRead("TEAM.TEAM_VIEW.LEAVE");

        /// <summary>Founds a team that one has to ask, and stays in its view.</summary>
        public TestPlayer FoundsTeam(string name = "Aces") => player.OpensTeams().Presses("TEAM_LIST.CREATE")
            .Presses("CREATE_TEAM.NAME").Types(name).Presses("TEAM.TEAM_TYPE.PRIVATE").Presses("CreateTeam")
            .WaitsToRead("TEAM.TEAM_VIEW.LEAVE");

        /// <summary>Joins another player's team, or asks to when its leader decides.</summary>
        public TestPlayer JoinsTeamOf(TestPlayer other) => player.Do(new JoinTeamRequest(other.Team!.Id).Send).Waits(0.5);

        /// <summary>Adds something to the team's name, from its view.</summary>
        public TestPlayer LengthensTeamName(string more) => player.Presses("TEAM.TEAM_VIEW.EDIT").Presses("CREATE_TEAM.NAME").Types(more)
            .Presses("SaveTeam").WaitsToRead("TEAM.NOTIFICATIONS.EDIT_TEAM_RESULT.SUCCESS");

        /// <summary>Until the computer players have first come up to the player about teams.</summary>
        public TestPlayer WaitsForTeamCompany()
        {
            player.World.Wait(50, frame: 5);
            return player;
        }

        public TestPlayer OpensOptionsOf(int dbId)
        {
            player.World.Until(() => RowOf() != null);
            return player.Presses(RowOf()!.Object.AllInChildren<Button>().First(button => button.Object.Name == "MemberOptions"));

            TeamMemberItem? RowOf() => player.All<TeamMemberItem>().FirstOrDefault(row => row.Person.DbId == dbId);
        }
    }
}
