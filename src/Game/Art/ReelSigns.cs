using System.Numerics;
using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;

namespace Tarvo.Game.Art;

/// <summary>What runs by on a <see cref="Reel"/>. All fill a square.</summary>
public static class ReelSigns
{
    static readonly Color red = Color.Hex("#E8383D"), darkRed = Color.Hex("#8C1216");

    public static readonly VectorSprite
        Seven = new(DrawSeven),
        Chip = new((painter, size) => painter.Sprite(Treasures.Chip, size.ToArea().Shrunk(0.025f * size.X))),
        Gem = Treasures.Gem,
        Crown = Make(MaterialIconKind.Crown, "#F5A61E"),
        Cherries = Make(MaterialIconKind.FruitCherries, "#E8383D");

    static VectorSprite Make(MaterialIconKind icon, string color) => new((painter, size) => painter.Icon(icon, size.ToArea(), Color.Hex(color)));

    /// <summary>It stands out from the paper by a dark edge.</summary>
    static void DrawSeven(Painter painter, Vector2 size)
    {
        var foot = new Vector2(0.5f, 0.81f) * size;
        painter.Letters("7", foot + new Vector2(0, 0.033f * size.Y), size.Y, darkRed);
        painter.Letters("7", foot, size.Y, red);
    }
}
