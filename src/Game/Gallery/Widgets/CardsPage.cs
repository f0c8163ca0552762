/*
 * Lays out cards 0 to 51 in four rows of thirteen, with the back to the right of them.
 */
using Material.Icons;
using Tarvo.Game.Look;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>The whole deck and its back.</summary>
[Entry("Kartlar", Shelf.Table, MaterialIconKind.CardsPlaying)]
public sealed class CardsPage : Page
{
    /// <summary>
    /// Card 14 is in column 1 of row 1, at 118, 190.
    /// </summary>
    protected override Part[] Build() => Sheet(
    [
        .. Enumerable.Range(0, 52).Select(card => Panel(Cards.Of(card)).At(118 * (card % 13), 190 * (card / 13), 110, 156)),
        Panel(Cards.Back).At(1540, 0, 140, 199),
    ]);
}
