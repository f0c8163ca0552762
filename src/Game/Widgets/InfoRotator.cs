namespace Tarvo.Game.Widgets;

/// <summary>One line of an <see cref="InfoRotator"/>. It is skipped while its object is inactive.</summary>
public sealed class RotatorItem(Part item, int showTimeMs = 3000)
{
    public SceneObject Item { get; } = item.Object ?? throw new ArgumentException("A line needs an object", nameof(item));

    public int ShowTimeMs => showTimeMs;

    internal OpacityGroup Face => Item.GetOrAdd<OpacityGroup>();
}

/// <summary>Shows several lines in one place, in turns: the next one rolls in from below.</summary>
public sealed class InfoRotator : Component
{
    const double ChangeSeconds = 0.3;

    readonly List<RotatorItem> items = [];
    Tween? changing;
    int index;

    /// <summary>Seconds until the next change; none while it rests or changes.</summary>
    double? left;

    public event Action? OnChange;

    public IReadOnlyList<RotatorItem> Items => items;

    public RotatorItem? CurrentItem => items.ElementAtOrDefault(ActiveFrom(index));

    /// <summary>Starts at the first line. One that is rotating already goes on, unless it is reset.</summary>
    public void StartRotate(bool reset = false)
    {
        if (!reset && (left != null || changing is { IsDone: false })) return;
        Rest(0);
    }

    public void AddItem(RotatorItem item)
    {
        if (items.Contains(item)) return;
        items.Add(item);
        item.Face.Fill().Object.SetParent(Object);
        item.Face.Alpha = item == CurrentItem ? 1 : 0;
    }

    public void RemoveItem(RotatorItem item)
    {
        var current = CurrentItem;
        if (!items.Remove(item)) return;
        item.Face.Alpha = 0;
        Rest(item == current ? index : Math.Max(0, items.IndexOf(current!)));
    }

    /// <summary>Goes on to the next line now.</summary>
    public void OnChangeBtnClicked()
    {
        if (left != null) Change();
    }

    protected override void OnEnable() => StartRotate();

    protected override void OnDisable()
    {
        changing?.Kill();
        left = null;
    }

    protected override void OnUpdate()
    {
        if (changing is { IsDone: false }) return;
        if (ActiveFrom(index) != index) Rest(index);
        else if ((left -= Engine.Time.Delta) <= 0) Change();
    }

    /// <summary>The first active line from a place on, or that place if there is none.</summary>
    int ActiveFrom(int place)
    {
        for (var step = 0; step < items.Count; step++)
            if (items[(place + step) % items.Count].Item.ActiveSelf) return (place + step) % items.Count;
        return place;
    }

    void Rest(int place)
    {
        changing?.Kill();
        index = ActiveFrom(place);
        var current = CurrentItem;
        foreach (var item in items) (item.Face.Alpha, item.Item.Rect.Position) = (item == current ? 1 : 0, Vector2.Zero);
        left = current?.ShowTimeMs / 1000.0;
    }

    void Change()
    {
        left = null;
        var next = ActiveFrom(index + 1);
        if (next == index || next >= items.Count) return;
        var (leaving, coming, way) = (items[index].Face, items[next].Face, 0.7f * Rect.Height);
        coming.Rect.Position = new(0, -way);
        changing = new Sequence(this)
            .Append(leaving.Rect.MoveYTo(way, ChangeSeconds)).Join(leaving.FadeTo(0, ChangeSeconds / 2))
            .Join(coming.Rect.MoveYTo(0, ChangeSeconds)).Join(coming.FadeTo(1, ChangeSeconds))
            .OnComplete(() => Rest(next));
        OnChange?.Invoke();
    }
}
