using System.Text.Json;
using Tarvo.Engine.Sound;
using Tarvo.Game.Settings;

namespace Tarvo.Game.Shell.Theme;

/// <summary>Applies the seasonal theme that the server names, and remembers it so that the next start shows it at once.</summary>
public sealed class ThemeController : IDisposable
{
    static readonly EngineLocal<ThemeController> instance = new(() => new());

    /// <summary>Raised with a theme that is ready.</summary>
    public static readonly Channel<ClientThemeViewModel> OnThemeChange = new("internal-themechange");

    ThemeController() { }

    sealed record StoredTheme(string? bundleName, long endDateMs);

    public static ThemeController Instance => instance.Value;

    /// <summary>The theme asked for last. One that this version lacks never gets ready.</summary>
    public ClientThemeViewModel CurrentTheme { get; private set; } = ClientThemeViewModel.Default;

    public void ApplyTheme(ClientThemeViewModel newTheme)
    {
        // Last year's theme has the same name as this year's.
        if (CurrentTheme.Equals(newTheme) && CurrentTheme.IsReady && CurrentTheme.IsDefault == newTheme.IsDefault) return;
        CurrentTheme = newTheme;
        if (newTheme.IsDefault)
        {
            PlayerPrefsUtils.DeleteKey(PlayerPrefKeys.ActiveTheme);
            Announce();
        }
        else Load(newTheme);
    }

    /// <summary>From now on the server's themes are ignored.</summary>
    public void Dispose() => SettingsChannels.OnSetGameSettings.RemoveListener(OnSetGameSettings);

    internal void Start()
    {
        SettingsChannels.OnSetGameSettings.AddListener(OnSetGameSettings);
        if (PlayerPrefsUtils.GetJson<StoredTheme>(PlayerPrefKeys.ActiveTheme) is { } stored)
            ApplyTheme(new(new SFSObject().PutText("appBundle", stored.bundleName).PutLong("endDate", stored.endDateMs)));
        // Without a connection nobody tells that a season is over.
        MenuManager.OnMenuChangeEvent.AddListener(_ =>
        {
            if (CurrentTheme is { IsDefault: true, AppBundle: not "" }) ApplyTheme(ClientThemeViewModel.Default);
        });
    }

    void OnSetGameSettings(GameSettingsViewModel settings) => ApplyTheme(settings.ClientTheme);

    void Load(ClientThemeViewModel theme)
    {
        if (ThemePacks.Find(theme.AppBundle) is not { } assets) return;
        theme.SetBundle(assets);
        PlayerPrefsUtils.SetValue(PlayerPrefKeys.ActiveTheme, JsonSerializer.Serialize(new StoredTheme(theme.AppBundle, theme.EndDateMs)));
        Announce();
    }

    void Announce()
    {
        var selector = CurrentTheme.GetAssetFromBundle<ByTimeOfDay<SoundClip>>("MusicSelector");
        AudioManager.SetThemeMusic(selector?.Current ?? CurrentTheme.GetAssetFromBundle<SoundClip>("Music"));
        OnThemeChange.Execute(CurrentTheme);
    }
}

sealed class ThemeStartup : Startup
{
    public override void Run() => ThemeController.Instance.Start();
}
