using Tarvo.Engine.UI;
using Tarvo.Game.Shell;
using Tarvo.Game.Teams;
using Tarvo.LocalServer.Teams;

namespace Tarvo.Tests.Game.Teams;

public sealed class TeamJoiningTests : TeamScreenTest
{
    [Fact]
    public void A_leader_who_was_away_hears_at_the_next_sign_in_who_wants_to_join()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1]);
        var id = ada.Team!.Id;
        ada.Do(ada.Engine.Quit);
        Finds(ben, $"{id}").Presses(AskToJoin).Waits(0.5);

        ada.Restarts().InLobby().WaitsForToast("TEAM.TOAST.REQUEST", ben.Name);
        ada.Presses("ToastAction").Presses("Accept");

        ben.WaitsToRead("TEAM.ACCEPTED_TEAM.MESSAGE");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_word_of_a_request_to_join_leads_to_it_from_the_open_view_of_the_team(bool isEditing)
    {
        using var world = new World(players: 2);
        var (ben, ada) = (world.Players[0].InLobby(), world.Players[1].FoundsTeam());
        if (isEditing) ada.Presses("TEAM.TEAM_VIEW.EDIT");
        ben.JoinsTeamOf(ada);

        ada.WaitsForToast("TEAM.TOAST.REQUEST", ben.Name).Presses("ToastAction").Presses("Accept").WaitsForToast("TEAM.REQUEST_ACCEPTED", ben.Name);

        ben.WaitsForToast("TEAM.ACCEPTED_TEAM.MESSAGE");
    }

    [Fact]
    public void A_lost_connection_brings_no_second_word_of_a_request_to_join()
    {
        using var world = new World(players: 2);
        var (ben, ada) = (world.Players[0].InLobby(), world.Players[1].FoundsTeam());
        ben.JoinsTeamOf(ada);
        ada.WaitsForToast("TEAM.TOAST.REQUEST", ben.Name).Waits(6);

        ada.DropsAndReconnects().WaitsFor(Menus.MainLobby);

        Assert.False(ada.Waits(1).Reads("TEAM.TOAST.REQUEST", ben.Name));
    }

    [Fact]
    public void Who_is_accepted_while_away_reads_it_afterwards()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1].InLobby());
        ben.JoinsTeamOf(ada).Do(ben.Engine.Quit).Waits(1);

        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Presses("Accept").Waits(1);

        ben.Restarts().InLobby().WaitsToRead($"{ada.Name} has let you into the team. Say hello in the chat!");
    }

    [Fact]
    public void A_leader_who_lets_a_friend_in_is_told_once()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        ada.Befriends(ben.OnServer).FoundsTeam();
        ben.JoinsTeamOf(ada);
        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Waits(15);
        List<string> toasts = [];
        ada.Ask(() => InGameNotification.Instance).OnSlide += toast =>
        {
            if (toast != null) toasts.Add(toast.Text);
        };

        ada.Presses("Accept").Waits(15);

        Assert.Single(toasts);
    }

    [Fact]
    public void Who_is_accepted_elsewhere_reads_it_in_the_lobby_and_has_nothing_left_to_look_at()
    {
        using var world = new World(players: 3);
        var (ada, ben, cem) = (world.Players[0].FoundsTeam("Aces"), world.Players[1].FoundsTeam("Kings"), world.Players[2].InLobby());
        cem.JoinsTeamOf(ada);
        ben.LooksAt(cem.OnServer).Presses("MINI_PROFILE.INVITE_TEAM");
        world.Until(() => cem.The<TeamNotificationBadge>().IsOn);

        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Presses("Accept");

        cem.WaitsForToast("TEAM.ACCEPTED_TEAM.MESSAGE");
        Assert.False(cem.The<TeamNotificationBadge>().IsOn, "The invitation is void");
        Assert.False(cem.Restarts().InLobby().The<TeamNotificationBadge>().IsOn, "The own arrival is no news");
    }

    [Fact]
    public void A_player_who_has_just_left_is_told_why_an_open_team_refuses_and_may_try_again()
    {
        using var world = new World();
        var ada = world.Player.JoinsAnyTeam();
        var id = ada.Team!.Id;
        ada.Presses("TEAM.TEAM_VIEW.LEAVE").Presses("Ok").WaitsToRead("TEAM.NOTIFICATIONS.LEAVE_TEAM_RESULT.SUCCESS");

        Finds(ada, $"{id}").Presses(Join);
        world.Until(() => ada.Texts.Any(text => text.StartsWith("You've just left")));
        world.Wait(1800, frame: 30);
        ada.Presses(Join).WaitsToRead("TEAM.TEAM_VIEW.LEAVE");
        Assert.False(ada.Waits(1).Sees(Menus.InfoBox), "Only a leader's answer is news");
    }

    [Fact]
    public void Who_has_asked_to_join_comes_in_when_the_team_opens_to_everybody()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1]);
        Finds(ben, $"{ada.Team!.Id}").Presses(AskToJoin).Waits(0.5);

        ada.Presses("TEAM.TEAM_VIEW.EDIT").Presses("TEAM.TEAM_TYPE.PUBLIC").Presses("SaveTeam");

        ben.WaitsToRead("TEAM.ACCEPTED_TEAM.MESSAGE");
        ada.WaitsToRead("TEAM.TEAM_VIEW.MEMBERS", 2, 30);
    }

    [Fact]
    public void Who_has_just_left_a_team_reads_at_once_why_no_other_can_be_joined()
    {
        using var world = new World();
        var ada = world.Player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.LEAVE").Presses("Ok");
        ada.WaitsForToast("TEAM.NOTIFICATIONS.LEAVE_TEAM_RESULT.SUCCESS");

        ada.OpensTeams().Presses("TEAM_LIST.QUICK_JOIN").Waits(1);

        Assert.True(ada.Reads("TEAM.NOTIFICATIONS.JOIN_TEAM_RESULT.LEAVE_PENALTY", "29 minutes"));
    }

    [Fact]
    public void A_team_that_has_ended_while_somebody_looked_at_it_can_no_longer_be_joined()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1]);
        Finds(ben, $"{ada.Team!.Id}").PlaceOf(AskToJoin);
        ada.Presses("TEAM.TEAM_VIEW.LEAVE").Presses("Ok").Waits(0.5);

        ben.Presses(AskToJoin).WaitsToRead("TEAM.TEAM_VIEW.NOT_FOUND");

        Assert.False(ben.CanPress(AskToJoin));
    }

    [Fact]
    public void Who_gets_no_answer_can_soon_press_join_again()
    {
        using var world = new World();
        var ada = world.Player.InLobby();
        var open = world.Server.Get<TeamRegister>().All.First(team => !team.IsPrivate);
        Finds(ada, open.Name).PlaceOf(Join);
        world.Network.Links[^1].LoseNext();

        ada.Presses(Join).WaitsForToast("SOMETHING_WENT_WRONG");

        Assert.True(ada.CanPress(Join) && IsOn(ada, Join));
        ada.Presses(Join).WaitsToRead("TEAM.TEAM_VIEW.LEAVE");
    }

    [Fact]
    public void Who_is_let_into_one_team_while_joining_another_is_told_so()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1].InLobby());
        ben.JoinsTeamOf(ada);
        Finds(ben, world.Server.Get<TeamRegister>().All.First(team => !team.IsPrivate).Name);
        var (join, accept) = (ben.PlaceOf(Join), ada.Presses("TEAM.TEAM_VIEW.REQUESTS").PlaceOf("Accept"));
        world.Network.Delay = 0.3;

        ada.PressesAt(accept);
        ben.PressesAt(join);

        ben.WaitsToRead("TEAM.ACCEPTED_TEAM.MESSAGE");
    }

    [Fact]
    public void Who_presses_join_after_the_team_has_closed_its_doors_sees_that_the_leaders_are_asked()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1]);
        ada.Team!.IsPrivate = false;
        Finds(ben, $"{ada.Team.Id}").PlaceOf(Join);
        ada.Team.IsPrivate = true;

        ben.Presses(Join).WaitsToRead(AskToJoin);

        Assert.Single(ada.Team.Requests);
    }

    [Fact]
    public void Who_has_joined_another_team_no_longer_stands_on_the_open_list_of_requests()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1]);
        Finds(ben, $"{ada.Team!.Id}").Presses(AskToJoin).Waits(0.5);
        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Waits(0.5);
        Assert.True(IsOn(ada, "Accept"));

        ben.Hits(Key.Escape).Presses("TEAM_LIST.QUICK_JOIN").WaitsToRead("TEAM.TEAM_VIEW.LEAVE");

        Assert.False(IsOn(ada, "Accept"));
    }

    [Fact]
    public void Answered_requests_keep_their_places_while_the_leader_goes_down_the_list()
    {
        using var world = new World(players: 3);
        var ada = world.Player.FoundsTeam();
        foreach (var other in world.Players.Skip(1)) other.InLobby().JoinsTeamOf(ada);
        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Presses("Accept").Waits(1);

        ada.Presses(Rows().Last()).Waits(1);

        Assert.Equal(2, Rows().Count());

        IEnumerable<Button> Rows() => ada.All<Button>().Where(button => button.Object.Name == "Decline");
    }

    [Fact]
    public void A_request_for_which_the_team_has_no_place_can_still_be_declined()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1]);
        Finds(ben, $"{ada.Team!.Id}").Presses(AskToJoin).Waits(0.5);
        world.Server.Get<TeamRegister>().Change(numbers => numbers with { Capacity = 1 });

        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Presses("Accept").WaitsForToast("TEAM.NOTIFICATIONS.TEAM_REQUEST_RESULT.TEAM_FULL");
        ada.Presses("Decline").Waits(0.5);

        Assert.Empty(ada.Team!.Requests);
    }

    [Fact]
    public void A_leader_whose_answer_was_refused_is_not_told_of_it_again_when_the_player_has_joined_another_team()
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1]);
        Finds(ben, $"{ada.Team!.Id}").Presses(AskToJoin).Waits(0.5);
        world.Server.Get<TeamRegister>().Change(numbers => numbers with { Capacity = 1 });
        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Presses("Accept").WaitsForToast("TEAM.NOTIFICATIONS.TEAM_REQUEST_RESULT.TEAM_FULL").Waits(10);

        world.Server.Get<TeamRegister>().Change(numbers => numbers with { Capacity = 50 });
        ben.Hits(Key.Escape).Presses("TEAM_LIST.QUICK_JOIN").WaitsToRead("TEAM.TEAM_VIEW.LEAVE");

        Assert.False(ada.Waits(0.5).Reads("TEAM.REQUEST_ACCEPTED", ben.Name));
    }

    [Fact]
    public void Who_is_declined_while_looking_at_the_team_can_ask_again_at_once()
    {
        using var world = new World(players: 2);
        var ada = world.Players[0].FoundsTeam();
        var ben = Finds(world.Players[1], $"{ada.Team!.Id}").Presses(AskToJoin).Waits(0.5);
        Assert.False(IsOn(ben, AskToJoin));

        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Presses("Decline").Waits(0.5);

        Assert.True(IsOn(ben, AskToJoin));
    }

    [Fact]
    public void A_request_that_another_leader_has_declined_is_gone()
    {
        using var world = new World(players: 3);
        var (ada, ben) = Team(world);
        ada.OpensOptionsOf(ben.OnServer.Id).Presses("TEAM.MEMBER_OPTIONS.PROMOTE").Presses("Ok");
        world.Players[2].InLobby().JoinsTeamOf(ada);
        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Waits(0.5);
        var waiting = ada.Team!.Requests.Count;

        ada.Presses("Decline").Waits(0.5);

        ben.Presses("TEAM.TEAM_VIEW.REQUESTS").Waits(0.5);
        Assert.Equal(waiting - 1, ben.All<Button>().Count(button => button.Object.Name == "Decline"));
    }

    [Fact]
    public void Once_one_leader_has_let_somebody_in_the_other_is_no_longer_told_of_the_request()
    {
        using var world = new World(players: 3);
        var (ada, ben) = Team(world);
        ada.OpensOptionsOf(ben.OnServer.Id).Presses("TEAM.MEMBER_OPTIONS.PROMOTE").Presses("Ok");
        ben.EscapesToLobby().Waits(10);
        var cem = Finds(world.Players[2], $"{ada.Team!.Id}").Presses(AskToJoin);
        ben.WaitsForToast("TEAM.TOAST.REQUEST", cem.Name);

        ada.Presses("TEAM.TEAM_VIEW.REQUESTS").Presses("Accept").Waits(1);

        Assert.Null(ben.Ask(() => InGameNotification.Instance.Current));
    }
}
