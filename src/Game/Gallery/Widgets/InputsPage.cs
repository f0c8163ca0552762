/*
 * Puts the controls for input on one sheet, without handlers, so that using them changes nothing
 * but themselves.
 */
using Material.Icons;
using Tarvo.Game.Look;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>What the player sets: switches, sliders, texts and choices.</summary>
[Entry("Ayar öğeleri", Shelf.Interface, MaterialIconKind.TuneVariant)]
public sealed class InputsPage : Page
{
    protected override Part[] Build()
    {
        // This switch and the button after it are locked, to show how controls look when they
        // can't be used beside those that can.
        var off = Switch(true).At(300, 0);
        off.Interactable = false;
        var waiting = Button(Plates.Green, "Katıl").At(460, -9, 260, 74);
        waiting.Interactable = false;
        return Sheet(
            Switch(true).At(0, 0), Switch().At(140, 0), off, waiting,
            Slider(0.4f).At(0, 110, 600, 46),
            Input("Adın", 28).At(0, 210, 600, 72),
            Input("Masaya mesaj yaz…", 26).At(0, 310, 600, 66));
    }
}
