using System.Numerics;

namespace Tarvo.Engine.UI;

/// <summary>A value between two ends, set by dragging or by a press on the track.</summary>
public sealed class Slider : Control, IDrag
{
    float value;

    /// <summary>Told with the new value.</summary>
    public event Action<float>? Changed;

    /// <summary>Told when the player lets go.</summary>
    public event Action<float>? Finished;

    /// <summary>The value at the low end. A value that no longer lies between the ends moves to one.</summary>
    public float Least { get; set => SetLimit(ref field, value); }

    /// <summary>The value at the high end.</summary>
    public float Most { get; set => SetLimit(ref field, value); } = 1;

    /// <summary>The distance between two values that can be chosen; 0 allows all.</summary>
    public float Step { get; set => SetLimit(ref field, value); }

    /// <summary>Whether it goes from the bottom to the top instead of from left to right.</summary>
    public bool IsVertical { get; set; }

    /// <summary>Reaches from the low end to the value. Its parent is the track.</summary>
    public UIRect? Fill { get; set { field = value; Show(); } }

    /// <summary>Stands at the value. Its parent is the track.</summary>
    public UIRect? Handle { get; set { field = value; Show(); } }

    /// <summary>Setting it tells <see cref="Changed"/>.</summary>
    public float Value { get => value; set => Set(value, isTold: true); }

    /// <summary>The value as a share of the way between the ends.</summary>
    public float Share => Most > Least ? (value - Least) / (Most - Least) : 0;

    /// <summary>Changes the value without telling <see cref="Changed"/>.</summary>
    public void SetQuietly(float value) => Set(value, isTold: false);

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        Follow(e);
    }

    public override void OnPointerUp(PointerEvent e)
    {
        var wasPressed = IsPressed;
        base.OnPointerUp(e);
        if (wasPressed) Finished?.Invoke(value);
    }

    public void OnDrag(PointerEvent e) => Follow(e);

    void Follow(PointerEvent e)
    {
        if (!IsPressed) return;
        var track = (Handle ?? Fill)?.Parent ?? Rect;
        var place = (track.ToLocal(e.Position) - track.Min) / track.Size;
        var share = IsVertical ? place.Y : place.X;
        if (float.IsFinite(share)) Value = Least + share * (Most - Least);
    }

    void SetLimit(ref float limit, float to)
    {
        limit = to;
        Set(value, isTold: true);
        Show();
    }

    void Set(float to, bool isTold)
    {
        if (Step > 0) to = Least + MathF.Round((to - Least) / Step) * Step;
        to = Math.Clamp(to, Least, Math.Max(Least, Most));
        if (to == value) return;
        value = to;
        Show();
        TellState();
        if (isTold) Changed?.Invoke(value);
    }

    void Show()
    {
        var along = IsVertical ? Vector2.UnitY : Vector2.UnitX;
        var across = Vector2.One - along;
        if (Fill != null) (Fill.AnchorMin, Fill.AnchorMax) = (Vector2.Zero, along * Share + across);
        if (Handle != null) (Handle.AnchorMin, Handle.AnchorMax) = (along * Share + across / 2, along * Share + across / 2);
    }
}
