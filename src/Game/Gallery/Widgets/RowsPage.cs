using Material.Icons;

namespace Tarvo.Game.Gallery.Widgets;

/// <summary>List rows as in results, with a medal for each place.</summary>
[Entry("Satırlar", Shelf.Interface, MaterialIconKind.FormatListNumbered)]
public sealed class RowsPage : Page
{
    protected override Part[] Build() => Sheet(ResultPage.Scores().At(0, 0));
}
