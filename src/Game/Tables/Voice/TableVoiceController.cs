/*
 * Matches the seats' players with the participants of the voice channel by name in each frame, and
 * hands the seat with the player's own open microphone to a sign. Apart from that it puts the
 * voice status into words: AnyState answers presses on voice controls, and ShowOneTimeNotification
 * speaks up by itself when the status changes.
 */
using Tarvo.Game.Tables.Seats;
using static Tarvo.Game.Tables.Voice.VoiceChatManager;

namespace Tarvo.Game.Tables.Voice;

/// <summary>Gives each seat of a room its voice, and tells the player why voice can't be used.</summary>
public sealed class TableVoiceController(Func<IReadOnlyList<PlayerBase>> seats) : Component
{
    /// <summary>
    /// What was already told, for as long as this component lives.
    /// </summary>
    readonly HashSet<VOICE_CHAT_STATUS> showedNotifications = [];
    OpenMicrophoneSign? sign;

    /// <summary>Answers a press on a voice control that can't act yet; false when there was nothing to answer.</summary>
    public static bool AnyState(string place)
    {
        // Read once, so that the choice below and the check given to the notice mean the same
        // status. READY has no reason and ends in false, which leaves the press to the caller.
        var status = Status;
        if (status == VOICE_CHAT_STATUS.MIC_PERMISSION_NOT_GRANTED) NativeUtilsFactory.RequestMicrophonePermission();
        else if (status == VOICE_CHAT_STATUS.SETTINGS_DISABLED)
            UserAppSettings.SetAppSettings(USER_APP_SETTINGS.voiceChat, true, true, place);
        else if (Reason(status) is { } key) InGameNotification.TellWhile(() => Status == status, key);
        else return false;
        return true;
    }

    protected override void OnEnable() => this.Listen(OnStatusChange, ShowOneTimeNotification);

    protected override void OnDisable()
    {
        // The sign sits in the toast layer, not under this component, and no further frame would
        // update it. Without this it could stay on display.
        if (!Engine.IsQuitting) sign?.Follow(null);
    }

    // A player may appear on the seat or in the voice channel first, so each frame matches the two.
    protected override void OnLateUpdate()
    {
        var all = seats();
        VoicePlayer? open = null;
        for (var i = 0; i < all.Count; i++)
        {
            if (all[i].VoicePlayer is not { } voice) continue;
            voice.Participant = ParticipantOf(all[i].PlayerProp);
            if (voice.Participant is { IsSelf: true, IsMuted: false }) open = voice;
        }
        // Made when a microphone is first open, then kept; later frames without one pass null,
        // which hides it.
        if (open != null) sign ??= Engine.Create("OpenMicrophone", MenuManager.GetLayer(MenuLayer.Toasts)).Add<OpenMicrophoneSign>();
        sign?.Follow(open);
    }

    /// <summary>
    /// Gives null for an empty seat, as a missing name equals no participant's name, and for a
    /// player who isn't in the channel.
    /// </summary>
    static VoiceParticipant? ParticipantOf(SFSUser? user)
    {
        var participants = VoiceChatManager.Instance.Participants;
        for (var i = 0; i < participants.Count; i++)
        {
            if (participants[i].Name == user?.Name) return participants[i];
        }
        return null;
    }

    /// <summary>
    /// Null marks the statuses that have no text here, such as those that AnyState answers with an
    /// action.
    /// </summary>
    static string? Reason(VOICE_CHAT_STATUS status) => status switch
    {
        VOICE_CHAT_STATUS.CLOSED_FOR_CURRENT_ROOM => "VOICE_CHAT.KNOCKOUT_CANT_BE_ACTIVE_INFO",
        VOICE_CHAT_STATUS.MUTED => "VOICE_CHAT.MUTED",
        VOICE_CHAT_STATUS.GUEST_DISABLED => "VOICE_CHAT.GUEST_DISABLED",
        VOICE_CHAT_STATUS.SPECTATOR_DISABLED => "VOICE_CHAT.SPECTATOR_CANT_BE_ACTIVE_INFO",
        VOICE_CHAT_STATUS.LOCKED_FOR_CHEAT => "VOICE_CHAT.LOCKED_FOR_CHEAT",
        VOICE_CHAT_STATUS.CHEAT_KILLER_ON_MATCHING => "VOICE_CHAT.CHEAT_KILLER",
        _ => null,
    };

    void ShowOneTimeNotification(VOICE_CHAT_STATUS status)
    {
        var key = status switch
        {
            VOICE_CHAT_STATUS.LOCKED_FOR_CHEAT or VOICE_CHAT_STATUS.CHEAT_KILLER_ON_MATCHING => Reason(status),
            VOICE_CHAT_STATUS.READY when !VoicePlayer.WantsMicrophone => "VOICE_CHAT.MICROPHONE_OFF",
            _ => null,
        };
        // Add comes last on purpose: a status that arrives before the login is done isn't marked
        // as told, and can still be told when it is raised again.
        if (key == null || VoiceChatManager.Instance.LoginState != VoiceLoginState.LoggedIn || !showedNotifications.Add(status)) return;
        InGameNotification.AddNotification(new(T(key), key, NotificationIconType.Regular)
        {
            Priority = InGameNotification.Remark,
            IsStillTrue = () => Status == status && (status != VOICE_CHAT_STATUS.READY || !VoicePlayer.WantsMicrophone),
        });
    }
}
