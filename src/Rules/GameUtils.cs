namespace Tarvo.Rules;

public static class GameUtils
{
    public static MAIN_GAME_TYPES Family(this GAME_TYPES game) => game switch
    {
        >= GAME_TYPES.PISTI_SOLO_CLASSIC and <= GAME_TYPES.PISTI_PAIRED_BLUFF => MAIN_GAME_TYPES.PISTI,
        >= GAME_TYPES.OKEY_CLASSIC and <= GAME_TYPES.OKEY_101 => MAIN_GAME_TYPES.OKEY,
        _ => MAIN_GAME_TYPES.BATAK,
    };

    public static int PlayerCountByGame(GAME_TYPES game) => game switch
    {
        GAME_TYPES.DISCARD or GAME_TYPES.GAME358 => 3,
        GAME_TYPES.PISTI_SOLO_CLASSIC or GAME_TYPES.PISTI_SOLO_BLUFF => 2,
        >= GAME_TYPES.SOLO and <= GAME_TYPES.SPADES => 4,
        _ => throw new ArgumentOutOfRangeException(nameof(game), game, "There is no such game"),
    };

    /// <summary>Whether those who sit opposite each other share one score.</summary>
    public static bool IsGamePaired(GAME_TYPES game) => game switch
    {
        GAME_TYPES.PAIRED or GAME_TYPES.SPADES or GAME_TYPES.PISTI_PAIRED_CLASSIC or GAME_TYPES.PISTI_PAIRED_BLUFF => true,
        >= GAME_TYPES.SOLO and <= GAME_TYPES.OKEY_101 and not (GAME_TYPES.OKEY_51 or GAME_TYPES.OKEY_81) => false,
        _ => throw new NotSupportedException($"Nobody plays {game} here"),
    };

    /// <summary>Whether the result of each round has a screen of its own. Else it is only shown at the seats, for a moment.</summary>
    public static bool HasRoundResult(this GAME_TYPES game) => game.Family() == MAIN_GAME_TYPES.OKEY || game == GAME_TYPES.SPADES;

    /// <summary>A blind nil is written "00".</summary>
    public static string GetBatakTargetBidString(bool? isBlindNill, int? targetBidCount) =>
        isBlindNill == false ? $"{targetBidCount}" : "00";
}
