/*
 * Describes the wanted font to fontconfig, lets it choose the nearest installed one and loads that
 * file with Skia. Match holds the lock for the whole exchange and frees its native objects before
 * it returns. It gives null when the library, a match or its file name is missing.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tarvo.Engine.Drawing;

/// <summary>
/// Asks fontconfig which font of a Linux desktop has a character.
/// Where it is missing there are no such fonts, and the game runs with its own.
/// </summary>
static partial class SystemFonts
{
    const string Library = "libfontconfig.so.1";
    const StringMarshalling Utf8 = StringMarshalling.Utf8;
    const int Bold = 200, Normal = 80;

    /// <summary>
    /// Tried once, before the first match; without the library a call to an import would throw.
    /// </summary>
    static readonly bool isThere = NativeLibrary.TryLoad(Library, out _);
    static readonly Lock access = new();

    /// <summary>
    /// The result is fontconfig's nearest font, which may still lack the character.
    /// </summary>
    public static SKTypeface? Match(int character, FontWeight weight, bool isEmoji)
    {
        if (!isThere) return null;
        lock (access)
        {
            nint wanted = FcPatternCreate(), characters = FcCharSetCreate(), match = 0;
            try
            {
                FcCharSetAddChar(characters, (uint)character);
                // The pattern keeps its own reference, so the set is still destroyed below.
                FcPatternAddCharSet(wanted, "charset", characters);
                FcPatternAddString(wanted, "family", isEmoji ? "emoji" : "sans-serif");
                FcPatternAddInteger(wanted, "weight", weight == FontWeight.Regular ? Normal : Bold);
                // Both substitutions have to come before the match: they resolve names such as
                // sans-serif and fill in what was left open. A configuration of 0 is the current
                // one.
                FcConfigSubstitute(0, wanted, 0);
                FcDefaultSubstitute(wanted);
                match = FcFontMatch(0, wanted, out _);
                if (match == 0 || FcPatternGetString(match, "file", 0, out var file) != 0) return null;
                if (FcPatternGetInteger(match, "index", 0, out var index) != 0) index = 0;
                // The upper half of the index names an instance of a variable font: 0x20001 gives
                // face 1. The path belongs to the match, so it is copied here, before that is
                // destroyed.
                return SKTypeface.FromFile(Marshal.PtrToStringUTF8(file), index & 0xFFFF);
            }
            finally
            {
                if (match != 0) FcPatternDestroy(match);
                FcCharSetDestroy(characters);
                FcPatternDestroy(wanted);
            }
        }
    }

    [LibraryImport(Library)] private static partial nint FcPatternCreate();
    [LibraryImport(Library)] private static partial void FcPatternDestroy(nint pattern);
    [LibraryImport(Library)] private static partial nint FcCharSetCreate();
    [LibraryImport(Library)] private static partial void FcCharSetDestroy(nint set);
    [LibraryImport(Library)] private static partial int FcCharSetAddChar(nint set, uint character);
    [LibraryImport(Library, StringMarshalling = Utf8)] private static partial int FcPatternAddCharSet(nint pattern, string name, nint set);
    [LibraryImport(Library, StringMarshalling = Utf8)]
    private static partial int FcPatternAddString(nint pattern, string name, string value);
    [LibraryImport(Library, StringMarshalling = Utf8)] private static partial int FcPatternAddInteger(nint pattern, string name, int value);
    [LibraryImport(Library)] private static partial int FcConfigSubstitute(nint configuration, nint pattern, int kind);
    [LibraryImport(Library)] private static partial void FcDefaultSubstitute(nint pattern);
    [LibraryImport(Library)] private static partial nint FcFontMatch(nint configuration, nint pattern, out int result);
    /// <summary>
    /// The pointer lies inside the pattern; with an out string the marshaller would try to free it.
    /// </summary>
    [LibraryImport(Library, StringMarshalling = Utf8)]
    private static partial int FcPatternGetString(nint pattern, string name, int number, out nint value);
    [LibraryImport(Library, StringMarshalling = Utf8)]
    private static partial int FcPatternGetInteger(nint pattern, string name, int number, out int value);
}
