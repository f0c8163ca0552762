using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>Players' photos in their rings. The last ones have their turn.</summary>
[Entry("Oyuncular", Shelf.Table, MaterialIconKind.AccountCircle)]
public sealed class PhotosPage : Page
{
    static readonly (VectorSprite Portrait, Color Ring, double Left)[] players =
    [
        (Portraits.Blue, Palette.Gold, 0), (Portraits.Orange, Color.White, 0), (Portraits.Green, Palette.Bronze, 0),
        (Portraits.Purple, Color.White, 15), (Portraits.Grey, Color.White, 6),
    ];

    protected override Part[] Build() => Sheet([.. players.Select((player, place) =>
    {
        var photo = Portrait(player.Portrait, player.Ring).At(230 * place, 0, 136, 136);
        if (player.Left > 0) photo.StartTurn(15, player.Left);
        return (Part)photo;
    })]);
}
