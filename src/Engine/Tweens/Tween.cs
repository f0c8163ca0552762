using Tarvo.Engine.UI;

namespace Tarvo.Engine.Tweens;

/// <summary>How a tween begins its next pass.</summary>
public enum LoopKind
{
    /// <summary>From the start again.</summary>
    Restart,
    /// <summary>Back the way it came.</summary>
    YoYo,
    /// <summary>On from where it ended.</summary>
    Incremental,
}

/// <summary>
/// A change over time. It plays from the frame in which it is made and reads its start values when it starts.
/// It ends by itself, by <see cref="Kill"/> or <see cref="Complete"/>, or with the object that it changes.
/// One that takes no time sets its value within the call that makes it; its callbacks come with the frame.
/// </summary>
public abstract partial class Tween
{
    /// <summary>A number of loops without end.</summary>
    public const int Forever = -1;

    // Sums of frame times miss the mark by their last digits.
    private protected const double Tiny = 1e-9;

    int pass, madeIn;
    bool hasStarted, isComplete;

    private protected Tween(GameEngine engine, object? target)
    {
        Engine = engine;
        Target = target;
        madeIn = engine.Time.Frame;
        engine.Tweens.Add(this);
    }

    /// <summary>Whether it goes on by itself.</summary>
    public bool IsPlaying { get; private set; } = true;

    /// <summary>Whether it came to its end or was killed.</summary>
    public bool IsDone { get; private set; }

    /// <summary>Seconds since the start of the first pass; less than 0 during the delay.</summary>
    public double Position { get; private set; }

    /// <summary>Seconds of all passes together, without the delay.</summary>
    public double Length => PassLength == 0 ? 0 : Loops < 0 ? double.PositiveInfinity : PassLength * Loops;

    /// <summary>What it changes. <see cref="KillAll"/> finds it by this or by the object that this belongs to.</summary>
    public object? Target { get; internal set; }

    /// <summary>1 is normal; below 0 it runs back and ends at its start. In a sequence only the sequence's counts.</summary>
    public double Speed { get; set; } = 1;

    internal EaseFunction? Easing { get; set; }
    internal int Loops { get; set; } = 1;
    internal LoopKind LoopKind { get; set; }
    internal Action? Started, Completed, Ended;

    internal double Delay
    {
        get;
        set
        {
            field = value;
            if (!hasStarted) Position = -value;
            if (value > 0) Postpone();
        }
    }

    internal bool IsListed { get; set; }

    /// <summary>Whether it plays or waits to play, and not as a part of a sequence.</summary>
    internal bool IsOnItsOwn => !IsDone && Owner == null;

    private protected GameEngine Engine { get; }

    /// <summary>Counts calls like <see cref="Kill"/>. If a callback has made one, the code that called it must not go on.</summary>
    private protected int Breaks { get; private set; }
    private protected Sequence? Owner { get; private set; }

    /// <summary>Seconds of one pass.</summary>
    private protected abstract double PassLength { get; }

    /// <summary>Gets ready for the first pass, or for another one after <see cref="Rewind"/> or <see cref="GoOn"/>.</summary>
    private protected virtual void Begin() { }

    /// <summary>Takes back what the tween did as it was made, since it turns out not to start now.</summary>
    private protected virtual void Postpone() { }

    /// <summary>Shows how things are at a time within a pass.</summary>
    /// <param name="silent">Whether callbacks are left out.</param>
    private protected abstract void Show(int pass, double at, bool silent);

    /// <summary>Shows how things were before the start.</summary>
    /// <param name="entirely">Whether passes that went on from an earlier one are taken back, too.</param>
    private protected abstract void Unshow(bool entirely);

    /// <summary>Stands still until <see cref="Play"/>.</summary>
    public void Pause() => IsPlaying = false;

    /// <summary>Goes on after a pause. What is over stays over.</summary>
    public void Play()
    {
        if (IsDone) return;
        IsPlaying = true;
        Engine.Tweens.Add(this);
    }

    /// <summary>Puts everything back to the start and plays from there, also when it was over.</summary>
    public void Restart()
    {
        Breaks++;
        Rewind(entirely: true);
        IsDone = false;
        Position = -Delay;
        madeIn = Engine.Time.Frame;
        Play();
    }

    /// <summary>Moves to a time, without callbacks, and leaves it playing or paused as it was.</summary>
    public void GoTo(double seconds)
    {
        Breaks++;
        if (IsDone) IsPlaying = IsDone = false;
        Engine.Tweens.Add(this);
        MoveTo(Math.Max(seconds, 0), silent: true);
        isComplete = false;
    }

    /// <summary>Ends it where it is, without completion.</summary>
    public void Kill()
    {
        if (IsDone) return;
        Breaks++;
        IsDone = true;
        if (Owner == null) TellEnd();
    }

    /// <summary>Jumps to the end, with all callbacks on the way. A tween without end jumps to the end of its pass.</summary>
    public void Complete()
    {
        if (IsDone) return;
        Breaks++;
        MoveTo(double.PositiveInfinity, silent: false);
        if (isComplete) End();
    }

    /// <summary>Kills all tweens that change a target: a rectangle, a component, or an object with all that belongs to it.</summary>
    public static void KillAll(object target) => GameEngine.Current.Tweens.ForEach(target, static tween => tween.Kill());

    /// <summary>Completes all tweens that change a target.</summary>
    public static void CompleteAll(object target) => GameEngine.Current.Tweens.ForEach(target, static tween => tween.Complete());

    /// <summary>Pauses all tweens that change a target, each with the sequence that it is part of.</summary>
    public static void PauseAll(object target) => GameEngine.Current.Tweens.ForEach(target, static tween => tween.Outermost.Pause());

    /// <summary>Lets all tweens that change a target go on.</summary>
    public static void PlayAll(object target) => GameEngine.Current.Tweens.ForEach(target, static tween => tween.Outermost.Play());

    Tween Outermost => Owner?.Outermost ?? this;

    internal virtual void ForEach(object target, Action<Tween> action)
    {
        if (Target != null && (Target == target || ObjectOf(Target) == target)) action(this);
    }

    /// <summary>The part of one frame.</summary>
    internal void Tick(EngineTime time)
    {
        if (IsGone)
        {
            Kill();
            return;
        }
        if (!IsPlaying) return;
        var to = Position + (madeIn == time.Frame ? 0 : time.Passed * Speed);
        if (Speed < 0) RunBack(to);
        else if (to < -Tiny) Position = to;
        else MoveTo(Math.Max(to, 0), silent: false);
        if (isComplete) End();
    }

    void RunBack(double to)
    {
        MoveTo(Math.Max(to, 0), silent: true);
        isComplete = to <= Tiny;
        if (isComplete) Tell(Completed);
    }

    /// <summary>Shows how things are at a time since the start of the first pass.</summary>
    internal void MoveTo(double to, bool silent)
    {
        if (IsDone) return;
        var breaks = Breaks;
        try
        {
            if (!hasStarted && !TryStart(silent)) return;
            double length = Length, passLength = PassLength;
            var ends = to >= length - Tiny;
            Position = ends ? length : to;
            if (!ends) pass = (int)(to / passLength);
            else if (Loops > 0) pass = Loops - 1;
            var at = ends ? passLength : pass == 0 ? to : Math.Max(to - pass * passLength, 0);
            Show(pass, LoopKind == LoopKind.YoYo && pass % 2 == 1 ? passLength - at : at, silent);
            if (ends == isComplete || breaks != Breaks) return;
            isComplete = ends;
            if (ends && !silent) Tell(Completed);
        }
        catch (Exception e)
        {
            Engine.Log.Exception(e);
            Kill();
        }
    }

    bool TryStart(bool silent)
    {
        var breaks = Breaks;
        hasStarted = true;
        if (!silent) Tell(Started);
        if (breaks != Breaks) return false;
        Begin();
        return true;
    }

    /// <summary>Whether what it changes was destroyed.</summary>
    internal virtual bool IsGone => ObjectOf(Target) is { IsDestroyed: true } || Target is Component { IsDestroyed: true };

    internal bool IsComplete => isComplete;
    internal bool HasStarted => hasStarted;

    internal void Rewind(bool entirely)
    {
        if (!hasStarted) return;
        Forget();
        Unshow(entirely);
    }

    /// <summary>Makes ready for another pass that goes on from where this one ended.</summary>
    internal virtual void GoOn() => Forget();

    /// <summary>Takes it into a sequence, which plays it from now on.</summary>
    internal void JoinTo(Sequence owner)
    {
        if (Owner != null || hasStarted)
            throw new InvalidOperationException("A tween that runs or belongs to a sequence can't join another one");
        Owner = owner;
        Postpone();
    }

    /// <summary>Takes away a tween that was only made to be looked at.</summary>
    internal void Discard()
    {
        IsDone = true;
        Postpone();
    }

    internal virtual void TellEnd() => Tell(Ended);

    private protected void Tell(Action? callback)
    {
        try
        {
            callback?.Invoke();
        }
        catch (Exception e)
        {
            Engine.Log.Exception(e);
        }
    }

    void Forget()
    {
        hasStarted = isComplete = false;
        Position = pass = 0;
    }

    void End()
    {
        if (IsDone || Owner != null) return;
        IsDone = true;
        TellEnd();
    }

    static SceneObject? ObjectOf(object? target) => target switch
    {
        SceneObject found => found,
        UIRect rect => rect.Object,
        Component component => component.Object,
        _ => null,
    };
}

/// <summary>The tweens that play by themselves, or would if they weren't paused.</summary>
sealed class TweenList : FrameList<Tween>
{
    EngineTime time = null!;

    /// <summary>Whether a tween that has an end is playing, also one that still waits for its start.</summary>
    public bool IsAnyOnItsWay { get; private set; }

    public void Add(Tween tween)
    {
        if (tween.IsListed) return;
        tween.IsListed = IsAnyOnItsWay = true;
        Append(tween);
    }

    public void Run(EngineTime time)
    {
        this.time = time;
        IsAnyOnItsWay = false;
        VisitAll();
    }

    public void ForEach(object target, Action<Tween> action)
    {
        for (var i = 0; i < Items.Length; i++)
            if (Items[i].IsOnItsOwn) Items[i].ForEach(target, action);
    }

    protected override bool Visit(Tween tween)
    {
        if (tween.IsOnItsOwn) tween.Tick(time);
        IsAnyOnItsWay |= tween is { IsOnItsOwn: true, IsPlaying: true, Length: < double.PositiveInfinity };
        return tween.IsListed = tween.IsOnItsOwn;
    }
}
