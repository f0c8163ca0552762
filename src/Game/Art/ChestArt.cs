/*
 * Draws the chests of Boxes at fixed moments and as a flipbook, and keeps them in arrays indexed
 * by rank. Frame is the one source of the pictures: moment 0 is the shut chest, 1 the open one.
 * The number of ranks follows the table in Boxes, so a row added there appears here too.
 */
using Tarvo.Game.Art.Drawings;

namespace Tarvo.Game.Art;

/// <summary>Chests from 0, of wood, to the royal one. An index beyond them shows the nearest.</summary>
public static class ChestArt
{
    static readonly VectorSprite[] closed = Each(rank => Frame(rank, 0)), open = Each(rank => Frame(rank, 1));
    static readonly Flipbook[] opening = Each(rank => new Flipbook(1, moment => Frame(rank, moment), loops: false));

    public static int Count => Boxes.Chests.Length;

    public static VectorSprite Closed(int index) => closed[Clamped(index)];
    public static VectorSprite Open(int index) => open[Clamped(index)];

    /// <summary>It rattles, then the lid flies open.</summary>
    public static Flipbook Opening(int index) => opening[Clamped(index)];

    static VectorSprite Frame(int rank, float moment) => Sketch.Thing(pen =>
    {
        // The rattle ends at 0.45, where its bounce is back at 0 and the chest upright; only then
        // does the lid move, and it rests from 0.9 on.
        float rattle = Curves.Between(moment, 0, 0.45f), swing = Curves.Between(moment, 0.45f, 0.9f);
        using var tilt = pen.Turned(5 * Curves.Wave(rattle, 2.5f) * Curves.Bounce(rattle), 50, 92);
        using var squash = pen.Stretched(1, 1 - 0.08f * Curves.Bounce(Curves.Between(moment, 0.3f, 0.55f)), 50, 92);
        Boxes.Chest(pen, rank, Curves.Overshoot(swing), rank < 2 ? Money.ChipMound : Money.MixedMound);
    });

    static int Clamped(int index) => Math.Clamp(index, 0, Count - 1);

    static T[] Each<T>(Func<int, T> make) => [.. Enumerable.Range(0, Count).Select(make)];
}
