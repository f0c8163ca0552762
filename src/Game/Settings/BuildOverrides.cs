namespace Tarvo.Game.Settings;

/// <summary>What the server decides in place of the build.</summary>
static class BuildOverrides
{
    public static void Apply(SFSObject settings)
    {
        var build = GameConfigs.Instance;
        build.BaseAssetUrl = settings.Text("baseAssetUrl", "");
        GameConfigs.AddressableUrl = settings.Text("arlp", "");

        var app = settings.Object("appConfigs", new());
        build.NamedWebAddress = app.Text("webAddress", "");
        build.PrivacyURL = app.Text("privacyURL", build.PrivacyURL);
        build.TermOfUseURL = app.Text("termsOfUseURL", build.TermOfUseURL);
        build.AppUrl = ClientAppConfigsViewModel.OfThisStore(app).Text("appURL", build.AppUrl);
        build.MinFrameRate = app.Int("minFrameRate", build.MinFrameRate);
        build.MaxFrameRate = app.Int("maxFrameRate", build.MaxFrameRate);
        RemoteLogger.AllowedLogKeys = app.Ints("logKeys", []);
    }
}
