using System.Numerics;

namespace Tarvo.Engine.UI;

/// <summary>
/// Where an object stands on the interface. Units are those of a 1920 x 1080 screen and y grows upward;
/// world coordinates start at the window's lower left corner. Results are kept until something above changes.
/// </summary>
public sealed class UIRect
{
    internal const float DefaultSize = 100;

    static readonly Vector2 middle = new(0.5f);

    readonly SceneObject owner;
    Vector2 anchorMin = middle, anchorMax = middle, pivot = middle, position, sizeDelta = new(DefaultSize);
    Vector3 scale = Vector3.One, rotation;

    // A stale rectangle has only stale ones below it, so marking may stop at the first one that is stale.
    bool sizeStale = true, placeStale = true;
    Vector2 size;
    Matrix4x4 toWorld;
    int scaledIn = -1;

    internal UIRect(SceneObject owner) => this.owner = owner;

    /// <summary>The object whose place this is.</summary>
    public SceneObject Object => owner;

    /// <summary>The parent's rectangle; none for the root.</summary>
    public UIRect? Parent => owner.Parent?.Rect;

    /// <summary>Lower left anchor, as a share of the parent's size.</summary>
    public Vector2 AnchorMin { get => anchorMin; set { if (Change(ref anchorMin, value)) SizeChanged(); } }

    /// <summary>Upper right anchor, as a share of the parent's size.</summary>
    public Vector2 AnchorMax { get => anchorMax; set { if (Change(ref anchorMax, value)) SizeChanged(); } }

    /// <summary>The point that is positioned, turned and scaled about, as a share of the own size.</summary>
    public Vector2 Pivot { get => pivot; set { if (Change(ref pivot, value)) PlaceChanged(); } }

    /// <summary>The pivot's place, seen from the anchors.</summary>
    public Vector2 Position { get => position; set { if (Change(ref position, value)) PlaceChanged(); } }

    /// <summary>What the size has beyond the room between the anchors. Once it is set, the size no longer follows the content.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set
        {
            if (!StretchesX) OwnWidth = value.X;
            if (!StretchesY) OwnHeight = value.Y;
            if (Change(ref sizeDelta, value)) SizeChanged();
        }
    }

    /// <summary>Own scale; a negative one mirrors. Things are flat: z has no effect.</summary>
    public Vector3 Scale { get => scale; set { if (Change(ref scale, value)) ScaleChanged(); } }

    /// <summary>Degrees about x and y (tilting foreshortens, half a turn mirrors) and z (counter-clockwise).</summary>
    public Vector3 Rotation { get => rotation; set { if (Change(ref rotation, value)) PlaceChanged(); } }

    /// <summary>The size that anchors and size delta give. Setting it leaves the anchors alone.</summary>
    public Vector2 Size
    {
        get
        {
            if (sizeStale)
            {
                size = StretchedSize + sizeDelta;
                sizeStale = false;
            }
            return size;
        }
        set => SizeDelta = value - StretchedSize;
    }

    public float Width
    {
        get => Size.X;
        set
        {
            OwnWidth = value;
            LayOut(new(value, Size.Y));
        }
    }

    public float Height
    {
        get => Size.Y;
        set
        {
            OwnHeight = value;
            LayOut(new(Size.X, value));
        }
    }

    /// <summary>Whether code has given it a width, which then doesn't follow its content.</summary>
    public bool HasOwnWidth => OwnWidth != null;
    public bool HasOwnHeight => OwnHeight != null;

    /// <summary>The lower left corner, seen from the pivot.</summary>
    public Vector2 Min => -pivot * Size;

    /// <summary>The upper right corner, seen from the pivot.</summary>
    public Vector2 Max => (Vector2.One - pivot) * Size;

    /// <summary>The pivot's place, seen from the parent's pivot.</summary>
    public Vector2 LocalPosition
    {
        get => AnchorPoint + position;
        set => Position = value - AnchorPoint;
    }

    /// <summary>The pivot's place on the screen.</summary>
    public Vector2 WorldPosition
    {
        get => new(ToWorldMatrix.M41, ToWorldMatrix.M42);
        set => LocalPosition = Parent is { } parent ? parent.ToLocal(value) : value;
    }

    /// <summary>The four corners on the screen.</summary>
    public Quad WorldCorners
    {
        get
        {
            Vector2 min = Min, max = Max;
            return new(ToWorld(min), ToWorld(new(min.X, max.Y)), ToWorld(max), ToWorld(new(max.X, min.Y)));
        }
    }

    /// <summary>A point seen from the pivot, on the screen.</summary>
    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, ToWorldMatrix);

    /// <summary>
    /// The point of this rectangle's plane that is seen at a point of the screen; not a number when it is seen from its edge.
    /// </summary>
    public Vector2 ToLocal(Vector2 world)
    {
        // The plane is looked at along z: solve for x and y on it.
        ref readonly var m = ref ToWorldMatrix;
        var area = m.M11 * m.M22 - m.M12 * m.M21;
        if (MathF.Abs(area) < 1e-9f) return new(float.NaN);
        float x = world.X - m.M41, y = world.Y - m.M42;
        return new((x * m.M22 - y * m.M21) / area, (y * m.M11 - x * m.M12) / area);
    }

    /// <summary>Whether a point of the screen lies in this rectangle, which may have round corners.</summary>
    public bool Contains(Vector2 world, float corner = 0)
    {
        var half = Size / 2;
        var away = Vector2.Abs(ToLocal(world) - (Min + half));
        if (!(away.X <= half.X && away.Y <= half.Y)) return false;
        corner = Math.Min(corner, Math.Min(half.X, half.Y));
        var beyond = Vector2.Max(Vector2.Zero, away - half + new Vector2(corner));
        return beyond.LengthSquared() <= corner * corner;
    }

    /// <summary>What the layout has to remember about this rectangle.</summary>
    internal Settling Settling;

    /// <summary>The size that code gave it, whatever a layout has made of it since.</summary>
    internal float? OwnWidth, OwnHeight;

    internal bool StretchesX => anchorMin.X != anchorMax.X;
    internal bool StretchesY => anchorMin.Y != anchorMax.Y;

    /// <summary>Sets a size that comes from a layout: it changes nothing about the size that code gave the rectangle.</summary>
    internal void LayOut(Vector2 size)
    {
        if (Change(ref sizeDelta, size - StretchedSize)) SizeChanged();
    }

    internal ref readonly Matrix4x4 ToWorldMatrix
    {
        get
        {
            if (!placeStale) return ref toWorld;
            toWorld = rotation == Vector3.Zero ? Matrix4x4.Identity : Turn(rotation);
            toWorld.M11 *= scale.X; toWorld.M12 *= scale.X; toWorld.M13 *= scale.X;
            toWorld.M21 *= scale.Y; toWorld.M22 *= scale.Y; toWorld.M23 *= scale.Y;
            // Depth follows width and height, so that what is tilted below keeps its angles.
            var depth = (MathF.Abs(scale.X) + MathF.Abs(scale.Y)) / 2;
            toWorld.M31 *= depth; toWorld.M32 *= depth; toWorld.M33 *= depth;
            var place = LocalPosition;
            toWorld.M41 = place.X; toWorld.M42 = place.Y;
            if (Parent is { } parent) toWorld *= parent.ToWorldMatrix;
            placeStale = false;
            return ref toWorld;
        }
    }

    /// <summary>How many pixels a unit has here; none if that has changed in this frame, and may change again in the next one.</summary>
    internal float? SteadyScale
    {
        get
        {
            var zoom = MathF.Abs(ToWorldMatrix.M11);
            var frame = owner.Engine.Time.Frame;
            for (var at = this; at != null && zoom != 1; at = at.Parent)
                if (at.scaledIn == frame) return null;
            return zoom * owner.Engine.Screen.PixelsPerUnit;
        }
    }

    Vector2 StretchedSize => Parent is { } parent ? (anchorMax - anchorMin) * parent.Size : Vector2.Zero;

    /// <summary>The point between the anchors that the position counts from, seen from the parent's pivot.</summary>
    Vector2 AnchorPoint => Parent is { } parent
        ? (anchorMin + (anchorMax - anchorMin) * pivot - parent.pivot) * parent.Size
        : Vector2.Zero;

    static bool Change<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value)) return false;
        field = value;
        return true;
    }

    void SizeChanged()
    {
        StaleSize();
        PlaceChanged();
    }

    void StaleSize()
    {
        if (sizeStale) return;
        // While the size is stale nobody has read it, so nobody needs to hear of another change.
        owner.Engine.Stage.WillResize(this, size);
        sizeStale = true;
        foreach (var child in owner.ChildArray)
            if (child.Rect.anchorMin != child.Rect.anchorMax) child.Rect.StaleSize();
    }

    void ScaleChanged()
    {
        scaledIn = owner.Engine.Time.Frame;
        PlaceChanged();
    }

    void PlaceChanged()
    {
        owner.LooksDifferent();
        StalePlace();
    }

    void StalePlace()
    {
        if (placeStale) return;
        placeStale = true;
        foreach (var child in owner.ChildArray) child.Rect.StalePlace();
    }

    /// <summary>Called once the object has its new parent. With <paramref name="place"/> it stays where it was seen.</summary>
    internal void ParentChanged(Placement? place)
    {
        SizeChanged();
        if (place is not { } before) return;
        LayOut(before.Size);
        var parent = Parent?.ToWorldMatrix ?? Matrix4x4.Identity;
        if (!Matrix4x4.Invert(parent, out var fromParent)) return;
        (Scale, Rotation) = Split(before.ToWorld * fromParent);
        WorldPosition = new(before.ToWorld.M41, before.ToWorld.M42);
    }

    /// <summary>What <see cref="ParentChanged"/> needs to know of the time before.</summary>
    internal readonly record struct Placement(Matrix4x4 ToWorld, Vector2 Size);

    internal Placement Now => new(ToWorldMatrix, Size);

    static Matrix4x4 Turn(Vector3 degrees)
    {
        const float radians = MathF.PI / 180;
        return Matrix4x4.CreateFromYawPitchRoll(degrees.Y * radians, degrees.X * radians, degrees.Z * radians);
    }

    static (Vector3 Scale, Vector3 Rotation) Split(Matrix4x4 m)
    {
        Vector3 x = new(m.M11, m.M12, m.M13), y = new(m.M21, m.M22, m.M23);
        var scale = new Vector3(x.Length(), y.Length(), 1);
        if (scale.X == 0 || scale.Y == 0) return (scale, Vector3.Zero);
        if (m.GetDeterminant() < 0) scale.X = -scale.X;
        x /= scale.X;
        y /= scale.Y;
        var z = Vector3.Cross(x, y);

        const float degrees = 180 / MathF.PI;
        var tilt = MathF.Asin(Math.Clamp(-z.Y, -1, 1));
        // Seen along its edge, turns about y and z are the same: all of it is given to z.
        return MathF.Abs(z.Y) > 0.99999f
            ? (scale, new Vector3(tilt, 0, MathF.Atan2(-y.X, x.X)) * degrees)
            : (scale, new Vector3(tilt, MathF.Atan2(z.X, z.Z), MathF.Atan2(x.Y, y.Y)) * degrees);
    }
}
