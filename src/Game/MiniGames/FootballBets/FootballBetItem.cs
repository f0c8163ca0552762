/*
 * Shows either a match to bet on or a settled bet to collect, depending on which SetData was
 * called last. For a match it hands taps on the outcomes to onClick, and OnUpdate watches the
 * betting time and calls timesUp when it ends. For a reward it shows the prizes and a button that
 * leads to the claim screen. The list reuses rows, so each SetData also undoes what the other one
 * has hidden or set.
 */
using Tarvo.Game.Rewards;
using Tarvo.Game.Rewards.Screens;

namespace Tarvo.Game.MiniGames.FootballBets;

/// <summary>A row of the list: a match, or a settled bet that waits to be collected.</summary>
/// <param name="timesUp">The time to bet on the row's match has run out.</param>
public sealed partial class FootballBetItem(Action<FootballBetDataModel, FOOTBALL_BET_TYPE> onClick, Action timesUp) : View
{
    /// <summary>
    /// True while the row's match still has time to bet; it makes timesUp fire once per SetData at
    /// most.
    /// </summary>
    bool isBetTimeRunning;

    public enum INFO_HEADER_STATE { NONE, BETS, MATCHES }

    /// <summary>
    /// The values are positions in the stack that Build makes.
    /// </summary>
    enum Side { Options, Reward, Result }

    /// <summary>
    /// After a SetData exactly one of MatchData and RewardData is set and the other is null.
    /// </summary>
    public FootballBetDataModel? MatchData { get; private set; }
    public BaseOfRewardResponse? RewardData { get; private set; }

    /// <summary>
    /// Throws for a code that has no button in this row.
    /// </summary>
    public BetItemForOption OptionOf(FOOTBALL_BET_TYPE betCode) => options.Single(option => option.BetCode == betCode);

    public void SetData(FootballBetDataModel match, UserFootballBetDataModel? userBets, INFO_HEADER_STATE headerState)
    {
        // A refresh of the same match does not count as new. After a settled bet MatchData is
        // null, so any match does.
        if (MatchData?.Id != match.Id) Engine.Pointer.MarkNew(Object);
        (MatchData, RewardData, isBetTimeRunning) = (match, null, match.BetRemainingTime.IsBiggerThenZero);
        var state = match.MatchState;
        background.Sprite = state switch
        {
            MATCH_STATE.PLAYING => FootballArt.RunningMatch,
            MATCH_STATE.FINISHED => FootballArt.FinishedMatch,
            _ => FootballArt.OpenMatch,
        };
        ShowState(state, match.HomeScore, match.AwayScore);
        ShowStart(match.MatchStartDateTime);
        ShowInfo(match, headerState);
        SetNameAndUniform(match.HomeClub.Name, match.AwayClub.Name, match.HomeClub.KitUrl, match.AwayClub.KitUrl);
        // Running and canceled matches keep the options side, where the player still sees the odds
        // and the chips placed.
        sides.SetState(state == MATCH_STATE.FINISHED ? Side.Result : Side.Options);
        // Without bets the comparison is null == 0, which is false, so the row just says it is
        // over. After 2 - 1 with chips only on the draw, the amount on HOME is 0 and the row says
        // lost.
        resultText.Words = T(userBets?.AmountOn(match.Outcome) == 0 ? "FOOTBALL_BETS.LOST" : "FOOTBALL_BETS.OVER");
        foreach (var option in options) option.SetData(match, userBets?.AmountOn(option.BetCode) ?? 0);
    }

    public void SetData(BaseOfRewardResponse reward)
    {
        (MatchData, RewardData, isBetTimeRunning) = (null, reward, false);
        // Details of another type are replaced by empty ones, so the row can still be filled and
        // collected.
        var details = reward.Details as FootballBetsRewardDetails ?? new(new());
        background.Sprite = FootballArt.SettledBet;
        ShowState(details.MatchState, details.HomeScore, details.AwayScore);
        inBetDateText.Object.SetActive(false);
        infoText.Object.SetActive(false);
        SetNameAndUniform(details.HomeClubName, details.AwayClubName, details.HomeKit, details.AwayKit);
        sides.SetState(Side.Reward);
        rewardValueText.Words = Words.From(() => string.Join(',', reward.Rewards.Select(prize => prize.GetLocalizatedText(false))));
        var isWon = reward.RewardType == REWARD_CLAIM_TYPES.FOOTBALL_BETS_REWARD;
        collectMessage.Words = T(isWon ? "FOOTBALL_BETS.REWARD_MESSAGE" : "FOOTBALL_BETS.REFUND_MESSAGE");
        ShowClaimed(reward.IsClaimed);
    }

    protected override void OnUpdate()
    {
        // The flag is true only for a match, so MatchData is not null when it is read.
        if (!isBetTimeRunning || MatchData!.BetRemainingTime.IsBiggerThenZero) return;
        // Cleared before the call, because timesUp may fill this very row again and set the flag
        // for another match.
        isBetTimeRunning = false;
        timesUp();
    }

    void ShowStart(DateTime utc)
    {
        var (start, now) = (utc.ToLocalTime(), GameManager.UtcNow.ToLocalTime());
        // In the evening the next matches are tomorrow's, and all have the same date.
        var isNear = DateUtils.IsSameDay(start, now) || (start - now).Duration() < TimeSpan.FromHours(12);
        // At 22:00 a match at 01:30 is three and a half hours away and shows its time only; one at
        // 20:00 the next evening is 22 hours away and shows its date.
        var format = isNear ? "HH:mm" : DateUtils.IsSameYear(start, now) ? "d MMMM" : "d MMMM yyyy";
        inBetDateText.Words = Words.From(() => start.ToString(format, LocalizationUtils.CultureOf(Localization.LanguageCode)));
        // A settled bet shown in this row before has hidden the date.
        inBetDateText.Object.SetActive(true);
    }

    void ShowInfo(FootballBetDataModel match, INFO_HEADER_STATE headerState)
    {
        infoText.Object.SetActive(headerState != INFO_HEADER_STATE.NONE);
        infoText.Words = headerState == INFO_HEADER_STATE.BETS
            ? T("FOOTBALL_BETS.INFO_TOTAL_BET", StringUtils.ToDotNumber(match.TotalBetAmount))
            : T("FOOTBALL_BETS.INFO_TOTAL_MATCHES", match.TotalBetCount);
    }

    void ClaimReward()
    {
        // The button is locked before the claim screen opens, so a second tap cannot open it
        // again. The next SetData sets it by IsClaimed.
        ShowClaimed(true);
        if (RewardData is { IsClaimed: false } reward) MenuManager.NavigateTo(Menus.RewardClaim, new RewardClaimMenu.Args(reward));
    }
}
