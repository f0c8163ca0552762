using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>A rack with tiles on both of its steps.</summary>
[Entry("Istaka", Shelf.Table, MaterialIconKind.ViewColumn)]
public sealed class RackPage : Page
{
    static readonly (int Tile, int Place)[] tiles =
    [
        (0, 0), (1, 1), (2, 2), (3, 3), (47, 5), (21, 6), (34, 7), (23, 9), (24, 10), (25, 11),
        (43, 16), (4, 17), (17, 18), (33, 20), (34, 21), (35, 22), (36, 23), (16, 28),
    ];

    protected override Part[] Build() =>
    [
        Plate(Grounds.Tiles).Fill(),
        Plate(Plates.Rack, [.. tiles.Select(tile => Plate(Tiles.Of(tile.Tile)).At(33 + 92 * (tile.Place % 16), 16 + 146 * (tile.Place / 16), 86, 119))])
            .AtFoot(0, 174, 1532, 312),
    ];
}
