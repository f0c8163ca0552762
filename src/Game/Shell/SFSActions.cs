namespace Tarvo.Game.Shell;

/// <summary>
/// Where the server's action links go: what a button of the news opens or does, such as {"evt": "store", "tab": 2}.
/// The shell sets <see cref="Router"/> when it has screens to open; without one a link does nothing.
/// </summary>
public static class SFSActions
{
    sealed class State
    {
        public Action<SFSObject>? Router;
    }

    static readonly EngineLocal<State> state = new(() => new());

    public static Action<SFSObject>? Router { get => state.Value.Router; set => state.Value.Router = value; }

    public static void Execute(SFSObject link) => Router?.Invoke(link);

    /// <summary>Opens the page of another app of the makers.</summary>
    /// <param name="place">One of <see cref="Settings.AppUrlPlaces"/>.</param>
    public static void RedirectApp(TARVO_APP app, string place)
    {
        if (GameManager.OnlineGameSettings is { } settings) GameEngine.Current.OpenAddress(settings.AppConfigs.GetAppUrlByPlace((int)app, place));
    }
}
