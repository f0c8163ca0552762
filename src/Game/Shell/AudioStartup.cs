using Tarvo.Game.Account;

namespace Tarvo.Game.Shell;

/// <summary>Ties sound and music to the player's switches.</summary>
sealed class AudioStartup : Startup
{
    public override void Run()
    {
        // A window that was put away makes no music.
        AudioManager.Obey(
            () => UserAppSettings.Sound && !GameManager.IsApplicationQuit,
            () => UserAppSettings.BackgroundMusic && !GameEngine.Current.IsPaused);
        AudioManager.SetDefaultMusic();
        ServiceHost.After(RemoteConfigManager.IsSynced,
            () => AudioManager.SetVariant(RemoteConfigManager.GetConfig(RemoteConfigKeys.BACKGROUND_MUSIC, 0)));
        UserAppSettings.AddListener(USER_APP_SETTINGS.soundSetting, (_, _, _) => AudioManager.UpdateSound());
        UserAppSettings.AddListener(USER_APP_SETTINGS.backgroundMusicSetting, (_, _, _) => AudioManager.UpdateMusic());
        ServiceHost.Instance.PauseChanged += AudioManager.UpdateMusic;
        ServiceHost.Instance.PauseChanged += AudioManager.UpdateSound;
        ServiceHost.Instance.Focused += AudioManager.UpdateSound;
        // The server's copy of the switches comes with the account, and no listener is told of it.
        AccountChannels.OnSetAccount.AddListener(_ =>
        {
            AudioManager.UpdateSound();
            AudioManager.UpdateMusic();
        });
    }
}
