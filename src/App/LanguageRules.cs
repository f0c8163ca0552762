using System.Runtime.InteropServices;

namespace Tarvo.App;

/// <summary>On Linux, .NET takes the rules of all languages from the system's ICU library, and ends the program where that is missing.</summary>
static class LanguageRules
{
    const int OldestLibrary = 50, NewestLibrary = 100;

    /// <summary>Has the game go on with the rules of English there. Nothing may have used a culture before.</summary>
    public static void Prepare()
    {
        if (!OperatingSystem.IsLinux()) return; // the other systems have it
        for (var version = NewestLibrary; version >= OldestLibrary; version--)
            if (NativeLibrary.TryLoad($"libicuuc.so.{version}", out _)) return;
        AppContext.SetSwitch("System.Globalization.Invariant", true);
    }
}
