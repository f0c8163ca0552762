/*
 * Builds the window with a scrolling text label inside a status view; its title stays empty until
 * OnBeforeShow sets it.
 */
namespace Tarvo.Game.Support.Screens;

partial class WebTextViewMenu
{
    StatusView status = null!;
    ScrollView scrollRect = null!;
    Label contentText = null!;

    protected override Part[] Build() => Window("", 1300, 860,
        status = WithStatus(scrollRect = Scroll(Page()), default).Fill(48, 134, 24, 32));

    ColumnLayout Page() => Column(contentText = Label("", 28, FontWeight.Regular).Wrapped()).Gaps(0, padding: new(0, 8, 36, 16));
}
