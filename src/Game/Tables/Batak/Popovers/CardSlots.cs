/*
 * Draws one hollow behind each card slot and fits the view to the row. SetSlots does both again
 * for each new count, and needs the layout that Build creates.
 */
using Tarvo.Game.Tables.Slots;

namespace Tarvo.Game.Tables.Batak.Popovers;

/// <summary>A row of hollows in a popover, for cards that the player gives away.</summary>
public sealed class CardSlots : SlotController
{
    const float Gap = 12;

    static readonly VectorSprite hollow = Plates.Hollow(Palette.Ink.WithAlpha(0.45f), 12);

    readonly Vector2 size;
    RowLayout hollows = null!;

    public CardSlots(float cardScale)
    {
        size = Cards.Size(190) * cardScale;
        (SlotScale, Offset, IsBehindButtons) = (cardScale, new(size.X + Gap, 0), true);
    }

    public override void SetSlots(int rowCount, int columnCount, int pageCount)
    {
        base.SetSlots(rowCount, columnCount, pageCount);
        // Offset.X includes a gap, and the last slot has none after it: three slots take three
        // widths and two gaps.
        this.Sized(columnCount * Offset.X - Gap, size.Y);
        hollows.Refill(Slots.Select(_ => Panel(hollow).Sized(size.X, size.Y)));
    }

    protected override Part[] Build() => [hollows = Row().Gaps(Gap).Fill()];
}
