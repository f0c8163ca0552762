using SkiaSharp;
using Tarvo.Engine.Drawing;

namespace Tarvo.Game.Gallery;

/// <summary>
/// Has what slides by below it fade away towards a side: it shows the ground over it again, ever more opaque.
/// That costs a small part of a mask over all that slides.
/// </summary>
/// <param name="whole">Where the whole ground lies.</param>
/// <param name="strength">White where only the ground is seen.</param>
sealed class SoftSide(VectorSprite ground, UIRect whole, Gradient strength) : Graphic
{
    protected override void Draw(Painter painter)
    {
        var area = Rect.Size.ToArea();
        var corner = Rect.ToLocal(whole.WorldCorners.UpperLeft);
        var save = painter.Save();
        painter.Clip(area);
        painter.BeginMask();
        painter.Sprite(ground, SKRect.Create(corner.X - Rect.Min.X, Rect.Max.Y - corner.Y, whole.Width, whole.Height));
        painter.Mask();
        painter.Rect(area, strength);
        painter.RestoreTo(save);
    }
}
