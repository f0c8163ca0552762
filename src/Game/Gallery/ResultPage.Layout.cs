/*
 * Lays out the end of a game: a shaded ground, the title, the score rows and two buttons, with a
 * shower of particles behind and one in front. Each row gets a delay that shrinks downwards, from
 * four times Motion.NextRow for the first to one for the last. Celebrate waits just as long before
 * the title appears.
 */
using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery;

partial class ResultPage
{
    static readonly VectorSprite shade = Plates.Flat(Palette.Night.WithAlpha(0.66f), 0);

    Label title = null!;
    Button lobby = null!, again = null!;
    Particles confetti = null!, chips = null!;

    /// <summary>
    /// The order sets the depth: chips fall behind the scores, confetti before them.
    /// </summary>
    protected override Part[] Build() =>
    [
        Panel(Grounds.Cards).Fill(),
        Panel(shade).Fill(),
        chips = Shower(Showers.Chips),
        Group(
            title = Title("Kazandın!", 92, Palette.Gold, TextAlign.Center).Over(DeepShadow).AtCenter(0, -417.5f, 1000, 116),
            Scores().AtCenter(0, -22, 1000, 596),
            lobby = Button(Plates.Blue, MaterialIconKind.ExitToApp, "Lobiye dön", 34).AtCenter(-207, 406, 386, 92),
            again = Button(Plates.Green, MaterialIconKind.Restart, "Tekrar oyna", 34).AtCenter(207, 406, 386, 92)
        ).AtCenter(0, 0, 1920, 1080),
        confetti = Shower(Showers.Confetti),
    ];

    /// <summary>All players' rows, which appear from the last to the first.</summary>
    internal static Image Scores() => Panel(Plates.Panel,
        [.. scores.Select((score, row) => (Part)new ScoreRow(score, Motion.NextRow * (scores.Length - row)).At(26, 26 + 140 * row, 948, 124))])
        .Sized(1000, 596);

    /// <summary>
    /// Covers the whole page and only sets the kind; the bursts come from Celebrate.
    /// </summary>
    static Particles Shower(ParticleKind kind)
    {
        var shower = New<Particles>("Shower").Fill();
        shower.Kind = kind;
        return shower;
    }
}
