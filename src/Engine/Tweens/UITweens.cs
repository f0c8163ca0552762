using System.Numerics;
using System.Runtime.Intrinsics;
using Tarvo.Engine.UI;

namespace Tarvo.Engine.Tweens;

/// <summary>Moves, sizes, turns, tints and fades what stands on the interface.</summary>
public static class UITweens
{
    /// <summary>Changes the position.</summary>
    public static Tween MoveTo(this UIRect rect, Vector2 to, double seconds) => Move(rect, seconds, Pack.LineTo(Pack.Of(to)));

    /// <summary>Moves only sideways, so that something else may move it up and down.</summary>
    public static Tween MoveXTo(this UIRect rect, float to, double seconds) =>
        Number(rect, () => rect.Position.X, x => rect.Position = rect.Position with { X = x }, to, seconds);

    /// <summary>Moves only up and down.</summary>
    public static Tween MoveYTo(this UIRect rect, float to, double seconds) =>
        Number(rect, () => rect.Position.Y, y => rect.Position = rect.Position with { Y = y }, to, seconds);

    /// <summary>Moves to a place on the screen, whatever the parent does meanwhile.</summary>
    public static Tween MoveToWorld(this UIRect rect, Vector2 to, double seconds) =>
        Vector(rect, () => rect.WorldPosition, place => rect.WorldPosition = place, to, seconds);

    /// <summary>Moves through all points, beginning where it is.</summary>
    /// <param name="onWaypoint">Told the index of each point as it is reached; none is skipped.</param>
    public static Tween MoveThrough(
        this UIRect rect, IReadOnlyList<Vector2> points, double seconds, bool smooth = true, Action<int>? onWaypoint = null)
    {
        TweenPath? path = null;
        var next = 0;
        var tween = Move(rect, seconds, (first, t) => Pack.Of((path ??= new([Pack.Vector2(first), .. points], smooth)).At(t)));
        if (onWaypoint == null) return tween;
        tween.Passed = share =>
        {
            while (next < points.Count && share >= path!.ShareOf(next + 1)) onWaypoint(next++);
        };
        return tween.OnStart(() => next = 0);
    }

    /// <summary>Hops to a place; each hop rises by a height.</summary>
    public static Tween JumpTo(this UIRect rect, Vector2 to, float height, int hops, double seconds)
    {
        var line = Pack.LineTo(Pack.Of(to));
        return Move(rect, seconds, (first, t) =>
        {
            var hop = t * hops % 1;
            return line(first, t) + Pack.Of(new Vector2(0, height * 4 * hop * (1 - hop)));
        });
    }

    /// <summary>Pushes it once and lets it swing back to its place.</summary>
    public static Tween PunchPosition(this UIRect rect, Vector2 push, double seconds, int swings = 10, float elasticity = 1) =>
        Move(rect, seconds, Punch(Pack.Of(push), swings, elasticity)).Ease(Ease.Linear);

    public static Tween ResizeTo(this UIRect rect, Vector2 to, double seconds) =>
        Vector(rect, () => rect.SizeDelta, size => rect.SizeDelta = size, to, seconds);

    /// <summary>Changes only the height.</summary>
    public static Tween HeightTo(this UIRect rect, float to, double seconds) =>
        Number(rect, () => rect.Height, height => rect.Height = height, to, seconds);

    /// <summary>Changes the scale of all sides.</summary>
    public static Tween ScaleTo(this UIRect rect, float to, double seconds) => rect.ScaleTo(new Vector3(to), seconds);

    /// <summary>Changes the scale of each side.</summary>
    public static Tween ScaleTo(this UIRect rect, Vector3 to, double seconds) => Scale(rect, seconds, Pack.LineTo(Pack.Of(to)));

    /// <summary>Swells once and swings back to its size.</summary>
    public static Tween PunchScale(this UIRect rect, Vector3 push, double seconds, int swings = 10) =>
        Scale(rect, seconds, Punch(Pack.Of(push), swings)).Ease(Ease.Linear);

    /// <summary>Turns to degrees about z by the shorter way.</summary>
    public static Tween RotateTo(this UIRect rect, float to, double seconds) => rect.RotateTo(new Vector3(0, 0, to), seconds);

    /// <summary>Turns to degrees about x, y and z by the shorter way.</summary>
    public static Tween RotateTo(this UIRect rect, Vector3 to, double seconds)
    {
        var end = Pack.Of(to);
        return Rotate(rect, seconds, (first, t) => t == 1 ? end : first + Shorter(end - first) * t);
    }

    /// <summary>Turns all the way from the present degrees to the given ones, also more than once around.</summary>
    public static Tween SpinTo(this UIRect rect, Vector3 to, double seconds) => Rotate(rect, seconds, Pack.LineTo(Pack.Of(to)));

    /// <inheritdoc cref="SpinTo(UIRect, Vector3, double)"/>
    public static Tween SpinTo(this UIRect rect, float to, double seconds) => rect.SpinTo(new Vector3(0, 0, to), seconds);

    /// <summary>Turns once by some degrees and swings back.</summary>
    public static Tween PunchRotation(this UIRect rect, Vector3 push, double seconds, int swings) =>
        Rotate(rect, seconds, Punch(Pack.Of(push), swings)).Ease(Ease.Linear);

    /// <summary>Changes colour and opacity.</summary>
    public static Tween TintTo(this Graphic graphic, Color to, double seconds) =>
        new ValueTween(
            graphic.Engine, graphic, () => Pack.Of(graphic.Tint), value => graphic.Tint = Pack.Color(value),
            seconds, Pack.LineTo(Pack.Of(to)));

    /// <summary>Changes the opacity and leaves the colour.</summary>
    public static Tween FadeTo(this Graphic graphic, float alpha, double seconds) =>
        Number(graphic, () => graphic.Tint.A, a => graphic.Tint = graphic.Tint.WithAlpha(a), alpha, seconds);

    /// <summary>Changes the opacity of all that is in the group.</summary>
    public static Tween FadeTo(this OpacityGroup group, float alpha, double seconds) =>
        Number(group, () => group.Alpha, a => group.Alpha = a, alpha, seconds);

    static ValueTween Move(UIRect rect, double seconds, Curve curve) =>
        new(rect.Object.Engine, rect, () => Pack.Of(rect.Position), value => rect.Position = Pack.Vector2(value), seconds, curve);

    static ValueTween Scale(UIRect rect, double seconds, Curve curve) =>
        new(rect.Object.Engine, rect, () => Pack.Of(rect.Scale), value => rect.Scale = Pack.Vector3(value), seconds, curve);

    static ValueTween Rotate(UIRect rect, double seconds, Curve curve) =>
        new(rect.Object.Engine, rect, () => Pack.Of(rect.Rotation), value => rect.Rotation = Pack.Vector3(value), seconds, curve);

    static ValueTween Vector(UIRect rect, Func<Vector2> get, Action<Vector2> set, Vector2 to, double seconds) =>
        new(rect.Object.Engine, rect, () => Pack.Of(get()), value => set(Pack.Vector2(value)), seconds, Pack.LineTo(Pack.Of(to)));

    static ValueTween Number(UIRect rect, Func<float> get, Action<float> set, float to, double seconds) =>
        new(rect.Object.Engine, rect, () => Pack.Of(get()), value => set((float)value[0]), seconds, Pack.LineTo(Pack.Of(to)));

    static ValueTween Number(Component component, Func<float> get, Action<float> set, float to, double seconds) =>
        new(component.Engine, component, () => Pack.Of(get()), value => set((float)value[0]), seconds, Pack.LineTo(Pack.Of(to)));

    static Vector256<double> Shorter(Vector256<double> turn) => turn - Vector256.Round(turn / 360) * 360;

    /// <summary>Half swings that fade out; the elasticity is how much of a swing goes to the other side.</summary>
    static Curve Punch(Vector256<double> push, int swings, float elasticity = 1) => (first, t) =>
    {
        var swing = MathF.Sin(t * MathF.PI * Math.Max(swings, 1)) * (1 - t);
        return first + push * (swing < 0 ? swing * elasticity : swing);
    };
}
