using Tarvo.Engine.Drawing;

namespace Tarvo.Game.Gallery;

/// <summary>A page in small, as it looks once it has come to rest. An engine of its own plays it beside the game.</summary>
static class Miniature
{
    const int Width = 960, Height = 540;

    public static Task<Picture> Take(string page) => Task.Run(() =>
    {
        using var engine = new GameEngine();
        using var entered = engine.Enter();
        engine.Screen.Resize(Width, Height);
        Page.Open(page);
        engine.Run(2);
        using var surface = new Surface(Width, Height);
        engine.Stage.Draw(surface.Begin(engine.Screen.PixelsPerUnit));
        return surface.ToPicture();
    });
}
