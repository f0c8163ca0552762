namespace Tarvo.Game.Tables.Unused;

/// <summary>What the glowing places of a tile table ask the player to do.</summary>
public static class HighlightStates
{
    public const int
        EMPTY = -1, DRAW = 0, PLAY = 1, FINISH_NORMAL = 2, FINISH_SPECIAL = 3, GIVE_BACK = 4, TAKE_CARD_FROM_DECK = 5, TAKE_FROM_PLAYER = 6;
}
