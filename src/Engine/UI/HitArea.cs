using Tarvo.Engine.Drawing;

namespace Tarvo.Engine.UI;

/// <summary>Can't be seen but meets the pointer: for areas that are dragged or pressed where nothing is drawn.</summary>
public sealed class HitArea : Graphic
{
    protected override void Draw(Painter painter) { }
}
