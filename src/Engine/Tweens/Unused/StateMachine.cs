namespace Tarvo.Engine.Tweens.Unused;

/// <summary>
/// Shows its object in one of several named states, each an animation written in code.
/// Whoever plays a state hears of its end, however it comes: run out, replaced by another state, or gone with the object.
/// Disabled, it freezes. Hidden, it shows the end of a state that has one; an endless state goes on when it is shown.
/// </summary>
public sealed class StateMachine : Component
{
    readonly Dictionary<string, (Func<Tween> Animation, string? Next)> states = [];
    readonly Dictionary<(string Trigger, string? From), string> triggers = [];
    readonly List<(string Flag, bool Value, string State, string? From)> conditions = [];
    readonly HashSet<string> flags = [];
    Tween? playing;

    /// <summary>What follows a state that ran out unseen.</summary>
    string? dueState;
    bool needsEntry = true;
    double speed = 1;

    /// <summary>A state is over.</summary>
    public event Action<string>? Ended;

    /// <summary>An animation has come to a point that it names with <see cref="Raise"/>.</summary>
    public event Action<string>? Raised;

    /// <summary>The state that was played last, also when its animation is over.</summary>
    public string? Current { get; private set; }

    /// <summary>The state that begins each time the object appears.</summary>
    public string? Entry { get; set; }

    /// <summary>How fast all states go: 1 is normal, below 0 they run back to their start.</summary>
    public double Speed
    {
        get => speed;
        set
        {
            speed = value;
            if (playing != null) playing.Speed = value;
        }
    }

    /// <summary>Adds a state.</summary>
    /// <param name="animation">Makes the tween of the state, and does nothing else.</param>
    /// <param name="next">The state that follows when this one has run out.</param>
    public StateMachine Add(string state, Func<Tween> animation, string? next = null)
    {
        states[state] = (animation, next);
        return this;
    }

    /// <summary>Gives all states the same animation.</summary>
    public void OverrideAnimation(Func<Tween> animation)
    {
        foreach (var (state, (_, next)) in states) states[state] = (animation, next);
    }

    /// <summary>Has a trigger play a state, from any state or only from a given one.</summary>
    public StateMachine On(string trigger, string state, string? from = null)
    {
        triggers[(trigger, from)] = state;
        return this;
    }

    /// <summary>Has a state played once a flag has a value, also as another state ends. It follows any state or a given one.</summary>
    public StateMachine When(string flag, bool value, string state, string? from = null)
    {
        conditions.Add((flag, value, state, from));
        return this;
    }

    /// <summary>A flag that was never set is false.</summary>
    public bool GetBool(string flag) => flags.Contains(flag);

    public void SetBool(string flag, bool value)
    {
        if (value ? flags.Add(flag) : flags.Remove(flag)) FollowFlags();
    }

    /// <summary>Plays the state that the trigger stands for. A trigger that means nothing now does nothing.</summary>
    public void Trigger(string trigger)
    {
        if (triggers.TryGetValue((trigger, Current), out var state) || triggers.TryGetValue((trigger, null), out state)) Play(state);
    }

    /// <summary>Plays a state in place of the present one.</summary>
    /// <param name="onEnd">Called once, in any case.</param>
    /// <param name="from">The share of the animation that is skipped; an endless one has none.</param>
    public void Play(string state, Action? onEnd = null, double from = 0)
    {
        var former = playing;
        (Current, playing, dueState) = (state, null, null);
        if (!states.TryGetValue(state, out var found))
        {
            Engine.Log.Warning($"{Object.Name} has no state '{state}'");
            former?.Kill();
            onEnd?.Invoke();
            Ended?.Invoke(state);
            return;
        }
        var sequence = new Sequence(this).Append(found.Animation());
        playing = sequence;
        sequence.Speed = speed;
        if (from > 0 && double.IsFinite(sequence.Length)) sequence.GoTo(from * sequence.Length);
        var ranOut = false;
        sequence.OnComplete(() => ranOut = true).OnEnd(() =>
        {
            if (playing == sequence) playing = null;
            onEnd?.Invoke();
            Ended?.Invoke(state);
            if (ranOut && Current == state && playing == null) GoOn(found.Next);
        });
        former?.Kill();
        if (IsRunning) return;
        needsEntry &= double.IsFinite(sequence.Length);
        Suspend(sequence);
    }

    /// <summary>Seconds that a state takes; 0 if there is none of this name.</summary>
    public double LengthOf(string state)
    {
        if (!states.TryGetValue(state, out var found)) return 0;
        var tween = found.Animation();
        tween.Discard();
        return tween.Length;
    }

    /// <summary>Tells listeners that an animation has come to a point.</summary>
    public void Raise(string point) => Raised?.Invoke(point);

    protected override void OnEnable()
    {
        var state = needsEntry ? Entry ?? dueState : dueState;
        needsEntry = false;
        if (state != null) Play(state);
        else playing?.Play();
        FollowFlags();
    }

    protected override void OnDisable()
    {
        needsEntry = Enabled;
        if (playing != null) Suspend(playing);
    }

    void Suspend(Tween animation)
    {
        if (!Enabled || double.IsInfinity(animation.Length)) animation.Pause();
        else if (speed >= 0) animation.Complete();
        else
        {
            animation.GoTo(0);
            animation.Kill();
        }
    }

    void GoOn(string? next)
    {
        if (!IsRunning) dueState = next;
        else if (!FollowFlags() && next != null) Play(next);
    }

    bool FollowFlags()
    {
        foreach (var (flag, value, state, from) in conditions)
        {
            if (GetBool(flag) != value || state == Current || from != null && from != Current) continue;
            Play(state);
            return true;
        }
        return false;
    }
}
