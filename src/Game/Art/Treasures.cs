using System.Numerics;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;

namespace Tarvo.Game.Art;

/// <summary>What is won and spent. All fill a square.</summary>
public static class Treasures
{
    static readonly Color orange = Color.Hex("#F3A21F"), brown = Color.Hex("#CB7C0A"), cream = Color.Hex("#FFD67F");
    static readonly Color lilac = Color.Hex("#D4B0FF"), violet = Color.Hex("#B07CFF"), purple = Color.Hex("#8E4CEA");

    public static readonly VectorSprite Chip = new(DrawChip), Gem = new(DrawGem);

    public static VectorSprite Of(PRODUCT_TYPES product) => product == PRODUCT_TYPES.TARVO_MONEY ? Gem : Chip;
    public static VectorSprite Of(PRODUCT_TYPES product, long amount) => Of(product);
    public static VectorSprite ChipHeap(int size) => Chip;
    public static VectorSprite GemHeap(int size) => Gem;

    static void DrawChip(Painter painter, Vector2 size)
    {
        var center = size / 2;
        var radius = size.X / 2;
        painter.Circle(center, radius, orange);
        // Notches end square, so they are sectors of the disc under a smaller one.
        for (var i = 0; i < 8; i++) painter.Slice(center, radius, Color.White, i * 45, 24);
        painter.Circle(center, 0.8f * radius, orange);
        painter.Circle(center, 0.655f * radius, brown);
        painter.Circle(center, 0.565f * radius, cream);
        painter.Star(center + new Vector2(0, 0.02f * radius), 0.4f * radius, brown);
    }

    static void DrawGem(Painter painter, Vector2 size)
    {
        Vector2 left = new(-0.5f, -0.12f), right = new(0.5f, -0.12f), point = new(0, 0.4f), middle = new(0, -0.12f);
        Vector2 upperLeft = new(-0.275f, -0.39f), upperRight = new(0.275f, -0.39f);
        Fill(violet, left, upperLeft, upperRight, right);
        Fill(lilac, upperLeft, upperRight, middle);
        Fill(lilac, left, middle, point);
        Fill(purple, right, middle, point);

        void Fill(Color color, params ReadOnlySpan<Vector2> corners) => painter.Polygon(size / 2, 0.87f * size.X, corners, color);
    }
}
