using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art;

/// <summary>The game's name, as it stands on the login screen.</summary>
public static class Logo
{
    /// <summary>Its height as a part of its width.</summary>
    public const float Ratio = 0.32f;

    public static readonly VectorSprite Name = Sketch.Thing(pen =>
    {
        pen.Solid(Letters("Tarvo", 50, 50 * Ratio, 39, widest: 96), Hues.Gold);
        pen.Sparkle(7, 4, 4.5f);
        pen.Sparkle(93, 13, 3);
    }, 100 * Ratio);
}
