using Tarvo.Rules.Cards;
using Tarvo.Rules.Tiles;

namespace Tarvo.Game.Tutorials.Lessons;

/// <summary>How scripts write cards and tiles, with a space between two of them.</summary>
public static class Notation
{
    /// <summary>Rank and suit: "A♥", "10♠".</summary>
    public static int CardId(string card) => Card.GetCardId(Find("♣♥♠♦", card[^1]), card[..^1]);

    public static int[] CardIds(string cards) => Array.ConvertAll(cards.Split(' '), CardId);

    /// <summary>Colour (red, blue, orange, black) and number, the second copy with a star: "R1", "K13*". "FAKE" is a fake okey.</summary>
    public static int TileId(string tile)
    {
        var (face, isFirstPack) = (tile.TrimEnd('*'), tile[^1] != '*');
        return face == "FAKE"
            ? Tile.GetTileId(TileColor.FAKE, isFirstPack, 0)
            : Tile.GetTileId((TileColor)Find("RBOK", face[0]), isFirstPack, int.Parse(face[1..]));
    }

    public static int[] TileIds(string tiles) => Array.ConvertAll(tiles.Split(' '), TileId);

    static int Find(string signs, char sign) =>
        signs.IndexOf(sign) is >= 0 and var index ? index : throw new FormatException($"'{sign}' is none of {signs}");
}
