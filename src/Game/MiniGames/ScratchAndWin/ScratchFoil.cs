using SkiaSharp;

namespace Tarvo.Game.MiniGames.ScratchAndWin;

/// <summary>Hands out covers to scratch. They are copies of one picture: drawing each anew would make the stroke stutter.</summary>
public sealed class ScratchFoil : IDisposable
{
    Picture? whole;

    public Surface NewCover(int pixels)
    {
        if (whole?.Width != pixels)
        {
            using var first = Cover(pixels, (painter, area) => painter.Sprite(ScratchArt.Cover, area));
            whole?.Dispose();
            whole = first.ToPicture();
        }
        return Cover(pixels, (painter, area) => painter.Picture(whole, area, Color.White));
    }

    public void Dispose() => whole?.Dispose();

    static Surface Cover(int pixels, Action<Painter, SKRect> draw)
    {
        var (surface, scale) = (new Surface(pixels, pixels), pixels / ScratchSheet.SlotSize);
        var painter = surface.Begin(scale);
        painter.Scale(scale, scale);
        draw(painter, new Vector2(ScratchSheet.SlotSize).ToArea());
        return surface;
    }
}
