namespace Tarvo.Rules.Tiles.Sorting;

/// <summary>One way to arrange a rack: its groups, and the tiles in none of them.</summary>
public sealed class Node(List<int[]> hand, int[] unusedCards) : BaseOfNode<Node>
{
    public readonly List<int[]> hand = hand;
    public readonly int[] unusedCards = unusedCards;

    public override string ToString() =>
        $"{string.Join(" | ", hand.Select(group => string.Join(' ', group)))} + {string.Join(' ', unusedCards)}";
}
