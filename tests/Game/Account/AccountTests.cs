using Tarvo.Game.Account;
using Tarvo.Game.Knockout;
using Tarvo.Game.Rewards;
using Tarvo.Game.Shell;
using Tarvo.Game.Social;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Account;

public sealed class AccountTests : ClientTest
{
    const long Hour = 3_600_000;

    AccountViewModel SignIn(SFSObject? data = null) => new(data ?? new(), me);

    void Set(params SFSVariable[] variables) => Array.ForEach(variables, me.Set);

    static SFSVariable Rewards(params SFSObject[] claimable) =>
        new("rewards", new SFSObject().PutArray("c", Many(claimable)).PutObject("daily_reward", new()));
    static SFSObject Reward(int id, REWARD_CLAIM_TYPES type, SFSObject? details = null) =>
        new SFSObject().PutInt("id", id).PutInt("type2", (int)type).PutObject("details", details);
    static SFSObject Mission(int id, MissionType type = MissionType.JoinTeam) =>
        new SFSObject().PutInt("id", id).PutInt("type", (int)type).PutLong("target", 5).PutArray("rewards", new());

    [Fact]
    public void What_cannot_be_read_costs_only_itself()
    {
        Set(Rewards(
                Reward(1, REWARD_CLAIM_TYPES.LEADERBOARD, new()),
                Reward(2, REWARD_CLAIM_TYPES.SEND_CHIP, new SFSObject().PutText("uid", "?")),
                Reward(3, REWARD_CLAIM_TYPES.SUPPORT)),
            new("muted", "?"), new("blockedUsers", new SFSObject().PutInt("me", 1).PutInt("1234", 3)), new("coin", 500_000.0));
        var account = SignIn(new SFSObject()
            .PutObject("t", new SFSObject().PutBool("i", true))
            .PutObject("rvs", new SFSObject().PutObject("s", new()))
            .PutArray("achievements",
                Many(Mission(1, MissionType.LoginStreak), Mission(2, (MissionType)99), new SFSObject().PutInt("id", 3), Mission(4)))
            .PutText("inviteCode", "REF1"));

        Assert.Equal([3], account.ClaimableRewards.Select(reward => reward.Id));
        Assert.Equal([4], account.MissionFactory.Missions.Select(mission => mission.Id));
        Assert.Equal((true, false, "REF1", 500_000),
            (account.IsUserBlocked(1234), account.TeamConfig.IsTeamActive, account.InviteCode, account.Chip));
        Assert.NotEmpty(Errors);
    }

    [Fact]
    public void A_reward_is_announced_once_and_not_at_the_sign_in()
    {
        var levelUp = REWARD_CLAIM_TYPES.LEVEL_UP;
        List<string> heard = [];
        RewardChannels.OnAddNewReward.AddListener(reward => heard.Add($"{reward.Id} {((LevelUpRewardDetails)reward.Details!).CanShow}"));
        Set(Rewards(Reward(1, levelUp, new())));
        var account = SignIn();
        Says(ServerZoneCmds.CLAIM_REWARD_RESULT, new SFSObject().PutInts("rewardIds", [1, 77]));

        Changes(Rewards(Reward(1, levelUp, new()), Reward(2, levelUp, new()), Reward(5, levelUp, new())));
        Changes(Rewards());

        Assert.Equal(["2 True", "5 True"], heard);
        Assert.False(((LevelUpRewardDetails)account.ClaimableRewards[0].Details!).CanShow);
        account.SortClaimableRewards();
        Assert.Equal(["5 False", "2 False", "1 True"], account.ClaimableRewards.Select(reward => $"{reward.Id} {reward.IsClaimed}"));
    }

    [Fact]
    public void The_reward_of_a_mission_is_linked_to_it_or_brings_it_along()
    {
        static SFSObject Done(int id, int mission) =>
            Reward(id, REWARD_CLAIM_TYPES.MISSION, new SFSObject().PutObject("mission", Mission(mission)));
        List<string> toasts = [];
        InGameNotification.Instance.OnSlide += toast => toasts.Add(toast?.UniqueId);
        static SFSObject Step(int id, long progress) => new SFSObject().PutInt("i", id).PutLong("pl", progress);
        static SFSVariable Progress(long first, long second) => new("achievements", Many(Step(1, first), Step(2, second), Step(88, 9)));
        Set(Progress(5, 1));
        var missions = SignIn(new SFSObject().PutArray("achievements", Many(Mission(1), Mission(2)))).MissionFactory;

        Changes(Progress(5, 6));
        Changes(Rewards(Done(70, 2), Done(71, 3)));

        Assert.Equal(["MISSION.COMPLETED.2"], toasts);
        Assert.Equal(["1: 5 ", "2: 6 70", "3: 5 71"],
            missions.Missions.Select(mission => $"{mission.Id}: {mission.Progress} {mission.RewardForClaim?.Id}"));
    }

    [Fact]
    public void Buddies_come_and_go_by_their_ids()
    {
        var account = SignIn();
        Buddy(SFSEventType.BuddyAdd, 7);
        Buddy(SFSEventType.BuddyAdd, 7);
        Buddy(SFSEventType.BuddyRemove, 8);
        Buddy(SFSEventType.BuddyAdd, 9);
        Buddy(SFSEventType.BuddyRemove, 7);

        Assert.Equal([9], account.Buddies.Select(buddy => buddy.DbId));
    }

    [Fact]
    public void New_settings_move_the_end_of_an_avatar_but_not_of_a_running_feature()
    {
        static void Clock(long time) => GameManager.OnlineGameSettings = new(new SFSObject().PutLong("serverTime", time));
        Clock(Now);
        Set(new("remove_ads_finish_time", (double)Now + Hour), new("avatar", new SFSObject().PutLong("5", Now + Hour)), new("coin", 50.0));
        var account = SignIn();
        long Avatar(int id) => account.GetProductRemainingTime(PRODUCT_TYPES.AVATAR, id);
        (long, long, long) Left() => (account.GetProductRemainingTime(PRODUCT_TYPES.REMOVE_ADS), Avatar(5), Avatar(6));
        engine.Step(600);
        Assert.Equal((Hour - 600_000, Hour - 600_000, 0), Left());

        Clock(Now);
        Assert.Equal((Hour - 600_000, Hour, 0), Left());
        Assert.True(account.HasProduct(new(PRODUCT_TYPES.REMOVE_ADS, Hour / 2))
            && !account.HasProduct(new(PRODUCT_TYPES.REMOVE_ADS, Hour)));
        Assert.True(account.HasProduct(new(PRODUCT_TYPES.CHIP, 50)) && !account.HasProduct(new(PRODUCT_TYPES.CHIP, 51)));
        engine.Step(Hour / 1000);
        Assert.False(account.CanRemoveAd);
    }

    [Fact]
    public void A_free_spin_is_there_until_it_is_claimed_and_again_when_the_next_time_has_come()
    {
        var account = SignIn();
        Assert.True(account.HasFortuneWheel);
        account.FortuneWheelClaimed = true;
        Assert.False(account.HasFortuneWheel);

        Changes(new SFSVariable("next_spin_time", (double)Now + Hour));
        Assert.False(account.HasFortuneWheel);
        engine.Step(Hour / 1000);
        Assert.True(account.HasFortuneWheel);
    }

    [Fact]
    public void A_ticket_is_given_up_when_the_server_has_taken_it()
    {
        Set(new SFSVariable("knockout", new SFSObject().PutLong("reward_amount", 1000).PutInt("reward_multiplier", 3)));
        var account = SignIn();
        Sent(new DeleteKnockoutRequest());
        Changes(new SFSVariable("coin", 5.0));
        Assert.Equal((333, true), (account.Knockout!.BetAmount, account.IsWaitingDeleteKnockout));
        engine.Step(10); // without an answer the player may choose again
        Assert.False(account.IsWaitingDeleteKnockout);

        Changes(SFSVariable.None("knockout"));
        Assert.False(account.IsKnockoutAvailable);
    }

    [Fact]
    public void A_lesson_is_reported_once()
    {
        Set(new SFSVariable("tutorial_complete", "1201"));
        var account = SignIn();
        account.FinishTutorial(TUTORIAL_TYPES.OKEY_101, "end", isFinished: true);
        account.FinishTutorial(TUTORIAL_TYPES.OKEY_101, "end", isFinished: true);

        Assert.Equal([TUTORIAL_TYPES.SOLO, TUTORIAL_TYPES.BIDDING, TUTORIAL_TYPES.DISCARD, TUTORIAL_TYPES.OKEY_101],
            account.FinishedTutorials);
    }

    [Fact]
    public void The_lucky_chest_opens_again_when_the_answer_says_so_and_the_chain_goes_on()
    {
        var account = SignIn(new SFSObject()
            .PutObject("lc", new SFSObject().PutInt("j", 20).PutLong("t", 0).PutArray("i", new()))
            .PutObject("eoc", new SFSObject().PutInt("id", 1).PutInt("ucs", 2).PutLong("ed", Now + 1)
                .PutArray("s", Many([.. Enumerable.Range(0, 3).Select(i => new SFSObject().PutInt("i", i))]))));
        Assert.Equal((true, true), (account.LuckyChestV2.IsReadyToUse, account.OpportunityChain.IsExist));
        Assert.Equal([2, 0, 1, 2, 0], Enumerable.Range(0, 5).Select(card => account.OpportunityChain.GetStepByItemIndex(card).Index));

        Says(ServerZoneCmds.CLAIM_LUCKY_CHEST, new SFSObject().PutLong("t", Hour));
        Says(ServerZoneCmds.ENDLESS_OPPORTUNITY_CHAIN, new SFSObject().PutInt("s", 0));
        engine.Step(1);

        Assert.Equal((false, false), (account.LuckyChestV2.IsReadyToUse, account.OpportunityChain.IsExist));
        Assert.Equal(2, account.OpportunityChain.GetStepByItemIndex(-1).Index);
    }

    [Fact]
    public void A_block_takes_effect_at_once_and_a_replaced_account_gets_no_events()
    {
        var (old, account) = (SignIn(), SignIn());
        old.Dispose();
        Sent(new BlockUnblockUserRequest(7, BLOCK_STATUS.MUTE));

        Assert.Equal((true, false, false), (account.IsUserMuted(7), account.IsUserBlocked(7), old.IsUserMuted(7)));
    }
}
