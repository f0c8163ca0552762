using Tarvo.Game.Store;
using Tarvo.Game.Tutorials;
using Tarvo.Game.Tutorials.Guides;

namespace Tarvo.Game.Lobby.Rooms;

/// <summary>Opens a private table with the chosen stake and the chosen end.</summary>
sealed class PrivateRoomSelectionPage() : BaseRoomSelectionPage(STORE_PATHS.ROOM_SELECTION_PRIVATE_GAME)
{
    readonly StepChoice target = new("");
    List<PrivateRoomPropertiesViewModel> availableRooms = [];

    protected override string LastSelectedBetPlayerPrefsKey => PlayerPrefKeys.RoomSelection.LastSelectedBetLoge;
    protected override int FirstStakeIndex => TutorialController.IsTutorialShowing ? 0 : base.FirstStakeIndex;

    PrivateRoomPropertiesViewModel Room => availableRooms[Stake.Index];

    protected override Part[] Build()
    {
        target.Moved += OnScoreSliderValueChange;
        Door.FeatureBought += OnActionBtnClicked;
        return base.Build();
    }

    protected override Part Target() => target.Named("Target");

    protected override Button MakeActionButton() =>
        Button(Plates.Green, Icons.AccountLock, T("ROOM_SELECTION.CREATE"), 36).Named("PrivateCreate");

    protected override IReadOnlyList<BaseRoomPropertiesViewModel> LoadRooms() => availableRooms = OnlineSettings.PrivateRoomsOf(GameType);

    protected override BaseOfMainLobbyTutorial? Tutorial() => Account.CanUsePrivateRoom && Account.Chip >= availableRooms[0].BetAmount
        ? new LogeTableFeatureTutorial(Stake, target, ActionButton) : null;

    protected override void OnShow()
    {
        base.OnShow();
        if (HasRooms) OfferTargets(PlayerPrefsUtils.GetValue(PlayerPrefKeys.RoomSelection.LastSelectedFinishIndex, 0));
    }

    protected override void OnHide()
    {
        base.OnHide();
        if (HasRooms) PlayerPrefsUtils.SetValue(PlayerPrefKeys.RoomSelection.LastSelectedFinishIndex, target.Index);
    }

    protected override void OnBetSliderValueChange()
    {
        base.OnBetSliderValueChange();
        OfferTargets(0);
    }

    protected override void OnActionBtnClicked() => Door.Create(Room, target.Index);

    void OfferTargets(int index)
    {
        target.Purpose = Room.TargetTitle();
        target.Offer([.. Room.Targets().Select(length => $"{length}")], index);
        OnScoreSliderValueChange();
    }

    void OnScoreSliderValueChange() => target.Text = Room.Targets() is { Length: > 0 } all ? Room.TargetText(all[target.Index]) : "";
}
