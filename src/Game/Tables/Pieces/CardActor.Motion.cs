using Tarvo.Game.Tables.Placements;

namespace Tarvo.Game.Tables.Pieces;

partial class CardActor
{
    const double SelectTime = 0.14;

    record struct Actions(Action? OnStart, Action? OnComplete, Action? OnFinish);

    readonly record struct Pose(Vector2 Position, float Scale, Vector3 Rotation, float Alpha);

    // Callers name the next motion's actions while the last one still runs, so the two sets are kept apart.
    Actions pending, running;
    Tween? motion;
    bool isOutOfReach;
    MoveArgs? lastMoveArgs;
    bool isSelected;

    public bool IsMoving => motion != null;

    /// <summary>Lifts the card from its resting place, or lays it back there.</summary>
    public bool IsCardSelectedForPlay
    {
        get => isSelected;
        set
        {
            if (lastMoveArgs is not { ToPosition: { } rest }) return;
            isSelected = value;
            ShowHover();
            MoveCard(new MoveArgs(value ? rest + Lift : rest, lastMoveArgs.ToScale, lastMoveArgs.ToRotation) { AnimTime = SelectTime });
        }
    }

    /// <summary>Puts it there at once.</summary>
    public IGamePlacement StartPlacement
    {
        set => (Rect.Position, Rect.Scale, Rect.Rotation) = (value.Position, new(value.Scale, value.Scale, 1), value.Rotation);
    }

    Vector2 Lift => new(0, (MoveUpOnSelected ? 1 : -1) * config.SelectedYMoveAmount * (lastMoveArgs?.ToScale ?? 1));

    /// <summary>Runs as the next motion begins, after the present one has ended.</summary>
    public CardActor OnStart(Action? action) => With(pending with { OnStart = action });

    /// <summary>Runs if the next motion reaches its end.</summary>
    public CardActor OnComplete(Action? action) => With(pending with { OnComplete = action });

    /// <summary>Runs once when the next motion is over, whether it arrived, was replaced or its view was released.</summary>
    public CardActor OnFinish(Action? action) => With(pending with { OnFinish = action });

    /// <summary>The present motion goes on, but nothing happens when it arrives.</summary>
    public void ForgetOnComplete() => running.OnComplete = null;

    /// <summary>Ends the present motion where it stands and takes these steps, one after the other.</summary>
    public void MoveCard(params MoveArgs[] steps)
    {
        var (actions, wasMoving) = (pending, IsMoving);
        pending = default;
        KillSequence();
        running = actions;
        foreach (var step in steps)
        {
            if (step.CanSaveLastArgs) (lastMoveArgs, isSelected) = (step, false);
            if (step.ChangeSiblingIndex) SetAsLastSibling();
        }
        actions.OnStart?.Invoke();
        Take(steps, 0);
        if (!wasMoving || steps is not [{ IsImmediately: false, DelayBeforeStart: 0 } first, ..]) return;
        // The change costs no frame: a hand is laid out anew with each card that it is dealt, and would judder.
        motion?.GoTo(Engine.Time.Delta);
        first.OnStart?.Invoke(); // which a jump leaves out
    }

    /// <summary>Flies to a place, fades as it arrives, and goes back to the pool.</summary>
    public void FlyAway(IGamePlacement to, double animTime) =>
        MoveCard(new MoveArgs(to) { AnimTime = animTime, FadeoutAlpha = 0, IsDeactiveOnComplete = true });

    public void KillSequence()
    {
        motion?.Kill();
        EndMotion().OnFinish?.Invoke();
    }

    /// <returns>-1 or 1, each as often.</returns>
    public int RandomSign() => 2 * Engine.Random.Next(2) - 1;

    CardActor With(Actions actions)
    {
        pending = actions;
        return this;
    }

    Actions EndMotion()
    {
        var actions = running;
        (motion, running, isOutOfReach) = (null, default, false);
        return actions;
    }

    void Take(MoveArgs[] steps, int index)
    {
        if (index == steps.Length)
        {
            Arrive(steps is [.., { IsDeactiveOnComplete: true }]);
            return;
        }
        var step = steps[index];
        var from = new Pose(Rect.Position, Rect.Scale.X, Rect.Rotation, Tint.A);
        if (step.IsImmediately)
        {
            Show(from, step, 1);
            Take(steps, index + 1);
            return;
        }
        isOutOfReach = step.IsOutOfReach;
        motion = Tween.To(() => 0f, time => Show(from, step, time), 1, step.AnimTime)
            .Ease(Ease.Linear).Delay(step.DelayBeforeStart).For(this).OnComplete(() =>
            {
                var own = motion;
                step.OnComplete?.Invoke();
                if (motion == own) Take(steps, index + 1); // else it has been sent elsewhere
            });
        if (step.OnStart != null) motion.OnStart(step.OnStart);
    }

    void Arrive(bool isReleased)
    {
        var actions = EndMotion();
        if (isReleased) Release();
        actions.OnComplete?.Invoke();
        actions.OnFinish?.Invoke();
    }

    void Show(Pose from, MoveArgs step, float time)
    {
        var way = step.Ease(time);
        if (step.ToPosition is { } position) Rect.Position = Vector2.Lerp(from.Position, position, way);
        if (step.ToScale is { } scale) Rect.Scale = new(new Vector2(float.Lerp(from.Scale, scale, way)), 1);
        if (step.FadeoutAlpha is { } alpha) Tint = Tint.WithAlpha(float.Lerp(from.Alpha, alpha, Math.Clamp(3 * time - 2, 0, 1)));
        if (step.ToRotation is not { } rotation) return;
        var turn = rotation - from.Rotation;
        if (!step.Spins) turn -= Vector3.Round(turn / 360) * 360;
        Rect.Rotation = rotation - turn * (1 - way);
    }
}
