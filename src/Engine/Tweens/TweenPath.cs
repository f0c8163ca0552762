using System.Numerics;

namespace Tarvo.Engine.Tweens;

/// <summary>A way through points, straight or as a smooth curve. Any place on it can be read at any time.</summary>
public sealed class TweenPath
{
    const int StepsPerPart = 10;

    readonly Vector2[] places;
    /// <summary>How far each place is from the start, along the way.</summary>
    readonly float[] distances;
    readonly int placesPerPoint;

    /// <summary>Lays a way through one or more points.</summary>
    public TweenPath(IReadOnlyList<Vector2> points, bool smooth = true)
    {
        if (points.Count == 0) throw new ArgumentException("A path needs a point", nameof(points));
        places = smooth && points.Count > 2 ? Smooth(points) : [.. points];
        placesPerPoint = places.Length > points.Count ? StepsPerPart : 1;
        distances = new float[places.Length];
        for (var i = 1; i < places.Length; i++) distances[i] = distances[i - 1] + Vector2.Distance(places[i - 1], places[i]);
    }

    /// <summary>The length of the whole way.</summary>
    public float Length => distances[^1];

    /// <summary>The share of the length at which one of the given points lies.</summary>
    public float ShareOf(int point) => Length > 0 ? distances[point * placesPerPoint] / Length : 1;

    /// <summary>The place at a share of the length, from 0 to 1.</summary>
    public Vector2 At(float share)
    {
        var distance = Math.Clamp(share, 0, 1) * Length;
        var after = Array.BinarySearch(distances, distance);
        if (after >= 0) return places[after];
        after = ~after;
        if (after == places.Length) return places[^1];
        var before = distances[after - 1];
        return Vector2.Lerp(places[after - 1], places[after], (distance - before) / (distances[after] - before));
    }

    /// <summary>Places on the Catmull-Rom curve through all points.</summary>
    static Vector2[] Smooth(IReadOnlyList<Vector2> points)
    {
        var last = points.Count - 1;
        var places = new Vector2[last * StepsPerPart + 1];
        for (var i = 0; i < last; i++)
        {
            Vector2 before = points[Math.Max(i - 1, 0)], from = points[i], to = points[i + 1], after = points[Math.Min(i + 2, last)];
            for (var step = 0; step < StepsPerPart; step++)
            {
                var t = step / (float)StepsPerPart;
                places[i * StepsPerPart + step] = 0.5f * (2 * from + (to - before) * t
                    + (2 * before - 5 * from + 4 * to - after) * t * t
                    + (3 * from - 3 * to + after - before) * t * t * t);
            }
        }
        places[^1] = points[last];
        return places;
    }
}
