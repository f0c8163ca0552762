namespace Tarvo.Game.Look;

/// <summary>Fades its object in whenever it is shown.</summary>
public sealed class FadeIn : Component
{
    const double Seconds = 0.12, GrowSeconds = 0.24;
    const float SmallScale = 0.92f;

    OpacityGroup? group;

    public double Delay { get; init; }

    /// <summary>Whether it gets to its size on the way.</summary>
    public bool Grows { get; init; }

    protected override void OnEnable()
    {
        group ??= Object.Get<OpacityGroup>() ?? Object.Add<OpacityGroup>();
        group.Alpha = 0;
        Tween.KillAll(group);
        group.FadeTo(1, Seconds).Delay(Delay).Unscaled();
        if (!Grows) return;
        Rect.Scale = new(SmallScale);
        Tween.KillAll(Rect);
        Rect.ScaleTo(1, GrowSeconds).Delay(Delay).Unscaled().Ease(Ease.OutBack);
    }
}
