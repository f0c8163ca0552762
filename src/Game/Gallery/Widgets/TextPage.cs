/*
 * Shows sample lines from large to small, in several alphabets, and one line of markup with
 * colours, a picture, a size and a link. Build sets everything up, and a click on the link
 * recolours the marked line.
 */
using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>The sizes and weights of the letters, and a text with marks in it.</summary>
[Entry("Yazılar", Shelf.Interface, MaterialIconKind.FormatSize)]
public sealed class TextPage : Page
{
    protected override Part[] Build()
    {
        // The markup below names this picture, so it is entered first. Setting it by key lets the
        // page be built again without a clash.
        Engine.Stage.SmallPictures["chip"] = new(Treasures.Chip);
        var marked = Label("", 30).At(0, 515, 1200, 38);
        marked.Markup = "<b>Defne</b> <color=#FFC94D>50.000</color> <sprite name=\"chip\"> kazandı, <size=120%>tebrikler!</size> "
            + "<link=\"rules\"><color=#8FB4EC>Kurallar</color></link>";
        // Each click swaps the tint between the two colours, whichever link was clicked.
        marked.Object.Add<LinkClicks>().Clicked += _ => marked.Tint = marked.Tint == Palette.Text ? Palette.Gain : Palette.Text;
        // The last line but one has a width of only 420 where the others have 900 or more, so that
        // its text has to shrink.
        return Sheet(
            Title("İhaleli Batak", 54).Over(SoftShadow).At(0, 0, 900, 66),
            Title("Eleme Turnuvası", 38).At(0, 90, 900, 48),
            Title("Tek kartı otomatik oyna", 30).At(0, 160, 900, 38),
            Label("Arkadaşlık istekleri", 26).At(0, 220, 900, 32),
            Label("12.486 oyuncu çevrimiçi", 24, color: Palette.SecondText).At(0, 275, 900, 30),
            Label("Batak masasında", 20, FontWeight.Regular, Palette.SecondText).At(0, 330, 900, 26),
            Title("₺ 49,99  ·  Ελληνικά  ·  Русский", 30).At(0, 385, 900, 38),
            Label("Çok uzun bir yazı kutusuna sığmak için küçülür", 30).At(0, 450, 420, 38),
            marked);
    }
}
