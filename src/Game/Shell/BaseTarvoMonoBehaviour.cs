using Tarvo.Game.Account;
using Tarvo.Game.Settings;
using Tarvo.Game.Settings.AutoLobby;

namespace Tarvo.Game.Shell;

/// <summary>A view that shows the signed-in player's state. Nothing is kept: each shortcut reads what the client holds now.</summary>
public abstract class BaseTarvoMonoBehaviour : View
{
    protected static AccountViewModel Account => GameManager.Account ?? throw NotSignedIn();
    protected static GameSettingsViewModel OnlineSettings => GameManager.OnlineGameSettings ?? throw NotSignedIn();
    protected static AutoLbConfig AutoLB => OnlineSettings.AppConfigs.AutoLbConfig;

    /// <summary>Records whether the player engaged with the pop-up that the lobby opened by itself. The first call decides.</summary>
    protected static void AutoLbClose(bool isInteracted)
    {
        if (!GameManager.IsApplicationQuit && GameManager.OnlineGameSettings != null) AutoLB.CloseInteractionGate(isInteracted);
    }

    /// <summary>
    /// The server doesn't tell of everything that changes elsewhere. What shows such things asks again after half a minute, but only
    /// when nothing lies over its screen.
    /// </summary>
    protected void AskRegularly(Action ask)
    {
        this.StartRoutine(Asking());

        IEnumerator<Wait> Asking()
        {
            var screen = Object.InParents<BaseOfMenu>();
            while (true)
            {
                yield return Wait.Seconds(30);
                yield return Wait.Until(() => MenuManager.FrontMenu == screen);
                ask();
            }
        }
    }

    static InvalidOperationException NotSignedIn() => new("The player hasn't signed in yet");
}
