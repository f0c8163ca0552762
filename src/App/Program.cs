using Tarvo.App;
using Tarvo.Engine;
using Tarvo.Engine.Window;
using Tarvo.Game.Start;
using Tarvo.LocalServer;

using var engine = new GameEngine(new() { Clock = TimeProvider.System, Random = new Random() });
using var entered = engine.Enter();
// While the window opens, for the game reads there where its server is.
var starting = Task.Run(() => OwnServer.Start(ServerOptions.OwnDataFile));
using var window = OpenWindow(engine);
using var server = starting.Result;
if (window == null) return 1;
GameClient.Start();
window.Run();
return 0;

static GameWindow? OpenWindow(GameEngine engine)
{
    try
    {
        return new GameWindow(engine, "Tarvo");
    }
    catch (InvalidOperationException e)
    {
        Console.Error.WriteLine(e.Message);
        return null;
    }
}
