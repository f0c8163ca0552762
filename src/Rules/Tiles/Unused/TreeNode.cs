namespace Tarvo.Rules.Tiles.Unused;

/// <summary>A group in a <see cref="DecisionTree"/>. The groups below it share no tile with it or with any above.</summary>
public sealed class TreeNode(int[] data, TreeNode? parentNode)
{
    readonly List<TreeNode> subNodes = [];

    public int[] Data => data;
    public TreeNode? ParentNode => parentNode;
    public IReadOnlyList<TreeNode> SubNodes => subNodes;

    /// <summary>Takes every group of the space that fits as a child, and gives each child what is left of the space.</summary>
    public void Insert(IReadOnlyList<int[]> groupSpace)
    {
        // What shares a tile with a group above was dropped there.
        int[][] fitting = [.. groupSpace.Where(group => !Tile.isAnyIntersect(data, group, except: -1))];
        subNodes.AddRange(fitting.Select(group => new TreeNode(group, this)));
        foreach (var child in subNodes) child.Insert(fitting);
    }

    public IEnumerable<TreeNode> GetAllUnderMostNodes() =>
        subNodes.Count == 0 ? [this] : subNodes.SelectMany(child => child.GetAllUnderMostNodes());

    public IEnumerable<int[]> GroupsUpToRoot()
    {
        for (var node = this; node != null; node = node.ParentNode) yield return node.Data;
    }
}
