using Tarvo.Game.Store;
using Tarvo.Game.Tutorials.Guides;

namespace Tarvo.Game.Lobby.Rooms;

/// <summary>Finds a place at a public table of the chosen stake.</summary>
sealed class PublicRoomSelectionPage() : BaseRoomSelectionPage(STORE_PATHS.ROOM_SELECTION_PUBLIC_GAME)
{
    List<PublicRoomPropertiesViewModel> availableRooms = [];
    Label targetTitle = null!, scoreText = null!, company = null!;

    protected override string LastSelectedBetPlayerPrefsKey => PlayerPrefKeys.RoomSelection.LastSelectedBetTurbo;

    PublicRoomPropertiesViewModel Room => availableRooms[Stake.Index];

    protected override Part Target() => Column(
        Row(targetTitle = Label("", 28, color: Palette.SecondText).Grow(), scoreText = Title("", 44, Palette.Gold)),
        company = Note("", 24).Wrapped()
    ).Gaps(14, new Padding(32, 18, 32, 24)).On(Plates.Well);

    protected override Button MakeActionButton() => Button(Plates.Green, Icons.Play, T("LOBBY.PLAY_NOW"), 36).Named("PlayNowBtn");

    protected override IReadOnlyList<BaseRoomPropertiesViewModel> LoadRooms() => availableRooms = OnlineSettings.PublicRoomsOf(GameType);

    protected override BaseOfMainLobbyTutorial? Tutorial() =>
        Account.Chip >= availableRooms[0].EntranceCoin ? new TurboTableFeatureTutorial(Stake, ChatRow, ActionButton) : null;

    protected override void OnShow()
    {
        base.OnShow();
        var excludesFriends = OnlineSettings.GameTableSettings.ExcludeFriend;
        company.Words = T(excludesFriends ? "ROOM_SELECTION.WITHOUT_BUDDIES" : "ROOM_SELECTION.WITH_ANYBODY");
    }

    protected override void OnBetSliderValueChange()
    {
        base.OnBetSliderValueChange();
        (targetTitle.Words, scoreText.Words) = (Room.TargetTitle(), Room.TargetText(Room.Target()));
    }

    protected override void OnActionBtnClicked() => Door.Join(Room);
}
