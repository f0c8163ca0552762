/*
 * Holds the names of the ad places and the part of a message that configures rewarded videos. The
 * configuration is read once, in the constructor, and cannot change afterwards.
 */
namespace Tarvo.Game.Platform;

/// <summary>Places of advertisements, addressed by name.</summary>
public enum AD_PLACES
{
    main_lobby_interstitial, main_lobby_rewarded_video, loyalty_bonus_rewarded_video, store_rewarded_video,
    offline_game_interstitial, fortune_wheel_rewarded_video, main_lobby_rewarded_video_auto,
    scratch_and_win_rewarded_video, lucky_chest_rewarded_video, video_series_rewarded_video,
    hidden_chest_rewarded_video, watch_rewarded_video_mission, endless_opportunity_chain_rewarded_video,
    slot_machine_rewarded_video, level_up_rewarded_video, plinko_rewarded_video, mini_game_header_rewarded_video,
    aviator_rewarded_video, slot_machine_interstitial, football_bets_interstitial, plinko_interstitial,
    aviator_insterstitial, dice_interstitial, scratch_and_win_interstitial,
}

public sealed class AdConfigViewModel(SFSObject o)
{
    public readonly int RewardedVideoReward = o.Int("rewardWithNoIdfa", 0);
    /// <summary>
    /// Needs both the message's flag and a platform that supports ads; a missing flag counts as
    /// off.
    /// </summary>
    public readonly bool RewardedVideoEnable = o.Bool("rewardVideoEnable", false) && AdMedian.IsSupported;
}
