namespace Tarvo.Game.Settings;

/// <summary>The switches that were turned without a connection. No server hears of it then, and the next sign-in would undo it.</summary>
static class OfflineChoices
{
    static Dictionary<USER_APP_SETTINGS, bool> Stored =>
        PlayerPrefsUtils.GetValue(PlayerPrefKeys.OfflineChoices, new Dictionary<USER_APP_SETTINGS, bool>());

    public static void Keep(IEnumerable<(USER_APP_SETTINGS Setting, bool Status)> choices)
    {
        var stored = Stored;
        foreach (var (setting, status) in choices) stored[setting] = status;
        PlayerPrefsUtils.SetValue(PlayerPrefKeys.OfflineChoices, stored);
    }

    /// <summary>Keeps the last choices when a connection breaks: it may have hung before, and the server never heard of them.</summary>
    public static void KeepWhatGetsLost()
    {
        List<(double Time, SetUserSettingsRequest Request)> sent = [];
        var time = GameEngine.Current.Time;
        SettingsChannels.OnSetUserSettings.AddListener(request => sent.Add((time.Real, request)));
        // First, as the screens that close after this keep choices that are newer.
        ServerChannels.OnConnectionLost.AddListenerToFirst(loss =>
        {
            if (loss.Reason == LossReason.Unknown)
            {
                var since = time.Real - ConnectionManager.LongestSilence;
                // Keeps the switches as they are now, not as they were sent: the player may have turned one back since.
                foreach (var (_, request) in sent.Where(it => it.Time > since))
                    Keep(request.Settings.Select(it => (it.Setting, UserAppSettings.GetAppSettings(it.Setting))));
            }
            sent.Clear();
        });
    }

    /// <summary>Makes them again, now that the player is signed in.</summary>
    public static void Repeat()
    {
        var choices = Stored;
        if (choices.Count == 0) return;
        PlayerPrefsUtils.DeleteKey(PlayerPrefKeys.OfflineChoices);
        foreach (var (setting, status) in choices) UserAppSettings.SetAppSettings(setting, status, sendToServer: false);
        GameManager.SetTargetFrame(UserAppSettings.BatterySave);
        new SetUserSettingsRequest([.. choices.Select(it => (it.Key, it.Value))]).Send();
    }
}
