/*
 * Lays out tiles 0 to 52 in rows of thirteen, with the back in the last row.
 */
using Material.Icons;
using Tarvo.Game.Look;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>All tiles, the fake okey and the back.</summary>
[Entry("Taşlar", Shelf.Table, MaterialIconKind.Numeric7Box)]
public sealed class TilesPage : Page
{
    /// <summary>
    /// Tile 52 begins a fifth row at 0, 640, and the back takes the next place at 114.
    /// </summary>
    protected override Part[] Build() => Sheet(
    [
        .. Enumerable.Range(0, 53).Select(tile => Panel(Tiles.Of(tile)).At(114 * (tile % 13), 160 * (tile / 13), 100, 138)),
        Panel(Tiles.Back).At(114, 640, 100, 138),
    ]);
}
