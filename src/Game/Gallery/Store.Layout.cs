using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using static Tarvo.Engine.UI.Pieces;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery;

partial class Store
{
    static readonly Face ribbon = new((painter, size) =>
        painter.Rect(SkiaSharp.SKRect.Create(size.X, size.Y), Palette.Alert, new Corners(0, 12, 12, 0)));

    protected override Part[] Build()
    {
        var tabs = Tabs(28, sorts).At(36, 134, 1200, 68);
        (tabs.Margin, tabs.Chosen) = (31.5f, 2);
        return Window("Mağaza", 1300, 860,
        [
            Balance(Treasures.Chip, 128450).AtRight(311, 25, 251, 60),
            Balance(Treasures.Gem, 36).AtRight(124, 25, 171, 60),
            tabs,
            .. offers.Select((offer, i) => OfferTile(offer).At(36 + 416 * (i % 3), 230 + 314 * (i / 3), 394, 292)),
        ]);
    }

    static Image OfferTile(Offer offer)
    {
        var name = Title(offer.Name, 38, align: TextAlign.Center).At(10, 143.5f, 374, 46);
        var icon = Icon(offer.Icon, Color.Hex(offer.Color)).AtCenter(0, -50, 112, 112).Turned(offer.Turn);
        if (offer.Price == 0) return Plate(Plates.Offer, icon, name, Button(Plates.Orange, "Ücretsiz").At(20, 202, 354, 70));

        var amount = Title(offer.Amount, 20, align: TextAlign.Center);
        return Plate(Plates.Offer, icon, name,
            Button(Plates.Green, Treasures.Gem, offer.Price.ToString()).At(20, 202, 354, 70),
            Plate(ribbon, amount.Fill()).At(0, 16, amount.PreferredWidth + 28, 32));
    }
}
