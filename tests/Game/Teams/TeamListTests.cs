/*
 * Plays a simulated player through the list of teams and checks what the screen shows after a
 * search, a refresh, a late answer or a change of role. Each test builds its own World, chains
 * steps on a player and uses world.Until to wait for rows that arrive with a server answer. Finds
 * and Team come from the base class.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Teams.Screens;

namespace Tarvo.Tests.Game.Teams;

public sealed class TeamListTests : TeamScreenTest
{
    [Theory]
    [InlineData("english", "Our door is open to everyone.")]
    [InlineData("turkish", "Kapımız herkese açık.")]
    public void A_computer_team_has_its_motto_in_the_language_of_the_reader(string language, string motto)
    {
        using var world = new World(client: new(language));

        Assert.True(Finds(world.Player.InLobby().Has(level: 30), "Mahalle").Waits(1).Reads(motto));
    }

    [Fact]
    public void A_search_works_again_after_the_list_was_refreshed_without_it()
    {
        using var world = new World();
        var ada = world.Player.OpensTeams();
        Search();

        ada.Hits(Key.Backspace).Presses("Refresh");
        world.Until(() => ada.All<TeamInfoItem>().Count() > 1);
        // The field was emptied without Enter and the refresh brought several rows, so no search
        // may be left over here; the second Search() then has to narrow the list again.
        Assert.False(ada.CanPress("ClearSearch"));
        Search();

        void Search()
        {
            ada.Presses("TEAM_LIST.SEARCH.HINT").Types("h").Hits(Key.Enter);
            world.Until(() => ada.All<TeamInfoItem>().Count() == 1);
            Assert.True(ada.CanPress("Search"));
        }
    }

    [Fact]
    public void The_answer_to_a_search_that_was_emptied_meanwhile_is_not_shown()
    {
        using var world = new World();
        var ada = world.Player.OpensTeams().Presses("TEAM_LIST.SEARCH.HINT").Types("zz");
        world.Network.Delay = 0.4;

        ada.Hits(Key.Enter).Waits(0.3).Presses("ClearSearch");

        // Ends at whichever comes first, the empty result for "zz" or the full list, so a late
        // answer that is shown is caught by the assert below.
        world.Until(() => ada.Reads("TEAM_LIST.EMPTY") || ada.All<TeamInfoItem>().Count() > 1);
        Assert.False(ada.Reads("TEAM_LIST.EMPTY"));
    }

    [Fact]
    public void The_list_of_teams_stays_whole_when_the_own_role_changes()
    {
        using var world = new World(players: 2);
        var (ada, ben) = Team(world);
        ben.Hits(Key.Escape).Presses("TeamBattleButtonContainer").Presses("TEAM_EVENTS.TEAMS").Presses("TEAM.TEAM_VIEW.OTHER_TEAMS");
        world.Until(() => ben.All<TeamInfoItem>().Count() > 1);

        ada.OpensOptionsOf(ben.OnServer.Id).Presses("TEAM.MEMBER_OPTIONS.PROMOTE").Presses("Ok").Waits(0.5);

        Assert.True(ben.All<TeamInfoItem>().Count() > 1);
    }
}
