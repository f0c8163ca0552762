namespace Tarvo.Engine.Tweens;

/// <summary>Turns the share of time that has passed into the share of the way that is done.</summary>
public delegate float EaseFunction(float t);

/// <summary>The usual easings. "In" begins gently, "Out" ends gently.</summary>
public static class Ease
{
    const float Overshoot = 1.70158f;

    /// <summary>What a tween does when nobody says otherwise.</summary>
    public static EaseFunction Default => OutQuad;

    public static float Linear(float t) => t;

    public static float InSine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);
    public static float OutSine(float t) => MathF.Sin(t * MathF.PI / 2);
    public static float InOutSine(float t) => (1 - MathF.Cos(t * MathF.PI)) / 2;

    public static float InQuad(float t) => t * t;
    public static float OutQuad(float t) => 1 - InQuad(1 - t);
    public static float InOutQuad(float t) => t < 0.5f ? InQuad(2 * t) / 2 : 1 - InQuad(2 - 2 * t) / 2;

    public static float InCubic(float t) => t * t * t;
    public static float OutCubic(float t) => 1 - InCubic(1 - t);
    public static float InOutCubic(float t) => t < 0.5f ? InCubic(2 * t) / 2 : 1 - InCubic(2 - 2 * t) / 2;

    public static float InQuart(float t) => t * t * t * t;
    public static float OutQuart(float t) => 1 - InQuart(1 - t);
    public static float InOutQuart(float t) => t < 0.5f ? InQuart(2 * t) / 2 : 1 - InQuart(2 - 2 * t) / 2;

    public static float InQuint(float t) => t * t * t * t * t;
    public static float OutQuint(float t) => 1 - InQuint(1 - t);
    public static float InOutQuint(float t) => t < 0.5f ? InQuint(2 * t) / 2 : 1 - InQuint(2 - 2 * t) / 2;

    // The curve misses 0 and 1 by a thousandth: the ends are set.
    public static float InExpo(float t) => t <= 0 ? 0 : t >= 1 ? 1 : MathF.Pow(2, 10 * (t - 1));
    public static float OutExpo(float t) => 1 - InExpo(1 - t);
    public static float InOutExpo(float t) => t < 0.5f ? InExpo(2 * t) / 2 : 1 - InExpo(2 - 2 * t) / 2;

    public static float InCirc(float t) => 1 - MathF.Sqrt(1 - t * t);
    public static float OutCirc(float t) => 1 - InCirc(1 - t);
    public static float InOutCirc(float t) => t < 0.5f ? InCirc(2 * t) / 2 : 1 - InCirc(2 - 2 * t) / 2;

    public static float InBack(float t) => Back(t, Overshoot);
    public static float OutBack(float t) => 1 - InBack(1 - t);
    public static float InOutBack(float t) => t < 0.5f ? Back(2 * t, Overshoot * 1.525f) / 2 : 1 - Back(2 - 2 * t, Overshoot * 1.525f) / 2;

    public static float InElastic(float t) => Elastic(t, 0.3f);
    public static float OutElastic(float t) => 1 - InElastic(1 - t);
    public static float InOutElastic(float t) => t < 0.5f ? Elastic(2 * t, 0.45f) / 2 : 1 - Elastic(2 - 2 * t, 0.45f) / 2;

    public static float InBounce(float t) => 1 - OutBounce(1 - t);
    public static float InOutBounce(float t) => t < 0.5f ? InBounce(2 * t) / 2 : 1 - InBounce(2 - 2 * t) / 2;

    public static float OutBounce(float t)
    {
        // Four hops, each a parabola; 2.75 half hops of the first length fill the time.
        const float height = 7.5625f, hop = 1 / 2.75f;
        if (t < hop) return height * t * t;
        if (t < 2 * hop) return height * (t -= 1.5f * hop) * t + 0.75f;
        if (t < 2.5f * hop) return height * (t -= 2.25f * hop) * t + 0.9375f;
        return height * (t -= 2.625f * hop) * t + 0.984375f;
    }

    /// <summary>Like <see cref="OutBack"/>, which has an overshoot of 1.7.</summary>
    public static EaseFunction OutBackBy(float overshoot) => t => 1 - Back(1 - t, overshoot);

    /// <summary>A smooth curve through keys in the order of their times. It is level at each key, so it never swings beyond them.</summary>
    public static EaseFunction Curve(params (float Time, float Value)[] keys) => t =>
    {
        if (t <= keys[0].Time) return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            if (t >= keys[i].Time) continue;
            var share = (t - keys[i - 1].Time) / (keys[i].Time - keys[i - 1].Time);
            return float.Lerp(keys[i - 1].Value, keys[i].Value, share * share * (3 - 2 * share));
        }
        return keys[^1].Value;
    };

    static float Back(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);

    static float Elastic(float t, float period) =>
        t <= 0 ? 0 : t >= 1 ? 1 : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1 - period / 4) * 2 * MathF.PI / period);
}
