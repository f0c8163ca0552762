namespace Tarvo.Game.Start;

/// <summary>What the client creates, in which order.</summary>
public static class GameClient
{
    static readonly Type[] startupTypes =
    [
        .. typeof(Startup).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Startup)) && !type.IsAbstract)
            .OrderBy(type => type.Name, StringComparer.Ordinal),
    ];

    /// <summary>Starts the client on the current engine and shows the login screen. Nothing is sent before the next frame.</summary>
    public static void Start()
    {
        GameEngine.Current.Log.Info($"Version {GameConfigs.Instance.AppVersion}");
        var startups = startupTypes.Select(type => (Startup)Activator.CreateInstance(type)!).ToLookup(startup => startup.Phase);
        Localization.Init(asyncMode: false);
        TextPictures.AddTo(GameEngine.Current.Stage.SmallPictures);
        Run(startups[StartupPhase.Services]);
        ConnectionManager.Instance.Touch();
        GameManager.Start();
        Run(startups[StartupPhase.Features]);
        MenuManager.CloseAllMenus(Menus.Login);
    }

    static void Run(IEnumerable<Startup> startups)
    {
        foreach (var startup in startups) EventUtils.FireEventInTryCatch(startup.Run);
    }
}
