using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>List rows, as in results and settings.</summary>
[Entry("Satırlar", Shelf.Interface, MaterialIconKind.FormatListNumbered)]
public sealed class RowsPage : Page
{
    static readonly (string Name, Face Portrait, string Gain, int Points)[] players =
    [
        ("Defne", Portraits.Blue, "+9", 62), ("Mert", Portraits.Orange, "+4", 41),
        ("Selin", Portraits.Green, "−5", 18), ("Kerem", Portraits.Purple, "−6", -3),
    ];

    protected override Part[] Build() => Sheet(Plate(Plates.Panel, [.. players.Select(Place)]).At(0, 0, 1000, 596));

    static Part Place((string Name, Face Portrait, string Gain, int Points) player, int place) => ListRow(place == 0,
        Photo(player.Portrait, Color.White).At(108, 16, 92, 92),
        Label(player.Name, 32).At(224, 40, 400, 40),
        Label(player.Gain, 30, color: player.Gain[0] == '+' ? Palette.Gain : Palette.Loss, align: TextAlign.Right).At(700, 41, 108, 38),
        Title(player.Points.ToString(), 38, align: TextAlign.Right).At(820, 38, 102, 46)).At(26, 26 + 140 * place, 948, 124);
}
