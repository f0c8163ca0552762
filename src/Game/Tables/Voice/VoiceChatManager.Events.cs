/*
 * Connects the manager to what can change the player's right or ability to talk: rooms,
 * connection, variables, settings, permission and pauses. Many of these events go straight to
 * JoinAndRaiseStatus, which tries to log in or join and then tells the listeners. A new room, the
 * voice setting and a pause go through a delay that starts over each time, so that a quick series
 * leads to one attempt. The count of failed logins is shared with the rest of the class and stops
 * further attempts.
 */
using Tarvo.Game.Tables.Chat;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Screens;

namespace Tarvo.Game.Tables.Voice;

partial class VoiceChatManager
{
    const double LoginDelay = 0.5;

    Routine? delayedLogin;
    bool watchesPermission;

    /// <summary>After so many failed logins only another room, the player's switch or the end of a pause starts the next.</summary>
    bool HasGivenUp => retryCount > RetryMax;

    protected override void OnEnable()
    {
        service = Object.Add(new RelayVoiceService());
        service.LoggedIn += OnLoggedIn;
        service.LoginFailed += OnLoginFailed;
        service.JoinFailed += error => Logger.LogError($"Could not connect to voice channel: {error}", LOG_TAGS.VOICE_CHAT);
        this.Listen(ServerChannels.OnJoinRoom, OnJoinRoom);
        this.Listen(ServerChannels.OnRoomGroupSubscribe, OnRoomGroupSubscribe);
        this.Listen(ServerChannels.OnRoomVariablesUpdate, JoinAndRaiseStatus);
        this.Listen(ServerChannels.OnSpectatorToPlayer, JoinAndRaiseStatus);
        this.Listen(ServerChannels.OnConnectionLost, Logout);
        this.Listen(PublicChatController.OnChatLockStatusChange, JoinAndRaiseStatus);
        this.Listen(GameHUD.OnGameStateUpdate, JoinAndRaiseStatus);
        this.Listen(TableChannels.OnStartNewGame, OnStartNewGame);
        this.ListenToVariables(OnOwnVariables, UserVariableNames.MUTED, UserVariableNames.LINKED_ACCOUNTS);
        this.ListenToSetting(USER_APP_SETTINGS.voiceChat, RestartDelayedLogin);
    }

    /// <summary>
    /// The timer starts at the beginning of a pause too, but TryToJoinRoom does nothing while the
    /// engine is paused. The call at the end of the pause starts it over.
    /// </summary>
    protected override void OnPause(bool isPaused)
    {
        if (isPaused) service.Logout();
        RestartDelayedLogin();
    }

    /// <summary>
    /// A granted permission also switches the voice setting on, so the player needn't press twice.
    /// </summary>
    static void OnPermissionUpdate(MICROPHONE_PERMISSION_RESULT permission)
    {
        NewFeatureTag.SetNotNew(NewFeatureTag.NEW_FEATURES.VOICE_CHAT);
        if (permission == MICROPHONE_PERMISSION_RESULT.Granted) UserAppSettings.SetAppSettings(USER_APP_SETTINGS.voiceChat, true, true);
        else InGameNotification.Tell("VOICE_CHAT.MICROPHONE_PERMISSION");
        Instance.JoinAndRaiseStatus();
    }

    /// <summary>
    /// Once logins have been given up nothing is tried, yet listeners still get the status.
    /// </summary>
    void JoinAndRaiseStatus()
    {
        if (!HasGivenUp) TryToJoinRoom();
        RaiseStatus();
    }

    void RaiseStatus()
    {
        // Not sooner: the first look for a microphone wakes the system's sound service.
        if (!watchesPermission && HasRoomVoice)
        {
            // Makes sure that the handler is added once; added again, it would run twice for each
            // answer.
            watchesPermission = true;
            NativeUtilsFactory.OnPermissionUpdate += OnPermissionUpdate;
        }
        OnStatusChange.Execute(Status);
    }

    void OnJoinRoom()
    {
        // A login that is under way keeps its count: after two failures, a change of room during
        // the third attempt leaves it at 2.
        if (LoginState != VoiceLoginState.LoggingIn) retryCount = 0;
        // Ends the old room's channel at once, while the new one is joined only after the delay.
        service.Leave();
        // The room's screen opens in this frame, and it knows whether the players are still hidden from each other.
        RestartDelayedLogin();
    }

    void OnRoomGroupSubscribe(RoomGroupSubscriptionViewModel e)
    {
        if (e.IsLobby && GameManager.GameStatus == GAME_STATUSES.ONLINE) service.Leave();
        RaiseStatus();
    }

    void OnOwnVariables()
    {
        if (GameManager.Account is { IsMuted: true }) Logout();
        else JoinAndRaiseStatus();
    }

    void Logout()
    {
        service.Logout();
        RaiseStatus();
    }

    void OnStartNewGame()
    {
        // The stored value is 0 in the first game, which sets it to 1. The second game finds 1 and
        // takes the mark away.
        AnalyticFactory.VoiceChat($"{LoginState}", UserAppSettings.VoiceChat, Participants.Count);
        // Voice chat counts as new through the player's first game.
        if (PlayerPrefsUtils.GetValue(PlayerPrefKeys.VoiceChatNew, 0) > 0) NewFeatureTag.SetNotNew(NewFeatureTag.NEW_FEATURES.VOICE_CHAT);
        else PlayerPrefsUtils.SetValue(PlayerPrefKeys.VoiceChatNew, 1);
    }

    void RestartDelayedLogin()
    {
        // Drops the attempt still waiting, so at most one is pending. With voice switched off none
        // follows, but the status is raised all the same.
        StopRoutine(delayedLogin);
        if (UserAppSettings.VoiceChat) delayedLogin = this.StartAfter(Wait.RealSeconds(LoginDelay), StartAnew);
        RaiseStatus();
    }

    void StartAnew()
    {
        // Clears only a count past the limit: 4 becomes 0, while 2 stays 2 and leaves fewer
        // retries.
        if (HasGivenUp) retryCount = 0;
        JoinAndRaiseStatus();
    }
}
