namespace Tarvo.Game.Widgets;

/// <summary>Shows a mark while the toggle beside it is on, and a hint of it under the pointer.</summary>
sealed class TickLook(Toggle toggle, OpacityGroup mark) : Component
{
    float Alpha => toggle.IsOn ? 1 : toggle.IsPressed ? 0.6f : toggle.IsHovered ? 0.3f : 0;

    protected override void OnEnable()
    {
        toggle.StateChanged += Show;
        Tween.KillAll(mark);
        mark.Alpha = Alpha;
    }

    protected override void OnDisable() => toggle.StateChanged -= Show;

    void Show()
    {
        Tween.KillAll(mark);
        mark.FadeTo(Alpha, 0.12);
    }
}
