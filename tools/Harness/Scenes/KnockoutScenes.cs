namespace Tarvo.Harness.Scenes;

sealed class KnockoutScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("KnockOutRules", player => player.InLobby().Presses("Knockout/LOBBY.JOIN")),
        new("KnockOutMap", player => player.OnKnockoutMap()),
        new("KnockOutMap-fee", player => player.OnKnockoutMap().Presses("Start").Presses("Fee2")),
        new("KnockOutMap-advanced", player => Entered(player).WinsStage().Presses("RESULT.CONTINUE")) { Rest = 4 },
        new("KnockOutMap-long", player => Entered(player.FindsKnockout(stages: 30, lives: 5)).Presses("Leave")),
        new("KnockOutMap-no-lives", player => Entered(player.FindsKnockout(lives: 1)).GivesUpStage()),
        new("MainLobby-no-lives", player => Entered(player.FindsKnockout(lives: 1)).GivesUpStage().EscapesToLobby()),
        new("KnockOutMap-start-over", player => Entered(player.FindsKnockout(lives: 1)).WinsStage().Presses("RESULT.CONTINUE").Waits(4)
            .Presses("Play").GivesUpStage().Presses("KNOCKOUT.INSUFFICIENT_LIVE.START_OVER")),
        new("KnockOutMatching", player => Entered(player)),
        new("KnockOutMatching-matched", player => Entered(player).WaitsToRead("KNOCKOUT.MATCHING.MATCHED")),
        new("GameTable-knockout", player => Entered(player).WaitsForKnockoutGame()) { Rest = 3 },
        new("GameTable-knockout-watched", Watches) { Players = 2 },
        new("GameResult-knockout", player => Entered(player).WinsStage()) { Rest = 3 },
        new("GameResult-knockout-lost", LosesWhereAnotherLeaves) { Players = 2, Rest = 3 },
        new("GameResult-confetti", player => Entered(player).WinsStage()) { Rest = 0.9 },
    ];

    static void Watches(TestPlayer player)
    {
        var friend = Entered(player.World.Players[1]).WaitsForKnockoutGame();
        player.InLobby().Befriends(friend).Presses("Friends").Presses("BuddyList/JOIN").WaitsToRead("GAME_START.YOU_SPECTATOR_KNOCKOUT");
    }

    static void LosesWhereAnotherLeaves(TestPlayer player)
    {
        var other = player.World.Players[1].OnKnockoutMap();
        Entered(player).DealsAllTrumps(toSeatAfter: 1);
        other.EntersKnockout().GivesUpStage();
        player.HurriesToEnd();
    }

    static TestPlayer Entered(TestPlayer player) => player.OnKnockoutMap().EntersKnockout();
}
