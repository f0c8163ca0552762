/*
 * Draws 1000 random racks, has the sorter arrange each of them, and logs racks, results and times.
 * Deck and hand are shared fields: OnStart fills the deck once, each round moves tiles from it to
 * the hand, and ResetDeck restores both for the next round.
 */
using Tarvo.Rules.Tiles;
using Tarvo.Rules.Tiles.Sorting;

namespace Tarvo.Game.Tables.Unused;

/// <summary>Sorts random racks of Okey 101 as soon as it is in a scene, and logs each of them and how long it took at most.</summary>
public sealed class PerformanceTestClass : Component
{
    const int Racks = 1000, RackSize = 21;

    /// <summary>By <see cref="TileColor"/>.</summary>
    static readonly Color[] color_debug_log = Color.Hex("0000FF", "000000", "FFFFFF", "808080", "808080");

    readonly Vuri101Sort vuri101AI = new();
    readonly List<int> deck = [], hand = [];
    double highestSortDuration;

    protected override void OnStart()
    {
        FillDeck();
        var start = Engine.Time.Real;
        PerformanceTest();
        Engine.Log.Info($"Sort Duration: {Engine.Time.Real - start}");
        Engine.Log.Info($"Highest Sort Duration: {highestSortDuration}");
    }

    /// <summary>
    /// Needs a full deck and an empty hand at the start, and leaves them so, because each round
    /// ends with a reset.
    /// </summary>
    public void PerformanceTest()
    {
        for (var rack = 0; rack < Racks; rack++)
        {
            var start = Engine.Time.Real;
            // Drawn before the hand, so its id has left the deck and can't turn up among the 21
            // tiles.
            var special = GetSpecialTileFromDeck();
            while (hand.Count < RackSize) hand.Add(GetTileFromDeck());
            var groups = vuri101AI.getBestNode(Tile.OrderBySuitAscending(hand, special), goingPair: false, special).hand;
            Engine.Log.Info(
                $"hand: {Colored(hand)}-> {Join(groups, Colored)} specialIdStr: {Colored([special])}   " +
                $"{Ids(hand)} special: {special} resultIds: {Join(groups, Ids)}");
            ResetDeck();
            highestSortDuration = Math.Max(highestSortDuration, Engine.Time.Real - start);

            string Colored(IEnumerable<int> tiles) => string.Concat(tiles.Select(id =>
            {
                // Brings parts between 0 and 1 up to 255, so that each prints as two hex digits: 1
                // becomes FF.
                var color = color_debug_log[(int)Tile.GetTileColor(id, special)] * 255;
                var sign = Tile.IsFakeOkey(id) ? "S" : "";
                return $" <color=#{(int)color.R:X2}{(int)color.G:X2}{(int)color.B:X2}>{Tile.GetTileNumber(id, special)}</color>{sign}";
            }));
        }
    }

    static string Ids(IEnumerable<int> tiles) => string.Concat(tiles.Select(id => $" {id}"));

    static string Join(List<int[]> groups, Func<int[], string> text) => string.Concat(groups.Select(group => text(group) + " | "));

    /// <summary>
    /// Only adds, so the deck has to be empty before; otherwise ids would be in it twice.
    /// </summary>
    public void FillDeck() => deck.AddRange(Enumerable.Range(0, 2 * Tile.FacesInPack));

    public int GetTileFromDeck()
    {
        // The random place does the shuffling; the deck itself stays in order.
        var place = Engine.Random.Next(deck.Count);
        var tile = deck[place];
        deck.RemoveAt(place);
        return tile;
    }

    /// <summary>A fake okey is no okey: it is drawn again, and stays out.</summary>
    public int GetSpecialTileFromDeck()
    {
        // Each further try finds the deck one tile smaller, so the calls end once a real tile
        // comes.
        var tile = GetTileFromDeck();
        return Tile.IsFakeOkey(tile) ? GetSpecialTileFromDeck() : tile;
    }

    public void ResetDeck()
    {
        deck.Clear();
        FillDeck();
        hand.Clear();
    }
}
