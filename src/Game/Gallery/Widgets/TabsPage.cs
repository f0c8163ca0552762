/*
 * Shows two tab bars of different heights without handlers, so a choice changes nothing outside
 * the bar.
 */
using Material.Icons;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>Tabs: the light slides to the chosen one.</summary>
[Entry("Sekmeler", Shelf.Interface, MaterialIconKind.Tab)]
public sealed class TabsPage : Page
{
    protected override Part[] Build() => Sheet(
        Tabs("Popüler", "Batak", "Okey", "Mini Oyunlar").At(0, 0, 1200, 66),
        Tabs("Bugün", "Bu hafta", "Bu ay", "Tüm zamanlar").At(0, 120, 1200, 64));
}
