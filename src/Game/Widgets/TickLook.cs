namespace Tarvo.Game.Widgets;

/// <summary>Shows a mark while the toggle beside it is on.</summary>
sealed class TickLook(Toggle toggle, OpacityGroup mark) : Component
{
    protected override void OnEnable()
    {
        toggle.StateChanged += Show;
        Tween.KillAll(mark);
        mark.Alpha = toggle.IsOn ? 1 : 0;
    }

    protected override void OnDisable() => toggle.StateChanged -= Show;

    void Show()
    {
        Tween.KillAll(mark);
        mark.FadeTo(toggle.IsOn ? 1 : 0, 0.12).Unscaled();
    }
}
