using System.Globalization;

namespace Tarvo.Engine.Window;

/// <summary>How the player left the window. The size is the one that it has when it is neither maximised nor full screen.</summary>
readonly record struct WindowShape(int Width, int Height, bool IsMaximized = false, bool IsFullScreen = false)
{
    public const int LeastWidth = 640, LeastHeight = 360;

    const string StorageKey = "windowShape";

    /// <summary>None when nothing usable is stored.</summary>
    public static WindowShape? Load(KeyValueStore storage) =>
        storage.Get(StorageKey)?.Split(' ') is [var width, var height, var isMaximized, var isFullScreen]
        && int.TryParse(width, CultureInfo.InvariantCulture, out var x) && x >= LeastWidth
        && int.TryParse(height, CultureInfo.InvariantCulture, out var y) && y >= LeastHeight
            ? new(x, y, isMaximized == bool.TrueString, isFullScreen == bool.TrueString)
            : null;

    public void Save(KeyValueStore storage) => storage.Set(StorageKey, $"{Width} {Height} {IsMaximized} {IsFullScreen}");
}
