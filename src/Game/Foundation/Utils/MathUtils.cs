namespace Tarvo.Game.Foundation.Utils;

/// <summary>Angles are in degrees, counter-clockwise from the right.</summary>
public static class MathUtils
{
    /// <summary>Every choice of k elements, in the order of their places.</summary>
    public static IEnumerable<IEnumerable<T>> Combinations<T>(this IEnumerable<T> elements, int k) => k == 0
        ? [[]]
        : elements.SelectMany((first, i) => elements.Skip(i + 1).Combinations(k - 1).Select(others => others.Prepend(first)));

    public static Vector2 DegreeToVector2(double degrees, double radiusX, double radiusY, Vector2 origin)
    {
        var (sin, cos) = Math.SinCos(degrees * Math.PI / 180);
        return origin + new Vector2((float)(cos * radiusX), (float)(sin * radiusY));
    }

    /// <summary>The direction from one point to another, from 0 up to 360.</summary>
    public static double Vector2ToDegree(Vector2 from, Vector2 to)
    {
        var way = to - from;
        return (360 + Math.Atan2(way.Y, way.X) * 180 / Math.PI) % 360;
    }

    /// <summary>How far apart the cards of a fan stand, and where the first one stands so that the fan has its middle at the top.</summary>
    public static void CalculateDegree(
        out double degreeInterval, out double degree, int cardCount, double degLeftPoint, double degRightPoint, double maxDegreeInterval)
    {
        degreeInterval = Math.Min((degLeftPoint - degRightPoint) / cardCount, maxDegreeInterval);
        degree = 90 + degreeInterval * (cardCount - 1) / 2;
    }

    /// <summary>
    /// The places and rotations of a hand of cards: a fan on a large circle whose top is <paramref name="startPos"/>.
    /// Cards beyond a full row stand in a first, shorter row above and behind.
    /// </summary>
    /// <param name="distance">Between two neighbours at the top, if the fan has room for it.</param>
    /// <param name="size">Of the rectangle whose upper corners the fan stays between.</param>
    public static (Vector3[] Positions, Vector3[] Rotations) CalculateEllipse(int cardCount, float distance, float cardZOffset,
        int maxCardCountInRow, float centerOffsetY, float radiusMultiplier, Vector3 startPos, Vector2 size)
    {
        var positions = new Vector3[cardCount];
        var rotations = new Vector3[cardCount];
        if (cardCount == 0) return (positions, rotations);

        var radius = size.X * radiusMultiplier;
        var centre = new Vector2(startPos.X, startPos.Y - radius);
        double left = Vector2ToDegree(centre, new(-size.X / 2, size.Y / 2)), right = Vector2ToDegree(centre, new(size.X / 2, size.Y / 2));
        var gap = Math.Abs(90 - Vector2ToDegree(centre, new(startPos.X - distance, startPos.Y)));

        int rows = (cardCount + maxCardCountInRow - 1) / maxCardCountInRow, fullRow = Math.Min(cardCount, maxCardCountInRow);
        for (int row = 0, card = 0; row < rows; row++)
        {
            var count = row == 0 ? cardCount - (rows - 1) * fullRow : fullRow;
            CalculateDegree(out var step, out var degree, count, left, right, gap);
            for (var i = 0; i < count; i++, card++, degree -= step)
            {
                var place = DegreeToVector2(degree, radius, radius, centre);
                positions[card] = new(place.X, place.Y + (rows - 1 - row) * centerOffsetY, startPos.Z - row * cardZOffset);
                rotations[card] = new(0, 0, (float)(degree - 90));
            }
        }
        return (positions, rotations);
    }
}
