/*
 * Lets the player bet on matches and collect what settled bets have paid. A new config, another
 * tab, a reward and the end of a match's betting time all lead to Rebuild, which fills settledBets
 * and footballBets; Reload then turns a row number into an entry of one of them. A tap runs
 * through OnClickBet, a question if the player wants one, and Send, which waits until the machine
 * is free. OnResponse counts an accepted bet in the config and tells the machine the cost.
 */
using Tarvo.Game.Rewards;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;
using static Tarvo.Game.MiniGames.FootballBets.FootballBetItem;

namespace Tarvo.Game.MiniGames.FootballBets.Screens;

/// <summary>The server's matches under four tabs, the bets on them, and what the bets have won.</summary>
[Menu(Menus.FootballBets)]
public sealed partial class FootballBetsMenu : BaseOfMiniGameMenu<FootballBetsConfigViewModel, FootballBetsResponseViewModel>
{
    readonly FootballBetsMiniGameMachine machine = new();
    /// <summary>
    /// Together with footballBets this makes up the rows, settled bets first. Both are replaced
    /// only in Rebuild, followed at once by ShowRows, so the row numbers fit.
    /// </summary>
    List<BaseOfRewardResponse> settledBets = [];
    FootballBetDataModel[] footballBets = [];
    /// <summary>
    /// The bet last sent. OnResponse needs it to know which match and stake an answer is about.
    /// </summary>
    FootballBetsPlayRequest? currentBet;
    /// <summary>
    /// Bets confirmed by the player but not yet sent.
    /// </summary>
    int waitingBets;
    bool isTabChanged = true;

    /// <summary>
    /// The order is that of the tabs on the screen.
    /// </summary>
    public enum FootballBetsTab { TopMatches, TopBets, TodayMatches, MyBets }

    protected override AD_PLACES AdPlace => AD_PLACES.football_bets_interstitial;
    protected override bool AdEvaluateAdEligibility => true;

    FootballBetsTab CurrentTab => (FootballBetsTab)uiTabManager.CurrentTabIndex;
    FootballBetsConfigViewModel? MiniGameConfig => machine.CurrentConfig;

    /// <summary>
    /// Stored the other way round, so a player without a saved value is asked. The link to turn the
    /// question on again shows only while it is off.
    /// </summary>
    bool AsksFirst
    {
        get => !PlayerPrefsUtils.GetValue(PlayerPrefKeys.FootballBetsDontAskAgain, false);
        set
        {
            PlayerPrefsUtils.SetValue(PlayerPrefKeys.FootballBetsDontAskAgain, !value);
            askAgain.Object.SetActive(!value);
        }
    }

    /// <summary>
    /// Evaluated anew at each use, so it follows the account's list without being refreshed.
    /// </summary>
    static IEnumerable<BaseOfRewardResponse> FootballBetsRewards => Account.ClaimableRewards.Where(IsSettlement);

    protected override void OnAfterShow(object? param)
    {
        Listen(machine.OnResponseEvent, OnResponse);
        Listen(RewardChannels.OnAddNewReward, OnAddReward);
        Listen(RewardChannels.OnClaimRewardResult, Rebuild);
        askAgain.Object.SetActive(!AsksFirst);
    }

    protected override void OnAfterHide()
    {
        // The player has confirmed these bets and would otherwise take them for placed.
        if (waitingBets > 0) InGameNotification.Tell("FOOTBALL_BETS.NOT_PLACED");
        waitingBets = 0;
    }

    protected override void OnConfig(FootballBetsConfigViewModel config)
    {
        if (!config.IsActive) return;
        betController.SetBetAmounts(config.BetAmounts, config.BetPercentage * Account.Chip);
        yesterdayGivenRewardText.Words = ProductStringUtils.ChipToString(config.YesterdayTotalReward, true);
        Rebuild();
    }

    static bool IsSettlement(BaseOfRewardResponse reward) =>
        reward.RewardType is REWARD_CLAIM_TYPES.FOOTBALL_BETS_REWARD or REWARD_CLAIM_TYPES.FOOTBALL_BETS_REFUND;

    void OnTabChange(int index)
    {
        isTabChanged = true;
        Rebuild();
    }

    void Rebuild()
    {
        // Rebuild may be called before there is a config or a chosen tab; the first config then
        // brings the rows.
        if (MiniGameConfig is not { } config || CurrentTab < 0) return;
        // False sorts before true, so rewards still to be collected come first, and among equals
        // the highest id leads.
        settledBets = CurrentTab == FootballBetsTab.MyBets
            ? [.. FootballBetsRewards.OrderBy(reward => reward.IsClaimed).ThenByDescending(reward => reward.Id)]
            : [];
        footballBets = [.. SortFootballBets(config)];
        ShowRows(settledBets.Count + footballBets.Length);
        // Counted under every tab, so the badge also calls the player over from the others.
        uiTabManager.Tabs[(int)FootballBetsTab.MyBets].Badge.Count = FootballBetsRewards.Count(reward => !reward.IsClaimed);
        // Only now, since ShowRows has just read it to decide whether to start from the top.
        isTabChanged = false;
    }

    IEnumerable<FootballBetDataModel> SortFootballBets(FootballBetsConfigViewModel config)
    {
        // A match whose bets are settled is left out, or it would appear beside its own reward.
        // Rewards without football details give null here, which equals no match id.
        var settled = FootballBetsRewards.Select(reward => (reward.Details as FootballBetsRewardDetails)?.MatchID).ToHashSet();
        var matches = config.FootballBets.Where(match => !settled.Contains(match.Id));
        // The last case orders by the value of MatchState, which also follows the countdown, and
        // then by start.
        return CurrentTab switch
        {
            FootballBetsTab.TopMatches => Top(match => match.TotalBetCount, config.TopMatchesMatchCount),
            FootballBetsTab.TopBets => Top(match => match.TotalBetAmount, config.TopBetsMatchCount),
            FootballBetsTab.TodayMatches => matches.OrderBy(match => match.MatchStartDateMS),
            _ => matches.Where(match => config.BetsOn(match) != null && match.MatchState != MATCH_STATE.CANCELED)
                .OrderBy(match => match.MatchState).ThenBy(match => match.MatchStartDateMS),
        };

        // Matches without bets are dropped before counting: totals of 40, 0 and 10 with a count of
        // 3 give two rows, 40 and 10.
        IEnumerable<FootballBetDataModel> Top(Func<FootballBetDataModel, long> measure, int count) =>
            matches.Where(match => measure(match) > 0).OrderByDescending(measure).Take(count);
    }

    void Reload(FootballBetItem row, int index)
    {
        // With 2 settled bets, rows 0 and 1 are rewards and row 3 is footballBets[1].
        if (index < settledBets.Count)
        {
            row.SetData(settledBets[index]);
            return;
        }
        var match = footballBets[index - settledBets.Count];
        row.SetData(match, MiniGameConfig?.BetsOn(match), CurrentTab switch
        {
            FootballBetsTab.TopMatches => INFO_HEADER_STATE.MATCHES,
            FootballBetsTab.TopBets => INFO_HEADER_STATE.BETS,
            _ => INFO_HEADER_STATE.NONE,
        });
    }

    void OnClickBet(FootballBetDataModel match, FOOTBALL_BET_TYPE betType)
    {
        // The row may still accept a tap although the match takes no bets, as with a canceled one.
        if (!match.TakesBets)
        {
            InGameNotification.Tell("FOOTBALL_BETS.CLOSED");
            return;
        }
        // Asked before the question, so nobody confirms a bet only to be sent to the store. Send
        // checks again.
        if (!CanPay(betController.CurrentBetAmount)) return;
        if (AsksFirst) AskFirst(match, betType);
        else SendPlayRequest(match, betType);
    }

    /// <summary>Leads to the store if not.</summary>
    static bool CanPay(long stake)
    {
        if (Account.Chip >= stake) return true;
        StoreMenu.OpenStore(STORE_PATHS.FOOTBALL_BETS_INSUFFIENCT_CHIP, info: T("FOOTBALL_BETS.INSUFFICIENT_CHIP"));
        return false;
    }

    void AskFirst(FootballBetDataModel match, FOOTBALL_BET_TYPE betType)
    {
        var stake = ProductStringUtils.ChipToString(betController.CurrentBetAmount, true);
        MenuManager.NavigateTo(Menus.AreYouSureBox, new AreYouSureBox.Args(
            T("FOOTBALL_BETS.BET_INFO_TITLE"),
            T("FOOTBALL_BETS.BET_INFO_MESSAGE", stake, T($"FOOTBALL_BETS.{betType}"), $"{match.HomeClub.Name} – {match.AwayClub.Name}"),
            T("FOOTBALL_BETS.BET_INFO_DONT_ASK_MSG"),
            OnClose)
        {
            ShowCheckBox = true,
        });

        // The betting time may run out while the box is open, so the match is checked once more. A
        // tick counts only together with a yes.
        void OnClose(bool isConfirmed, bool isTicked)
        {
            if (!isConfirmed) return;
            if (isTicked) AsksFirst = false;
            if (match.TakesBets) SendPlayRequest(match, betType);
            else InGameNotification.Tell("FOOTBALL_BETS.CLOSED");
        }
    }

    void SendPlayRequest(FootballBetDataModel match, FOOTBALL_BET_TYPE betType)
    {
        // The index and the stake are fixed here, so a change of stake while the bet waits does
        // not touch it. Without bet amounts there is no valid index and nothing is sent.
        if (MiniGameConfig is { BetAmounts.Length: > 0 } config)
            StartRoutine(Send(new(config.ConfigIndex, match.Id, betController.CurrentIndex, betType), betController.CurrentBetAmount));
    }

    /// <summary>On a slow connection the player bets again before the last bet is answered, and paid.</summary>
    IEnumerator<Wait> Send(FootballBetsPlayRequest bet, long stake)
    {
        waitingBets++;
        while (machine.IsRunning || State != MachineState.Ready) yield return Wait.Frame;
        // From here the bet no longer counts as waiting, even if the chips do not suffice.
        waitingBets--;
        // An earlier bet may have used the chips: with 1000 and two bets of 600, the second finds
        // 400 and leads to the store. currentBet is set before sending so that the answer finds
        // it.
        if (CanPay(stake)) (currentBet = bet).Send();
    }

    void OnResponse(FootballBetsResponseViewModel response)
    {
        // Stays 0 unless the bet was accepted and its match found, so a refused bet costs nothing.
        var stake = 0L;
        // The match is looked up by id in the present config, which may have replaced the one the
        // bet was made from.
        if (response.ResultCode == MinigameResultcode.Successful && currentBet is { } bet && MiniGameConfig is { } config
            && Array.Find(config.FootballBets, match => match.Id == bet.MatchID) is { } match)
        {
            // An index outside the amounts gives 0 and does not throw.
            stake = config.BetAmounts.ElementAtOrDefault(bet.BetAmountIndex);
            config.PlayBet(match, bet.BetType, stake);
            // Rebuild has to come between: it shows the new chips and may move the match, and
            // Celebrate looks for the row where it stands now.
            Rebuild();
            Celebrate(match, bet.BetType);
        }
        // Called for refused bets too, so the machine learns of the end of each answer.
        machine.OnGameCompleted(-stake);
    }

    void OnAddReward(BaseOfRewardResponse reward)
    {
        // Rewards from other games also arrive here and are passed over.
        if (IsSettlement(reward)) StartRoutine(ShowSettlement());
    }

    IEnumerator<Wait> ShowSettlement()
    {
        // The account announces a reward before it lists it.
        yield return Wait.Frame;
        AudioManager.PlayOneShootAudio(MiniGameSounds.FinalWhistle);
        // Brings in the new row, takes the settled match out of the others and raises the badge.
        Rebuild();
    }
}
