/*
 * Shows one ground at a time over the whole page and changes it by tabs. Build makes a single
 * panel, and the tab handler only swaps its sprite.
 */
using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>What screens lie on: the lobby's night, and felt for cards and for tiles.</summary>
[Entry("Masa örtüleri", Shelf.Table, MaterialIconKind.TableFurniture)]
public sealed class GroundsPage : Page
{
    /// <summary>
    /// The order must be that of the tab names in Build, as the chosen tab is the index here. The
    /// first is also what the page starts with.
    /// </summary>
    static readonly VectorSprite[] grounds = [Grounds.Cards, Grounds.Tiles, Grounds.Lobby];

    protected override Part[] Build()
    {
        var ground = Panel(grounds[0]).Fill();
        var edge = Panel(Plates.TableEdge).AtCenter(0, -90, 1416, 640);
        var tabs = Tabs("Kart masası", "Taş masası", "Lobi").AtFoot(0, 100, 520, 66);
        tabs.OnTabChangeEvent += chosen =>
        {
            ground.Sprite = grounds[chosen];
            edge.Enabled = chosen == 0;
        };
        return [ground, edge, tabs];
    }
}
