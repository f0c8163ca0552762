/*
 * Shows a pager's state as a row of dots between two arrows and sends presses on them back to that
 * pager. A press redraws nothing by itself: the pager changes its page and raises an event, which
 * leads to UpdatePreview. That first matches the dots to the page count through UpdateItems, then
 * styles them through SetPagingSprites. The featured variant extends both steps to put a gift box
 * and a tooltip on the last dot.
 */
namespace Tarvo.Game.Widgets;

/// <summary>A dot for each page of a pager, between two arrows. Both turn the pages.</summary>
public class ScrollPagingPreview(ScrollPaging pager) : View
{
    static readonly VectorSprite
        selected = Plates.Flat(Palette.Gold, Plate.Round),
        deselected = Plates.Flat(Palette.SoftBlue.WithAlpha(0.4f), Plate.Round);

    /// <summary>
    /// The first list only grows and keeps surplus dots for later; the second is its leading part,
    /// so an index in either is a page index.
    /// </summary>
    readonly List<Image> dots = [], shownDots = [];
    Button left = null!, right = null!;
    RowLayout dotRow = null!;

    /// <summary>Whether the arrows lead from one end round to the other.</summary>
    public bool CanChangePageOnExtremities { get; set; }

    /// <summary>Whether a press on a dot turns to its page.</summary>
    public bool IsPreviewClickable { get; init; } = true;

    public bool CanGoLeft => CanChangePageOnExtremities || pager.CurrentPageIndex > 0;

    /// <summary>
    /// Before a page is chosen the index is -1: with 3 pages, -1 &lt; 2 already allows going right,
    /// but not left.
    /// </summary>
    public bool CanGoRight => CanChangePageOnExtremities || pager.CurrentPageIndex < pager.PageCount - 1;

    protected IReadOnlyList<Image> Dots => shownDots;

    public void ChangePage(int direction)
    {
        // The check has to be here, because the pager's Next wraps round at both ends.
        if (direction < 0 ? CanGoLeft : CanGoRight) pager.Next(direction);
    }

    public void UpdatePreview(int currentPage, int totalPage)
    {
        // Must come before the sprites, which are set on shownDots only.
        if (totalPage != shownDots.Count) UpdateItems(totalPage);
        SetPagingSprites(currentPage);
        left.Object.SetActive(CanGoLeft && totalPage > 1);
        right.Object.SetActive(CanGoRight && totalPage > 1);
    }

    protected virtual void UpdateItems(int totalPage)
    {
        while (dots.Count < totalPage) dots.Add(AddDot(dots.Count));
        // The parent is the button from AddDot, so the press area goes with the dot. With 5 dots
        // and 3 pages, dots 3 and 4 are hidden.
        foreach (var (page, dot) in dots.Index()) dot.Object.Parent!.SetActive(page < totalPage);
        shownDots.Clear();
        shownDots.AddRange(dots.Take(totalPage));
    }

    protected virtual void SetPagingSprites(int currentPage)
    {
        foreach (var (page, dot) in shownDots.Index())
            (dot.Sprite, dot.Rect.Size) = page == currentPage ? (selected, new Vector2(34, 18)) : (deselected, new Vector2(18));
    }

    protected override Part[] Build()
    {
        left = Button(Plates.Quiet, Icons.ChevronLeft, 0.7f).Named("PreviousPage").OnClick(() => ChangePage(-1)).Repeating();
        right = Button(Plates.Quiet, Icons.ChevronRight, 0.7f).Named("NextPage").OnClick(() => ChangePage(1)).Repeating();
        // An arrow that leaves keeps its room, so that the dots stay under the pointer.
        return [Row(Group(left.Fill()).Sized(64, 64), dotRow = Row(), Group(right.Fill()).Sized(64, 64)).Gaps(12).Centered()];
    }

    protected override void OnEnable()
    {
        Listen<Action<int, int>>(h => pager.OnPageChanged += h, h => pager.OnPageChanged -= h, UpdatePreview);
        Listen<Action<int, int>>(h => pager.OnPageCountChanged += h, h => pager.OnPageCountChanged -= h, UpdatePreview);
        // The events tell only of changes, so the present state is read once here.
        UpdatePreview(pager.CurrentPageIndex, pager.PageCount);
    }

    Image AddDot(int page)
    {
        var dot = Panel(deselected).AtCenter(0, 0, 18, 18);
        var button = New<Button>($"Page{page + 1}", dot).Sized(48, 48).Reach(8).OnClick(() => pager.ChangeCurrentPage(page))
            .Animated(new SoundInteractable());
        button.Interactable = IsPreviewClickable;
        button.Object.SetParent(dotRow.Object);
        return dot;
    }
}

/// <summary>Dots of which the last, while it stands for something special, is a gift box that calls attention to itself.</summary>
public sealed class ScrollPagingFeaturedPreview(ScrollPaging pager) : ScrollPagingPreview(pager)
{
    readonly UITooltip tooltip = Tooltip("");
    Func<bool>? isAvailable;

    bool IsFeatured => isAvailable?.Invoke() == true;

    /// <summary>
    /// Redraws nothing; the box and tooltip follow at the next update or enabling.
    /// </summary>
    public void SetFeaturedPage(Func<bool> isCustomPreviewAvailable, string localizationKey) =>
        (isAvailable, tooltip.LocalizationText) = (isCustomPreviewAvailable, localizationKey);

    protected override void OnEnable()
    {
        base.OnEnable();
        // The base reaches UpdateItems only when the page count differs, so availability is asked
        // again here.
        CallAttention();
    }

    protected override void UpdateItems(int totalPage)
    {
        base.UpdateItems(totalPage);
        CallAttention();
    }

    protected override void SetPagingSprites(int currentPage)
    {
        base.SetPagingSprites(currentPage);
        // Follows the base, which resets the sprite and size. With 3 pages the box shows on pages
        // 0 and 1, while on page 2 the last dot stays gold.
        if (Dots is [.., var last] && currentPage != Dots.Count - 1 && IsFeatured)
            (last.Sprite, last.Rect.Size) = (Things.GiftBox, new(40));
    }

    protected override Part[] Build() => [.. base.Build(), tooltip.Free()];

    void CallAttention()
    {
        if (Dots.Count < 2 || !IsFeatured)
        {
            tooltip.Hide();
            return;
        }
        // Another page count makes another dot the last, so the tooltip is attached anew.
        Dots[^1].With(tooltip);
        tooltip.Show();
    }
}
