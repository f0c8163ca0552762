/*
 * Gives inherited helpers the fixed positions of this table's seats and piles, and sets the size
 * of the discard lists.
 */
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Okey;

/// <summary>The table of classic Okey: the stack in the middle, and a pile in each corner around it.</summary>
public sealed class OkeyClassicElements() : OkeyInspectorElements(stackWidth: 128)
{
    /// <summary>
    /// Seven tiles of 46 make the list 7 * 48 - 2 + 12 = 346 wide. Left of the middle, the close
    /// button goes to the left side.
    /// </summary>
    protected override DiscardedTilesPopover DiscardList(Vector2 place) =>
        new DiscardedTilesPopover(7, 46, closesAtLeft: place.X < 0).Placed(place, height: 156);

    protected override Part[] Build()
    {
        var tray = Panel(TableTops.Tray).AtCenter(0, -24, 1400, 484);
        ChooseCloth(tray);
        return
        [
            tray,
            .. Seats(new OkeyPlayerActor().AtCenter(0, -384, PlayerActor.Width, PlayerActor.Height), sideY: -60),
            OkeyMiddlePanel.AtCenter(0, -66),
            TurnHint.AtCenter(0, 148),
            .. Piles(upper: new(608, -166), lower: new(608, 118), upperAside: 0, new(364, -162), new(364, 114)),
            .. Rack(),
            CardsDefaultParent = Layer("Tiles"),
        ];
    }
}
