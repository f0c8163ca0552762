/*
 * Lists the scenes for Plinko played alone and in an online room. Solo scenes open the game and
 * drop chips or execute a made-up response, while online ones join a room and wait for what the
 * server sends. Challenged is shared by the challenge scene and the voice scene, which accepts the
 * challenge and talks.
 */
using Tarvo.Game.MiniGames.Plinko;
using Tarvo.Game.MiniGames.Plinko.Screens;
using Tarvo.LocalServer.Economy.MiniGames;
using Tarvo.Protocol;

namespace Tarvo.Harness.Scenes;

sealed class PlinkoScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("Plinko", player => player.OpensPlinko()),
        new("Plinko-falling", player => player.OpensPlinko().DropsChips(12).Waits(0.1)) { Rest = 0 },
        new("Plinko-big-win", player => player.OpensPlinko().Do(WinBig).WaitsToRead("SLOT_MACHINE.BIG_WIN").Waits(0.45)) { Rest = 0 },
        new("Plinko-free", player => player.OpensPlinko().Presses("MINI_GAMES.FREE_TAB")),
        new("PlinkoOnline", player => player.JoinsPlinkoRoom().Waits(6).DropsChips(3).Waits(0.6)) { Rest = 0 },
        new("PlinkoOnline-winner", WaitForWinner) { Rest = 0 },
        new("PlinkoOnline-challenged", player => Challenged(player)) { Players = 2 },
        Scene.WithVoices("PlinkoOnline-talking", Talk) with { Rest = 0.3 },
    ];

    /// <summary>
    /// The first player must be in the lobby before the call goes out. The chain ends on the second
    /// player, so the first is returned explicitly for the scene to continue with. Needs a world
    /// with two players.
    /// </summary>
    static TestPlayer Challenged(TestPlayer player)
    {
        player.InLobby().World.Players[1].JoinsPlinkoRoom().CallsToLastSeat(player);
        return player;
    }

    static void Talk(TestPlayer player)
    {
        Challenged(player).Presses("Challenge/Accept").WaitsFor(Menus.PlinkoOnline).Waits(6).SendsEmoji("wink");
        player.World.Players[1].SaysAtTable("Bol şans herkese!");
    }

    static void WaitForWinner(TestPlayer player)
    {
        // The number is changed before joining, so that drops in the room are judged by it from
        // the start.
        player.World.Server.Get<Plinko>().Change(numbers => numbers with { BigWin = 3 });
        // Single throws unless the banner holds exactly one label. That label stays empty until a
        // winner is announced, which is what the wait below relies on.
        var announcement = player.JoinsPlinkoRoom().The<PlinkoWinnerBanner>().Object.AllInChildren<Label>().Single();
        player.WaitsUntil(() => announcement.Text != "", frame: 0.25).Waits(1.1);
    }

    // Luck can't be ordered from the server.
    static void WinBig() => PlinkoChannels.OnPlinkoResponse.Execute(
        new(new SFSObject().PutShort("resultCode", 0).PutLong("r", 100_000).PutObject("c", new SFSObject().PutInt("8", 1))));
}
