namespace Tarvo.Game.Widgets;

/// <summary>A page of a pager that wants to know when it is the current one. Only then is it enabled; its object stays active.</summary>
public abstract class BaseOfPage : View
{
    public PageController Controller { get; internal set; } = null!;

    public void Show()
    {
        Enabled = true;
        OnShow();
    }

    public void Hide()
    {
        Enabled = false;
        OnHide();
    }

    public virtual void ReturnPreviousPage() => Controller.ScrollPaging.ChangeCurrentPage(0);

    protected virtual void OnShow() { }

    protected virtual void OnHide() { }
}

/// <summary>Tells the pages of a pager when they are shown and left.</summary>
public sealed class PageController : Component
{
    readonly BaseOfPage[] pages;

    public PageController(ScrollPaging pager, params BaseOfPage[] pages)
    {
        (ScrollPaging, this.pages) = (pager, pages);
        foreach (var page in pages) (page.Controller, page.Enabled) = (this, false);
    }

    public ScrollPaging ScrollPaging { get; }

    public IReadOnlyList<BaseOfPage> Pages => pages;

    public void ReturnPreviousPage() => pages.ElementAtOrDefault(ScrollPaging.CurrentPageIndex)?.ReturnPreviousPage();

    public int GetPageNumber(BaseOfPage page) => Array.IndexOf(pages, page);

    public void SwapPages(int index1, int index2, bool updatePageSiblingIndex)
    {
        if ((uint)index1 >= pages.Length) throw new ArgumentOutOfRangeException(nameof(index1), $"index1 is out of range : {index1}");
        if ((uint)index2 >= pages.Length) throw new ArgumentOutOfRangeException(nameof(index2), $"index2  is out of range : {index2}");
        (pages[index1], pages[index2]) = (pages[index2], pages[index1]);
        if (!updatePageSiblingIndex) return;
        foreach (var (index, page) in pages.Index()) page.Object.SiblingIndex = index;
    }

    protected override void OnEnable() => ScrollPaging.OnPageChanged += Show;

    protected override void OnDisable()
    {
        ScrollPaging.OnPageChanged -= Show;
        if (!Engine.IsQuitting) Show(-1, 0);
    }

    void Show(int current, int _)
    {
        var shown = pages.ElementAtOrDefault(current);
        foreach (var page in pages)
            if (page != shown && page.Enabled) page.Hide();
        if (shown is { Enabled: false }) shown.Show();
    }
}
