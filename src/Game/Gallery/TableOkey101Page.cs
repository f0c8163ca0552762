using System.Numerics;
using Material.Icons;
using Tarvo.Engine.Tweens;
using Tarvo.Game.Look;
using Tarvo.Game.Sounds;
using Tarvo.Rules.Tiles;
using Tarvo.Rules.Tiles.Sorting;

namespace Tarvo.Game.Gallery;

/// <summary>
/// A tile table as the design page shows it. Tiles can be put in order, by hand or by the search, thrown, drawn from the stack and
/// laid down; the others play around the table.
/// </summary>
[Entry("Okey 101 masası", Shelf.Screens, MaterialIconKind.ViewGrid, Place = 3)]
public sealed partial class TableOkey101Page : TablePage
{
    const int Indicator = 5, StackHeight = 38, PointsToOpen = 101;

    /// <summary>How long a turn may last, and how long the others think.</summary>
    const double TurnLength = 20, Thinking = 1.1;

    static readonly int okey = Tile.GetOkeyIds(TileColor.RED, Indicator).First;

    /// <summary>What was laid down before, by its place on the table's glass.</summary>
    static readonly (int[] Tiles, float X, float Y)[] groups =
    [
        ([68, 69, 70, 71], 30, 20), ([62, 48, 88], 30, 102), ([98, 99, 100, 101, 102], 30, 184),
        ([79, 80, 81], 340, 20), ([77, 64, 103, 90], 340, 102),
    ];

    /// <summary>Where there is room for my groups: the middle of the first tile, and how many stand there at most.</summary>
    static readonly (Vector2 Place, float Tiles)[] lines = [(new(-234, -10), 7.5f), (new(-434, -125), 17)];

    // Seen from the middle of the table.
    static readonly Vector2
        stackPlace = new(222, 88), fromSelin = new(520, 135), fromMert = new(70, 135), fromKerem = new(-528, -125), fromMe = new(520, -105),
        selinHome = new(770, 222), mertHome = new(0, 360), keremHome = new(-770, 222);

    readonly Dictionary<Vector2, PlayingTile> discards = [];
    readonly List<PlayingTile> laid = [];

    /// <summary>For how many tiles each line still has room.</summary>
    readonly float[] free = [.. lines.Select(line => line.Tiles)];

    readonly Queue<int> stack = new();
    PlayingTile top = null!;
    bool isMyTurn, hasOpened;

    /// <summary>What another player drew and is about to throw.</summary>
    int drawn = -1;

    /// <summary>Whoever has drawn a tile throws one.</summary>
    bool mustThrow = true;

    protected override void OnStart()
    {
        rack.Changed += CountPoints;
        rack.Thrown += Throw;
        sortRuns.Clicked += () => Sort(pairs: false);
        sortPairs.Clicked += () => Sort(pairs: true);
        open.Clicked += LayDown;
        rack.Deal(Defne.Tiles);
        Discard(38, fromKerem, fromKerem);
        Discard(42, fromMe, fromMe);
        FillStack();
        PutOnStack();
        StartRoutine(Play());
    }

    /// <summary>The others play around the table, then it is my turn for as long as I like.</summary>
    IEnumerator<Wait> Play()
    {
        selin.StartTurn(TurnLength, 0.72 * TurnLength);
        yield return Wait.Seconds(4);
        while (true)
        {
            foreach (var (player, home, place) in new[] { (selin, selinHome, fromSelin), (mert, mertHome, fromMert), (kerem, keremHome, fromKerem) })
            {
                if (!player.HasTurn) player.StartTurn(TurnLength, TurnLength);
                yield return Wait.Seconds(Thinking);
                drawn = NextTile();
                var tile = MakeTile(-1, stackPlace, stackSize);
                tile.FadeTo(0, Motion.Trick / 3).Delay(Motion.Trick * 2 / 3);
                tile.FlyTo(home, 0, Motion.Trick).OnComplete(tile.Object.Destroy);
                yield return Wait.Seconds(Thinking / 2);
                Discard(drawn, home, place);
                player.EndTurn();
            }
            isMyTurn = true;
            if (!mustThrow) top.Rect.PunchScale(new(0.08f), 0.5, swings: 3);
            yield return Wait.Until(() => !isMyTurn);
        }
    }

    void Throw(PlayingTile tile)
    {
        if (!mustThrow) return;
        (mustThrow, isMyTurn) = (false, false);
        PutOnTable(tile, thrownSize.X, Motion.Play);
        Lay(tile, fromMe);
        if (!rack.Held.Any()) DealAnew();
    }

    /// <summary>Takes what the player before threw, or the stack's upper tile, which turns over on its way.</summary>
    void Draw(PlayingTile tile)
    {
        var isCovered = !tile.TakesHits;
        if (!isMyTurn || mustThrow || isCovered)
        {
            var home = tile == top ? stackPlace : fromKerem;
            if (tile.Rect.Position == home) tile.Refuse();
            else tile.FlyTo(home, 0, 0.2, Ease.OutBack);
            return;
        }
        mustThrow = true;
        tile.PickedUp -= Lift;
        tile.Clicked -= Draw;
        tile.Dropped -= Draw;
        tile.Thrown -= Draw;
        if (tile == top)
        {
            tile.Tile = NextTile();
            tile.Rect.Rotation = new(0, 180, 0);
            PutOnStack();
        }
        else discards.Remove(fromKerem);
        rack.Take(tile);
    }

    void Sort(bool pairs) => rack.Arrange(new Vuri101Sort(new StoppedClock()).getBestNode(IdsOf(rack.Held), pairs, okey).hand);

    /// <summary>Lays down the groups that stand on the rack, as far as there is room.</summary>
    void LayDown()
    {
        hasOpened = true;
        foreach (var group in Groups())
        {
            var line = Array.FindIndex(free, room => room >= group.Length);
            if (line < 0) continue;
            var start = lines[line].Place + new Vector2(LaidStep * (lines[line].Tiles - free[line]), 0);
            for (var i = 0; i < group.Length; i++)
            {
                PutOnTable(group[i], LaidWidth, Motion.Deal);
                group[i].TakesHits = false;
                group[i].FlyTo(start + new Vector2(LaidStep * i, 0), 0, Motion.Deal, delay: 0.02 * laid.Count);
                Engine.Sounds.Play(TableSounds.Tile, volume: 0.4f, delay: 0.02 * laid.Count + 0.2);
                laid.Add(group[i]);
            }
            free[line] -= group.Length + 0.4f;
        }
        if (!rack.Held.Any()) DealAnew();
    }

    /// <summary>The groups on the rack that may be laid down.</summary>
    PlayingTile[][] Groups() => [.. rack.Groups.Where(group => Tile.IsRunSetGroup(IdsOf(group), okey, is101Okey: true, isSorted: true))];

    void CountPoints()
    {
        var sum = Vuri101Sort.calculateSerialHandPoint([.. Groups().Select(IdsOf)], okey);
        points.Value = sum;
        open.Interactable = sum >= (hasOpened ? 1 : PointsToOpen);
    }

    void DealAnew()
    {
        foreach (var tile in laid) tile.FadeTo(0, Motion.Trick).OnComplete(tile.Object.Destroy);
        laid.Clear();
        for (var i = 0; i < free.Length; i++) free[i] = lines[i].Tiles;
        (hasOpened, mustThrow) = (false, true);
        FillStack();
        rack.Deal([.. Enumerable.Range(0, Defne.Tiles.Length).Select(i => (stack.Dequeue(), Defne.Tiles[i].Place))]);
        FillStack();
    }

    /// <summary>All tiles that aren't seen anywhere are the stack, as high as at the start.</summary>
    void FillStack()
    {
        var seen = groups.SelectMany(group => group.Tiles).Concat(IdsOf(rack.Held)).Concat(IdsOf(laid)).Concat(IdsOf(discards.Values)).Append(Indicator).Append(drawn);
        var tiles = Enumerable.Range(0, 2 * Tile.FacesInPack).Except(seen).ToArray();
        Engine.Random.Shuffle(tiles);
        stack.Clear();
        foreach (var tile in tiles.Take(StackHeight)) stack.Enqueue(tile);
        stackCount.Value = stack.Count;
    }

    int NextTile()
    {
        if (stack.Count == 0) FillStack();
        var tile = stack.Dequeue();
        stackCount.Value = stack.Count;
        return tile;
    }

    void PutOnStack()
    {
        top = MakeTile(-1, stackPlace, stackSize);
        Offer(top);
    }

    /// <summary>Lets me draw a tile, by a press or by pulling it away.</summary>
    void Offer(PlayingTile tile)
    {
        tile.PickedUp += Lift;
        tile.Clicked += Draw;
        tile.Dropped += Draw;
        tile.Thrown += Draw;
    }

    void Lift(PlayingTile tile)
    {
        played.Object.MoveLast();
        tile.Object.MoveLast();
    }

    void Discard(int id, Vector2 from, Vector2 place)
    {
        var tile = MakeTile(id, from, thrownSize);
        Lay(tile, place);
        if (place == fromKerem) Offer(tile);
    }

    /// <summary>A tile flies onto the one that was thrown there before.</summary>
    void Lay(PlayingTile tile, Vector2 place)
    {
        if (discards.TryGetValue(place, out var below))
        {
            below.TakesHits = false;
            below.FadeTo(0, 0.05).Delay(Motion.Play).OnComplete(below.Object.Destroy);
        }
        discards[place] = tile;
        tile.TakesHits = place == fromKerem;
        tile.FlyTo(place, 0, Motion.Play);
        Engine.Sounds.Play(TableSounds.Tile, delay: 0.15);
    }

    void PutOnTable(PlayingTile tile, float width, double seconds)
    {
        rack.Remove(tile);
        tile.Object.SetParent(played.Object, keepPlace: true);
        Lift(tile);
        tile.Rect.ScaleTo(width / tile.Rect.Width, seconds);
    }

    PlayingTile MakeTile(int id, Vector2 place, Vector2 size)
    {
        var tile = Engine.Create("Tile", played.Object).Add<PlayingTile>();
        tile.Tile = id;
        tile.Rect.SizeDelta = size;
        tile.Rect.Position = place;
        return tile;
    }

    static int[] IdsOf(IEnumerable<PlayingTile> tiles) => [.. tiles.Select(tile => tile.Tile)];
}
