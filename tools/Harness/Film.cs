using SkiaSharp;
using Tarvo.Engine.Drawing;

namespace Tarvo.Harness;

/// <summary>What a client's window shows while something moves.</summary>
public sealed class Film
{
    const int Columns = 4, Width = 480, Gap = 8;

    readonly List<Picture> pictures = [];

    /// <param name="seconds">From one picture to the next. No frame is shorter than that of the <see cref="World"/>.</param>
    public Film(TestPlayer player, double seconds)
    {
        var next = 0.0;
        player.FrameEnded += (_, _) =>
        {
            var now = player.Engine.Time.Now;
            if (now < next) return;
            next = now + Math.Max(seconds, World.Frame) - World.Frame / 2;
            using var surface = Camera.Shoot(player);
            pictures.Add(surface.ToPicture());
        };
    }

    /// <summary>All pictures on one sheet, row after row.</summary>
    public Surface Develop()
    {
        var height = pictures.Max(HeightOf);
        var sheet = new Surface(Columns * (Width + Gap), (pictures.Count + Columns - 1) / Columns * (int)(height + Gap));
        var painter = sheet.Begin();
        foreach (var (index, picture) in pictures.Index())
        {
            var (row, column) = Math.DivRem(index, Columns);
            painter.Picture(picture, SKRect.Create(column * (Width + Gap), row * (int)(height + Gap), Width, HeightOf(picture)), Color.White);
        }
        return sheet;
    }

    static float HeightOf(Picture picture) => (float)Width * picture.Height / picture.Width;
}
