namespace Tarvo.Game.Foundation.Timers;

/// <summary>Counts milliseconds up or down to a target, frame by frame, and tells when an interval or the whole time is over.</summary>
public class Timer : IDisposable
{
    int run;
    double startTime, targetTime, lastElapsedTime;

    public Timer(double startTime, double targetTime, Action<Timer>? onTimeElapsed = null, Action<Timer>? onTimeOver = null)
    {
        this.startTime = CurrentTime = lastElapsedTime = startTime;
        this.targetTime = targetTime;
        OnElapsed = onTimeElapsed;
        OnTimeOver = onTimeOver;
        FindTimeWay();
    }

    public Timer(Action<Timer>? onTimeElapsed, Action<Timer>? onTimeOver) : this(0, 0, onTimeElapsed, onTimeOver) { }

    /// <summary>At the start, at the end, and between them when at least <see cref="ElapsedInterval"/> has passed.</summary>
    public event Action<Timer>? OnElapsed;
    public event Action<Timer>? OnTimeOver;

    public double ElapsedInterval { get; set; } = 1000;
    public double CurrentTime { get; private set; }

    /// <summary>1 counts up, -1 counts down.</summary>
    public int TimeWay { get; private set; }

    public bool IsRunning { get; private set; }
    public bool IsTimeover => TimeWay > 0 ? TargetTime <= CurrentTime : TargetTime >= CurrentTime;
    public double CurrentTimeBySecond => CurrentTime / 1000;

    /// <summary>Rounded up, as a countdown shows them.</summary>
    public int ShownSeconds => (int)Math.Ceiling(CurrentTimeBySecond);

    public TimeSpan ToTimeSpan => TimeSpan.FromSeconds(ShownSeconds);

    /// <summary>Setting it sets the current time too.</summary>
    public double StartTime
    {
        get => startTime;
        set
        {
            startTime = CurrentTime = lastElapsedTime = value;
            FindTimeWay();
            OnElapsed?.Invoke(this);
        }
    }

    public double TargetTime
    {
        get => targetTime;
        set
        {
            targetTime = value;
            lastElapsedTime = CurrentTime;
            FindTimeWay();
        }
    }

    public void FindTimeWay() => TimeWay = targetTime - startTime < 0 ? -1 : 1;

    /// <summary>Starts, or goes on from where the last elapsed event was raised.</summary>
    public virtual void Start()
    {
        if (IsRunning)
        {
            GameEngine.Current.Log.Warning("Time is continue.You have to stop first for start it !");
            return;
        }
        IsRunning = true;
        TimerManager.Instance.StartRoutine(Run(++run));
    }

    public void Start(double startTime)
    {
        StartTime = startTime;
        Start();
    }

    public virtual void Stop()
    {
        IsRunning = false;
        run++;
    }

    /// <summary>"HH:MM:SS", with the hours of all days.</summary>
    public string ToStringHHDDMM() => DateUtils.ToStringHHDDMM(ToTimeSpan);

    /// <summary>"MM:SS" within the hour.</summary>
    public string ToStringDDMM() => ToTimeSpan.ToString(@"mm\:ss");

    public virtual void Dispose()
    {
        Stop();
        OnElapsed = OnTimeOver = null;
    }

    // A listener may stop the timer or start it anew: then this run is not the current one any more, and ends.
    IEnumerator<Wait> Run(int mine)
    {
        try
        {
            var clock = GameEngine.Current.Time;
            var begin = clock.Real;
            startTime = CurrentTime = lastElapsedTime;
            FindTimeWay();
            OnElapsed?.Invoke(this);
            while (mine == run && !IsTimeover)
            {
                yield return Wait.Frame;
                if (mine != run) break;
                CurrentTime = startTime + (clock.Real - begin) * 1000 * TimeWay;
                var passed = (CurrentTime - lastElapsedTime) * TimeWay;
                if (passed < ElapsedInterval) continue;
                // Counts from the interval's end, not from this frame: a countdown would fall behind, and then leave out a second.
                lastElapsedTime += Math.Floor(passed / ElapsedInterval) * ElapsedInterval * TimeWay;
                OnElapsed?.Invoke(this);
            }
            if (mine != run) yield break;
            IsRunning = false;
            CurrentTime = targetTime;
            OnElapsed?.Invoke(this);
            OnTimeOver?.Invoke(this);
        }
        finally
        {
            // Also when a listener failed: the timer can be started again.
            if (mine == run) IsRunning = false;
        }
    }
}
