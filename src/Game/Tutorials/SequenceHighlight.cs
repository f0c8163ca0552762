namespace Tarvo.Game.Tutorials;

/// <summary>The parts of a screen that stand above the dim during one step.</summary>
public sealed class SequenceHighlight(params Part[] parts)
{
    /// <summary>Above the sheet of the overlay that catches presses.</summary>
    const int UsableOrder = (int)MenuLayer.Tutorial + 2;

    readonly List<Canvas> canvases = [];

    /// <summary>What the player can use meanwhile, as if there were no tutorial.</summary>
    public Part Usable { get; init; }

    public UIRect[] HighlightObjects { get; } = Array.ConvertAll(parts, part => part.Object!.Rect);

    public void SetHighlightObjects()
    {
        if (canvases.Count > 0) return;
        foreach (var part in HighlightObjects.Select(rect => rect.Object).Where(part => part.IsAlive() && part != Usable.Object))
            canvases.Add(part.Add(new Canvas { Order = (int)MenuLayer.Tutorial }));
        if (Usable.Object.IsAlive()) canvases.Add(Usable.Object.Add(new Canvas { Order = UsableOrder }));
    }

    public void RemoveHighlightObjects()
    {
        foreach (var canvas in canvases) canvas.Destroy();
        canvases.Clear();
    }
}

/// <summary>The parts that a screen offers to a tutorial that began on another one.</summary>
public sealed class SequenceHighlightStack(params Part[] parts) : Component
{
    public IReadOnlyList<Part> Parts => parts;
}
