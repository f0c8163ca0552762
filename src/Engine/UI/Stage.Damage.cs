using System.Numerics;
using SkiaSharp;
using Tarvo.Engine.Drawing;

namespace Tarvo.Engine.UI;

public partial class Stage
{
    /// <summary>Smooth edges, and pictures that snap to whole pixels, reach this many pixels further.</summary>
    const float Fringe = 3;

    List<Graphic> shown = [], shownBefore = [];
    int survey;

    /// <summary>Finds where the next frame differs from the one for which this was last called.</summary>
    internal void FindDamage(Painter painter, Damage damage)
    {
        damage.Clear();
        (shownBefore, shown) = (shown, shownBefore);
        shown.Clear();
        survey++;
        if (engine.Root.IsDamaged) damage.Add(Window);
        Survey(engine.Root, Window, isDamaged: false, painter, damage);
        foreach (var graphic in shownBefore)
            if (graphic.Footprint.Survey != survey) damage.Add(graphic.Footprint.Pixels);
    }

    /// <summary>Marks the objects with graphics in the damage and all above them: the others needn't be visited to draw it.</summary>
    void MarkWay(Damage damage)
    {
        foreach (var graphic in shown)
        {
            if (!damage.Touches(graphic.Footprint.Pixels)) continue;
            for (var at = graphic.Object; at != null && at.DamageSurvey != survey; at = at.Parent) at.DamageSurvey = survey;
        }
    }

    SKRectI Window => SKRectI.Create(engine.Screen.PixelWidth, engine.Screen.PixelHeight);

    void Survey(SceneObject at, SKRectI clip, bool isDamaged, Painter painter, Damage damage)
    {
        if (!at.ActiveSelf && !at.Lingers) return;
        isDamaged |= at.IsDamaged;
        at.IsDamaged = false;
        var isClipping = false;
        foreach (var component in at.ComponentArray)
        {
            if (!component.Enabled) continue;
            if (component is OpacityGroup { Alpha: 0 }) return;
            if (component is Canvas) clip = Window;
            isClipping |= component is Clip;
        }
        foreach (var component in at.ComponentArray)
            if (component is Graphic { Enabled: true } graphic) Survey(graphic, clip, isDamaged, painter, damage);
        if (isClipping) clip = PixelsOf(at.Rect, at.Rect.Size.ToArea(), clip);
        foreach (var child in at.ChildArray) Survey(child, clip, isDamaged, painter, damage);
    }

    void Survey(Graphic graphic, SKRectI clip, bool isDamaged, Painter painter, Damage damage)
    {
        ref var print = ref graphic.Footprint;
        var wasShown = print.Survey == survey - 1;
        print.Survey = survey;
        shown.Add(graphic);
        if (print.ChangesAt <= engine.Time.Now) (print.IsChanged, print.ChangesAt) = (true, double.PositiveInfinity);
        engine.RedrawAt(print.ChangesAt);
        if (wasShown && !isDamaged && !print.IsChanged) return;

        if (wasShown) damage.Add(print.Pixels);
        if (!wasShown || print.IsChanged || print.Size != graphic.Rect.Size)
        {
            (print.IsChanged, print.Size) = (false, graphic.Rect.Size);
            print.Bounds = graphic.Bounds ?? TryOut(graphic, painter);
        }
        print.Pixels = PixelsOf(graphic.Rect, print.Bounds, clip);
        damage.Add(print.Pixels);
    }

    /// <summary>Its rectangle, and whatever it draws beyond that.</summary>
    SKRect TryOut(Graphic graphic, Painter painter)
    {
        // In the scale that it has on the screen, so that the pictures made for it are those that the frame needs anyway.
        var place = ToPixels(graphic.Rect);
        Vector2 across = new(place.ScaleX, place.SkewY), down = new(place.SkewX, place.ScaleY);
        var scale = Math.Max(0.01f, Math.Max(across.Length(), down.Length()));
        var drawn = painter.BoundsOf(graphic, scale, static (graphic, painter) => graphic.Paint(painter));
        return SKRect.Union(drawn, graphic.Rect.Size.ToArea());
    }

    SKRectI PixelsOf(UIRect rect, SKRect area, SKRectI clip)
    {
        if (area.IsEmpty) return default;
        var pixels = SKRect.Intersect(ToPixels(rect).MapRect(area).Shrunk(-Fringe), clip);
        return SKRectI.Ceiling(pixels, outwards: true);
    }
}

/// <summary>Where a graphic was drawn.</summary>
struct Footprint()
{
    /// <summary>The last search for damage in which it could be seen.</summary>
    public int Survey = -1;

    /// <summary>It draws something else than it did then.</summary>
    public bool IsChanged;

    /// <summary>When a moving picture on it shows its next frame.</summary>
    public double ChangesAt = double.PositiveInfinity;

    /// <summary>What it draws on, in its own units, and the size of its rectangle for which that holds.</summary>
    public SKRect Bounds;
    public Vector2 Size;

    public SKRectI Pixels;
}
