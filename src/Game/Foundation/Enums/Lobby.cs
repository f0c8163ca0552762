/*
 * Plain enums for the lobby: advertisement places, tab cards, ways to a table and knockout states.
 * They set no numbers, so they count from 0 in the order written, and a value put in the middle
 * shifts the numbers of those after it.
 */
namespace Tarvo.Game.Foundation.Enums;

/// <summary>Places of advertisements, addressed by name.</summary>
public enum AD_PLACES
{
    /// <summary>
    /// The name is the address, so renaming a value changes which place is meant.
    /// </summary>
    main_lobby_interstitial, main_lobby_rewarded_video, loyalty_bonus_rewarded_video, store_rewarded_video,
    offline_game_interstitial, fortune_wheel_rewarded_video, main_lobby_rewarded_video_auto,
    scratch_and_win_rewarded_video, lucky_chest_rewarded_video, video_series_rewarded_video,
    hidden_chest_rewarded_video, watch_rewarded_video_mission, endless_opportunity_chain_rewarded_video,
    slot_machine_rewarded_video, level_up_rewarded_video, plinko_rewarded_video, mini_game_header_rewarded_video,
    aviator_rewarded_video, slot_machine_interstitial, football_bets_interstitial, plinko_interstitial,
    aviator_insterstitial, dice_interstitial, scratch_and_win_interstitial,
}

public enum MainLobbyTabCardSize { SMALL, BIG }

public enum MainLobbyTabType { MINI, PISTI, MOST_POPULAR, OKEY, BATAK }

/// <summary>How the player came to a table.</summary>
public enum JoinPath
{
    none, create_public_game, create_private_game, quick_play_from_room, quick_play_from_lobby, join_buddy,
    accept_challenge, change_game, knockout_start, quick_play_from_tutorial,
}

/// <summary>
/// READY is 0, so a state that nobody has set reads as READY.
/// </summary>
public enum KNOCKOUT_STATE { READY, DEACTIVE, LEVEL_NOT_ENOUGH }
