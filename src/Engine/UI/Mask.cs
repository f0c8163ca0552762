using System.Numerics;

namespace Tarvo.Engine.UI;

/// <summary>
/// Shows what is below this object only where its own graphics draw, or with <see cref="Inverse"/> only where they don't:
/// a shade over everything with a hole in it.
/// </summary>
public sealed class Mask : Component
{
    /// <summary>Whether the shape is a hole.</summary>
    public bool Inverse { get; set => Change(ref field, value); }

    /// <summary>Whether the shape is drawn itself, under what it cuts.</summary>
    public bool ShowsShape { get; set => Change(ref field, value); }

    internal bool Contains(Vector2 world)
    {
        foreach (var component in Object.ComponentArray)
            if (component is Graphic { Enabled: true } graphic && graphic.Contains(world)) return !Inverse;
        return Inverse;
    }
}
