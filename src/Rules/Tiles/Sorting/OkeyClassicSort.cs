/*
 * Ranks two arrangements of a rack for classic Okey, and sets up an exact search that puts most
 * tiles in groups first; group points only settle a tie in leftover tiles.
 */
namespace Tarvo.Rules.Tiles.Sorting;

/// <summary>Classic Okey: a finished hand first, then the fewest tiles left over.</summary>
public sealed class OkeyClassicSort(TimeProvider? clock = null) : BaseOfSorting(clock)
{
    const int SetPoints = 2;
    const int RunPoints = 3;

    public override int getTotalDepth() => 7;
    public override bool isNormalOkey() => true;
    protected override ExactSearch NewExactSearch(int okeyCardId) => ExactSearch.ForMostTiles(okeyCardId, GroupKinds.Classic);

    public override Node evaluateHand(Node bestNode, Node currentNode, int okeyCardId, bool isGoingPair)
    {
        // Exactly one tile left wins outright, so it even beats none left; bestNode is asked first
        // and stays if both have one.
        if (bestNode.unusedCards.Length == 1) return bestNode;
        if (currentNode.unusedCards.Length == 1) return currentNode;
        if (bestNode.unusedCards.Length != currentNode.unusedCards.Length)
            return bestNode.unusedCards.Length < currentNode.unusedCards.Length ? bestNode : currentNode;
        return evaluateHandWithPoints(currentNode.hand, okeyCardId) > evaluateHandWithPoints(bestNode.hand, okeyCardId)
            ? currentNode
            : bestNode;
    }

    /// <summary>
    /// A group that is no set counts as a run, so two runs and a set give 8.
    /// </summary>
    public static int evaluateHandWithPoints(List<int[]> hand, int okeyCardId)
    {
        var points = 0;
        foreach (var group in hand) points += TileUtils.isMan(group, okeyCardId) ? SetPoints : RunPoints;
        return points;
    }
}
