namespace Tarvo.Game.Shell.Analytics;

/// <summary>Starts the services that run by themselves: remote configuration, push messages and analytics.</summary>
sealed class PlatformStartup : Startup
{
    public override void Run()
    {
        RemoteConfigManager.Init();
        PushNotificationHelper.Instance.Touch();
        NativeUtilsFactory.OpenGameSettings = () => MenuManager.NavigateTo(Menus.Settings);
        GameEngine.Current.Browser.Fallback = CopyAddress;
        if (PlatformServices.Instance.PathOf("pictures") is { } folder) HttpCrossManager.Instance.Downloads = new(folder);
        _ = new AnalyticHelper();
    }

    static void CopyAddress(Uri page)
    {
        new NativeShare().SetText(page.AbsoluteUri).Share();
        InGameNotification.Tell("LINK.NO_BROWSER");
    }
}
