using System.Runtime.InteropServices;

namespace Tarvo.App;

/// <summary>What the program asks of Windows itself.</summary>
static class WindowsDesktop
{
    const int AnyProcess = -1;

    /// <summary>Windows brings only the program to the front that the player has just started, unless that one lets others pass.</summary>
    public static void LetOthersPass() => AllowSetForegroundWindow(AnyProcess);

    [DllImport("user32")]
    static extern int AllowSetForegroundWindow(int process);
}
