namespace Tarvo.Game.Widgets.Unused;

/// <summary>Where the rows of a <see cref="PerformedItemList"/> come from.</summary>
public interface IItemListHandler
{
    int ItemCount { get; }

    Part GetItem(int index);

    /// <summary>Asks for more rows. It comes with every scroll at the end, also while an answer is on its way.</summary>
    void LoadItem();
}

/// <summary>
/// Adds rows page by page as the player scrolls towards the end. They are kept, so each may have its own height and state;
/// long lists of like rows are better off in an <see cref="InfinityScrollView{TRow}"/>.
/// </summary>
public sealed class PerformedItemList(ScrollView scroll) : Component
{
    public enum MOVE_WAY { TOP_TO_BOTTOM, BOTTOM_TO_TOP, LEFT_TO_RIGHT, RIGHT_TO_LEFT }

    readonly List<SceneObject> items = [];
    Routine? adding;
    bool isAdding;
    int listed;

    public IItemListHandler? Handler { get; set; }
    public int PageItemCount { get; set; } = 5;
    public MOVE_WAY MoveWay { get; set; }

    /// <summary>How many seconds one frame may go on adding rows.</summary>
    public double AddItemRoutineMaxWaitTime { get; init; } = 0.1;

    /// <summary>The scroll position beyond which the next page comes.</summary>
    public Vector2 RefreshThreshold { get; set; } = new(0.9f, 0.1f);

    /// <summary>Pages shown so far.</summary>
    public int Page { get; private set; }

    public IReadOnlyList<SceneObject> Items => items;

    public ScrollView ScrollView => scroll;

    SceneObject Content => scroll.Content!.Object;

    bool IsNearEnd => MoveWay switch
    {
        // Rows that leave room can't be scrolled, so their end is always in sight.
        _ when Content.Rect.Height <= scroll.Rect.Height && Content.Rect.Width <= scroll.Rect.Width => true,
        MOVE_WAY.TOP_TO_BOTTOM => scroll.NormalizedPosition.Y < RefreshThreshold.Y,
        MOVE_WAY.BOTTOM_TO_TOP => scroll.NormalizedPosition.Y > RefreshThreshold.Y,
        MOVE_WAY.LEFT_TO_RIGHT => scroll.NormalizedPosition.X > RefreshThreshold.X,
        _ => scroll.NormalizedPosition.X < RefreshThreshold.X,
    };

    /// <summary>Goes on if the end is near. To be called whenever the handler's rows changed.</summary>
    public void Show()
    {
        if (!Enabled || !Object.ActiveInHierarchy) return;
        Handler ??= Object.Get<IItemListHandler>()
            ?? throw new InvalidOperationException("Handler is not take from same object or not setted");
        Engine.Stage.Settle();
        if (isAdding || Page > 0 && !IsNearEnd) return;
        if (listed >= Handler.ItemCount) Handler.LoadItem();
        else adding = StartRoutine(AddPage(Handler));
    }

    public void ActivateAndShow()
    {
        Enabled = true;
        Show();
    }

    public void Refresh()
    {
        ResetPaging();
        Show();
    }

    public void Add(Part item)
    {
        if (item.Object is not { } row || items.Contains(row)) return;
        items.Add(row);
        row.SetParent(Content);
        (row.Rect.Scale, row.SiblingIndex) = (Vector3.One, items.Count - 1);
    }

    public void AddRange(IEnumerable<Part> rows)
    {
        foreach (var row in rows) Add(row);
    }

    public void Remove(Part row)
    {
        row.Object?.Destroy();
        Refresh();
    }

    public void Clear()
    {
        foreach (var row in Content.Children.Reverse()) row.Destroy();
        ResetPaging();
    }

    public void DeactivateAndClear()
    {
        Enabled = false;
        Clear();
    }

    protected override void OnEnable()
    {
        ResetPaging();
        scroll.Moved += OnScrolled;
    }

    protected override void OnDisable() => scroll.Moved -= OnScrolled;

    // A new size counts as a move too, which must not start a list that nobody has shown yet.
    void OnScrolled()
    {
        if (Page > 0) Show();
    }

    IEnumerator<Wait> AddPage(IItemListHandler handler)
    {
        isAdding = true;
        Page = listed / PageItemCount + 1;
        var start = Engine.Time.Real;
        while (listed < Page * PageItemCount && listed < handler.ItemCount)
        {
            Add(handler.GetItem(listed++));
            if (Engine.Time.Real - start > AddItemRoutineMaxWaitTime) yield return Wait.Frame;
        }
        isAdding = false;
    }

    void ResetPaging()
    {
        StopRoutine(adding);
        (isAdding, Page, listed) = (false, 0, 0);
        items.Clear();
    }
}
