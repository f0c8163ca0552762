/*
 * Gives the picture for a card or tile game, a mini game, a family of games or an app through the
 * overloads of Of. Two tables hold the sprites, built once from a few layouts: Hand for a fan of
 * cards, Pisti for two crossed cards and Rack for tiles. Small drawings such as Bid, Partners and
 * Mask are marks laid over a layout to tell similar games apart. Families and apps have no
 * pictures of their own here; they borrow one from a game, or fall back to a general one.
 */
using Tarvo.Game.Art.Drawings;
using Tarvo.Game.Art.People;
using Tarvo.Game.Art.Pieces;
using Tarvo.Rules.Cards;
using Tarvo.Rules.Tiles;
using static Tarvo.Game.Art.Paths;
using static Tarvo.Rules.Cards.Suits;

namespace Tarvo.Game.Art;

/// <summary>A picture for each game, for its tile in the lobby and wherever it is named. None has a ground of its own.</summary>
public static class GameArt
{
    /// <summary>
    /// The laurel goes first, so that the cup stands in front of it.
    /// </summary>
    public static readonly VectorSprite FortuneWheel = Sketch.Thing(Machines.Wheel), Knockout = Sketch.Thing(pen =>
    {
        Prizes.Laurel(pen, Hues.Green);
        pen.Put(Prizes.TeamCup, 50, 46, 78);
    });

    /// <summary>
    /// The order of cards and tiles in an entry is the order in which the layout draws them. Marks
    /// come after the cards, in the order given.
    /// </summary>
    static readonly Dictionary<GAME_TYPES, VectorSprite> tables = new()
    {
        [GAME_TYPES.SOLO] = Hand(null, ("A", DIAMONDS), ("K", CLUBS), ("Q", HEARTS)),
        [GAME_TYPES.BIDDING] = Hand(Bid, ("Q", CLUBS), ("K", HEARTS), ("A", SPADES)),
        [GAME_TYPES.PAIRED] = Hand(Partners, ("Q", HEARTS), ("K", SPADES), ("A", DIAMONDS)),
        [GAME_TYPES.DISCARD] = Sketch.Thing(Buried),
        [GAME_TYPES.GAME358] = Hand(null, ("3", CLUBS), ("5", HEARTS), ("8", SPADES)),
        [GAME_TYPES.SPADES] = Hand(null, ("Q", SPADES), ("A", SPADES), ("K", SPADES)),
        [GAME_TYPES.PISTI_SOLO_CLASSIC] = Pisti(Card("J", CLUBS), Card("J", HEARTS)),
        [GAME_TYPES.PISTI_SOLO_BLUFF] = Pisti(Card("10", DIAMONDS), CardStyle.Back, Mask),
        [GAME_TYPES.PISTI_PAIRED_CLASSIC] = Pisti(Card("J", DIAMONDS), Card("J", SPADES), Partners),
        [GAME_TYPES.PISTI_PAIRED_BLUFF] = Pisti(Card("2", CLUBS), CardStyle.Back, Partners, pen => pen.Put(Mask, 55, 26, 86)),
        [GAME_TYPES.OKEY_CLASSIC] = Rack(null, Tile(7, TileColor.RED), Tile(8, TileColor.RED), TileStyle.FakeOkey),
        [GAME_TYPES.OKEY_51] = Rack("51", Tile(4, TileColor.BLUE), Tile(5, TileColor.BLUE), Tile(6, TileColor.BLUE)),
        [GAME_TYPES.OKEY_81] = Rack("81", Tile(9, TileColor.ORANGE), Tile(9, TileColor.BLACK), Tile(9, TileColor.RED)),
        [GAME_TYPES.OKEY_101] = Rack("101", Tile(11, TileColor.RED), Tile(11, TileColor.BLUE), Tile(11, TileColor.BLACK)),
    };

    /// <summary>
    /// A game without an entry here gets the unknown picture from Of.
    /// </summary>
    static readonly Dictionary<MiniGameTypes, VectorSprite> miniGames = new()
    {
        [MiniGameTypes.HORSE_RACE] = Things.Horse,
        [MiniGameTypes.HORSE_RACE_8] = Sketch.Thing(pen =>
        {
            // The pale horse is drawn first, up and to the right, so that the second, 24 further
            // left and 18 lower, runs in front of it.
            pen.Put(it => Machines.Horse(it, Hues.Snow, Hues.Silver), 62, 40, 76);
            pen.Put(Machines.Horse, 38, 58, 76);
            // Last, to stay readable over both horses. The figure is set at 76, 75, the middle of
            // the token.
            Token(pen, Letters("8", 76, 75, 30));
        }),
        [MiniGameTypes.SLOT_MACHINE] = Sketch.Thing(Machines.Slot),
        [MiniGameTypes.SCRATCH_AND_WIN] = Sketch.Thing(Machines.ScratchCard),
        [MiniGameTypes.FOOTBALL_BETS] = Things.Football,
        [MiniGameTypes.PLINKO] = Sketch.Thing(pen => Machines.Plinko(pen, Hues.Purple, Hues.Gold)),
        [MiniGameTypes.PLINKO_ONLINE] = Sketch.Thing(pen => Machines.Plinko(pen, Hues.Navy, Hues.Gold, Hues.Pink, Hues.Green)),
        [MiniGameTypes.AVIATOR] = Sketch.Thing(Machines.Plane),
        [MiniGameTypes.LUCKY_DICE] = Things.Dice,
        [MiniGameTypes.DICE_ROULETTE] = Sketch.Thing(Machines.Roulette),
    };

    /// <summary>
    /// A game missing from the table gives the unknown picture and does not throw.
    /// </summary>
    public static VectorSprite Of(GAME_TYPES game) => tables.GetValueOrDefault(game, Pictures.Unknown);

    public static VectorSprite Of(MiniGameTypes game) => miniGames.GetValueOrDefault(game, Pictures.Unknown);

    /// <summary>
    /// A family other than these two shows the solo hand, not the unknown picture.
    /// </summary>
    public static VectorSprite Of(MAIN_GAME_TYPES family) => Of(family switch
    {
        MAIN_GAME_TYPES.PISTI => GAME_TYPES.PISTI_SOLO_CLASSIC,
        MAIN_GAME_TYPES.OKEY => GAME_TYPES.OKEY_CLASSIC,
        _ => GAME_TYPES.SOLO,
    });

    /// <summary>
    /// An app outside this list gets a chip.
    /// </summary>
    public static VectorSprite Of(TARVO_APP app) => app switch
    {
        TARVO_APP.BATAK => Of(GAME_TYPES.BIDDING),
        TARVO_APP.VURI101 => Of(GAME_TYPES.OKEY_101),
        TARVO_APP.OKEY => Of(GAME_TYPES.OKEY_CLASSIC),
        TARVO_APP.PISTI => Of(GAME_TYPES.PISTI_SOLO_CLASSIC),
        TARVO_APP.SPADES => Of(GAME_TYPES.SPADES),
        _ => Treasures.Chip,
    };

    /// <summary>
    /// Turns rank and suit into the number by which CardStyle knows a card. CardStyle.Back is such
    /// a number too, which is why a covered card can stand wherever Pisti or Fan takes a card.
    /// </summary>
    static int Card(string rank, Suits suit) => CardStyle.Id(rank, suit);

    static int Tile(int number, TileColor color) => TileStyle.Id(number, color);

    /// <summary>
    /// Without a mark the fan stands alone; with one, it is drawn over the cards.
    /// </summary>
    static VectorSprite Hand(Action<Pen>? mark, params (string Rank, Suits Suit)[] cards) => Sketch.Thing(pen =>
    {
        CardStyle.Classic.Fan(pen, [.. cards.Select(card => Card(card.Rank, card.Suit))]);
        mark?.Invoke(pen);
    });

    /// <summary>One card slammed on another.</summary>
    static VectorSprite Pisti(int lower, int upper, params Action<Pen>[] marks) => Sketch.Thing(pen =>
    {
        // The burst lies behind the cards and has a radius of 49, so it almost fills the square.
        pen.Solid(Star(50, 50, 49, 11, 0.74f), Hues.Yellow);
        CardStyle.Classic.Put(pen, lower, 38, 48, 44, -16);
        // Drawn second to lie on the lower card. The two lean opposite ways, by -16 and 14
        // degrees, and their middles are 24 apart, so part of the lower one stays in sight.
        CardStyle.Classic.Put(pen, upper, 62, 52, 44, 14);
        foreach (var mark in marks) mark(pen);
    });

    /// <summary>
    /// Without a goal only the rack is drawn; with one, such as "101", a red plate with that text
    /// is added in front.
    /// </summary>
    static VectorSprite Rack(string? goal, int first, int second, int last) => Sketch.Thing(pen =>
    {
        // With a goal the rack moves up by 10 to make room for the plate. Shift and tilt end with
        // this block, so the plate stays level.
        using (pen.At(0, goal == null ? 0 : -10))
        using (pen.Turned(-7))
        {
            // Back board, tiles and front ledge must keep this order: the ledge covers the feet of
            // the tiles, so they seem to stand in the rack.
            pen.Solid(Box(4, 36, 92, 36, 4), Hues.Brown.Darker(0.15f));
            TileStyle.Ivory.Put(pen, first, 21, 46, 28);
            TileStyle.Ivory.Put(pen, second, 50, 46, 28);
            // Sits 6 higher than its neighbours and tilted, as if just being put in.
            TileStyle.Ivory.Put(pen, last, 79, 40, 28, 8);
            pen.Solid(Box(2, 63, 96, 13, 4), Color.Hex("#C98B4E"));
        }
        if (goal == null) return;
        pen.Solid(Box(25, 64, 50, 29, 10), Hues.Red);
        pen.Fill(Letters(goal, 50, 78.5f, 24), Color.White);
    });

    /// <summary>The cards that the bidder takes up and buries.</summary>
    static void Buried(Pen pen)
    {
        CardStyle.Classic.Fan(pen, CardStyle.Back, CardStyle.Back, CardStyle.Back, Card("A", DIAMONDS));
        // An arrow pointing down, centred on the token's 76.
        Token(pen, "M71 62H81V74H89L76 89L63 74H71Z");
    }

    static void Bid(Pen pen)
    {
        // Moves the origin to the hammer's head, so the shapes below are given upright around 0,
        // 0. The turn then swings the handle's end from straight below to about 65, 91.
        using var swing = pen.At(30, 72, degrees: -62);
        pen.Rod("M0 0V40", Hues.Sand, 6);
        // Covers the first 8.5 of the handle. The gold bands go over it and stand out by 1.5 above
        // and below.
        pen.Solid(Box(-16, -8.5f, 32, 17, 4), Hues.Brown);
        pen.Solid(Box(-14, -10, 5, 20, 2) + Box(9, -10, 5, 20, 2), Hues.Gold);
    }

    static void Partners(Pen pen)
    {
        // Needs at least ten people in Cast.Free. The array type is spelled out because a bare
        // list in a foreach has no type to take its elements from.
        foreach (var (person, ground, x) in ((Person, Color, float)[])[(Cast.Free[0], Hues.Blue, 19), (Cast.Free[9], Hues.Gold, 81)])
        {
            // The disc is 34 wide and the portrait's square 30, which leaves a pale rim of 2.
            pen.Solid(Disc(x, 79, 17), Hues.Snow);
            pen.Put(Portraits.Drawing(person, ground), x, 79, 30);
        }
    }

    /// <summary>
    /// Lies over the lower half when used directly. The paired game puts it smaller and higher,
    /// since Partners takes up the lower corners there.
    /// </summary>
    static void Mask(Pen pen)
    {
        using var tilt = pen.Turned(8, 60, 70);
        pen.Solid("M30 58Q46 54 60 63Q74 54 90 58C92 78 72 86 60 76C48 86 28 78 30 58Z", Hues.Violet);
        pen.Fill("M38 65Q48 62 53 71Q42 75 38 65ZM82 65Q72 62 67 71Q78 75 82 65Z", Hues.Cream);
    }

    /// <summary>
    /// The sign is given in the coordinates of the whole picture, not of the token, so it has to be
    /// centred near 76, 75 to fit the disc.
    /// </summary>
    static void Token(Pen pen, string sign)
    {
        pen.Solid(Disc(76, 75, 19), Hues.Gold);
        pen.Fill(sign, Hues.Coal);
    }
}
