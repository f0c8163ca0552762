using System.Runtime.InteropServices;

namespace Tarvo.App;

/// <summary>The runtime has the rules of all languages from a library of the system, and ends a program that needs them without it.</summary>
static class LanguageRules
{
    const int OldestLibrary = 50, NewestLibrary = 100;

    /// <summary>Where that library is missing, the game goes on with the rules of English. Nothing may have used a culture before.</summary>
    public static void Prepare()
    {
        if (!OperatingSystem.IsLinux()) return; // the other systems have it
        for (var version = NewestLibrary; version >= OldestLibrary; version--)
            if (NativeLibrary.TryLoad($"libicuuc.so.{version}", out _)) return;
        AppContext.SetSwitch("System.Globalization.Invariant", true);
    }
}
