using Tarvo.App;
using Tarvo.Engine;
using Tarvo.Engine.Window;
using Tarvo.Game.Gallery;
using Tarvo.LocalServer;

using var engine = new GameEngine(new() { Clock = TimeProvider.System, Random = new Random() });
using var entered = engine.Enter();
// While the window opens, for the game reads there where its server is.
var starting = Task.Run(() => OwnServer.Start(ServerOptions.OwnDataFile));
using var window = new GameWindow(engine, "Tarvo");
using var server = starting.Result;
Gallery.Open();
window.Run();
