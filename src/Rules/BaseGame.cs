namespace Tarvo.Rules;

/// <summary>Seats are numbered from 1, in the order of play.</summary>
public static class BaseGame
{
    public static int getNextPlayerId(int playerId, int playerNumber) => playerId % playerNumber + 1;

    public static int getPreviousPlayerId(int playerId, int playerNumber) => playerId == 1 ? playerNumber : playerId - 1;

    /// <summary>-1 where nobody sits opposite.</summary>
    public static int getOppositePlayerId(int playerId, int playerNumber) =>
        playerId < 1 || playerNumber % 2 == 1 ? -1 : playerId + (playerId <= playerNumber / 2 ? 1 : -1) * playerNumber / 2;
}
