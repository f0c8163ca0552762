/*
 * Declares the channels that turn two server commands, a new reward and a claim's result, into
 * typed responses.
 */
namespace Tarvo.Game.Rewards;

public static class RewardChannels
{
    public static readonly Channel<BaseOfRewardResponse> OnAddNewReward = new(ServerZoneCmds.ADD_REWARD, o => new(o));
    public static readonly Channel<ClaimRewardResultResponse> OnClaimRewardResult = new(ServerZoneCmds.CLAIM_REWARD_RESULT, o => new(o));
}
