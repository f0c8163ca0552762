/*
 * Gives each family of cards its title key, ink, paper and the sprites made from them. Both looks
 * are made once and shared; Of chooses between them by card type. DrawTicket paints the paper at
 * whatever size the sheet asks for.
 */
using SkiaSharp;

namespace Tarvo.Game.MiniGames.ScratchAndWin;

/// <summary>The paper of a family of cards.</summary>
public sealed class ScratchLook
{
    const float Corner = 36;

    static readonly ScratchLook
        gold = new("GOLD", "#FFD968", "#EE9316", ink: "#6E1635"),
        blue = new("BLUE", "#7FD0FF", "#2B7FE0", ink: "#0E2A66");

    readonly Gradient paper;

    /// <summary>
    /// Ink has to be set before the second assignment, where Well reads it.
    /// </summary>
    ScratchLook(string name, string top, string bottom, string ink)
    {
        (TitleKey, paper, Ink) = ($"SCRATCH_AND_WIN.{name}", Gradient.Down(Color.Hex(top, bottom)), Color.Hex(ink));
        (Ticket, Well) = (new(DrawTicket, 50), Plates.Flat(Ink, 34));
    }

    public string TitleKey { get; }
    public Color Ink { get; }
    public VectorSprite Ticket { get; }

    /// <summary>A dark patch on the paper, for light text.</summary>
    public VectorSprite Well { get; }

    /// <summary>
    /// Any type but BLUE_SCRATCHER gets the gold look.
    /// </summary>
    public static ScratchLook Of(SCRATCH_CARD_TYPE type) => type == SCRATCH_CARD_TYPE.BLUE_SCRATCHER ? blue : gold;

    void DrawTicket(Painter painter, Vector2 size)
    {
        const int rays = 18;
        var area = size.ToArea();
        painter.Shadow(area, Plate.Raised, Corner);
        painter.Rect(area, paper, Corner);
        var save = painter.Save();
        painter.Clip(area, Corner);
        // With 18 rays one starts every 20 degrees and is 10 wide, so gaps and rays are equal; the
        // -5 centres the first on 0. The diagonal as radius reaches every corner, and the clip
        // cuts off the rest.
        for (var ray = 0; ray < rays; ray++)
            painter.Slice(size * new Vector2(0.5f, 0.38f), size.Length(), Color.White.WithAlpha(0.13f), 360f * ray / rays - 5, 180f / rays);
        painter.RestoreTo(save);
        // Taking the inset of 9 off the radius too, 36 to 27, keeps this line parallel to the
        // edge.
        painter.Outline(area.Shrunk(9), Color.White.WithAlpha(0.65f), 3, Corner - 9);
        painter.Rim(area, Corner, 3, Color.White.WithAlpha(0.5f));
        painter.Sprite(Awards.Star, SKRect.Create(30, 28, 56, 56));
        // Mirrors the left star: 86 is its margin of 30 plus its width of 56.
        painter.Sprite(Awards.Star, SKRect.Create(size.X - 86, 28, 56, 56));
    }
}
