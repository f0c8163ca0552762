/*
 * Checks that a Framebuffer which redraws just the changed areas shows the same picture as a full
 * redraw, at little cost. The buffer writes straight into the memory of an SKBitmap, so a test can
 * read the result byte by byte. The tests change the scene, step the engine and then look at the
 * pixels, the damaged area, the allocated bytes or the number of times a sprite was painted.
 */
using SkiaSharp;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.UI;
using static Tarvo.Engine.UI.Layouts;

namespace Tarvo.Tests.Engine.UI;

public sealed class FramebufferTests : UIFixture
{
    /// <summary>
    /// Paints 40 beyond its rectangle on each side, and the margin announces it; redrawing the bare
    /// rectangle would leave remains behind.
    /// </summary>
    static readonly VectorSprite shadowed = new((painter, size) => painter.Rect(size.ToArea().Shrunk(-40), new Color(1, 0, 0)), margin: 40);

    [Fact]
    public void Drawing_only_what_changed_gives_the_picture_of_a_whole_frame()
    {
        engine.Screen.Resize(480, 270);
        Make("ground", 0, 0, 1920, 1080, color: new(0, 0.3f, 0));
        var box = Make("box", -400, 0, 400, 400, color: new(0, 0, 1));
        var image = Make("image", 150, 0, 200, 200, box).Add(new Image { Sprite = shadowed });
        var label = Make("label", 0, 300, 100, 60, box)
            .Add(new Label { Text = "Şeyma 1.234.567", Size = 90, Shadow = new(9, 12, Color.Black) });
        var beam = Make("beam", 300, -300, 20, 20).Add<Beam>();
        var sparks = Make("sparks", 0, 0, 0, 0).Add(new Particles { Kind = new(shadowed) });
        (string Name, Action Do)[] changes =
        [
            ("move", () => box.Rect.Position += new System.Numerics.Vector2(300, 40)),
            ("shorter text", () => label.Text = "7"),
            ("markup", () => label.Markup = "<size=200>büyük</size>"),
            ("beyond its rectangle", () => beam.Length = 600),
            ("back from there", () => beam.Length = 100),
            ("order", () => image.Object.MoveLast()),
            ("clip", () => box.Add<Clip>()),
            ("out of the clip", () => image.Object.Add(new Canvas { Order = 1 })),
            ("fade", () => box.Add<OpacityGroup>().Alpha = 0.5f),
            ("fade out", () => box.Get<OpacityGroup>().Alpha = 0),
            ("back", () => box.Get<OpacityGroup>().Destroy()),
            ("disable", () => image.Enabled = false),
            ("linger", () => { box.Lingers = true; box.SetActive(false); }),
            ("move lingering", () => box.Rect.Position = new(500, 0)),
            ("gone", () => box.Lingers = false),
            ("burst", () => sparks.Burst(new(900, 500), 5)),
            ("fly", () => engine.Run(0.3)),
            ("destroy", () => beam.Object.Destroy()),
        ];
        using var pixels = new SKBitmap(480, 270, SKColorType.Bgra8888, SKAlphaType.Opaque);
        // The frame holds a pointer into the bitmap. Declared after it, the frame is disposed
        // first, while that memory still exists.
        using var frame = new Framebuffer(engine, pixels.Info, pixels.GetPixels(), pixels.RowBytes);
        engine.Frame.Draw += () => frame.Update();
        engine.Step(0.02);
        // The changes build on one another and cannot be reordered freely: "fade out" needs the
        // group that "fade" adds, and "move lingering" the state left by "linger".
        foreach (var (name, change) in changes)
        {
            change();
            engine.Step(0.02);
            // Bytes is a copy, so the partial picture outlasts the full redraw that Invalidate
            // forces into the same memory.
            var partial = pixels.Bytes;
            frame.Invalidate();
            frame.Update();
            // Rounding at blended edges may differ by 2 of 255 in a byte; the name tells which
            // change failed.
            Assert.True(partial.Zip(pixels.Bytes, (one, other) => Math.Abs(one - other)).Max() <= 2, name);
        }
    }

    [Fact]
    public void A_counting_label_draws_only_itself_and_allocates_under_300_bytes()
    {
        var label = New<Label>("amount").Fit();
        Row(label, Space(50)).Fill().Object.SetParent(null);
        using var pixels = new SKBitmap(1920, 1080, SKColorType.Bgra8888, SKAlphaType.Opaque);
        using var frame = new Framebuffer(engine, pixels.Info, pixels.GetPixels(), pixels.RowBytes);
        // The first frame has the whole screen to draw, so the damage is looked at after the
        // third, when a new number is the only change.
        Count(3, () => frame.Update());
        Assert.InRange(Assert.Single(frame.Damage.Areas.ToArray()).Width, 1, 200);

        using var surface = new Surface(1, 1);
        Action draw = () => engine.Stage.Draw(surface.Painter);
        // The average over a hundred frames includes the text made for each number. The surface of
        // one pixel keeps the painting itself small.
        Assert.InRange(Garbage.Of(() => Count(100, draw)) / 100, 0, 299);

        void Count(int frames, Action draw)
        {
            for (var i = 0; i < frames; i++)
            {
                label.Text = (1_000_000 + i).ToString();
                engine.Step(0.02);
                draw();
            }
        }
    }

    [Fact]
    public void Tidying_gives_up_the_pictures_that_the_screen_does_not_show()
    {
        int seen = 0, hidden = 0;
        Make("seen", 0, 0, 100, 100).Add(new Image { Sprite = new VectorSprite((_, _) => seen++) });
        var box = Make("hidden", 0, 0, 100, 100).Add(new Image { Sprite = new VectorSprite((_, _) => hidden++) }).Object;
        using var pixels = new SKBitmap(480, 270, SKColorType.Bgra8888, SKAlphaType.Opaque);
        using var frame = new Framebuffer(engine, pixels.Info, pixels.GetPixels(), pixels.RowBytes);
        foreach (var isActive in (bool[])[true, false, true])
        {
            box.SetActive(isActive);
            engine.Step(0.02);
            frame.Update();
            frame.Tidy();
        }
        // The sprite that stays visible is painted once and then shown from its kept picture. The
        // other loses its picture in the second round, while hidden, and has to be painted again
        // in the third.
        Assert.Equal((1, 2), (seen, hidden));
    }

    sealed class Beam : Graphic
    {
        public float Length { get; set => Change(ref field, value); }

        /// <summary>
        /// Draws as wide as Length whatever its rectangle of 20 by 20 says, which tests damage
        /// outside the layout.
        /// </summary>
        protected override void Draw(Painter painter) => painter.Rect(SKRect.Create(Length, 20), Color.White);
    }
}
