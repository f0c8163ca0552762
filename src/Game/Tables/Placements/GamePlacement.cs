namespace Tarvo.Game.Tables.Placements;

/// <summary>A point of the table to which cards and tiles move, and how they lie there.</summary>
public interface IGamePlacement
{
    Vector2 Position { get; }
    float Scale { get; }

    /// <summary>In degrees; half a turn about y shows the back.</summary>
    Vector3 Rotation { get; }
}

/// <summary>Follows the middle of a rectangle, wherever that hangs below the table and whatever the window's size.</summary>
public sealed class GamePlacement(UIRect pivot, float scale = 1) : IGamePlacement
{
    public UIRect Pivot => pivot;
    public Vector2 Position => TablePlane.Of(pivot.Object).WorldToPoint(pivot.PointToWorld(Vector2.Zero));
    public float Scale => scale;
    public Vector3 Rotation => default;
}

/// <summary>A point that is only stored.</summary>
public sealed record VirtualGamePlacement(Vector2 Position, float Scale = 1, Vector3 Rotation = default) : IGamePlacement;
