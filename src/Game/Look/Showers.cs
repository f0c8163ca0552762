/*
 * Describes three kinds of particles as data, each a sprite with its size, speed and spread, built
 * once when the class is first used and then shared.
 */
namespace Tarvo.Game.Look;

/// <summary>What flies when something is won.</summary>
public static class Showers
{
    public static readonly ParticleKind
        Chips = new(Treasures.Chip) { Size = 40, Spread = 120, Speed = new(500, 1300), Gravity = 1800 },
        Smoke = new(new VectorSprite((painter, size) => painter.Circle(size / 2, size.X / 2, Color.White.WithAlpha(0.35f))))
        {
            // Zero gravity and a full circle of spread let the puffs drift outwards instead of
            // falling as the chips do.
            Size = 44,
            Shrinks = 1,
            Seconds = new(0.3f, 0.55f),
            Speed = new(80, 260),
            Spread = 360,
            Gravity = 0,
        },
        Confetti = new(new VectorSprite((painter, size) => painter.Rect(size.ToArea() with { Bottom = size.Y / 2 }, Color.White, 2)))
        {
            // The sprite fills only the upper half of its area, so a square of 20 gives a strip 20
            // wide and 10 high.
            Size = 20,
            Shrinks = 0.8f,
            Seconds = new(0.9f, 1.6f),
            Speed = new(300, 1500),
            Spread = 200,
            Drag = 0.85f,
            Spin = 720,
            Colors = [Palette.Gold, Palette.Gain, Palette.Loss, Palette.SoftBlue, Color.White],
        };
}
