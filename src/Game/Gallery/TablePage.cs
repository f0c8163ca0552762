/*
 * Builds the common frame of a table screen, which derived pages fill with their own parts. Table
 * lays the ground first, then the keys and the glass panel, then the page's parts, and the store
 * last. Seat makes one player's group, which a page can pass to Table among those parts.
 */
using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery;

/// <summary>What all tables have: keys and the game's name along the upper edge, and players around.</summary>
public abstract class TablePage : Page
{
    protected static readonly Color Ring = Color.Hex("#E8ECF8");

    static readonly VectorSprite divider = Plates.Flat(Color.White.WithAlpha(0.15f), 0);

    /// <summary>
    /// Each call makes its own Store, hidden or shown through storeKey. The keys on the right stand
    /// 100 apart, which leaves 16 between keys of 84.
    /// </summary>
    protected Part[] Table(VectorSprite ground, string game, string round, params ReadOnlySpan<Part> parts)
    {
        var store = New<Store>("Store").Fill();
        var storeKey = IconButton(MaterialIconKind.Store).AtRight(28, 24, 84, 84);
        storeKey.Clicked += store.Open;
        var menu = IconButton(MaterialIconKind.Menu).At(28, 24, 84, 84);
        menu.Clicked += () => Leave();
        var title = Title(game, 28);
        var below = Label(round, 22, FontWeight.Regular, Palette.SecondText);
        // The wider of the two lines sets the width, and all to its right moves along. With a
        // width of 200 the divider is at 248, the chips at 273, and the panel is 434 wide.
        var width = Math.Max(title.PreferredWidth, below.PreferredWidth);
        return
        [
            Panel(ground).Fill(),
            menu,
            Panel(Plates.Glass,
                title.At(26, 12, width, 34),
                below.At(26, 46, width, 27),
                Panel(divider).At(width + 48, 18, 2, 48),
                Pair(Treasures.Chip, Title("4.000", 32, Palette.Gold)).At(width + 73, 21, 150, 42)).At(128, 24, width + 234, 84),
            IconButton(MaterialIconKind.TableLarge).AtRight(328, 24, 84, 84),
            IconButton(MaterialIconKind.ClipboardCheckOutline, 1).AtRight(228, 24, 84, 84),
            IconButton(MaterialIconKind.Microphone).AtRight(128, 24, 84, 84),
            storeKey,
            .. parts,
            store,
        ];
    }

    /// <summary>A player at the table, with anything else around the photo.</summary>
    protected static OpacityGroup Seat(string name, string score, AvatarRing photo, float x, float y, params ReadOnlySpan<Part> parts) => Group(
    [
        photo.At(27, 0, 136, 136),
        Panel(Plates.DeepGlass,
            Label(name, 26, align: TextAlign.Center).At(0, 6.5f, 190, 32),
            Label(score, 24, color: Palette.Gold, align: TextAlign.Center).At(0, 37, 190, 30)).At(0, 122, 190, 76),
        .. parts,
    ]).At(x, y, 190, 198);
}
