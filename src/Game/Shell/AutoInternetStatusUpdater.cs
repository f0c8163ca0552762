namespace Tarvo.Game.Shell;

/// <summary>Keeps a current answer to whether the internet can be reached, by probing at intervals.</summary>
public sealed class AutoInternetStatusUpdater : SingletonMonobehaviour<AutoInternetStatusUpdater>
{
    const double SecondsWhileAvailable = 20, SecondsWhileLost = 5;

    double checkTime, lastAnswered;

    public event Action<bool>? InternetConnectionStatusChangeEvent;

    public bool IsInternetConnectionAvaiable { get; private set; } = true;

    protected override void OnEnable() => UpdateCheckTime();

    protected override void OnUpdate()
    {
        if (Engine.Time.Now < checkTime) return;
        UpdateCheckTime();
        Probe();
    }

    void Probe()
    {
        var asked = Engine.Time.Now;
        HttpCrossManager.CheckInternetAsync(status =>
        {
            // A probe can take longer than the time to the next, which then knows better.
            if (asked < lastAnswered) return;
            lastAnswered = asked;
            FinallyCheckConnection(status);
        });
    }

    void UpdateCheckTime() => checkTime = Engine.Time.Now + (IsInternetConnectionAvaiable ? SecondsWhileAvailable : SecondsWhileLost);

    void FinallyCheckConnection(bool status)
    {
        if (status == IsInternetConnectionAvaiable) return;
        IsInternetConnectionAvaiable = status;
        EventUtils.FireEventInTryCatch(InternetConnectionStatusChangeEvent, status);
        if (!status) UpdateCheckTime();
    }
}

sealed class InternetWatchStartup : Startup
{
    public override void Run() => AutoInternetStatusUpdater.Instance.Touch();
}
