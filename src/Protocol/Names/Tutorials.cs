namespace Tarvo.Protocol.Names;

/// <summary>Lessons about a game carry the number of its GAME_TYPES.</summary>
public enum TUTORIAL_TYPES
{
    SOLO = 1, BIDDING = 2, PAIRED = 3, DISCARD = 4, OKEY_101 = 13, FAVORITE_GAME = 14, TURBO_TABLE = 17,
    LOYALTY_BONUS = 18, BUDDIES = 20, LOGE_TABLE = 21, SLOT_MACHINE = 22, GLOBAL_CHAT = 23, HORSE_RACE = 24,
    RECENT_PLAYED = 27, TEAM_MENU = 30, TEAM_BATTLE = 31, TEAM_CHEST = 32, MISSIONS = 33, CHALLENGE_SEND = 34,
}

/// <summary>Characters of the text that tells the state of every tutorial, the first one at place 1.</summary>
public enum TUTORIAL_STATES { NOT_COMPLETED = 48, COMPLETED, SKIPPED }
