namespace Tarvo.Game.Tables.Placements;

/// <summary>Places at a table count from the middle of a rectangle, with y upward: as a card's own position does.</summary>
public static class TablePlane
{
    /// <summary>The table on which an object lies; outside of any table, its parent.</summary>
    public static UIRect Of(SceneObject target) => target.InParents<GameInspectorElements>()?.Rect ?? target.Rect.Parent!;

    public static Vector2 PointToWorld(this UIRect plane, Vector2 point) => plane.ToWorld(plane.Min + plane.Size / 2 + point);

    public static Vector2 WorldToPoint(this UIRect plane, Vector2 world) => plane.ToLocal(world) - plane.Min - plane.Size / 2;
}
