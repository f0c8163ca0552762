using Tarvo.Game.Account;
using Tarvo.Game.Settings;
using Tarvo.Game.Settings.AutoLobby;

namespace Tarvo.Game.Shell;

/// <summary>A view that shows the signed-in player's state. Nothing is kept: each shortcut reads what the client holds now.</summary>
public abstract class BaseTarvoMonoBehaviour : View
{
    /// <summary>The server doesn't tell of everything that changes elsewhere. What shows such things asks again after this.</summary>
    protected static readonly Wait RefreshInterval = Wait.Seconds(30);

    protected static AccountViewModel Account => GameManager.Account ?? throw NotSignedIn();
    protected static GameSettingsViewModel OnlineSettings => GameManager.OnlineGameSettings ?? throw NotSignedIn();
    protected static AutoLbConfig AutoLB => OnlineSettings.AppConfigs.AutoLbConfig;

    /// <summary>Records whether the player engaged with the pop-up that the lobby opened by itself. The first call decides.</summary>
    protected static void AutoLbClose(bool isInteracted)
    {
        if (!GameManager.IsApplicationQuit && GameManager.OnlineGameSettings != null) AutoLB.CloseInteractionGate(isInteracted);
    }

    static InvalidOperationException NotSignedIn() => new("The player hasn't signed in yet");
}
