namespace Tarvo.Game.Platform;

/// <summary>Reports each click of the button on the same object.</summary>
public sealed class AnalyticButtonInfo(ButtonPlaces buttonPlace, string buttonType) : Component
{
    public string ButtonType { get; set; } = buttonType;

    protected override void OnWake() => Object.Get<Button>()!.Clicked += () => AnalyticFactory.RegisterButtonEvent(buttonPlace, ButtonType);
}
