using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Reflection;
using Material.Icons;
using SkiaSharp;

namespace Tarvo.Engine.Drawing;

/// <summary>
/// The library keeps its 7,000 outlines in one switch, and compiling that would hold up the login screen for four frames.
/// So the text is looked up where the switch would jump to. A test compares every icon with what the library says.
/// </summary>
public static class IconPaths
{
    /// <summary>Icons are drawn in a square of this many parts.</summary>
    internal const float Parts = 24;

    // The method begins with: load the argument, switch, the number of cases. Their distances from the table's end follow.
    const int NumberOfCases = 2, Table = NumberOfCases + sizeof(int);

    static readonly MethodInfo method = typeof(MaterialIconDataProvider).GetMethod(nameof(MaterialIconDataProvider.ProvideData))!;
    static readonly byte[] code = method.GetMethodBody()!.GetILAsByteArray()!;

    static readonly ConcurrentDictionary<MaterialIconKind, float> airs = [];

    /// <summary>How far from the left side of its square an icon begins, as a share of that side.</summary>
    public static float AirBefore(MaterialIconKind icon) => airs.GetOrAdd(icon, static icon =>
    {
        using var outline = SKPath.ParseSvgPathData(Of(icon));
        return outline.TightBounds.Left / Parts;
    });

    /// <summary>As an SVG path in a square of <see cref="Parts"/>.</summary>
    public static string Of(MaterialIconKind icon)
    {
        var loadText = Table + sizeof(int) * NumberAt(NumberOfCases) + NumberAt(Table + sizeof(int) * (int)icon);
        return method.Module.ResolveString(NumberAt(loadText + 1));
    }

    static int NumberAt(int place) => BinaryPrimitives.ReadInt32LittleEndian(code.AsSpan(place));
}
