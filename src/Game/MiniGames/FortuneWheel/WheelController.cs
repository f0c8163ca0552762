/*
 * Draws a prize wheel and spins it to a slice that the caller has chosen. ShowSlices needs the
 * panels from Build and paints the slices, and then Run animates the angle through TurnTo, which
 * alone turns the disc and flicks the pointer. Drawing, target and SliceUnderPointer share one
 * measure, AngleInterval, so they have to change together. IsRunning blocks a second run until the
 * first completes or the view is disabled.
 */
using SkiaSharp;
using Tarvo.Game.Shell.Theme;

namespace Tarvo.Game.MiniGames.FortuneWheel;

/// <summary>The wheel itself. Its slices lie clockwise from the top, where the pointer is, and it turns the other way.</summary>
public sealed class WheelController(Color[] sliceColors) : View
{
    public const float Size = 720;

    /// <summary>Smaller prizes are written in full: "100B" beside "50.000" would look like another unit.</summary>
    public const long ShortFrom = 1_000_000;

    const float Rim = 44, Duration = 5;
    const int TourCount = 7;

    static readonly VectorSprite
        rim = new((painter, size) =>
        {
            painter.Circle(size / 2, size.X / 2, Hues.Gold.Rim());
            painter.Circle(size / 2, size.X / 2 - 5, Gradient.Down(Color.Hex("#FFD36B", "#E08214")));
            painter.Circle(size / 2, size.X / 2 - Rim + 5, Hues.Gold.Rim());
        }),
        hub = Sketch.Thing(pen =>
        {
            pen.Solid(Paths.Disc(50, 50, 44), Hues.Gold);
            pen.Solid(Paths.Star(50, 52, 28), Hues.Cream);
        }),
        pointer = Sketch.Thing(pen =>
        {
            pen.Solid("M50 96L24 42A29 29 0 1 1 76 42Z", Hues.Red);
            pen.Solid(Paths.Disc(50, 30, 10), Hues.Gold);
        });

    /// <summary>
    /// The lights sit on the middle of the rim: it reaches from radius 316 to 360, and (720 - 44) /
    /// 2 is 338.
    /// </summary>
    readonly LightBlinker lightBlinker = new((Size - Rim) / 2);
    Image disc = null!, blackFilter = null!, tongue = null!;
    float angle;

    public bool IsRunning { get; private set; }
    public int SliceCount { get; private set; }
    public int SliceUnderPointer => (int)(angle % 360 / AngleInterval);

    float AngleInterval => 360f / Math.Max(1, SliceCount);

    public void ShowSlices(IReadOnlyList<FortuneWheelItemModel> prizes)
    {
        SliceCount = prizes.Count;
        var interval = AngleInterval;
        var texts = prizes.Select(prize => prize.ProductItem)
            .Select(prize => prize.ToStringProductValue(prize.Value >= ShortFrom, includeProductType: false, includeDollar: false)).ToArray();
        disc.Sprite = new VectorSprite((painter, size) =>
        {
            for (var i = 0; i < prizes.Count; i++)
                DrawSlice(painter, size.X / 2, interval, i, prizes[i].ProductItem, texts[i], ColorOf(prizes[i], i));
            painter.Move(size.X / 2, size.X / 2);
            // Drawn after the slices so that the lines lie on top of their edges. Line i stands at
            // i * interval, where slice i begins.
            for (var i = 0; i < prizes.Count; i++)
            {
                painter.Rect(new(-2, -size.X / 2, 2, 0), Hues.Cream);
                painter.Turn(interval);
            }
        });
        // The shade doesn't turn with the disc. With 8 slices it starts at 22.5 degrees and covers
        // 315, which leaves a gap of 45 under the pointer.
        blackFilter.Sprite = new VectorSprite((painter, size) =>
            painter.Slice(size / 2, size.X / 2, Palette.Shade, interval / 2, 360 - interval));
        blackFilter.Object.SetActive(false);
    }

    /// <summary>Turns until the middle of a slice is under the pointer, and dims the others.</summary>
    public void Run(int slice, Action onComplete)
    {
        if (IsRunning) return;
        IsRunning = true;
        // Drops the full turns of the last run, or the next one would start near its target and
        // hardly move.
        angle %= 360;
        lightBlinker.BlinkLights(LightBlinker.BlinkType.OneByOne);
        // The half slice puts the middle under the pointer. With 8 slices, slice 2 gives 2520 + 45
        // * 2.5 = 2632.5, which is 112.5 after the full turns, and SliceUnderPointer reads 2
        // again.
        var target = TourCount * 360 + AngleInterval * (slice + 0.5f);
        Tween.To(() => angle, TurnTo, target, Duration).For(this).Ease(Ease.InOutSine).OnComplete(() =>
        {
            IsRunning = false;
            blackFilter.Object.SetActive(true);
            lightBlinker.BlinkLights(LightBlinker.BlinkType.All);
            onComplete();
        });
    }

    protected override Part[] Build() =>
    [
        Panel(rim).Themed(ThemeElement.ObjectType.FortuneWheel).Fill(),
        disc = Panel(Plates.Line).Fill(Rim, Rim, Rim, Rim),
        blackFilter = Panel(Plates.Line).Fill(Rim, Rim, Rim, Rim).Animated(new FadeIn()).Hidden(),
        lightBlinker.Fill(),
        Panel(hub).AtCenter(0, 0, 140, 140),
        tongue = Panel(pointer).AtHead(0, 30, 104, 104),
    ];

    protected override void OnEnable() => TurnTo(0);

    protected override void OnDisable()
    {
        Tween.KillAll(this);
        // If this stayed true, Run would return at once when the wheel is shown again.
        IsRunning = false;
    }

    /// <summary>
    /// The colours repeat when there are more slices than colours: with 3 colours, slice 4 takes
    /// colour 1.
    /// </summary>
    Color ColorOf(FortuneWheelItemModel prize, int index) => prize.Color ?? sliceColors[index % sliceColors.Length];

    void TurnTo(float degrees)
    {
        disc.Turned(-(angle = degrees));
        // Each divider flicks the pointer aside as it passes. The first one may already lie under it.
        var sinceDivider = angle % AngleInterval / AngleInterval;
        // The flick is 20 degrees at a divider and falls to 0 within a third of the slice; a tenth
        // of the way in it is 14.
        tongue.Turned(IsRunning && angle >= AngleInterval ? 20 * Math.Max(0, 1 - 3 * sinceDivider) : 0);
    }

    static void DrawSlice(Painter painter, float radius, float interval, int index, ProductItem prize, string text, Color color)
    {
        var save = painter.Save();
        painter.Move(radius, radius);
        painter.Turn(interval * (index + 0.5f));
        var light = Gradient.Radial(new(0.5f), new(0.5f), (0, color.Darker(0.4f)), (0.6f, color), (1, color.Lighter(0.15f)));
        painter.Slice(Vector2.Zero, radius, light, -interval / 2, interval);
        // Slices narrower than 45 degrees shrink their text and picture: 12 slices of 30 degrees
        // draw them at two thirds.
        var room = Math.Min(1, interval / 45);
        painter.Text(text, new(44 * room, FontWeight.Black, Color.White), SKRect.Create(-110, -0.88f * radius, 220, 56));
        painter.Sprite(Treasures.Of(prize.ProductType, prize.Value), SKRect.Create(-54 * room, -0.7f * radius, 108 * room, 108 * room));
        painter.RestoreTo(save);
    }
}
