namespace Tarvo.Game.Widgets;

/// <summary>
/// A scroll view that always comes to rest on one of its content's active children.
/// Upright ones count their pages from the bottom.
/// </summary>
public class ScrollPaging : ScrollView, IDragChoice, IWheel
{
    /// <summary>The share of the window that a swipe must cross to turn the page.</summary>
    const float SwipeShare = 0.25f;

    /// <summary>Seconds in which further notches of the wheel belong to the same turn.</summary>
    const double WheelPause = 0.25;

    /// <summary>A touchpad that sends nothing for so many seconds has ended a stroke, which goes on for a while after the fingers have left.</summary>
    const double StrokePause = 0.1;

    Vector2 lastContentSize, dragStart;
    Tween? glide;
    double turnedAt = double.MinValue, wheeledAt = double.MinValue;

    /// <summary>Notches since the last turn: a touchpad sends many small parts of one.</summary>
    float notches;

    bool isShown, hasStrokeTurned;

    /// <summary>With the current page and the number of pages.</summary>
    public event Action<int, int>? OnPageChanged, OnPageCountChanged;

    public double MoveDuration { get; set; } = 0.5;

    /// <summary>Whether the player can turn the pages.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>-1 while it is hidden, and until a page is chosen.</summary>
    public int CurrentPageIndex { get; private set; } = -1;

    public int PageCount { get; private set; }

    /// <summary>Children of the content that are no pages.</summary>
    protected virtual int Spacers => 0;

    float Position
    {
        get => IsVertical ? NormalizedPosition.Y : NormalizedPosition.X;
        set => NormalizedPosition = new(value);
    }

    float Target => PageCount > 1 ? CurrentPageIndex / (PageCount - 1f) : 0;

    public void ChangeCurrentPage(int newPage, bool isQuick = false)
    {
        if (!isShown)
        {
            Engine.Log.Error("ScrollPaging is not enabled !");
            return;
        }
        UpdatePageCount();
        var former = CurrentPageIndex;
        CurrentPageIndex = Math.Clamp(newPage, 0, Math.Max(0, PageCount - 1));
        glide?.Kill();
        Engine.Stage.Settle();
        if (isQuick) Position = Target;
        else if (PageCount > 1) glide = Tween.To(() => Position, share => Position = share, Target, MoveDuration).For(this);
        if (CurrentPageIndex != former) OnPageChanged?.Invoke(CurrentPageIndex, PageCount);
    }

    /// <summary>Turns by so many pages, from one end round to the other.</summary>
    public void Next(int direction)
    {
        var page = CurrentPageIndex + direction;
        ChangeCurrentPage(page < 0 ? PageCount - 1 : page >= PageCount ? 0 : page);
    }

    public void UpdatePageCount()
    {
        var count = Math.Max(0, (Content?.Object.Children.Count(child => child.ActiveSelf) ?? 0) - Spacers);
        if (count == PageCount) return;
        PageCount = count;
        OnPageCountChanged?.Invoke(CurrentPageIndex, PageCount);
    }

    bool IDragChoice.TakesDrag(Vector2 way) => Interactable && TakesDrag(way);

    public override void OnBeginDrag(PointerEvent e)
    {
        glide?.Kill();
        base.OnBeginDrag(e);
        dragStart = e.PressPosition;
    }

    public override void OnEndDrag(PointerEvent e)
    {
        base.OnEndDrag(e);
        ChangeCurrentPage(Interactable ? PageAfterDrag(e.Position - dragStart) : CurrentPageIndex);
    }

    void IWheel.OnWheel(PointerEvent e)
    {
        var (now, turn) = (Engine.Time.Now, IsVertical ? e.Wheel.Y : e.Wheel.X - e.Wheel.Y);
        var isWheel = turn == MathF.Round(turn);
        // The wheel events of a long frame all arrive at its end, so its length is added to the pause.
        hasStrokeTurned &= !isWheel && now - wheeledAt < StrokePause + Engine.Time.Delta;
        wheeledAt = now;
        if (!Interactable || hasStrokeTurned || now - turnedAt < WheelPause) return;
        notches += turn;
        if (MathF.Abs(notches) < 0.99f) return;
        (turnedAt, hasStrokeTurned) = (now, true);
        ChangeCurrentPage(CurrentPageIndex + Math.Sign(notches));
        notches = 0;
    }

    protected virtual int PageAfterDrag(Vector2 way)
    {
        var shares = way / Engine.Screen.Size;
        var share = IsVertical ? shares.Y : shares.X;
        return CurrentPageIndex - (Math.Abs(share) > SwipeShare ? Math.Sign(share) : 0);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        isShown = true;
        UpdatePageCount();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        glide?.Kill();
        (isShown, CurrentPageIndex, lastContentSize) = (false, -1, default);
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        Engine.Stage.Settle();
        if (Content == null || Content.Size == lastContentSize) return;
        lastContentSize = Content.Size;
        UpdatePageCount();
        if (PageCount == 0) return;
        // The same page lies elsewhere in a content of another size.
        ChangeCurrentPage(CurrentPageIndex, isQuick: CurrentPageIndex < PageCount && glide is not { IsDone: false });
    }
}

/// <summary>An upright picker: its items pass through the middle, between a spacer at each end.</summary>
public sealed class ScrollSlider : ScrollPaging
{
    protected override int Spacers => 2;

    /// <summary>Replaces the items, which have one height. The first stands at the bottom.</summary>
    public void SetItems(params Part[] items)
    {
        var content = Content!.Object;
        foreach (var former in content.Children.Skip(1).SkipLast(1)) former.Destroy();
        foreach (var item in items)
        {
            item.Object?.SetParent(content);
            item.Object?.SiblingIndex = 1;
        }
        OnRectChanged();
        UpdatePageCount();
    }

    /// <summary>Sizes the spacers so that the first and the last item can stand in the middle.</summary>
    public void UpdateSpaceSize(UIRect item)
    {
        var children = Content!.Object.Children;
        children[0].Rect.Height = children[^1].Rect.Height = Math.Max(0, (Rect.Height - item.Height) / 2);
    }

    protected override int PageAfterDrag(Vector2 way) => (int)(Math.Clamp(NormalizedPosition.Y, 0, 1) * PageCount);

    protected override void OnEnable()
    {
        OnRectChanged();
        base.OnEnable();
    }

    protected override void OnRectChanged()
    {
        if (Content?.Object.Children is [_, var item, _, ..]) UpdateSpaceSize(item.Rect);
    }
}
