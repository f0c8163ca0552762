namespace Tarvo.Game.Widgets;

/// <summary>Moves a marker to the chosen toggle of the group beside it.</summary>
public sealed class ToggleGroupAnim(UIToggleGroupControl toggleGroup, SlidingMarker selectionEffect) : Component
{
    const double Seconds = 0.2;

    protected override void OnEnable()
    {
        toggleGroup.Selecting += Show;
        Show();
    }

    protected override void OnDisable()
    {
        toggleGroup.Selecting -= Show;
        selectionEffect.MoveTo(null, 0);
    }

    void Show() => selectionEffect.MoveTo(toggleGroup.SelectedToggle?.Rect, Seconds);
}
