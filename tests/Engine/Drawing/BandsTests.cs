/*
 * Compares frames drawn through Bands with the same frames drawn on a single canvas. Bands.Begin
 * hands out the canvas for a frame, and Bands.Draw then has the crew bring the result into the
 * pixels of inBands. The bitmap whole takes the picture to compare with. xUnit makes a new
 * instance for each test, so the tests share neither bitmaps nor crew.
 */
using SkiaSharp;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;

namespace Tarvo.Tests.Engine.Drawing;

public sealed class BandsTests : IDisposable
{
    static readonly SKImageInfo size = new(300, 500, SKColorType.Bgra8888, SKAlphaType.Opaque);
    static readonly VectorSprite card = new((painter, size) =>
    {
        var area = size.ToArea();
        painter.Shadow(area, new Shadow(4, 10, Color.Black), 12);
        painter.Rect(area, Gradient.Down(Color.White, new Color(0.3f, 0.5f, 1)), 12);
        painter.Text("10", new TextStyle(60, FontWeight.Black, Color.Black), area);
    }, margin: 16);

    readonly SKBitmap whole = new(size), inBands = new(size);
    readonly Crew crew = new();

    [Fact]
    public void A_frame_drawn_in_bands_looks_like_one_drawn_at_once()
    {
        using var canvas = new SKCanvas(whole);
        using var painter = new Painter(canvas);
        using var bands = new Bands(size, inBands.GetPixels(), inBands.RowBytes);
        for (var turn = 0; turn < 360; turn += 30)
        {
            painter.Begin(canvas);
            Draw(painter, turn);
            painter.Begin(bands.Begin());
            Draw(painter, turn);
            bands.Draw(crew);

            // One step of 255 in a colour channel is allowed as rounding.
            Assert.InRange(Difference(whole.GetPixelSpan(), inBands.GetPixelSpan()), 0, 1);
        }
    }

    [Fact]
    public void A_frame_that_broke_off_leaves_nothing_in_the_next()
    {
        using var bands = new Bands(size, inBands.GetPixels(), inBands.RowBytes);
        // This frame is never passed to Draw. Its red fill and its small clip must both be gone
        // when Begin is called again, or the blue below would not reach all pixels.
        var broken = bands.Begin();
        broken.Clear(SKColors.Red);
        broken.ClipRect(SKRect.Create(10, 10));
        bands.Begin().Clear(SKColors.Blue);
        bands.Draw(crew);

        Assert.All(inBands.Pixels, pixel => Assert.Equal(SKColors.Blue, pixel));
    }

    public void Dispose()
    {
        crew.Dispose();
        whole.Dispose();
        inBands.Dispose();
    }

    static int Difference(ReadOnlySpan<byte> one, ReadOnlySpan<byte> other)
    {
        var most = 0;
        // Bytes are widened to int before the subtraction, so the difference can be negative and
        // Abs is needed.
        for (var i = 0; i < one.Length; i++) most = Math.Max(most, Math.Abs(one[i] - other[i]));
        return most;
    }

    /// <summary>Everything lies across the edges of bands. Large curves are left out: their smooth edges may differ a little.</summary>
    static void Draw(Painter painter, float turn)
    {
        // Covers the full 300 x 500 pixels, so nothing of the previous turn shows through.
        painter.Rect(SKRect.Create(300, 500), Gradient.Radial(new(0.5f), new(0.7f), (0, new Color(0.1f, 0.6f, 0.4f)), (1, Color.Black)));
        var start = painter.Fade(0.7f);
        painter.Move(150, 130);
        painter.Turn(turn);
        // The rectangle is centred on the origin, so after Move and Turn the card turns about its
        // own middle at (150, 130).
        painter.Sprite(card, SKRect.Create(-60, -90, 120, 180));
        // Going back to the mark from Fade also undoes Move and Turn, so the shapes below lie in
        // plain coordinates.
        painter.RestoreTo(start);

        start = painter.Fade(0.5f);
        painter.Rect(SKRect.Create(20, 250, 260, 230), new Color(0.9f, 0.2f, 0.1f));
        painter.Rect(SKRect.Create(70, 285, 160, 160), Color.White);
        painter.RestoreTo(start);
    }
}
