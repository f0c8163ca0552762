using System.Numerics;

namespace Tarvo.Engine.UI;

/// <summary>A value between two ends, set by dragging or by a press on the track.</summary>
public sealed class Slider : Control, IDrag
{
    float value;

    /// <summary>Told with the new value.</summary>
    public event Action<float>? Changed;

    /// <summary>The value at the low end. A value that no longer lies between the ends moves to one.</summary>
    public float Least { get; set => SetLimit(ref field, value); }

    /// <summary>The value at the high end.</summary>
    public float Most { get; set => SetLimit(ref field, value); } = 1;

    /// <summary>The distance between two values that can be chosen; 0 allows all.</summary>
    public float Step { get; set => SetLimit(ref field, value); }

    /// <summary>Reaches from the low end to the value. Its parent is the track.</summary>
    public UIRect? Fill { get; set { field = value; Show(); } }

    /// <summary>Stands at the value. Its parent is the track.</summary>
    public UIRect? Handle { get; set { field = value; Show(); } }

    /// <summary>Setting it tells <see cref="Changed"/>.</summary>
    public float Value { get => value; set => Set(value); }

    /// <summary>The value as a share of the way between the ends.</summary>
    public float Share => Most > Least ? (value - Least) / (Most - Least) : 0;

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        Follow(e);
    }

    public void OnDrag(PointerEvent e) => Follow(e);

    void Follow(PointerEvent e)
    {
        if (!IsPressed) return;
        var track = (Handle ?? Fill)?.Parent ?? Rect;
        var share = (track.ToLocal(e.Position).X - track.Min.X) / track.Size.X;
        if (float.IsFinite(share)) Value = Least + share * (Most - Least);
    }

    void SetLimit(ref float limit, float to)
    {
        limit = to;
        Set(value);
        Show();
    }

    void Set(float to)
    {
        if (Step > 0) to = Least + MathF.Round((to - Least) / Step) * Step;
        to = Math.Clamp(to, Least, Math.Max(Least, Most));
        if (to == value) return;
        value = to;
        Show();
        TellState();
        Changed?.Invoke(value);
    }

    void Show()
    {
        if (Fill != null) (Fill.AnchorMin, Fill.AnchorMax) = (Vector2.Zero, new Vector2(Share, 1));
        if (Handle != null) Handle.AnchorMin = Handle.AnchorMax = new Vector2(Share, 0.5f);
    }
}
