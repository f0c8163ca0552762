namespace Tarvo.Engine.UI;

/// <summary>How the rows of one kind are made and filled.</summary>
/// <param name="make">Makes an empty row.</param>
/// <param name="fill">Shows an entry in a row, which may have shown another one before: everything it can show must be set.</param>
/// <param name="heightOf">The height for an entry, in units.</param>
public sealed class RowKind(Func<Part> make, Action<SceneObject, int> fill, Func<int, float> heightOf)
{
    public RowKind(Func<Part> make, Action<SceneObject, int> fill, float height) : this(make, fill, _ => height) { }

    internal SceneObject Make() => make().Object ?? throw new InvalidOperationException("A row must be an object");

    internal void Fill(SceneObject row, int index) => fill(row, index);

    internal float HeightOf(int index) => heightOf(index);
}

/// <summary>
/// A list of thousands of entries in a <see cref="ScrollView"/> with only as many rows as can be seen.
/// Rows are used again for other entries.
/// </summary>
public sealed class RowList : Component
{
    readonly List<(int Index, RowKind Kind, SceneObject Row)> shown = [];
    readonly Dictionary<RowKind, Stack<SceneObject>> spares = [];
    Func<int, RowKind>? kindOf;

    // The upper edge of each line, and at the end the lower edge of the last one.
    float[] edges = [0];

    public float Spacing { get; set; }

    /// <summary>The number of entries.</summary>
    public int Count { get; private set; }

    /// <summary>Entries side by side, which share the width. A line is as high as its first entry.</summary>
    public int Columns { get; set; } = 1;

    int Lines => edges.Length - 1;

    ScrollView Scroll =>
        field ??= Object.InParents<ScrollView>() ?? throw new InvalidOperationException($"{Object} is not in a scroll view");

    UIRect Content => Scroll.Content ?? throw new InvalidOperationException($"{Scroll.Object} has no content for the rows");

    /// <summary>Shows this many entries of one kind.</summary>
    public void Show(int count, RowKind kind, bool fromStart = true) => Show(count, _ => kind, fromStart);

    /// <summary>Shows this many entries, each of its own kind, from the first one or where the list stands now.</summary>
    public void Show(int count, Func<int, RowKind> kindOf, bool fromStart = true)
    {
        if (count != Count) Engine.Pointer.MarkNew(Object); // a row may show another entry now
        this.kindOf = kindOf;
        (Count, edges) = (count, new float[(count + Columns - 1) / Columns + 1]);
        for (var line = 0; line < Lines; line++) edges[line + 1] = edges[line] + kindOf(line * Columns).HeightOf(line * Columns) + Spacing;
        Content.Height = Math.Max(0, edges[^1] - Spacing);
        if (fromStart) Scroll.NormalizedPosition = new(0, 1);
        // In their order on the screen the rows come back to where they were, so a finger on one of them may stay.
        shown.Sort(static (one, other) => one.Index.CompareTo(other.Index));
        Keep(0, 0);
        Update();
    }

    /// <summary>The row that shows an entry now.</summary>
    public SceneObject? RowOf(int index) => shown.Find(row => row.Index == index).Row;

    /// <summary>Puts an entry at the upper edge, as far as the end of the list allows.</summary>
    public void GoTo(int index)
    {
        if (index < 0 || index >= Count) return;
        var hidden = Content.Height - Scroll.Rect.Height;
        Scroll.NormalizedPosition = new(0, hidden > 0 ? 1 - Math.Min(1, edges[index / Columns] / hidden) : 1);
        Update();
    }

    protected override void OnEnable()
    {
        Scroll.Moved += Update;
        Update();
    }

    protected override void OnDisable() => Scroll.Moved -= Update;

    void Update()
    {
        if (kindOf == null) return;
        var top = Content.LocalPosition.Y + Content.Max.Y - Scroll.Rect.Max.Y;
        int first = LineAt(top) * Columns, end = Math.Min(Count, (LineAt(top + Scroll.Rect.Height) + 1) * Columns);
        Keep(first, end);
        for (var i = first; i < end; i++)
            if (!IsShown(i)) Add(i, kindOf(i));
        foreach (var rows in spares.Values)
            foreach (var row in rows) row.SetActive(false);
    }

    /// <summary>Frees all rows outside of these entries.</summary>
    void Keep(int first, int end)
    {
        for (var i = shown.Count - 1; i >= 0; i--)
        {
            var (index, kind, row) = shown[i];
            if (index >= first && index < end) continue;
            spares[kind].Push(row);
            shown.RemoveAt(i);
        }
    }

    void Add(int index, RowKind kind)
    {
        if (!spares.TryGetValue(kind, out var rows)) spares[kind] = rows = [];
        var isNew = !rows.TryPop(out var row);
        row ??= kind.Make();
        if (isNew) row.SetParent(Content.Object);
        var rect = row.Rect;
        var (line, column) = Math.DivRem(index, Columns);
        (rect.AnchorMin, rect.AnchorMax) = (new((float)column / Columns, 1), new((column + 1f) / Columns, 1));
        rect.Pivot = new(0.5f, 1);
        // The gaps between columns are taken from all cells alike.
        rect.SizeDelta = new(Spacing / Columns - Spacing, edges[line + 1] - edges[line] - Spacing);
        rect.Position = new(Spacing * ((column + 0.5f) / Columns - 0.5f), -edges[line]);
        row.SetActive(true);
        shown.Add((index, kind, row));
        kind.Fill(row, index);
    }

    bool IsShown(int index)
    {
        foreach (var row in shown)
            if (row.Index == index) return true;
        return false;
    }

    /// <summary>The line at a distance from the list's start.</summary>
    int LineAt(float distance)
    {
        var found = Array.BinarySearch(edges, distance);
        return Math.Clamp(found >= 0 ? found : ~found - 1, 0, Math.Max(0, Lines - 1));
    }
}
