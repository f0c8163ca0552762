using Material.Icons;
using SkiaSharp;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.UI;

namespace Tarvo.Game.Look;

/// <summary>Fills its rectangle with a face: a panel, a card, a chip.</summary>
public sealed class Skin : Graphic
{
    public Face? Face
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Redraw();
        }
    }

    protected override void Draw(Painter painter)
    {
        if (Face != null) painter.Face(Face, SKRect.Create(Rect.Size.X, Rect.Size.Y), Tint);
    }
}

/// <summary>An icon in the middle of its rectangle, in the colour of its tint.</summary>
public sealed class Sign : Graphic
{
    public MaterialIconKind Icon
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Redraw();
        }
    }

    protected override void Draw(Painter painter) => painter.Icon(Icon, SKRect.Create(Rect.Size.X, Rect.Size.Y), Tint);
}
