using System.Numerics;

namespace Tarvo.Engine.UI;

/// <summary>Where an object is: 1920 x 1080 units, y upward, relative to the parent's rectangle.</summary>
public sealed class UIRect
{
    internal UIRect(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }
    public UIRect? Parent => Object.Parent?.Rect;

    public Vector2 AnchorMin { get; set => Change(ref field, value); } = new(0.5f);
    public Vector2 AnchorMax { get; set => Change(ref field, value); } = new(0.5f);
    public Vector2 Pivot { get; set => Change(ref field, value); } = new(0.5f);

    /// <summary>The pivot's distance from the anchors.</summary>
    public Vector2 Position { get; set => Change(ref field, value); }

    /// <summary>How much larger the rectangle is than the space between its anchors.</summary>
    public Vector2 SizeDelta { get; set => Change(ref field, value); } = new(100);
    public Vector3 Scale { get; set => Change(ref field, value); } = Vector3.One;

    /// <summary>Degrees about x, y and z.</summary>
    public Vector3 Rotation { get; set => Change(ref field, value); }

    public Vector2 Size => (AnchorMax - AnchorMin) * (Parent?.Size ?? new(1920, 1080)) + SizeDelta;

    /// <summary>Where the rectangle is on the screen, to give it the same place under another parent.</summary>
    internal Vector2 Place { get => Position; set => Position = value; }

    internal void ParentChanged() { }

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Object.Engine.Redraw();
        Object.Tell(Hooks.OnRectChanged);
    }
}
