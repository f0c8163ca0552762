/*
 * Holds the gifts in two tables, still sprites and animations that play once, both keyed by the
 * gift's name. An animated gift also has an icon and says whether that icon remains on the seat
 * afterwards; LeavesIcon answers this from an address. Once turns a drawing into a flipbook by
 * calling it with moments from 0 to 1. The drawings keep nothing between frames: position, size
 * and turn all follow from the moment, so a frame can be drawn by itself.
 */
using Tarvo.Game.Art.Drawings;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art;

/// <summary>What players give each other at the table.</summary>
public static class GiftArt
{
    /// <summary>
    /// Ends the address of an animated gift. LeavesIcon looks for a slash, the key and this mark,
    /// so "/bomb.agift" gives false, while "/hearts.agift" or a name not in the table gives true.
    /// The slash stops a longer name that merely ends in a key from matching.
    /// </summary>
    internal const string AnimatedMark = ".agift";

    internal static readonly Dictionary<string, VectorSprite> Still = new()
    {
        ["tea"] = Things.Tea,
        ["coffee"] = Sketch.Thing(Treats.Coffee),
        ["simit"] = Sketch.Thing(Treats.Simit),
        ["delight"] = Sketch.Thing(Treats.Delight),
        ["baklava"] = Sketch.Thing(Treats.Baklava),
        ["ice_cream"] = Sketch.Thing(Treats.IceCream),
        ["cake"] = Sketch.Thing(Treats.Cake),
        ["rose"] = Sketch.Thing(Keepsakes.Rose),
        ["amulet"] = Sketch.Thing(Keepsakes.Amulet),
        ["beads"] = Sketch.Thing(Keepsakes.Beads),
        ["teddy"] = Sketch.Thing(Keepsakes.Teddy),
        ["ring"] = Sketch.Thing(Keepsakes.Ring),
        ["car"] = Sketch.Thing(Keepsakes.Car),
        ["crown"] = Awards.Crown,
    };

    /// <summary>Each plays once, on the seat that gets it. Its first frame is how it flies there.</summary>
    internal static readonly Dictionary<string, (Flipbook Animation, VectorSprite Icon, bool LeavesIcon)> Animated = new()
    {
        ["tomato"] = (Once(1.4, Tomato), Sketch.Thing(Treats.Tomato), false),
        ["bomb"] = (Once(1.8, Bomb), Sketch.Thing(pen => Keepsakes.Bomb(pen, 0)), false),
        ["fireworks"] = (Once(2, Fireworks), Sketch.Thing(Keepsakes.Rocket), false),
        ["hearts"] = (Once(1.8, Hearts), Things.Heart, true),
        ["chip_rain"] = (Once(2, ChipRain), Treasures.ChipHeap(3), true),
    };

    /// <summary>Whether the gift at this address stays on the seat as its icon. All do but some animated ones.</summary>
    public static bool LeavesIcon(string address) =>
        !Animated.Any(gift => !gift.Value.LeavesIcon && address.EndsWith($"/{gift.Key}{AnimatedMark}", StringComparison.Ordinal));

    /// <summary>
    /// Without looping the book divides by one less than its frames: 1.4 seconds make 35, and the
    /// last is at 34/34 = 1. Each drawing therefore reaches its end state, on which the book rests.
    /// </summary>
    static Flipbook Once(double seconds, Action<Pen, float> draw) =>
        new(seconds, moment => Sketch.Thing(pen => draw(pen, moment)), loops: false);

    static void Tomato(Pen pen, float moment)
    {
        // At 35 frames this covers the first three, at 0, 0.029 and 0.059.
        const float impact = 0.08f;
        if (moment < impact)
        {
            // Flattens the tomato as it hits: at 0.059 it is about 1.18 times as wide and 0.71
            // times as high.
            using (pen.Stretched(1 + 3 * moment, 1 - 5 * moment)) pen.Put(Treats.Tomato, 50, 50, 70);
            return;
        }
        pen.Put(_ =>
        {
            // The splat spreads over the whole time. From 0.85 on it also slides down by 30 and
            // shrinks to size 0, as this gift leaves no icon.
            Effects.Splat(pen, Hues.Red, Curves.Between(moment, 0, 1));
            pen.Fill(Oval(42, 44, 2, 3) + Oval(58, 52, 3, 2) + Oval(48, 58, 2, 3) + Oval(57, 38, 2, 2.6f), Hues.Yellow);
        }, 50, 50 + 30 * Curves.Between(moment, 0.85f, 1), 100 * (1 - Curves.Between(moment, 0.85f, 1)));
    }

    static void Bomb(Pen pen, float moment)
    {
        // The fuse takes the first half and the explosion the second. As long as blast is 0 only
        // the bomb is drawn.
        float burnt = Curves.Between(moment, 0, 0.5f), blast = Curves.Between(moment, 0.5f, 1);
        if (blast == 0)
        {
            // The factor burnt makes the throbbing stronger as the fuse gets shorter.
            pen.Put(it => Keepsakes.Bomb(it, burnt), 50, 50, 80 + 12 * burnt * Curves.Bounce(burnt, 4));
            return;
        }
        // Seven puffs whose distance from the middle grows from 14 to 34. They go first, to lie
        // behind the flash.
        pen.Round(7, i => pen.Fill(Disc(50, 36 - 20 * blast, 16 * Curves.Bounce(blast)), Hues.Silver, Hues.Slate));
        pen.Put(_ =>
        {
            pen.Solid(Star(50, 50, 50, 10, 0.6f), Hues.Orange);
            // The flash has run its course at blast 0.7, moment 0.85, ahead of the smoke. The
            // square root keeps it larger in between: a quarter becomes a half.
            pen.Fill(Star(50, 50, 32, 8, 0.55f), Hues.Cream, Hues.Yellow);
        }, 50, 50, 100 * MathF.Sqrt(Curves.Bounce(Curves.Between(blast, 0, 0.7f))), 30 * blast);
    }

    static void Fireworks(Pen pen, float moment)
    {
        var climb = Curves.Between(moment, 0, 0.2f);
        // Squaring climb lets the rocket shrink late: halfway up it still measures 60 of its 80,
        // and at the top 0.
        pen.Put(Keepsakes.Rocket, 50 + 8 * climb, 50 - 14 * climb, 80 * (1 - climb * climb));
        // Starts at 0.18, just before the rocket is gone at 0.2. The bursts overlap, and the last
        // ends with the animation.
        Effects.Burst(pen, 54, 42, 44, Hues.Gold, Curves.Between(moment, 0.18f, 0.65f));
        Effects.Burst(pen, 28, 58, 28, Hues.Pink, Curves.Between(moment, 0.38f, 0.82f));
        Effects.Burst(pen, 70, 66, 30, Hues.Sky, Curves.Between(moment, 0.55f, 1));
    }

    static void Hearts(Pen pen, float moment)
    {
        for (var i = 0; i < 8; i++)
        {
            // Each heart sets out 0.05 after the one before and flies for 0.6, so the eighth lands
            // at 0.95, before the end.
            var flight = Curves.Between(moment, 0.05f * i, 0.6f + 0.05f * i);
            // Steps of 135 degrees reach eight different directions, 45 apart, with neighbours in
            // time far from each other.
            var (x, y) = Around(50, 50, 22 + 24 * flight, 135 * i);
            pen.Put(Tools.Heart, x, y, 26 * Curves.Bounce(flight), 20 * Curves.Wave(flight));
        }
        pen.Put(Tools.Heart, 50, 50, 62 + 14 * Curves.Bounce(moment, 4));
    }

    static void ChipRain(Pen pen, float moment)
    {
        // The same heap of index 3 as the icon in Animated, which stays on the seat afterwards;
        // change both together.
        pen.Put(Money.ChipHeaps[3], 50, 58 - 4 * Curves.Bounce(moment, 4), 76);
        for (var i = 0; i < 10; i++)
        {
            // The tenth chip flies from 0.495 to 0.995, so all are down before the end.
            var flight = Curves.Between(moment, 0.055f * i, 0.5f + 0.055f * i);
            // Even chips go right and odd ones left. The remainder spreads their reach between 22
            // and 43 without chance, so a chip keeps its path from frame to frame.
            var x = 50 + (i % 2 == 0 ? 1 : -1) * (22 + i * 7 % 22) * flight;
            // A throw: from 32 the chip rises to about 12 at a third of its flight, then falls to
            // 90. The cap holds its size at 18 for most of the way.
            pen.Put(Money.Chip, x, 32 - 120 * flight + 178 * flight * flight, 18 * Math.Min(1, 4 * Curves.Bounce(flight)), 300 * flight);
        }
    }
}
