namespace Tarvo.Game.Lobby.Rooms;

partial class BaseRoomSelectionPage
{
    UIUpdaterByState roomAvailableState = null!;
    RowLayout teamEventReward = null!;
    Button voiceChat = null!;
    Label cupCount = null!;
    GifImage cupIcon = null!;
    UITooltip teamRewardTooltip = null!;

    protected RowLayout ChatRow { get; private set; } = null!;

    /// <summary>What stands under the stake: how the game ends.</summary>
    protected abstract Part Target();

    protected abstract Button MakeActionButton();

    protected override Part[] Build()
    {
        Stake.Moved += OnBetSliderValueChange;
        ActionButton = MakeActionButton().OnClick(OnActionBtnClicked).Sized(height: 88).Grow();
        roomAvailableState = new(
            Column(Stake.Named("Stake"), Target(), ChatSwitches(), Space(), Row(TeamEventReward(), ActionButton).Gaps(20)).Gaps(16).Fill(),
            EmptyNote(Things.Door, T("ROOM_SELECTION.NO_ROOM")).Fill());
        return [roomAvailableState.Stack().Fill(), Door.Fill()];
    }

    RowLayout ChatSwitches() => ChatRow = Row(
        ChatSwitch(Icons.MessageText, T("ROOM_SELECTION.CHAT"), USER_APP_SETTINGS.showChat),
        ChatSwitch(Icons.EmoticonHappy, T("ROOM_SELECTION.EMOJI"), USER_APP_SETTINGS.showEmoji),
        voiceChat = ChatSwitch(Icons.Microphone, T("ROOM_SELECTION.VOICE"), USER_APP_SETTINGS.voiceChat)
    ).Gaps(16).Named("ChatSwitches");

    Button ChatSwitch(Icons icon, Words text, USER_APP_SETTINGS setting)
    {
        var toggle = chatSetting.Bound(Switch().Named($"{setting}"), setting);
        return Row(Icon(icon, Palette.SoftBlue).Sized(32, 32), Label(text, 24).Grow(), toggle)
            .Gaps(10, new Padding(20, 0, 14, 0)).Sized(height: 84).On(Plates.Well).Grow().Turns(toggle);
    }

    RowLayout TeamEventReward()
    {
        teamRewardTooltip = Tooltip("", Side.Below);
        teamEventReward = Row(cupIcon = WebImage().Sized(56, 56), cupCount = Title("", 34, Palette.Gold))
            .Gaps(10, new Padding(22, 0, 26, 0)).Sized(height: 88).On(Plates.Well).Named("TeamReward").With(teamRewardTooltip);
        teamEventReward.AsButton(teamRewardTooltip.ToggleState, SOUNDS.TOOLTIP);
        return teamEventReward;
    }
}
