/*
 * Keeps pager and toggles on the same index by passing the changes of each to the other while
 * enabled.
 */
namespace Tarvo.Game.Widgets.Unused;

/// <summary>Ties a pager to a group of toggles, one for each page.</summary>
public sealed class PageToggle(ScrollPaging pager, UIToggleGroupControl toggleGroup) : Component
{
    protected override void OnEnable()
    {
        pager.OnPageChanged += Select;
        toggleGroup.OnValueChangeEvent += Turn;
    }

    protected override void OnDisable()
    {
        pager.OnPageChanged -= Select;
        toggleGroup.OnValueChangeEvent -= Turn;
    }

    void Select(int page, int _) => toggleGroup.SelectedIndex = page;

    void Turn(int page)
    {
        // Ends the echo when selecting the toggle of the current page raises its event.
        if (page != pager.CurrentPageIndex) pager.ChangeCurrentPage(page);
    }
}
