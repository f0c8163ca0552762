using Tarvo.Game.Foundation.Logging;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Tables;

public class GameFlowLogTests
{
    [Theory]
    [InlineData(GAME_TYPES.SOLO, "[1, 5]", "bids", "Dealt: ", "may move\nMovementIndex: ", "plays ")]
    [InlineData(GAME_TYPES.OKEY_101, "[3]", "It is the turn of seat ")]
    [InlineData(GAME_TYPES.SOLO, "[]")]
    public void The_log_tells_of_a_game_what_the_server_asks_for(GAME_TYPES game, string keys, params string[] expected)
    {
        using var world = EconomyWorld.With($$"""{ "AppSettings": { "logKeys": {{keys}} } }""");
        var lines = new List<string>();
        world.Player.Do(() => Logger.OnMessageHandled += (line, _) => lines.Add($"{line}"));
        world.Player.JoinsTable(game).Waits(60);

        Assert.All(expected, text => Assert.Contains(lines, line => line.Contains(text)));
        if (expected.Length == 0) Assert.Empty(lines);
    }
}
