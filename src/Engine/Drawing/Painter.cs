using SkiaSharp;

namespace Tarvo.Engine.Drawing;

/// <summary>
/// Draws a frame. Places are in units, x to the right and y downward, from the upper left corner of what is drawn.
/// One painter serves a window for its whole life: it keeps what is costly to make, so that a frame like the last one allocates nothing.
/// </summary>
public sealed partial class Painter : IDisposable
{
    readonly SKPaint fill = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
    readonly SKPaint line = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };
    readonly SKPaint image = new() { IsAntialias = true };
    readonly SKPaint layer = new();
    readonly SKRoundRect rounded = new();
    readonly SKPictureRecorder trial = new();
    readonly Kept<(Gradient, SKRect), SKShader> shaders = new(500);
    readonly Kept<(uint Tint, float Lightness, bool IsGrey), SKColorFilter> tints = new(500);

    /// <summary>The drawing library uses the processor's fast instructions only after this call.</summary>
    static Painter() => SKGraphics.Init();

    /// <summary>The graphics card that draws; none where the processor does. A canvas that only records doesn't know it.</summary>
    GRRecordingContext? card;

    public Painter(SKCanvas canvas) => (Canvas, card) = (canvas, canvas.Context);

    /// <summary>For all that this class does not offer.</summary>
    public SKCanvas Canvas { get; private set; }

    /// <summary>Makes all that is drawn from now on more transparent.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>Makes the pictures and plain colours that are drawn from now on lighter by this share.</summary>
    public float Lightness { get; set; }

    /// <summary>Takes the colour out of the pictures that are drawn from now on.</summary>
    public bool IsGrey { get; set; }

    /// <summary>How many pixels a unit has at the normal size of the interface. Sprites are kept that sharp.</summary>
    public float PixelsPerUnit { get; set; } = 1;

    /// <summary>
    /// How many pixels a unit has for what is drawn next, if it keeps that size: then its sprites are made for it.
    /// None for what grows or shrinks; its sprites come in steps.
    /// </summary>
    internal float? SteadyScale { get; set; }

    /// <summary>Starts a frame on this canvas.</summary>
    public void Begin(SKCanvas canvas, float pixelsPerUnit = 1)
    {
        (Canvas, card) = (canvas, canvas.Context);
        Canvas.RestoreToCount(1);
        Canvas.ResetMatrix();
        PixelsPerUnit = pixelsPerUnit;
        (Opacity, Lightness, IsGrey, SteadyScale) = (1, 0, false, null);
        shaders.Trim();
        tints.Trim();
        shadows.Trim();
        sprites.Trim(Math.Max(1, pixelsPerUnit * pixelsPerUnit));
        labels.Trim();
        icons.Trim();
        blurs.Trim();
    }

    /// <summary>Keeps of all that was made for drawing only what this frame needs.</summary>
    internal void KeepOnly(Action frame)
    {
        foreach (var kept in AllKept) kept.StartAnew();
        frame();
        foreach (var kept in AllKept) kept.DropUnused();
    }

    /// <summary>Remembers place, clip and layers, and returns the number that <see cref="RestoreTo"/> takes.</summary>
    public int Save() => Canvas.Save();

    /// <summary>Undoes everything since the <see cref="Save"/> or <see cref="Fade"/> that returned this number.</summary>
    public void RestoreTo(int save) => Canvas.RestoreToCount(save);

    /// <summary>Moves the origin of all that is drawn next.</summary>
    public void Move(float x, float y) => Canvas.Translate(x, y);

    /// <summary>Makes all that is drawn next larger or smaller, seen from the origin.</summary>
    public void Scale(float x, float y) => Canvas.Scale(x, y);

    /// <summary>Turns clockwise about the origin.</summary>
    public void Turn(float degrees) => Canvas.RotateDegrees(degrees);

    /// <summary>Lets only the inside of a rectangle be drawn, or only the outside.</summary>
    public void Clip(SKRect area, Corners corners = default, bool outside = false)
    {
        area = Aligned(area);
        var kept = outside ? SKClipOperation.Difference : SKClipOperation.Intersect;
        if (corners == default) Canvas.ClipRect(area, kept, antialias: true);
        else Canvas.ClipRoundRect(Round(area, corners), kept, antialias: true);
    }

    /// <summary>Lets only the inside of a shape be drawn, or only the outside.</summary>
    public void Clip(SKPath path, bool outside = false) =>
        Canvas.ClipPath(path, outside ? SKClipOperation.Difference : SKClipOperation.Intersect, antialias: true);

    /// <summary>
    /// Draws what follows as one picture that is this opaque, so that parts behind others don't show through.
    /// Ends with <see cref="RestoreTo"/>.
    /// </summary>
    public int Fade(float opacity)
    {
        layer.ColorF = new SKColorF(0, 0, 0, opacity);
        return Canvas.SaveLayer(layer);
    }

    /// <summary>The area that a drawing would cover, which is made at this many pixels a unit and thrown away.</summary>
    internal SKRect BoundsOf<T>(T subject, float scale, Action<T, Painter> draw)
    {
        const float far = 20_000;
        var outer = Canvas;
        Canvas = trial.BeginRecording(new(-far, -far, far, far), useRTree: true);
        Canvas.Scale(scale);
        draw(subject, this);
        Canvas = outer;
        using var drawing = trial.EndRecording();
        var pixels = drawing.CullRect;
        return new(pixels.Left / scale, pixels.Top / scale, pixels.Right / scale, pixels.Bottom / scale);
    }

    public void Dispose()
    {
        foreach (var kept in AllKept) kept.Dispose();
        fill.Dispose();
        line.Dispose();
        image.Dispose();
        layer.Dispose();
        rounded.Dispose();
        trial.Dispose();
        sketch.Dispose();
        foreach (var slice in slices ?? []) slice.Dispose();
        Queue?.Clear();
    }

    IKept[] AllKept => [shaders, tints, shadows, sprites, labels, icons, blurs];

    /// <summary>The white in <see cref="Lightness"/>: enough to show on dark colours, too little to make them grey.</summary>
    float Lift => 0.4f * Lightness;

    SKPaint Filled(Fill with, SKRect area) => Prepare(fill, with, area);

    SKPaint Lined(Fill with, SKRect area, float width)
    {
        line.StrokeWidth = width;
        return Prepare(line, with, area);
    }

    SKPaint Prepare(SKPaint paint, Fill with, SKRect area)
    {
        paint.ColorF = (with.Color * (1 + Lightness) + Color.White * Lift).WithAlpha(with.Color.A * Opacity).ToSkia();
        if (with.Gradient is { } gradient)
        {
            if (!shaders.TryGet((gradient, area), out var shader)) shader = shaders.Add((gradient, area), gradient.Shade(area));
            paint.Shader = shader;
            paint.IsDither = true;
        }
        else if (paint.Shader != null)
        {
            paint.Shader = null;
            paint.IsDither = false;
        }
        return paint;
    }

    /// <summary>White leaves a picture as it is, every other colour darkens it part by part.</summary>
    SKPaint Tinted(Color tint)
    {
        image.ColorF = new SKColorF(0, 0, 0, tint.A * Opacity);
        if (tint.R == 1 && tint.G == 1 && tint.B == 1 && Lightness == 0 && !IsGrey)
        {
            if (image.ColorFilter != null) image.ColorFilter = null;
            return image;
        }
        var opaque = (SKColor)tint.WithAlpha(1).ToSkia();
        var key = ((uint)opaque, MathF.Round(Lightness, 2), IsGrey);
        if (!tints.TryGet(key, out var filter)) filter = tints.Add(key, FilterOf(tint.WithAlpha(1)));
        image.ColorFilter = filter;
        return image;
    }

    SKColorFilter FilterOf(Color tint)
    {
        if (Lightness == 0 && !IsGrey) return SKColorFilter.CreateBlendMode((SKColor)tint.ToSkia(), SKBlendMode.Modulate);
        ReadOnlySpan<float> shares = [tint.R, tint.G, tint.B], brightness = [0.3f, 0.59f, 0.11f];
        var matrix = new float[20];
        for (var to = 0; to < 3; to++)
        {
            for (var from = 0; from < 3; from++)
                matrix[5 * to + from] = (IsGrey ? brightness[from] : from == to ? 1 : 0) * shares[to] * (1 + Lightness);
            matrix[5 * to + 4] = Lift;
        }
        matrix[18] = 1;
        return SKColorFilter.CreateColorMatrix(matrix);
    }

    /// <summary>The area on whole pixels, as sprites are, so that all edges are sharp and meet. What turns or grows keeps its place.</summary>
    SKRect Aligned(SKRect area)
    {
        if (isInSprite || SteadyScale is not { } scale) return area;
        if (Math.Min(area.Width, area.Height) * scale < 0.1f) return area; // nothing stays nothing
        var place = Canvas.TotalMatrix;
        return IsUpright(place, scale) ? OnPixels(area, place, OnPixels(new(area.Width, area.Height), scale)) : area;
    }

    SKRoundRect Round(SKRect area, Corners corners)
    {
        ReadOnlySpan<SKPoint> radii =
        [
            new(corners.UpperLeft, corners.UpperLeft), new(corners.UpperRight, corners.UpperRight),
            new(corners.LowerRight, corners.LowerRight), new(corners.LowerLeft, corners.LowerLeft),
        ];
        rounded.SetRectRadii(area, radii);
        return rounded;
    }
}
