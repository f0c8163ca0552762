namespace Tarvo.Game.Widgets;

// What shows one thing at a time: pagers, rotating lines, drop-downs and sections that unfold.
partial class WidgetKit
{
    /// <summary>Pages side by side, each as large as the pager. More can be put into its <see cref="ScrollView.Content"/>.</summary>
    public static ScrollPaging Pager(params Part[] pages)
    {
        var grid = New<GridLayout>("Pages").Gaps(24).Fit();
        grid.Columns = short.MaxValue;
        grid.Object.Adopt(pages);
        var pager = Paging<ScrollPaging>(grid, corner: new(0, 1));
        (pager.IsHorizontal, pager.IsVertical) = (true, false);
        pager.Object.Add(new DynamicGridLayoutGroup(grid) { FitHeight = true });
        var controlled = pages.Select(page => page.Object?.Get<BaseOfPage>()).OfType<BaseOfPage>().ToArray();
        if (controlled.Length > 0) pager.Object.Add(new PageController(pager, controlled));
        return pager;
    }

    public static ScrollPagingPreview PageDots(ScrollPaging pager) => new ScrollPagingPreview(pager).Sized(height: 64);

    /// <summary>An upright wheel of items, the first at the bottom.</summary>
    public static ScrollSlider Picker(params Part[] items)
    {
        var column = Column(Space(0), Space(0));
        var picker = Paging<ScrollSlider>(column, corner: new(0.5f, 1));
        column.Sized(0).Wide();
        picker.MoveDuration = 0.25;
        picker.SetItems(items);
        return picker;
    }

    public static InfoRotator Rotator(params RotatorItem[] items)
    {
        var rotator = New<InfoRotator>("Rotator").Sized(height: 32);
        foreach (var item in items) rotator.AddItem(item);
        return rotator;
    }

    /// <summary>It is 72 high, and says what it is for while nothing is chosen.</summary>
    public static ExpandableDropdown Dropdown(Words purpose, params Words[] texts)
    {
        var dropdown = new ExpandableDropdown(purpose).Sized(height: 72).AtLeast(width: 320);
        dropdown.Setup(texts);
        return dropdown;
    }

    public static LanguageComponent LanguageDropdown()
    {
        var dropdown = Dropdown(T("LANGUAGE.CHOOSE"));
        return dropdown.Object.Add(new LanguageComponent(dropdown));
    }

    /// <summary>A column of <see cref="Foldout"/>s of which one is open at a time.</summary>
    public static UIAccordion Accordion(params ReadOnlySpan<Part> sections) => Column(sections).Gaps(12).Object.Add<UIAccordion>();

    public static UIAccordionElement Foldout(Part head, Part body) => new(head, body);

    static T Paging<T>(Component content, Vector2 corner) where T : ScrollPaging, new()
    {
        var pager = New<T>("Pager");
        pager.Object.Add<Clip>();
        pager.Object.Add<HitArea>();
        content.Object.SetParent(pager.Object);
        content.Rect.AnchorMin = content.Rect.AnchorMax = content.Rect.Pivot = corner;
        pager.Content = content.Rect;
        return pager;
    }
}
