/*
 * Fixes the text keys under which the server's data about the signed-in player is looked up. The
 * first and longest group names whole values; the groups after it name fields inside
 * LINKED_ACCOUNTS, BUDDY_DATA, KNOCKOUT and TEAM_OBJECT, so such a value has to be fetched before
 * its fields can be read. The texts are the agreement with the server: a constant can be renamed,
 * but a changed text no longer matches what arrives. Being constants, they are compiled into the
 * assemblies that use them, which need a rebuild after a change.
 */
namespace Tarvo.Protocol.Names;

/// <summary>What the server tells about the signed-in player.</summary>
public static class UserVariableNames
{
    public const string NAME = "name";
    public const string PROFILE_PHOTO = "profilePhoto";
    public const string LEVEL = "level";
    public const string EXPERIENCE = "level_experience";
    public const string COIN = "coin";
    public const string MEGAPHONE = "megaphone";
    /// <summary>
    /// The number that messages use, not the one players see: UserUtils.TarvoId adds 109,338,111 to
    /// it, so 5 is shown as 109338116, and UserUtils.DatabaseId subtracts it again.
    /// </summary>
    public const string DB_ID = "dbId";
    public const string DISCOVERY_ID = "discoveryId";
    /// <summary>
    /// A length of time, unlike the epoch values below, so it has a meaning only together with the
    /// moment at which it arrived.
    /// </summary>
    public const string MUTED = "muted"; // ms left
    public const string INVENTORY = "inventory";
    public const string SPECIAL_CARD_PACKS = "special_card_packs";
    public const string FORTUNE_WHEEL_IAP = "fortune_wheel_iap";
    public const string FORTUNE_WHEEL_NEXT_SPIN_TIME = "next_spin_time"; // epoch ms
    public const string SPECIAL_WHEEL_NEXT_SPIN_TIME = "next_spin_time_of_special_wheel"; // epoch ms
    public const string BUDDY_DATA = "buddy_data";
    public const string GAMES_FINISHED = "gamesFinished";
    public const string BLOCKED_USERS = "blockedUsers";
    public const string TARVO_MONEY = "tarvo_money";
    public const string GAMES_PLAYED = "gamesPlayed";
    public const string GAME_WON = "game_won";
    public const string REWARDS = "rewards";
    public const string CLAIMABLE_REWARDS = "c";
    public const string LINKED_ACCOUNTS = "account_linking";
    public const string KNOCKOUT = "knockout";
    public const string PUNISHMENTS = "punishment";
    public const string DISCOVERY_HIGHLIGHT_FINISH_TIME = "discovery_highlight_finish_time";
    public const string WHO_VIEW_FINISH_TIME = "who_view_finish_time";
    public const string ADD_BUDDY_FINISH_TIME = "add_buddy_finish_time";
    public const string PRIVATE_TABLE_FINISH_TIME = "private_table_finish_time";
    public const string SPECIAL_BADGES_FINISH_TIME = "special_badges_finish_time";
    public const string REMOVE_ADS_FINISH_TIME = "remove_ads_finish_time";
    public const string AVATAR = "avatar";
    public const string EMOJI_STANDARD = "emoji_standard";
    public const string EMOJI_GIF = "emoji_gif";
    public const string EMOJI_STICKERS = "emoji_stickers";
    public const string PRIORTY_SUPPORT = "priority_support";
    public const string CAN_SHOW_RATING = "can_show_rating";
    /// <summary>
    /// A number of TUTORIAL_TYPES is a place counted from 1, so its character stands at index
    /// number - 1. In "120" SOLO (1) is COMPLETED ('1' is 49), BIDDING (2) is SKIPPED ('2' is 50)
    /// and PAIRED (3) is NOT_COMPLETED ('0' is 48).
    /// </summary>
    public const string TUTORIAL_FINISHED = "tutorial_complete"; // one TUTORIAL_STATES character for each tutorial
    public const string SEND_CHIP_USERS = "scu";
    public const string SEND_CHIP_MIN_GAME = "scm";
    public const string GAMES_COMPLETED_TODAY = "gct";
    public const string MISSIONS = "achievements";
    public const string TEAM_OBJECT = "t";
    public const string DISPLAY_BADGE_ID = "display_badge_id";

    // Fields of the linked accounts: the player's id at each service.
    public const string FACEBOOK_LINKED = "facebook_linked";
    public const string PLAY_GAMES_LINKED = "play_games_linked";
    public const string APPLE_LINKED = "apple_linked";
    public const string GUEST_LINKED = "guest_linked"; // opens the account: the device id

    // Fields of the buddy data.
    public const string FB_BUDDIES = "fb_buddies";

    // Fields of the knockout object.
    public const string KNOCKOUT_INDEX = "knockout_index";
    public const string STAGE_COUNT = "stage_count";
    public const string REWARD_MULTIPLIER = "reward_multiplier";
    public const string REWARD_AMOUNT = "reward_amount";
    public const string HEALTH_COUNT = "health_count";
    public const string MAX_HEALTH_COUNT = "max_health_count";
    public const string BUY_HEALTH_DATE = "buy_health_date";
    public const string KNOCKOUT_BET_INDEX = "knockout_bet_index";

    // Fields of the team object.
    public const string TEAM_ID = "i";
    /// <summary>
    /// One-letter keys are unique only inside the team object: in platform messages "r" is the id
    /// of a room.
    /// </summary>
    public const string TEAM_ROLE = "r";
    public const string TEAM_LOGO = "l";
    public const string TEAM_NAME = "n";
    public const string TEAM_BADGE_ID = "b";
}
