using SkiaSharp;

namespace Tarvo.Game.Art;

/// <summary>Fine light and dark fibres, so that a large surface looks like cloth or wood and not like a colour.</summary>
sealed class Grain
{
    const int Side = 256;

    static readonly Lazy<Grain>
        cloth = new(() => new(0.035f, (7, 1), (1, 7))),
        wood = new(() => new(0.055f, (141, 1), (61, 3)));

    readonly SKShader pattern;

    /// <param name="strength">The opacity of a usual fibre.</param>
    /// <param name="fibres">The length and height of each layer of fibres; both are odd.</param>
    Grain(float strength, params (int Length, int Height)[] fibres)
    {
        var random = new Random(1);
        var heights = new float[Side * Side];
        foreach (var (length, height) in fibres)
        {
            var layer = Array.ConvertAll(heights, _ => random.NextSingle() - 0.5f);
            layer = Smooth(Smooth(layer, length, 1), height, Side);
            // The longer a fibre, the paler it has become.
            var usual = MathF.Sqrt(layer.Sum(value => value * value) / layer.Length);
            for (var i = 0; i < heights.Length; i++) heights[i] += layer[i] / usual / fibres.Length;
        }
        using var picture = new SKBitmap(new SKImageInfo(Side, Side, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        picture.Pixels = Array.ConvertAll(heights, height =>
            (height > 0 ? SKColors.White : SKColors.Black).WithAlpha((byte)(255 * Math.Min(1, strength * Math.Abs(height)))));
        using var image = SKImage.FromBitmap(picture);
        pattern = image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(SKFilterMode.Linear));
    }

    public static void Cloth(Painter painter, SKRect area, Corners corners = default) => cloth.Value.Draw(painter, area, corners);

    /// <summary>Its fibres run from left to right.</summary>
    public static void Wood(Painter painter, SKRect area, Corners corners = default) => wood.Value.Draw(painter, area, corners);

    void Draw(Painter painter, SKRect area, Corners corners)
    {
        using var paint = new SKPaint { Shader = pattern };
        var save = painter.Save();
        painter.Clip(area, corners);
        painter.Canvas.DrawRect(area, paint);
        painter.RestoreTo(save);
    }

    /// <summary>The mean of each value and its neighbours, on a surface that goes on at its other side.</summary>
    static float[] Smooth(float[] values, int width, int step)
    {
        var result = new float[values.Length];
        for (var i = 0; i < values.Length; i++)
        {
            var line = step == 1 ? i / Side * Side : i % Side;
            var place = step == 1 ? i % Side : i / Side;
            for (var near = -width / 2; near <= width / 2; near++) result[i] += values[line + (place + near + Side) % Side * step] / width;
        }
        return result;
    }
}
