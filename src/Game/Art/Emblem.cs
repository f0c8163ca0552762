namespace Tarvo.Game.Art;

/// <summary>A part of an emblem in a colour of its own, in the icon's square of 24.</summary>
public readonly record struct Patch(float Left, float Top, float Right, float Bottom, Color Color);

/// <summary>Makes a flat icon into a coloured thing with a rim, a lit upper edge and a shadow.</summary>
public static class Emblem
{
    const float Size = 94, Scale = Size / 24, Border = (100 - Size) / 2;

    /// <summary>Keep the result in a static field: a sprite is known by its identity.</summary>
    /// <param name="holes">The colour of what the icon encloses; without one it is seen through.</param>
    public static VectorSprite Of(Icons icon, Color color, Color? holes = null, params Patch[] patches) =>
        Sketch.Thing(Drawing(icon, color, holes, patches));

    /// <summary>The same as a part of a larger picture, for <see cref="Pen.Put"/>.</summary>
    public static Action<Pen> Drawing(Icons icon, Color color, Color? holes = null, params Patch[] patches) => pen =>
    {
        var shape = Paths.Glyph(icon, 50, 50, Size);
        if (holes is { } behind)
            foreach (var outline in Outlines(shape))
                pen.Fill(outline, behind);
        pen.Solid(shape, color);
        foreach (var (left, top, right, bottom, other) in patches)
            using (pen.Inside(Paths.Box(Border + left * Scale, Border + top * Scale, (right - left) * Scale, (bottom - top) * Scale)))
                pen.Solid(shape, other);
    };

    /// <summary>Each closed line by itself: filled one by one, they leave no holes.</summary>
    static IEnumerable<string> Outlines(string shape) =>
        shape.Split('M', StringSplitOptions.RemoveEmptyEntries).Select(outline => $"M{outline}");
}
