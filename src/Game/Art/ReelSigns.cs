/*
 * Holds the signs for a reel as sprites made once, three of them shared with Treasures and Awards.
 */
namespace Tarvo.Game.Art;

/// <summary>What runs by on a reel.</summary>
public static class ReelSigns
{
    public static readonly VectorSprite
        Seven = Sketch.Thing(pen =>
        {
            const string seven = "M17 10H85V25C68 42 60 64 59 90H30C32 66 42 46 57 31H31V39H17Z";
            pen.Rod(seven, Hues.Gold, 7);
            pen.Solid(seven, Hues.Red);
        }),
        Chip = Treasures.Chip,
        Gem = Treasures.Gem,
        Crown = Awards.Crown,
        Cherries = Sketch.Thing(pen =>
        {
            var cherries = Paths.Glyph(Icons.FruitCherries, 50, 50, 94);
            pen.Solid(cherries, Hues.Red);
            // Paints the same glyph again in green, clipped to y 48 and above, so only the upper
            // part changes colour.
            using (pen.Inside(Paths.Box(3, 3, 94, 45.04f))) pen.Solid(cherries, Hues.Green);
        });
}
