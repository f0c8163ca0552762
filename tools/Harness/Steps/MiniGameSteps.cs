using Tarvo.Game.MiniGames;
using Tarvo.Game.Server.Requests;
using Tarvo.Game.Sounds;

namespace Tarvo.Harness.Steps;

/// <summary>What can go wrong in the middle of a play.</summary>
public enum Mishap { LostAnswer, Refusal, ChangedConfiguration, LostConnection, ClosedFromOutside }

public static class MiniGameSteps
{
    extension(TestPlayer player)
    {
        /// <summary>The chips in the header of the mini-game.</summary>
        public long ShownChips => player.The<MiniGameFrame>().ChipBtn.CurrentBalance;

        /// <summary>Goes from the lobby into a game, at a level at which all are open, and waits until it can be played.</summary>
        public TestPlayer OpensMiniGame(MiniGameTypes game) =>
            player.InLobby().Has(level: 30).Presses("LOBBY.MINI_GAMES").Presses($"{game}").Waits(0.5);

        /// <param name="frame">Seconds a step: a play is mostly waiting, and tests make hundreds.</param>
        public TestPlayer WaitsUntil(Func<bool> condition, double frame = World.Frame)
        {
            player.World.Until(condition, most: 120, frame: frame);
            return player;
        }

        /// <summary>Plays again and again; after each play the header must show the server's balance.</summary>
        /// <param name="play">Makes one play, sits through it and checks what it showed.</param>
        public TestPlayer PlaysRounds(int count, Action play)
        {
            for (var round = 1; round <= count; round++)
            {
                play();
                if (player.ShownChips != player.Wealth.Chips)
                    throw new InvalidOperationException($"Play {round} ended at {player.ShownChips}, the server has {player.Wealth.Chips}");
            }
            return player;
        }

        /// <summary>Uses up the five plays of the free tab in cycle after cycle, waiting out the hours between them.</summary>
        /// <param name="sitThrough">Sits through the play that a video has paid for, and checks what it showed.</param>
        public TestPlayer PlaysFreeCycles(int cycles, Action sitThrough)
        {
            for (var cycle = 0; cycle < cycles; cycle++)
            {
                var left = 5;
                player.Presses("MINI_GAMES.FREE_TAB").PlaysRounds(left, () =>
                {
                    player.WaitsToRead("REWARDED_CYCLE.PLAY", 5, left--).WatchesVideo(frame: 3);
                    sitThrough();
                });
                // Two frames longer than the cycle: in a new week the server sends its time, which is that old when the client reads it.
                player.WaitsToRead("REWARDED_CYCLE.PLAYS_LEFT").World.Wait(4 * 3600 + 1200, frame: 600);
            }
            return player;
        }

        /// <summary>Lets a play go wrong. Throws unless the player gets back to the lobby, and no sound goes on.</summary>
        /// <param name="play">Presses what starts a play for chips.</param>
        /// <param name="outdated">A play request with a configuration index that the server doesn't have.</param>
        public TestPlayer GetsOutAfter(Mishap mishap, Action play, Func<AbstractSFSZoneRequest> outdated)
        {
            var network = player.World.Network;
            if (mishap == Mishap.LostAnswer) network.Delay = 4;
            if (mishap == Mishap.Refusal) player.OnServer.Profile.Chips = 0;
            if (mishap == Mishap.ChangedConfiguration) player.Do(() => outdated().Send());
            else play();
            if (mishap == Mishap.Refusal) player.WaitsForToast("MINI_GAMES.UNKNOWN_ERROR");
            if (mishap == Mishap.ChangedConfiguration) player.WaitsForToast("MINI_GAMES.CONFIG_UPDATE");
            if (mishap == Mishap.LostConnection) player.LosesConnection();
            else if (mishap == Mishap.ClosedFromOutside) player.Waits(0.8).ClosesAll();
            else player.Waits(mishap == Mishap.LostAnswer ? 5.1 : 0).Presses("Back");
            network.Delay = 0;
            player.WaitsFor(Menus.MainLobby).Waits(5);
            var loops = player.Ask(() => string.Join(", ", AudioManager.Looping));
            return loops == "" ? player : throw new InvalidOperationException($"Still playing: {loops}");
        }

        /// <summary>Breaks the connection in mid-play, and goes on until the player is in the lobby again.</summary>
        public void LosesConnection()
        {
            player.Waits(0.8).World.Network.Links[0].Drop();
            player.World.Until(() => player.Sees(Menus.MainLobby) || player.Sees(Menus.Login) || player.Dialog != null);
            if (player.Waits(1).Dialog != null) player.Presses("Ok");
            player.InLobby();
        }
    }
}
