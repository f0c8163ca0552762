using System.Numerics;
using Tarvo.Engine.Tweens;
using Tarvo.Game.Sounds;
using Tarvo.Rules.Tiles;

namespace Tarvo.Game.Look;

/// <summary>A player's tiles on two steps, to be put in order. A tile that comes to a full place changes with the one there.</summary>
public sealed class Rack : View
{
    const int Rows = 2, Columns = 16;
    const float TileWidth = 86;

    public static readonly Vector2 Size = new(1532, 312);

    readonly PlayingTile?[] places = new PlayingTile?[Rows * Columns];

    /// <summary>Told when tiles came, left or changed their places.</summary>
    public event Action? Changed;

    /// <summary>Told when a tile is thrown or carried off the rack. It comes back unless it is removed.</summary>
    public event Action<PlayingTile>? Thrown;

    /// <summary>All tiles from the upper left to the lower right.</summary>
    public IEnumerable<PlayingTile> Held => places.OfType<PlayingTile>();

    /// <summary>The tiles that stand side by side, without a gap.</summary>
    public IEnumerable<PlayingTile[]> Groups
    {
        get
        {
            var group = new List<PlayingTile>();
            for (var place = 0; place < places.Length; place++)
            {
                if (places[place] is { } tile) group.Add(tile);
                if (group.Count == 0 || (places[place] != null && place % Columns < Columns - 1)) continue;
                yield return [.. group];
                group.Clear();
            }
        }
    }

    protected override Part[] Build() => [Kit.Panel(Plates.Rack).Fill()];

    /// <summary>Tiles fly in, each to its place.</summary>
    public void Deal(IEnumerable<(int Tile, int Place)> hand)
    {
        foreach (var (id, place) in hand)
        {
            var tile = Engine.Create("Tile", Object).Add<PlayingTile>();
            tile.Tile = id;
            tile.Rect.SizeDelta = Tiles.Size(TileWidth);
            tile.Rect.Position = PositionOf(place) + new Vector2(0, 700);
            Hold(tile, place);
            tile.FlyTo(PositionOf(place), 0, Motion.Deal, delay: 0.02 * place);
            Engine.Sounds.Play(TableSounds.Tile, volume: 0.3f, delay: 0.02 * place + 0.2);
        }
        Changed?.Invoke();
    }

    /// <summary>Takes a tile from the table to the free place that is nearest to it.</summary>
    public void Take(PlayingTile tile)
    {
        Object.MoveLast();
        tile.Object.SetParent(Object, keepPlace: true);
        var place = Nearest(tile, place => places[place] == null);
        Hold(tile, place);
        tile.Rect.ScaleTo(TileWidth / tile.Rect.Width, Motion.Deal);
        tile.FlyTo(PositionOf(place), 0, Motion.Deal);
        Engine.Sounds.Play(TableSounds.Tile, delay: 0.2);
        Changed?.Invoke();
    }

    public void Remove(PlayingTile tile)
    {
        places[Array.IndexOf(places, tile)] = null;
        tile.PickedUp -= Lift;
        tile.Dropped -= Drop;
        tile.Thrown -= Throw;
        Changed?.Invoke();
    }

    /// <summary>Puts the tiles into groups, with gaps between them. The last group is what is left over.</summary>
    public void Arrange(IEnumerable<int[]> groups)
    {
        var held = Held.ToDictionary(tile => tile.Tile);
        Array.Clear(places);
        Tile.PlaceGroups<PlayingTile>(Rows, Columns, [.. groups.Select(group => group.Select(id => held[id]).ToArray())],
            (row, column, tile) => places[row * Columns + column] = tile);
        foreach (var tile in held.Values.Except(Held).ToArray()) places[Array.IndexOf(places, null)] = tile;
        for (var place = 0; place < places.Length; place++) places[place]?.FlyTo(PositionOf(place), 0, Motion.Deal, Ease.InOutQuad, 0.008 * place);
        Engine.Sounds.Play(TableSounds.Tile, delay: 0.2);
        Changed?.Invoke();
    }

    void Hold(PlayingTile tile, int place)
    {
        places[place] = tile;
        tile.PickedUp += Lift;
        tile.Dropped += Drop;
        tile.Thrown += Throw;
    }

    /// <summary>A tile in the hand is above all that lies on the table.</summary>
    void Lift(PlayingTile tile)
    {
        Object.MoveLast();
        tile.Object.MoveLast();
    }

    void Drop(PlayingTile tile)
    {
        if (tile.Rect.Position.Y > Size.Y / 2) Leave(tile);
        else Put(tile, Nearest(tile, _ => true));
    }

    /// <summary>What is thrown from the lower step only wants to the upper one.</summary>
    void Throw(PlayingTile tile)
    {
        if (tile.Rect.Position.Y > PositionOf(0).Y) Leave(tile);
        else Drop(tile);
    }

    void Leave(PlayingTile tile)
    {
        Thrown?.Invoke(tile);
        if (Array.IndexOf(places, tile) is >= 0 and var place) Put(tile, place);
    }

    void Put(PlayingTile tile, int to)
    {
        var from = Array.IndexOf(places, tile);
        (places[from], places[to]) = (places[to], tile);
        places[from]?.FlyTo(PositionOf(from), 0, 0.2);
        tile.FlyTo(PositionOf(to), 0, 0.16, Ease.OutBack);
        Engine.Sounds.Play(TableSounds.Tile, delay: 0.06);
        Changed?.Invoke();
    }

    int Nearest(PlayingTile tile, Func<int, bool> fits) =>
        Enumerable.Range(0, places.Length).Where(fits).MinBy(place => Vector2.Distance(PositionOf(place), tile.Rect.Position));

    /// <summary>The middle of a place, from the rack's middle.</summary>
    static Vector2 PositionOf(int place) => new(-690 + 92 * (place % Columns), 80.5f - 146 * (place / Columns));
}
