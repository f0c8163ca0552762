/*
 * Draws 24 lamps in a circle and blinks them in one of four endless patterns. Each place holds a
 * dark lamp with a lit one over it, and the patterns only fade the lit one in and out. BlinkLights
 * stops the running pattern, clears the lamps and starts another, so one routine at a time drives
 * them. Enabling the view starts the All pattern.
 */
namespace Tarvo.Game.MiniGames.FortuneWheel;

/// <summary>The ring of lamps around a wheel.</summary>
public sealed class LightBlinker(float radius) : View
{
    const int Lamps = 24;

    /// <summary>
    /// The dark disc and the white core have the same radius, a quarter of the width. The yellow
    /// glow reaches out to half the width.
    /// </summary>
    static readonly VectorSprite
        dark = new((painter, size) => painter.Circle(size / 2, size.X / 4, Color.Hex("#9A5A10"))),
        lit = new((painter, size) =>
        {
            painter.Circle(size / 2, size.X / 2, Gradient.Radial(new(0.5f), new(0.5f), (0.4f, Hues.Yellow), (1, Hues.Yellow.WithAlpha(0))));
            painter.Circle(size / 2, size.X / 4, Color.White);
        });

    /// <summary>
    /// The index of a lamp is also its place on the ring, which the patterns rely on.
    /// </summary>
    readonly Image[] onStateLights = [.. Enumerable.Range(0, Lamps).Select(_ => Panel(lit).Fill())];
    Routine? pattern;

    public enum BlinkType { All, OneByOne, ClockWise, OddAndEven }

    /// <param name="interval">Seconds from one step to the next, if not those of the pattern.</param>
    public void BlinkLights(BlinkType type, double? interval = null)
    {
        StopRoutine(pattern);
        // A fade left running would go on changing the tint that the next line sets.
        FinalizeTween();
        foreach (var lamp in onStateLights) lamp.Tint = Color.White.WithAlpha(0);
        pattern = StartRoutine(type switch
        {
            BlinkType.All => BlinkAll(interval ?? 0.55),
            BlinkType.OneByOne => BlinkSequentially(interval ?? 0.07),
            BlinkType.ClockWise => BlinkClockwise(interval ?? 0.15),
            BlinkType.OddAndEven => BlinkOddEven(interval ?? 0.4),
            _ => throw new ArgumentOutOfRangeException(nameof(type), "Light blink type not supported"),
        });
    }

    protected override Part[] Build() => [.. onStateLights.Select(Part (lamp, index) =>
    {
        // Lamps stand 360 / 24 = 15 degrees apart, so lamp 6 is at 90 degrees.
        var (x, y) = Paths.Around(0, 0, radius, 360f * index / Lamps);
        return Panel(dark, lamp).AtCenter(x, y, 40, 40);
    })];

    protected override void OnEnable() => BlinkLights(BlinkType.All);

    protected override void OnDisable() => FinalizeTween();

    void FinalizeTween() => Array.ForEach(onStateLights, lamp => Tween.KillAll(lamp));

    IEnumerator<Wait> BlinkAll(double interval)
    {
        for (var isOn = true; ; isOn = !isOn)
        {
            foreach (var lamp in onStateLights) SetLightActive(lamp, isOn);
            yield return Wait.Seconds(interval);
        }
    }

    IEnumerator<Wait> BlinkSequentially(double interval)
    {
        for (var step = 0; ; step++)
        {
            // One round lights the lamps in turn and the next puts them out: step 23 lights lamp
            // 23, step 24 darkens lamp 0, and step 48 lights it again.
            SetLightActive(onStateLights[step % Lamps], step / Lamps % 2 == 0);
            yield return Wait.Seconds(interval);
        }
    }

    /// <summary>One light travels around the wheel.</summary>
    IEnumerator<Wait> BlinkClockwise(double interval)
    {
        for (var step = 0; ; step++)
        {
            // Adding Lamps - 1 steps back by one without a negative index: step 0 darkens lamp 23
            // and step 5 darkens lamp 4.
            SetLightActive(onStateLights[(step + Lamps - 1) % Lamps], false);
            SetLightActive(onStateLights[step % Lamps], true);
            yield return Wait.Seconds(interval);
        }
    }

    IEnumerator<Wait> BlinkOddEven(double interval)
    {
        for (var step = 0; ; step++)
        {
            // Even lamps are lit on even steps and odd lamps on odd ones, so each lamp changes at
            // every step.
            foreach (var (index, lamp) in onStateLights.Index()) SetLightActive(lamp, (index + step) % 2 == 0);
            yield return Wait.Seconds(interval);
        }
    }

    static void SetLightActive(Image lamp, bool isOn)
    {
        // Steps can be shorter than the fade of 0.25 seconds, so an unfinished fade is dropped
        // before the opposite one begins.
        Tween.KillAll(lamp);
        lamp.FadeTo(isOn ? 1 : 0, 0.25);
    }
}
