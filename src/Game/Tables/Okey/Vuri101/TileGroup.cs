using Tarvo.Game.Tables.Messages.Okey;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Rules.Tiles;

namespace Tarvo.Game.Tables.Okey.Vuri101;

/// <summary>A group that lies on the table.</summary>
/// <param name="index">The server's number for it.</param>
/// <param name="playerId">The seat that laid it down.</param>
public sealed class TileGroup(int index, int playerId, List<CardActor> cards, int okeyId)
{
    /// <summary>One column for each number.</summary>
    public const int Columns = 13;

    readonly Dictionary<ADD_WAY, int> addedCards = [];

    public int Index => index;
    public int PlayerId => playerId;
    public IReadOnlyList<CardActor> Cards => cards;
    public int[] Ids => [.. cards.Select(card => card.Id)];
    public bool IsPair => cards.Count == 2;

    /// <summary>That of its first number, or further left where the row is too short.</summary>
    public int Column
    {
        get => IsPair ? 0 : Math.Clamp(field, 0, Math.Max(0, Columns - cards.Count));
        private set;
    } = FirstNumber([.. cards.Select(card => card.Id)], okeyId) - 1;

    /// <summary>How many more tiles this side takes now.</summary>
    public int RoomAt(ADD_WAY way) => IsPair ? 0 : Math.Min(
        Tile.SAME_WAY_ADD_COUNT - addedCards.GetValueOrDefault(way), way == ADD_WAY.LEFT ? Column : Columns - Column - cards.Count);

    /// <param name="offset">Tiles that come between.</param>
    public int ColumnBeside(ADD_WAY way, int offset) => way == ADD_WAY.LEFT ? Column - 1 - offset : Column + cards.Count + offset;

    public void Add(CardActor tile, ADD_WAY way)
    {
        Column = way == ADD_WAY.LEFT ? Column - 1 : Column;
        cards.Insert(way == ADD_WAY.LEFT ? 0 : cards.Count, tile);
        addedCards[way] = addedCards.GetValueOrDefault(way) + 1;
    }

    public void Replace(CardActor okey, CardActor tile) => cards[cards.IndexOf(okey)] = tile;

    public void ResetAddRestricts() => addedCards.Clear();

    static int FirstNumber(int[] ids, int okeyId) =>
        Tile.IsOkey(ids[0], okeyId) ? Tile.FindFakePointOfOkey(ids, ids[0], is101Okey: true) : Tile.GetTileNumber(ids[0], okeyId);
}
