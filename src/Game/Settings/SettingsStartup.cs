using Tarvo.Game.Account;

namespace Tarvo.Game.Settings;

sealed class SettingsStartup : Startup
{
    public override void Run()
    {
        // Before any sign-in: an offline table has a voice switch too.
        NativeUtilsFactory.AskInGamePermission ??= AskForMicrophone;
        AccountChannels.OnSetAccount.AddListener(_ => OfflineChoices.Repeat());
        Localization.OnLanguageCodeChangeEvent += () =>
        {
            if (!GameManager.IsOffline) new SetLanguageRequest().Send(); // a sign-in tells it anyway
        };
    }

    static void AskForMicrophone() => MenuManager.ShowInfoBox(
        InfoBox.Say("PERMISSION.MICROPHONE_TITLE", "PERMISSION.MICROPHONE_DESCRIPTION") with
        {
            PanelType = InfoBox.PANEL_TYPE.SMALL,
            IsCancelBtnEnable = true,
            OkBtnText = Localization.GetText("PERMISSION.GIVE_BTN"),
            OkBtnClickAction = NativeUtilsFactory.OpenSettings,
        });
}
