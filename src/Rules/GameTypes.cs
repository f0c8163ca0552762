namespace Tarvo.Rules;

/// <summary>The games that can be played at a table. Servers and stored data use the numbers.</summary>
public enum GAME_TYPES
{
    SOLO = 1,
    BIDDING = 2,
    PAIRED = 3,
    DISCARD = 4,
    GAME358 = 5,
    PISTI_SOLO_CLASSIC = 6,
    PISTI_SOLO_BLUFF = 7,
    PISTI_PAIRED_CLASSIC = 8,
    PISTI_PAIRED_BLUFF = 9,
    OKEY_CLASSIC = 10,
    OKEY_51 = 11,
    OKEY_81 = 12,
    OKEY_101 = 13,
    SPADES = 14,
}

/// <summary>The families of games.</summary>
public enum MAIN_GAME_TYPES
{
    BATAK = 0,
    PISTI = 1,
    OKEY = 2,
}

/// <summary>How a table's game ends: at a target score or after a number of rounds.</summary>
public enum GAME_FINISH_TYPE
{
    SCORE = 0,
    ROUND = 1,
}
