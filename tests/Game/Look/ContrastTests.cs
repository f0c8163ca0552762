/*
 * Draws a white letter on each of six button plates and checks that the pixels just right of it,
 * shadow included, are dark enough for white to stand out.
 */
using System.Numerics;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;

namespace Tarvo.Tests.Game.Look;

public sealed class ContrastTests
{
    /// <summary>What large letters need, as the guidelines for web pages count it.</summary>
    const double Needed = 3;

    /// <summary>
    /// White has a lightness of 1, so the ratio is 1.05 / (lightness + 0.05). To exceed 3, the
    /// lightness beside the letter must stay below 0.30.
    /// </summary>
    [Fact]
    public void White_letters_stand_out_from_every_button() => Assert.All(
        [Plates.Green, Plates.Blue, Plates.Orange, Plates.Red, Plates.Idle, Plates.Quiet],
        plate => Assert.True((1 + 0.05) / (LightnessBesideLetter(plate) + 0.05) > Needed));

    static double LightnessBesideLetter(Plate plate)
    {
        const int width = 80, height = 72, row = 31, outline = 3;
        using var surface = new Surface(width, height);
        var (painter, area) = (surface.Begin(), new Vector2(width, height).ToArea());
        painter.Sprite(plate.Top, area);
        painter.Text("I", new(26, FontWeight.Black, Color.White), area, Kit.SharpShadow);
        // Finds the right edge of the letter as the last purely white pixel in the row; Last
        // throws if there is none.
        var letter = Enumerable.Range(0, width).Last(x => surface[x, row] == Color.White);
        // With the edge at x = 42, this averages pixels 44, 45 and 46.
        return Enumerable.Range(letter + 2, outline).Average(x => Lightness(surface[x, row])); // after the letter's soft edge
    }

    static double Lightness(Color color) => 0.2126 * Linear(color.R) + 0.7152 * Linear(color.G) + 0.0722 * Linear(color.B);

    static double Linear(double part) => part <= 0.04045 ? part / 12.92 : Math.Pow((part + 0.055) / 1.055, 2.4);
}
