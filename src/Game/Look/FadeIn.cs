namespace Tarvo.Game.Look;

/// <summary>
/// Fades its object in whenever it is shown. When it is hidden it stays in sight for a moment and fades out, so that what
/// follows doesn't begin on an empty place.
/// </summary>
public sealed class FadeIn : Component
{
    const double Seconds = 0.12, GrowSeconds = 0.24;
    const float SmallScale = 0.92f;

    OpacityGroup? group;

    public double Delay { get; init; }

    /// <summary>Whether it gets to its size on the way.</summary>
    public bool Grows { get; init; }

    /// <summary>Seconds for which it can be seen as before when it is hidden, until it fades.</summary>
    public double Stays { get; set; }

    /// <summary>Where a point of it, or of what is in it, lies once it has its size.</summary>
    public Vector2 WhenGrown(Vector2 world) =>
        Grows ? Rect.WorldPosition + (world - Rect.WorldPosition) / new Vector2(Rect.Scale.X, Rect.Scale.Y) : world;

    protected override void OnEnable()
    {
        group ??= Object.GetOrAdd<OpacityGroup>();
        var starts = !Object.Lingers;
        if (starts) group.Alpha = 0;
        Object.Lingers = false;
        Tween.KillAll(group);
        group.FadeTo(1, Seconds).Delay(Delay);
        if (!Grows) return;
        if (starts) Rect.Scale = new(SmallScale);
        Tween.KillAll(Rect);
        Rect.ScaleTo(1, GrowSeconds).Delay(Delay).Ease(Ease.OutBack);
    }

    protected override void OnDisable()
    {
        if (IsDestroyed || group == null) return;
        // When a whole screen closes, the screen fades and this only stays in sight on it.
        var goesAlone = Object.Parent is { ActiveInHierarchy: true };
        // In a row or column, others take its place at once.
        if (goesAlone && Object.Parent!.Get<LayoutGroup>() != null && Object.Get<LayoutItem>() is not { IsFree: true }) return;
        Object.Lingers = true;
        Tween.KillAll(group);
        var leaving = goesAlone ? group.FadeTo(0, Seconds).Delay(Stays) : group.FadeTo(group.Alpha, Motion.Screen);
        leaving.OnComplete(() => Object.Lingers = false);
    }
}
