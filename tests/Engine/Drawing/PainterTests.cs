/*
 * Draws with Painter on a surface of 100 x 100 pixels and reads single pixels back. Surface.Begin
 * gives the painter for a new frame, and the indexer takes x and then y, counted from the upper
 * left. The expected positions follow from the rectangles and the scale, so changing a shape means
 * working them out again. The last test measures memory instead of pixels.
 */
using System.Numerics;
using Material.Icons;
using SkiaSharp;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;

namespace Tarvo.Tests.Engine.Drawing;

public sealed class PainterTests : IDisposable
{
    static readonly Color red = new(1, 0, 0), blue = new(0, 0, 1);

    readonly Surface surface = new(100, 100);

    [Fact]
    public void Shapes_lie_where_they_are_told_and_their_corners_are_round()
    {
        var painter = surface.Begin();
        // Covers x from 10 to 70 and y from 20 to 60. Pixel (11, 58) is red as the lower corners
        // stay square. Pixel (11, 21) is about 26 from the centre of the upper left curve at (30,
        // 40), beyond the radius of 20, and stays clear.
        painter.Rect(SKRect.Create(10, 20, 60, 40), red, Corners.Upper(20));

        Assert.Equal(red, surface[40, 21]);
        Assert.Equal(red, surface[11, 58]);
        Assert.Equal(Color.Clear, surface[11, 21]);
        Assert.Equal(Color.Clear, surface[40, 61]);
    }

    [Fact]
    public void Every_icon_has_the_outline_that_its_library_gives() =>
        Assert.All(Enum.GetValues<MaterialIconKind>(), icon => Assert.Equal(MaterialIconDataProvider.GetData(icon), IconPaths.Of(icon)));

    [Fact]
    public void A_gradient_spans_the_shape_wherever_it_is()
    {
        var gradient = Gradient.Down(red, blue);
        var painter = surface.Begin();
        painter.Rect(SKRect.Create(0, 0, 40, 20), gradient);
        painter.Rect(SKRect.Create(50, 50, 40, 40), gradient);

        Assert.True(surface[10, 1].R > 0.9f && surface[10, 18].B > 0.9f);
        Assert.True(surface[60, 51].R > 0.9f && surface[60, 88].B > 0.9f);
        // Row 70 is halfway between 50 and 90, so red has fallen to about a half. A gradient fixed
        // to the surface would give another value.
        Assert.InRange(surface[60, 70].R, 0.45f, 0.55f);
    }

    /// <summary>One kept picture serves all sizes: under a large and a small rectangle the edge must fall off in the same way.</summary>
    [Theory]
    [InlineData(60)]
    [InlineData(12)]
    public void A_shadow_is_dark_inside_half_at_the_edge_and_gone_outside(float height)
    {
        var painter = surface.Begin();
        // Moved down by 5, the shadow has its upper edge at y = 20. With a height of 12 it ends at
        // 32, with 60 at 80.
        painter.Shadow(SKRect.Create(20, 15, 60, height), new Shadow(Down: 5, Blur: 6, Color.Black), 2);

        Assert.InRange(surface[50, (int)(20 + height / 2)].A, 0.93f, 1);
        // Rows 19 and 20 lie on either side of the edge, so their average is the darkness at the
        // edge itself.
        Assert.InRange((surface[50, 19].A + surface[50, 20].A) / 2, 0.4f, 0.6f);
        Assert.Equal(0, surface[50, 8].A);
    }

    [Fact]
    public void A_face_is_drawn_once_for_each_size_and_sharp_in_a_window_of_any_size()
    {
        var drawn = 0;
        // One instance serves all three frames; a new sprite in each frame would have nothing kept
        // from the last.
        var face = new VectorSprite((painter, size) =>
        {
            drawn++;
            painter.Rect(size.ToArea(), red);
            painter.Rect(SKRect.Create(size.X / 2, 0, size.X / 2, size.Y), blue);
        });
        for (var frame = 0; frame < 3; frame++)
        {
            var painter = surface.Begin(pixelsPerUnit: 1.5f);
            painter.Scale(1.5f, 1.5f);
            painter.Sprite(face, SKRect.Create(10, 10, 40, 40));
        }

        Assert.Equal(1, drawn);
        // At 1.5 pixels per unit the face runs from 10 x 1.5 = 15 to 50 x 1.5 = 75. Pixel 14 is
        // therefore still clear and 15 fully red, and the colours change at 45, without a mixed
        // pixel in between.
        Assert.Equal((Color.Clear, red), (surface[14, 30], surface[15, 30]));
        Assert.Equal((red, blue), (surface[44, 30], surface[45, 30]));
    }

    /// <summary>Part of a pixel is left over at one edge at least; none of them may be paler for it.</summary>
    [Theory]
    [InlineData(10, 30, 1.5f)]
    [InlineData(10.3f, 31, 1.5f)]
    [InlineData(10.3f, 30.4f, 1)]
    [InlineData(20, 40, 2 / 3f)]
    public void Faces_and_bars_have_four_sharp_edges_wherever_they_lie(float corner, float side, float scale)
    {
        // The same corner and side are used for both directions, which lets a row be compared with
        // a column below.
        var area = SKRect.Create(corner, corner, side, side);
        Action<Painter>[] shapes =
        [
            painter => painter.Sprite(new VectorSprite((painter, size) => painter.Rect(size.ToArea(), red)), area),
            painter => painter.Rect(area, red),
            painter => { painter.Clip(area); painter.Rect(SKRect.Create(100, 100), red); },
        ];
        foreach (var draw in shapes)
        {
            var painter = surface.Begin(scale);
            // Begin, SteadyScale and Scale get the same factor, so that the painter knows how its
            // units fall on pixels.
            painter.SteadyScale = scale;
            painter.Scale(scale, scale);
            draw(painter);
            var row = Enumerable.Range(0, 100).Select(x => surface[x, 30]).ToList();
            Assert.Equal(row, Enumerable.Range(0, 100).Select(y => surface[30, y]));
            Assert.All(row, color => Assert.True(color == red || color == Color.Clear, $"A pixel has the colour {color}"));
            // An edge may move to a whole pixel, but the width must stay within about half a
            // pixel. A side of 31 at 1.5 is 46.5 pixels, so 46 and 47 both pass.
            Assert.InRange(row.Count(color => color == red), side * scale - 0.52f, side * scale + 0.52f);
        }
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        // Sprite, gradient and layout are made outside the measured action, since creating them
        // allocates.
        var face = new VectorSprite((painter, size) => painter.Circle(size / 2, size.X / 2, blue), margin: 4);
        var gradient = Gradient.Radial(new(0.5f), new(0.5f), (0, red), (1, blue));
        var text = new TextLayout("Günlük Hediye", new TextStyle(20, FontWeight.Bold, Color.White));

        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var frame = 0; frame < 10; frame++) Draw();
        }));

        void Draw()
        {
            var painter = surface.Begin();
            painter.Shadow(SKRect.Create(10, 10, 50, 50), new Shadow(4, 8, Color.Black), 8);
            painter.Rect(SKRect.Create(10, 10, 50, 50), gradient, 8);
            painter.Outline(SKRect.Create(10, 10, 50, 50), Color.White, 2, 8);
            painter.Sprite(face, SKRect.Create(20, 20, 30, 30), new Color(0.5f, 0.5f, 0.5f));
            painter.Text(text, new Vector2(5, 5));
            painter.Text("14", new TextStyle(20, FontWeight.Black, red), SKRect.Create(40, 40, 30, 30));
            painter.Icon(Material.Icons.MaterialIconKind.Trophy, SKRect.Create(40, 40), Color.White);
        }
    }

    public void Dispose() => surface.Dispose();
}
