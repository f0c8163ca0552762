/*
 * Builds the gallery's front as one scrolling column: the name with its aces, a grid of large
 * tiles for the screens, and two panels of small keys for the other shelves. Build fills the
 * fields that OnStart, Show and Close work with, so nothing there can run before it. Tiles and
 * keys alike pass through Entry, which ties a click to Show with the page's name.
 */
using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery;

partial class Gallery
{
    /// <summary>
    /// The widths fit each other: four tiles of 405 and three gaps of 20 make 1680, as do the two
    /// lower panels, 560 and 1100, with their gap of 20.
    /// </summary>
    const float Width = 1680, ScreenWidth = 405, PictureHeight = 228;

    /// <summary>
    /// In the order the tiles are built. OnStart takes one picture per entry and matches them by
    /// index.
    /// </summary>
    readonly List<(string Page, Image Picture)> miniatures = [];
    OpacityGroup front = null!, aces = null!;
    Button back = null!;

    protected override Part[] Build()
    {
        back = Button(Plates.Quiet, MaterialIconKind.ArrowLeft);
        back.Object.SetActive(false);
        // It lies over every page.
        back.Object.Add(new Canvas { OverridesOrder = true, Order = 100 });
        back.Object.Add<HitTester>();
        front = Group(
            Panel(Grounds.Lobby).Fill(),
            Scroll(Lines(28,
                Group(
                    aces = Group().At(110, 88, 0, 0),
                    Title("Tarvo", 104).Over(SoftShadow).At(268, 0, 600, 124),
                    Label("Batak · Okey · 101 · Maça", 32, color: Palette.SecondText).At(272, 122, 700, 40)).Sized(Width, 176),
                Cells(4, PictureHeight + 76, 20, Page.On(Shelf.Screens).Select(page => ScreenTile(page.Name, page.Entry))).Sized(Width),
                Row(
                    PartsPanel("Masada", Shelf.Table, columns: 3),
                    PartsPanel("Her ekranda", Shelf.Interface, columns: 6)).Gaps(20).Sized(Width))).Fill()).Fill();
        return [front, back];
    }

    /// <summary>Parts of the front one below the other, in the middle.</summary>
    static ColumnLayout Lines(float gap, params ReadOnlySpan<Part> parts)
    {
        var lines = Column(parts).Gaps(gap, padding: new(0, 62, 0, 48));
        (lines.Stretches, lines.Align) = (false, new(0.5f, 1));
        return lines;
    }

    static GridLayout Cells(int columns, float height, float gap, IEnumerable<Part> parts)
    {
        // Spreading the sequence runs its lazy Select, and with it ScreenTile, which adds to
        // miniatures. Going through it twice would list each screen twice.
        var cells = Grid(columns, height, [.. parts]);
        cells.Spacing = new(gap);
        return cells;
    }

    Part ScreenTile(string page, EntryAttribute entry)
    {
        // Starts fully transparent above the icon, which therefore shows until the miniature is
        // ready and fades in.
        var picture = New<Image>("Picture").Fill();
        (picture.Mode, picture.Corner, picture.Tint) = (ImageMode.Covering, 20, Color.White.WithAlpha(0));
        miniatures.Add((page, picture));
        return Entry(page, Button(Plates.Tile, page, Group(
            Panel(Plates.Well, Icon(entry.Icon, Palette.SoftBlue).AtCenter(0, 0, 72, 72), picture).At(10, 10, ScreenWidth - 20, PictureHeight - 12),
            Title(entry.Title, 30, align: TextAlign.Center).AtFoot(0, 38, ScreenWidth - 40, 38)).Fill()));
    }

    Image PartsPanel(string title, Shelf shelf, int columns)
    {
        Part[] keys = [.. Page.On(shelf).Select(page => PartKey(page.Name, page.Entry))];
        // Rounds up, so that a row begun counts as a whole one: 7 keys in 6 columns give (7 + 5) /
        // 6 = 2.
        var rows = (keys.Length + columns - 1) / columns;
        return Panel(Plates.Panel, Title(title, 28).At(26, 20, 400, 34), Cells(columns, 152, 0, keys).At(10, 74, 180 * columns))
            .Sized(20 + 180 * columns, 88 + 152 * rows);
    }

    Part PartKey(string page, EntryAttribute entry) => Group(
        Entry(page, Button(Plates.Quiet, page, Icon(entry.Icon).Share(0.545f))).AtCenter(0, -24, 92, 92),
        Label(entry.Title, 22, align: TextAlign.Center).AtFoot(0, 35, 0, 27).Wide());

    Button Entry(string page, Button button)
    {
        button.Clicked += () => Show(page);
        return button;
    }
}
