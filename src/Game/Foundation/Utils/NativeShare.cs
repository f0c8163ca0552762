namespace Tarvo.Game.Foundation.Utils;

/// <summary>
/// Gives a text to the player's other programs: <c>new NativeShare().SetText(invitation).Share()</c>.
/// On a desktop that is the clipboard.
/// </summary>
public sealed class NativeShare
{
    string text = "";

    public NativeShare SetText(string text)
    {
        this.text = text;
        return this;
    }

    /// <summary>The caller tells the player that the text was copied.</summary>
    public void Share() => GameEngine.Current.Clipboard.Text = text;
}
