/*
 * Switches between the choices and the loading bar, and takes the chosen way into the game. A
 * press or the remembered way goes through LoginGame, which loads the game first if needed and
 * then calls SignIn. Offline play opens a table directly; the other ways go to LoginHelper, whose
 * start and finish events then set the panels. Those events also arrive for a sign-in that was
 * begun elsewhere.
 */
using Tarvo.Game.Tables.Screens;

namespace Tarvo.Game.SignIn.Screens;

/// <summary>The first screen, and where every sign-out ends: the choice of how to sign in, then the loading bar.</summary>
[Menu(Menus.Login)]
public sealed partial class LoginMenu : BaseOfMenu
{
    public enum PanelType { Login, Loading }

    bool isGameLoaded;

    static GameConfigs Config => GameConfigs.Instance;
    static string Version => $"v{Config.AppVersion}{(Config.ServerUrl.Contains("dev", StringComparison.Ordinal) ? "d" : "")}";

    static bool IsUserAgreementAccepted
    {
        get => PlayerPrefsUtils.GetValue(PlayerPrefKeys.UserLoginAgreementAccepted, false);
        set => PlayerPrefsUtils.SetValue(PlayerPrefKeys.UserLoginAgreementAccepted, value);
    }

    /// <summary>
    /// None while the bar shows, as the guest button is hidden with the choices.
    /// </summary>
    protected internal override Button? MainButton => choices.Object.ActiveSelf ? guest : null;

    public override void ReturnPreviousMenu() => MenuManager.ExitGame();

    protected override void OnAfterShow(object? param)
    {
        Listen(SignInChannels.AuthFlowStart, OnLoginFlowStart);
        Listen(SignInChannels.AuthFlowFinish, OnLoginFlowFinish);
        ServiceOverlay.AbandonAll();
        InGameNotification.Clear(); // what they tell, and what their buttons open, belongs to the player who has left
        UpdateUserAgreementPanel();
        SetPanelState(PanelType.Login);
    }

    // Once in a run: after a sign-out the player chooses.
    protected override void OnStart()
    {
        AnalyticFactory.VeskoLaunched();
        // LoginHelper would refuse a second sign-in and only log an error.
        if (LoginHelper.Instance.IsLoginInProgress) return;
        var last = LoginHelper.LastAuthenticationType;
        // OFFLINE means unknown or signed out. A guest sign-in then starts by itself only while
        // AutoLoginOnStartup has no value, and a success seen by this screen sets it.
        if (last != LOGIN_TYPES.OFFLINE) LoginGame(last);
        else if (Config.IsAutoGuestLoginActive && !PlayerPrefsUtils.HasKey(PlayerPrefKeys.AutoLoginOnStartup)) LoginGame(LOGIN_TYPES.GUEST);
    }

    void LoginGame(LOGIN_TYPES type)
    {
        SetPanelState(PanelType.Loading);
        if (isGameLoaded)
        {
            SignIn(type);
            return;
        }
        IsUserAgreementAccepted = true;
        UpdateUserAgreementPanel();
        sceneLoader.LoadGame(() =>
        {
            // Set only once loading is done, so later sign-ins skip it and go straight to SignIn.
            isGameLoaded = true;
            SignIn(type);
        });
    }

    static void SignIn(LOGIN_TYPES type)
    {
        if (type != LOGIN_TYPES.OFFLINE)
        {
            LoginHelper.Instance.LoginToGame(type);
            return;
        }
        MenuManager.CloseAllMenus(Menus.GameTable, new GameHUD.Args(GAME_TYPES.SOLO, GAME_STATUSES.OFFLINE));
        AnalyticFactory.LoginState(LoginStates.Connected, LOGIN_TYPES.OFFLINE);
    }

    void OnLoginFlowStart()
    {
        SetPanelState(PanelType.Loading);
        // The first time it runs on from the 0.8 where loading ended; after a failure it starts
        // from 0, as SetPanelState has emptied the bar.
        sceneLoader.RunToEnd();
    }

    void OnLoginFlowFinish(LoginFlowCompleteView result)
    {
        if (result.IsSuccess)
        {
            // The bar stays up, because LoginHelper closes this screen after the event.
            PlayerPrefsUtils.SetValue(PlayerPrefKeys.AutoLoginOnStartup, true);
            return;
        }
        SetPanelState(PanelType.Login);
    }

    void UpdateUserAgreementPanel()
    {
        userAgreementPanel.Object.SetActive(!IsUserAgreementAccepted);
        legalLinks.Object.SetActive(IsUserAgreementAccepted);
    }

    void SetPanelState(PanelType state)
    {
        choices.Object.SetActive(state == PanelType.Login);
        sceneLoader.Object.SetActive(state == PanelType.Loading);
        // Also stops a running fill, which would otherwise go on while hidden.
        if (state == PanelType.Login) sceneLoader.StartOver();
    }
}
