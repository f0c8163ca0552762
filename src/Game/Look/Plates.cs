using SkiaSharp;

namespace Tarvo.Game.Look;

/// <summary>The surfaces that all screens are made of.</summary>
public static class Plates
{
    public const float RaisedCorner = 26;
    const float PanelCorner = 28, RowCorner = 24, FieldCorner = 20;

    static readonly Shadow near = new(8, 20, Palette.Ink.WithAlpha(0.35f));

    static readonly Gradient
        panel = Gradient.Down(Color.Hex("#24457C"), Palette.WindowFoot),
        header = Gradient.Down(Palette.WindowTop, Color.Hex("#264B84"));

    public static readonly Gradient
        TileSurface = Gradient.Down(Color.Hex("#2F5898", "#214178")),
        GreenSurface = Gradient.Down(Color.Hex("#3FD79B"), Palette.Green),
        ProgressSurface = Gradient.Across(Palette.Gold, Color.Hex("#FA9F2C"));

    static readonly Color quietEdge = Color.Hex("#152E59");

    public static readonly VectorSprite
        Panel = new Plate(panel, PanelCorner).Whole,
        Offer = new Plate(TileSurface, 26, shadow: near).Whole,
        Popup = new(DrawPopup, 50),
        Shade = Flat(Palette.Shade, 0),
        Glass = Pane(Palette.Glass, 24),
        DeepGlass = Pane(Color.Hex("#061026").WithAlpha(0.8f), 20),
        Row = Flat(Palette.Glass.WithAlpha(0.45f), RowCorner),
        BestRow = new(DrawBestRow),
        Well = Flat(Palette.Ink.WithAlpha(0.4f), PanelCorner),
        Tab = Flat(Palette.Ink.WithAlpha(0.45f), Plate.Round),
        ChosenTab = Flat(Palette.Gold, Plate.Round),
        Balance = Hollow(Palette.Night.WithAlpha(0.6f), Plate.Round),
        SwitchOff = Hollow(Palette.Ink.WithAlpha(0.45f), Plate.Round),
        SwitchOn = Hollow(GreenSurface, Plate.Round),
        ActiveField = new(DrawActiveField),
        Field = Hollow(Palette.Night.WithAlpha(0.5f), FieldCorner),
        Track = Flat(Palette.Ink.WithAlpha(0.55f), Plate.Round),
        Progress = Flat(ProgressSurface, Plate.Round),
        Online = Dot(Palette.Online),
        Offline = Dot(Palette.Offline),
        Line = Flat(Palette.Line, 0),
        Stroke = Flat(Color.White, 0),
        UnderLine = new((painter, size) => painter.Rect(new SKRect(0, size.Y - 1, size.X, size.Y), Palette.Line)),
        Knob = new(DrawKnob, 12),
        Badge = new(DrawBadge),
        Bubble = new(DrawBubble, 16);

    /// <summary>A shade over the whole window, so deep that only what stands on it is left to look at.</summary>
    public static readonly VectorSprite Dusk = Flat(Palette.Night.WithAlpha(0.92f), 0);

    // Buttons. The colour says what they do.

    /// <summary>Play, confirm.</summary>
    public static readonly Plate Green = Key(GreenSurface, "#0C7349");

    /// <summary>The second action beside another.</summary>
    public static readonly Plate Blue = Key(Gradient.Down(Color.Hex("#5BB9FF"), Palette.Blue), "#175A9E");

    /// <summary>Reward, highlight.</summary>
    public static readonly Plate Orange = Key(Gradient.Down(Color.Hex("#FFC95A"), Palette.Orange), "#B96708");

    /// <summary>Close, leave.</summary>
    public static readonly Plate Red = Key(Gradient.Down(Color.Hex("#FF8272"), Palette.Red), "#9E271E");

    /// <summary>What can't be pressed now.</summary>
    public static readonly Plate Idle = Key(Gradient.Down(Color.Hex("#5F7094", "#485A80")), "#2F3D5C");

    /// <summary>A panel that leads somewhere.</summary>
    public static readonly Plate Tile = new(TileSurface, PanelCorner, light: 0.2f, quietEdge, depth: 6, near);

    /// <summary>Icons that lead somewhere.</summary>
    public static readonly Plate Quiet =
        new(Gradient.Down(Color.Hex("#34609F", "#234680")), 24, light: 0.2f, quietEdge, depth: 5, Plate.NoShadow);

    static readonly VectorSprite[] medals =
    [
        .. new[] { Palette.Gold, Palette.Silver, Palette.Bronze, Color.Hex("#7C8CA9") }.Select(color => Flat(color, Plate.Round)),
    ];

    /// <summary>What a place in a ranking stands on. From the fourth on they are alike.</summary>
    public static VectorSprite Medal(int place) => medals[Math.Clamp(place, 1, medals.Length) - 1];

    /// <summary>An even surface without shadow. Corners of half the height make a pill.</summary>
    public static VectorSprite Flat(Fill fill, float corner) => VectorSprite.Flat(fill, corner);

    /// <summary>A coloured tile that lies close to its ground.</summary>
    public static Plate Raised(string top, string bottom) =>
        new(Gradient.Down(Color.Hex(top, bottom)), RaisedCorner, light: 0.35f, shadow: near);

    /// <summary>A well with a coloured light in it, behind whom or what a screen is about.</summary>
    public static VectorSprite Stage(string light) => LitWell(Color.Hex(light), new(0.5f, 0.42f), new(0.9f, 0.65f));

    /// <summary>A low, wide stage with its light at the left, where a portrait stands.</summary>
    public static VectorSprite Banner(string light) => LitWell(Color.Hex(light), new(0.12f, 0.5f), new(1, 2.4f));

    static VectorSprite LitWell(Color light, Vector2 middle, Vector2 reach)
    {
        var glow = Gradient.Radial(middle, reach, (0, light.WithAlpha(0.85f)), (1, light.WithAlpha(0.05f)));
        return new((painter, size) =>
        {
            painter.Sprite(Well, size.ToArea());
            painter.Rect(size.ToArea(), glow, PanelCorner);
        });
    }

    /// <summary>Dark glass over felt, with a fine light edge.</summary>
    static VectorSprite Pane(Color color, float corner) => new((painter, size) =>
    {
        var area = size.ToArea();
        painter.Rect(area, color, corner);
        painter.Outline(area, Color.White.WithAlpha(0.05f), 1, corner);
    });

    /// <summary>A sunk surface, into which its upper rim throws a shadow.</summary>
    public static VectorSprite Hollow(Fill fill, float corner) => new((painter, size) =>
    {
        var area = size.ToArea();
        var corners = Within(corner, size);
        painter.Rect(area, fill, corners);
        painter.InnerShadow(area, corners, new(3, 8, Color.Black.WithAlpha(0.35f)));
    });

    /// <summary>A small light on the corner of a photo, cut out of it by a dark ring.</summary>
    static VectorSprite Dot(Color color) => new((painter, size) =>
    {
        painter.Circle(size / 2, size.X / 2, Color.Hex("#1E3B70"));
        painter.Circle(size / 2, 0.7f * size.X / 2, color);
    });

    /// <summary>A picture's ground, lit from its upper left. The angle is that of the light's way, clockwise from upward.</summary>
    public static VectorSprite Slanted(float degrees, string from, string to, float corner = 32) => new((painter, size) =>
    {
        // The colours change across the way of the light, however wide the area is.
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        var length = MathF.Abs(sin) * size.X + MathF.Abs(cos) * size.Y;
        var slope = new Vector2(sin * size.X, -cos * size.Y) / length;
        var way = slope / slope.LengthSquared();
        Vector2 middle = new(0.5f);
        var ground = Gradient.Linear(middle - way / 2, middle + way / 2, (0, Color.Hex(from)), (1, Color.Hex(to)));
        var area = size.ToArea();
        painter.Shadow(area, Plate.Raised, corner);
        painter.Rect(area, ground, corner);
        painter.Rim(area, corner, 3, Color.White.WithAlpha(0.3f));
    }, 50);

    static Plate Key(Gradient surface, string edge) => new(surface, 22, light: 0.35f, Color.Hex(edge), depth: 6);

    static float Within(float corner, Vector2 size) => Math.Min(corner, Math.Min(size.X, size.Y) / 2);

    static void DrawPopup(Painter painter, Vector2 size)
    {
        var area = size.ToArea();
        painter.Shadow(area, Plate.Raised, PanelCorner);
        painter.Rect(area, panel, PanelCorner);
        painter.Rect(area with { Bottom = Kit.WindowHeaderHeight }, header, Corners.Upper(PanelCorner));
    }

    static void DrawBestRow(Painter painter, Vector2 size)
    {
        var area = size.ToArea();
        painter.Rect(area, Gradient.Across(Color.Hex("#294F8B", "#23477F")), RowCorner);
        painter.Outline(area, Palette.Gold, 3, RowCorner);
    }

    static void DrawActiveField(Painter painter, Vector2 size)
    {
        var area = size.ToArea();
        painter.Sprite(Field, area);
        painter.Outline(area, Palette.SoftBlue, 3, FieldCorner);
    }

    static void DrawBubble(Painter painter, Vector2 size)
    {
        var area = size.ToArea();
        painter.Shadow(area, new(4, 12, Color.Black.WithAlpha(0.3f)), size.Y / 2);
        painter.Rect(area, Color.White, size.Y / 2);
    }

    static void DrawKnob(Painter painter, Vector2 size)
    {
        painter.Shadow(size.ToArea(), new(3, 8, Color.Black.WithAlpha(0.35f)), size.X / 2);
        painter.Circle(size / 2, size.X / 2, Color.White);
    }

    static void DrawBadge(Painter painter, Vector2 size)
    {
        var area = size.ToArea();
        painter.Rect(area, Color.White, size.Y / 2);
        painter.Rect(area.Shrunk(3), Palette.Alert, size.Y / 2 - 3);
    }
}
