namespace Tarvo.Game.Widgets;

/// <summary>A list or grid of any length that only has the rows that can be seen, and fills them anew as it scrolls.</summary>
public sealed class InfinityScrollView<TRow> : Component where TRow : Component
{
    readonly RowList rows;
    readonly RowKind kind;
    Action<TRow, int> fill = (_, _) => { };
    Action? change;

    internal InfinityScrollView(ScrollView scroll, RowList rows, Func<TRow> make, float rowHeight)
    {
        (ScrollView, this.rows) = (scroll, rows);
        kind = new(() => make(), Fill, rowHeight);
    }

    public int Count => rows.Count;

    public ScrollView ScrollView { get; }

    /// <param name="show">Sets everything that a row can show: it may have shown another entry before.</param>
    /// <param name="restart">False keeps the scroll position.</param>
    public void Show<TItem>(IEnumerable<TItem> items, Action<TRow, TItem> show, bool restart = true)
    {
        var kept = items.ToArray();
        Setup(kept.Length, (row, index) => show(row, kept[index]), restart);
    }

    /// <inheritdoc cref="Show"/>
    public void Setup(int count, Action<TRow, int> show, bool restart = true)
    {
        fill = show;
        rows.Show(Math.Max(0, count), kind, restart);
    }

    /// <summary>Fills the visible rows again, after their entries changed.</summary>
    public void Refresh() => rows.Show(Count, kind, fromStart: false);

    /// <summary>Does something that moves rows when the list is at its top, so that who looks further down isn't disturbed.</summary>
    public void ChangeAtTop(Action change)
    {
        this.change = change;
        OnUpdate();
    }

    public void Clear() => rows.Show(0, kind);

    /// <summary>An index outside the list is ignored.</summary>
    public void ScrollTo(int index) => rows.GoTo(index);

    /// <summary>None while the entry is out of sight.</summary>
    public TRow? RowOf(int index) => rows.RowOf(index)?.Get<TRow>();

    protected override void OnUpdate()
    {
        if (change is not { } due || ScrollView.NormalizedPosition.Y < 0.999f) return;
        change = null;
        due();
    }

    void Fill(SceneObject row, int index) => fill(row.Get<TRow>()!, index);
}
