using Tarvo.LocalServer.Lobby;

namespace Tarvo.Harness.Steps;

public static class KnockoutSteps
{
    extension(TestPlayer player)
    {
        /// <summary>Sets up the server's tournament, before the sign-in.</summary>
        public TestPlayer FindsKnockout(int stages = 4, int lives = 3)
        {
            player.World.Server.Get<Knockout>().Change(numbers => numbers with { Stages = stages, Lives = lives });
            return player;
        }

        /// <summary>
        /// From the login screen to the map, past the rules of the first visit. Late on a Sunday, when no tickets are sold any more,
        /// it waits for the next tournament.
        /// </summary>
        public TestPlayer OnKnockoutMap()
        {
            var left = TimeSpan.FromMilliseconds(player.World.Server.Get<Knockout>().TimeLeft);
            return (left < TimeSpan.FromHours(1) ? player.Idles(left + TimeSpan.FromMinutes(1)) : player).OpensKnockoutMap();
        }

        public TestPlayer OpensKnockoutMap() => player.InLobby().Presses("Knockout/LOBBY.JOIN").Presses("KNOCKOUT.RULES.OK");

        /// <summary>Pays the second fee, which leads on to the search for opponents.</summary>
        public TestPlayer EntersKnockout() => player.Presses("Start").Presses("Fee1").Presses("Play").WaitsFor(Menus.KnockOutMatching);

        /// <summary>From the search for opponents to the start of the game.</summary>
        public TestPlayer WaitsForKnockoutGame()
        {
            for (var waited = 0; waited < 30 && player.Referee == null; waited++) player.World.Wait(1, frame: 0.25);
            return player.WaitsForGame();
        }

        /// <summary>From the search for opponents to the result, with the best cards in every round.</summary>
        public TestPlayer WinsStage() => player.DealsAllTrumps().WaitsForKnockoutGame().HurriesToEnd();

        /// <summary>Leaves the game, which costs a life, and is back on the map.</summary>
        public TestPlayer GivesUpStage() =>
            player.WaitsForKnockoutGame().AsksToLeave().Presses("InfoBox/Ok").WaitsFor(Menus.KnockOutMap);
    }
}
