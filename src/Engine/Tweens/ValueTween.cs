using System.Numerics;
using System.Runtime.Intrinsics;

namespace Tarvo.Engine.Tweens;

/// <summary>The value at a share of the way, for a tween that found the first value when it started.</summary>
delegate Vector256<double> Curve(Vector256<double> first, float t);

/// <summary>Changes one value. Numbers, vectors and colours all travel as four numbers, wide enough for any amount of chips.</summary>
sealed class ValueTween : Tween
{
    readonly Func<Vector256<double>> get;
    readonly Action<Vector256<double>> set;
    readonly double seconds;
    readonly Curve curve;
    Vector256<double> first, shift;
    bool hasFirst, goesOn, hasLanded;

    public ValueTween(
        GameEngine engine, object? target, Func<Vector256<double>> get, Action<Vector256<double>> set, double seconds, Curve curve)
        : base(engine, target)
    {
        (this.get, this.set, this.seconds, this.curve) = (get, set, seconds, curve);
        if (seconds != 0 || IsGone) return;
        first = get();
        hasFirst = hasLanded = true;
        set(curve(first, 1));
    }

    /// <summary>Told each share of the way that is shown, after the easing.</summary>
    public Action<float>? Passed { get; set; }

    private protected override double PassLength => seconds;

    private protected override void Postpone()
    {
        if (!hasLanded) return;
        hasFirst = hasLanded = false;
        set(first);
    }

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
        var share = (Easing ?? Tweens.Ease.Default)(seconds == 0 ? 1 : (float)(at / seconds));
        var value = curve(first, share) + shift;
        if (pass > 0 && LoopKind == LoopKind.Incremental) value += (curve(first, 1) - first) * pass;
        if (!hasLanded) set(value);
        if (!silent) Passed?.Invoke(share);
    }

    private protected override void Unshow(bool entirely)
    {
        hasLanded = false;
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
