using System.Numerics;

namespace Tarvo.Engine.UI;

/// <summary>The four corners of a rectangle on the screen, named as they are before it is turned.</summary>
public readonly record struct Quad(Vector2 LowerLeft, Vector2 UpperLeft, Vector2 UpperRight, Vector2 LowerRight)
{
    /// <summary>Clockwise from the lower left one.</summary>
    public Vector2 this[int index] => index switch
    {
        0 => LowerLeft,
        1 => UpperLeft,
        2 => UpperRight,
        3 => LowerRight,
        _ => throw new ArgumentOutOfRangeException(nameof(index), index, "A rectangle has the corners 0 to 3"),
    };

    /// <summary>Where its diagonals meet.</summary>
    public Vector2 Middle => (LowerLeft + UpperRight) / 2;

    /// <summary>The smallest x and y of all corners.</summary>
    public Vector2 Min => Vector2.Min(Vector2.Min(LowerLeft, UpperLeft), Vector2.Min(UpperRight, LowerRight));

    /// <summary>The largest x and y of all corners.</summary>
    public Vector2 Max => Vector2.Max(Vector2.Max(LowerLeft, UpperLeft), Vector2.Max(UpperRight, LowerRight));
}
