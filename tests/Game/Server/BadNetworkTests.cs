/*
 * Plays 50 seeded worlds in parallel, each through 20 sessions, which makes the thousand runs. A
 * session lets the player sign in or reconnect four times while the network is disturbed, then
 * heals it and demands that the player gets in without errors. World and random generator belong
 * to one seed and are shared by its sessions, so one session starts with whatever the last one
 * left.
 */
using Tarvo.Game.Shell;
using Tarvo.Game.SignIn;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Server;

public sealed class BadNetworkTests
{
    /// <summary>
    /// A thousand times, connections break, stall, are cut in mid-packet and closed for all reasons while the player
    /// tries on; then the network is good again.
    /// </summary>
    [Fact]
    public void Whatever_the_network_does_the_player_is_in_again_or_told_why_not()
    {
        Parallel.For(0, 50, new() { MaxDegreeOfParallelism = Environment.ProcessorCount }, seed =>
        {
            using var world = new World(seed: seed);
            var random = new Random(seed);
            for (var session = 0; session < 20; session++) Play(world, random);
        });
    }

    static void Play(World world, Random random)
    {
        var player = world.Player;
        for (var trouble = 0; trouble < 4; trouble++)
        {
            TryToComeIn(player);
            world.Wait(random.NextDouble() * 2);
            Disturb(world, random);
        }

        // The network must be whole before the wait, or an attempt could fail for good reason and
        // prove nothing.
        world.Network.IsDown = world.IsWebDown = false;
        world.Network.Delay = world.Network.Jitter = 0;
        world.Until(() => !IsTrying(player), most: 30);
        // An attempt that ended without sign-in must leave a way on or a reason on the screen.
        if (!player.IsSignedIn) Assert.True(player.Sees(Menus.Reconnect) || player.Dialog != null, player.Story);
        TryToComeIn(player);
        world.Until(() => player.IsSignedIn, most: 30);
        Assert.Empty(player.Errors);
    }

    static bool IsTrying(TestPlayer player) => player.Ask(() => LoginHelper.Instance.IsLoginInProgress);

    static void TryToComeIn(TestPlayer player)
    {
        // A second login must not start over a running one.
        if (player.IsSignedIn || IsTrying(player)) return;
        player.Do(() =>
        {
            if (player.Sees(Menus.Reconnect)) LoginHelper.Instance.Reconnect();
            else LoginHelper.Instance.LoginToGame(LOGIN_TYPES.GUEST);
        });
    }

    static void Disturb(World world, Random random)
    {
        world.Network.IsDown = random.Next(6) == 0;
        world.IsWebDown = random.Next(6) == 0;
        // The first factor is 0 or 1, so about half the time there is no delay; otherwise 1 * 0.5
        // * 4 gives 2.
        world.Network.Delay = random.Next(2) * random.NextDouble() * 4;
        world.Network.Jitter = random.Next(2) * random.NextDouble();
        // Takes the newest connection; without one there is nothing to break.
        if (world.Network.Links is not [.., var link]) return;
        // A 3 matches no case and leaves the connection standing.
        switch (random.Next(4))
        {
            case 0: link.Drop(); break;
            case 1: link.Cut(); break;
            case 2: link.Close(random.GetItems([WireDisconnect.Idle, WireDisconnect.Kick, WireDisconnect.Ban], 1)[0]); break;
        }
    }
}
