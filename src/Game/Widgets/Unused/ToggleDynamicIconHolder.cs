namespace Tarvo.Game.Widgets.Unused;

/// <summary>Puts the knob of a toggle onto one of two marks.</summary>
public sealed class ToggleDynamicIconHolder(Toggle toggle, UIRect icon, UIRect onPosition, UIRect offPosition) : Component
{
    protected override void OnWake() => toggle.Changed += isOn => icon.WorldPosition = (isOn ? onPosition : offPosition).WorldPosition;
}
