namespace Tarvo.Rules.Tiles;

public enum TileColor
{
    RED = 0,
    BLUE = 1,
    ORANGE = 2,
    BLACK = 3,

    /// <summary>Names the fake okey when an id is made; no tile reads as this colour.</summary>
    FAKE = 4,
}
