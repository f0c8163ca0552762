using Tarvo.Game.MiniGames.Dice;

namespace Tarvo.Harness.Scenes;

sealed class DiceScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("Dice", player => player.OpensMiniGame(MiniGameTypes.LUCKY_DICE)),
        new("Dice-betting", player => Lucky(player).Waits(0.2)) { Rest = 0 },
        new("Dice-rolling", player => Lucky(player).Presses("Play").Waits(0.3)) { Rest = 0 },
        new("Dice-result", player => Result(Lucky(player))) { Rest = 0 },
        new("Dice-roulette", player => Roulette(player)),
        new("Dice-roulette-result", player => Result(Roulette(player))) { Rest = 0 },
    ];

    static TestPlayer Lucky(TestPlayer player) => player.OpensMiniGame(MiniGameTypes.LUCKY_DICE)
        .Presses("SUM.8").Presses("SUM.8").Presses("SUM_UNDER_OR_OVER_7.0").Presses("SUM_UNDER_OR_OVER_7.1").Presses("SUM.7");

    static TestPlayer Roulette(TestPlayer player) => player.OpensMiniGame(MiniGameTypes.DICE_ROULETTE)
        .Presses("SUM_EVEN_OR_ODD.0").Presses("SUM_EVEN_OR_ODD.1").Presses("COUNT_ODD.2");

    static TestPlayer Result(TestPlayer player) =>
        player.Presses("Play").WaitsUntil(() => player.The<DiceTab>().State == DiceTab.GameState.Results).Waits(0.3);
}
