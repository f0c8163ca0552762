/*
 * Answers questions about a tree of linked nodes while holding only its root; parents and children
 * come from the nodes themselves. The walks go through Walk, which is lazy, and no result is
 * stored, so size and the two filters go through the nodes anew whenever they are enumerated. A
 * null root gives empty walks.
 */
using Tarvo.Rules.Tiles.Sorting;

namespace Tarvo.Rules.Tiles.Unused;

/// <summary>Walks over the nodes below a root.</summary>
public class GeneralTree<T>(T? root) : Tree<T> where T : BaseOfNode<T>
{
    public T? getRoot() => root;
    public T? parent(T child) => isRoot(child) ? throw new NotImplementedException("The root has no parent") : child.getParent();
    public IReadOnlyList<T> children(T parent) => parent.getChildren();
    /// <summary>
    /// Compares by reference, so an equal but separate node is not the root.
    /// </summary>
    public bool isRoot(T node) => ReferenceEquals(node, root);
    public int size() => preorder().Count();
    public bool isEmpty() => root == null;
    public IEnumerator<T> iterator() => positions().GetEnumerator();
    public IEnumerable<T> positions() => preorder();

    /// <summary>Each node before its children.</summary>
    public IEnumerable<T> preorder() => root == null ? [] : Walk(root, parentFirst: true);

    /// <summary>Each node after its children.</summary>
    public IEnumerable<T> postorder() => root == null ? [] : Walk(root, parentFirst: false);

    /// <summary>
    /// Appends to the list without clearing what it already holds.
    /// </summary>
    public void preorderSubtree(T p, List<T> snapshot) => snapshot.AddRange(Walk(p, parentFirst: true));

    public void postorderSubtree(T p, List<T> snapshot) => snapshot.AddRange(Walk(p, parentFirst: false));

    /// <summary>The steps up to the root. Nodes that don't know their parent can't tell.</summary>
    public int depth(T p) =>
        isRoot(p) ? 0 : 1 + depth(parent(p) ?? throw new NotImplementedException("The node doesn't know its parent"));

    /// <summary>
    /// A leaf has height 0 through DefaultIfEmpty; a node with only leaves below it has 1.
    /// </summary>
    public int height(T node) => node.getChildren().Select(child => height(child) + 1).DefaultIfEmpty().Max();

    /// <summary>
    /// Relies on the depth that nodes report, not on depth(p).
    /// </summary>
    public IEnumerable<T> getChildrenAccordingToDepth(int depth) => preorder().Where(node => node.getDepth() == depth);

    public IEnumerable<T> getLeafNode() => preorder().Where(node => node.getChildren().Count == 0);

    /// <summary>
    /// For A with children B and C, and D under B, parentFirst yields A, B, D, C; otherwise D, B,
    /// C, A.
    /// </summary>
    static IEnumerable<T> Walk(T node, bool parentFirst)
    {
        if (parentFirst) yield return node;
        foreach (var below in node.getChildren().SelectMany(child => Walk(child, parentFirst))) yield return below;
        if (!parentFirst) yield return node;
    }
}
