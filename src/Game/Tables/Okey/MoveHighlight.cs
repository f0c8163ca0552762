/*
 * Build makes a hidden frame and its tag; Show, which must come after it, switches them on and
 * off.
 */
namespace Tarvo.Game.Tables.Okey;

/// <summary>A glow around a place of the next step, and above it perhaps a word for that step.</summary>
public sealed class MoveHighlight : View
{
    public static readonly VectorSprite Glow = new((painter, size) =>
    {
        var area = size.ToArea();
        var save = painter.Save();
        // Keeps the shadow out of the middle; the restore lifts this clip before the outline is
        // drawn.
        painter.Clip(area, 18, outside: true);
        painter.Shadow(area, new(0, 18, Palette.Gold.WithAlpha(0.7f)), 18);
        painter.RestoreTo(save);
        painter.Outline(area, Palette.Gold, 4, 18);
    }, 18);

    Image frame = null!;
    RowLayout tag = null!;
    Label text = null!;

    public void Show(bool isLit, string? key)
    {
        frame.Object.SetActive(isLit);
        // The tag is a child of the frame, so with isLit false even a given key shows nothing.
        tag.Object.SetActive(key != null);
        if (key != null) text.Words = T(key);
    }

    protected override Part[] Build()
    {
        tag = Tag(text = Title("", 22, Palette.DarkText), Palette.Gold).AtHead(0, -16);
        frame = Panel(Glow, tag).Named("Glow").Fill().Arrives(0).Hidden();
        var group = Group(frame).Fill();
        group.BlocksHits = false;
        return [group];
    }
}
