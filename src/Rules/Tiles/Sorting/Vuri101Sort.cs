/*
 * Ranks two arrangements of a rack for Okey 101 by points, or by the number of pairs when the
 * player is going for pairs, and sets up an exact search that puts points first.
 */
namespace Tarvo.Rules.Tiles.Sorting;

/// <summary>Okey 101: the most points, since a player opens by points.</summary>
public sealed class Vuri101Sort(TimeProvider? clock = null) : BaseOfSorting(clock)
{
    public override int getTotalDepth() => 6;
    public override bool isNormalOkey() => false;
    protected override ExactSearch NewExactSearch(int okeyCardId) => ExactSearch.ForMostPoints(okeyCardId, GroupKinds.RunsAndSets);

    public override Node evaluateHand(Node bestNode, Node opponentNode, int okeyCardId, bool isGoingPair)
    {
        // One tile left wins before scores are compared, even against a higher score.
        if (bestNode.unusedCards.Length == 1) return bestNode;
        if (opponentNode.unusedCards.Length == 1) return opponentNode;
        var best = Score(bestNode);
        var opponent = Score(opponentNode);
        if (best != opponent) return best > opponent ? bestNode : opponentNode;
        // On equal scores bestNode stays unless the other leaves strictly fewer tiles.
        return opponentNode.unusedCards.Length < bestNode.unusedCards.Length ? opponentNode : bestNode;

        int Score(Node node) =>
            isGoingPair ? calculatePairHandScore(node.hand, okeyCardId) : calculateSerialHandPoint(node.hand, okeyCardId);
    }

    public static int calculateSerialHandPoint(List<int[]> hand, int okeyCardId)
    {
        var points = 0;
        foreach (var group in hand)
        {
            if (group.Length < 3) continue;
            var plain = Tile.GetFirstNonOkeyTileFromHead(group, okeyCardId);
            var number = Tile.GetTileNumber(plain, okeyCardId);
            if (TileUtils.isMan(group, okeyCardId)) points += group.Length * number;
            else if (TileUtils.isSerial(group, okeyCardId, isClassicOkey: false))
            {
                // Counts back from the first plain tile, so okeys at the head get their numbers:
                // okey, 5, 6 starts at 4.
                var first = number - Array.IndexOf(group, plain);
                // Sum of following numbers: from 4, three tiles give 3 * (8 + 2) / 2 = 15. The
                // product is always even, so the division loses nothing.
                points += group.Length * (2 * first + group.Length - 1) / 2;
            }
        }
        return points;
    }

    public static int calculatePairHandScore(List<int[]> hand, int okeyCardId) =>
        hand.Count(group => TileUtils.isCardGroupTwin(group, okeyCardId));
}
