/*
 * Shows a row of chips and a row of gems below it, both in the same sizes.
 */
using Material.Icons;
using Tarvo.Game.Look;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>Chips and gems, from small to large.</summary>
[Entry("Çip ve elmas", Shelf.Table, MaterialIconKind.Diamond)]
public sealed class TreasuresPage : Page
{
    /// <summary>
    /// The largest must stay below the step of 260 between places and the 280 between the rows, or
    /// pictures would overlap.
    /// </summary>
    static readonly float[] sizes = [32, 46, 80, 128, 220];

    protected override Part[] Build() => Sheet(
    [
        .. sizes.Select((size, place) => Panel(Treasures.Chip).At(260 * place, 0, size, size)),
        .. sizes.Select((size, place) => Panel(Treasures.Gem).At(260 * place, 280, size, size)),
    ]);
}
