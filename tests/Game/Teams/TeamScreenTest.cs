/*
 * Gives the tests of the team screens their common beginnings: finding a team by search, and a
 * team of two whose screens are both up to date. Team builds on Finds, so it needs a World with at
 * least two players.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Teams.Screens;

namespace Tarvo.Tests.Game.Teams;

/// <summary>What the tests of the team screens begin with.</summary>
public abstract class TeamScreenTest
{
    protected const string Join = "TEAM.INFO_PANEL_BUTTONS.JOIN", AskToJoin = "TEAM.INFO_PANEL_BUTTONS.REQUEST_JOIN";

    protected static bool IsOn(TestPlayer player, string name) => player.All<Button>().Single(button => button.Object.Name == name).Interactable;

    protected static TestPlayer Finds(TestPlayer player, string search)
    {
        // The search has to match exactly one team, or the wait below does not end; a team's id
        // serves well for that.
        player.OpensTeams().Presses("TEAM_LIST.SEARCH.HINT").Types(search).Hits(Key.Enter);
        player.World.Until(() => player.All<TeamInfoItem>().Count() == 1);
        return player.Presses("TEAM_LIST.VIEW");
    }

    /// <summary>Both look at the team that the first has founded and the second has joined.</summary>
    protected static (TestPlayer Leader, TestPlayer Member) Team(World world, string name = "Aces")
    {
        var (ada, ben) = (world.Players[0].FoundsTeam(name), world.Players[1]);
        Finds(ben, $"{ada.Team!.Id}").Presses(AskToJoin);
        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Presses("Accept").Hits(Key.Escape);
        // Ben has to close the box about his acceptance before his view of the team can be read.
        ben.WaitsToRead("TEAM.ACCEPTED_TEAM.MESSAGE").Presses("Ok").WaitsToRead("TEAM.TEAM_VIEW.MEMBERS", 2, 30);
        return (ada.WaitsToRead("TEAM.TEAM_VIEW.MEMBERS", 2, 30), ben);
    }
}
