using System.Numerics;

namespace Tarvo.Engine.UI;

/// <summary>
/// The window's area.
/// The interface is 1080 units high; where the window is narrower than 1.45 times its height it is 1920 units wide instead, and higher.
/// </summary>
public sealed class Screen
{
    const float StandardWidth = 1920, StandardHeight = 1080, NarrowestForHeight = 1.45f;

    readonly GameEngine engine;

    internal Screen(GameEngine engine)
    {
        this.engine = engine;
        Resize((int)StandardWidth, (int)StandardHeight);
    }

    /// <summary>Told after the window has changed its size or its safe area.</summary>
    public event Action? Resized;

    /// <summary>The drawn area in pixels, also on dense screens. The window tells the pointer's places in them.</summary>
    public int PixelWidth { get; private set; }
    public int PixelHeight { get; private set; }

    /// <summary>The whole area in units.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>How many pixels a unit has in this window.</summary>
    public float PixelsPerUnit { get; private set; }

    /// <summary>What neither notches nor rounded corners cover, in units from the lower left.</summary>
    public Area SafeArea { get; private set; }

    /// <summary>The most frames in a second; 0 or less leaves it to the display.</summary>
    public int TargetFrameRate { get; set; }

    /// <summary>Whether the system's screen saver and sleep are held off.</summary>
    public bool KeepsAwake { get; set; }

    /// <summary>Called by the window. The insets are the pixels at each edge that the device covers.</summary>
    public void Resize(int pixelWidth, int pixelHeight, int left = 0, int top = 0, int right = 0, int bottom = 0)
    {
        if (pixelWidth <= 0 || pixelHeight <= 0) return; // a minimised window keeps its layout
        PixelWidth = pixelWidth;
        PixelHeight = pixelHeight;
        PixelsPerUnit = (float)pixelWidth / pixelHeight >= NarrowestForHeight
            ? pixelHeight / StandardHeight
            : pixelWidth / StandardWidth;
        Size = new Vector2(pixelWidth, pixelHeight) / PixelsPerUnit;
        SafeArea = new(new Vector2(left, bottom) / PixelsPerUnit, Size - new Vector2(right, top) / PixelsPerUnit);

        var root = engine.Root.Rect;
        root.SizeDelta = Size;
        root.Position = Size / 2;
        engine.Redraw();
        Resized?.Invoke();
    }

    /// <summary>The place of a window pixel, which counts from the upper left.</summary>
    public Vector2 ToUnits(Vector2 pixel) => new Vector2(pixel.X, PixelHeight - pixel.Y) / PixelsPerUnit;

    /// <summary>The window pixel, from the upper left, at a place.</summary>
    public Vector2 ToPixels(Vector2 place) => new(place.X * PixelsPerUnit, PixelHeight - place.Y * PixelsPerUnit);
}

/// <summary>An upright area in units, y upward.</summary>
public readonly record struct Area(Vector2 Min, Vector2 Max)
{
    public Vector2 Size => Max - Min;
}
