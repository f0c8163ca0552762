using SkiaSharp;

namespace Tarvo.Engine.Drawing;

/// <summary>
/// The pictures that a frame has ordered and that have no pixels yet. A new screen orders dozens, and large ones:
/// they are filled together, on all cores, before the frame is.
/// </summary>
public sealed class PictureQueue
{
    const int PixelsPerStrip = 150_000;

    readonly Dictionary<SKImage, (SKBitmap Memory, SKPicture Drawing)> orders = [];

    /// <summary>Gives every picture its pixels.</summary>
    public void Fill(Crew crew)
    {
        if (orders.Count > 0) FillOrders(crew);
    }

    /// <summary>Forgets the orders: their pictures stay unfilled.</summary>
    public void Clear()
    {
        foreach (var (memory, drawing) in orders.Values)
        {
            memory.Dispose();
            drawing.Dispose();
        }
        orders.Clear();
    }

    internal SKImage Order(SKImageInfo info, SKPicture drawing)
    {
        var memory = new SKBitmap(info);
        memory.SetImmutable(); // or the picture would be a copy
        var picture = SKImage.FromBitmap(memory);
        orders.Add(picture, (memory, drawing));
        return picture;
    }

    /// <summary>Gives one picture its pixels at once, because another picture that is being drawn contains it.</summary>
    internal void FillNow(SKImage picture)
    {
        if (!orders.Remove(picture, out var order)) return;
        using (order.Memory)
        using (order.Drawing)
            Draw(order.Memory, order.Drawing, order.Memory.Info.Rect);
    }

    void FillOrders(Crew crew)
    {
        var strips = orders.Values
            .SelectMany(order => Strips(order.Memory.Info).Select(area => (order.Memory, order.Drawing, area)))
            .ToArray();
        crew.Draw(strips.Length, strips.Length, i => Draw(strips[i].Memory, strips[i].Drawing, strips[i].area));
        Clear();
    }

    static IEnumerable<SKRectI> Strips(SKImageInfo info)
    {
        var height = Math.Max(1, PixelsPerStrip / info.Width);
        for (var top = 0; top < info.Height; top += height) yield return SKRectI.Create(0, top, info.Width, height);
    }

    static void Draw(SKBitmap memory, SKPicture drawing, SKRectI area)
    {
        using var surface = SKSurface.Create(memory.Info, memory.GetPixels(), memory.RowBytes);
        surface.Canvas.ClipRect(area);
        surface.Canvas.Clear();
        surface.Canvas.DrawPicture(drawing);
    }
}
