/*
 * Paints chips and gems, from single pieces to heaps in stacks, sacks, chests and a bowl.
 * ChipHeaps and GemHeaps hold drawings as delegates, which run only when a caller invokes one with
 * a Pen. They build on the same few helpers: Stack repeats LyingChip, while Sack and Mound take
 * the piece to show as a parameter, so chips and gems share them. Painting runs from back to
 * front, and a container must come after the load it is to hide.
 */
using static Tarvo.Game.Art.Hues;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.Drawings;

/// <summary>Chips and gems, alone and in heaps.</summary>
static class Money
{
    /// <summary>
    /// Body colour of a chip for which no other is given. LyingChip also compares with it to choose
    /// the face.
    /// </summary>
    static readonly Color amber = Color.Hex("#F9A51E");

    /// <summary>
    /// Six drawings, while GemHeaps has five, so an index that fits here may be out of range there.
    /// </summary>
    public static readonly Action<Pen>[] ChipHeaps =
    [
        pen => { Stack(pen, 40, 74, 3, 62); pen.Put(Chip, 68, 62, 54, 12); },
        pen => { Stack(pen, 64, 68, 6, 52); Stack(pen, 32, 76, 4, 52); pen.Put(Chip, 66, 72, 42, 12); },
        pen =>
        {
            // The tall stack stands behind the others: eight chips of width 42 raise its top one
            // to about y 18.
            Stack(pen, 50, 62, 8, 42);
            Stack(pen, 24, 74, 6, 42, Red);
            Stack(pen, 76, 74, 5, 42, Blue);
            pen.Put(Chip, 50, 75, 42, -8);
        },
        pen => { pen.Put(ChipSack, 48, 48, 96); Stack(pen, 80, 86, 3, 34); pen.Put(Chip, 18, 81, 28, -15); },
        pen =>
        {
            pen.Put(ChipSack, 28, 44, 66, -10);
            pen.Put(ChipSack, 64, 46, 82, 5);
            Stack(pen, 19, 86, 4, 32, Red);
            Stack(pen, 82, 88, 3, 32, Blue);
            Stack(pen, 48, 90, 2, 32);
        },
        pen => { pen.Put(it => Boxes.Chest(it, 3, 1, ChipMound), 50, 47, 98); Stack(pen, 16, 89, 3, 28); pen.Put(Chip, 84, 85, 25, 15); },
    ];

    public static readonly Action<Pen>[] GemHeaps =
    [
        pen => { pen.Put(Gem, 68, 42, 54, 16); pen.Put(Gem, 40, 58, 72, -10); },
        pen => { pen.Put(Gem, 50, 32, 48); pen.Put(Gem, 25, 56, 46, -20); pen.Put(Gem, 75, 56, 46, 20); pen.Put(Gem, 50, 68, 58); },
        pen => { Bowl(pen); pen.Sparkle(86, 18, 7); },
        pen => { pen.Put(it => Sack(it, Purple, Gem), 50, 48, 96); pen.Put(Gem, 83, 83, 30, 18); pen.Put(Gem, 16, 85, 24, -18); },
        pen => { pen.Put(it => Boxes.Chest(it, 4, 1, GemMound), 50, 47, 98); pen.Put(Gem, 15, 86, 26, -18); pen.Put(Gem, 85, 85, 28, 18); },
    ];

    /// <summary>
    /// Passing the bare name Chip to Put picks this overload, since an Action of Pen has room for
    /// the pen alone.
    /// </summary>
    public static void Chip(Pen pen) => Chip(pen, amber, Yellow.Lighter(0.45f), Gold);

    public static void Chip(Pen pen, Color body, params Color[] face)
    {
        pen.Solid(Disc(50, 49.4f, 47.5f), body);
        // Lifts the face by 0.6 above the body, which shows a little more of the lower edge.
        using (pen.At(0, -0.6f))
        {
            pen.Round(8, _ => pen.Fill("M42.6 3.4Q50 2.2 57.4 3.4L55.8 14Q50 13 44.2 14Z", Color.White));
            pen.Fill(Disc(50, 50, 31.5f), body.Darker(0.42f), body.Darker(0.2f));
            pen.Fill(Disc(50, 50, 27), face);
            // The shift adds to the outer one, so a light star peeks out 1.6 below the dark star
            // and makes it look pressed in.
            using (pen.At(0, 1.6f)) pen.Shine(Star(50, 51, 21), 0.6f);
            pen.Fill(Star(50, 51, 21), body.Darker(0.36f), body.Darker(0.18f));
        }
    }

    public static void Gem(Pen pen) => Gem(pen, Violet);

    public static void Gem(Pen pen, Color color)
    {
        // The facets below repeat these corners as literals, so a change of shape has to be made
        // in both.
        const string outline = "M26 13H74L96 39L50 91L4 39Z";
        pen.Rim(outline, color);
        // The facets leave out the upper right one, between 74, 13 and 96, 39; there this plain
        // colour shows.
        pen.Fill(outline, color);
        pen.Fill("M26 13L29 39H4Z", color.Lighter(0.4f));
        pen.Fill("M26 13H50L29 39Z", color.Lighter(0.62f));
        pen.Fill("M50 13L71 39H29Z", color.Lighter(0.75f), color.Lighter(0.4f));
        pen.Fill("M50 13H74L71 39Z", color.Lighter(0.25f));
        pen.Fill("M4 39H29L50 91Z", color.Darker(0.1f));
        pen.Fill("M29 39H71L50 91Z", color.Lighter(0.22f), color.Darker(0.08f));
        pen.Fill("M71 39H96L50 91Z", color.Darker(0.34f));
        pen.Line("M7 39H93", Color.White.WithAlpha(0.45f), 1);
        pen.Sparkle(29, 26, 11);
    }

    /// <summary>Chips on top of each other; the point is the middle of the lowest.</summary>
    public static void Stack(Pen pen, float x, float y, int count, float width, Color? color = null)
    {
        // The sideways step runs -1, 0, 1 and then repeats, times width / 45, so the pile looks
        // hand-made yet the same each time. A chip is 15 of 100 units thick, hence the rise of
        // 0.15 times the width. A count of zero draws nothing.
        for (var i = 0; i < count; i++)
            using (pen.At(x + (i * 7 % 3 - 1) * width / 45, y - i * width * 0.15f, width / 100))
                LyingChip(pen, color ?? amber, isTurned: i % 2 == 0);
    }

    /// <summary>What shows of a load of chips above an edge at 52.</summary>
    public static void ChipMound(Pen pen) => Mound(pen, Chip);

    public static void MixedMound(Pen pen)
    {
        Mound(pen, Chip);
        pen.Put(Gem, 32, 46, 25, -18);
        pen.Put(Gem, 68, 46, 23, 20);
    }

    static void GemMound(Pen pen) => Mound(pen, Gem);

    /// <summary>
    /// Pieces reach down to about y 62, so the caller has to paint a container over the part below
    /// the edge.
    /// </summary>
    static void Mound(Pen pen, Action<Pen> piece)
    {
        (float X, float Y)[] places = [(39, 36), (61, 35), (27, 49), (73, 49), (50, 48)];
        // Spreads the turns without chance: the five angles are -30, 7, -16, 21 and -2. The middle
        // piece is last and lies in front.
        for (var i = 0; i < places.Length; i++) pen.Put(piece, places[i].X, places[i].Y, 27, i * 37 % 60 - 30);
    }

    /// <summary>
    /// Draws around the point 0, 0 and not around 50, 50, so that Stack can place and scale it
    /// directly.
    /// </summary>
    static void LyingChip(Pen pen, Color color, bool isTurned)
    {
        const string side = "M-48 -8A48 21 0 0 1 48 -8V7A48 21 0 0 1 -48 7Z";
        var notches = isTurned
            ? Box(-44, -8, 10, 40) + Box(-9, -8, 18, 40) + Box(34, -8, 10, 40)
            : Box(-30, -8, 15, 40) + Box(15, -8, 15, 40);
        pen.Rim(side, color);
        pen.Fill(side, color.Darker(0.2f));
        // The notches are plain boxes 40 high; the clip cuts them to the curved side.
        using (pen.Inside(side)) pen.Fill(notches, Snow);
        pen.Fill(Oval(0, -8, 48, 21), color.Lighter(0.3f), color);
        // The order matters. The innermost shift brings the face's middle from 50, 50 to the
        // origin, then it turns in its own plane, is flattened and moves up to the top. The factor
        // 0.44 matches the oval's 21 / 48. A turn of 30 is half the step between the six marks.
        using (pen.At(0, -8))
        using (pen.Stretched(1, 0.44f, 0, 0))
        using (pen.Turned(isTurned ? 0 : 30, 0, 0))
        using (pen.At(-50, -50))
        {
            pen.Round(6, _ => pen.Fill("M41 3Q50 1.4 59 3L57 15H43Z", Color.White));
            pen.Fill(Disc(50, 50, 31), color.Darker(0.3f));
            pen.Fill(Disc(50, 50, 26), color == amber ? Yellow.Lighter(0.2f) : color.Lighter(0.55f));
            pen.Fill(Star(50, 50, 20), color.Darker(0.25f));
        }
    }

    static void ChipSack(Pen pen) => Sack(pen, Color.Hex("#B8743A"), Chip);

    static void Sack(Pen pen, Color cloth, Action<Pen> piece)
    {
        pen.Solid("M36 38C22 48 12 62 13 77C14 92 32 95 50 95C68 95 86 92 87 77C88 62 78 48 64 38Z", cloth);
        pen.Line("M38 46Q30 52 26 60M62 46Q70 52 74 60", cloth.Darker(0.3f), 1.6f);
        // The three pieces lean outwards by 0, -24 and 24 degrees. The collar of cloth is painted
        // after them, so they seem to stick out of the sack.
        foreach (var (x, y) in ((float, float)[])[(50, 15), (38, 22), (62, 22)]) pen.Put(piece, x, y, 23, 2 * (x - 50));
        pen.Solid("M36 41L24 26Q30 22 36 27Q43 23 50 28Q57 23 64 27Q70 22 76 26L64 41Z", cloth.Lighter(0.12f));
        pen.Rod("M35 40Q50 45 65 40", Gold, 5);
        pen.Put(piece, 50, 70, 34);
    }

    static void Bowl(Pen pen)
    {
        // At size 118 the mound's edge of 52 lands near 52.4, just behind the rim that is painted
        // later.
        pen.Put(GemMound, 50, 50, 118);
        pen.Solid("M42 78H58L60 86Q70 87 70 93H30Q30 87 40 86Z", Gold.Darker(0.08f));
        pen.Solid("M10 54H90C88 72 70 82 50 82C30 82 12 72 10 54Z", Gold);
        pen.Solid(Box(7, 51, 86, 7, 3.5f), Gold.Lighter(0.2f));
        pen.Shine("M20 62Q24 71 34 75Q28 69 27 62Z");
    }
}
