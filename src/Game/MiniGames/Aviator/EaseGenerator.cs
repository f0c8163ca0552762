namespace Tarvo.Game.MiniGames.Aviator;

public enum EasingType { Linear, EaseInSine, EaseInCircle, EaseInQuint, EaseInCirc, EaseInQuad, EaseInExpo }

/// <summary>Makes a curve between two places by easing the way across and the way up each in its own manner.</summary>
static class EaseGenerator
{
    /// <param name="numberOfPoints">Of the steps. There is one point more.</param>
    /// <param name="factorX">With 2, the end is reached after half of the points, and the curve stays there.</param>
    public static Vector2[] Generate(
        Vector2 start, Vector2 end, int numberOfPoints, EasingType easeTypeX, EasingType easeTypeY, float factorX = 1, float factorY = 1)
    {
        return [.. Enumerable.Range(0, numberOfPoints + 1).Select(point => (float)point / numberOfPoints).Select(PointAt)];

        Vector2 PointAt(float share) =>
            start + (end - start) * new Vector2(ApplyEasing(share * factorX, easeTypeX), ApplyEasing(share * factorY, easeTypeY));
    }

    public static float ApplyEasing(float t, EasingType type)
    {
        t = Math.Clamp(t, 0, 1);
        return type switch
        {
            EasingType.EaseInSine => Ease.InSine(t),
            EasingType.EaseInCircle or EasingType.EaseInCirc => Ease.InCirc(t),
            EasingType.EaseInQuint => Ease.InQuint(t),
            EasingType.EaseInQuad => Ease.InQuad(t),
            EasingType.EaseInExpo => Ease.InExpo(t),
            _ => t,
        };
    }
}
