using SkiaSharp;
using Tarvo.Rules.Cards;

namespace Tarvo.Game.Art;

/// <summary>Two cards on green felt, plain enough for the sixteen pixels of a title bar.</summary>
public static class AppIcon
{
    const float Side = 100;

    public static readonly VectorSprite Sprite = new((painter, size) =>
    {
        painter.Scale(size.X / Side, size.Y / Side);
        painter.Rect(SKRect.Create(2, 2, Side - 4, Side - 4), Gradient.Down(Color.Hex("#1B9A6E"), Color.Hex("#07443A")), 22);
        DrawCard(painter, 38, -14, Suits.SPADES, Palette.BlackSuit);
        DrawCard(painter, 62, 12, Suits.HEARTS, Palette.RedSuit);
    });

    static void DrawCard(Painter painter, float x, float degrees, Suits suit, Color color)
    {
        var save = painter.Save();
        painter.Move(x, Side / 2);
        painter.Turn(degrees);
        var card = new SKRect(-22, -31, 22, 31);
        painter.Shadow(card, new(2, 5, Color.Black.WithAlpha(0.45f)), 6);
        painter.Rect(card, Color.White, 6);
        painter.Suit(suit, Vector2.Zero, 34, color);
        painter.RestoreTo(save);
    }
}
