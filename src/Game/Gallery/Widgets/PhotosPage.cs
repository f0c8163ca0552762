/*
 * Shows five portraits in a row, 230 apart, each with its own ring colour, and starts a turn on
 * those that have time left.
 */
using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>Players' photos in their rings. The last ones have their turn.</summary>
[Entry("Oyuncular", Shelf.Table, MaterialIconKind.AccountCircle)]
public sealed class PhotosPage : Page
{
    /// <summary>
    /// Left is the time that remains of a turn of 15, and 0 means no turn. The fourth player starts
    /// with all 15, the fifth with 6.
    /// </summary>
    static readonly (VectorSprite Portrait, Color Ring, double Left)[] players =
    [
        (Portraits.Avatar(2), Palette.Gold, 0), (Portraits.Avatar(3), Color.White, 0), (Portraits.Avatar(10), Palette.Bronze, 0),
        (Portraits.Avatar(1), Color.White, 15), (Portraits.Default, Color.White, 6),
    ];

    protected override Part[] Build() => Sheet([.. players.Select((player, place) =>
    {
        var photo = Portrait(player.Portrait, player.Ring).At(230 * place, 0, 136, 136);
        if (player.Left > 0) photo.StartTurn(15, player.Left);
        return (Part)photo;
    })]);
}
