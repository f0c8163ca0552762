using SkiaSharp;

namespace Tarvo.Game.Art;

/// <summary>
/// Draws shapes that are given as SVG path data. A <see cref="Sketch"/> runs its drawing once for each pass,
/// so that the outlines of all solids lie under all colours.
/// </summary>
public sealed partial class Pen : IDisposable
{
    readonly SKCanvas canvas;
    readonly Pass pass;
    readonly SKPaint paint = new() { IsAntialias = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
    readonly float sheetScale;
    float zoom = 1;

    internal Pen(SKCanvas canvas, Pass pass) => (this.canvas, this.pass, sheetScale) = (canvas, pass, canvas.TotalMatrix.ScaleY);

    internal enum Pass { Border, Outline, Colour }

    /// <summary>A flat shape.</summary>
    public void Fill(string shape, Color color) => Paint(shape, color, _ => null);

    /// <summary>A flat shape whose colours flow from its top to its bottom.</summary>
    public void Fill(string shape, params Color[] colors) => Paint(shape, Color.White, bounds => Down(bounds, colors));

    /// <summary>A flat shape that is lighter above and deeper below.</summary>
    public void Lit(string shape, Color color) => Fill(shape, LightToShade(color));

    /// <summary>A flat shape whose colours flow outwards from a point.</summary>
    public void Radial(string shape, float x, float y, float radius, params Color[] colors) => Paint(shape, Color.White,
        _ => SKShader.CreateRadialGradient(new SKPoint(x, y), radius, ToSkia(colors), null, null, SKShaderTileMode.Clamp));

    public void Line(string shape, Color color, float width)
    {
        if (pass != Pass.Colour) return;
        using var path = Paths.Read(shape);
        Draw(path, color, SKPaintStyle.Stroke, width);
    }

    public void Shine(string shape, float strength = 0.45f) => Fill(shape, Color.White.WithAlpha(strength));

    public void Shade(string shape, float strength = 0.18f) => Fill(shape, new Color(0.16f, 0.03f, 0.12f, strength));

    public void Glow(float x, float y, float radius, Color color) =>
        Radial(Paths.Disc(x, y, radius), x, y, radius, color, color.WithAlpha(color.A * 0.45f), color.WithAlpha(0));

    /// <summary>A glint with four points.</summary>
    public void Sparkle(float x, float y, float radius)
    {
        if (radius <= 0) return;
        using (At(x, y, radius / 10)) Fill("M0 -10Q1.4 -1.4 10 0Q1.4 1.4 0 10Q-1.4 1.4 -10 0Q-1.4 -1.4 0 -10Z", Color.White);
    }

    /// <summary>Until the scope ends, the origin is at this point.</summary>
    public Scope At(float x, float y, float scale = 1, float degrees = 0)
    {
        var scope = new Scope(this);
        canvas.Translate(x, y);
        canvas.RotateDegrees(degrees);
        canvas.Scale(scale);
        zoom *= scale;
        return scope;
    }

    /// <summary>Draws a whole other picture with its middle at a point.</summary>
    /// <param name="height">That of its sheet, which is 100 wide.</param>
    public void Put(Action<Pen> draw, float x, float y, float width, float degrees = 0, float height = 100)
    {
        if (width <= 0) return;
        using (At(x, y, width / 100, degrees))
        using (At(-50, -height / 2))
            draw(this);
    }

    /// <summary>Until the scope ends, all is turned about a point.</summary>
    public Scope Turned(float degrees, float x = 50, float y = 50)
    {
        var scope = new Scope(this);
        canvas.RotateDegrees(degrees, x, y);
        return scope;
    }

    /// <summary>Until the scope ends, all is stretched from a point; -1 mirrors.</summary>
    public Scope Stretched(float across, float down, float x = 50, float y = 50)
    {
        var scope = new Scope(this);
        canvas.Scale(across, down, x, y);
        return scope;
    }

    /// <summary>Until the scope ends, nothing is drawn outside this shape.</summary>
    public Scope Inside(string shape)
    {
        var scope = new Scope(this);
        using var path = Paths.Read(shape);
        canvas.ClipPath(path, antialias: true);
        canvas.SaveLayer(); // cut off one by one, each colour would show at the edge of those over it
        return scope;
    }

    /// <summary>Draws something and its mirror image on the other side of the middle.</summary>
    public void Both(Action draw)
    {
        draw();
        using (Stretched(-1, 1)) draw();
    }

    /// <summary>Draws something several times, turned evenly about the middle.</summary>
    public void Round(int times, Action<int> draw)
    {
        for (var i = 0; i < times; i++)
            using (Turned(360f * i / times))
                draw(i);
    }

    public void Dispose() => paint.Dispose();

    void Paint(string shape, Color color, Func<SKRect, SKShader?> shade)
    {
        if (pass != Pass.Colour) return;
        using var path = Paths.Read(shape);
        using var shader = shade(path.TightBounds);
        Draw(path, color, shader: shader);
    }

    void Draw(SKPath path, Color color, SKPaintStyle style = SKPaintStyle.Fill, float width = 0, SKShader? shader = null)
    {
        (paint.ColorF, paint.Style, paint.StrokeWidth, paint.Shader) = (color.ToSkia(), style, width, shader);
        canvas.DrawPath(path, paint);
    }

    static Color[] LightToShade(Color color) => [color.Lighter(0.28f), color, color.Darker(0.16f)];

    static SKShader Down(SKRect bounds, Color[] colors) =>
        SKShader.CreateLinearGradient(new SKPoint(0, bounds.Top), new SKPoint(0, bounds.Bottom), ToSkia(colors), null, null,
            SKShaderTileMode.Clamp);

    static SKColorF[] ToSkia(Color[] colors) => Array.ConvertAll(colors, color => color.ToSkia());

    /// <summary>Undoes a change of place or clip when it is disposed.</summary>
    public readonly struct Scope(Pen pen) : IDisposable
    {
        readonly int save = pen.canvas.Save();
        readonly float zoom = pen.zoom;

        public void Dispose()
        {
            pen.canvas.RestoreToCount(save);
            pen.zoom = zoom;
        }
    }
}
