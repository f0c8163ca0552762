/*
 * Describes read-only access to a rooted hierarchy: its members look up, walk and count nodes but
 * add none.
 */
namespace Tarvo.Rules.Tiles.Unused;

/// <summary>Nodes below one root.</summary>
public interface Tree<T>
{
    T? getRoot();
    T? parent(T child);
    IReadOnlyList<T> children(T parent);
    bool isRoot(T node);
    int size();
    bool isEmpty();
    IEnumerator<T> iterator();
    IEnumerable<T> positions();
}
