using System.Numerics;
using Material.Icons;
using Tarvo.Engine.Tweens;
using Tarvo.Game.Look;
using Tarvo.Game.Sounds;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>A rack with tiles on both of its steps, to be put in order. A tile that comes to a full place changes with the one there.</summary>
[Entry("Istaka", Shelf.Table, MaterialIconKind.ViewColumn)]
public sealed class RackPage : Page
{
    const int Columns = 16, Places = 2 * Columns;

    static readonly (int Tile, int Place)[] hand =
    [
        (0, 0), (1, 1), (2, 2), (3, 3), (47, 5), (21, 6), (34, 7), (23, 9), (24, 10), (25, 11),
        (43, 16), (4, 17), (17, 18), (33, 20), (34, 21), (35, 22), (36, 23), (16, 28),
    ];

    readonly PlayingTile?[] tiles = new PlayingTile?[Places];
    Image rack = null!;

    protected override Part[] Build() => [Plate(Grounds.Tiles).Fill(), rack = Plate(Plates.Rack).AtFoot(0, 174, 1532, 312)];

    protected override void OnStart()
    {
        foreach (var (id, place) in hand)
        {
            var tile = Engine.Create("Tile", rack.Object).Add<PlayingTile>();
            tile.Tile = id;
            tile.Rect.SizeDelta = Tiles.Size(86);
            tile.Rect.Position = PositionOf(place) + new Vector2(0, 700);
            tile.PickedUp += picked => picked.Object.MoveLast();
            tile.Dropped += Drop;
            tile.Thrown += Drop;
            tiles[place] = tile;
            tile.FlyTo(PositionOf(place), 0, Motion.Deal, delay: 0.02 * place);
            Engine.Sounds.Play(TableSounds.Tile, volume: 0.3f, delay: 0.02 * place + 0.2);
        }
    }

    void Drop(PlayingTile tile)
    {
        var from = Array.IndexOf(tiles, tile);
        var to = Enumerable.Range(0, Places).MinBy(place => Vector2.Distance(PositionOf(place), tile.Rect.Position));
        (tiles[from], tiles[to]) = (tiles[to], tile);
        tiles[from]?.FlyTo(PositionOf(from), 0, 0.2);
        tile.FlyTo(PositionOf(to), 0, 0.16, Ease.OutBack);
        Engine.Sounds.Play(TableSounds.Tile, delay: 0.06);
    }

    /// <summary>The middle of a place, from the rack's middle.</summary>
    static Vector2 PositionOf(int place) => new(-690 + 92 * (place % Columns), 80.5f - 146 * (place / Columns));
}
