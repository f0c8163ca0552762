using Tarvo.Engine.UI;
using Tarvo.Game.Shell;
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Teams;
using Tarvo.LocalServer.Teams;

namespace Tarvo.Tests.Game.Teams;

public sealed class TeamInvitationTests : TeamScreenTest
{
    [Fact]
    public void An_invitation_from_a_profile_leads_into_a_team_whose_endless_texts_were_cut()
    {
        var endless = string.Concat(Enumerable.Repeat("<b>[0]W", 1500));
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(endless), world.Players[1].InLobby());
        ada.Presses("TEAM.TEAM_VIEW.EDIT").Presses("CREATE_TEAM.DESCRIPTION").Types(endless).Presses("SaveTeam").Waits(1);

        ada.Opens(Menus.MiniProfile, new MiniProfile.Args(ben.OnServer.Id, MiniProfile.TABS.INFO)).Presses("MINI_PROFILE.INVITE_TEAM");
        world.Until(() => ben.The<TeamNotificationBadge>().IsOn);
        ben.OpensTeams().Presses("Accept").WaitsToRead("TEAM.TEAM_VIEW.MEMBERS", 2, 30);

        Assert.Equal((endless[..64], endless[..256]), (ben.Team!.Name, ben.Team.Description));
        Assert.Contains(endless[..256], ben.Texts);
    }

    [Fact]
    public void An_invitation_is_announced_and_appears_on_the_list_that_is_open_until_it_is_declined()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam("Aces"), world.Players[1].InLobby().OpensTeams());
        ada.LooksAt(ben.OnServer).Presses("MINI_PROFILE.INVITE_TEAM");
        Assert.False(ben.Presses("Decline").Waits(0.5).CanPress("Decline"));
        Assert.False(world.Server.Get<TeamRegister>().IsInvited(ben.OnServer));
        Assert.False(ben.Waits(6).Reads("TEAM.TOAST.INVITE"), "Announced after it was declined");

        ada.Presses("MiniProfile/Close").LooksAt(ben.OnServer).Presses("MINI_PROFILE.INVITE_TEAM");

        ben.WaitsForToast("TEAM.TOAST.INVITE").Presses("Accept").WaitsToRead("TEAM.TEAM_VIEW.MEMBERS", 2, 30);
    }

    [Fact]
    public void The_mark_of_an_invitation_goes_with_its_team()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1].InLobby());
        ada.LooksAt(ben.OnServer).Presses("MINI_PROFILE.INVITE_TEAM");
        world.Until(() => ben.The<TeamNotificationBadge>().IsOn);

        ada.Do(new LeaveTeamRequest().Send);

        world.Until(() => !ben.The<TeamNotificationBadge>().IsOn);
    }

    [Fact]
    public void An_invitation_searches_for_nothing_that_the_player_is_still_typing()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1].OpensTeams());
        ben.Presses("TEAM_LIST.SEARCH.HINT").Types("zz");

        ada.LooksAt(ben.OnServer).Presses("MINI_PROFILE.INVITE_TEAM");

        ben.PlaceOf("Accept");
    }

    [Fact]
    public void Who_is_let_into_a_team_is_no_longer_offered_the_invitations_of_others()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1].InLobby().OpensTeams());
        ada.LooksAt(ben.OnServer).Presses("MINI_PROFILE.INVITE_TEAM");
        ben.PlaceOf("Accept");

        var register = world.Server.Get<TeamRegister>();
        var team = register.All.First(team => team != ada.Team);
        register.Decide(team, new JoinRequest(1, ben.OnServer.Id, 0), isAccepted: true, by: register.Members(team).First());

        Assert.False(ben.Waits(1).CanPress("Accept"));
        Assert.False(ben.Reads("TEAM.TOAST.INVITE"));
    }

    [Theory]
    [InlineData("TEAM_LIST.CREATE")]
    [InlineData("TeamInfo")]
    public void The_word_of_an_invitation_leads_to_it_from_a_search_and_from_what_covers_the_list(string cover)
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1].OpensTeams());
        ben.Presses("TEAM_LIST.SEARCH.HINT").Types("Kozlar").Hits(Key.Enter).Waits(1).Presses(cover);
        ada.LooksAt(ben.OnServer).Presses("MINI_PROFILE.INVITE_TEAM");

        ben.WaitsForToast("TEAM.TOAST.INVITE").Presses("ToastAction").Presses("Accept");
    }

    [Fact]
    public void Who_has_asked_to_join_and_is_invited_comes_in()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1]);
        Finds(ben, $"{ada.Team!.Id}").Presses(AskToJoin);

        ada.LooksAt(ben.OnServer).Presses("MINI_PROFILE.INVITE_TEAM");

        ben.WaitsToRead("TEAM.ACCEPTED_TEAM.MESSAGE");
    }

    [Fact]
    public void Who_invites_a_friend_hears_and_sees_when_they_come()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        ada.Befriends(ben).FoundsTeam().LooksAt(ben.OnServer).Presses("MINI_PROFILE.INVITE_TEAM").WaitsToRead("MINI_PROFILE.INVITED");

        ben.OpensTeams().Presses("Accept");

        ada.WaitsForToast("TEAM.TEAM_INFORM.ADD", ben.Name).WaitsToRead("MINI_PROFILE.SHOW_TEAM");
    }

    [Fact]
    public void Whoever_invites_a_player_who_has_just_joined_a_team_sees_which()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1].OpensTeams());
        var (join, invite) = (ben.PlaceOf("TEAM_LIST.QUICK_JOIN"), ada.LooksAt(ben.OnServer).PlaceOf("MINI_PROFILE.INVITE_TEAM"));
        ben.PressesAt(join);

        ada.PressesAt(invite).Waits(0.5);

        Assert.True(ada.Reads("MINI_PROFILE.SHOW_TEAM"));
    }
}
