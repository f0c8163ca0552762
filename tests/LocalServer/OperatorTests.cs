using Tarvo.Game.Shell;
using Tarvo.LocalServer;
using Tarvo.LocalServer.Economy;
using Tarvo.Rules;

namespace Tarvo.Tests.LocalServer;

public sealed class OperatorTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void The_operator_sets_a_players_level_wealth_and_mute()
    {
        var player = world.Player.InLobby().OnServer;

        foreach (var (what, amount) in new[] { ("level", 9), ("chips", 40), ("money", 2), ("mute", 5), ("chips", -1) })
            world.Server.Operator.Run(FormattableString.Invariant($"{what} {player.Id} {amount}"));
        world.Wait(0.2);

        Assert.Equal((9, 40, 2), (player.Profile.Level, player.Profile.Chips, player.Profile.Money));
        Assert.True(world.Player.Ask(() => GameManager.Account.IsMuted));
        Assert.Equal(9, world.Player.Ask(() => GameManager.Account.DailyReward.Level)); // else the bonus pays more than it shows
    }

    [Fact]
    public void A_guest_gets_a_name_from_the_operator_that_friends_see_at_once()
    {
        using var both = new World(players: 2);
        var (ada, bora) = (both.Players[0].InLobby(), both.Players[1].InLobby());
        ada.Befriends(bora.OnServer);

        bora.Hears($"name {bora.OnServer.Id}  Bora\u202E Demir ").Waits(1);

        Assert.True(ada.Waits(1).Reads("Bora Demir"), $"{ada}");
        Assert.True(bora.Reads("BORA DEMIR"), $"{bora}");
        Assert.Contains("25 letters", both.Server.Operator.Run($"name {bora.OnServer.Id} {new string('x', 26)}"));
        Assert.Contains("25 letters", both.Server.Operator.Run($"name {bora.OnServer.Id} \u202E"));
        Assert.Equal("Bora Demir", bora.Restarts().InLobby().Name);
    }

    [Fact]
    public void Whoever_has_the_highest_level_keeps_it_and_goes_on_playing()
    {
        var player = world.Player.InLobby().OnServer;
        world.Server.Operator.Run($"level {player.Id} {long.MaxValue}");

        for (var game = 0; game < 4; game++) world.Server.Get<Levels>().FinishedGame(player, hasWon: true);

        Assert.Equal(Profile.MostLevel, player.Profile.Level);
        var rewards = world.Player.Waits(0.2).Ask(() => GameManager.Account.ClaimableRewards);
        Assert.All(rewards, reward => Assert.True(reward.Rewards[0].Value > 0));
    }

    [Fact]
    public void Whoever_has_as_much_as_one_can_have_sees_it_and_still_collects_and_wins()
    {
        var player = world.Player.InLobby().Hears($"chips {world.Player.OnServer.Id} {long.MaxValue}");
        Assert.Equal(Profile.MostOwned, player.Ask(() => GameManager.Account.Chip));

        player.GetsGiftLetter(long.MaxValue).OpensInbox().Presses("Letter").Presses("REWARD_CLAIM.COLLECT_BTN").Waits(1).EscapesToLobby()
            .DealsAllTrumps().JoinsTable(GAME_TYPES.SOLO).HurriesToEnd();

        Assert.Equal(Profile.MostOwned, player.OnServer.Profile.Chips);
    }

    [Fact]
    public void The_operator_reads_what_players_have_written()
    {
        var ada = world.Player.InSettings().FillsContactForm("ada@example.org", "The ace is gone").Presses("CONTACT_US.SEND").Waits(1);
        ada.EscapesToLobby().Opens(Menus.Rateus).Presses("Star4").Presses("RATE_US.MESSAGE").Types("I like it").Presses("RATE_US.SEND");
        ada.EscapesToLobby().Presses("Settings").AgreesToDeletion();

        Assert.Equal(
            $"{ada.OnServer.Id} (ada@example.org) on Connection: The ace is gone\n{ada.OnServer.Id} gives 4 stars: I like it",
            world.Server.Operator.Run("letters"));

        ada.Presses("DELETE_USER.REASON.DEALING").Presses("DELETE_USER.COMMENT").Types("Bye").Presses("DELETE_USER.DELETE").Waits(1);

        Assert.Equal("Somebody left (cards): Bye", world.Server.Operator.Run("letters"));
    }

    [Fact]
    public void The_operator_reads_letters_with_priority_first()
    {
        var ada = world.Player.InSettings().FillsContactForm("ada@example.org", "First").Presses("CONTACT_US.SEND").Waits(1).EscapesToLobby();
        world.Server.Get<Belongings>().Give(ada.OnServer, new Product(PRODUCT_TYPES.PRIORITY_SUPPORT, 60_000));

        ada.Presses("Settings").FillsContactForm("ada@example.org", "Second").Presses("CONTACT_US.SEND").Waits(1);

        Assert.EndsWith("First", world.Server.Operator.Run("letters"));
    }

    [Fact]
    public void A_banned_player_comes_in_again_only_when_the_ban_is_over()
    {
        var ada = world.Player.InLobby();

        ada.Hears($"ban {ada.OnServer.Id} 10").WaitsToRead("CONNECTION_ALERT_BAN").Presses("Ok").Waits(1);
        ada.Presses("LOGIN.GUEST").WaitsToRead("USER_IS_BANNED_TITLE").Presses("Ok");
        ada.Waits(10 * 60).Presses("LOGIN.GUEST").WaitsFor(Menus.MainLobby);
    }

    [Fact]
    public void A_computer_player_cannot_be_sent_out() =>
        Assert.DoesNotContain("is out", world.Server.Operator.Run($"kick {world.Server.Players.Computers.First().Id}"));

    [Theory]
    [InlineData("downtime in 5")]
    [InlineData("date 2001-01-01")]
    [InlineData("refuse")]
    public void A_slip_of_the_operator_sends_nobody_out_and_keeps_nobody_out(string line)
    {
        var ada = world.Player.InLobby().Hears(line).Waits(1);
        Assert.DoesNotContain("lost", ada.Story);

        ada.Restarts().InLobby();
    }

    [Fact]
    public void A_planned_maintenance_sends_the_players_home_with_their_stakes_and_ends_by_itself()
    {
        world.OffersPopups(AUTO_LB.MAINTENANCE_GIVEBACK);
        var ada = world.Player.JoinsTable(GAME_TYPES.SOLO, bet: 500);

        ada.Hears("downtime 1 5").WaitsFor(Menus.Login, most: 61).WaitsToRead("MAINTENANCE_MODE_TITLE").Presses("Ok").Waits(5 * 60);
        ada.Presses("LOGIN.GUEST").WaitsToRead("REWARD_CLAIM.MAINTENANCE.TITLE").Presses("RewardClaim/COLLECT").SitsThroughClaim();

        Assert.Equal(500_000, ada.Wealth.Chips);
    }

    [Fact]
    public void A_server_that_starts_anew_keeps_to_the_maintenance_that_was_announced()
    {
        using var folder = new TempFolder();
        var options = new ServerOptions { DataFile = folder.File("server.db") };
        using (var first = new ServerWorld(options: options)) first.Server.Operator.Run("downtime 60 30");

        Assert.Equal([false, true, true, false], new[] { 30, 61, 80, 95 }.Select(minutes =>
        {
            using var next = new ServerWorld(options: options, start: World.Start.AddMinutes(minutes));
            next.Step();
            return next.Server.Operator.IsMaintenance;
        }));
    }

    [Fact]
    public void A_maintenance_that_is_called_off_sends_nobody_out_and_leaves_the_news()
    {
        var ada = world.Player.InLobby().Hears("downtime 2 60").Hears("downtime 30 60");
        Assert.Equal(2, Announced());

        ada.Hears("maintenance 0").Waits(1);
        Assert.Equal(0, Announced());

        ada.Waits(3 * 60).Restarts().InLobby();
        Assert.Equal(0, Announced());

        int Announced() => ada.Waits(1).Ask(() => GameManager.Notifications!.NewsFeeds.Data.Count(item => item.Reason == REASON.MAINTENANCE));
    }

    [Fact]
    public void Another_maintenance_still_comes_when_one_was_ended_early_and_the_operator_hears_so()
    {
        world.Server.Operator.Run("maintenance 60");
        world.Server.Operator.Run("downtime 5 10");

        Assert.Contains("Another maintenance is announced", world.Server.Operator.Run("maintenance 0"));
        world.Wait(301, frame: 1);

        Assert.True(world.Server.Operator.IsMaintenance);
    }

    [Fact]
    public void The_operator_can_name_a_player_by_either_number_that_others_see()
    {
        var ada = world.Player.InLobby();

        foreach (var (number, chips) in new[] { (ada.OnServer.Id, 5), (UserUtils.TarvoId(ada.OnServer.Id), 6) })
        {
            ada.Hears(FormattableString.Invariant($"chips {number} {chips}"));
            Assert.Equal(chips, ada.OnServer.Profile.Chips);
        }
    }

    [Theory]
    [InlineData(2)]
    [InlineData(100 * 365)] // a slip of the finger
    public void Who_plays_while_the_operator_moves_the_date_on_returns_on_that_day_and_has_lost_nothing(int days)
    {
        world.OffersPopups(AUTO_LB.MAINTENANCE_GIVEBACK);
        var ada = world.Player.JoinsTable(GAME_TYPES.SOLO, bet: 500);

        var (day, today) = (World.Start.Date.AddDays(days), world.Server.Clock.UtcNow);
        ada.Hears(FormattableString.Invariant($"date {day:yyyy-MM-dd}"));
        world.Server.CatchUp(today); // as a server does that runs on real ports
        ada.WaitsToRead("REWARD_CLAIM.MAINTENANCE.TITLE").Presses("RewardClaim/COLLECT").SitsThroughClaim();

        Assert.Equal(day, world.Server.Clock.LocalNow.Date);
        Assert.Equal(500_000, ada.Wealth.Chips);
    }
}
