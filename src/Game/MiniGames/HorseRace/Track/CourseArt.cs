using SkiaSharp;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.MiniGames.HorseRace.Track;

/// <summary>The racecourse, in tiles that repeat sideways. Each draws a little beyond its edges, so that no seam shows.</summary>
static class CourseArt
{
    public const float HillsWidth = 900, StandWidth = 1100, StandHeight = 190, TurfWidth = 480, RailHeight = 44;

    const float Overlap = 2;

    /// <summary>Around the foot of a post.</summary>
    public static readonly SKRect PostBox = new(-50, -190, 70, 8);

    static readonly Color grass = Color.Hex("#58B947"), hedge = Color.Hex("#237A45");
    static readonly Color[] skins = Color.Hex("#F6CBA5", "#E0A577", "#B97A4E");
    static readonly Color[] shirts = [Hues.Red, Hues.Gold, Hues.Snow, Hues.Blue, Hues.Pink, Hues.Teal, Hues.Orange, Hues.Violet];

    public static readonly VectorSprite
        Hills = Sketch.Cutout(new(0, 0, HillsWidth, StandHeight), DrawHills, Overlap),
        Rail = new(DrawRail, Overlap),
        StartingPost = Sketch.Cutout(PostBox, pen =>
        {
            pen.Solid("M3 -176L48 -164L3 -148Z", Hues.Red);
            pen.Solid(Box(-5, -180, 10, 182, 4), Hues.Snow);
            pen.Solid(Disc(0, -181, 7), Hues.Gold);
        }),
        WinningPost = Sketch.Cutout(PostBox, pen =>
        {
            pen.Solid(Box(-7, -120, 14, 122, 4), Hues.Snow);
            for (var y = -96; y < 0; y += 36) pen.Fill(Box(-6, y, 12, 18), Hues.Red);
            pen.Solid(Disc(0, -142, 44), Hues.Red);
            pen.Solid(Disc(0, -142, 33), Hues.Snow);
            pen.Put(Art.Drawings.Machines.Horseshoe, 0, -142, 50);
        });

    /// <summary>The crowd waits; then one half of it jumps, then the other.</summary>
    public static readonly VectorSprite[] Stands =
        [.. Enumerable.Range(0, 3).Select(cheer => new VectorSprite((painter, _) => DrawStand(painter, cheer), Overlap))];

    public static VectorSprite Turf(int lanes) => new((painter, size) =>
    {
        painter.Clip(new SKRect(-Overlap, 0, size.X + Overlap, size.Y));
        painter.Rect(size.ToArea().Shrunk(-Overlap), Gradient.Down(grass.Lighter(0.12f), grass, grass.Darker(0.14f)));
        var save = painter.Save();
        painter.Canvas.Skew(-RaceField.Slant / size.Y, 0);
        for (var x = -size.X; x <= size.X; x += size.X) painter.Rect(SKRect.Create(x, 0, size.X / 2, size.Y), Color.White.WithAlpha(0.09f));
        painter.RestoreTo(save);
        for (var line = 0; line <= lanes; line++)
        {
            var y = RaceField.Verge + line * (size.Y - 2 * RaceField.Verge) / lanes;
            painter.Rect(new(-Overlap, y - 1, size.X + Overlap, y + 1), grass.Lighter(0.4f));
        }
        var random = new Random(lanes);
        for (var tuft = 0; tuft < 70; tuft++)
        {
            var place = SKRect.Create(4 + random.NextSingle() * (size.X - 40), random.NextSingle() * size.Y, random.Next(10, 30), 3);
            painter.Rect(place, (tuft % 2 == 0 ? hedge : Hues.Cream).WithAlpha(0.22f), 2);
        }
    }, Overlap);

    static void DrawHills(Pen pen)
    {
        pen.Fill("M130 40A14 14 0 0 1 142 18A22 22 0 0 1 182 14A16 16 0 0 1 206 40ZM560 30A11 11 0 0 1 572 12A18 18 0 0 1 604 12"
            + "A12 12 0 0 1 622 30Z", Color.White.WithAlpha(0.85f));
        pen.Fill("M-2 90C90 90 130 44 240 44S380 100 480 96S620 56 720 60S830 90 902 90V190H-2Z", Color.Hex("#7FB9D8"));
        pen.Fill("M-2 112C80 112 120 128 220 124S380 84 500 92S640 130 740 126S840 112 902 112V190H-2Z", Color.Hex("#6DBE86"));
    }

    static void DrawRail(Painter painter, Vector2 size)
    {
        for (var x = size.X / 6; x < size.X; x += size.X / 3)
        {
            painter.Rect(new(x - 4, 6, x + 4, size.Y), Hues.Snow, 2);
            painter.Rect(new(x + 1, 6, x + 4, size.Y), Hues.Silver);
        }
        // Not under all of the white: there it would show where two tiles meet.
        painter.Rect(new(-Overlap, 8, size.X + Overlap, 12), Hues.Silver);
        painter.Rect(new(-Overlap, 2, size.X + Overlap, 9), Color.White);
    }

    static void DrawStand(Painter painter, int cheer)
    {
        const float left = 20, right = 820, roof = 26, wall = 138, bay = 200, stripe = 40;
        DrawTree(painter, new(900, 96), 44);
        DrawTree(painter, new(1010, 112), 34);
        painter.Rect(new(left, roof, right, wall), Gradient.Down(Hues.Coal, Hues.Navy));
        DrawCrowd(painter, new(left, 70, right, wall), cheer);
        for (var x = left; x <= right; x += bay)
        {
            painter.Rect(new(x - 3, 0, x + 3, wall), Hues.Snow, 2);
            painter.Rect(new(x + 3, 1, x + 26, 14), shirts[(int)(x / bay) * 3 % shirts.Length], new Corners(0, 6, 6, 0));
        }
        for (var x = left - 10; x < right; x += stripe + 1)
        {
            var color = (int)(x / (stripe + 1)) % 2 == 0 ? Hues.Red : Hues.Snow;
            painter.Rect(new(x, roof - 6, x + stripe + 1, roof + 24), Gradient.Down(color.Darker(0.15f), color), new Corners(0, 0, 14, 14));
        }
        painter.Rect(new(left - 8, wall - 4, right + 8, StandHeight), Gradient.Down(Hues.Cream, Hues.Sand), 4);
        // So close that the rail hides the gaps between them.
        const int bushes = 24;
        for (var bush = 0; bush <= bushes; bush++)
            painter.Circle(new(bush * StandWidth / bushes, 186), 32, bush % 2 == 0 ? hedge : hedge.Lighter(0.08f));
    }

    static void DrawTree(Painter painter, Vector2 crown, float radius)
    {
        painter.Rect(new(crown.X - 6, crown.Y, crown.X + 6, StandHeight), Hues.Cocoa);
        painter.Circle(crown + new Vector2(-0.6f, 0.35f) * radius, 0.7f * radius, Hues.Forest);
        painter.Circle(crown + new Vector2(0.6f, 0.35f) * radius, 0.7f * radius, Hues.Forest);
        painter.Circle(crown - new Vector2(0, 0.15f * radius), 0.85f * radius, Gradient.Down(Hues.Green, Hues.Forest));
    }

    static void DrawCrowd(Painter painter, SKRect tiers, int cheer)
    {
        var random = new Random(1);
        for (var row = 0; row < 3; row++)
        {
            for (var x = tiers.Left + 18 + 12 * (row % 2); x < tiers.Right - 14; x += 25)
            {
                var (skin, shirt, half) = (skins[random.Next(skins.Length)], shirts[random.Next(shirts.Length)], random.Next(1, 3));
                var face = new Vector2(x + random.Next(-3, 4), tiers.Top + 23 * row + random.Next(4) - (half == cheer ? 6 : 0));
                painter.Rect(SKRect.Create(face.X - 10, face.Y + 6, 20, 26), shirt.Darker(0.12f * (2 - row)), 7);
                painter.Circle(face - new Vector2(0, 2), 7.5f, random.Next(4) == 0 ? shirt : Hues.Cocoa);
                painter.Circle(face + new Vector2(0, 1), 6.5f, skin);
                if (half != cheer) continue;
                painter.Rect(SKRect.Create(face.X - 13, face.Y - 9, 4.5f, 20), skin, 2);
                painter.Rect(SKRect.Create(face.X + 8.5f, face.Y - 9, 4.5f, 20), skin, 2);
            }
        }
    }
}
