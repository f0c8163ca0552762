using Tarvo.Engine.UI;
using Tarvo.Game.Shell;
using Tarvo.Game.Social.Pages;
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Social.Statistics;
using Tarvo.LocalServer.Accounts;
using Tarvo.LocalServer.Social;
using Tarvo.Rules;
using static Tarvo.Game.Social.Statistics.StatisticItem.FIELDS;

namespace Tarvo.Tests.Game.Social;

public sealed class StatisticsTests() : WorldTest(new(players: 2))
{
    TestPlayer Ada => world.Players[0];
    TestPlayer Eve => world.Players[1];

    [Fact]
    public void Who_walks_out_of_a_game_has_lost_it_and_is_known_to_the_others()
    {
        Ada.SitsDown(GAME_TYPES.BIDDING);
        Eve.JoinsTable(GAME_TYPES.BIDDING);

        Ada.AsksToLeave().Presses("Ok").WaitsFor(Menus.MainLobby).Presses("MyProfile").Presses("MiniProfile/STATISTICS.TITLE");

        Assert.Equal(("1", "0", "0%", "L", "Bidding Batak"),
            (Shown(GAMES_PLAYED), Shown(GAMES_WON), Shown(WIN_RATE), Shown(LAST_GAMES), Shown(FAVORITE_GAME)));
        Eve.HurriesToEnd().Opens(Menus.Socilazing, new SocilazingMenu.Args(SocilazingMenu.TABS.RECENT_PLAYED)).Waits(1);
        Assert.Equal(3, Eve.All<RecentPlayedItem>().Count());
        Assert.Contains(Eve.All<RecentPlayedItem>(), row => row.DbId == Ada.OnServer.Id);
    }

    [Fact]
    public void Who_has_just_given_a_game_up_finds_its_players_in_a_list_that_was_empty_before()
    {
        var recent = new SocilazingMenu.Args(SocilazingMenu.TABS.RECENT_PLAYED);
        Ada.InLobby().Opens(Menus.Socilazing, recent).WaitsToRead("SOCIALIZING.NO_RECENT_PLAYERS");

        Ada.ClosesAll().JoinsTable(GAME_TYPES.SOLO).AsksToLeave().Presses("Ok").WaitsFor(Menus.MainLobby);
        Ada.Opens(Menus.Socilazing, recent).Waits(1);

        Assert.Equal(3, Ada.All<RecentPlayedItem>().Count());
    }

    [Fact]
    public void The_largest_fortune_is_remembered_when_it_is_spent()
    {
        Ada.InLobby().Has(chips: 2_000_000).JoinsTable(GAME_TYPES.SOLO, 250_000)
            .EscapesToLobby().Presses("MyProfile").Presses("MiniProfile/STATISTICS.TITLE");

        Assert.Equal("2,000,000", Shown(BIGGEST_AMOUNT));
    }

    [Fact]
    public void Chips_that_arrive_count_at_once_in_open_statistics()
    {
        Ada.InLobby().Presses("MyProfile").Presses("MiniProfile/STATISTICS.TITLE").Waits(0.5).Has(chips: 2_000_000).Waits(0.5);

        Assert.Equal("2,000,000", Shown(BIGGEST_AMOUNT));
    }

    [Fact]
    public void A_profile_that_is_open_at_the_table_follows_the_chips_of_its_player()
    {
        Ada.SitsDown(GAME_TYPES.BIDDING);
        Eve.JoinsTable(GAME_TYPES.BIDDING);
        Ada.LooksAt(Eve.OnServer);

        Eve.OnServer.Earn(chips: 123_456_789);

        Assert.Equal(Eve.OnServer.Profile.Chips, Ada.Waits(1).The<MiniProfile>().CurrentProfile!.Chip);
    }

    [Fact]
    public void An_open_comparison_goes_with_the_time()
    {
        Ada.InLobby().Opens(Menus.Statistics, new StatisticsMenu.Args(Ada.Computer(0).Id)).WaitsToRead("STATISTICS.WIN_RATE");

        Ada.Computer(0).Earn(chips: 123_456_789);

        Ada.Waits(31).WaitsToRead(Ada.Amount(Ada.Computer(0).Profile.Chips));
    }

    [Theory]
    [InlineData("STATISTICS.TITLE", Menus.Statistics)]
    [InlineData("MINI_PROFILE.SHOW_TEAM", Menus.TeamView)]
    public void Escape_leads_back_to_the_profile_that_opened_a_screen(string button, Menus screen)
    {
        Ada.InLobby().LooksAt(Ada.Computer(1)).Presses(button).WaitsFor(screen).Waits(0.5);

        Ada.Hits(Key.Escape).Waits(0.5);

        Assert.Equal((Menus.MiniProfile, Ada.Computer(1).Id), (Ada.Ask(() => MenuManager.CurrentMenu), Ada.The<MiniProfile>().DbId));
    }

    [Fact]
    public void A_comparison_stays_when_the_profile_over_it_is_of_an_account_that_goes()
    {
        var gone = Ada.InLobby().MeetsAbsentee("Gone");
        Ada.Opens(Menus.Statistics, new StatisticsMenu.Args(Ada.Computer(0).Id)).WaitsToRead("STATISTICS.WIN_RATE").LooksAt(gone).Waits(1);

        world.Server.Get<Deletion>().Delete(gone);

        Assert.True(Ada.Waits(31).Hits(Key.Escape).Waits(1).Reads("STATISTICS.WIN_RATE"));
    }

    [Fact]
    public void A_comparison_no_longer_offers_to_accept_a_request_that_was_declined_in_the_profile_over_it()
    {
        world.Server.Get<FriendRequests>().Ask(Eve.InLobby().OnServer, Ada.InLobby().OnServer);
        Ada.Opens(Menus.Statistics, new StatisticsMenu.Args(Eve.OnServer.Id)).WaitsToRead("MINI_PROFILE.ACCEPT");

        Ada.LooksAt(Eve.OnServer).Presses("MiniProfile/SOCIALIZING.REJECT").Hits(Key.Escape).Waits(1);

        Assert.False(Ada.Reads("MINI_PROFILE.ACCEPT"));
    }

    [Fact]
    public void A_press_on_whom_the_player_compares_with_lets_them_choose_another()
    {
        Ada.InLobby().BefriendsComputers(2).Opens(Menus.Statistics, new StatisticsMenu.Args(Ada.Computer(0).Id));

        Ada.Presses("Statistics/Elif").Presses("ChooseBuddy/Deniz").WaitsToRead("STATISTICS.WIN_RATE");

        Assert.True(Ada.CanPress("Statistics/Deniz"));
    }

    /// <summary>What the card says below its title.</summary>
    string Shown(StatisticItem.FIELDS field)
    {
        Ada.WaitsToRead($"STATISTICS.{field}");
        var card = Ada.All<StatisticItem>().Single(card => card.Field == field);
        return string.Concat(card.Object.AllInChildren<Label>().Skip(1).Select(label => label.Text));
    }
}
