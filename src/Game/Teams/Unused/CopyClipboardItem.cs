using System.Text.RegularExpressions;

namespace Tarvo.Game.Teams.Unused;

/// <summary>Copies a part of a shown text, such as the number in it.</summary>
/// <param name="filter">The first match is copied.</param>
public sealed class CopyClipboardItem(Label copyItem, Regex filter) : Component
{
    public void OnButtonClick()
    {
        Engine.Clipboard.Text = filter.Match(copyItem.Text).Value;
        InGameNotification.Tell("GENERAL.COPIED_TO_CLIPBOARD");
    }
}
