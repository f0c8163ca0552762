/*
 * Checks what the Stage draws, what lies under a point, and when a new frame is needed. Colors
 * draws the stage onto a surface of its own and reads single pixels as hexadecimal colours, while
 * HitsAt names the objects at a place from the top down; comparing both shows that seeing and
 * hitting agree. The tests about frames watch NeedsDrawing or count the Draw event, since a scene
 * that rests must not be drawn again.
 */
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.UI;

namespace Tarvo.Tests.Engine.UI;

public sealed class StageTests : UIFixture
{
    static readonly Color red = new(1, 0, 0), green = new(0, 1, 0), blue = new(0, 0, 1);

    [Fact]
    public void Later_siblings_children_and_higher_canvases_lie_on_top()
    {
        var below = Make("below", 0, 0, 200, 200, color: red);
        Make("child", 0, 0, 100, 100, below, color: green);
        Make("above", 50, 0, 60, 60, color: blue);
        // At 990 all three overlap: "below" spans 860 to 1060, "child" 910 to 1010 and "above" 980
        // to 1040. At 950 "above" is missing, and at 870 only "below" is left.
        Assert.Equal("above child below", HitsAt(990, 540));
        Assert.Equal("0000FF 00FF00 FF0000", Colors((990, 540), (950, 540), (870, 540)));

        // The canvas lifts the whole branch, so the child comes up with its parent and stays above
        // it.
        var raised = below.Add(new Canvas { Order = 1 });
        Assert.Equal("child below above", HitsAt(990, 540));
        Assert.Equal("00FF00", Colors((990, 540)));

        raised.Order = -1;
        Assert.Equal("above child below", HitsAt(990, 540));
        Assert.Equal("0000FF", Colors((990, 540)));
    }

    [Fact]
    public void A_group_fades_as_one_and_lets_the_pointer_through_only_when_told()
    {
        var panel = Make("panel", 0, 0, 200, 200, color: red);
        Make("child", 0, 0, 100, 100, panel, color: green);
        var group = panel.Add(new OpacityGroup { Alpha = 0.5f });
        // Half of 255 rounds to 128, which is 80. The red panel must not shine through the child:
        // if each faded alone, the middle would be 408000.
        Assert.Equal("008000 800000", Colors((960, 540), (880, 540)));

        group.Alpha = 0;
        Assert.Equal("000000", Colors((960, 540)));
        // What is invisible still stops the pointer; only BlocksHits lets it through.
        Assert.Equal("child panel", HitsAt(960, 540));

        group.BlocksHits = false;
        Assert.Equal("", HitsAt(960, 540));
    }

    [Fact]
    public void A_clip_cuts_what_is_seen_and_what_is_hit()
    {
        var window = Make("window", 0, 0, 100, 100);
        Make("content", 0, 0, 400, 400, window, color: red);
        // A corner of 50 on a window of 100 x 100 makes a circle. (915, 495) is inside the square,
        // but about 64 from the middle and so cut off; (1020, 540) is beyond the window
        // altogether.
        window.Add(new Clip { Corner = 50 });
        Assert.Equal("FF0000 000000 000000", Colors((960, 540), (915, 495), (1020, 540)));
        Assert.Equal(("content", "", ""), (HitsAt(960, 540), HitsAt(915, 495), HitsAt(1020, 540)));
    }

    [Fact]
    public void Every_change_that_can_be_seen_has_the_frame_drawn()
    {
        var box = Make("box", 0, 0, 100, 100);
        Plate plate = null;
        // The order matters, as each change starts from what the ones before it have left. The
        // first sets the plate that the next two use; they read it only when they run.
        Action[] changes =
        [
            () => plate = box.Add<Plate>(), () => plate.Tint = red, () => plate.Enabled = false, () => box.Rect.Position = new(1, 0),
            () => box.SetActive(false), () => box.SetActive(true), () => box.Destroy(),
        ];
        foreach (var change in changes)
        {
            // Draws the last change first, so that NeedsDrawing can only come from the next one.
            engine.Step(0.02);
            Assert.False(engine.NeedsDrawing);
            change();
            Assert.True(engine.NeedsDrawing);
        }
    }

    [Fact]
    public void What_has_stopped_growing_is_drawn_sharply_and_then_rests()
    {
        var stripes = new VectorSprite((painter, size) =>
        {
            for (var x = 0; x < size.X; x += 20) painter.Rect(SkiaSharp.SKRect.Create(x, 0, 10, size.Y), red);
        });
        var box = Make("box", 0, 0, 200, 200);
        box.Add<Image>().Sprite = stripes;
        var drawn = new List<bool>();
        // Blurred stripes have mixed colours at their edges, so a picture is sharp if each of the
        // 100 pixels is pure red or black. At a scale of 1.1 the stripes are 11 wide and begin at
        // 850, so their edges fall between pixels.
        engine.Frame.Draw += () => drawn.Add(string.Join(" ", Colors(Enumerable.Range(0, 100).Select(x => (920 + x, 540)).ToArray()))
            .Split(' ').All(color => color is "FF0000" or "000000"));
        foreach (var scale in (float[])[1.05f, 1.1f, 1.1f, 1.1f]) Grow(scale);
        // The first two frames may be blurred while the box grows. The third has the same scale as
        // the second and is drawn sharply, and the fourth is not drawn at all.
        Assert.Equal([false, false, true], drawn);

        // Nothing is left to see at a scale of 0, and this must come to rest as well.
        for (var i = 0; i < 3; i++) Grow(0);
        Assert.False(engine.NeedsDrawing);

        void Grow(float scale)
        {
            engine.Post(() => box.Rect.Scale = new(scale));
            engine.Step(0.02);
        }
    }

    [Theory]
    [InlineData(FillFrom.Left, 0.25f, "FF0000 000000 FF0000 000000")]
    [InlineData(FillFrom.Top, 0.5f, "FF0000 FF0000 000000 000000")]
    [InlineData(FillFrom.Clockwise, 0.25f, "000000 FF0000 000000 000000")]
    [InlineData(FillFrom.CounterClockwise, 0.5f, "FF0000 000000 FF0000 000000")]
    public void A_picture_is_filled_up_to_its_amount(FillFrom from, float amount, string corners)
    {
        var image = Make("image", 0, 0, 200, 200).Add<Image>();
        image.Sprite = new VectorSprite((painter, size) => painter.Rect(size.ToArea(), red));
        (image.FillFrom, image.Fill) = (from, amount);
        // The places are upper left, upper right, lower left and lower right, each 20 from the
        // edges. Clockwise starts at the top, so a quarter is the upper right one; half of it the
        // other way round is the left side.
        Assert.Equal(corners, Colors((880, 620), (1040, 620), (880, 460), (1040, 460)));
    }

    [Fact]
    public void A_clock_that_runs_in_every_frame_is_drawn_for_each_degree()
    {
        var clock = Make("clock", 0, 0, 100, 100).Add(new Image { FillFrom = FillFrom.Clockwise });
        var drawn = 0;
        engine.Frame.Draw += () => drawn++;
        for (var tenths = 0; tenths < 100; tenths++)
        {
            // Each step takes off a tenth of a degree, so 100 steps are 10 degrees and may cost
            // about as many frames, not 100.
            clock.Fill = 1 - tenths / 3600f;
            engine.Step(0.02);
        }
        Assert.InRange(drawn, 10, 12);
    }

    /// <summary>
    /// Places are in units, so Y is turned over for the rows of the surface, which count from the
    /// top; Y has to be above 0, as 0 would give the row after the last. Each part is multiplied by
    /// the alpha, so a place where nothing was drawn reads 000000.
    /// </summary>
    string Colors(params (int X, int Y)[] places)
    {
        using var surface = new Surface(1920, 1080);
        engine.Stage.Draw(surface.Begin());
        return string.Join(" ", places.Select(place =>
        {
            var color = surface[place.X, 1080 - place.Y];
            return Convert.ToHexString([Part(color.R * color.A), Part(color.G * color.A), Part(color.B * color.A)]);
        }));

        static byte Part(float part) => (byte)MathF.Round(part * 255);
    }
}
