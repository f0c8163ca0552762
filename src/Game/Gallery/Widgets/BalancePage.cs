using Material.Icons;
using Tarvo.Game.Look;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>What the player owns. The plus adds some, and the number counts up.</summary>
[Entry("Bakiye", Shelf.Interface, MaterialIconKind.Cash)]
public sealed class BalancePage : Page
{
    protected override Part[] Build()
    {
        var chips = Balance(Treasures.Chip, Defne.Chips).At(0, 0, 251, 60);
        var gems = Balance(Treasures.Gem, Defne.Gems).At(300, 0, 171, 60);
        chips.MoreWanted += () => chips.Amount += 25000;
        gems.MoreWanted += () => gems.Amount += 10;
        return Sheet(chips, gems);
    }
}
