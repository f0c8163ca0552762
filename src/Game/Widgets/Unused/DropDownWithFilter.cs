namespace Tarvo.Game.Widgets.Unused;

/// <summary>Has a drop-down switch between panels, one for each of its texts. Some controls are locked while the old panel fades.</summary>
public sealed class DropDownWithFilter(ExpandableDropdown dropdown, OpacityGroup[] panels, params Control[] lockedMeanwhile) : Component
{
    const double Seconds = 0.16;

    static readonly VectorSprite blocker = Plates.Flat(Color.Black.WithAlpha(0.6f), 0);

    OpacityGroup? current;

    /// <summary>Whether it goes back to the panel that was shown last, or to the first, if the choice has none.</summary>
    public bool IsAutoOpen { get; init; }

    public int CurrentIndex { get => Array.IndexOf(panels, current); set => dropdown.SelectedIndex = value; }

    protected override void OnAttach() => dropdown.Cover = blocker;

    protected override void OnEnable()
    {
        if (IsAutoOpen) CurrentIndex = Math.Max(0, CurrentIndex);
        dropdown.OnSelectedItemChanged += Switch;
        current = panels.ElementAtOrDefault(dropdown.SelectedIndex) ?? current;
        Settle();
    }

    protected override void OnDisable()
    {
        dropdown.OnSelectedItemChanged -= Switch;
        Tween.CompleteAll(this);
    }

    void Switch(int index, DropdownItemTMP? _)
    {
        if (panels.ElementAtOrDefault(index) is not { } next || next == current) return;
        Tween.CompleteAll(this);
        foreach (var control in lockedMeanwhile) control.Interactable = false;
        next.Alpha = 0;
        next.Object.SetActive(true);
        var change = new Sequence(this).Append(next.FadeTo(1, Seconds)).OnComplete(Settle);
        if (current != null) change.Join(current.FadeTo(0, Seconds));
        current = next;
    }

    void Settle()
    {
        foreach (var panel in panels) panel.Object.SetActive(panel == current);
        foreach (var control in lockedMeanwhile) control.Interactable = true;
        current?.Alpha = 1;
    }
}
