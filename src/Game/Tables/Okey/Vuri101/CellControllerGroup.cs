using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Slots;
using static Tarvo.Game.Tables.Okey.Vuri101.CellController;

namespace Tarvo.Game.Tables.Okey.Vuri101;

/// <summary>All groups on the table: runs and sets, and beside them pairs. It zooms so that they fit, however many there are.</summary>
public sealed class CellControllerGroup : View
{
    public const float Width = 1660, Height = 610;
    public const double AnimationTime = 0.35;

    const float LargestZoom = 0.8f, Margin = TableTops.TrayRim + 4, DefaultScale = 0.73f, DefaultDrop = 82;

    /// <summary>Few shapes, so that the groups seldom have to move.</summary>
    static readonly int[] rowCounts = [5, 7, 9, 12, 14];

    readonly CellController runSets = new(CellType.RunSetGroupCell), pairs = new(CellType.PairGroupCell);
    readonly List<(UIRect Mark, Meld Meld)> targets = [];
    UIRect panel = null!, sheet = null!;
    (float RunSets, float Pairs, float Zoom) shape = (0, 0, LargestZoom);
    float panelScale = 1;

    public Image Tray { get; } = Panel(TableTops.Tray);

    public IReadOnlyList<TileGroup> Groups => [.. runSets.Groups, .. pairs.Groups];

    /// <summary>Where tiles hang when they leave a cell.</summary>
    public SceneObject TileParent { set => runSets.DefaultParent = pairs.DefaultParent = value; }

    /// <summary>An opening goes whole into the cell of its first group's kind.</summary>
    public CellType OpenHand(IReadOnlyList<TileGroup> opening, bool isImmediately)
    {
        var cell = CellOf(opening[0]);
        cell.ReservedRows = 0;
        foreach (var group in opening) cell.Add(group);
        LayOut(isImmediately);
        return cell.Type;
    }

    /// <summary>Lets the tiles of an opening fly to where they will lie, and stores nothing.</summary>
    public void ShowOpenHand(IReadOnlyList<TileGroup> opening)
    {
        var cell = CellOf(opening[0]);
        cell.ReservedRows = opening.Count;
        LayOut(isImmediately: false);
        foreach (var (row, group) in opening.Index())
        {
            foreach (var (place, tile) in group.Cards.Index()) cell.Show(tile, new(cell.Groups.Count + row, group.Column + place));
        }
    }

    /// <summary>Gives up the room of an opening that was only shown.</summary>
    public void ForgetShownHand()
    {
        if (runSets.ReservedRows + pairs.ReservedRows == 0) return;
        runSets.ReservedRows = pairs.ReservedRows = 0;
        LayOut(isImmediately: false);
    }

    public void ShowMeld(Meld meld, Func<int, CardActor> viewOf)
    {
        foreach (var (tile, group, column) in meld.Places()) CellOf(group).Show(viewOf(tile), SlotOf(group, column));
    }

    public void ReplaceCard(TileGroup group, CardActor okey, CardActor tile)
    {
        group.Replace(okey, tile);
        CellOf(group).Remove(okey);
    }

    /// <summary>Takes groups off the table. Their tiles are the caller's.</summary>
    public void CollectGroups(IEnumerable<TileGroup> groups)
    {
        foreach (var group in groups) CellOf(group).CollectGroup(group);
        LayOut(isImmediately: false);
    }

    public void Reset()
    {
        ClearHighlightOnSlots();
        runSets.ReservedRows = pairs.ReservedRows = 0;
        foreach (var group in Groups) CellOf(group).CollectGroup(group);
        LayOut(isImmediately: true);
    }

    /// <summary>Chooses the shape in which the tiles are largest, and moves every tile to where it belongs.</summary>
    public void LayOut(bool isImmediately)
    {
        var rows = rowCounts.MaxBy(ZoomFor);
        runSets.LayOut(rows, isImmediately);
        pairs.LayOut(rows, isImmediately);

        var left = -WidthFor(rows) / 2;
        var border = left + runSets.PageCount * runSets.PageWidth;
        var next = (left + runSets.PageWidth / 2, border + pairs.PageWidth / 2, ZoomFor(rows));
        // The server confirms an opening while it still glides to its place.
        if (next == shape && !isImmediately) return;
        shape = next;
        foreach (var rect in (UIRect[])[runSets.Rect, pairs.Rect]) Tween.KillAll(rect);
        var time = isImmediately ? 0 : AnimationTime;
        runSets.Rect.MoveXTo(shape.RunSets, time);
        pairs.Rect.MoveXTo(shape.Pairs, time);
        Zoom(time);
    }

    /// <summary>Large over the seats, or small between them.</summary>
    public void CellPanelStatus(bool isLarge, double duration)
    {
        Tween.KillAll(panel);
        panel.ScaleTo(panelScale = isLarge ? 1 : DefaultScale, duration);
        Zoom(duration);
        panel.MoveYTo(isLarge ? 0 : -DefaultDrop, duration);
    }

    /// <summary>Marks where a tile can be dropped.</summary>
    public void ShowHighLightOnSlots(CardActor tile, IEnumerable<Meld> melds)
    {
        foreach (var meld in melds)
        {
            var (_, group, column) = meld.PlaceOf(tile.Id);
            targets.Add((CellOf(group).Mark(SlotOf(group, column)), meld));
        }
    }

    public void ClearHighlightOnSlots()
    {
        targets.Clear();
        runSets.ClearHighlight();
        pairs.ClearHighlight();
    }

    /// <summary>What a drop at this place of the window means; none while nothing is marked.</summary>
    public Meld? MeldNearest(Vector2 world) =>
        targets.Count == 0 ? null : targets.MinBy(target => Vector2.Distance(target.Mark.WorldPosition, world)).Meld;

    protected override Part[] Build()
    {
        var cells = Group(runSets.AtCenter(0, 0, 0, 0), pairs.AtCenter(0, 0, 0, 0)).AtCenter(0, 0, 0, 0);
        Tray.AtCenter(0, 0, Width, Height).Object.Adopt(TagList.Area(TagList.CellController, 0), cells);
        (sheet, panel) = (cells.Rect, Tray.Rect);
        return [Tray];
    }

    protected override void OnEnable() => Engine.Screen.Resized += ZoomAtOnce;

    protected override void OnDisable() => Engine.Screen.Resized -= ZoomAtOnce;

    void ZoomAtOnce() => Zoom(0);

    /// <summary>From one tile to the next it is whole pixels: the fine gaps between them would otherwise differ.</summary>
    void Zoom(double time)
    {
        var corners = Rect.Parent!.WorldCorners;
        var pitch = CellController.Pitch * panelScale * (corners.Max.X - corners.Min.X) / Rect.Parent.Width * Engine.Screen.PixelsPerUnit;
        Tween.KillAll(sheet);
        sheet.ScaleTo(MathF.Floor(shape.Zoom * pitch + 0.01f) / pitch, time);
    }

    CellController CellOf(TileGroup group) =>
        pairs.Groups.Contains(group) || (group.IsPair && !runSets.Groups.Contains(group)) ? pairs : runSets;

    SlotIndex SlotOf(TileGroup group, int column) => new(CellOf(group).Groups.ToList().IndexOf(group), column);

    float WidthFor(int rows) => runSets.PagesFor(rows) * runSets.PageWidth + pairs.PagesFor(rows) * pairs.PageWidth;

    float ZoomFor(int rows) =>
        Math.Min(LargestZoom, Math.Min((Width - 2 * Margin) / WidthFor(rows), (Height - 2 * Margin) / (rows * RowHeight)));
}
