namespace Tarvo.Rules;

/// <summary>Seats are numbered from 1, in the order of play.</summary>
public static class BaseGame
{
    /// <param name="clockWise">Against the order of play, which is counter-clockwise.</param>
    public static int getNextPlayerId(int playerId, int playerNumber, bool clockWise = false) =>
        clockWise ? getPreviousPlayerId(playerId, playerNumber) : playerId % playerNumber + 1;

    /// <inheritdoc cref="getNextPlayerId"/>
    public static int getPreviousPlayerId(int playerId, int playerNumber, bool clockWise = false) =>
        clockWise ? getNextPlayerId(playerId, playerNumber) : playerId == 1 ? playerNumber : playerId - 1;

    /// <summary>-1 where nobody sits opposite.</summary>
    public static int getOppositePlayerId(int playerId, int playerNumber) =>
        playerId < 1 || playerNumber % 2 == 1 ? -1 : playerId + (playerId <= playerNumber / 2 ? 1 : -1) * playerNumber / 2;
}
