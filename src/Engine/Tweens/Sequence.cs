namespace Tarvo.Engine.Tweens;

/// <summary>Tweens and callbacks on one time line. It is a tween itself: it can loop, pause and stand in another sequence.</summary>
public sealed class Sequence(object? target = null) : Tween(GameEngine.Current, target)
{
    /// <summary>In the order of their times; those of the same time in the order in which they came.</summary>
    readonly List<(double At, Tween Tween)> parts = [];
    double end, lastStart, shownAt;
    int shownPass;

    private protected override double PassLength => end;

    /// <summary>Adds a tween after everything else. What follows an endless one never comes.</summary>
    public Sequence Append(Tween tween) => Insert(end, tween);

    /// <summary>Adds a tween that starts together with what was added last.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    /// <summary>Adds a tween that starts at a time of its own.</summary>
    public Sequence Insert(double at, Tween tween)
    {
        if (HasStarted) throw new InvalidOperationException("A sequence can't change once it has started");
        tween.JoinTo(this);
        var start = at + tween.Delay;
        var index = parts.Count;
        while (index > 0 && parts[index - 1].At > start) index--;
        parts.Insert(index, (start, tween));
        lastStart = at;
        end = Math.Max(end, start + tween.Length);
        return this;
    }

    /// <summary>Waits after everything else.</summary>
    public Sequence Interval(double seconds)
    {
        lastStart = end;
        end += seconds;
        return this;
    }

    /// <summary>Calls something after everything else.</summary>
    public Sequence Call(Action callback) => Insert(end, callback);

    /// <summary>Calls something at a time of its own. On the way back of a yo-yo nothing is called.</summary>
    public Sequence Insert(double at, Action callback) => Insert(at, new Moment(Engine).OnComplete(callback));

    private protected override void Show(int pass, double at, bool silent)
    {
        var breaks = Breaks;
        var backward = pass < shownPass;
        if (backward) Unshow(entirely: true);
        RunPasses(pass, silent || backward);
        if (breaks != Breaks) return;
        if (Easing != null && double.IsFinite(end) && end > 0) at = Easing((float)(at / end)) * end;
        Sweep(at, silent);
    }

    /// <summary>Runs all passes before one to their ends.</summary>
    void RunPasses(int pass, bool silent)
    {
        for (var breaks = Breaks; shownPass < pass;)
        {
            Sweep(LoopKind == LoopKind.YoYo && shownPass % 2 == 1 ? 0 : end, silent);
            if (breaks != Breaks) return;
            shownPass++;
            if (LoopKind == LoopKind.YoYo) continue;
            if (LoopKind == LoopKind.Restart) RewindParts(entirely: false);
            else foreach (var (_, tween) in parts) tween.GoOn();
            shownAt = 0;
        }
    }

    /// <summary>Moves from the time of the pass that is shown to another one.</summary>
    void Sweep(double to, bool silent)
    {
        var breaks = Breaks;
        if (to >= shownAt) SweepOn(to, silent);
        else SweepBack(to, silent);
        if (breaks == Breaks) shownAt = to;
    }

    void SweepOn(double to, bool silent)
    {
        var breaks = Breaks;
        foreach (var (at, tween) in parts)
        {
            if (breaks != Breaks || at > to + Tiny || double.IsInfinity(at)) return;
            if (!tween.IsComplete) tween.MoveTo(Math.Max(to - at, 0), silent);
        }
    }

    void SweepBack(double to, bool silent)
    {
        var breaks = Breaks;
        for (var i = parts.Count - 1; i >= 0 && breaks == Breaks; i--)
        {
            var (at, tween) = parts[i];
            if (at >= to) tween.Rewind(entirely: false);
            else if (at + tween.Length > to) tween.MoveTo(to - at, silent);
        }
    }

    private protected override void Unshow(bool entirely)
    {
        RewindParts(entirely);
        shownPass = 0;
        shownAt = 0;
    }

    void RewindParts(bool entirely)
    {
        for (var i = parts.Count - 1; i >= 0; i--) parts[i].Tween.Rewind(entirely);
    }

    internal override void GoOn()
    {
        base.GoOn();
        foreach (var (_, tween) in parts) tween.GoOn();
        shownPass = 0;
        shownAt = 0;
    }

    /// <summary>An endless sequence is over when all that it changes is gone; one that has an end goes on for its callbacks.</summary>
    internal override bool IsGone => base.IsGone || Loops < 0 && parts.Exists(IsPartGone) && !parts.Exists(IsPartAlive);

    static readonly Predicate<(double At, Tween Tween)> IsPartGone = part => part.Tween.IsGone;
    static readonly Predicate<(double At, Tween Tween)> IsPartAlive = part => part.Tween is not Moment && !part.Tween.IsGone;

    internal override void ForEach(object target, Action<Tween> action)
    {
        base.ForEach(target, action);
        foreach (var (_, tween) in parts) tween.ForEach(target, action);
    }

    internal override void TellEnd()
    {
        foreach (var (_, tween) in parts) tween.TellEnd();
        base.TellEnd();
    }

    /// <summary>A point in time that carries a callback.</summary>
    sealed class Moment(GameEngine engine) : Tween(engine, null)
    {
        private protected override double PassLength => 0;
        private protected override void Show(int pass, double at, bool silent) { }
        private protected override void Unshow(bool entirely) { }
    }
}
