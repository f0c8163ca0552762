namespace Tarvo.Game.Tables;

/// <summary>The kinds of move. Each family of games adds its own, so a number means something only to the game that is asked.</summary>
public class TurnBasedGameMoves
{
    public const int NONE = 0, PLAY_CARD = 1;

    protected TurnBasedGameMoves() { }
}
