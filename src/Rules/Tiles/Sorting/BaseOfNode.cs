namespace Tarvo.Rules.Tiles.Sorting;

/// <summary>A node that knows its children, but not its parent.</summary>
public abstract class BaseOfNode<T> where T : BaseOfNode<T>
{
    public T? getParent() => null;
    public virtual int getDepth() => 0;
    public virtual IReadOnlyList<T> getChildren() => [];
}
