namespace Tarvo.Game.Art;

/// <summary>The ground of the winter theme. It is dark enough for white text, and still, so that it costs no frames.</summary>
public static class WinterArt
{
    public static readonly VectorSprite
        Day = Landscape(sky: Gradient.Down(Color.Hex("#16356B", "#2F62A8", "#4C7FBF")), snow: Color.Hex("#6F98CF")),
        Night = Landscape(sky: Gradient.Down(Color.Hex("#08142E", "#162F5F", "#2A4A85")), snow: Color.Hex("#47669F")),
        Dusk = Landscape(sky: Gradient.Down(Color.Hex("#0A1B33", "#12395A", "#1B5270")), snow: Color.Hex("#1F4A68")),
        WheelRim = new(DrawWheelRim, 24),
        Drift = new(DrawDrift);

    static VectorSprite Landscape(Gradient sky, Color snow) => new((painter, size) =>
    {
        var unit = size.Y / 1080;
        painter.Rect(size.ToArea(), sky);
        Hill(painter, size, level: 0.80f, phase: 0.6f, snow.WithAlpha(0.45f), firHeight: 110 * unit);
        Hill(painter, size, level: 0.91f, phase: 3.4f, snow, firHeight: 210 * unit);
        for (var i = 0; i < 150; i++)
        {
            var (center, nearness) = (new Vector2(Scatter(i, 1), Scatter(i, 2)) * size, Scatter(i, 3));
            if (i % 12 == 0) Crystal(painter, center, (16 + 22 * nearness) * unit);
            else painter.Circle(center, (1.5f + 3.5f * nearness) * unit, Color.White.WithAlpha(0.15f + 0.35f * nearness));
        }
    });

    /// <summary>Of ice, with snow on its upper half.</summary>
    static void DrawWheelRim(Painter painter, Vector2 size)
    {
        const float width = 44;
        var (center, radius) = (size / 2, size.X / 2);
        painter.Circle(center, radius, Color.Hex("#2A5C94"));
        painter.Circle(center, radius - 5, Gradient.Down(Color.Hex("#BFE6FF", "#4F94D0")));
        painter.Circle(center, radius - width + 5, Color.Hex("#2A5C94"));
        for (var degrees = -66; degrees <= 66; degrees += 3)
        {
            var (x, y) = Paths.Around(center.X, center.Y, radius - 4, degrees);
            painter.Circle(new(x, y), (14 + 6 * Scatter(degrees, 6)) * (1 - Math.Abs(degrees) / 90f), Hues.Snow);
        }
    }

    /// <summary>Snow along the lower edge.</summary>
    static void DrawDrift(Painter painter, Vector2 size)
    {
        Dune(phase: 2.2f, level: 0.42f, Color.Hex("#7FB2D8"));
        Dune(phase: 5.1f, level: 0.66f, Color.Hex("#DCEAFA"));

        void Dune(float phase, float level, Color snow)
        {
            const int steps = 48;
            var crest = Enumerable.Range(0, steps + 1).Select(i => (float)i / steps)
                .Select(x => new Vector2(x, level + 0.2f * MathF.Sin(6 * x + phase) + 0.08f * MathF.Sin(13 * x + phase)) * size);
            Polygon(painter, snow, [.. crest, size, new(0, size.Y)]);
        }
    }

    /// <param name="level">Where its crest runs, as a share of the height.</param>
    static void Hill(Painter painter, Vector2 size, float level, float phase, Color snow, float firHeight)
    {
        const int steps = 64;
        // The firs keep to the sides: the middle belongs to the screen.
        foreach (var x in (float[])[0.02f, 0.07f, 0.13f, 0.86f, 0.92f, 0.975f])
        {
            var seed = (int)(1000 * (x + phase));
            Fir(painter, Crest(x + 0.03f * (Scatter(seed, 4) - 0.5f)), firHeight * (0.7f + 0.6f * Scatter(seed, 5)), snow);
        }
        Polygon(painter, snow, [.. Enumerable.Range(0, steps + 1).Select(i => Crest((float)i / steps)), size, new(0, size.Y)]);

        Vector2 Crest(float x) => new Vector2(x, level + 0.03f * MathF.Sin(7 * x + phase) + 0.012f * MathF.Sin(15 * x + 2 * phase)) * size;
    }

    static void Fir(Painter painter, Vector2 foot, float height, Color snow)
    {
        for (var tier = 0; tier < 3; tier++)
        {
            var tip = foot - new Vector2(0, height * (0.5f + 0.25f * tier));
            var (across, down) = (new Vector2(height * (0.3f - 0.06f * tier), 0), new Vector2(0, height * (0.56f - 0.09f * tier)));
            Polygon(painter, Color.Hex("#10304F").WithAlpha(snow.A), [tip, tip + down + across, tip + down - across]);
            if (tier == 2) Polygon(painter, snow, [tip, tip + 0.5f * (down + across), tip + 0.38f * down, tip + 0.5f * (down - across)]);
        }
    }

    static void Crystal(Painter painter, Vector2 center, float radius) =>
        painter.Shape(Paths.Star(center.X, center.Y, radius, 6, 0.22f), Color.White.WithAlpha(0.2f));

    static void Polygon(Painter painter, Color color, Vector2[] corners) =>
        painter.Shape(Paths.Polygon(corners.Select(corner => (corner.X, corner.Y))), color);

    /// <summary>From 0 to 1, without order and the same at every drawing.</summary>
    static float Scatter(int index, int salt) => (float)(Math.Abs(Math.Sin(index * 12.9898 + salt * 78.233) * 43758.5453) % 1);
}
