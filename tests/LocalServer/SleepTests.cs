using Tarvo.Game.Foundation.Configs;
using Tarvo.Game.Shell;
using Tarvo.Protocol;
using Tarvo.Rules;
using Tarvo.Tests.Game;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Tests.LocalServer;

/// <summary>The computer sleeps through a night with the game open. Its clocks stand still meanwhile, the calendar doesn't.</summary>
public sealed class SleepTests : WorldTest
{
    static readonly TimeSpan night = TimeSpan.FromHours(9);

    static void JoinFarServer() => Configuration.UseServer("192.0.2.1", 9933, "http://192.0.2.1:8090/");

    [Theory]
    [InlineData(9)]
    [InlineData(-9)] // somebody has put the clock back
    public void In_the_lobby_the_player_signs_in_again_by_itself_and_every_countdown_is_right(int hours)
    {
        Player.InLobby();
        var morning = world.Server.Clock.UtcNow.AddHours(hours);

        world.Server.CatchUp(morning);
        world.Until(() => !Player.IsSignedIn);
        world.Until(() => Player.IsSignedIn);

        Assert.True(Player.Sees(Menus.MainLobby));
        Assert.InRange(world.Server.Clock.EpochMs - Player.Ask(() => GameManager.ServerTime), 0, 1000);
        Assert.InRange(world.Server.Clock.UtcNow, morning, morning.AddMinutes(1));
    }

    [Theory]
    [InlineData(HORSE_RACE_JOIN_ROOM)]
    [InlineData(CREATE_DYNAMIC_PRIVATE_GAME)]
    public void Who_only_waits_for_a_game_does_not_keep_the_next_day_from_coming(string command)
    {
        using var server = new ServerWorld();
        server.SignIn().Ask(command, new SFSObject().PutText("groupId", "private_1_500"));
        Assert.Single(server.Server.Players.People, player => player.Room != null);
        var morning = server.Server.Clock.UtcNow + night;

        server.Server.CatchUp(morning);

        Assert.Equal(morning, server.Server.Clock.UtcNow);
    }

    [Fact]
    public void A_maintenance_that_the_server_slept_through_is_over()
    {
        Player.InLobby().Hears("downtime 60 30");

        world.Server.CatchUp(world.Server.Clock.UtcNow + night);
        world.Until(() => !Player.IsSignedIn);

        Player.InLobby();
    }

    [Theory]
    [InlineData(20)]
    [InlineData(100_000)] // the computer's clock was set wrong
    public void Who_slept_for_weeks_was_away_and_finds_a_gift_instead_of_daily_visitors(int days)
    {
        Player.InLobby();

        world.Server.CatchUp(world.Server.Clock.UtcNow.AddDays(days));
        world.Until(() => !Player.IsSignedIn);
        Player.InLobby();

        Assert.Equal(0, Player.Ask(() => GameManager.Notifications!.Whoview.NotSeenCount));
        Assert.Contains(REWARD_CLAIM_TYPES.REWELCOME_REWARD,
            Player.Ask(() => GameManager.Account!.ClaimableRewards.Select(reward => reward.RewardType)));
    }

    [Fact]
    public void Who_went_on_at_another_computer_is_not_thrown_out_there_when_the_first_wakes_up()
    {
        using var far = new World(players: 2, options: PlatformSteps.TestNetworkServer, client: new()
        {
            Prepare = () =>
            {
                PlatformSteps.UseTestNetwork();
                JoinFarServer();
            },
        });
        var (laptop, other) = (far.Players[0].SignsInAs("Elif Kaya"), far.Players[1]);
        laptop.ShortestFrame = 3600;
        other.SignsInAs("Elif Kaya");
        laptop.ShortestFrame = 0;

        laptop.Do(laptop.Engine.WakeUp).WaitsFor(Menus.Login);

        laptop.WaitsToRead("FORCE_LOGOUT_TITLE");
        Assert.True(other.IsSignedIn);
        laptop.Presses("Ok").WaitsFor(Menus.MainLobby);
    }

    [Fact]
    public void At_a_table_the_game_goes_on_where_it_was()
    {
        Player.JoinsTable(GAME_TYPES.SOLO);
        var evening = world.Server.Clock.UtcNow;

        world.Server.CatchUp(evening + night);
        Player.Waits(1);

        Assert.True(Player.IsAtTable);
        Assert.InRange(world.Server.Clock.UtcNow, evening, evening.AddMinutes(1));
    }

    [Fact]
    public void A_computer_that_stands_still_during_the_sign_in_gets_into_the_lobby()
    {
        using var far = new World(client: new() { Prepare = JoinFarServer });
        far.Until(() => far.Player.CanPress("LOGIN.GUEST"));
        far.Network.Delay = 0.3;

        far.Player.Presses("LOGIN.GUEST").Waits(1).Do(far.Player.Engine.WakeUp);

        far.Player.WaitsFor(Menus.MainLobby);
    }

    [Fact]
    public void From_a_server_that_stayed_awake_the_player_gets_the_table_as_it_is_now()
    {
        using var far = new World(client: new() { Prepare = JoinFarServer });
        far.Player.JoinsTable(GAME_TYPES.SOLO).WaitsForTurn();
        const double nap = 8;
        far.Network.Step(nap);
        far.Server.Step(nap);

        far.Player.Do(far.Player.Engine.WakeUp);
        far.Until(() => !far.Player.IsSignedIn);
        far.Until(() => far.Player.IsSignedIn && far.Player.IsAtTable);

        Assert.InRange(far.Server.Clock.EpochMs - far.Player.Ask(() => GameManager.ServerTime), 0, 1000);
    }
}
