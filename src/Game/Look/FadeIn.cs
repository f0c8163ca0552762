using Tarvo.Engine.Tweens;

namespace Tarvo.Game.Look;

/// <summary>Fades its object in whenever it is shown.</summary>
public sealed class FadeIn : Component
{
    const double Seconds = 0.12;

    OpacityGroup? group;

    protected override void OnEnable()
    {
        group ??= Object.Get<OpacityGroup>() ?? Object.Add<OpacityGroup>();
        group.Alpha = 0;
        Tween.KillAll(group);
        group.FadeTo(1, Seconds).Unscaled();
    }
}
