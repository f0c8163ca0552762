using System.Numerics;
using System.Runtime.Intrinsics;

namespace Tarvo.Engine.Tweens;

/// <summary>The value at a share of the way, for a tween that found the first value when it started.</summary>
delegate Vector256<double> Curve(Vector256<double> first, float t);

/// <summary>Changes one value. Numbers, vectors and colours all travel as four numbers, wide enough for any amount of chips.</summary>
sealed class ValueTween(GameEngine engine, object? target, Func<Vector256<double>> get, Action<Vector256<double>> set, double seconds, Curve curve)
    : Tween(engine, target)
{
    Vector256<double> first, shift;
    bool hasFirst, goesOn;

    private protected override double PassLength => seconds;

    private protected override void Begin()
    {
        if (!hasFirst) first = get();
        else if (goesOn) shift = get() - first;
        hasFirst = true;
        goesOn = false;
    }

    private protected override void Show(int pass, double at, bool silent)
    {
        if (IsGone) return;
        var t = seconds == 0 ? 1 : (float)(at / seconds);
        var value = curve(first, (Easing ?? Tweens.Ease.Default)(t)) + shift;
        if (pass > 0 && LoopKind == LoopKind.Incremental) value += (curve(first, 1) - first) * pass;
        set(value);
    }

    private protected override void Unshow(bool entirely)
    {
        if (entirely) shift = default;
        set(first + shift);
    }

    internal override void GoOn()
    {
        base.GoOn();
        goesOn = true;
    }
}

static class Pack
{
    public static Vector256<double> Of(double value) => Vector256.CreateScalar(value);
    public static Vector256<double> Of(Vector2 value) => Vector256.Create(value.X, value.Y, 0, 0);
    public static Vector256<double> Of(Vector3 value) => Vector256.Create(value.X, value.Y, value.Z, 0);
    public static Vector256<double> Of(Color value) => Vector256.Create(value.R, value.G, value.B, value.A);

    public static Vector2 Vector2(Vector256<double> value) => new((float)value[0], (float)value[1]);
    public static Vector3 Vector3(Vector256<double> value) => new((float)value[0], (float)value[1], (float)value[2]);
    public static Color Color(Vector256<double> value) => new((float)value[0], (float)value[1], (float)value[2], (float)value[3]);

    /// <summary>The straight way to a value. It ends exactly there.</summary>
    public static Curve LineTo(Vector256<double> to) => (first, t) => first * (1 - t) + to * t;
}
