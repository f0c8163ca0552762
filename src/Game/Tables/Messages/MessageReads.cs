using Tarvo.Rules.Cards;

namespace Tarvo.Game.Tables.Messages;

/// <summary>The reads that table messages share.</summary>
static class MessageReads
{
    /// <summary>Cards or tiles in the order in which a player holds them.</summary>
    public static int[] Hand(this SFSObject o) => InOrder(o.NeededInts("cards"));

    public static int[]? HandIfAny(this SFSObject o, string key) => o.Ints(key) is { } cards ? InOrder(cards) : null;

    public static int[] InOrder(int[] cards)
    {
        Card.OrderCards(cards);
        return cards;
    }

    /// <summary>A time for a move; one that is over is 0.</summary>
    public static int ParseTime(this SFSObject o, string key) => Math.Max(0, o.Int(key, 10_000));

    /// <summary>
    /// When the server sent a message, by its own clock. That is never ahead of us: if it seems so, our copy of the clock fell behind
    /// while the window stood still.
    /// </summary>
    public static long SendTime(this SFSObject o) => Math.Min(o.Long("sendTime", long.MaxValue), GameManager.ServerTime);

    /// <summary>Milliseconds for which a message had to wait because the window stood still: no longer than the frame took.</summary>
    public static int Waited(this SFSObject o) =>
        (int)Math.Min(GameManager.ServerTime - o.SendTime(), (long)(GameEngine.Current.Time.Delta * 1000));

    /// <summary>One number for each seat that the array names; the last word counts.</summary>
    public static Dictionary<int, int> BySeat(this SFSObject o, string key, string value)
    {
        var numbers = new Dictionary<int, int>();
        foreach (var seat in o.Array(key, new SFSArray()).Objects) numbers[seat.Int("playerId")] = seat.Int(value);
        return numbers;
    }

    /// <summary>The score lines of a finish message, the smallest seat first.</summary>
    public static T[] Scores<T>(this SFSObject o, string key, Func<SFSObject, T> read) where T : PlayerScore =>
        [.. o.Objects(key, read).OrderBy(score => score.PlayerId)];
}
