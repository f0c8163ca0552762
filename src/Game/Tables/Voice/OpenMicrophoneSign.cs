using Tarvo.Game.Tables.Screens;

namespace Tarvo.Game.Tables.Voice;

/// <summary>Shows an open microphone in the window's corner while its seat is faded out or covered. A press closes it.</summary>
sealed class OpenMicrophoneSign : View
{
    Button button = null!;
    VoicePlayer? microphone;

    /// <param name="open">None while the player isn't heard.</param>
    public void Follow(VoicePlayer? open)
    {
        microphone = open;
        button.Object.SetActive(open != null && !IsInSight(open));
    }

    protected override Part[] Build()
    {
        this.Fill();
        Object.Add(new Canvas { Order = ServiceOverlay.AboveToasts + 1 });
        return [button = Button(Plates.Green, Icons.Microphone).OnClick(() => microphone?.Mute()).At(12, 12, 64, 64).Arrives(0).Hidden()];
    }

    static bool IsInSight(VoicePlayer voice)
    {
        if (ServiceOverlay.IsAnyOpen || OpacityGroup.Above(voice.Object).Alpha < 1) return false;
        var room = voice.Object.InParents<BaseOfMenu>();
        // A table's sheets end above the own seat.
        return MenuManager.FrontMenu == room || (room, MenuManager.FrontMenu) is (GameHUD, TableSheet);
    }
}
