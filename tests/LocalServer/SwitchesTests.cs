namespace Tarvo.Tests.LocalServer;

public sealed class SwitchesTests
{
    [Fact]
    public void The_operator_sets_a_players_level_wealth_and_mute_and_moves_the_date_on()
    {
        using var world = new World();
        var (switches, player) = (world.Server.Switches, world.Player.InLobby().OnServer);

        foreach (var (what, amount) in new[] { ("level", 9), ("chips", 40), ("money", 2), ("mute", 5), ("chips", -1) })
            switches.Run(FormattableString.Invariant($"{what} {player.Id} {amount}"));
        world.Wait(0.2);
        Assert.Equal((9, 40, 2), (player.Profile.Level, player.Profile.Chips, player.Profile.Money));
        Assert.True(world.Player.Ask(() => Tarvo.Game.Shell.GameManager.Account.IsMuted));

        switches.Run("date 2030-01-03");
        Assert.Equal(new DateTime(2030, 1, 3), world.Server.Clock.UtcNow.Date);
    }
}
