using SkiaSharp;
using Tarvo.Rules.Cards;

namespace Tarvo.Game.Art;

/// <summary>
/// Two cards on green felt: what stands for the game on the desktop, in the task bar and in the window's title.
/// After a change, write the files of the published programs anew: <c>dotnet run --project tools/Shot -- --icons src/App</c>.
/// </summary>
public static class AppIcon
{
    const float Side = 100;

    /// <summary>In fewer pixels a second card would only be in the way.</summary>
    const float RoomForTwo = 40;

    static readonly SKRect ground = new(2, 2, Side - 2, Side - 2);
    static readonly Gradient felt = Gradient.Radial(new(0.5f, 0.3f), new(0.8f, 0.8f),
        (0, Color.Hex("#2CC08B")), (0.5f, Color.Hex("#12805E")), (1, Color.Hex("#07443A")));
    static readonly Gradient light = Gradient.Down(Color.White.WithAlpha(0.5f), Color.White.WithAlpha(0));

    public static readonly VectorSprite Sprite = new((painter, size) =>
    {
        painter.Scale(size.X / Side, size.Y / Side);
        painter.Rect(ground, felt, 22);
        if (size.X < RoomForTwo)
        {
            painter.Suit(Suits.SPADES, new(Side / 2), 76, Color.White);
            return;
        }
        painter.Outline(SKRect.Inflate(ground, -1, -1), light, 1.6f, 21);
        Card(painter, new(38, 48), -16, Suits.HEARTS, Palette.RedSuit);
        Card(painter, new(60, 52), 8, Suits.SPADES, Palette.BlackSuit);
    });

    static void Card(Painter painter, Vector2 center, float degrees, Suits suit, Color color)
    {
        var save = painter.Save();
        painter.Move(center.X, center.Y);
        painter.Turn(degrees);
        var card = new SKRect(-21.5f, -31, 21.5f, 31);
        painter.Shadow(card, new(2, 5, Color.Black.WithAlpha(0.45f)), 6);
        painter.Rect(card, Gradient.Down(Color.White, Color.Hex("#E6EAF2")), 6);
        painter.Suit(suit, new(0, 3), 36, color);
        painter.Suit(suit, new(-14.5f, -23.5f), 9, color);
        painter.RestoreTo(save);
    }
}
