using SkiaSharp;

namespace Tarvo.Game.MiniGames.ScratchAndWin;

public enum ScratchPhase { Began, Moved, Stationary, Ended }

/// <summary>Units of the cover for each pixel of the mask by which progress is measured, and between two copies of the brush.</summary>
public enum ScratchQuality { High = 1, Medium = 2, Low = 4 }

/// <summary>
/// The cover over one prize. It follows the pointer wherever that was pressed, so that one stroke runs across the whole card.
/// </summary>
public sealed class ScratchableArea(ScratchFoil foil) : Graphic
{
    /// <summary>The brush is so wide that one copy does for several, and a fast stroke would take hundreds in a frame.</summary>
    const int CopiesInOne = 4;

    static readonly SKPaint eraser = new() { BlendMode = SKBlendMode.DstOut, IsAntialias = true };

    // All three exist only from the first touch on: until then the cover is the plain sprite.
    Surface? cover;
    EraseProgress? eraseProgress;
    Picture? picture;

    Vector2 clickPosition, eraseStartPosition;
    bool canScratch, isScratching, isStartPosition;

    /// <summary>Where the pointer is in the window, what it does, and whether it took something off this cover.</summary>
    public event Action<Vector2, ScratchPhase, bool>? OnScratchEvent;

    /// <summary>More is gone; with the share that is.</summary>
    public event Action<float>? OnProgress;

    /// <summary>Enough is gone. Raised once for each card.</summary>
    public event Action? OnCompleted;

    public float Progress { get; private set; }
    public ScratchQuality Quality { get; init; } = ScratchQuality.Medium;

    /// <summary>The part of the cover that has to go for the prize to count as seen.</summary>
    public float OpenShare { get; init; } = 0.6f;

    /// <summary>A smaller step isn't reported.</summary>
    public float LeastProgress { get; init; } = 0.0001f;

    /// <summary>Makes the cover whole again.</summary>
    public void Arm()
    {
        Release();
        (Progress, canScratch, isScratching, isStartPosition) = (0, true, false, true);
        Redraw();
    }

    public void Disarm()
    {
        if (canScratch) StopScratch();
        canScratch = false;
    }

    protected override void OnUpdate()
    {
        if (!canScratch) return;
        if (MenuManager.FrontMenu != Object.InParents<BaseOfMenu>())
        {
            if (isScratching) StopScratch(); // what is pressed now lies over the card
            return;
        }
        var pointer = Engine.Pointer;
        if (pointer.WasPressed) StartScratch(pointer.Position);
        foreach (var place in pointer.Trail)
        {
            Sample(place);
            if (!canScratch) return; // that was the last one needed
        }
        if (pointer.WasReleased) StopScratch();
        if (pointer.IsHeld && pointer.Trail.IsEmpty) Sample(pointer.Position);
    }

    protected override void OnDisable()
    {
        Disarm();
        Release();
    }

    protected override void Draw(Painter painter)
    {
        if (cover == null) painter.Sprite(ScratchArt.Cover, Rect.Size.ToArea(), Tint);
        else painter.Picture(picture ??= cover.ToPicture(), Rect.Size.ToArea(), Tint);
    }

    void StartScratch(Vector2 world)
    {
        (isScratching, isStartPosition) = (false, true);
        OnScratchEvent?.Invoke(world, ScratchPhase.Began, false);
    }

    void StopScratch()
    {
        isScratching = false;
        OnScratchEvent?.Invoke(clickPosition, ScratchPhase.Ended, false);
    }

    // Every second sample starts the next two segments: P1-P2, P3-P1, P3-P4, P5-P3.
    void Sample(Vector2 world)
    {
        var phase = world == clickPosition ? ScratchPhase.Stationary : ScratchPhase.Moved;
        var local = Rect.ToLocal(clickPosition = world);
        var end = new Vector2(local.X - Rect.Min.X, Rect.Max.Y - local.Y);
        if (isStartPosition) (eraseStartPosition, end) = (end, eraseStartPosition);
        if (!isScratching) end = eraseStartPosition;
        (isScratching, isStartPosition) = (true, !isStartPosition);

        var before = Progress;
        if (before < OpenShare && Erase(eraseStartPosition, end)) Progress = eraseProgress!.Measure();
        var hasErased = Progress - before >= LeastProgress;
        if (hasErased) OnProgress?.Invoke(Progress);
        OnScratchEvent?.Invoke(world, phase, hasErased);
        if (before < OpenShare && Progress >= OpenShare) OnCompleted?.Invoke();
    }

    /// <returns>Whether the segment touched the cover.</returns>
    bool Erase(Vector2 from, Vector2 to)
    {
        var reach = Rect.Size.ToArea().Shrunk(-ScratchBrush.Size / 2);
        var copies = from == to ? 1 : (int)Vector2.Distance(from, to) / (int)Quality;
        var hasTouched = false;
        for (var copy = 0f; copy < copies; copy += CopiesInOne)
        {
            var center = Vector2.Lerp(from, to, copy / copies);
            if (!reach.Contains(center.X, center.Y)) continue;
            Stamp(center);
            hasTouched = true;
        }
        return hasTouched;
    }

    void Stamp(Vector2 center)
    {
        // While a picture of the surface lives, drawing on it would copy all its pixels.
        picture?.Dispose();
        picture = null;
        ScratchBrush.Stamp((cover ??= NewCover()).Painter.Canvas, center, eraser);
        (eraseProgress ??= new(Rect.Size, (int)Quality)).Stamp(center);
        Redraw();
    }

    Surface NewCover() =>
        foil.NewCover(Math.Max(1, (int)MathF.Round((Rect.WorldCorners.Max.X - Rect.WorldCorners.Min.X) * Engine.Screen.PixelsPerUnit)));

    void Release()
    {
        picture?.Dispose();
        cover?.Dispose();
        eraseProgress?.Dispose();
        (picture, cover, eraseProgress) = (null, null, null);
    }
}
