using SkiaSharp;

namespace Tarvo.Game.MiniGames.Aviator;

/// <summary>Ridges along the horizon. The far ones are translucent, so that they take the colour of any sky.</summary>
static class AviatorLand
{
    const float Period = 800;
    const int Repeats = 3;

    public static readonly Color Tarmac = Color.Hex("#141C38");

    /// <summary>From far to near.</summary>
    static readonly Ridge[] ridges =
    [
        new("l9-7 5 3 11-11 8 9 5-3 11 10 9-6 5 2 11-9 8 8 5-2 8 8 5-2", start: 16, height: 26, 22,
            Color.White.WithAlpha(0.95f), Color.Hex("#6E86CC").WithAlpha(0.8f), Color.Hex("#5470BE").WithAlpha(0.6f), Color.Hex("#86B4E6").WithAlpha(0.4f)),
        new("c12 0 16-5 28-5s16 8 30 8s12-6 22-6s12 3 20 3", start: 6, height: 14, 60,
            Color.Hex("#6CC48A").WithAlpha(0.9f), Color.Hex("#2F8A6E").WithAlpha(0.92f), Color.Hex("#1F6A62")),
        new("h8l2-5 2 5 2-3 2 3h24l2-4 2 4h22l2-3 2 3 2-6 2 6 2-4 2 4h22", start: 6, height: 8, 110,
            Color.Hex("#1E6B57", "#0F4445")),
    ];

    /// <param name="ground">Where the sky ends below.</param>
    /// <param name="seconds">How long the plane has flown.</param>
    public static void Draw(Painter painter, float ground, float seconds)
    {
        foreach (var ridge in ridges) ridge.Draw(painter, ground, seconds);
    }

    /// <summary>One picture of several periods, for tiles would show their seams.</summary>
    /// <param name="outline">Of one period, in hundredths of it. It ends at the height at which it begins.</param>
    /// <param name="speed">In units a second.</param>
    /// <param name="colors">From its highest point down.</param>
    sealed class Ridge(string outline, int start, int height, float speed, params Color[] colors)
    {
        readonly VectorSprite picture = Sketch.Flat(pen =>
        {
            using var shrunk = pen.At(0, 0, 1f / Repeats);
            pen.Fill($"M0 {start}{string.Concat(Enumerable.Repeat(outline, Repeats))}V{height}H0Z", colors);
        }, (float)height / Repeats);

        public void Draw(Painter painter, float ground, float seconds) => painter.Sprite(picture,
            SKRect.Create(-(seconds * speed % Period), ground + 1 - height * Period / 100, Repeats * Period, height * Period / 100));
    }
}
