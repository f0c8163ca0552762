using Tarvo.Engine;
using Tarvo.Engine.Window;
using Tarvo.Game.Gallery;

using var engine = new GameEngine(new() { Clock = TimeProvider.System, Random = new Random() });
using var entered = engine.Enter();
using var window = new GameWindow(engine, "Tarvo");
Gallery.Open();
window.Run();
