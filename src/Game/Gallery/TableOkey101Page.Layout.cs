/*
 * Builds the tile table's screen and keeps the parts that the game moves, counts with or listens
 * to. The glass shows what stays put: the groups laid down before, the back of the stack and the
 * indicator. Tiles that move on the table are created under played, a group without size at the
 * middle of the screen, so their places count from there and not from the glass's corner as those
 * in groups do.
 */
using System.Numerics;
using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery;

partial class TableOkey101Page
{
    /// <summary>
    /// Two units stay free between tiles. LayDown uses the same width and step, so the user's
    /// groups match those made by Laid.
    /// </summary>
    const float LaidWidth = 52, LaidStep = 54;

    static readonly Vector2 stackSize = Tiles.Size(104), thrownSize = Tiles.Size(80);

    OpacityGroup played = null!;
    Rack rack = null!;
    AvatarRing selin = null!, mert = null!, kerem = null!;
    Counter stackCount = null!, points = null!;
    Button sortRuns = null!, sortPairs = null!, open = null!;

    protected override Part[] Build()
    {
        var left = Title("", 30, align: TextAlign.Center);
        stackCount = left.Object.Add<Counter>();
        // Placed in the open button below, so the points appear on the button that they unlock.
        var sum = Title("0", 26, align: TextAlign.Center).Over(SharpShadow);
        points = sum.Object.Add<Counter>();
        // It is seen when the upper tile is drawn. That one throws the shadow.
        var below = Group(Panel(Tiles.Back).Fill());
        below.Object.Add<Clip>();
        // The stack's back has to lie under stackPlace: with half a tile's width, 52, and the
        // middle of the 1920 wide table, 360 + 770 + 52 - 960 = 222. Moving the glass or the back
        // means moving stackPlace too.
        return Table(Grounds.Tiles, "Okey 101", "El 2 / 5 · Katlamalı",
            Group(
                Panel(Plates.Glass,
                [
                    .. groups.Select(group => Laid(group.Tiles).At(group.X, group.Y)),
                    below.At(770, 50, stackSize.X, stackSize.Y),
                    left.At(770, 202, 104, 36),
                    Panel(Tiles.Of(Indicator)).At(900, 54, stackSize.X, stackSize.Y),
                    Label("Gösterge", 24, color: Palette.SecondText, align: TextAlign.Center).At(880, 203, 144, 32),
                ]).At(360, 330, 1200, 396),
                Seat("Mert", "101", mert = Portrait(Portraits.Avatar(3), Ring), 865, 112),
                Seat("Selin", "—", selin = Portrait(Portraits.Avatar(10), Ring), 1635, 250),
                Seat("Kerem", "134", kerem = Portrait(Portraits.Avatar(1), Ring), 95, 250)).AtCenter(0, 0, 1920, 1080),
            Group(
                rack = New<Rack>("Rack").AtFoot(0, 174, Rack.Size.X, Rack.Size.Y),
                played = Group().AtCenter(0, 0, 0, 0)).Fill(),
            sortRuns = Button(Plates.Orange, MaterialIconKind.SortAscending, "Seri", 26).AtBottom(24, 132, 150, 86),
            sortPairs = Button(Plates.Blue, MaterialIconKind.CardsOutline, "Çift", 26).AtBottom(24, 30, 150, 86),
            open = Button(Plates.Green, "El Aç", Group(
                Icon(MaterialIconKind.ArrowUpBoldCircleOutline).At(47, 28, 56, 56),
                Title("El Aç", 32, align: TextAlign.Center).Over(SharpShadow).At(0, 80, 150, 44),
                sum.At(0, 119, 150, 36)).Fill()).AtCorner(24, 30, 150, 180));
    }

    /// <summary>A group that was laid down.</summary>
    static OpacityGroup Laid(int[] tiles)
    {
        var size = Tiles.Size(LaidWidth);
        return Group([.. tiles.Select((tile, place) => (Part)Panel(Tiles.Of(tile)).At(LaidStep * place, 0, size.X, size.Y))]);
    }
}
