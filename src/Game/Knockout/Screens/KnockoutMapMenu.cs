using Tarvo.Game.Rewards;
using Tarvo.Game.Rewards.Screens;

namespace Tarvo.Game.Knockout.Screens;

/// <summary>The tournament as a road with a marker for each stage. The server says where the player stands; the map only follows.</summary>
[Menu(Menus.KnockOutMap)]
public sealed partial class KnockoutMapMenu : BaseOfMenu
{
    /// <summary>Where the map last showed the player. Outlives the showings, so that a stage won at the table is walked here.</summary>
    int? lastStage;

    static KnockoutConfigViewModel KnockoutConfig => OnlineSettings.KnockoutConfig;

    /// <summary>The player's entry, while it has lives or they can still be bought.</summary>
    static KnockOutUserVariables? KnockOut =>
        Account.Knockout is { HealthCount: > 0 } or { BuyHealthUntil.IsBiggerThenZero: true } ? Account.Knockout : null;

    /// <summary>After a press on "Play" and before the answer, this only calls off the search for opponents. The map stays.</summary>
    public override void ReturnPreviousMenu()
    {
        if (buying.IsOn) buying.End();
        else Leave();
    }

    protected override void OnAfterShow(Action onComplete, object? param)
    {
        AudioManager.SetMusic(Music.Knockout);
        selectedBetAmountIndex = -1;
        UpdateView();
        // First, as what follows may open another screen, and this one has to be shown by then.
        onComplete();
        Listen(MenuManager.OnMenuChangeEvent, OnMenuChange);
        Listen(RewardChannels.OnAddNewReward, OnAddReward);
        this.ListenToVariables(OnEntryChanged, UserVariableNames.KNOCKOUT);
        // After a loss the entry changes by the next sign-in, which is no answer to the purchase.
        Listen(ServerChannels.OnConnectionLost, buying.End);
        if (Account.KnockoutReward is { } reward) OnAddReward(reward);
        ShowRulesOnce();
        ShowInsufficientLivePopover();
        AnalyticFactory.KnockoutMenuOpened();
        timer.StartCountDown(KnockoutConfig.RemainingTime.RemainingTime);
    }

    protected override void OnAfterHide()
    {
        if (ConnectionManager.LastJoinedRoom == null) AudioManager.SetDefaultMusic(); // a table has its own
        feePanel.Object.SetActive(false);
    }

    static void Leave() => MenuManager.CloseAllMenus(Menus.MainLobby, excludes: [Menus.InfoBox]);

    static InfoBox.Args Notice(string titleKey, string messageKey) =>
        InfoBox.Say(titleKey, messageKey) with { PanelType = InfoBox.PANEL_TYPE.SMALL };

    static void OnRulesBtnClicked() => MenuManager.NavigateTo(Menus.KnockOutRules);

    static void ShowRulesOnce()
    {
        if (PlayerPrefsUtils.GetValue(PlayerPrefKeys.KnockoutRulesShowed, false)) return;
        PlayerPrefsUtils.SetValue(PlayerPrefKeys.KnockoutRulesShowed, true);
        OnRulesBtnClicked();
    }

    static void OnAddReward(BaseOfRewardResponse reward)
    {
        if (reward.RewardType != REWARD_CLAIM_TYPES.KNOCKOUT_REWARD) return;
        AudioManager.Play(SOUNDS.KNOCKOUT_GRAND_PRIZE);
        MenuManager.NavigateTo(Menus.RewardClaim, new RewardClaimMenu.Args(reward, RewardClaimMenu.COLLECT_UI_TYPES.KNOCKOUT));
    }

    void UpdateView()
    {
        var (config, entry) = (KnockoutConfig, KnockOut);
        gameIcon.Sprite = UICommonSprites.GetGameTypeIcon(config.GameType);
        infoText.Words = T("KNOCKOUT_MAP.INFO",
            config.StageCount, config.MaxHealthCount, T(config.GameType), config.RewardMultiplier);
        var index = entry?.KnockoutIndex ?? 0;
        road.ShowStages(entry?.StageCount ?? config.StageCount, entry?.KnockoutIndex);
        road.Player.UpdateProfile(entry);
        var from = lastStage ?? index;
        if (from < index) road.Walk(from, index);
        else road.StandAt(index);
        lastStage = index;
        if (entry != null) feePanel.Object.SetActive(false);
        if (!feePanel.Object.ActiveSelf) ResetStartButton();
        ShowReward();
    }

    void ShowReward()
    {
        var chosen = feePanel.Object.ActiveSelf ? SelectedBet?.BetAmount * KnockoutConfig.RewardMultiplier : null;
        rewardTxt.Words = (KnockOut?.RewardAmount ?? chosen) is { } chips
            ? ProductStringUtils.ChipToString(chips, true)
            : $"X {KnockoutConfig.RewardMultiplier}";
    }

    void ShowInsufficientLivePopover()
    {
        if (KnockOut is { HealthCount: 0 }) insufficientLivePopover.Show();
    }

    void OnEntryChanged()
    {
        if (!buying.IsOn)
        {
            UpdateView();
            return;
        }
        buying.End();
        if (KnockOut is { HealthCount: > 0 }) MenuManager.NavigateTo(Menus.KnockOutMatching);
        else if (KnockOut == null) SayEntryClosed(); // the request came a moment too late
    }

    void OnTooLateForLife()
    {
        UpdateView();
        if (!KnockoutConfig.RemainingTime.IsBiggerThenZero) return; // the end of the whole knockout has its own notice
        MenuManager.ShowInfoBox(Notice("KNOCKOUT.INSUFFICIENT_LIVE.TITLE", "KNOCKOUT.INSUFFICIENT_LIVE.TOO_LATE"));
    }

    void OnMenuChange(MenuChangeArgs change)
    {
        if (change.CurrentMenu != Menus.KnockOutMap) return;
        UpdateView();
        if (!timer.IsRunning) TimeOverCloseMenu();
    }

    void OnTimerComplete()
    {
        if (MenuManager.IsMenuShowing(Menus.KnockOutMatching)) MenuManager.GetMenu(Menus.KnockOutMatching)!.ReturnPreviousMenu();
        else if (MenuManager.CurrentMenu == Menu) TimeOverCloseMenu(); // or on the way back from what the player has opened over the map
    }

    void TimeOverCloseMenu()
    {
        MenuManager.ShowInfoBox(Notice("KNOCKOUT.CLOSED_TITLE", "KNOCKOUT.CLOSED"));
        Leave();
    }
}
