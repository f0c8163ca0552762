using Tarvo.Game.Settings;

namespace Tarvo.Game.Shell.Widgets;

/// <summary>In what a countdown tells a day or more. Below a day it always reads "02:14:36".</summary>
public enum LongTimes
{
    DaysAndHours,

    /// <summary>The same where there is little room: "6d 23h".</summary>
    Short,

    /// <summary>Rounded up, so only for what the player waits for: what ends would seem to last longer.</summary>
    Days,

    Hours,
}

/// <summary>Counts down in a label. It stops when it is hidden.</summary>
public sealed class TimedEventItem(Label? text) : Component
{
    /// <summary>A first second that passes sooner isn't shown: it would only flash up.</summary>
    const double ShortestSecond = 0.3;

    double? endsAt;
    double firstSecond;
    long shownSeconds;

    public event Action? OnTimeStart, OnTimeOver;

    /// <summary>The features whose end <see cref="StartAuto"/> counts to.</summary>
    public FeatureName[] FeatureNames { get; set; } = [];

    public FeatureParameterCombineMethod CombineMethod { get; set; } = FeatureParameterCombineMethod.Max;

    public bool AutoStart { get; set; }

    public LongTimes LongTimes { get; init; }

    /// <summary>Puts the time into a sentence: <c>time => T("ENDS_IN", time)</c>.</summary>
    public Func<Words, Words>? Format { get; set; }

    public bool IsRunning => endsAt != null;

    public string CountDownText
    {
        get => text?.Text ?? "";
        set => text?.Text = value;
    }

    public void StartAuto() =>
        StartCountDown(FeatureParameters.GetParameters(CombineMethod, FeatureNames)?.FinishTime - GameManager.ServerTime ?? -1);

    /// <param name="remainingTime">Milliseconds.</param>
    public void StartCountDown(double remainingTime)
    {
        (endsAt, shownSeconds) = (Engine.Time.Real + remainingTime / 1000, -1);
        // What the server has just begun is longer here by the way of its message: "08:00:01".
        firstSecond = Math.Max(1, Math.Ceiling(remainingTime / 1000 - ShortestSecond));
        if (remainingTime > 0) OnTimeStart?.Invoke();
        OnUpdate();
    }

    public void StopCountDown() => endsAt = null;

    protected override void OnEnable()
    {
        if (AutoStart) StartAuto();
    }

    protected override void OnDisable() => StopCountDown();

    protected override void OnUpdate()
    {
        if (endsAt is not { } end) return;
        var seconds = (long)Math.Max(0, Math.Min(firstSecond, Math.Ceiling(end - Engine.Time.Real - 1e-6)));
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        var time = Write(DateUtils.MillisecondToTimeSpan(seconds * 1000.0));
        text?.Words = Format?.Invoke(time) ?? time;
        if (seconds > 0) return;
        endsAt = null;
        OnTimeOver?.Invoke();
    }

    Words Write(TimeSpan left)
    {
        // Without hours a day that has begun counts, and just 7 days would be the beginning of an eighth.
        if (LongTimes == LongTimes.Days && left.TotalDays >= 1) left -= TimeSpan.FromTicks(1);
        if (LongTimes == LongTimes.Hours || left.TotalDays < 1) return DateUtils.ToStringHHDDMM(left);
        return LongTimes == LongTimes.Short
            ? T("COUNTDOWN_SHORT", left.Days, left.Hours)
            : Words.From(() => LocalizationUtils.ToStringDayOrHHMMSS(left, LongTimes == LongTimes.DaysAndHours));
    }
}
