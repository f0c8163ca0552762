/*
 * Holds one horse's motion and paints it with its tag, shadow and clods. RaceField creates it and
 * sets its Look, which makes the figure and tag that Draw needs. HorseRaceManager then drives it:
 * Stand before a race, Rest while it waits, Gallop on each update of the run, with Share set
 * beside it.
 */
using SkiaSharp;

namespace Tarvo.Game.MiniGames.HorseRace.Track;

/// <summary>A horse on the track, with the number that follows it and the turf that it throws up.</summary>
public sealed class Runner(int number)
{
    const float FidgetSeconds = 0.9f, TagSize = 38, Behind = -196;
    const int Clods = 5;

    static readonly Color shade = Color.Hex("#0B3A1C").WithAlpha(0.3f), soil = Color.Hex("#6B4A26");
    static readonly VectorSprite shadow = Sketch.Cutout(new(0, 0, 150, 16), pen => pen.Fill(Paths.Oval(75, 8, 75, 8), shade));

    /// <summary>No two keep step.</summary>
    readonly float stridesPerSecond = 2.35f + 0.07f * (number * 3 % 5);
    HorseFigure figure = null!;
    VectorSprite tag = null!;
    /// <summary>
    /// The strides start apart, and may start above 1: Gallop wraps them.
    /// </summary>
    float stride = 0.37f * number, effort, fidget;

    public required HorseData Look
    {
        get;
        set
        {
            // An unchanged look keeps its pictures when the field is dressed again for the next
            // race.
            if (field == value) return;
            (field, figure, tag) = (value, new(value, number), TagOf(value));
        }
    }

    /// <summary>Where its nose is: 0 at the start, 1 at the finish.</summary>
    public float Share { get; set; }

    /// <summary>Whether the player has chips on it.</summary>
    public bool IsBacked { get; set; }

    public bool IsFidgeting => fidget > 0;

    public void Fidget()
    {
        if (!IsFidgeting) fidget = 1;
    }

    /// <summary>
    /// The stride is kept, so the horses stay out of step; at effort 0 it doesn't affect the pose.
    /// </summary>
    public void Stand() => (Share, effort, fidget) = (0, 0, 0);

    public void Rest(float seconds) => fidget = Math.Max(0, fidget - seconds / FidgetSeconds);

    /// <summary>
    /// Effort is full after 0.2 s.
    /// </summary>
    public void Gallop(float seconds) =>
        (stride, effort, fidget) = ((stride + seconds * stridesPerSecond) % 1, Math.Min(1, effort + 5 * seconds), 0);

    /// <param name="nose">On the ground, below the nose.</param>
    public void Draw(Painter painter, Vector2 nose, float scale)
    {
        var save = painter.Save();
        painter.Move(nose.X - HorseFigure.Nose * scale, nose.Y);
        // Painted before the scaling, so the tag keeps its size in lanes of any height, while its
        // distance grows with the horse.
        painter.Sprite(tag, SKRect.Create(Behind * scale, -32, TagSize, TagSize));
        if (IsBacked) painter.Sprite(Treasures.Chip, SKRect.Create(Behind * scale - TagSize - 2, -32, TagSize, TagSize));
        painter.Scale(scale, scale);
        painter.Sprite(shadow, SKRect.Create(-72, -7, 150, 16));
        if (effort > 0) DrawClods(painter);
        figure.Draw(painter, stride, effort, Curves.Bounce(fidget, 2));
        painter.RestoreTo(save);
    }

    VectorSprite TagOf(HorseData look) => new((painter, size) =>
    {
        painter.Sprite(look.BetHorseColorSprite, size.ToArea());
        painter.Text($"{number}", new(24, FontWeight.Black, look.Ink), size.ToArea(), look.Outline);
    });

    void DrawClods(Painter painter)
    {
        for (var i = 0; i < Clods; i++)
        {
            // Each clod starts 0.07 of a stride after the one before; clod 0 starts at stride
            // 0.25. The sum stays positive, as the least addend is 0.75 - 0.28 = 0.47.
            var age = (stride + 0.75f - 0.07f * i) % 1;
            var place = new Vector2(-70 - (110 + 22 * i) * age, -(14 + 9 * (i * 2 % Clods)) * Curves.Bounce(age));
            // The radius reaches 0 at age 1, so the jump back to the hooves isn't seen.
            painter.Circle(place, effort * (1 - age) * (3 + i % 3), soil);
        }
    }
}
