namespace Tarvo.Game.Tables;

/// <summary>Seats are numbered from 1, in the order of play.</summary>
public static class BaseGame
{
    public static int getNextPlayerId(int playerId, int playerNumber) => playerId % playerNumber + 1;

    public static int getPreviousPlayerId(int playerId, int playerNumber) => playerId == 1 ? playerNumber : playerId - 1;

    /// <summary>-1 where nobody sits opposite.</summary>
    public static int getOppositePlayerId(int playerId, int playerNumber) =>
        playerId < 1 || playerNumber % 2 == 1 ? -1 : playerId + (playerId <= playerNumber / 2 ? 1 : -1) * playerNumber / 2;
}

/// <summary>The kinds of move. Each family of games adds its own, so a number means something only to the game that is asked.</summary>
public class TurnBasedGameMoves
{
    public const int NONE = 0, PLAY_CARD = 1;

    protected TurnBasedGameMoves() { }
}
