/*
 * Composes store pictures from drawings made elsewhere, such as crowns, cards, smileys, wheels and
 * portraits, and from a few shapes of its own. Each method draws one picture on a sheet of 100
 * units; Put places another drawing by its middle, size and angle. What is drawn later lies on
 * top, so the order of the calls decides what overlaps. Pictures with people go through Framed,
 * which gives them the same round frame.
 */
using Tarvo.Game.Art.People;
using Tarvo.Game.Art.Pieces;
using Tarvo.Rules.Cards;
using static Tarvo.Game.Art.Hues;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.Drawings;

/// <summary>Pictures for what the store sells that is no thing: features, memberships, packs.</summary>
static class Goods
{
    /// <summary>
    /// The plate is drawn after the crown and hides its lower part.
    /// </summary>
    public static void Vip(Pen pen)
    {
        pen.Put(Prizes.Crown, 50, 32, 66);
        pen.Solid(Box(10, 52, 80, 40, 9), Purple);
        pen.Solid(Letters("VIP", 50, 72, 36), Gold);
    }

    public static void Membership(Pen pen, Color metal)
    {
        // Held to the end of the method, so everything below tilts together.
        using var tilt = pen.Turned(-8);
        pen.Solid(Box(7, 22, 86, 56, 8), metal);
        pen.Shine("M52 23H68L44 77H28Z", 0.25f);
        pen.Fill(Star(29, 48, 15), metal.Darker(0.45f));
        pen.Line("M52 43H82M52 54H72M18 69H82", metal.Darker(0.35f), 3.6f);
    }

    /// <summary>
    /// The two backs go first; the ace, face up, lies on top of them.
    /// </summary>
    public static void Packs(Pen pen)
    {
        CardStyle.Tulip.Put(pen, CardStyle.Back, 28, 50, 44, -18);
        CardStyle.Palace.Put(pen, CardStyle.Back, 50, 45, 44);
        CardStyle.Night.Put(pen, CardStyle.Id("A", Suits.HEARTS), 70, 53, 44, 18);
    }

    public static void Emoji(Pen pen)
    {
        pen.Put(Smileys.Love, 68, 34, 58, 12);
        pen.Put(Smileys.Laugh, 38, 61, 70, -8);
    }

    public static void MovingSmiley(Pen pen)
    {
        pen.Put(Smileys.Wink, 45, 45, 86, -10);
        // A play button in the corner tells this one from a still smiley.
        pen.Solid(Disc(76, 75, 20), Violet);
        pen.Fill("M70 64L87 75L70 86Z", Color.White);
    }

    public static void NoAds(Pen pen)
    {
        pen.Fill(Disc(50, 50, 40), Snow);
        pen.Put(Tools.Video, 50, 50, 62);
        // Ring and slash are one path and so one stroke. The slash ends 29 units from the middle
        // in both directions, about 41 away, which is just on the ring.
        pen.Rod(Disc(50, 50, 41) + "M21 21L79 79", Red, 10);
    }

    public static void PrivateTable(Pen pen)
    {
        pen.Both(() => pen.Solid("M22 56H31L28 86H22Z", Brown.Darker()));
        // The top is an oval with a side 7 units high; it hides the upper ends of the legs, and
        // the felt leaves a brown rim.
        pen.Solid("M5 42A45 24 0 0 1 95 42V49A45 24 0 0 1 5 49Z", Brown);
        pen.Solid(Oval(50, 41, 38, 18), Forest.Lighter(0.1f));
        CardStyle.Classic.Put(pen, CardStyle.Back, 36, 36, 17, -18);
        CardStyle.Classic.Put(pen, CardStyle.Id("A", Suits.HEARTS), 48, 35, 17, 8);
        pen.Put(Tools.Lock, 72, 68, 54);
    }

    public static void AddFriend(Pen pen)
    {
        // The number is a fixed place in the cast. The pictures here use Free up to 9 and Rented
        // up to 1, so shortening those lists would make them throw.
        pen.Put(it => Framed(it, Cast.Free[8], Blue, Snow), 45, 45, 86);
        pen.Solid(Disc(76, 75, 20), Green);
        pen.Line("M76 65V85M66 75H86", Color.White, 6);
    }

    public static void Friends(Pen pen)
    {
        pen.Put(it => Framed(it, Cast.Free[9], Teal, Snow), 68, 38, 60);
        pen.Put(it => Framed(it, Cast.Free[0], Orange, Snow), 35, 60, 66);
    }

    public static void Avatar(Pen pen) => Framed(pen, Cast.Rented[1], Violet, Gold);

    public static void Spotlight(Pen pen)
    {
        pen.Solid(Star(50, 50, 48, 12, 0.76f), Gold);
        pen.Put(it => Framed(it, Cast.Free[1], Pink, Snow), 50, 50, 70);
    }

    public static void Eye(Pen pen)
    {
        // The lashes go first, so that the white of the eye covers their lower ends.
        pen.Rod("M50 26V14M29 31L22 21M71 31L78 21", Purple, 5);
        pen.Solid("M4 54C22 18 78 18 96 54C78 88 22 88 4 54Z", Snow);
        pen.Solid(Disc(50, 53, 22), Blue);
        pen.Fill(Disc(50, 53, 11), Coal);
        pen.Shine(Disc(57, 45, 5), 0.95f);
    }

    public static void Compass(Pen pen)
    {
        pen.Solid(Disc(50, 50, 45), Gold);
        pen.Solid(Disc(50, 50, 36), Cream);
        // Even steps, a quarter turn apart, get the longer mark. The needle's turn starts
        // afterwards, so the dial itself stays straight.
        pen.Round(8, i => pen.Line(i % 2 == 0 ? "M50 18V24" : "M50 18V21", Brown, 2));
        using var needle = pen.Turned(38);
        pen.Solid("M50 20L60 50H40Z", Red);
        pen.Solid("M40 50H60L50 80Z", Blue);
        pen.Solid(Disc(50, 50, 4), Gold);
    }

    public static void Lifebuoy(Pen pen)
    {
        pen.Rod(Disc(50, 50, 34), Snow, 22);
        pen.Round(4, _ =>
        {
            // The red is the same ring again, clipped to a wedge, so its edges match the white.
            // The wedge reaches 60, past the ring's outer edge at 34 + 11 = 45.
            using (pen.Inside(Wedge(50, 50, 60, 22.5f, 45))) pen.Rod(Disc(50, 50, 34), Red, 22);
        });
        pen.Line("M22 36Q28 24 40 20", Color.White.WithAlpha(0.6f), 3);
    }

    public static void Wheels(Pen pen)
    {
        pen.Put(Machines.GoldenWheel, 28, 38, 54, -20);
        pen.Put(Machines.GoldenWheel, 72, 38, 54, 20);
        pen.Put(Machines.GoldenWheel, 50, 61, 72);
    }

    /// <summary>An offer of several things at once.</summary>
    public static void Bundle(Pen pen, Color paper)
    {
        // The gift stands at the back, with coins, gem and chip in front of its lower edge.
        pen.Put(it => Boxes.Gift(it, paper, Gold), 50, 42, 80);
        Money.Stack(pen, 20, 86, 4, 34);
        pen.Put(Money.Gem, 80, 80, 36, 14);
        pen.Put(Money.Chip, 48, 85, 24, -12);
    }

    /// <summary>
    /// The portrait's sheet is 81 wide and reaches 40.5 from the middle, which leaves 5.5 of the
    /// disc as a frame.
    /// </summary>
    static void Framed(Pen pen, Person person, Color ground, Color frame)
    {
        pen.Solid(Disc(50, 50, 46), frame);
        pen.Put(Portraits.Drawing(person, ground), 50, 50, 81);
    }
}
