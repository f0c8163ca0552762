namespace Tarvo.Game.Foundation.Timers;

/// <summary>A timer that is seen: its object is shown while it runs, and a label tells the seconds.</summary>
public class BaseOfImageTimer : Timer
{
    readonly SceneObject? parent;
    readonly Label? remainingTimeText;
    Routine? delayedStart;

    public BaseOfImageTimer(double startTime, double targetTime, Action<Timer>? onTimeElapsed, Action<Timer>? onTimeOver,
        SceneObject? parent, Label? remainingTimeText)
        : base(startTime, targetTime, onTimeElapsed, onTimeOver)
    {
        this.parent = parent;
        this.remainingTimeText = remainingTimeText;
        TotalTime = startTime - targetTime;
        OnElapsed += OnTimeElapsedForImage;
    }

    /// <summary>The milliseconds that are the whole picture.</summary>
    public double TotalTime { get; set; }

    /// <summary>1 at the start of a countdown, 0 at its end.</summary>
    public float CurrentFillAmount => ShareOfTotal(CurrentTime - TargetTime);

    public override void Start()
    {
        base.Start();
        ChangeParentActivity(true);
    }

    /// <summary>Starts in so many milliseconds. A plain <see cref="Timer"/> takes the number for the time to start from.</summary>
    public new void Start(double delayTime)
    {
        delayedStart?.Stop();
        if (delayTime > 0) delayedStart = TimerManager.Instance.StartAfter(Wait.Seconds(delayTime / 1000), Start);
        else Start();
    }

    public void Start(double startTime, double totalTime)
    {
        StartTime = startTime;
        TotalTime = totalTime;
        Start();
    }

    public override void Stop()
    {
        base.Stop();
        delayedStart?.Stop();
        ChangeParentActivity(false);
    }

    public void ChangeParentActivity(bool isActive) => parent?.SetActive(isActive);

    protected virtual void OnTimeElapsedForImage(Timer timer)
    {
        if (remainingTimeText != null) remainingTimeText.Text = ShownSeconds.ToString(); // the runtime keeps small numbers as texts
    }

    protected float ShareOfTotal(double time) => TotalTime == 0 ? 0 : (float)(time / TotalTime);
}

/// <summary>Shows the time as the filled part of a picture.</summary>
public sealed class FillerTimer : BaseOfImageTimer
{
    readonly Image timerImage;

    public FillerTimer(double startTime, double targetTime, Action<Timer>? onTimeElapsed, Action<Timer>? onTimeOver,
        Image timerImage, SceneObject? parent, Label? remainingTimeText)
        : base(startTime, targetTime, onTimeElapsed, onTimeOver, parent, remainingTimeText)
    {
        this.timerImage = timerImage ?? throw new ArgumentNullException(nameof(timerImage), "Timer Image can not null!");
        ElapsedInterval = 10;
    }

    protected override void OnTimeElapsedForImage(Timer timer)
    {
        base.OnTimeElapsedForImage(timer);
        timerImage.Fill = ShareOfTotal(CurrentTime);
    }
}
