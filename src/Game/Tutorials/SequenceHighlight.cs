namespace Tarvo.Game.Tutorials;

/// <summary>Parts of a screen that are raised in the same way.</summary>
/// <param name="Order">From -9 to 9: a higher group is drawn over a lower one.</param>
/// <param name="IsClickable">Whether the player can use them meanwhile, as if there were no tutorial.</param>
public sealed record SortDataOfObjects(Part[] Objects, int Order = 0, bool IsClickable = false);

/// <summary>The parts of a screen that stand above the dim during one step.</summary>
public sealed class SequenceHighlight(params Part[] parts)
{
    /// <summary>Above the sheet of the overlay that catches presses.</summary>
    public const int UsableOrder = (int)MenuLayer.Tutorial + 2 * SheetDistance;

    /// <summary>From one sheet of the overlay to the next, with room for the groups between them.</summary>
    internal const int SheetDistance = 10;

    readonly List<SortDataOfObjects> groups = [new(parts)];
    readonly List<Canvas> canvases = [];

    /// <summary>What the player can use meanwhile, on one of the raised parts or the part itself.</summary>
    public Part Usable { get; init; }

    public UIRect[] HighlightObjects { get; private set; } = RectsOf(parts);

    public SequenceHighlight AddHighlightObject(SortDataOfObjects group)
    {
        groups.Add(group);
        HighlightObjects = [.. HighlightObjects, .. RectsOf(group.Objects)];
        return this;
    }

    public void SetHighlightObjects()
    {
        if (canvases.Count > 0) return;
        foreach (var group in groups)
            foreach (var part in group.Objects.Where(part => part.Object != Usable.Object)) Raise(part, group.Order, group.IsClickable);
        Raise(Usable, order: 0, isUsable: true);
    }

    public void RemoveHighlightObjects()
    {
        foreach (var canvas in canvases) canvas.Destroy();
        canvases.Clear();
    }

    static UIRect[] RectsOf(Part[] parts) => Array.ConvertAll(parts, part => part.Object!.Rect);

    void Raise(Part part, int order, bool isUsable)
    {
        if (!part.Object.IsAlive()) return;
        canvases.Add(part.Object.Add(new Canvas { Order = (isUsable ? UsableOrder : (int)MenuLayer.Tutorial) + order }));
    }
}

/// <summary>The parts that a screen offers to a tutorial that began on another one.</summary>
public sealed class SequenceHighlightStack(params Part[] parts) : Component
{
    public IReadOnlyList<Part> Parts => parts;
}
