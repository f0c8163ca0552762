/*
 * Works out from account, room, permission and settings whether the player may talk, and drives
 * the voice service accordingly. TryToJoinRoom takes one step at a time: it logs in, and
 * OnLoggedIn calls it again to join the room's channel. Failed logins are repeated until the
 * retries are used up. The status isn't stored but computed at each reading, so whoever changes
 * one of its sources has to have it raised again.
 */
using Tarvo.Game.Tables.Chat;
using Tarvo.Game.Tables.Screens;

namespace Tarvo.Game.Tables.Voice;

/// <summary>Decides whether the player may talk, and keeps them in the voice channel of their room while they may.</summary>
public sealed partial class VoiceChatManager : SingletonMonobehaviour<VoiceChatManager>
{
    /// <summary>Below <see cref="MUTED"/> a room shows no voice button, below <see cref="MIC_PERMISSION_NOT_GRANTED"/> no icons.</summary>
    public enum VOICE_CHAT_STATUS
    {
        /// <summary>
        /// The order counts, because VoiceChatButton compares with it: a new value has to stand on
        /// the proper side of the limits above.
        /// </summary>
        DEACTIVED, NEED_JOIN_ROOM, CLOSED_FOR_CURRENT_ROOM, MUTED, GUEST_DISABLED, SPECTATOR_DISABLED, MIC_PERMISSION_NOT_GRANTED,
        SETTINGS_DISABLED, LOCKED_FOR_CHEAT, CHEAT_KILLER_ON_MATCHING, READY,
    }

    /// <summary>
    /// Giving up takes a count above 3, so a first login and three retries may fail.
    /// </summary>
    const int RetryMax = 3, TokenMilliseconds = 90_000;

    /// <summary>Something that the status or the login depends on may have changed.</summary>
    public static readonly Channel<VOICE_CHAT_STATUS> OnStatusChange = new("internal-voicestatuschange");

    /// <summary>The report of a login names the first of these screens that is open, even if another one lies over it.</summary>
    static readonly Menus[] reportedMenus = [Menus.MainLobby, Menus.GameTable, Menus.HorseRace, Menus.Login, Menus.Loading];

    /// <summary>
    /// Set in OnEnable; LoginState and Participants can't be read before that.
    /// </summary>
    IVoiceService service = null!;
    int retryCount;

    /// <summary>
    /// The first case that fits wins, so a spectator whose account must still be linked gets
    /// GUEST_DISABLED. READY comes last and therefore implies a joined room with voice. The
    /// permission is looked at only after the room checks, which keeps the microphone alone in
    /// rooms without voice. A missing account fits neither of the property patterns and falls
    /// through to the later cases.
    /// </summary>
    public static VOICE_CHAT_STATUS Status => GameManager.Account switch
    {
        _ when GameManager.IsOffline || GameManager.OnlineGameSettings is not { IsVoiceChatActive: true }
            || GameConfigs.Instance.VcKey == "" => VOICE_CHAT_STATUS.DEACTIVED,
        _ when ConnectionManager.LastJoinedRoom == null => VOICE_CHAT_STATUS.NEED_JOIN_ROOM,
        _ when !HasRoomVoice => VOICE_CHAT_STATUS.CLOSED_FOR_CURRENT_ROOM,
        _ when GameManager.MustLinkToChat => VOICE_CHAT_STATUS.GUEST_DISABLED,
        { Muted: > 0 } => VOICE_CHAT_STATUS.MUTED,
        { IsMyselfPlayer: false } => VOICE_CHAT_STATUS.SPECTATOR_DISABLED,
        _ when NativeUtilsFactory.HasMicrophonePermission != MICROPHONE_PERMISSION_RESULT.Granted =>
            VOICE_CHAT_STATUS.MIC_PERMISSION_NOT_GRANTED,
        _ when !UserAppSettings.VoiceChat => VOICE_CHAT_STATUS.SETTINGS_DISABLED,
        _ when GameManager.IsChatLockedForCheat => VOICE_CHAT_STATUS.LOCKED_FOR_CHEAT,
        _ when GameHUD.IsBlurActiveOnMatching => VOICE_CHAT_STATUS.CHEAT_KILLER_ON_MATCHING,
        _ => VOICE_CHAT_STATUS.READY,
    };

    public VoiceLoginState LoginState => service.LoginState;
    public IReadOnlyList<VoiceParticipant> Participants => service.Participants;

    /// <summary>
    /// False as well when there is no parser for a current room.
    /// </summary>
    static bool HasRoomVoice => RoomParser.MyCurrentRoomParser is { ChatStates: CHAT_STATES.ACTIVE, VoiceChat: true };
    /// <summary>
    /// The database id as text, empty without an account. The relay service looks for this name in
    /// the roster to find the player's own entry.
    /// </summary>
    static string AccountName => $"{GameManager.Account?.DbId}";

    /// <summary>For a system that doesn't ask by itself, or not again.</summary>
    public static void AskMicrophonePermission() => MenuManager.ShowInfoBox(
        InfoBox.Say("PERMISSION.MICROPHONE_TITLE", "PERMISSION.MICROPHONE_DESCRIPTION") with
        {
            PanelType = InfoBox.PANEL_TYPE.SMALL,
            IsCancelBtnEnable = true,
            OkBtnText = Localization.GetText("PERMISSION.GIVE_BTN"),
            OkBtnClickAction = NativeUtilsFactory.OpenSettings,
        });

    /// <summary>
    /// Can be called as often as something changes: during a login, or in the right channel
    /// already, it does nothing.
    /// </summary>
    public void TryToJoinRoom()
    {
        if (Status != VOICE_CHAT_STATUS.READY || Engine.IsPaused) return;
        // READY rules out a missing room, hence the exclamation mark.
        var channel = $"{ConnectionManager.LastJoinedRoom!.Id}";
        if (LoginState == VoiceLoginState.LoggedOut) service.Login(AccountName, Token(""));
        else if (LoginState == VoiceLoginState.LoggedIn && service.Channel != channel) service.Join(channel, Token(channel));
    }

    /// <summary>
    /// Made anew for each request, with a time 90 seconds ahead of the server's clock.
    /// </summary>
    static string Token(string channel) =>
        VoiceToken.Make(GameConfigs.Instance.VcKey, AccountName, channel, GameManager.ServerTime + TokenMilliseconds);

    void OnLoggedIn()
    {
        // Gives the next series of failures its full number of retries.
        retryCount = 0;
        if (GameManager.OnlineGameSettings is { } settings) service.AdjustVolume(settings.VoiceInputVolume, settings.VoiceOutputVolume);
        Logger.LogInfo("Connected to voice server and logged in.", LOG_TAGS.VOICE_CHAT);
        AnalyticFactory.VoiceLoggedIn(reportedMenus.Where(MenuManager.IsMenuShowing).Select(menu => $"{menu}").FirstOrDefault("none"));
        JoinAndRaiseStatus();
    }

    void OnLoginFailed(string error)
    {
        Logger.LogError(error, LOG_TAGS.VOICE_CHAT);
        // A final refusal jumps straight to 4, past the limit, so nothing is retried. Other errors
        // count up: 1, 2 and 3 lead to another login, 4 gives up.
        retryCount = error.Contains(VoiceToken.FinalRefusal) ? RetryMax + 1 : retryCount + 1;
        if (!HasGivenUp)
        {
            // The service has set its state to LoggedOut before it reports the failure, so this
            // can start the next login at once.
            TryToJoinRoom();
            return;
        }
        // Reached only after giving up, so the player isn't told of each failed attempt.
        InGameNotification.Tell("VOICE_CHAT.FAILED_LOGIN");
        RaiseStatus();
    }
}

sealed class VoiceStartup : Startup
{
    public override void Run()
    {
        // Only the reading of Instance matters here; its value isn't used.
        _ = VoiceChatManager.Instance;
        // Leaves a way of asking that is already set in place.
        NativeUtilsFactory.AskInGamePermission ??= VoiceChatManager.AskMicrophonePermission;
    }
}
