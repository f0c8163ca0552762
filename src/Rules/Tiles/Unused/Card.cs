namespace Tarvo.Rules.Tiles.Unused;

/// <summary>What a tile id means, in the words of the sorter. Suits and values count from 0.</summary>
public static class Card
{
    const int SuitSize = 13;

    /// <summary>Leaves only one suit in the deck.</summary>
    public static List<int> getSuitCards(int currentSuit, List<int> deck)
    {
        deck.RemoveAll(id => getRealCardId(id) / SuitSize != currentSuit);
        return deck;
    }

    public static int getRealCardId(int cardId) => Tile.GetNormalizedId(cardId);

    /// <summary>A fake okey is read as the okey's face.</summary>
    public static int getRealCardId(int cardId, int okeyCardId) => Tile.FaceOf(cardId, okeyCardId);

    public static int getSuitIdOfCard(int cardId, int okeyCardId) => getRealCardId(cardId, okeyCardId) / SuitSize;
    public static int getValueOfCard(int cardId) => Tile.IsFakeOkey(cardId) ? -1 : getRealCardId(cardId) % SuitSize;
    public static int getValueOfCard(int cardId, int okeyCardId) => getRealCardId(cardId, okeyCardId) % SuitSize;
    public static int getRealValueOfCard(int cardId, int okeyCardId) => getValueOfCard(cardId, okeyCardId) + 1;
    public static bool isOkeyCard(int cardId, int okeyCardId) => Tile.IsOkey(cardId, okeyCardId);
}
