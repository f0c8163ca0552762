/*
 * Holds the drawings of the football screen: the pitch behind it, the board, and a banner for each
 * kind of row. Each sprite is built once and shared by all rows, and its painter works from the
 * size it is given. FootballBetItem picks the banner by the state of the match.
 */
using SkiaSharp;

namespace Tarvo.Game.MiniGames.FootballBets;

static class FootballArt
{
    static readonly VectorSprite grass = Grounds.Glow(1300, 900, 0.4f, "#3FA548", "#1F7535", "#093420");

    public static readonly VectorSprite
        Pitch = new(DrawPitch),
        Board = Plates.Flat(Color.Hex("#04170F").WithAlpha(0.72f), 28),
        OpenMatch = Banner("#1B4A38", "#123527", Palette.Online),
        RunningMatch = Banner("#26363A", "#1A272B", Palette.Alert),
        FinishedMatch = Banner("#26363A", "#1A272B", Palette.Offline),
        SettledBet = Banner("#6A5217", "#42330E", Palette.Gold),
        Scoreboard = Plates.Hollow(Palette.Night.WithAlpha(0.7f), 16);

    /// <summary>
    /// The stripe is a plain rectangle 10 wide; the rounded clip gives it the corners of the
    /// banner.
    /// </summary>
    static VectorSprite Banner(string top, string bottom, Color stripe) => new((painter, size) =>
    {
        var (area, save) = (size.ToArea(), painter.Save());
        painter.Clip(area, 24);
        painter.Rect(area, Gradient.Down(Color.Hex(top, bottom)));
        painter.Rect(area with { Right = 10 }, stripe);
        // The clip has to end before the rim is drawn, or it would also cut the rim's outer edge.
        painter.RestoreTo(save);
        painter.Rim(area, 24, 2, Color.White.WithAlpha(0.14f));
    });

    static void DrawPitch(Painter painter, Vector2 size)
    {
        const int stripes = 14;
        const float line = 6;
        var chalk = Color.White.WithAlpha(0.2f);
        painter.Sprite(grass, size.ToArea());
        // Steps of two leave every other stripe as bare grass: 7 of the 14 are darkened, each 100
        // wide on a pitch of 1400.
        for (var stripe = 0; stripe < stripes; stripe += 2)
            painter.Rect(SKRect.Create(stripe * size.X / stripes, 0, size.X / stripes, size.Y), Color.Black.WithAlpha(0.09f));

        var field = new SKRect(12, ScreenHeaderHeight - 6, size.X - 12, size.Y - 12);
        painter.Outline(field, chalk, line);
        // Begins and ends one line width inside the field, so the translucent chalk does not lie
        // twice where it meets the outline.
        painter.Rect(SKRect.Create(field.MidX - line / 2, field.Top + line, line, field.Height - 2 * line), chalk);
        painter.Ring(new(field.MidX, field.MidY), 0.15f * field.Height, chalk, line);
        // Depth and width are shares of the field's height. At a height of 1000 the first box is
        // 260 deep and 580 wide, the second 90 by 270, and both are drawn at either end.
        foreach (var box in (Vector2[])[new(0.26f, 0.58f), new(0.09f, 0.27f)])
        {
            var (depth, width) = (box.X * field.Height, box.Y * field.Height);
            painter.Outline(SKRect.Create(field.Left, field.MidY - width / 2, depth, width), chalk, line);
            painter.Outline(SKRect.Create(field.Right - depth, field.MidY - width / 2, depth, width), chalk, line);
        }
    }
}
