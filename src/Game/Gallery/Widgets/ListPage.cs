/*
 * Shows a long list whose rows are made by MakeRow and filled by FillRow for a given index. Build
 * only creates the list, and OnStart then tells it how many rows there are and how to make them.
 */
using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>Ten thousand players in a list that has rows for a dozen.</summary>
[Entry("Uzun liste", Shelf.Interface, MaterialIconKind.ViewList)]
public sealed class ListPage : Page
{
    const int Count = 10_000;

    RowList list = null!;

    protected override Part[] Build()
    {
        list = New<RowList>("Rows");
        list.Spacing = 8;
        return Sheet(Panel(Plates.Panel, Scroll(list).Fill(26, 26, 26, 26)).At(0, 0, 1000, 820));
    }

    protected override void OnStart() => list.Show(Count, new RowKind(MakeRow, FillRow, 100));

    static Part MakeRow() => ListRow(false,
        Title("", 30, Palette.SecondText, TextAlign.Right).At(10, 31, 100, 38),
        Portrait(Portraits.Avatar(2), Color.White).At(134, 12, 76, 76),
        Label("", 30).At(234, 30, 500, 38));

    /// <summary>
    /// Everything that depends on the index must be set here, since a row may have shown another
    /// player before. The texts are found by their order in MakeRow: the place first, then the
    /// name. Index 13 gives place 14 and the number 102,947 % 100,000 = 2,947.
    /// </summary>
    static void FillRow(SceneObject row, int index)
    {
        var texts = row.AllInChildren<Label>(withInactive: true).ToArray();
        texts[0].Text = $"{index + 1}";
        texts[1].Text = $"Oyuncu {Counter.Text(index * 7919 % 100_000)}";
        row.InChildren<AvatarRing>(withInactive: true)!.Portrait = Portraits.Avatar(index % 36 + 1);
    }
}
