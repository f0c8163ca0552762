namespace Tarvo.Rules.Tiles.Unused;

/// <summary>
/// Finds which groups can lie on a rack together. One tree object serves a whole search: a pair of groups that was combined
/// under an earlier root is not combined again under a later one.
/// </summary>
public sealed class DecisionTree
{
    /// <summary>The roots under which a group was combined already.</summary>
    readonly Dictionary<int[], HashSet<int[]>> earlierRoots = [];

    public TreeNode? Root { get; private set; }

    /// <summary>Makes the tree of a group and of all groups of the space that fit beside it.</summary>
    public DecisionTree CreateTree(int[] rootGroup, IReadOnlyList<int[]> groupSpace)
    {
        var before = earlierRoots.GetValueOrDefault(rootGroup) ?? [];
        Root = new TreeNode(rootGroup, null);
        Root.Insert([.. groupSpace.Where(group => !before.Contains(group))]);
        foreach (var child in Root.SubNodes)
        {
            if (!earlierRoots.TryGetValue(child.Data, out var roots)) earlierRoots[child.Data] = roots = [];
            roots.Add(rootGroup);
        }
        return this;
    }

    /// <summary>The root's group alone, then every full combination with it.</summary>
    public static IEnumerable<List<int[]>> TraverseTree(TreeNode root) =>
        root.SubNodes.SelectMany(child => child.GetAllUnderMostNodes()).Prepend(root).Select(node => node.GroupsUpToRoot().ToList());
}
