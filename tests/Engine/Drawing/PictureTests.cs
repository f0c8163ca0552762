/*
 * Reads pictures from encoded bytes and checks their size, their colours and their timing. File
 * makes still pictures that are red on the left and black on the right, so one pixel tells which
 * part of a picture has landed there. The moving picture comes from BlinkingGif, whose two frames
 * repeat every 0.3 s. Its tests write one letter per drawing, r or b, and compare the sequence.
 */
using SkiaSharp;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.UI;

namespace Tarvo.Tests.Engine.Drawing;

public class PictureTests
{
    /// <summary>Two frames of one pixel, red for 0.1 s and then blue for 0.2 s, over and over.</summary>
    const string BlinkingGif =
        "R0lGODlhAQABAIAAAP8AAAAA/yH/C05FVFNDQVBFMi4wAwEAAAAh+QQACgAAACwAAAAAAQABAAACAkQBACH5BAAUAAAALAAAAAABAAEAAAICTAEAOw==";

    [Theory]
    [InlineData(SKEncodedImageFormat.Png)]
    [InlineData(SKEncodedImageFormat.Jpeg)]
    [InlineData(SKEncodedImageFormat.Webp)]
    public void Pictures_are_read_and_large_ones_made_smaller(SKEncodedImageFormat format)
    {
        var file = File(300, 200, format);
        using var picture = Picture.Read(file);
        Assert.Equal((300, 200), (picture.Width, picture.Height));

        using var small = Picture.Read(file, new PictureLimit(Side: 150, Pixels: 1_000_000));
        // The longer side sets the scale: 300 becomes 150, so 200 becomes 100.
        Assert.Equal((150, 100), (small.Width, small.Height));
        using var surface = new Surface(150, 100);
        surface.Begin().Picture(small, SKRect.Create(150, 100), Color.White);
        // Red reaches to 60 of 150, so 20 lies well inside it and 130 well inside the black. The
        // ranges leave room for the losses of JPEG.
        Assert.InRange(surface[20, 50].R, 0.95f, 1);
        Assert.InRange(surface[130, 50].R, 0, 0.05f);
    }

    [Fact]
    public void Broken_and_greedy_files_give_no_picture()
    {
        var png = File(300, 200, SKEncodedImageFormat.Png);
        Assert.Null(Picture.Read([]));
        Assert.Null(Picture.Read("<html>404</html>"u8));
        // Cut off after 60 bytes, the file still starts as a proper PNG but has no complete
        // picture.
        Assert.Null(Picture.Read(png.AsSpan(0, 60)));

        // It says that it has 100,000 x 100,000 pixels: memory must not be taken for them.
        byte[] greedy = [.. png];
        // A PNG keeps its width in bytes 16 to 19 and its height in 20 to 23, highest byte first.
        // Both become 00 01 86 A0, which is 100,000.
        greedy[16] = greedy[20] = 0;
        greedy[17] = greedy[21] = 1;
        (greedy[18], greedy[19], greedy[22], greedy[23]) = (0x86, 0xA0, 0x86, 0xA0);
        Assert.Null(Picture.Read(greedy));
        // The sides are within the limit, but 300 x 200 = 60,000 pixels are not. Too many pixels
        // mean no picture, while too long a side only makes it smaller.
        Assert.Null(Picture.Read(png, new PictureLimit(Side: 2048, Pixels: 50_000)));
    }

    [Fact]
    public void A_moving_picture_shows_its_frames_in_time_and_starts_again()
    {
        using var picture = Picture.Read(Convert.FromBase64String(BlinkingGif));
        using var surface = new Surface(1, 1);
        var shown = "";
        for (var tenth = 0; tenth < 7; tenth++)
        {
            // The added 0.05 s keeps each moment in the middle of a tenth, away from the change of
            // frames. Red shows at 0.05, 0.35 and 0.65 s.
            picture.Show(tenth / 10.0 + 0.05);
            surface.Begin().Picture(picture, SKRect.Create(1, 1), Color.White);
            shown += surface[0, 0].R == 1 ? 'r' : 'b';
        }
        Assert.Equal("rbbrbbr", shown);
    }

    [Fact]
    public void A_moving_picture_has_the_screen_drawn_only_for_its_next_frame()
    {
        using var engine = new GameEngine();
        using var picture = Picture.Read(Convert.FromBase64String(BlinkingGif));
        using var surface = new Surface(1920, 1080);
        engine.Create("gif").Add<Image>().Sprite = picture;
        var shown = "";
        engine.Frame.Draw += () =>
        {
            engine.Stage.Draw(surface.Begin());
            shown += surface[960, 540].R == 1 ? 'r' : 'b';
        };

        // Runs for 0.65 s. The frames change at 0.1, 0.3, 0.4 and 0.6 s, which with the first
        // drawing makes five, not 65.
        for (var i = 0; i < 65; i++) engine.Step(0.01);

        Assert.Equal("rbrbr", shown);
    }

    [Fact]
    public void A_photo_keeps_its_proportions()
    {
        using var read = Picture.Read(File(200, 100, SKEncodedImageFormat.Png));
        using var surface = new Surface(100, 100);

        // To fill 40 x 40, the picture is scaled to 80 x 40 and loses 20 on either side. Its red
        // part is 32 wide, of which 12 remain, so 10 is red and 14 is black.
        surface.Begin().Photo(read, SKRect.Create(0, 0, 40, 40), 20, Color.White);
        Assert.Equal((1, 0), (surface[10, 20].R, surface[14, 20].R)); // stretched, it would be red up to 16
        // The radius of 20 turns the square of 40 into a circle, which leaves its corners clear.
        Assert.Equal(Color.Clear, surface[1, 1]);
    }

    /// <summary>Red on the left, for two fifths of its width, and black on the right.</summary>
    static byte[] File(int width, int height, SKEncodedImageFormat format)
    {
        using var bitmap = new SKBitmap(width, height);
        using var canvas = new SKCanvas(bitmap);
        using var red = new SKPaint { Color = SKColors.Red };
        canvas.Clear(SKColors.Black);
        // Whole-number arithmetic is exact here: 300 gives 120 and 200 gives 80.
        canvas.DrawRect(0, 0, width * 2 / 5, height, red);
        return bitmap.Encode(format, 95).ToArray();
    }
}
