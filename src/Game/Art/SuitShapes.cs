using Tarvo.Rules.Cards;

namespace Tarvo.Game.Art;

/// <summary>The signs of the four suits.</summary>
public static class SuitShapes
{
    // In a square of 24, each from 2 to 22.
    const string Foot = "M11 15H13C12.8 18.6 13.6 20.9 15.4 22H8.6C10.4 20.9 11.2 18.6 11 15Z";

    static readonly string[] shapes =
    [
        Foot + Paths.Disc(12, 6.8f, 4.7f) + Paths.Disc(7.1f, 14.1f, 4.7f) + Paths.Disc(16.9f, 14.1f, 4.7f) + Paths.Disc(12, 12.6f, 3),
        "M12 21.6C9 18 2 13.6 2 8.5C2 5.4 4.4 3 7.3 3C9.5 3 11.2 4.2 12 6.1C12.8 4.2 14.5 3 16.7 3"
            + "C19.6 3 22 5.4 22 8.5C22 13.6 15 18 12 21.6Z",
        Foot + "M12 1.8C14.4 5.8 21.4 9.6 21.4 14.4C21.4 17.2 19.3 19.2 16.7 19.2C14.6 19.2 12.9 18.2 12 16.4"
            + "C11.1 18.2 9.4 19.2 7.3 19.2C4.7 19.2 2.6 17.2 2.6 14.4C2.6 9.6 9.6 5.8 12 1.8Z",
        "M12 1.6Q15.5 7.6 20.3 12Q15.5 16.4 12 22.4Q8.5 16.4 3.7 12Q8.5 7.6 12 1.6Z",
    ];

    static readonly VectorSprite[] plain = Each((pen, suit) => pen.Fill(Path(suit, 50, 50, 100), Cards.ColorOf(suit)));

    static readonly VectorSprite[] outlined = Each((pen, suit) =>
    {
        var shape = Path(suit, 50, 50, 96);
        pen.Line(shape, Color.White, 12);
        pen.Fill(shape, Cards.ColorOf(suit));
    });

    /// <summary>In its colour, for a light ground.</summary>
    public static VectorSprite Of(Suits suit) => plain[(int)suit];

    /// <summary>With a white edge, for any ground.</summary>
    public static VectorSprite Outlined(Suits suit) => outlined[(int)suit];

    /// <summary>The sign in a square of this size and middle, for a <see cref="Pen"/>.</summary>
    public static string Path(Suits suit, float x, float y, float size) => Paths.Placed(shapes[(int)suit], x, y, size);

    /// <summary>Draws the sign of a suit into a square.</summary>
    public static void Suit(this Painter painter, Suits suit, Vector2 center, float size, Color color) =>
        painter.Shape(Path(suit, center.X, center.Y, size), color);

    static VectorSprite[] Each(Action<Pen, Suits> draw) => [.. Enum.GetValues<Suits>().Select(suit => Sketch.Flat(pen => draw(pen, suit)))];
}
