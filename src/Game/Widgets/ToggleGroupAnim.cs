namespace Tarvo.Game.Widgets;

/// <summary>Moves a marker to the chosen toggle of the group beside it, tints the toggles, or both.</summary>
public sealed class ToggleGroupAnim(UIToggleGroupControl toggleGroup, SlidingMarker? selectionEffect = null) : Component
{
    const double Seconds = 0.2;

    /// <summary>Of all that is drawn on the toggles. Without them the toggles keep their colours.</summary>
    public (Color Selected, Color Normal)? Colors { get; init; }

    protected override void OnEnable()
    {
        toggleGroup.Selecting += Show;
        Show();
    }

    protected override void OnDisable()
    {
        toggleGroup.Selecting -= Show;
        selectionEffect?.MoveTo(null, 0);
    }

    void Show()
    {
        var selected = toggleGroup.SelectedToggle;
        selectionEffect?.MoveTo(selected?.Rect, Seconds);
        if (Colors is not { } colors || selectionEffect != null && selected == null) return;
        foreach (var toggle in toggleGroup.Toggles)
        {
            var color = toggle == selected ? colors.Selected : colors.Normal;
            // A switch is on where it is opaque.
            foreach (var graphic in toggle.Object.AllInChildren<Graphic>(withInactive: true))
                graphic.Tint = color.WithAlpha(graphic.Tint.A);
        }
    }
}
