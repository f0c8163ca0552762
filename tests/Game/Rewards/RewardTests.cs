/*
 * Checks how rewards are read, sorted and reopened, without a server: each reward is built from a
 * hand-made message or directly from values, and time passes only when a test steps the engine.
 * Messages for claimable rewards come from one helper that varies only the type, so differences in
 * the details follow from that type. The daily reward is tested apart, because it reads its own
 * message with an index, a flag and a list.
 */
using Tarvo.Game.Products;
using Tarvo.Game.Rewards;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Rewards;

public sealed class RewardTests : ClientTest
{
    static BaseOfRewardResponse FromServer(REWARD_CLAIM_TYPES type = REWARD_CLAIM_TYPES.SUPPORT) => new(new SFSObject()
        .PutInt("type2", (int)type)
        .PutObject("details", new SFSObject().PutText("leaderboardDate", "20300131").PutText("date", "20300131")));

    /// <summary>
    /// A null type means that the reward must have no details at all, since the null-conditional
    /// call then gives null.
    /// </summary>
    [Theory]
    [InlineData(REWARD_CLAIM_TYPES.LEADERBOARD, typeof(LeaderboardRewardDetails))]
    [InlineData(REWARD_CLAIM_TYPES.FOOTBALL_BETS_REFUND, typeof(FootballBetsRewardDetails))]
    [InlineData(REWARD_CLAIM_TYPES.LEVEL_UP, typeof(LevelUpRewardDetails))]
    [InlineData(REWARD_CLAIM_TYPES.WELCOME, typeof(RewelcomeRewardDetails))]
    [InlineData(REWARD_CLAIM_TYPES.TEAM_CHEST, typeof(TeamEventRewardDetails))]
    [InlineData(REWARD_CLAIM_TYPES.FORTUNE_WHEEL, null)]
    [InlineData((REWARD_CLAIM_TYPES)99, null)]
    public void A_reward_tells_what_it_is_for(REWARD_CLAIM_TYPES type, Type? details) =>
        Assert.Equal(details, FromServer(type).Details?.GetType());

    [Fact]
    public void What_can_be_claimed_comes_first_and_a_waiting_reward_cannot()
    {
        var claimed = FromServer();
        claimed.IsClaimed = true;
        var open = FromServer();
        var own = new BaseOfRewardResponse(REWARD_CLAIM_TYPES.SEND_CHIP, [new(PRODUCT_TYPES.CHIP, 5, ProductId: 3)], null);
        var waiting = new BaseOfRewardResponse(REWARD_CLAIM_TYPES.LOYALTY_BONUS, 5000);

        // The input is shuffled, so the expected order can come only from the rewards' own
        // comparison.
        Assert.Equal([own, open, waiting, claimed], new[] { claimed, waiting, open, own }.Order());
        Assert.Equal([new ProductItem(PRODUCT_TYPES.CHIP, 5)], own.Rewards);
        engine.Step(5);
        Assert.False(waiting.IsClaimed);
    }

    [Fact]
    public void The_daily_reward_is_open_when_the_server_or_the_clock_says_so()
    {
        static SFSObject Daily(int index, int rewards) => new SFSObject().PutInt("loyaltyIndex", index).PutBool("isClaimable", true)
            .PutArray("loyaltyRewards", Many([.. Enumerable.Range(0, rewards).Select(_ => new SFSObject())]));
        var daily = new DailyRewardViewModel(Daily(9, 7));
        // Index 9 with 7 rewards is held to 6, the last one; with no rewards it becomes -1.
        Assert.Equal((true, 6, -1), (daily.IsClaimable, daily.LoyaltyIndex, new DailyRewardViewModel(Daily(0, 0)).LoyaltyIndex));

        daily.ClaimReward();
        Assert.False(daily.IsClaimable);
        // A day in seconds passes without a new message, so only the clock can open the reward
        // again.
        engine.Step(86_400);
        Assert.True(daily.IsClaimable);
    }
}
