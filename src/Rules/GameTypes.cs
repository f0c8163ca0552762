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

public static class GameTypes
{
    public static MAIN_GAME_TYPES Family(this GAME_TYPES game) => game switch
    {
        >= GAME_TYPES.PISTI_SOLO_CLASSIC and <= GAME_TYPES.PISTI_PAIRED_BLUFF => MAIN_GAME_TYPES.PISTI,
        >= GAME_TYPES.OKEY_CLASSIC and <= GAME_TYPES.OKEY_101 => MAIN_GAME_TYPES.OKEY,
        _ => MAIN_GAME_TYPES.BATAK,
    };

    public static int SeatCount(this GAME_TYPES game) => game switch
    {
        GAME_TYPES.DISCARD or GAME_TYPES.GAME358 => 3,
        GAME_TYPES.PISTI_SOLO_CLASSIC or GAME_TYPES.PISTI_SOLO_BLUFF => 2,
        >= GAME_TYPES.SOLO and <= GAME_TYPES.SPADES => 4,
        _ => throw new ArgumentOutOfRangeException(nameof(game), game, "There is no such game"),
    };

    /// <summary>Whether those who sit opposite each other share one score.</summary>
    public static bool IsPaired(this GAME_TYPES game) =>
        game is GAME_TYPES.PAIRED or GAME_TYPES.SPADES or GAME_TYPES.PISTI_PAIRED_CLASSIC or GAME_TYPES.PISTI_PAIRED_BLUFF;

    /// <summary>Whether the result of each round has a screen of its own. Else it is only shown at the seats, for a moment.</summary>
    public static bool HasRoundResult(this GAME_TYPES game) => game.Family() == MAIN_GAME_TYPES.OKEY || game == GAME_TYPES.SPADES;
}
