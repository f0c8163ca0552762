using SkiaSharp;

namespace Tarvo.Game.Art;

/// <summary>What cards and tiles lie on.</summary>
public static class TableTops
{
    /// <summary>Of the wood around a tray.</summary>
    public const float TrayRim = 20;

    static readonly Gradient
        wood = Gradient.Down(Color.Hex("#B27741", "#8B582C", "#5F3818")),
        green = Cloth("#20A678", "#138060", "#0A5443"), blue = Cloth("#1D4680", "#153460", "#0D2246"),
        wine = Cloth("#A63A55", "#7D2640", "#4A1229"), violet = Cloth("#5F3A9E", "#462A7C", "#281650"),
        roundCloth = Gradient.Radial(new(0.5f, 0.07f), new(0.32f, 0.14f),
            (0, Color.Hex("#2F6FB8")), (0.5f, Color.Hex("#1D4A8C")), (1, Color.Hex("#102B5C"))),
        underRim = Gradient.Radial(new(0.5f), new(0.5f), (0.99f, Color.Black.WithAlpha(0)), (1, Color.Black.WithAlpha(0.4f))),
        rackBack = Gradient.Linear(Vector2.Zero, Vector2.UnitY,
            (0, Color.Hex("#6E421C")), (0.12f, Color.Hex("#8F5A2B")), (1, Color.Hex("#B4773F"))),
        ledge = Gradient.Down(Color.Hex("#D9A066", "#A5692F", "#7A4519"));

    /// <summary>The oval card table, around which the seats stand.</summary>
    public static readonly VectorSprite Oval = NewOval(green), PrivateOval = NewOval(wine), KnockoutOval = NewOval(violet);

    /// <summary>The far side of a round table that is larger than the screen.</summary>
    public static readonly VectorSprite FarSide = new(DrawFarSide);

    /// <summary>What tiles are laid on.</summary>
    public static readonly VectorSprite Tray = NewTray(blue), PrivateTray = NewTray(wine), KnockoutTray = NewTray(violet);

    /// <summary>It has a ledge for each of its two rows of tiles.</summary>
    public static readonly VectorSprite Rack = new(DrawRack, 50);

    static Gradient Cloth(string middle, string around, string edge) => Gradient.Radial(new(0.5f, 0.41f), new(0.62f, 0.95f),
        (0, Color.Hex(middle)), (0.47f, Color.Hex(around)), (1, Color.Hex(edge)));

    static VectorSprite NewOval(Gradient cloth) => new((painter, size) => DrawOval(painter, size, cloth), 70);

    static VectorSprite NewTray(Gradient cloth) => new((painter, size) => DrawTop(painter, size.ToArea(), cloth, 44, TrayRim), 70);

    static void DrawOval(Painter painter, Vector2 size, Gradient cloth)
    {
        const float rim = 28, inlay = 18;
        var area = size.ToArea();
        DrawTop(painter, area, cloth, size.Y / 2, rim);
        painter.Outline(area.Shrunk(rim + inlay), Palette.Gold.WithAlpha(0.28f), 2, size.Y / 2 - rim - inlay);

        var radius = 0.2f * size.Y;
        using var star = Paths.Read(Paths.Star(size.X / 2, size.Y / 2, radius, 8, 0.77f) + Paths.Disc(size.X / 2, size.Y / 2, 0.62f * radius));
        painter.Line(star, Palette.Gold.WithAlpha(0.14f), 3);
    }

    static void DrawFarSide(Painter painter, Vector2 size)
    {
        const float rim = 34;
        var radius = 0.9f * size.X;
        var area = SKRect.Create(size.X / 2 - radius, 0, 2 * radius, 2 * radius);
        var save = painter.Save();
        painter.Clip(size.ToArea(), 0);
        // Without the soft shadows of a whole table: around a circle of this size they would hold up the first picture.
        painter.Outline(area, wood, rim + 2, radius);
        Grain.Wood(painter, area, radius);
        painter.Rim(area, radius, 3, Color.White.WithAlpha(0.35f));
        painter.Rect(area.Shrunk(rim), roundCloth, radius - rim);
        painter.Outline(area.Shrunk(rim), underRim, 0.01f * radius, radius - rim);
        painter.RestoreTo(save);
    }

    static void DrawTop(Painter painter, SKRect area, Gradient cloth, float corner, float rim)
    {
        painter.Shadow(area, new(16, 50, Color.Black.WithAlpha(0.5f)), corner);
        painter.Outline(area, wood, rim + 2, corner);
        Grain.Wood(painter, area, corner);
        painter.Rim(area, corner, 3, Color.White.WithAlpha(0.35f));

        var (inside, round) = (area.Shrunk(rim), corner - rim);
        painter.Outline(inside.Shrunk(-3), Color.Black.WithAlpha(0.4f), 3, round + 3);
        painter.Rect(inside, cloth, round);
        Grain.Cloth(painter, inside, round);
        painter.InnerShadow(inside, round, new(10, 30, Color.Black.WithAlpha(0.5f)));
    }

    static void DrawRack(Painter painter, Vector2 size)
    {
        const float corner = 26;
        var area = size.ToArea();
        painter.Shadow(area, new(-6, 24, Color.Black.WithAlpha(0.35f)), corner);
        var save = painter.Save();
        painter.Clip(area, corner);
        var (row, lip) = (size.Y / 2, 0.045f * size.Y);
        for (var i = 0; i < 2; i++)
        {
            SKRect back = new(0, i * row, size.X, (i + 1) * row - lip);
            painter.Rect(back, rackBack);
            painter.Rect(back with { Top = back.Bottom, Bottom = back.Bottom + lip }, ledge);
        }
        painter.RestoreTo(save);
        Grain.Wood(painter, area, corner);
        painter.Rim(area, corner, 3, Color.White.WithAlpha(0.35f));
    }
}
