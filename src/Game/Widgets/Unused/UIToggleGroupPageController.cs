namespace Tarvo.Game.Widgets.Unused;

/// <summary>A page that belongs to one toggle of a group.</summary>
public abstract class BaseOfTogglePage : View
{
    public void Show()
    {
        Object.SetActive(true);
        OnShow();
    }

    public void Hide()
    {
        if (!Object.ActiveSelf) return;
        Object.SetActive(false);
        OnHide();
    }

    protected virtual void OnShow() { }

    protected virtual void OnHide() { }
}

/// <summary>Shows the page of the toggle that is on. Tabs have a <see cref="UITabManager"/>.</summary>
public sealed class UIToggleGroupPageController(UIToggleGroupControl toggleGroup, params BaseOfTogglePage[] pages) : Component
{
    protected override void OnEnable()
    {
        toggleGroup.OnValueChangeEvent += Show;
        Show(toggleGroup.SelectedIndex);
    }

    protected override void OnDisable()
    {
        toggleGroup.OnValueChangeEvent -= Show;
        if (!Engine.IsQuitting) Show(-1);
    }

    void Show(int index)
    {
        var shown = pages.ElementAtOrDefault(index);
        foreach (var page in pages)
            if (page != shown) page.Hide();
        shown?.Show();
    }
}
