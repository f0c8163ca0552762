/*
 * Lists the named scenes for the slot machine, Aviator and the fortune wheel, each pairing a name
 * with the steps that bring a TestPlayer to one state. Slot and Aviator open the game, and the
 * other helpers carry on from there. Where the result depends on chance, a scene executes the
 * client's response channel with an SFSObject built here. Scenes caught in motion set Rest to 0,
 * so their last wait decides the moment shown.
 */
using Tarvo.Game.MiniGames.Aviator;
using Tarvo.Game.MiniGames.FortuneWheel;
using Tarvo.Game.MiniGames.SlotMachine;
using Tarvo.Protocol;

namespace Tarvo.Harness.Scenes;

sealed class MiniGameScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("SlotMachine", player => Slot(player).Presses("Payoffs")),
        new("SlotMachine-failed", player =>
            player.InLobby().Presses("LOBBY.MINI_GAMES").PressesInVain($"{MiniGameTypes.SLOT_MACHINE}").WaitsToRead("RETRY")),
        new("SlotMachine-spinning", player => Slot(player).Presses("Play").Waits(1.6)) { Rest = 0 },
        new("SlotMachine-big-win", player => Slot(player).Do(WinBig).Waits(0.6)
            .WaitsUntil(() => !player.The<SlotMachineManager>().IsRunning).Waits(0.6)) { Rest = 0 },
        new("SlotMachine-free", player => Slot(player).Presses("MINI_GAMES.FREE_TAB")),
        new("SlotMachine-used-up", player => UseUpFreeSpins(Slot(player).Presses("MINI_GAMES.FREE_TAB")).Waits(2.8)) { Rest = 0 },
        new("Aviator", player => Aviator(player)),
        new("Aviator-flying", player => Aviator(player).Do(() => Fly(12)).Waits(5.5)) { Rest = 0 },
        new("Aviator-cashing-out", player => CashOutOnHungLine(Aviator(player).Do(() => Fly(12)).Waits(4))) { Rest = 0 },
        new("Aviator-flown-away", player => Aviator(player).Presses("MINI_GAMES.FREE_TAB").Do(() => Fly(2)).Waits(2.4)) { Rest = 0 },
        new("FortuneWheel", player => player.InLobby().Presses("FreeWheel")),
        new("FortuneWheel-turning", player => player.InLobby().Presses("FreeWheel").Presses("Spin").Waits(2)) { Rest = 0 },
        new("FortuneWheel-prize", player => player.InLobby().Presses("FreeWheel").Presses("Spin")
            .WaitsUntil(() => player.The<BaseWheel>().State == BaseWheel.SpinState.Complete)),
        new("FortuneWheel-special", player => player.InLobby().Presses("FreeWheel").Presses("STORE.SPECIAL_WHEEL")),
        new("Store-wheel", player => player.InLobby().OpensStore().Presses("STORE.SPECIAL_WHEEL")),
        new("MiniGamesLeaderboard", player => Slot(player).Presses("Ranking").Waits(3)),
    ];

    static TestPlayer Slot(TestPlayer player) => player.OpensMiniGame(MiniGameTypes.SLOT_MACHINE);

    static TestPlayer Aviator(TestPlayer player) => player.OpensMiniGame(MiniGameTypes.AVIATOR);

    /// <summary>
    /// Expects a flight already under way. The delay is raised just before the press, so the flight
    /// starts on the quick line and only the cash-out meets the slow one; the delay of 100 far
    /// exceeds the wait of 4.
    /// </summary>
    static TestPlayer CashOutOnHungLine(TestPlayer player)
    {
        player.World.Network.Delay = 100;
        return player.Presses("AVIATOR.CASH_OUT").Waits(4);
    }

    static TestPlayer UseUpFreeSpins(TestPlayer player)
    {
        // Each round waits first for the reels to start and then for them to stop. Without the
        // first wait the second would pass at once, because the reels are still at rest when the
        // video ends.
        var reels = player.The<SlotMachineManager>();
        return player.PlaysRounds(5, () => player.WatchesVideo().WaitsUntil(() => reels.IsRunning).WaitsUntil(() => !reels.IsRunning));
    }

    // Luck can't be ordered from the server.
    static void WinBig() => SlotMachineChannels.OnRunSlotMachine.Execute(
        new(new SFSObject().PutFloat("m", 100).PutLong("r", 1_000_000).PutBool("ib", true).PutInts("itemsIndexes", [14, 14, 14])));

    /// <summary>
    /// Sends d as seconds times 1000 and lets m grow with the square of the time: 12 gives 12000
    /// and 5.32, 2 gives 2000 and 1.12. The f suffix keeps the sum a float, as PutFloat needs.
    /// </summary>
    static void Fly(int seconds) => AviatorChannels.OnAviatorResponse.Execute(
        new(new SFSObject().PutLong("d", seconds * 1000).PutFloat("m", 1 + 0.03f * seconds * seconds).PutInt("et", 5)));
}
