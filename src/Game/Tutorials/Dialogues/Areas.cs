using SkiaSharp;

namespace Tarvo.Game.Tutorials.Dialogues;

/// <summary>Geometry of the overlay. Its areas count from its middle, y upward.</summary>
static class Areas
{
    public static Area Around(Vector2 middle, Vector2 size) => new(middle - size / 2, middle + size / 2);

    /// <summary>What the active ones of some parts cover together; none when none is active.</summary>
    public static Area? AreaOf(this UIRect overlay, ReadOnlySpan<UIRect> parts)
    {
        Area? all = null;
        foreach (var part in parts)
        {
            if (!part.Object.IsAlive() || !part.Object.ActiveInHierarchy) continue;
            var corners = part.WorldCorners;
            var area = new Area(overlay.ToLocal(corners.Min), overlay.ToLocal(corners.Max));
            all = all?.With(area) ?? area;
        }
        return all;
    }

    extension(Area area)
    {
        public Vector2 Middle => (area.Min + area.Max) / 2;

        public Area Grown(float margin) => new(area.Min - new Vector2(margin), area.Max + new Vector2(margin));

        public Area With(Area other) => new(Vector2.Min(area.Min, other.Min), Vector2.Max(area.Max, other.Max));

        public float DistanceTo(Vector2 point) => Vector2.Distance(point, Vector2.Clamp(point, area.Min, area.Max));

        /// <summary>The square units that both cover.</summary>
        public float Shared(Area other)
        {
            var size = Vector2.Min(area.Max, other.Max) - Vector2.Max(area.Min, other.Min);
            return size is { X: > 0, Y: > 0 } ? size.X * size.Y : 0;
        }

        public float Shared(List<Area> others)
        {
            var sum = 0f;
            foreach (var other in others) sum += area.Shared(other);
            return sum;
        }

        /// <summary>As a graphic that fills the overlay draws it.</summary>
        public SKRect Drawn(Vector2 room) =>
            new(room.X / 2 + area.Min.X, room.Y / 2 - area.Max.Y, room.X / 2 + area.Max.X, room.Y / 2 - area.Min.Y);
    }
}
