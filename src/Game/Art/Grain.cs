using SkiaSharp;

namespace Tarvo.Game.Art;

/// <summary>Fine light and dark fibres, so that a large surface looks like cloth or wood and not like a colour.</summary>
sealed class Grain
{
    const int Side = 256;

    static readonly Lazy<Grain>
        cloth = new(() => new(0.22f, new(0.15f, 0.8f), new(0.8f, 0.15f))),
        wood = new(() => new(0.2f, new(0.008f, 0.12f), new(0.008f, 0.6f)));

    readonly SKShader pattern;

    /// <param name="contrast">Of light and dark.</param>
    /// <param name="layers">How often the fibres of each layer change in one unit to the right, and in one downward.</param>
    Grain(float contrast, params ReadOnlySpan<Vector2> layers)
    {
        // Laid over a colour, middle grey leaves it as it is, and other greys lighten or darken it.
        float[] grey = [contrast, 0, 0, 0, (1 - contrast) / 2];
        using var filter = SKColorFilter.CreateColorMatrix([.. grey, .. grey, .. grey, 0, 0, 0, 0, 1]);
        using var surface = SKSurface.Create(new SKImageInfo(Side, Side));
        for (var i = 0; i < layers.Length; i++)
        {
            using var fibres = SKShader.CreatePerlinNoiseFractalNoise(layers[i].X, layers[i].Y, 2, i, new SKSizeI(Side, Side));
            using var paint = new SKPaint { Shader = fibres, ColorFilter = filter, Color = SKColors.White.WithAlpha((byte)(255 / (i + 1))) };
            surface.Canvas.DrawPaint(paint);
        }
        using var picture = surface.Snapshot();
        pattern = picture.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(SKFilterMode.Linear));
    }

    public static void Cloth(Painter painter, SKRect area, float corner) => cloth.Value.Draw(painter, area, corner);

    /// <summary>Its fibres run from left to right.</summary>
    public static void Wood(Painter painter, SKRect area, float corner) => wood.Value.Draw(painter, area, corner);

    void Draw(Painter painter, SKRect area, float corner)
    {
        using var paint = new SKPaint { Shader = pattern, BlendMode = SKBlendMode.Overlay, IsAntialias = true };
        painter.Canvas.DrawRoundRect(area, corner, corner, paint);
    }
}
