namespace Tarvo.Game.Settings;

sealed class SettingsStartup : Startup
{
    // Before any sign-in: an offline table has a voice switch too.
    public override void Run() => NativeUtilsFactory.AskInGamePermission ??= AskForMicrophone;

    static void AskForMicrophone() => MenuManager.ShowInfoBox(InfoBox.Say("SETTINGS.NO_MICROPHONE_TITLE", "SETTINGS.NO_MICROPHONE") with
    {
        IsCancelBtnEnable = true,
        OkBtnText = Localization.GetText("SETTINGS.TITLE"),
        OkBtnClickAction = NativeUtilsFactory.OpenSettings,
    });
}
