/*
 * Shows one row for each entry of kinds, and five shapes of button in each row: text alone, icon
 * with text, the same smaller, icon alone, and a small plus.
 */
using Material.Icons;
using Tarvo.Game.Look;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>Buttons in their four colours, with and without icon.</summary>
[Entry("Düğmeler", Shelf.Interface, MaterialIconKind.GestureTapButton)]
public sealed class ButtonsPage : Page
{
    static readonly (Plate Plate, string Text, MaterialIconKind Icon)[] kinds =
    [
        (Plates.Green, "Hemen Oyna", MaterialIconKind.Play),
        (Plates.Blue, "Davet et", MaterialIconKind.AccountPlus),
        (Plates.Orange, "Ücretsiz", MaterialIconKind.Gift),
        (Plates.Red, "Çıkış yap", MaterialIconKind.Logout),
    ];

    /// <summary>
    /// Rows are 130 apart. The lower buttons are moved down to share the middle of the 74 high
    /// ones: 5 + 64 + 5 and 15 + 44 + 15 both make 74.
    /// </summary>
    protected override Part[] Build() => Sheet(
    [
        .. kinds.Select((kind, row) => Group(
            Button(kind.Plate, kind.Text).At(0, 0, 354, 74),
            Button(kind.Plate, kind.Icon, kind.Text).At(390, 0, 354, 74),
            Button(kind.Plate, kind.Icon, kind.Text, 26).At(780, 5, 256, 64),
            Button(kind.Plate, kind.Icon).At(1072, 0, 74, 74),
            Button(kind.Plate, MaterialIconKind.PlusThick, 0.64f).At(1182, 15, 44, 44).Reach(10)).At(0, 130 * row, 1300, 80)),
    ]);
}
