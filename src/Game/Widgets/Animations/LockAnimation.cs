/*
 * Plays the opening of a padlock over the rest of the screen, with sounds and sparks. OnAttach
 * builds the parts, Play resets them and starts the sequence, and Begin raises the padlock as its
 * first step. Clear undoes whatever a run has changed, both at its end and when it is cut short.
 */
namespace Tarvo.Game.Widgets.Animations;

/// <summary>A padlock that opens, jumps and falls away. If it is hidden on the way, it is there and locked again.</summary>
public sealed class LockAnimation : AnimationBase
{
    static readonly VectorSprite locked = Sketch.Emblem(Icons.Lock, Hues.Gold), unlocked = Sketch.Emblem(Icons.LockOpenVariant, Hues.Gold);

    Image icon = null!;
    OpacityGroup padlock = null!;
    Particles sparks = null!;
    OnTop? raised;

    public override void Play()
    {
        Sequence?.Kill();
        // The last run may have left the padlock hidden, so it is put back before the new sequence
        // starts.
        Clear(isLockVisible: true);
        base.Play();
    }

    public override Sequence CreateSequence()
    {
        var all = Duration;
        // The factors are shares of Duration, and Insert counts from the start. The fade ends
        // last, at 0.6375 + 0.1133, so with a Duration of 1 the run takes about 0.75 seconds.
        return new Sequence()
            .Call(Begin)
            .Interval(0.1771 * all)
            .Append(icon.Rect.RotateTo(-5, 0.0213 * all))
            .Append(icon.Rect.ScaleTo(new Vector3(0.9f, 1, 1), 0.0319 * all).Loop(2, LoopKind.YoYo))
            .Join(padlock.Rect.MoveYTo(20, 0.0531 * all))
            .Append(padlock.Rect.MoveYTo(-200, 0.3542 * all).Ease(Ease.InSine))
            .Join(icon.Rect.SpinTo(180, 0.1571 * all).Ease(Ease.InSine))
            .Insert(0.1079 * all, () => AudioManager.Play(SOUNDS.UNLOCK, 0.5f))
            .Insert(0.2479 * all, () => icon.Sprite = unlocked)
            .Insert(0.6375 * all, icon.FadeTo(0, 0.1133 * all))
            .OnComplete(() => Clear(isLockVisible: false));
    }

    /// <summary>Ends the animation, and puts the padlock back, locked.</summary>
    public void Clear(bool isLockVisible)
    {
        Sequence?.Kill();
        raised?.Destroy();
        // OnTop adds a canvas when it is enabled but leaves it behind, so it has to be removed as
        // well.
        padlock.Object.Get<Canvas>()?.Destroy();
        padlock.Object.SetActive(isLockVisible);
        (padlock.Rect.Position, icon.Rect.Rotation, icon.Rect.Scale) = (default, default, Vector3.One);
        (icon.Sprite, icon.Tint) = (locked, Color.White);
    }

    protected override void OnAttach()
    {
        padlock = Group(icon = Panel(locked).Fill()).Fill();
        padlock.BlocksHits = false;
        sparks = New<Particles>("Sparks").Fill();
        sparks.Kind = new(Awards.Star) { Size = 22, Speed = new(120, 380), Gravity = 200 };
        // The sparks stand beside the padlock, not in it, so they neither fall with it nor vanish
        // when it is hidden.
        Object.Adopt(sparks, padlock);
    }

    protected override void OnDisable()
    {
        // A finished run is left as it is, with the padlock gone.
        if (Sequence is { IsDone: false } && !IsDestroyed) Clear(isLockVisible: true);
    }

    void Begin()
    {
        raised = padlock.Object.Add<OnTop>();
        AudioManager.Play(SOUNDS.SOFT_CHIMES, 0.3f);
        sparks.Burst(icon.Rect.WorldPosition, 14);
    }
}
