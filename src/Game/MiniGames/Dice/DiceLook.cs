/*
 * Holds the colours, table and dice of both games, made once and shared by whoever asks Of for
 * them. The tables are drawn in code around the middle (50, 50), from the shadow up, and later
 * layers cover parts of earlier ones. The order of the drawing calls therefore matters.
 */
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.MiniGames.Dice;

/// <summary>What tells the two dice games apart.</summary>
/// <param name="Option">An option without chips.</param>
public sealed record DiceLook(string TitleKey, VectorSprite Ground, VectorSprite Table, Plate Option, DieStyle Dice)
{
    const int Pockets = 24;

    static readonly DiceLook
        lucky = new("LOBBY.MINI.LUCKY_DICE", Grounds.Glow(1300, 850, 0.42f, "#B02C48", "#69142F", "#2A0818"),
            Sketch.Flat(DrawTray, margin: 40), Key("#D9485F", "#A52445", "#6B1230"), DieStyle.Ivory),
        roulette = new("LOBBY.MINI.DICE_ROULETTE", Grounds.Glow(1300, 850, 0.42f, "#17948E", "#0C5A62", "#05252F"),
            Sketch.Flat(DrawBowl, margin: 40), Key("#27B0A6", "#147A7C", "#0A4C54"), DieStyle.Ruby);

    /// <summary>An option on which chips lie.</summary>
    public static readonly Plate Played = Key("#FFE08A", "#F9B233", "#B96708");

    /// <summary>
    /// Any value but LUCKY gets the look of the roulette.
    /// </summary>
    public static DiceLook Of(DiceGameType game) => game == DiceGameType.LUCKY ? lucky : roulette;

    static Plate Key(string top, string bottom, string edge) => new(
        Gradient.Down(Color.Hex(top, bottom)), 22, light: 0.3f, Color.Hex(edge), depth: 6, Plate.NoShadow);

    /// <summary>An eight-sided wooden tray with brass studs.</summary>
    static void DrawTray(Pen pen)
    {
        using (pen.At(0, 2)) pen.Shade(Octagon(53.5f), 0.45f);
        pen.Fill(Octagon(53), Color.Hex("#E0A35E", "#8A5224"));
        pen.Line(Octagon(53), Hues.Cocoa, 0.6f);
        pen.Line(Octagon(52), Color.White.WithAlpha(0.25f), 0.4f);
        pen.Fill(Octagon(46.5f), Hues.Cocoa, Hues.Brown);
        pen.Radial(Octagon(44.5f), 50, 48, 46, Color.Hex("#25B47F", "#168A61", "#0A523E"));
        pen.Line(Octagon(46.5f), Hues.Gold, 0.6f);
        pen.Line(Octagon(38), Hues.Gold.WithAlpha(0.4f), 0.35f);
        // The corners lie at 22.5 degrees and every 45 from there, so this turn puts a stud at
        // each. At y 0.3 a stud is 49.7 from the middle, on the wood between the radii 46.5 and
        // 53.
        using (pen.Turned(22.5f)) pen.Round(8, _ => Stud(pen, 0.3f));
        using (pen.Turned(45)) pen.Round(4, _ => pen.Shine("M50 49C30 36 38 22 45 25Q49 26 50 30Q51 26 55 25C62 22 70 36 50 49Z", 0.07f));

        // The radius goes to the corners, and the sides lie nearer by a factor of 0.924. That is
        // why 53 still fits: its sides are about 49 from the middle.
        static string Octagon(float radius) =>
            Polygon(Enumerable.Range(0, 8).Select(corner => Around(50, 50, radius, 22.5f + 45 * corner)));
    }

    /// <summary>A round bowl with a ring of pockets.</summary>
    static void DrawBowl(Pen pen)
    {
        pen.Shade(Disc(50, 52, 50.5f), 0.45f);
        pen.Fill(Disc(50, 50, 50), Color.Hex("#B4683A", "#5E2C18"));
        pen.Line(Disc(50, 50, 50), Hues.Cocoa.Darker(0.4f), 0.6f);
        pen.Line(Disc(50, 50, 49), Color.White.WithAlpha(0.22f), 0.4f);
        pen.Round(8, _ => Stud(pen, 2.8f));
        // Each wedge spans 360 / 24 = 15 degrees and starts at the middle. The blue disc drawn
        // later leaves a ring from 38.5 to 44.5. Pockets must be even, or two red ones would meet
        // where the ring closes.
        pen.Round(Pockets, pocket => pen.Fill(Wedge(50, 50, 44.5f, 0, 360f / Pockets), pocket % 2 == 0 ? Palette.RedSuit : Hues.Coal));
        pen.Round(Pockets, _ => pen.Line("M50 5.5V12", Hues.Gold, 0.4f));
        pen.Line(Disc(50, 50, 44.5f), Hues.Gold, 0.8f);
        pen.Radial(Disc(50, 50, 38.5f), 50, 48, 40, Color.Hex("#2F6FB8", "#1D4A8C", "#0E2450"));
        pen.Line(Disc(50, 50, 38.5f), Hues.Gold, 0.8f);
        pen.Line(Disc(50, 50, 31), Hues.Gold.WithAlpha(0.35f), 0.35f);
        pen.Shine(Star(50, 50, 28, points: 8, inner: 0.36f), 0.07f);
    }

    static void Stud(Pen pen, float y)
    {
        pen.Shade(Disc(50, y, 1.7f), 0.45f);
        pen.Fill(Disc(50, y, 1.3f), Hues.Cream, Hues.Gold);
    }
}
