using Tarvo.Game.Account;
using Tarvo.Game.Lobby;
using Tarvo.Game.Missions;
using Tarvo.Game.Notifications;
using Tarvo.Game.Settings;

namespace Tarvo.Game.Shell;

/// <summary>What the whole client knows of its own state.</summary>
public static class GameManager
{
    sealed class State
    {
        public LOGIN_TYPES LoginType = LOGIN_TYPES.OFFLINE;
        public AccountViewModel? Account;
        public GameSettingsViewModel? OnlineGameSettings;
        public SetNotificationsViewModel? Notifications;
        public readonly ChallengeReceiveManager ChallengeReceiver = new();
    }

    static readonly EngineLocal<State> state = new(() => new());

    public static GAME_STATUSES GameStatus { get => MoveRouter.Instance.GameStatus; set => MoveRouter.Instance.GameStatus = value; }

    /// <summary>How the player is signed in; OFFLINE when not.</summary>
    public static LOGIN_TYPES LoginType
    {
        get => state.Value.LoginType;
        set
        {
            state.Value.LoginType = value;
            AnalyticFactory.SetCustomKey("login_type", $"{value}");
        }
    }

    // What the server sent at the last sign-in, none before the first. Each follows the server until another takes its
    // place or the connection ends; then it stays readable.
    public static GameSettingsViewModel? OnlineGameSettings
    {
        get => state.Value.OnlineGameSettings;
        set => Replace(ref state.Value.OnlineGameSettings, value);
    }

    public static AccountViewModel? Account
    {
        get => state.Value.Account;
        set => Replace(ref state.Value.Account, value);
    }

    public static SetNotificationsViewModel? Notifications
    {
        get => state.Value.Notifications;
        set => Replace(ref state.Value.Notifications, value);
    }

    /// <summary>True also after a lost connection, though the player hasn't chosen to play offline.</summary>
    public static bool IsOffline => LoginType == LOGIN_TYPES.OFFLINE;

    public static bool IsInLesson => GameStatus == GAME_STATUSES.TUTORIAL;

    public static bool IsApplicationFocus => GameEngine.Current.HasFocus;

    /// <summary>Views are disabled while the program ends: they ask this to skip what only a running one needs.</summary>
    public static bool IsApplicationQuit => GameEngine.Current.IsQuitting;

    public static ChallengeReceiveManager ChallengeReceiver => state.Value.ChallengeReceiver;

    /// <summary>Milliseconds since 1970-01-01 UTC by the server's clock; by the computer's before the first sign-in.</summary>
    public static long ServerTime => OnlineGameSettings?.ServerTime ?? DateUtils.CurrentUTCTimeToMillisecond;

    /// <summary>Calendar time by the server's clock: the computer's own may be wrong.</summary>
    public static DateTime UtcNow => DateUtils.MillisecondToUtcTime(ServerTime);

    /// <summary>Milliseconds until a time of the server's clock, never below 0.</summary>
    public static long GetRemainingTime(long date) => Math.Max(0, date - ServerTime);

    /// <summary>
    /// Takes over what the server says. Called once, before any screen is there: a screen that hears the same message finds it here.
    /// </summary>
    public static void Start()
    {
        SettingsChannels.OnSetGameSettings.AddListenerToFirst(settings => OnlineGameSettings = settings);
        AccountChannels.OnSetAccount.AddListenerToFirst(OnSetAccountData);
        NotificationChannels.OnSetNotifications.AddListenerToFirst(OnSetNotifications);
        ServerChannels.OnErrorMessageResponse.AddListener(OnErrorMessageResponse);
        ServerChannels.OnConnectionLost.AddListener(OnConnectionLost, SFS_TYPE.LOBBY);
        MenuManager.OnMenuChangeEvent.AddListener(OnMenuChange);
        SetTargetFrame(UserAppSettings.BatterySave);
    }

    public static void SetTargetFrame(bool batterySave)
    {
        const int slowest = 25;
        var configs = GameConfigs.Instance;
        GameEngine.Current.Screen.TargetFrameRate = Math.Max(slowest, batterySave ? configs.MinFrameRate : configs.MaxFrameRate);
    }

    // At a table or a race the player may watch for minutes without touching anything.
    static void OnMenuChange(MenuChangeArgs _) =>
        GameEngine.Current.Screen.KeepsAwake = MenuManager.IsMenuShowing(Menus.GameTable) || MenuManager.IsMenuShowing(Menus.HorseRace);

    static void OnSetAccountData(AccountViewModel account)
    {
        Account = account;
        Notifications = new();
        SetTargetFrame(UserAppSettings.BatterySave);
        // Badges count the new account's missions.
        new MissionNotificationsUpdatedRequest().Send();
    }

    static void OnSetNotifications(SetNotificationsViewModel notifications)
    {
        if (Notifications is { } before) notifications.Continue(before);
        Notifications = notifications;
    }

    static void OnConnectionLost(ConnectionLostViewModel loss)
    {
        Account?.Dispose();
        OnlineGameSettings?.Dispose();
        Notifications?.Dispose();
        MenuManager.DropWaiting(exceptMessages: loss.Reason == LossReason.Unknown);
    }

    static void OnErrorMessageResponse(ErrorMessageResponse e)
    {
        if (e.ErrorType is not ("game" or "daily_reward")) return;
        var extraInfo = e.ErrorType == "daily_reward" && Account?.DailyReward is { } daily
            ? $"IsClaimable: {daily.IsClaimable} RemainingTimeToNext: {daily.NextRewardRemainingTimer.RemainingTime}"
            : "";
        Logger.LogInfo($"ErrorType: {e.ErrorType}\nErrorMessage: {e.ErrorMessage}\nExtraInfo: {extraInfo}", LOG_TAGS.EXTENSION);
        // The channel logs the exception, and the crash report for it includes the line above.
        throw new InvalidOperationException("Error message arrived!");
    }

    static void Replace<T>(ref T? held, T? next) where T : class, IDisposable
    {
        if (held != next) held?.Dispose();
        held = next;
    }
}
