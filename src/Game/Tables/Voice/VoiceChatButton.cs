using static Tarvo.Game.Tables.Voice.VoiceChatManager;

namespace Tarvo.Game.Tables.Voice;

/// <summary>The player's voice switch in a room. Where there is no voice, and for a spectator, it isn't there.</summary>
public sealed class VoiceChatButton : View
{
    const string Place = "header_btn";

    Component on = null!, off = null!, loading = null!;

    protected override Part[] Build()
    {
        var face = Group(
            on = Icon(Icons.Headset).AtCenter(),
            off = Icon(Icons.HeadsetOff, Palette.Loss).AtCenter(),
            loading = Spinner().AtCenter(0, 0, 68, 68)).Fill();
        this.Sized(84, 84);
        return [Button(Plates.Quiet, "Voice", face).Fill().OnClick(OnVoiceSettingBtnClicked)
            .With(NewTag(NewFeatureTag.NEW_FEATURES.VOICE_CHAT))];
    }

    // It has to listen while it takes no room, which only an inactive object does.
    protected override void OnWake() => OnStatusChange.AddListener(UpdateState);

    protected override void OnEnable() => UpdateState(Status);

    protected override void OnDestroy() => OnStatusChange.RemoveListener(UpdateState);

    static void OnVoiceSettingBtnClicked()
    {
        NewFeatureTag.SetNotNew(NewFeatureTag.NEW_FEATURES.VOICE_CHAT);
        if (!TableVoiceController.AnyState(Place) && Status == VOICE_CHAT_STATUS.READY)
            UserAppSettings.SetAppSettings(USER_APP_SETTINGS.voiceChat, false, true, Place);
    }

    void UpdateState(VOICE_CHAT_STATUS status)
    {
        var isReady = status == VOICE_CHAT_STATUS.READY;
        on.Object.SetActive(isReady);
        off.Object.SetActive(!isReady);
        loading.Object.SetActive(isReady && VoiceChatManager.Instance.LoginState == VoiceLoginState.LoggingIn);
        Object.SetActive(status >= VOICE_CHAT_STATUS.MUTED && GameManager.Account is { IsMyselfPlayer: true });
    }
}
