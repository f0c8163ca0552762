namespace Tarvo.Game.Art;

/// <summary>Curves for the frames of a <see cref="Flipbook"/>. A moment runs from 0 to 1.</summary>
public static class Curves
{
    /// <summary>How far a moment is through a part of the whole: 0 before it, 1 after it.</summary>
    public static float Between(float moment, float start, float end) => Math.Clamp((moment - start) / (end - start), 0, 1);

    /// <summary>From 0 to 1, to -1 and back, so many times.</summary>
    public static float Wave(float moment, float times = 1) => MathF.Sin(2 * MathF.PI * times * moment);

    /// <summary>From 0 to 1 and back, so many times, like a ball that bounces.</summary>
    public static float Bounce(float moment, int times = 1) => MathF.Abs(MathF.Sin(MathF.PI * times * moment));

    /// <summary>From 0 a little beyond 1, and back to it.</summary>
    public static float Overshoot(float moment) => moment <= 0 ? 0 : 1 + (moment - 1) * (moment - 1) * (2.7f * (moment - 1) + 1.7f);
}
