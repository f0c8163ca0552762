/*
 * Builds the store's window from sorts: each entry gives one tab and one shelf of offer tiles, in
 * the same order, so a single index picks both. The shelves share one spot and only one is active,
 * at first the one for Privileges.
 */
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery;

partial class Store
{
    static readonly VectorSprite ribbon = new((painter, size) =>
        painter.Rect(size.ToArea(), Palette.Alert, new Corners(0, 12, 12, 0)));

    Balance chips = null!, gems = null!;
    UITabManager tabs = null!;
    OpacityGroup[] shelves = [];

    protected override Part[] Build()
    {
        tabs = Tabs([.. sorts.Select(sort => (Words)sort.Name)]).At(36, 134, 1200, 68);
        tabs.CurrentTabIndex = Privileges;
        shelves = [.. sorts.Select(sort => Group([.. sort.Offers.Select(OfferTile)]).At(36, 230, 1226, 606))];
        for (var i = 0; i < shelves.Length; i++)
        {
            shelves[i].Object.Add<FadeIn>();
            shelves[i].Object.SetActive(i == Privileges);
        }
        return Window("Mağaza", 1300, 860,
        [
            chips = Balance(Treasures.Chip, Defne.Chips).AtRight(311, 25, 251, 60),
            gems = Balance(Treasures.Gem, Defne.Gems).AtRight(124, 25, 171, 60),
            tabs,
            .. shelves,
        ]);
    }

    Part OfferTile(Offer offer, int place)
    {
        // A price in gems goes first, then one in money; an offer with neither is free.
        var buy = offer.Price > 0 ? Button(Plates.Green, Treasures.Gem, offer.Price.ToString())
            : offer.Money != "" ? Button(Plates.Green, offer.Money)
            : Button(Plates.Orange, "Ücretsiz");
        buy.Clicked += () => Buy(offer);
        var amount = Title(offer.Amount, 20, align: TextAlign.Center);
        // Three tiles stand in a row: place 4 goes to column 1, row 1, at 416, 314. Two rows end
        // at 314 + 292 = 606, the height of the shelf, so a seventh offer would lie below it.
        return Panel(Plates.Offer,
            Icon(offer.Icon, Color.Hex(offer.Color)).AtCenter(0, -60, 100, 100).Turned(offer.Turn),
            Title(offer.Name, 38, align: TextAlign.Center).At(10, 143.5f, 374, 46),
            buy.At(20, 202, 354, 70),
            offer.Amount == "" ? null : Panel(ribbon, amount.Fill()).At(0, 16, amount.PreferredWidth + 28, 32)
        ).At(416 * (place % 3), 314 * (place / 3), 394, 292);
    }
}
