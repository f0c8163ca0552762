/*
 * Connects the settings to the game's events at startup: choices lost with a connection are kept,
 * then repeated once an account is set, and a new language is told to the server.
 */
using Tarvo.Game.Account;

namespace Tarvo.Game.Settings;

sealed class SettingsStartup : Startup
{
    public override void Run()
    {
        OfflineChoices.KeepWhatGetsLost();
        AccountChannels.OnSetAccount.AddListener(_ => OfflineChoices.Repeat());
        Localization.OnLanguageCodeChangeEvent += () =>
        {
            if (!GameManager.IsOffline) new SetLanguageRequest().Send(); // a sign-in tells it anyway
        };
    }
}
