namespace Tarvo.Game.Shell;

/// <summary>Keeps a current answer to whether the internet can be reached, by probing at intervals.</summary>
public sealed class AutoInternetStatusUpdater : SingletonMonobehaviour<AutoInternetStatusUpdater>
{
    const double SecondsWhileAvailable = 20, SecondsWhileLost = 5;

    double checkTime;

    public event Action<bool>? InternetConnectionStatusChangeEvent;

    public bool IsInternetConnectionAvaiable { get; private set; } = true;

    protected override void OnEnable() => UpdateCheckTime();

    protected override void OnUpdate()
    {
        if (Engine.Time.Unscaled < checkTime) return;
        UpdateCheckTime();
        HttpCrossManager.CheckInternetAsync(FinallyCheckConnection);
    }

    void UpdateCheckTime() => checkTime = Engine.Time.Unscaled + (IsInternetConnectionAvaiable ? SecondsWhileAvailable : SecondsWhileLost);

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
