namespace Tarvo.Game.Look;

/// <summary>
/// A surface that stands out from what it lies on:
/// lit from above, with a soft shadow and, if it can be pressed, an edge that it stands on.
/// </summary>
public sealed class Plate
{
    /// <summary>A corner that makes a disc of a square, and a pill of anything else.</summary>
    public const float Round = 200;

    public static readonly Shadow Raised = new(14, 34, Palette.Ink.WithAlpha(0.45f)), NoShadow = new(0, 0, Color.Clear);

    readonly Gradient surface;
    readonly float corner, light, depth;
    readonly Color edge;
    readonly Shadow shadow;

    public Plate(Gradient surface, float corner, float light = 0.15f, Color edge = default, float depth = 0, Shadow? shadow = null)
    {
        this.surface = surface;
        this.light = light;
        this.edge = edge;
        this.depth = depth;
        this.shadow = shadow ?? Raised;
        this.corner = corner;
        var reach = this.shadow.Down + this.shadow.Blur + depth;
        Whole = new VectorSprite((painter, size) => { DrawFoot(painter, size); DrawTop(painter, size); }, reach);
        Foot = new VectorSprite(DrawFoot, reach);
        Top = new VectorSprite(DrawTop);
    }

    /// <summary>All of it, for what never moves.</summary>
    public VectorSprite Whole { get; }

    /// <summary>Shadow and edge: what stays in its place when it is pressed.</summary>
    public VectorSprite Foot { get; }

    /// <summary>What goes down.</summary>
    public VectorSprite Top { get; }

    void DrawFoot(Painter painter, Vector2 size)
    {
        var area = size.ToArea();
        if (shadow.Color.A > 0) painter.Shadow(area, shadow, CornerOf(size));
        if (depth > 0) painter.Rect(area.Moved(0, depth), edge, CornerOf(size));
    }

    void DrawTop(Painter painter, Vector2 size)
    {
        var area = size.ToArea();
        painter.Rect(area, surface, CornerOf(size));
        painter.Rim(area, CornerOf(size), 2, Color.White.WithAlpha(light));
    }

    /// <summary>Small ones are less round.</summary>
    float CornerOf(Vector2 size) => corner == Round ? size.Y / 2 : Math.Min(corner, 0.32f * size.Y);
}
