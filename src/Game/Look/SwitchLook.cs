namespace Tarvo.Game.Look;

/// <summary>Shows the toggle beside it as a switch whose knob slides over.</summary>
sealed class SwitchLook : Component
{
    const double Seconds = 0.16;

    Toggle? toggle;

    /// <summary>Lies over the whole switch while it is on.</summary>
    public required Image On { get; init; }

    public required Image Knob { get; init; }

    /// <summary>Where the knob's middle stands.</summary>
    public required float Left { get; init; }
    public required float Right { get; init; }

    float Place => toggle is { IsOn: true } ? Right : Left;
    float Light => toggle is { IsOn: true } ? 1 : 0;

    protected override void OnEnable()
    {
        toggle = Object.Get<Toggle>();
        if (toggle != null) toggle.StateChanged += Move;
        Knob.Rect.Position = Knob.Rect.Position with { X = Place };
        On.Tint = On.Tint.WithAlpha(Light);
        ShowUse();
    }

    protected override void OnDisable()
    {
        if (toggle != null) toggle.StateChanged -= Move;
        Stop();
    }

    void Move()
    {
        Stop();
        ShowUse();
        Knob.Rect.MoveXTo(Place, Seconds);
        On.FadeTo(Light, Seconds);
    }

    void ShowUse() => Knob.Tint = toggle is { IsUsable: false } ? new(0.6f, 0.65f, 0.75f) : Color.White;

    void Stop()
    {
        Tween.KillAll(Knob.Rect);
        Tween.KillAll(On);
    }
}
