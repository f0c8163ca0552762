namespace Tarvo.Game.Start;

/// <summary>What the client creates, in which order.</summary>
public static class GameClient
{
    static readonly Startup[] startups =
    [
        .. from type in typeof(Startup).Assembly.GetTypes()
           where type.IsSubclassOf(typeof(Startup)) && !type.IsAbstract
           select (Startup)Activator.CreateInstance(type)!,
    ];

    /// <summary>Starts the client on the current engine and shows the login screen. Nothing is sent before the next frame.</summary>
    public static void Start()
    {
        Localization.Init(asyncMode: false);
        Run(StartupPhase.Services);
        ConnectionManager.Instance.Touch();
        GameManager.Start();
        Run(StartupPhase.Features);
        MenuManager.CloseAllMenus(Menus.Login);
    }

    static void Run(StartupPhase phase)
    {
        foreach (var startup in startups.Where(it => it.Phase == phase).OrderBy(it => it.GetType().Name, StringComparer.Ordinal))
            EventUtils.FireEventInTryCatch(startup.Run);
    }
}
