using static Tarvo.Game.MiniGames.Aviator.EasingType;

namespace Tarvo.Game.MiniGames.Aviator;

/// <summary>The parts of a flight.</summary>
public enum PathType { Takeoff, Glide, FlyAway }

/// <summary>Where the plane is, in shares of the sky from its upper left corner.</summary>
static class AviatorPathController
{
    public static readonly Vector2 Runway = new(0.05f, 0.875f);

    const int Resolution = 10;

    static readonly Vector2 cruise = new(0.78f, 0.2f), dip = new(0.86f, 0.36f), away = new(1.2f, -0.25f);

    /// <summary>Take-off, a glide back and forth, and at the flight's end away from wherever it is.</summary>
    public static Vector2 PlaceAt(float time, AviatorFlyingConfig flight)
    {
        var (end, takeOff) = (flight.TotalFlyDuration, flight.TakeOffDuration);
        if (time > end)
            return Vector2.Lerp(PlaceAt(end, flight), away, Ease.OutQuad(Math.Min(1, (time - end) / flight.FlyAwayDuration)));
        return time < takeOff
            ? Climb(cruise, Ease.OutQuad(time / takeOff))
            : Vector2.Lerp(cruise, dip, (1 - MathF.Cos((time - takeOff) / flight.GlideDuration * MathF.PI)) / 2);
    }

    /// <summary>The way of one part of the flight as points.</summary>
    /// <param name="start">Where it begins, when that isn't where it usually does.</param>
    public static Vector2[] GetPath(PathType type, Vector2? start = null) => type switch
    {
        PathType.Takeoff => EaseGenerator.Generate(start ?? Runway, cruise, Resolution, Linear, EaseInQuad),
        PathType.Glide => EaseGenerator.Generate(start ?? cruise, dip, Resolution, Linear, Linear),
        _ => EaseGenerator.Generate(start ?? cruise, away, Resolution, Linear, Linear),
    };

    /// <summary>A point on the curve from the runway to a place. The trail has the same shape.</summary>
    static Vector2 Climb(Vector2 to, float share) => Runway + (to - Runway) * new Vector2(share, Ease.InQuad(share));
}
