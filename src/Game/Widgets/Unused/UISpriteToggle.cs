namespace Tarvo.Game.Widgets.Unused;

/// <summary>Shows a background only while a toggle is off.</summary>
public sealed class UISpriteToggle(Toggle toggle, Graphic background) : Component
{
    protected override void OnEnable()
    {
        toggle.StateChanged += Apply;
        Apply();
    }

    protected override void OnDisable() => toggle.StateChanged -= Apply;

    void Apply() => background.Enabled = !toggle.IsOn;
}
