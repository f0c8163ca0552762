using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;
using Tarvo.Engine.Drawing;

namespace Tarvo.Engine.UI;

/// <summary>
/// Draws the interface and finds what is under a point. Children stand over their parents, later siblings over earlier ones.
/// </summary>
public sealed partial class Stage
{
    readonly GameEngine engine;
    readonly List<Canvas> sheets = [];

    /// <summary>The part of the window that is being drawn; none for all of it.</summary>
    Damage? drawnPart;

    internal Stage(GameEngine engine)
    {
        this.engine = engine;
        engine.Frame.Layout += Settle;
    }

    /// <summary>The pictures that marked-up texts may use, by name. One whose name is a symbol stands for it in every text.</summary>
    public Dictionary<string, SmallPicture> SmallPictures { get; } = [];

    /// <summary>All canvases that were ever active, in no order.</summary>
    internal List<Canvas> Canvases { get; } = [];

    /// <summary>Draws everything that is active. The canvas must have the size of the <see cref="Screen"/> in pixels.</summary>
    public void Draw(Painter painter) => DrawPart(painter, null);

    /// <summary>May leave out what lies outside of the damage; the canvas has to be clipped to it.</summary>
    internal void DrawPart(Painter painter, Damage? damage)
    {
        drawnPart = damage;
        if (damage != null) MarkWay(damage);
        SortSheets();
        var next = 0;
        for (; next < sheets.Count && sheets[next].Order < 0; next++) DrawSheet(sheets[next].Object, painter);
        DrawSheet(engine.Root, painter);
        for (; next < sheets.Count; next++) DrawSheet(sheets[next].Object, painter);
        painter.Canvas.ResetMatrix();
    }

    /// <summary>Fills the list with the objects under a point, topmost first.</summary>
    public void FindHits(Vector2 place, List<SceneObject> hits)
    {
        hits.Clear();
        SortSheets();
        var next = sheets.Count - 1;
        for (; next >= 0 && sheets[next].Order >= 0; next--) HitSheet(sheets[next].Object, place, hits);
        HitSheet(engine.Root, place, hits);
        for (; next >= 0; next--) HitSheet(sheets[next].Object, place, hits);
    }

    /// <summary>Lists the canvases from back to front.</summary>
    void SortSheets()
    {
        sheets.Clear();
        foreach (var canvas in Canvases)
        {
            if (!canvas.Enabled || !canvas.Object.IsDrawn) continue;
            var at = sheets.Count;
            while (at > 0 && IsBehind(canvas, sheets[at - 1])) at--;
            sheets.Insert(at, canvas);
        }
    }

    static bool IsBehind(Canvas canvas, Canvas other) =>
        canvas.Order == other.Order ? IsEarlier(canvas.Object, other.Object) : canvas.Order < other.Order;

    static bool IsEarlier(SceneObject one, SceneObject other)
    {
        int depth = Depth(one), otherDepth = Depth(other);
        var isDeeper = depth > otherDepth;
        for (; depth > otherDepth; depth--) one = one.Parent!;
        for (; otherDepth > depth; otherDepth--) other = other.Parent!;
        if (one == other) return !isDeeper;
        for (; one.Parent != other.Parent; one = one.Parent!, other = other.Parent!) { }
        return one.SiblingIndex < other.SiblingIndex;

        static int Depth(SceneObject at)
        {
            var depth = 0;
            for (; at.Parent is { } parent; at = parent) depth++;
            return depth;
        }
    }

    void DrawSheet(SceneObject sheet, Painter painter)
    {
        var alpha = OpacityGroup.Above(sheet.Parent).Alpha;
        if (alpha == 0) return;
        var (start, opacity) = (painter.Canvas.SaveCount, painter.Opacity);
        Fade(sheet, alpha, painter);
        Draw(sheet, painter, isSheet: true);
        painter.Canvas.RestoreToCount(start);
        painter.Opacity = opacity;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Draw(SceneObject at, Painter painter, bool isSheet = false)
    {
        if (!at.ActiveSelf && !at.Lingers || drawnPart != null && at.DamageSurvey != survey) return;
        OpacityGroup? group = null;
        Clip? clip = null;
        var (isSeen, lightness) = (false, painter.Lightness);
        foreach (var component in at.ComponentArray)
        {
            if (!component.Enabled) continue;
            switch (component)
            {
                case Graphic: isSeen = true; break;
                case OpacityGroup found: group = found; break;
                case Clip found: clip = found; break;
                case Control { Lightness: > 0 } control: lightness = control.Lightness; break;
                case Canvas when !isSheet: return;
            }
        }
        if (group is { Alpha: 0 }) return;

        var canvas = painter.Canvas;
        var (start, outer) = (canvas.SaveCount, (painter.Opacity, painter.Lightness));
        painter.Lightness = lightness;
        if (group != null) Fade(at, group.Alpha, painter);
        if (isSeen) DrawGraphics(at, painter);
        if (at.ChildArray.Length > 0) DrawChildren(at, clip, painter);
        if (canvas.SaveCount != start) canvas.RestoreToCount(start);
        (painter.Opacity, painter.Lightness) = outer;
    }

    void DrawChildren(SceneObject at, Clip? clip, Painter painter)
    {
        if (clip != null)
        {
            painter.Save();
            painter.Canvas.SetMatrix(ToPixels(at.Rect));
            painter.SteadyScale = at.Rect.SteadyScale;
            painter.Clip(at.Rect.Size.ToArea(), Math.Min(clip.Corner, Math.Min(at.Rect.Width, at.Rect.Height) / 2));
        }
        foreach (var child in at.ChildArray) Draw(child, painter);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void DrawGraphics(SceneObject at, Painter painter)
    {
        foreach (var component in at.ComponentArray)
        {
            if (component is not Graphic { Enabled: true } graphic) continue;
            if (drawnPart?.Touches(graphic.Footprint.Pixels) == false) continue;
            painter.Canvas.SetMatrix(ToPixels(at.Rect));
            graphic.Paint(painter);
            if (at.Rect.SteadyScale == null) at.LooksDifferent(); // it becomes sharp as soon as it keeps its size
        }
    }

    /// <summary>Has all that is drawn next fade as one picture.</summary>
    void Fade(SceneObject from, float alpha, Painter painter)
    {
        if (alpha == 1) return;
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        if (Reach(from, ref min, ref max) < 2)
        {
            // One picture alone needs no second one to fade in.
            painter.Opacity *= alpha;
            return;
        }
        Vector2 upperLeft = engine.Screen.ToPixels(new(min.X, max.Y)), lowerRight = engine.Screen.ToPixels(new(max.X, min.Y));
        painter.Save();
        painter.Canvas.ResetMatrix();
        painter.Clip(new SKRect(upperLeft.X, upperLeft.Y, lowerRight.X, lowerRight.Y)); // a small layer costs less
        painter.Fade(alpha);
    }

    /// <summary>Counts the graphics from an object down and widens the area to all that they draw.</summary>
    static int Reach(SceneObject from, ref Vector2 min, ref Vector2 max)
    {
        if (!from.ActiveSelf && !from.Lingers) return 0;
        var count = 0;
        foreach (var component in from.ComponentArray)
        {
            if (component is HitArea || component is not Graphic { Enabled: true } graphic) continue;
            count++;
            var corners = from.Rect.WorldCorners;
            ref readonly var m = ref from.Rect.ToWorldMatrix;
            var overhang = graphic.Overhang * new Vector2(MathF.Abs(m.M11) + MathF.Abs(m.M21), MathF.Abs(m.M12) + MathF.Abs(m.M22));
            min = Vector2.Min(min, corners.Min - overhang);
            max = Vector2.Max(max, corners.Max + overhang);
        }
        foreach (var child in from.ChildArray) count += Reach(child, ref min, ref max);
        return count;
    }

    /// <summary>From units, counted downward from the rectangle's upper left corner, to pixels.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    SKMatrix ToPixels(UIRect rect)
    {
        ref readonly var m = ref rect.ToWorldMatrix;
        var scale = engine.Screen.PixelsPerUnit;
        var corner = engine.Screen.ToPixels(rect.ToWorld(new(rect.Min.X, rect.Max.Y)));
        return new(m.M11 * scale, -m.M21 * scale, corner.X, -m.M12 * scale, m.M22 * scale, corner.Y, 0, 0, 1);
    }

    static void HitSheet(SceneObject sheet, Vector2 place, List<SceneObject> hits)
    {
        if (sheet.ActiveInHierarchy && OpacityGroup.Above(sheet.Parent).BlocksHits) Hit(sheet, place, hits, isSheet: true);
    }

    static void Hit(SceneObject at, Vector2 place, List<SceneObject> hits, bool isSheet = false)
    {
        if (!at.ActiveSelf) return;
        bool isInside = true, isHit = false;
        foreach (var component in at.ComponentArray)
        {
            if (!component.Enabled) continue;
            switch (component)
            {
                case Graphic { TakesHits: true } graphic: isHit = isHit || graphic.Contains(place); break;
                case OpacityGroup { BlocksHits: false }: return;
                case Clip clip: isInside = isInside && clip.Contains(place); break;
                case Canvas when !isSheet: return;
            }
        }
        if (isInside)
        {
            var children = at.ChildArray;
            for (var i = children.Length - 1; i >= 0; i--) Hit(children[i], place, hits);
        }
        if (isHit) hits.Add(at);
    }
}
