using Tarvo.Engine.UI;
using Tarvo.Game.Leaderboards;
using Tarvo.Game.Settings;
using Tarvo.Game.Shell;
using Tarvo.Game.Teams;
using Tarvo.Game.Teams.Screens;
using Tarvo.Game.Widgets;
using Tarvo.LocalServer.Economy;
using Tarvo.LocalServer.Teams;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Teams;

public sealed class TeamEventTests : TeamScreenTest
{
    /// <summary>When the computer players of each team have won cups. Their luck depends on the week, so it is always the same one.</summary>
    static World LateInTheWeek() => new(start: new(2030, 1, 6, 22, 0, 0, TimeSpan.Zero));

    /// <summary>The player has won a cup, and the team needs no more for any chest.</summary>
    internal static TestPlayer BeforeOpenChests(World world)
    {
        world.Server.Get<TeamEvents>().Change(numbers => numbers with { Chests = [.. numbers.Chests.Select(chest => chest with { Cups = 1 })] });
        var ada = world.Player.JoinsAnyTeam().Hits(Key.Escape).DealsBestCards().JoinsTable(GAME_TYPES.BIDDING).HurriesToEnd();
        return ada.Restarts().InLobby().Presses("TeamChestButtonContainer");
    }

    [Fact]
    public void A_won_game_moves_the_battle_and_lets_the_winner_open_a_chest()
    {
        using var world = LateInTheWeek();
        var ada = world.Player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.EVENTS").Presses("TEAM_EVENTS.CHEST");
        ada.Presses("Chest1/TEAM_CHEST.CLAIM").WaitsToRead("TEAM_CHEST.NEED_TO_CONTRIBUTE").Hits(Key.Escape).Hits(Key.Escape);
        var events = world.Server.Get<TeamEvents>();

        ada.DealsBestCards().JoinsTable(GAME_TYPES.BIDDING).HurriesToEnd();
        Assert.True(events.CupsOf(ada.OnServer) > 0);

        var cups = events.Ranking(ada.Team!).Sum(row => row.Cups);
        ada.Opens(Menus.TeamEvents, TeamEventType.Battle).WaitsToRead($"{cups}").Presses("TEAM_EVENTS.CHEST").WaitsToRead($"{cups}/600");
        ada.Presses("Chest1/TEAM_CHEST.CLAIM").SitsThroughClaim();
        Assert.False(ada.CanPress("Chest1/TEAM_CHEST.CLAIM"));

        var wealth = ada.Wealth;
        ada.Do(new TeamChestClaimRequest(1).Send).Do(new TeamChestClaimRequest(4).Send).Waits(0.5);
        Assert.Equal(wealth, ada.Wealth); // one was opened already, and for the other the team lacks cups
    }

    [Fact]
    public void The_way_back_from_a_rival_leads_over_the_events_to_the_own_team()
    {
        const string own = "TEAM.TEAM_VIEW.LEAVE";
        using var world = LateInTheWeek();
        var ada = world.Player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.EVENTS").Presses("TEAM_EVENTS.BATTLE").Waits(1);
        var rival = ada.All<PodiumPlace>()
            .First(place => place.Object.AllInChildren<Label>().All(label => label.Text != ada.Team!.Name));
        ada.Presses(rival.Object.AllInChildren<TeamPhoto>().Single()).Waits(1);
        Assert.False(ada.Reads(own));

        Assert.Equal(Menus.TeamEvents, FrontAfterEscape());
        Assert.Equal(Menus.TeamView, FrontAfterEscape());
        Assert.True(ada.Reads(own));
        Assert.Equal(Menus.MainLobby, FrontAfterEscape());

        Menus FrontAfterEscape() => ada.Hits(Key.Escape).Waits(1).Ask(() => MenuManager.FrontMenu!.Menu);
    }

    [Fact]
    public void An_open_battle_follows_the_cups_of_the_teams()
    {
        using var world = LateInTheWeek();
        var ada = world.Player.InLobby().Opens(Menus.TeamEvents, TeamEventType.Battle).Waits(3);
        var before = string.Join(' ', ada.The<TeamEventsMenu>().Object.AllInChildren<PodiumPlace>().SelectMany(TextsOn));

        world.Wait(3600, frame: 5);

        Assert.NotEqual(before, string.Join(' ', ada.The<TeamEventsMenu>().Object.AllInChildren<PodiumPlace>().SelectMany(TextsOn)));

        static IEnumerable<string> TextsOn(PodiumPlace place) => place.Object.AllInChildren<Label>().Select(label => label.Text);
    }

    [Fact]
    public void Two_chests_that_are_claimed_in_one_go_both_show_their_prizes()
    {
        using var world = LateInTheWeek();
        var ada = BeforeOpenChests(world);
        var (first, second) = (ada.PlaceOf("Chest1/TEAM_CHEST.CLAIM"), ada.PlaceOf("Chest2/TEAM_CHEST.CLAIM"));
        world.Network.Delay = 0.2;

        ada.PressesAt(first).PressesAt(second).WaitsFor(Menus.RewardClaim).Waits(2.7).SitsThroughClaim();

        Assert.False(ada.CanPress("Chest2/TEAM_CHEST.CLAIM"));
    }

    [Fact]
    public void A_chest_that_is_drawn_anew_before_the_answer_is_claimed_once()
    {
        using var world = LateInTheWeek();
        var ada = BeforeOpenChests(world);
        var (chest, answers) = (ada.PlaceOf("Chest1/TEAM_CHEST.CLAIM"), 0);
        ada.Do(() => TeamChannels.OnTeamChestClaim.AddListener(_ => answers++));
        world.Network.Delay = 1;

        ada.Do(new TeamChestProgressRequest().Send).Waits(1).PressesAt(chest).Waits(1.3).PressesAt(chest).Waits(4);

        Assert.Equal(1, answers);
    }

    [Fact]
    public void A_chest_that_the_team_has_reached_stays_open_when_a_winner_goes()
    {
        using var world = new World(players: 2, start: World.Noon);
        var (ada, ben) = Team(world);
        var events = world.Server.Get<TeamEvents>();
        foreach (var member in world.Players)
            member.Hits(Key.Escape).DealsBestCards().JoinsTable(GAME_TYPES.BIDDING).HurriesToEnd().EscapesToLobby();
        var cups = world.Players.Sum(member => events.CupsOf(member.OnServer));
        events.Change(numbers => numbers with { Chests = [numbers.Chests[0] with { Cups = cups }] });

        ben.Do(new LeaveTeamRequest().Send);

        ada.Restarts().InLobby().Presses("TeamChestButtonContainer").WaitsToRead($"{cups}/{cups}");
        ada.Presses("Chest1/TEAM_CHEST.CLAIM").SitsThroughClaim();
    }

    [Fact]
    public void A_new_team_is_on_the_battle_s_board_before_its_first_cup()
    {
        using var world = LateInTheWeek();

        world.Player.FoundsTeam("Newcomers").Presses("TEAM.TEAM_VIEW.EVENTS").Waits(3);

        Assert.Contains(world.Player.The<TeamEventsMenu>().Object.AllInChildren<RankMark>(),
            mark => mark.Object.Parent!.AllInChildren<Label>().Any(label => label.Text == "Newcomers"));
    }

    [Theory]
    [InlineData(TeamEventType.Battle, FeatureName.TeamBattle)]
    [InlineData(TeamEventType.Chest, FeatureName.TeamChest)]
    public void A_player_below_the_level_of_an_event_sees_the_padlock_until_a_level_up(TeamEventType type, FeatureName feature)
    {
        using var world = LateInTheWeek();
        var ada = world.Player.JoinsAnyTeam();
        ada.Do(() => GameManager.OnlineGameSettings!.FeatureQualifications[feature] = new(long.MaxValue, RequiredLevel: 2));

        ada.Opens(Menus.TeamEvents, type).Waits(60);
        Assert.True(ada.Reads("LOCKED_FEATURE.REQUIRED_LEVEL", 2));

        world.Server.Get<Levels>().Change(numbers => numbers with { PerLevel = 51 });
        for (var game = 0; game < 2; game++) world.Server.Get<Levels>().FinishedGame(ada.OnServer, hasWon: true);
        Assert.False(ada.Waits(3).Reads("LOCKED_FEATURE.REQUIRED_LEVEL", 2));
        Assert.NotEmpty(ada.The<TeamEventsMenu>().Object.AllInChildren<RankMark>());
    }

    [Theory]
    [InlineData("2030-01-06T22:00Z")]
    [InlineData("2030-01-07T00:05Z")] // a new week: computer players have no cups yet either
    public void The_only_person_of_a_team_is_the_first_also_without_a_cup(string start)
    {
        using var world = new World(start: DateTimeOffset.Parse(start));
        world.Player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.EVENTS").Presses("TEAM_EVENTS.CHEST").Waits(1);

        Assert.Equal("1", Assert.Single(world.Player.The<TeamEventsMenu>().Object.AllInChildren<RankMark>()
            .Select(mark => mark.Object.InChildren<Label>()!.Text), place => place != "–"));
    }

    [Fact]
    public void Members_with_as_many_cups_stand_on_one_place_with_its_prize()
    {
        using var world = new World(players: 2, start: World.Noon);
        var (ada, _) = Team(world);
        foreach (var member in world.Players)
            member.Hits(Key.Escape).DealsBestCards().JoinsTable(GAME_TYPES.BIDDING).HurriesToEnd().EscapesToLobby();

        ada.Opens(Menus.TeamEvents, TeamEventType.Chest).Waits(2);

        var rows = ada.The<TeamEventsMenu>().Object.AllInChildren<RankMark>()
            .Select(mark => string.Join(' ', mark.Object.Parent!.AllInChildren<Label>().Select(label => label.Text)));
        Assert.Equal(2, rows.Count(row => row.StartsWith("1 ") && row.Contains("$25,000")));
    }

    [Fact]
    public void A_new_week_starts_the_countdown_the_cups_and_the_chests_anew()
    {
        using var world = LateInTheWeek();
        var ada = world.Player.JoinsAnyTeam().Hits(Key.Escape).DealsBestCards().JoinsTable(GAME_TYPES.BIDDING).HurriesToEnd();
        ada.Restarts().InLobby().Presses("TeamChestButtonContainer").Presses("Chest1/TEAM_CHEST.CLAIM").SitsThroughClaim();

        world.Wait(ada.Ask(() => GameManager.Account!.TeamConfig.CupRemainingTime) / 1000 + 120, frame: 60);

        ada.WaitsToRead("TEAM_EVENTS.ENDS_IN", "6 days 23 hours").WaitsToRead("0/600");
        Assert.True(ada.Reads("50"), "The first chest is locked again");
        Assert.Empty(ada.Ask(() => GameManager.Account!.TeamConfig.UserTeamEventChestClaimedIds));
        ada.Presses("TEAM_EVENTS.BATTLE").WaitsToRead("TEAM_EVENTS.BATTLE_EMPTY"); // no team has a place yet, or a prize
        Assert.True(ada.Presses("TeamEvents/Close").Waits(0.5).CanPress("TeamBattleButtonContainer"));
    }
}
