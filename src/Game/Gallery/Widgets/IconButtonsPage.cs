/*
 * Sets out one button for each icon in a single row, and each press adds one to the count on that
 * button's own badge.
 */
using Material.Icons;
using Tarvo.Game.Look;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>Icon buttons, whose badges grow with every press.</summary>
[Entry("Simge düğmeleri", Shelf.Interface, MaterialIconKind.Apps)]
public sealed class IconButtonsPage : Page
{
    static readonly MaterialIconKind[] icons =
    [
        MaterialIconKind.AccountGroup, MaterialIconKind.ShieldAccount, MaterialIconKind.Trophy, MaterialIconKind.ClipboardCheckOutline,
        MaterialIconKind.ForumOutline, MaterialIconKind.BellOutline, MaterialIconKind.CogOutline, MaterialIconKind.Store,
    ];

    protected override Part[] Build() => Sheet([.. icons.Select(MakeButton)]);

    /// <summary>
    /// Badges start at the place modulo 4, so the eight buttons begin with 0, 1, 2, 3, 0, 1, 2, 3.
    /// </summary>
    static Part MakeButton(MaterialIconKind icon, int place)
    {
        var button = IconButton(icon, place % 4).At(150 * place, 0, 92, 92);
        // The search takes in inactive objects, so a badge that is switched off is found as well.
        button.Clicked += () => button.Object.InChildren<UIBadge>(withInactive: true)!.Count++;
        return button;
    }
}
