using Tarvo.Engine.UI;
using Tarvo.Game.Shell;
using Tarvo.Game.Teams;

namespace Tarvo.Tests.Game.Teams;

public sealed class TeamFormTests : TeamScreenTest
{
    [Fact]
    public void Whoever_founds_a_team_asks_for_the_others_only_once()
    {
        using var world = new World();
        var lists = 0;
        world.Player.InLobby().Do(() => TeamChannels.OnGetTeams.AddListener(_ => lists++));

        world.Player.FoundsTeam();

        Assert.Equal(1, lists);
    }

    [Fact]
    public void A_team_changes_its_first_name_at_any_time_and_the_next_one_after_a_month()
    {
        using var world = new World();
        var ada = world.Player.FoundsTeam("Aces").LengthensTeamName("!").WaitsToRead("Aces!");

        Assert.Contains("30 days", ada.Presses("TEAM.TEAM_VIEW.EDIT").Waits(1).Texts);
        ada.Presses("CREATE_TEAM.NAME").Types("?").Presses("SaveTeam");

        Assert.Equal("Aces!", ada.WaitsToRead("TEAM.NOTIFICATIONS.CREATE_TEAM.NO_CHANGE").Team!.Name);
    }

    [Fact]
    public void The_form_refuses_a_short_name_and_waits_behind_the_store_for_the_fee()
    {
        using var world = new World();
        var ada = world.Player.OpensTeams().Presses("TEAM_LIST.CREATE").Presses("CREATE_TEAM.NAME").Types(" Ac").Presses("CreateTeam");
        ada.WaitsToRead("TEAM.NOTIFICATIONS.CREATE_TEAM.NAME_OUT_OF_LIMITS", 3, 64);

        ada.Has(money: 99).Presses("CREATE_TEAM.NAME").Types("es").Presses("CreateTeam").WaitsFor(Menus.Store).Waits(0.5);
        Assert.False(ada.CanPress("CreateTeam"));
        ada.Hits(Key.Escape).Has(money: 100).Presses("CREATE_TEAM.CHANGE_LOGO").Presses("Logo7").Presses("EDIT_AVATAR.CONFIRM");
        ada.OnServer.Profile.Money = 0;
        ada.Presses("CreateTeam").Waits(1).Has(money: 100).Presses("CreateTeam").WaitsFor(Menus.TeamView);

        Assert.Equal(("Aces", 7, 0), (ada.Team!.Name, ada.Team.Logo, ada.Wealth.Money));
    }

    [Fact]
    public void A_begun_form_knows_the_level_that_the_player_has_reached_since()
    {
        using var world = new World();
        var ada = world.Player.OpensTeams().Presses("TEAM_LIST.CREATE").Presses("CREATE_TEAM.NAME").Types("Aces")
            .Presses("CreateTeamMenu/Close");

        ada.Has(level: 30).Presses("TEAM_LIST.CREATE").Waits(0.5);

        Assert.Equal(30, ada.The<Slider>().Most);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_form_for_a_new_team_closes_when_another_has_let_the_player_in(bool isSent)
    {
        using var world = new World(players: 2);
        var (ada, ben) = (world.Players[0].FoundsTeam(), world.Players[1]);
        Finds(ben, $"{ada.Team!.Id}").Presses(AskToJoin).Hits(Key.Escape).Presses("TEAM_LIST.CREATE").Presses("CREATE_TEAM.NAME").Types("Kings");
        var (accept, create) = (ada.Presses("TEAM.TEAM_VIEW.REQUESTS").PlaceOf("Accept"), ben.PlaceOf("CreateTeam"));
        world.Network.Delay = 0.3;

        ada.PressesAt(accept);
        if (isSent) ben.PressesAt(create);

        Assert.False(ben.Waits(2).CanPress("CreateTeam"));
    }
}
