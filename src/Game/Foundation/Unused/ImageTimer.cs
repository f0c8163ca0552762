using Tarvo.Engine.Tweens.Unused;

namespace Tarvo.Game.Foundation.Unused;

/// <summary>Shows the time as an animation that lasts as long, where a <see cref="FillerTimer"/> fills a picture.</summary>
public sealed class ImageTimer(double startTime, double targetTime, Action<Timer>? onTimeElapsed, Action<Timer>? onTimeOver,
    StateMachine timeAnimator, SceneObject? parent, Label? remainingTimeText, string animationName)
    : BaseOfImageTimer(startTime, targetTime, onTimeElapsed, onTimeOver, parent, remainingTimeText)
{
    readonly StateMachine timeAnimator = timeAnimator ?? throw new ArgumentNullException(nameof(timeAnimator), "animator can not null !");

    public override void Start()
    {
        base.Start();
        if (!timeAnimator.Object.ActiveInHierarchy) return;
        var length = timeAnimator.LengthOf(animationName);
        if (length > 0 && TotalTime > 0) timeAnimator.Speed = length * 1000 / TotalTime;
        timeAnimator.Play(animationName, from: 1 - ShareOfTotal(StartTime));
    }

    public override void Stop()
    {
        base.Stop();
        if (timeAnimator.Object.ActiveInHierarchy) timeAnimator.Play(animationName, from: 1);
    }
}
