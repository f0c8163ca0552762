using Tarvo.Game.Lobby.GameTiles;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;

namespace Tarvo.Game.Lobby.Rooms;

/// <summary>A short way to a table of Spades, without leaving the lobby.</summary>
abstract class TablePopover(Words title, STORE_PATHS storePath) : BaseOfPopover
{
    public const GAME_TYPES GameType = GAME_TYPES.SPADES;

    UIUpdaterByState tableAvailability = null!;
    Toggle voiceChatToggle = null!;
    RowLayout voiceChat = null!;

    public override bool AutoHide => true;

    /// <summary>The place of the last stake in its list. Both popovers share it.</summary>
    protected static int LastBet
    {
        get => PlayerPrefsUtils.GetValue(PlayerPrefKeys.RoomSelection.LastBetTablePopover, 0);
        set => PlayerPrefsUtils.SetValue(PlayerPrefKeys.RoomSelection.LastBetTablePopover, value);
    }

    protected TableDoor Door { get; } = new(storePath);

    protected abstract Part Choices();

    /// <summary>Fills the choices, and tells whether there is any table.</summary>
    protected abstract bool OfferRooms();

    /// <summary>Whether the request has gone out.</summary>
    protected abstract bool Enter();

    protected override Part[] Build()
    {
        voiceChatToggle = Switch().Named("VoiceChat");
        voiceChatToggle.Changed += isOn => UserAppSettings.SetAppSettings(USER_APP_SETTINGS.voiceChat, isOn, sendToServer: true);
        voiceChat = Row(Icon(Icons.Microphone, Palette.SoftBlue), Label(T("ROOM_SELECTION.VOICE"), 28).Grow(), voiceChatToggle).Gaps(16);
        voiceChat.Turns(voiceChatToggle);
        var ready = Column(Choices(), voiceChat, Row(
            new IAPBtnFeature(IAPBtnFeature.TYPE.CHIP) { MoreWanted = OnStoreBtnClicked },
            Button(Plates.Green, Icons.Play, T("TABLE_POPOVER.GO")).OnClick(OnActionBtnClicked).Grow()).Gaps(24)).Gaps(20);
        var closed = EmptyNote(Things.Door, T("ROOM_SELECTION.NO_ROOM")).Sized(height: 300);
        tableAvailability = new(ready, closed);
        var poster = Panel(MainMenuGamePlayBtn.GroundOf(GameType), Panel(GameArt.Of(GameType)).Share(0.9f)).Sized(height: 240);
        var parts = Dialog(title, 800, poster, ready, closed);
        Door.Fill().Object.SetParent(parts[0].Object);
        return parts;
    }

    protected override void OnShow()
    {
        voiceChatToggle.SetQuietly(UserAppSettings.VoiceChat);
        voiceChat.Object.SetActive(OnlineSettings.IsVoiceChatActive);
        tableAvailability.State = OfferRooms() ? 0 : 1;
    }

    void OnActionBtnClicked()
    {
        if (Enter()) Hide();
    }

    void OnStoreBtnClicked() => StoreMenu.OpenStore(storePath);
}

sealed class PublicTablePopover() : TablePopover(T("ROOM_SELECTION.PUBLIC"), STORE_PATHS.ROOM_SELECTION_PUBLIC_GAME)
{
    readonly StepChoice stake = new("");
    List<PublicRoomPropertiesViewModel> availableRooms = [];

    PublicRoomPropertiesViewModel Room => availableRooms[stake.Index];

    protected override Part Choices()
    {
        stake.Moved += OnBetSliderValueChange;
        return stake.Named("Stake");
    }

    protected override bool OfferRooms()
    {
        availableRooms = OnlineSettings.PublicRoomsOf(GameType);
        if (availableRooms.Count == 0) return false;
        stake.Offer(availableRooms.StakeSteps(), LastBet);
        OnBetSliderValueChange();
        return true;
    }

    protected override bool Enter() => Door.Join(Room);

    void OnBetSliderValueChange() => (LastBet, stake.Text, stake.Purpose) = (stake.Index, Room.StakeText(), Room.TargetText(Room.Target()));
}

sealed class PrivateTablePopover() : TablePopover(T("ROOM_SELECTION.PRIVATE"), STORE_PATHS.ROOM_SELECTION_PRIVATE_GAME)
{
    List<PrivateRoomPropertiesViewModel> availableRooms = [];
    ExpandableDropdown rewardDropdown = null!, targetDropdown = null!;

    /// <summary>While the lists are filled their changes aren't the player's.</summary>
    bool isFilling;

    static int LastTargetTablePopover
    {
        get => PlayerPrefsUtils.GetValue(PlayerPrefKeys.RoomSelection.LastPrivateTableTarget, 0);
        set => PlayerPrefsUtils.SetValue(PlayerPrefKeys.RoomSelection.LastPrivateTableTarget, value);
    }

    PrivateRoomPropertiesViewModel Room => availableRooms[rewardDropdown.SelectedIndex];

    protected override Part Choices()
    {
        (rewardDropdown, targetDropdown) = (Dropdown(T("ROOM_SELECTION.STAKE")), Dropdown(T("TARGET_SCORE_FIELD")));
        rewardDropdown.OnSelectedItemChanged += (_, _) => OnChosen(OnRewardDropdownValueChanged);
        targetDropdown.OnSelectedItemChanged += (index, _) => OnChosen(() => LastTargetTablePopover = index);
        return Row(rewardDropdown.Grow(), targetDropdown.Grow()).Gaps(20);
    }

    protected override bool OfferRooms()
    {
        availableRooms = OnlineSettings.PrivateRoomsOf(GameType);
        if (availableRooms.Count == 0) return false;
        Fill(rewardDropdown, [.. availableRooms.Select(Words (room) => room.StakeText())], LastBet);
        OnRewardDropdownValueChanged();
        return true;
    }

    protected override bool Enter() => Door.Create(Room, Math.Max(0, targetDropdown.SelectedIndex));

    void OnChosen(Action apply)
    {
        if (isFilling) return;
        AudioManager.Play(SOUNDS.SLIDER);
        apply();
    }

    void OnRewardDropdownValueChanged()
    {
        LastBet = rewardDropdown.SelectedIndex;
        Fill(targetDropdown, [.. Room.Targets().Select(target => T($"PRIVATE_TABLE.TARGET_{Room.GameFinishType}", target))],
            LastTargetTablePopover);
    }

    void Fill(ExpandableDropdown dropdown, Words[] options, int index)
    {
        isFilling = true;
        dropdown.Setup(options, Math.Min(Math.Max(0, index), options.Length - 1));
        isFilling = false;
    }
}
