using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tarvo.Engine.Drawing;

/// <summary>The pixels of a frame that differ from the last one, as a few rectangles that don't overlap.</summary>
public sealed class Damage
{
    /// <summary>Each rectangle costs a pass over what lies in it; beyond this many, neighbours are joined.</summary>
    const int MostAreas = 8;

    readonly List<SKRectI> areas = [];

    public ReadOnlySpan<SKRectI> Areas => CollectionsMarshal.AsSpan(areas);

    public bool IsEmpty => areas.Count == 0;

    public void Clear() => areas.Clear();

    public void Add(SKRectI area)
    {
        if (area.Width <= 0 || area.Height <= 0) return;
        for (int other; (other = ToJoin(area)) >= 0; areas.RemoveAt(other)) area = SKRectI.Union(area, areas[other]);
        areas.Add(area);
    }

    public bool Touches(SKRectI area)
    {
        foreach (var damaged in Areas)
            if (damaged.IntersectsWith(area)) return true;
        return false;
    }

    /// <summary>One that overlaps the area, or, when there are too many, the one that wastes least when joined with it.</summary>
    int ToJoin(SKRectI area)
    {
        var (best, least) = (-1, int.MaxValue);
        for (var i = 0; i < areas.Count; i++)
        {
            if (areas[i].IntersectsWith(area)) return i;
            var waste = Pixels(SKRectI.Union(area, areas[i])) - Pixels(areas[i]);
            if (waste < least) (best, least) = (i, waste);
        }
        return areas.Count < MostAreas ? -1 : best;
    }

    static int Pixels(SKRectI area) => area.Width * area.Height;
}
