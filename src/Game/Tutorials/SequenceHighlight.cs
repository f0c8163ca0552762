namespace Tarvo.Game.Tutorials;

/// <summary>The parts of a screen that stand above the dim during one step.</summary>
public sealed class SequenceHighlight(params Part[] parts)
{
    readonly List<Component> cleanComponents = [];

    public UIRect[] HighlightObjects { get; } = Array.ConvertAll(parts, part => part.Object!.Rect);

    public void SetHighlightObjects()
    {
        if (cleanComponents.Count > 0) return;
        foreach (var part in HighlightObjects.Select(rect => rect.Object).Where(part => part.IsAlive()))
        {
            cleanComponents.Add(part.Add<HitTester>());
            cleanComponents.Add(part.Add(new Canvas { OverridesOrder = true, Order = (int)MenuLayer.Tutorial }));
        }
    }

    public void RemoveHighlightObjects()
    {
        foreach (var added in cleanComponents) added.Destroy();
        cleanComponents.Clear();
    }
}

/// <summary>The parts that a screen offers to a tutorial that began on another one.</summary>
public sealed class SequenceHighlightStack(params Part[] parts) : Component
{
    public IReadOnlyList<Part> Parts => parts;
}
