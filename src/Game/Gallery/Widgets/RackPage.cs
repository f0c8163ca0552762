/*
 * Puts a rack at the foot of a tile ground and deals tiles to it. Build creates the rack, so it is
 * there when OnStart deals.
 */
using Material.Icons;
using Tarvo.Game.Look;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>A rack with tiles, to be put in order.</summary>
[Entry("Istaka", Shelf.Table, MaterialIconKind.ViewColumn)]
public sealed class RackPage : Page
{
    Rack rack = null!;

    protected override Part[] Build() => [Panel(Grounds.Tiles).Fill(), rack = New<Rack>("Rack").AtFoot(0, 174, Rack.Size.X, Rack.Size.Y)];

    protected override void OnStart() => rack.Deal(Defne.Tiles);
}
