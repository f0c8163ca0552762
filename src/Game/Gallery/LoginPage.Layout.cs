/*
 * Lays out the way in: the name below the aces, three buttons and a line of consent at the foot.
 * Build keeps the buttons, the links and the empty group for the aces in fields, and OnStart then
 * deals the cards and connects the clicks.
 */
using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery;

partial class LoginPage
{
    OpacityGroup aces = null!;
    Button guest = null!, account = null!, offline = null!, terms = null!, privacy = null!;

    /// <summary>
    /// Name, games and buttons arrive one after the other, each one Motion.NextRow later. The two
    /// lower buttons span -300 to -12 and 12 to 300, and so line up with the 600 of the one above.
    /// </summary>
    protected override Part[] Build() =>
    [
        Panel(Grounds.Lobby).Fill(),
        Group(
            aces = Group().AtCenter(-21, -309, 0, 0),
            Title("Tarvo", 120, align: TextAlign.Center).Over(DeepShadow).AtCenter(0, -50, 800, 144).Arrives(0),
            Label("Batak · Okey · 101 · Maça", 32, color: Palette.SecondText, align: TextAlign.Center)
                .AtCenter(0, 44.5f, 800, 40).Arrives(Motion.NextRow),
            guest = Button(Plates.Green, MaterialIconKind.Account, "Misafir olarak oyna", 38).AtCenter(0, 178, 600, 96).Arrives(2 * Motion.NextRow),
            account = Button(Plates.Blue, MaterialIconKind.LinkVariant, "Hesabınla gir", 30).AtCenter(-156, 292, 288, 84).Arrives(3 * Motion.NextRow),
            offline = Button(Plates.Orange, MaterialIconKind.Robot, "Çevrimdışı", 30).AtCenter(156, 292, 288, 84).Arrives(4 * Motion.NextRow)
        ).AtCenter(0, 0, 1920, 1080),
        Consent().AtFoot(0, 47, 0, 64).Wide(),
    ];

    /// <summary>
    /// Text and links are separate parts, so the spaces between words are parts too. The last text
    /// has none before it, as its ending belongs to the link.
    /// </summary>
    RowLayout Consent()
    {
        var line = Row(
            Small("Devam ederek"), Space(5), terms = Link("Kullanım Koşulları", 22), Space(5), Small("ve"), Space(5),
            privacy = Link("Gizlilik Politikası", 22), Small("’nı kabul edersin · v0.1.0"));
        line.Align = new(0.5f);
        return line;

        static Label Small(string text) => Label(text, 22, FontWeight.Regular, Palette.SecondText).Fit();
    }
}
