/*
 * Shows a title and a wrapped text in a window, both fixed when the notice is made.
 */
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery;

/// <summary>A pop-up with something to read.</summary>
public sealed class Notice(string title, string text) : Popup
{
    protected override Part[] Build()
    {
        // With 36 at each side, 828 fills the window's 900.
        var words = Label(text, 28, FontWeight.Regular, Palette.SecondText).At(36, 146, 828, 120);
        (words.Wraps, words.VerticalAlign, words.LineHeight) = (true, VerticalAlign.Top, 1.4f);
        return Window(title, 900, 300, words);
    }
}
