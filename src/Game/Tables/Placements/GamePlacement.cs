namespace Tarvo.Game.Tables.Placements;

/// <summary>A point of the table to which cards and tiles move, and how they lie there.</summary>
public interface IGamePlacement
{
    /// <summary>With the offset. Setting it moves the point below that.</summary>
    Vector2 Position { get; set; }

    /// <summary>Added to the position; none by default.</summary>
    Vector2? OffSet { get; set; }
    float Scale { get; set; }

    /// <summary>In degrees; half a turn about y shows the back.</summary>
    Vector3 Rotation { get; set; }

    void SetActive(bool isActive);
    void ResetOffset();
}

/// <summary>Follows the middle of a rectangle, wherever that hangs below the table and whatever the window's size.</summary>
/// <param name="scale">Of what lies there, seen from the rectangle.</param>
public sealed class GamePlacement(UIRect pivot, float scale = 1) : IGamePlacement
{
    public UIRect Pivot { get; private set; } = pivot;

    public Vector2 Position
    {
        get => Table.WorldToPoint(Pivot.PointToWorld(Vector2.Zero)) + (OffSet ?? default);
        set => Pivot.WorldPosition += Table.PointToWorld(value) - Pivot.PointToWorld(Vector2.Zero);
    }

    public Vector2? OffSet { get; set; }
    public float Scale { get => scale * Pivot.Scale.X; set => Pivot.Scale = new(value / scale, value / scale, 1); }
    public Vector3 Rotation { get => Pivot.Rotation; set => Pivot.Rotation = value; }

    UIRect Table => TablePlane.Of(Pivot.Object);

    public void SetPivot(UIRect pivot) => Pivot = pivot;
    public void SetActive(bool isActive) => Pivot.Object.SetActive(isActive);
    public void ResetOffset() => OffSet = null;
}

/// <summary>A point that is only stored.</summary>
public sealed class VirtualGamePlacement(Vector2 position, float scale = 1, Vector3 rotation = default) : IGamePlacement
{
    public Vector2 Position { get => position + (OffSet ?? default); set => position = value; }
    public Vector2? OffSet { get; set; }
    public float Scale { get; set; } = scale;
    public Vector3 Rotation { get; set; } = rotation;

    public void SetActive(bool isActive) => GameEngine.Current.Log.Error("You cannot use SetAvtive on VirtualGamePlacement.");
    public void ResetOffset() => GameEngine.Current.Log.Error("You cannot use ResetOffset on VirtualGamePlacement.");
}
