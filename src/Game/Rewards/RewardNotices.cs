/*
 * Tells the player of rewards from two sources. New rewards come in through OnNewReward, which
 * picks the text by the class of their details. The daily bonus and the wheel are polled by Look,
 * which tells of one only when it turns from absent to present. Each notice takes along a check of
 * whether its reward is still there.
 */
using Tarvo.Game.Account;
using Tarvo.Game.Notifications;
using static Tarvo.Game.Shell.USER_APP_SETTINGS;

namespace Tarvo.Game.Rewards;

/// <summary>Tells on any screen of what there is to collect. What waits since the sign-in, the lobby shows.</summary>
sealed class RewardNotices : Startup
{
    const double SecondsBetweenLooks = 5;

    /// <summary>
    /// Both start as true, so that what already waits at the first look isn't taken for new.
    /// </summary>
    bool hadDailyReward = true, hadWheel = true;

    /// <summary>
    /// Without an account this is true, because null != false. An account that then appears with a
    /// bonus waiting makes no step from false to true.
    /// </summary>
    static bool HasDailyReward => GameManager.Account?.DailyReward.IsClaimable != false;
    static bool HasWheel => GameManager.Account?.HasFortuneWheel != false;

    public override void Run()
    {
        RewardChannels.OnAddNewReward.AddListener(OnNewReward);
        // A false left from the account before would make the new one's waiting bonus look new.
        AccountChannels.OnSetAccount.AddListener(_ => (hadDailyReward, hadWheel) = (true, true));
        ServiceHost.Instance.StartEvery(Wait.Seconds(SecondsBetweenLooks), Look);
    }

    static void OnNewReward(BaseOfRewardResponse reward)
    {
        switch (reward.Details)
        {
            // The sender's name comes from the buddy list, so a gift from anyone else matches no
            // case and isn't told.
            case SendChipRewardDetails gift
                when GameManager.Account is { } me && me.GetBuddy(gift.UserId) is { } friend && !me.IsUserBlocked(friend.DbId)
                && !MenuManager.IsMenuShowing(Menus.Socilazing):
                Notices.Tell(pushSendChip, "REWARD.TOAST.CHIPS", 0, IsThere, null, friend.Name.InSentence());
                break;
            case InviteCodeRewardDetails invitation when !MenuManager.IsMenuShowing(Menus.GroupedReward):
                Notices.Tell(pushSendChip, "REWARD.INVITE_CODE", 0, IsThere, null, invitation.InstalledUserName.InSentence());
                break;
            case TeamAidRewardDetails when !MenuManager.IsMenuShowing(Menus.GlobalChat):
                Notices.Tell(pushTeam, "REWARD.TEAM_AID", 0, IsThere, null);
                break;
            case FootballBetsRewardDetails match
                when reward.RewardType == REWARD_CLAIM_TYPES.FOOTBALL_BETS_REWARD && !MenuManager.IsMenuShowing(Menus.FootballBets):
                Notices.Tell(pushFootballBets, "REWARD.TOAST.FOOTBALL", match.MatchID, IsThere, null,
                    match.HomeClubName, match.HomeScore, match.AwayScore, match.AwayClubName);
                break;
        }

        bool IsThere() => !reward.IsClaimed;
    }

    void Look()
    {
        // The account stays readable on the login screen.
        if (GameManager.IsOffline) return;
        // While the bonus screen shows, nothing is told, yet the flags are still updated below.
        // That bonus isn't told later either.
        if (HasDailyReward && !hadDailyReward && !MenuManager.IsMenuShowing(Menus.LoyaltyBonus))
            Notices.Tell(pushDailyReward, "REWARD.TOAST.DAILY", 0, () => HasDailyReward, null);
        if (HasWheel && !hadWheel && GameManager.OnlineGameSettings?.IsFortuneWheelActive == true)
            Notices.Tell(pushFortuneWheel, "REWARD.TOAST.WHEEL", 0, () => HasWheel, null);
        (hadDailyReward, hadWheel) = (HasDailyReward, HasWheel);
    }
}
