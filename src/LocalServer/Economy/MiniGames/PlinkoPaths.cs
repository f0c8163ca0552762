using System.Text.Json;

namespace Tarvo.LocalServer.Economy.MiniGames;

/// <summary>
/// Ways in which chips fall, for clients to replay: a point for each 35 ms. Pegs and rows stand <see cref="Spacing"/> apart;
/// the middle of the top row, which has three pegs, is the origin, and y points up.
/// </summary>
static class PlinkoPaths
{
    const float Spacing = 60;
    const int PathsPerSlot = 8, PointsPerRow = 7;

    /// <summary>All paths for a board of so many rows, as JSON.</summary>
    public static string Write(int rows)
    {
        var random = new Random(rows); // the same board always has the same paths
        return JsonSerializer.Serialize(new
        {
            rowData = new[]
            {
                new
                {
                    rowCount = rows,
                    pathData = Enumerable.Range(0, rows + 1).Select(slot => new
                    {
                        slotIndex = slot,
                        paths = Enumerable.Range(0, PathsPerSlot).Select(_ => new { points = Fall(rows, slot, random) }).ToArray(),
                    }).ToArray(),
                },
            },
        });
    }

    /// <summary>The chip hops from peg to peg, and so many times to the right as the slot demands.</summary>
    static List<object> Fall(int rows, int slot, Random random)
    {
        bool[] rights = [.. Enumerable.Range(0, rows).Select(row => row < slot)];
        random.Shuffle(rights);
        List<object> points = [];
        double x = 0, y = Spacing;
        Hop(0, -Spacing, height: 0);
        foreach (var isRight in rights) Hop(isRight ? Spacing / 2 : -Spacing / 2, -Spacing, height: Spacing * (0.15 + 0.2 * random.NextDouble()));
        return points;

        void Hop(double dx, double dy, double height)
        {
            for (var i = 0; i < PointsPerRow; i++)
            {
                var t = i / (double)PointsPerRow;
                // A parabola from one peg to the next, first up by the height.
                points.Add(new { x = Math.Round(x + dx * t, 1), y = Math.Round(y + dy * t * t + 4 * height * t * (1 - t), 1) });
            }
            x += dx;
            y += dy;
        }
    }
}
