using Tarvo.Game.Settings;
using Tarvo.Game.Store;
using Tarvo.Game.Tutorials;
using Tarvo.Game.Tutorials.Guides;

namespace Tarvo.Game.Lobby.Rooms;

/// <summary>What the public and the private page of the stake screen share: the stake, the team's cups and the chat switches.</summary>
abstract partial class BaseRoomSelectionPage(STORE_PATHS storePath) : UITabItem
{
    readonly SettingsMenuHelper chatSetting = new("room_selection");
    IReadOnlyList<BaseRoomPropertiesViewModel> rooms = [];
    bool isTeamEventRewardTooltipShown;

    /// <summary>Set before the page is shown.</summary>
    public GAME_TYPES GameType { get; set; }

    public STORE_PATHS StorePath => storePath;

    /// <summary>What Enter presses.</summary>
    public Button ActionButton { get; private set; } = null!;

    protected TableDoor Door { get; } = new(storePath);
    protected StepChoice Stake { get; } = new(T("ROOM_SELECTION.STAKE"));
    protected bool HasRooms => rooms.Count > 0;

    /// <summary>Where the place of the last stake on the slider is stored.</summary>
    protected abstract string LastSelectedBetPlayerPrefsKey { get; }

    protected virtual int FirstStakeIndex => PlayerPrefsUtils.GetValue(LastSelectedBetPlayerPrefsKey, 0);

    /// <summary>Chooses a stake by its amount, if it is offered.</summary>
    public void SetSliderValue(long betAmount)
    {
        if (rooms.ToList().FindIndex(room => room.BetAmount == betAmount) is >= 0 and var index) Stake.Choose(index);
    }

    /// <summary>Takes the game's tables from the settings, in the slider's order.</summary>
    protected abstract IReadOnlyList<BaseRoomPropertiesViewModel> LoadRooms();

    protected abstract void OnActionBtnClicked();

    /// <summary>The page's guide. It ends by taking a seat, so there is none for who couldn't take one.</summary>
    protected abstract BaseOfMainLobbyTutorial? Tutorial();

    protected override void OnShow()
    {
        rooms = LoadRooms();
        roomAvailableState.State = HasRooms ? 0 : 1;
        if (!HasRooms)
        {
            Logger.LogError($"{GetType().Name} has no tables of {GameType}");
            return;
        }
        Tutorial()?.Offer();
        Stake.Offer(rooms.StakeSteps(), FirstStakeIndex);
        OnBetSliderValueChange();
        voiceChat.Object.SetActive(OnlineSettings.IsVoiceChatActive);
        chatSetting.SetStartValues();
    }

    protected override void OnHide()
    {
        chatSetting.OnHide();
        if (HasRooms) PlayerPrefsUtils.SetValue(LastSelectedBetPlayerPrefsKey, Stake.Index);
    }

    protected virtual void OnBetSliderValueChange()
    {
        Stake.Text = rooms[Stake.Index].StakeText();
        SetTeamEventReward(rooms[Stake.Index].TeamCup);
    }

    /// <param name="amount">The cups of a whole side, which partners share.</param>
    void SetTeamEventReward(int amount)
    {
        var team = Account.TeamConfig;
        teamEventReward.Object.SetActive(amount >= 1 && team.IsTeamEventsActive);
        if (!teamEventReward.Object.ActiveSelf) return;
        var cups = GameUtils.IsGamePaired(GameType) ? amount / 2 : amount;
        (cupCount.Text, cupIcon.AssetUrl) = ($"+{cups}", team.CupAsset);
        teamRewardTooltip.Text = T($"ROOM_SELECTION.TEAM_REWARD{(Account.Team.HasTeam ? "" : ".NO_TEAM")}", cups, team.CupName);
        if (isTeamEventRewardTooltipShown || TutorialController.IsTutorialShowing) return;
        isTeamEventRewardTooltipShown = true;
        teamRewardTooltip.Show();
    }
}
