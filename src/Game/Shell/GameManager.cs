using Tarvo.Game.Account;
using Tarvo.Game.Notifications;
using Tarvo.Game.Settings;

namespace Tarvo.Game.Shell;

/// <summary>What the whole client knows of its own state.</summary>
public static class GameManager
{
    sealed class State
    {
        public GAME_STATUSES GameStatus;
        public LOGIN_TYPES LoginType = LOGIN_TYPES.OFFLINE;
        public bool IsAccountDeleted;
        public AccountViewModel? Account;
        public GameSettingsViewModel? OnlineGameSettings;
        public SetNotificationsViewModel? Notifications;
    }

    static readonly EngineLocal<State> state = new(() => new());

    /// <summary>Who plays against the player: the server, the computer or a lesson.</summary>
    public static GAME_STATUSES GameStatus { get => state.Value.GameStatus; set => state.Value.GameStatus = value; }

    /// <summary>How the player is signed in; OFFLINE when not.</summary>
    public static LOGIN_TYPES LoginType { get => state.Value.LoginType; set => state.Value.LoginType = value; }

    /// <summary>The player has asked to have the account deleted.</summary>
    public static bool IsAccountDeleted { get => state.Value.IsAccountDeleted; set => state.Value.IsAccountDeleted = value; }

    /// <summary>None before the first sign-in.</summary>
    public static AccountViewModel? Account { get => state.Value.Account; set => state.Value.Account = value; }

    /// <summary>None before the first sign-in.</summary>
    public static SetNotificationsViewModel? Notifications
    {
        get => state.Value.Notifications;
        set
        {
            if (state.Value.Notifications != value) state.Value.Notifications?.Dispose();
            state.Value.Notifications = value;
        }
    }

    /// <summary>Milliseconds since 1970-01-01 UTC by the server's clock; by the computer's before the first sign-in.</summary>
    public static long ServerTime => OnlineGameSettings?.ServerTime ?? DateUtils.CurrentUTCTimeToMillisecond;

    /// <summary>None before the first sign-in. The settings that are replaced stop following the server.</summary>
    public static GameSettingsViewModel? OnlineGameSettings
    {
        get => state.Value.OnlineGameSettings;
        set
        {
            if (state.Value.OnlineGameSettings != value) state.Value.OnlineGameSettings?.Dispose();
            state.Value.OnlineGameSettings = value;
        }
    }
}
