namespace Tarvo.Game.Platform;

/// <summary>Reports each click of the button on the same object.</summary>
public sealed class AnalyticButtonInfo(ButtonPlaces buttonPlace, string buttonType) : Component
{
    public void SetButtonType(string value) => buttonType = value;

    protected override void OnWake() => Object.Get<Button>()!.Clicked += () => AnalyticFactory.RegisterButtonEvent(buttonPlace, buttonType);
}

public static class ReportedButtons
{
    /// <summary>Counts the clicks under the button's name.</summary>
    public static Button Reported(this Button button, ButtonPlaces place)
    {
        button.Object.Add(new AnalyticButtonInfo(place, StringUtils.ToSnakeCase(button.Object.Name)));
        return button;
    }
}
