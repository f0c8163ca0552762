using System.Runtime.InteropServices;

namespace Tarvo.App;

/// <summary>What the program asks of Windows itself.</summary>
static class WindowsDesktop
{
    const int AnyProcess = -1;

    /// <summary>Windows brings only the program to the front that the player has just started, unless that one lets others pass.</summary>
    public static void LetOthersPass() => AllowSetForegroundWindow(AnyProcess);

    /// <summary>Shows a text in a box until it is closed, even where the game's own libraries are missing.</summary>
    public static void ShowMessage(string title, string text) => MessageBox(0, text, title, 0);

    [DllImport("user32")]
    static extern int AllowSetForegroundWindow(int process);

    [DllImport("user32", EntryPoint = "MessageBoxW", CharSet = CharSet.Unicode)]
    static extern int MessageBox(nint owner, string text, string title, uint kind);
}
