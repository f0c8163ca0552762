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

    public int Index => index;
    public int PlayerId => playerId;
    public IReadOnlyList<CardActor> Cards => cards;
    public int[] Ids => [.. cards.Select(card => card.Id)];
    public bool IsPair => cards.Count == 2;

    /// <summary>How many tiles have joined each side since the last discard.</summary>
    public (int Left, int Right) Added { get; set; }

    /// <summary>That of its first number, or further left where the row is too short.</summary>
    public int Column
    {
        get => IsPair ? 0 : Math.Clamp(field, 0, Math.Max(0, Columns - cards.Count));
        private set;
    } = FirstNumber([.. cards.Select(card => card.Id)], okeyId) - 1;

    /// <summary>How many more tiles this side takes now.</summary>
    /// <param name="useRestrict">Whether to count only those that may come before the next discard.</param>
    public int RoomAt(ADD_WAY way, bool useRestrict = true)
    {
        var (added, columns) = way == ADD_WAY.LEFT ? (Added.Left, Column) : (Added.Right, Columns - Column - cards.Count);
        return IsPair ? 0 : useRestrict ? Math.Min(Tile.SAME_WAY_ADD_COUNT - added, columns) : columns;
    }

    /// <param name="offset">Tiles that come between.</param>
    public int ColumnBeside(ADD_WAY way, int offset) => way == ADD_WAY.LEFT ? Column - 1 - offset : Column + cards.Count + offset;

    public void Add(CardActor tile, ADD_WAY way)
    {
        (Column, Added) = way == ADD_WAY.LEFT ? (Column - 1, (Added.Left + 1, Added.Right)) : (Column, (Added.Left, Added.Right + 1));
        cards.Insert(way == ADD_WAY.LEFT ? 0 : cards.Count, tile);
    }

    public void Replace(CardActor okey, CardActor tile) => cards[cards.IndexOf(okey)] = tile;

    static int FirstNumber(int[] ids, int okeyId) =>
        Tile.IsOkey(ids[0], okeyId) ? Tile.FindFakePointOfOkey(ids, ids[0], is101Okey: true) : Tile.GetTileNumber(ids[0], okeyId);
}
