/*
 * Makes the round portraits for avatars, computer players and empty seats. InCircle is the base of
 * them all: it clips to a disc, paints a shaded ground and then runs the given drawing. The
 * sprites are created once, in static fields, and their places in the arrays serve as ids: Avatar
 * and AddressOf both count from 1.
 */
using Tarvo.Game.Art.People;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art;

/// <summary>Round pictures of players who have no photo.</summary>
public static class Portraits
{
    /// <summary>
    /// Has to stay above the portraits, whose initialisers read it while the class is being set up.
    /// </summary>
    static readonly Color[] grounds =
        Color.Hex("#5FA8F8", "#FBA268", "#6FCF92", "#AE98F5", "#F58FB4", "#4FC8D2", "#FBCB5C");
    static readonly Color[] richGrounds = [Hues.Purple, Hues.Wine, Hues.Orange, Hues.Teal, Hues.Blue];

    /// <summary>
    /// Free avatars come first, then rented ones. An entry put in anywhere but at the end shifts
    /// the ids of those behind it.
    /// </summary>
    internal static readonly VectorSprite[] Avatars =
    [
        .. Cast.Free.Select((person, i) => Of(person, grounds[i % grounds.Length])),
        .. Cast.Rented.Select((person, i) => InCostume(person, richGrounds[i % richGrounds.Length])),
    ];

    /// <summary>
    /// Steps of 3 through 7 grounds give 2, 5, 1, 4, 0, 3, 6, so each is used once before any
    /// returns.
    /// </summary>
    internal static readonly VectorSprite[] Computers =
        [.. Cast.Computers.Select((it, i) => Of(it.Person, grounds[(3 * i + 2) % grounds.Length]))];

    /// <summary>For a player who has chosen none.</summary>
    public static readonly VectorSprite Default = Round(Color.Hex("#7F9CCB"), pen => Silhouette(pen, Hues.Snow));

    /// <summary>For a seat whose player is still being looked for.</summary>
    public static readonly VectorSprite Searching = Round(Hues.Navy, pen =>
    {
        Silhouette(pen, Color.Hex("#6F92CC"));
        pen.Fill(Letters("?", 50, 43, 32), Color.White);
    });

    public static readonly VectorSprite EmptySeat = Round(Color.Hex("#22385F"), pen => Silhouette(pen, Color.White.WithAlpha(0.14f)));

    /// <summary>An avatar of the store, from 1.</summary>
    public static VectorSprite Avatar(int id) => Avatars.ElementAtOrDefault(id - 1) ?? Default;

    /// <summary>The address of the portrait of a computer player of this name; the neutral one for a name that has none.</summary>
    public static string AddressOf(string name) =>
        Array.FindIndex(Cast.Computers, it => it.Name == name) is >= 0 and var index
            ? $"RESOURCE_Avatars/bot{index + 1}"
            : "RESOURCE_Avatars/Default";

    internal static Action<Pen> Drawing(Person person, Color ground) => InCircle(ground, pen => pen.Put(person.Draw, 50, 51.5f, 106));

    static VectorSprite Of(Person person, Color ground) => Sketch.Flat(Drawing(person, ground));

    static VectorSprite InCostume(Person person, Color ground) => Round(ground, pen =>
    {
        // Twelve rays of 15 degrees, one every 30, leave gaps as wide as themselves.
        pen.Round(12, _ => pen.Shine(Wedge(50, 50, 52, 0, 15), 0.14f));
        pen.Put(person.Draw, 50, 54, 98);
        // The line spans 47.5 to 50.5, and the circle cuts off the last half unit.
        pen.Line(Disc(50, 50, 49), Hues.Gold, 3);
    });

    static VectorSprite Round(Color ground, Action<Pen> draw) => Sketch.Flat(InCircle(ground, draw));

    static Action<Pen> InCircle(Color ground, Action<Pen> draw) => pen =>
    {
        // Stays in force until draw has returned, so figures wider than the sheet are cut round.
        using var round = pen.Inside(Disc(50, 50, 50));
        // The highlight grows with the green of the ground, so dark grounds are lightened less.
        pen.Radial(Box(0, 0, 100, 100), 50, 36, 66, ground.Lighter(0.45f * ground.G), ground, ground.Darker(0.2f));
        draw(pen);
    };

    static void Silhouette(Pen pen, Color color) => pen.Lit(Oval(50, 42, 19, 21) + "M14 104C14 78 32 68 50 68C68 68 86 78 86 104Z", color);
}
