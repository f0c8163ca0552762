using System.Numerics;
using System.Text.Json;

namespace Tarvo.LocalServer.Economy.MiniGames;

/// <summary>
/// Ways in which chips fall, for clients to replay: a point for each 35 ms. Pegs and rows stand <see cref="Spacing"/> apart;
/// the middle of the top row, which has three pegs, is the origin, and y points up.
/// </summary>
static class PlinkoPaths
{
    const float Spacing = 60;
    const int PathsPerSlot = 12, FewestSteps = 6;

    /// <summary>How far the middle of a chip is above that of the peg on which it lands.</summary>
    const float Resting = 16;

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
        var (peg, at) = (Vector2.Zero, new Vector2(0, Spacing + Resting));
        foreach (var (row, isRight) in rights.Index())
        {
            // It comes down on that shoulder of the peg from which it goes on.
            var side = isRight ? 1 : -1;
            Hop(peg + new Vector2(side * (2 + 4 * random.NextSingle()), Resting), row == 0 ? 0 : Bounce());
            peg += new Vector2(side * Spacing / 2, -Spacing);
        }
        Hop(peg + new Vector2(0, Resting), Bounce());
        Add(at);
        return points;

        float Bounce() => Spacing * (0.14f + 0.24f * random.NextSingle());

        // A parabola that sets out upwards. The higher it goes, the longer it takes.
        void Hop(Vector2 to, float height)
        {
            var steps = (int)MathF.Round(FewestSteps + height / 9);
            for (var step = 0f; step < steps; step++)
            {
                var t = step / steps;
                Add(at + (to - at) * new Vector2(t, t * t) + new Vector2(0, 4 * height * t * (1 - t)));
            }
            at = to;
        }

        void Add(Vector2 point) => points.Add(new { x = Math.Round(point.X, 1), y = Math.Round(point.Y, 1) });
    }
}
