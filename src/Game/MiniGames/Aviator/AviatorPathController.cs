using static Tarvo.Game.MiniGames.Aviator.AviatorFlyingConfig;

namespace Tarvo.Game.MiniGames.Aviator;

/// <summary>Where the plane is, in shares of the sky from its upper left corner.</summary>
static class AviatorPathController
{
    public static readonly Vector2 Runway = new(0.05f, 0.875f);

    static readonly Vector2 cruise = new(0.78f, 0.2f), dip = new(0.86f, 0.36f), away = new(1.2f, -0.25f);

    /// <summary>Take-off, a glide back and forth, and at the flight's end away from wherever it is.</summary>
    public static Vector2 PlaceAt(float time, float flightDuration)
    {
        if (time > flightDuration)
        {
            var share = Math.Min(1, (time - flightDuration) / FlyAwayDuration);
            return Vector2.Lerp(PlaceAt(flightDuration, flightDuration), away, Ease.OutQuad(share));
        }
        return time < TakeOffDuration
            ? Climb(cruise, Ease.OutQuad(time / TakeOffDuration))
            : Vector2.Lerp(cruise, dip, (1 - MathF.Cos((time - TakeOffDuration) / GlideDuration * MathF.PI)) / 2);
    }

    /// <summary>A point on the curve from the runway to a place. The trail has the same shape.</summary>
    static Vector2 Climb(Vector2 to, float share) => Runway + (to - Runway) * new Vector2(share, Ease.InQuad(share));
}
