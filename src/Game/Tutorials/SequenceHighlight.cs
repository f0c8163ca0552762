namespace Tarvo.Game.Tutorials;

/// <summary>The parts of a screen that stand above the dim during one step.</summary>
public sealed class SequenceHighlight(params Part[] parts)
{
    readonly List<Canvas> canvases = [];

    public UIRect[] HighlightObjects { get; } = Array.ConvertAll(parts, part => part.Object!.Rect);

    public void SetHighlightObjects()
    {
        if (canvases.Count > 0) return;
        foreach (var part in HighlightObjects.Select(rect => rect.Object).Where(part => part.IsAlive()))
            canvases.Add(part.Add(new Canvas { Order = (int)MenuLayer.Tutorial }));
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
