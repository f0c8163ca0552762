using System.Numerics;
using SkiaSharp;
using Tarvo.Engine.Drawing;
using Tarvo.Rules.Cards;

namespace Tarvo.Game.Art;

/// <summary>The signs of the four suits.</summary>
public static class SuitShapes
{
    // In a square of 24, each from 2 to 22.
    const string foot = "M11 15 H13 C12.8 18.6 13.6 20.9 15.4 22 H8.6 C10.4 20.9 11.2 18.6 11 15 Z";

    static readonly SKPath[] shapes =
    [
        Read(foot + Disc(12, 6.85f) + Disc(7.8f, 14.1f) + Disc(16.2f, 14.1f)),
        Read("M12 21.4 L10.6 20.1 C5.4 15.4 2 12.3 2 8.5 C2 5.4 4.4 3 7.5 3 C9.2 3 10.9 3.8 12 5.1 "
            + "C13.1 3.8 14.8 3 16.5 3 C19.6 3 22 5.4 22 8.5 C22 12.3 18.6 15.4 13.4 20.1 Z"),
        Read(foot + "M12 2 C12.6 4.6 21 9.6 21 14.4 C21 17.4 18.9 19.7 16.2 19.7 C14.3 19.7 12.7 18.7 12 17 "
            + "C11.3 18.7 9.7 19.7 7.8 19.7 C5.1 19.7 3 17.4 3 14.4 C3 9.6 11.4 4.6 12 2 Z"),
        Read("M12 2 Q15.3 7.8 19.7 12 Q15.3 16.2 12 22 Q8.7 16.2 4.3 12 Q8.7 7.8 12 2 Z"),
    ];

    static readonly VectorSprite[] signs =
        [.. Enum.GetValues<Suits>().Select(suit => new VectorSprite((painter, size) => painter.Suit(suit, size / 2, size.Y, Cards.ColorOf(suit))))];

    public static VectorSprite Of(Suits suit) => signs[(int)suit];
    public static VectorSprite Outlined(Suits suit) => Of(suit);

    /// <summary>Draws the sign of a suit into a square.</summary>
    public static void Suit(this Painter painter, Suits suit, Vector2 center, float size, Color color)
    {
        var save = painter.Save();
        painter.Move(center.X - size / 2, center.Y - size / 2);
        painter.Scale(size / 24, size / 24);
        painter.Path(shapes[(int)suit], color);
        painter.RestoreTo(save);
    }

    static string Disc(float x, float y) => FormattableString.Invariant($"M{x - 4.87f} {y} a4.87 4.87 0 1 1 9.74 0 a4.87 4.87 0 1 1 -9.74 0 Z");

    static SKPath Read(string data) => SKPath.ParseSvgPathData(data) ?? throw new FormatException($"Not a path: {data}");
}
