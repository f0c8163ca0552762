namespace Tarvo.Rules.Tiles.Unused;

/// <summary>How a player has laid down.</summary>
public enum OpenHandType
{
    NON_OPEN = 0,
    SERIAL = 1,
    PAIR = 2,
}
