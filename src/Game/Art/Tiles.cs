using System.Numerics;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using Tarvo.Rules.Tiles;

namespace Tarvo.Game.Art;

/// <summary>The 52 numbered tiles, the fake okey and the back. Each colour has a mark of its own, for those who can't tell them apart.</summary>
public static class Tiles
{
    const float ShadowReach = 16;

    static readonly Gradient ivory = Gradient.Down(Color.Hex("#FFFDF4"), Color.Hex("#F4E9CF"));
    static readonly Gradient front = Gradient.Down(Color.Hex("#DCCDA4"), Color.Hex("#CDB98C"));
    static readonly Gradient back = Gradient.Down(Color.Hex("#F4EAD0"), Color.Hex("#DBCAA2"));
    static readonly Gradient backFront = Gradient.Down(Color.Hex("#BAA577"), Color.Hex("#B5A070"));
    static readonly Color rim = Color.Hex("#CDB98C").WithAlpha(0.6f);
    static readonly Color[] colors = [Color.Hex("#D42F36"), Color.Hex("#2467C9"), Color.Hex("#EE8A10"), Color.Hex("#20242E")];
    static readonly Shadow shadow = new(5, 10, Color.Black.WithAlpha(0.35f));
    static readonly VectorSprite[] faces = [.. Enumerable.Range(0, 52).Select(Make), new VectorSprite(DrawFakeOkey, ShadowReach)];

    public static readonly VectorSprite Back = new((painter, size) => DrawBlock(painter, size, back, backFront), ShadowReach);

    public static readonly PackArt BuiltIn = new(faces, Back, Back);

    /// <summary>The face of a tile by its id, of either pack; without one, the back.</summary>
    public static VectorSprite Of(int tile) => tile < 0 ? Back : faces[Tile.GetNormalizedId(tile)];

    /// <summary>The size of a tile of this width.</summary>
    public static Vector2 Size(float width) => new(width, MathF.Round(1.38f * width));

    public static Color ColorOf(TileColor color) => colors[(int)color];

    static VectorSprite Make(int tile) => new((painter, size) => Draw(painter, size, (TileColor)(tile / 13), tile % 13 + 1), ShadowReach);

    static void Draw(Painter painter, Vector2 size, TileColor color, int number)
    {
        DrawBlock(painter, size, ivory, front);
        var width = size.X;
        painter.Letters(number.ToString(), new(0.508f * width, 0.585f * width), 0.61f * width, ColorOf(color));
        DrawMark(painter, color, new(width / 2, 0.895f * width), width);
    }

    static void DrawMark(Painter painter, TileColor color, Vector2 center, float width)
    {
        var ink = ColorOf(color);
        switch (color)
        {
            case TileColor.RED:
                painter.Ring(center, 0.14f * width, ink, 0.058f * width);
                break;
            case TileColor.BLUE:
                Fill([new(0, -0.13f), new(0.13f, 0), new(0, 0.13f), new(-0.13f, 0)]);
                break;
            case TileColor.ORANGE:
                Fill([new(0, -0.12f), new(0.14f, 0.12f), new(-0.14f, 0.12f)]);
                break;
            default:
                Fill([new(-0.115f, -0.115f), new(0.115f, -0.115f), new(0.115f, 0.115f), new(-0.115f, 0.115f)]);
                break;
        }

        void Fill(ReadOnlySpan<Vector2> corners) => painter.Polygon(center, width, corners, ink);
    }

    static void DrawFakeOkey(Painter painter, Vector2 size)
    {
        DrawBlock(painter, size, ivory, front);
        var width = size.X;
        var center = new Vector2(width / 2, 0.56f * width);
        painter.Ring(center, 0.34f * width, ColorOf(TileColor.RED), 0.05f * width);
        painter.Star(center, 0.24f * width, ColorOf(TileColor.BLUE));
    }

    static void DrawBlock(Painter painter, Vector2 size, Gradient face, Gradient side)
    {
        var area = size.ToArea();
        var radius = 0.13f * size.X;
        painter.Shadow(area, shadow, radius);
        var save = painter.Save();
        painter.Clip(area, radius);
        // The side reaches under the face, so that no gap shines through between them.
        var fold = MathF.Round(0.82f * size.Y);
        painter.Rect(area with { Top = fold - 1 }, side);
        painter.Rect(area with { Bottom = fold }, face);
        painter.RestoreTo(save);
        painter.Outline(area, rim, 0.0175f * size.X, radius);
    }
}
