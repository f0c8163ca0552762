using Tarvo.Game.Social;
using Tarvo.Game.Tables.Seats;
using static Tarvo.Game.Tables.Voice.VoiceChatManager;

namespace Tarvo.Game.Tables.Voice;

/// <summary>The microphone on a seat. It decides whether that player is heard, or the own microphone open.</summary>
public sealed class VoicePlayer(PlayerBase player) : View
{
    public enum MIC_STATES { NONE, MUTED, SPEAKING, NOT_SPEAKING }

    const double UnmuteDelay = 0.5, SpeechSeconds = 0.3;

    Image rim = null!;
    Button button = null!;
    UIUpdaterByState looks = null!;
    Routine? delayedUnmute;
    bool isMuted;
    VOICE_CHAT_STATUS status;

    /// <summary>The player whom the mute choice is about. It holds when they come back, but not for the next player on the seat.</summary>
    string? lastName;

    public MIC_STATES MicState
    {
        get;
        private set
        {
            if (field == value) return;
            looks.SetState(field = value);
            rim.Object.SetActive(value != MIC_STATES.NONE);
        }
    }

    public VoiceParticipant? Participant
    {
        get;
        set
        {
            if (field == value) return;
            field?.IsMuted = true;
            field = value;
            if (value != null)
            {
                isMuted = value.IsSelf ? !WantsMicrophone : isMuted && value.Name == lastName;
                lastName = value.Name;
            }
            UpdateMute();
        }
    }

    /// <summary>The player's last choice, which holds at the next table too. The microphone is off until the player turns it on.</summary>
    public static bool WantsMicrophone
    {
        get => PlayerPrefsUtils.GetValue(PlayerPrefKeys.MicrophoneOwner, 0) == GameManager.Account?.DbId;
        private set => PlayerPrefsUtils.SetValue(PlayerPrefKeys.MicrophoneOwner, value ? GameManager.Account!.DbId : 0);
    }

    bool IsMine => player.UserParser?.DbId == GameManager.Account?.DbId;

    /// <summary>
    /// Whether a press can tell why this player has no voice here. Where the whole room has none, the own seat says so for all.
    /// </summary>
    bool CanExplain => GameManager.GameStatus == GAME_STATUSES.ONLINE && player.IsRealPlayer
        && (status > VOICE_CHAT_STATUS.CLOSED_FOR_CURRENT_ROOM || status == VOICE_CHAT_STATUS.CLOSED_FOR_CURRENT_ROOM && IsMine);

    bool IsBlockedUser => Participant is { IsSelf: false } && GameManager.Account?.IsUserMuted(player.UserParser?.DbId ?? 0) == true;

    public void Mute() => Choose(isMute: true);

    protected override Part[] Build()
    {
        looks = new(
            Look(Palette.Ink.WithAlpha(0.6f), Icons.MicrophoneOff, Palette.SoftBlue),
            Look(Palette.Alert, Icons.MicrophoneOff, Palette.Text),
            Look(Palette.Online, Icons.Microphone, Palette.BlueText),
            Look(Palette.BlueText, Icons.Microphone, Palette.Text));
        looks.SetState(MIC_STATES.NONE);
        return [button = Group(rim = Panel(Plates.Flat(Color.White, Plate.Round)).Fill().Hidden(), looks.Stack().Fill(2, 2, 2, 2))
            .Fill().Named("Microphone").Reach(9).AsButton(OnMuteBtnClicked).Hidden()];
    }

    protected override void OnEnable()
    {
        Listen(OnStatusChange, UpdateMute);
        Listen(SocialChannels.OnBlockUnblockUser, UpdateMute);
        this.ListenToSetting(USER_APP_SETTINGS.voiceChat, () =>
        {
            if (Participant is { IsSelf: true }) ChangeMute(!UserAppSettings.VoiceChat || !WantsMicrophone);
        });
    }

    protected override void OnDisable()
    {
        if (!Engine.IsQuitting) Participant = null;
    }

    protected override void OnUpdate()
    {
        MicState = Participant switch
        {
            null => MIC_STATES.NONE,
            _ when status < VOICE_CHAT_STATUS.MIC_PERMISSION_NOT_GRANTED => MIC_STATES.NONE,
            { IsMuted: false } voice when Engine.Time.Now - voice.LastSpoke < SpeechSeconds => MIC_STATES.SPEAKING,
            { IsMuted: false } => MIC_STATES.NOT_SPEAKING,
            _ => MIC_STATES.MUTED,
        };
        button.Object.SetActive(MicState != MIC_STATES.NONE || CanExplain);
    }

    static Image Look(Color ground, Icons icon, Color color) =>
        Panel(Plates.Flat(ground, Plate.Round), Icon(icon, color).Share(0.66f)).Fill();

    void UpdateMute() => ChangeMute(isMuted);

    /// <summary>Silence comes at once, sound after a moment.</summary>
    void ChangeMute(bool isMute)
    {
        StopRoutine(delayedUnmute);
        status = Status;
        if (Participant is not { } voice) return;
        isMuted = isMute;
        if (isMute || IsBlockedUser || status != VOICE_CHAT_STATUS.READY) voice.IsMuted = true;
        else if (Object.ActiveInHierarchy) delayedUnmute = this.StartAfter(Wait.RealSeconds(UnmuteDelay), () => voice.IsMuted = false);
    }

    void OnMuteBtnClicked()
    {
        if (TableVoiceController.AnyState($"player_{player.PlayerId}")) return;
        if (IsBlockedUser) InGameNotification.Tell("VOICE_CHAT.BLOCKED_USER");
        else if (Participant != null) Choose(!isMuted);
        else InGameNotification.Tell(VoiceChatManager.Instance.LoginState switch
        {
            VoiceLoginState.LoggedOut => "VOICE_CHAT.FAILED_LOGIN",
            VoiceLoginState.LoggedIn when !IsMine => "VOICE_CHAT.EMPTY_SEAT",
            _ => "VOICE_CHAT.WAIT_LOGIN",
        });
    }

    void Choose(bool isMute)
    {
        if (Participant is { IsSelf: true }) WantsMicrophone = !isMute;
        ChangeMute(isMute);
    }
}
