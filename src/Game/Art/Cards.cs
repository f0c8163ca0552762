using System.Numerics;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using Tarvo.Rules.Cards;

namespace Tarvo.Game.Art;

/// <summary>The 52 playing cards and their back, in any <see cref="Size"/>.</summary>
public static class Cards
{
    const float ShadowReach = 20;

    static readonly string[] ranks = ["A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"];
    static readonly Shadow shadow = new(6, 14, Color.Black.WithAlpha(0.35f));
    static readonly Gradient paper = Gradient.Down(Color.White, Color.Hex("#F1F3F8"));
    static readonly Color rim = Color.Hex("#C3CCDA");
    static readonly VectorSprite[] faces = [.. Enumerable.Range(0, 52).Select(Make)];

    public static readonly VectorSprite Back = new(DrawBack, ShadowReach);

    public static readonly PackArt BuiltIn = new(faces, Back, Back);

    /// <summary>The face of a card by its id; without one, the back.</summary>
    public static VectorSprite Of(int card) => card < 0 ? Back : faces[card];

    /// <summary>The size of a card of this width.</summary>
    public static Vector2 Size(float width) => new(width, MathF.Round(1.42f * width));

    public static Color ColorOf(Suits suit) => suit is Suits.HEARTS or Suits.DIAMONDS ? Palette.RedSuit : Palette.BlackSuit;

    static VectorSprite Make(int card) => new((painter, size) => Draw(painter, size, (Suits)(card / 13), ranks[card % 13]), ShadowReach);

    static void Draw(Painter painter, Vector2 size, Suits suit, string rank)
    {
        DrawPaper(painter, size);
        var width = size.X;
        var color = ColorOf(suit);
        painter.Letters(rank, new(0.25f * width, 0.325f * width), 0.37f * width, color);
        painter.Suit(suit, new(0.235f * width, 0.522f * width), 0.25f * width, color);
        painter.Suit(suit, new(0.66f * width, size.Y - 0.34f * width), 0.53f * width, color);
    }

    static void DrawBack(Painter painter, Vector2 size)
    {
        DrawPaper(painter, size);
        float width = size.X, border = 0.055f * width;
        var field = size.ToArea().Shrunk(border);
        painter.Rect(field, Gradient.Down(Color.Hex("#3E74C4"), Color.Hex("#234E96")), 0.055f * width);
        var save = painter.Save();
        painter.Clip(field, 0.055f * width);
        var step = width / 7;
        for (var y = field.MidY - 6 * step; y < size.Y + step; y += step)
            for (var x = field.MidX - 4 * step; x < size.X + step; x += step)
                painter.Suit(Suits.DIAMONDS, new(x, y), 0.6f * step, Color.White.WithAlpha(0.16f));
        painter.RestoreTo(save);
        painter.Outline(field.Shrunk(0.03f * width), Color.White.WithAlpha(0.35f), 0.012f * width, 0.035f * width);
    }

    static void DrawPaper(Painter painter, Vector2 size)
    {
        var area = size.ToArea();
        var radius = 0.09f * size.X;
        painter.Shadow(area, shadow, radius);
        painter.Rect(area, paper, radius);
        painter.Outline(area, rim, 1.2f, radius);
    }
}
