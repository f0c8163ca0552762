namespace Tarvo.Game.Widgets;

/// <summary>A thin bar that fills until something can be done again. It is only there while it runs.</summary>
public sealed class CooldownBar : View
{
    ProgressMeter bar = null!;
    CountdownTimer countdown;
    long total;

    public event Action? OnTimeOver;

    /// <summary>Both are milliseconds.</summary>
    public void Start(long remainingTime, long totalTime)
    {
        (countdown, total) = (new(remainingTime), totalTime);
        Object.SetActive(remainingTime > 0);
        ShowTime();
    }

    protected override Part[] Build() => [bar = ProgressBar().Fill()];

    protected override void OnUpdate()
    {
        ShowTime();
        if (countdown.IsBiggerThenZero) return;
        Object.SetActive(false);
        OnTimeOver?.Invoke();
    }

    void ShowTime() => bar.Value = 1 - (float)countdown.RemainingTime / total;
}
