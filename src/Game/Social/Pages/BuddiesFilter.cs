/*
 * Offers the buddy sources as radio buttons and hands a new choice to its owner. The buttons
 * follow the order of the enum's values, and a button's index is cast to a source and back, so
 * those values have to run from 0 without gaps.
 */
using Tarvo.Game.SignIn;

namespace Tarvo.Game.Social.Pages;

/// <summary>Chooses from where the buddies on the list may come.</summary>
sealed class BuddiesFilter(Func<BUDDY_SOURCES> current, Action<BUDDY_SOURCES> onFilterChange) : BaseOfPopover
{
    UIToggleGroupControl sources = null!;

    public override bool AutoHide => true;

    protected override Part[] Build()
    {
        sources = Column([.. Enum.GetValues<BUDDY_SOURCES>().Select(Part (source) => RadioButton(T($"SOCIALIZING.FILTER.{source}")))])
            .AsToggleGroup();
        sources.OnValueChangeEvent += OnChosen;
        return Callout(Side.Below, 420, sources);
    }

    protected override void OnShow()
    {
        sources.Toggles[(int)BUDDY_SOURCES.FACEBOOK].Object.SetActive(LoginHelper.Instance.IsOffered(LOGIN_TYPES.FACEBOOK));
        sources.SelectedIndex = (int)current();
    }

    void OnChosen(int index)
    {
        // The source already in force is no new choice: the popover stays open and the owner isn't
        // called.
        if (index == (int)current()) return;
        Hide();
        onFilterChange((BUDDY_SOURCES)index);
    }
}
