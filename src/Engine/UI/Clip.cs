using System.Numerics;

namespace Tarvo.Engine.UI;

/// <summary>Cuts off what is drawn and hit below this object where it leaves the rectangle.</summary>
public sealed class Clip : Component
{
    /// <summary>Radius of the corners in units; half the size or more makes a circle.</summary>
    public float Corner { get; set => Change(ref field, value); }

    internal bool Contains(Vector2 world) => Rect.Contains(world, Corner);
}
