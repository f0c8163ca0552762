using Tarvo.Engine;
using Tarvo.Game.Foundation.Logging;

namespace Tarvo.Tests.Game.Foundation;

public class LoggerTests : EngineTest
{
    [Fact]
    public void A_silent_tag_still_reaches_the_listeners_and_an_unknown_one_only_warns()
    {
        var heard = new List<object>();
        Logger.OnMessageHandled += (message, _) => heard.Add(message);

        Logger.LogInfo("a card", "GAME");
        Logger.LogInfo("bytes", "SFS_DATA_IN");
        Logger.LogInfo("lost", "NOWHERE");
        RemoteLogger.LogGame("flow", SPECIAL_LOG_NUMBERS.GAME_FLOW);
        RemoteLogger.AllowedLogKeys = [5];
        RemoteLogger.LogGame("more flow", SPECIAL_LOG_NUMBERS.GAME_FLOW);

        Assert.Equal(["a card", "TAG \"NOWHERE\" is not found in LoggerConfig", "more flow"], log.Select(entry => entry.Text));
        Assert.Equal(["a card", "bytes", "more flow"], heard);
    }

    [Theory]
    [InlineData(LOG_TAGS.SFS_DATA_OUT, "Sent: ", "Received: ")]
    [InlineData(LOG_TAGS.SFS_DATA_IN, "Received: ", "Sent: ")]
    public void Each_direction_of_the_wire_has_a_switch(string tag, string shown, string hidden)
    {
        var lines = new List<string>();
        using var world = new World(client: new()
        {
            Prepare = () =>
            {
                LoggerConfigs.Instance.GetTagArg(tag)!.IsActive = true;
                GameEngine.Current.Log.Written += line => lines.Add(line.Text);
            },
        });

        world.Player.SignIn();

        Assert.Contains(lines, line => line.StartsWith(shown));
        Assert.DoesNotContain(lines, line => line.StartsWith(hidden));
    }
}
