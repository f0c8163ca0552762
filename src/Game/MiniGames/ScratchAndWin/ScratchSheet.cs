using SkiaSharp;

namespace Tarvo.Game.MiniGames.ScratchAndWin;

/// <summary>What is printed on a card, and where. The cards of the fan and the one that is scratched must match to the unit.</summary>
public sealed record ScratchSheet(SCRATCH_CARD_TYPE Type, int ItemCount, int ItemCountForWin)
{
    public const float SlotSize = 220;

    const float Spacing = 14, Margin = 30, BaseHeight = 122, HeadHeight = BaseHeight + Spacing - Margin;
    const int MostRows = 3;

    public ScratchLook Look => ScratchLook.Of(Type);
    public Words Rule => T("SCRATCH_AND_WIN.RULE", ItemCountForWin);

    public Vector2 Size => new(
        2 * Margin - Spacing + Columns * (SlotSize + Spacing),
        BaseHeight + (SlotSize + Spacing) * MathF.Ceiling(ItemCount / (float)Columns));

    int Columns => Math.Max(3, (ItemCount + MostRows - 1) / MostRows);

    /// <summary>From the card's upper left corner.</summary>
    public SKRect PlaceOf(int slot) => SKRect.Create(
        Margin + slot % Columns * (SlotSize + Spacing), HeadHeight + slot / Columns * (SlotSize + Spacing), SlotSize, SlotSize);

    /// <summary>The card with its heading and all its covers, as one picture.</summary>
    public VectorSprite Untouched() => new((painter, size) =>
    {
        painter.Sprite(Look.Ticket, size.ToArea());
        for (var slot = 0; slot < ItemCount; slot++) painter.Sprite(ScratchArt.Cover, PlaceOf(slot));
        ScratchHeading.Print(painter, size.X, this);
    }, 50)
    {
        IsDrawnOnce = true,
    };
}
