using SkiaSharp;
using Tarvo.Engine.Drawing;

namespace Tarvo.Engine.UI;

/// <summary>Can't be seen but meets the pointer: for areas that are dragged or pressed where nothing is drawn.</summary>
public sealed class HitArea : Graphic
{
    internal override SKRect? Bounds => SKRect.Empty;

    protected override void Draw(Painter painter) { }
}
