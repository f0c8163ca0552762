namespace Tarvo.Game.Settings;

sealed class SettingsStartup : Startup
{
    // Before any sign-in: an offline table has a voice switch too.
    public override void Run() => NativeUtilsFactory.AskInGamePermission ??= AskForMicrophone;

    static void AskForMicrophone() => MenuManager.ShowInfoBox(
        InfoBox.Say("PERMISSION.MICROPHONE_TITLE", "PERMISSION.MICROPHONE_DESCRIPTION") with
        {
            PanelType = InfoBox.PANEL_TYPE.SMALL,
            IsCancelBtnEnable = true,
            OkBtnText = Localization.GetText("PERMISSION.GIVE_BTN"),
            OkBtnClickAction = NativeUtilsFactory.OpenSettings,
        });
}
