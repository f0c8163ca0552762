using SkiaSharp;

namespace Tarvo.Game.Art;

partial class Pen
{
    /// <summary>Of the lines between a thing's parts, around all of it, and around a sticker.</summary>
    const float SeamWidth = 1.7f, OutlineWidth = 4, BorderWidth = 10;

    /// <summary>How much thicker outline and border are below than above.</summary>
    const float Drop = 1.6f;

    /// <summary>Of the light along the upper edge of a part.</summary>
    const float EdgeHeight = 1.5f;

    /// <summary>Lines thin out more slowly than the thing shrinks, or small parts would have none.</summary>
    float Weight => 1 / MathF.Sqrt(zoom);

    /// <summary>A body with a dark rim, a lit upper edge and a shaded lower one.</summary>
    public void Solid(string shape, Color color)
    {
        using var path = Paths.Read(shape);
        Solid(path, color);
    }

    /// <summary>A solid along a line: a handle, a stem, a leg.</summary>
    public void Rod(string line, Color color, float width)
    {
        using var path = Paths.Read(line);
        (paint.Style, paint.StrokeWidth) = (SKPaintStyle.Stroke, width);
        using var body = paint.GetFillPath(path, resScale: 8);
        Solid(body, color);
    }

    /// <summary>Only the rim of a body that is then coloured by hand.</summary>
    public void Rim(string shape, Color color)
    {
        using var path = Paths.Read(shape);
        Rim(path, color);
    }

    /// <summary>The soft shadow of a card or tile that fills its sheet. Draw it first.</summary>
    public void Shadow(float height, float corner, float down, float blur)
    {
        if (pass != Pass.Colour) return;
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2);
        using var shade = new SKPaint { ColorF = Color.Black.WithAlpha(0.35f).ToSkia(), MaskFilter = soft };
        // Of a round rectangle only the corners are blurred, which is several times faster than for a path.
        canvas.DrawRoundRect(SKRect.Create(0, down, 100, height), corner, corner, shade);
    }

    void Solid(SKPath path, Color color)
    {
        Rim(path, color);
        if (pass != Pass.Colour) return;
        var bounds = path.TightBounds;
        using (var shader = Down(bounds, LightToShade(color))) Draw(path, Color.White, shader: shader);

        var height = Math.Min(EdgeHeight * Weight, Math.Min(bounds.Width, bounds.Height) / 7);
        using var scope = new Scope(this);
        canvas.ClipPath(path, antialias: true);
        using var outside = new SKPath(path) { FillType = SKPathFillType.InverseWinding };
        using (At(0.3f * height, height)) Draw(outside, color.Lighter(0.75f).WithAlpha(0.7f));
        using (At(-0.5f * height, -1.5f * height)) Draw(outside, color.Darker(0.5f).WithAlpha(0.35f));
    }

    void Rim(SKPath path, Color color)
    {
        if (pass == Pass.Colour)
        {
            Draw(path, color.Rim(), SKPaintStyle.Stroke, SeamWidth * Weight);
            return;
        }
        var (ink, width) = pass == Pass.Border ? (Color.White, BorderWidth / zoom) : (color.Rim(), OutlineWidth * Weight);
        // The drop goes down the sheet, however this part is turned.
        using var scope = new Scope(this);
        var place = canvas.TotalMatrix;
        canvas.SetMatrix(place.PostConcat(SKMatrix.CreateTranslation(0, Drop / 2 * sheetScale)));
        Draw(path, ink, SKPaintStyle.Stroke, width);
        if (pass == Pass.Border) Draw(path, ink);
    }
}
