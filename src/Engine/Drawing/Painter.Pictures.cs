using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Tarvo.Engine.Drawing;

public partial class Painter
{
    /// <summary>In square units.</summary>
    const float Large = 60_000;

    static readonly SKSamplingOptions exact = new(SKFilterMode.Nearest);
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);
    static readonly SKSamplingOptions small = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    readonly Kept<(VectorSprite Sprite, Vector2 Size, float Scale), SKImage> sprites = new(60_000_000);
    readonly SKPictureRecorder sketch = new();

    bool isInSprite;
    SKRotationScaleMatrix[] copyPlaces = [];
    SKColor[] copyColors = [];
    SKRect[] copyParts = [];

    /// <summary>
    /// With one, a sprite's picture is only ordered: the canvas must record, and the queue be filled before that is played.
    /// </summary>
    public PictureQueue? Queue { get; init; }

    /// <summary>A picture, stretched to the area.</summary>
    public void Picture(Picture picture, SKRect area, Color tint)
    {
        if (picture.IsDisposed) return;
        var place = Canvas.TotalMatrix;
        var size = new Vector2(picture.Width, picture.Height);
        var pixels = new Vector2(area.Width * place.ScaleX, area.Height * place.ScaleY);
        var isTurned = place is not { SkewX: 0, SkewY: 0 };
        // In its own size but for a part of a pixel, it is copied: that is sharp, and a good deal cheaper than mixing neighbours.
        var isExact = !isTurned && Math.Abs(pixels.X - size.X) < 1 && Math.Abs(pixels.Y - size.Y) < 1;
        if (isExact) area = OnPixels(area, place, size / new Vector2(place.ScaleX, place.ScaleY));
        var parts = Vector2.Abs(pixels / size);
        var share = isTurned ? parts.X + Math.Abs(place.SkewY) : Math.Min(parts.X, parts.Y);
        Canvas.DrawImage(picture.Image, area, isExact ? exact : share < 0.6f ? small : smooth, Tinted(tint));
    }

    /// <summary>
    /// A picture that fills the area without being stretched; what is too wide or too high is cut off evenly.
    /// Large corners make it round.
    /// </summary>
    public void Photo(Picture picture, SKRect area, Corners corners, Color tint)
    {
        if (picture.IsDisposed || area.Width <= 0 || area.Height <= 0) return;
        var scale = Math.Max(area.Width / picture.Width, area.Height / picture.Height);
        var paint = Tinted(tint);
        paint.Shader = picture.Shader;
        Canvas.Save();
        Canvas.Translate(area.MidX - picture.Width * scale / 2, area.MidY - picture.Height * scale / 2);
        Canvas.Scale(scale);
        float width = area.Width / scale, height = area.Height / scale;
        var seen = SKRect.Create((picture.Width - width) / 2, (picture.Height - height) / 2, width, height);
        Canvas.DrawRoundRect(Round(seen, corners / scale), paint);
        Canvas.Restore();
        paint.Shader = null;
    }

    /// <summary>A sprite in its size at this rectangle.</summary>
    public void Sprite(VectorSprite sprite, SKRect area) => Sprite(sprite, area, Color.White);

    /// <summary>A sprite in its size at this rectangle, coloured part by part.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Sprite(VectorSprite sprite, SKRect area, Color tint)
    {
        if (area.Width <= 0 || area.Height <= 0 || tint.A * Opacity <= 0) return;
        var place = Canvas.TotalMatrix;
        var scale = ScaleFor(sprite, place);
        var size = OnPixels(new(area.Width, area.Height), scale);
        var isExact = IsUpright(place, scale);
        if (isExact) area = OnPixels(area, place, size);
        if (area.Width * area.Height > Large && !IsGrey && DrawsWithoutPicture(sprite, area, tint)) return;
        var picture = PictureOf(sprite, size, scale);
        var margin = MarginOf(sprite, scale);
        float left = area.Left - margin / scale, top = area.Top - margin / scale;
        var paint = Tinted(tint);
        paint.IsAntialias = false; // its outermost pixels are clear: smoothing that edge would take half as long again
        Canvas.DrawImage(picture, SKRect.Create(left, top, picture.Width / scale, picture.Height / scale), isExact ? exact : smooth, paint);
        paint.IsAntialias = true;
    }

    /// <summary>A large area of one colour is filled faster than it is copied, and a large part of a sprite is needed only once.</summary>
    bool DrawsWithoutPicture(VectorSprite sprite, SKRect area, Color tint)
    {
        if (sprite.Plain is var (color, corner))
        {
            Rect(area, color * tint, Math.Min(corner, Math.Min(area.Width, area.Height) / 2));
            return true;
        }
        if (!isInSprite || tint != Color.White || Opacity != 1 || Lightness != 0) return false;
        var save = Fade(1); // it may erase in itself
        Move(area.Left, area.Top);
        sprite.Draw(this, new(area.Width, area.Height));
        RestoreTo(save);
        return true;
    }

    /// <summary>Many small copies of a sprite at once, which costs hardly more than one.</summary>
    public void Copies(VectorSprite sprite, Vector2 size, ReadOnlySpan<SpriteCopy> copies)
    {
        var scale = ScaleFor(sprite, Canvas.TotalMatrix);
        var picture = PictureOf(sprite, OnPixels(size, scale), scale);
        if (copyPlaces.Length < copies.Length)
        {
            var room = (int)BitOperations.RoundUpToPowerOf2((uint)copies.Length);
            (copyPlaces, copyColors, copyParts) = (new SKRotationScaleMatrix[room], new SKColor[room], new SKRect[room]);
        }
        var middle = new Vector2(picture.Width, picture.Height) / 2;
        Array.Fill(copyParts, SKRect.Create(picture.Width, picture.Height));
        // All places are drawn; those without a copy have no size.
        Array.Clear(copyPlaces, copies.Length, copyPlaces.Length - copies.Length);
        for (var i = 0; i < copies.Length; i++)
        {
            ref readonly var copy = ref copies[i];
            var (sin, cos) = MathF.SinCos(copy.Turn * MathF.PI / 180);
            (sin, cos) = (sin * copy.Scale / scale, cos * copy.Scale / scale);
            copyPlaces[i] = new(cos, sin, copy.Center.X - cos * middle.X + sin * middle.Y, copy.Center.Y - sin * middle.X - cos * middle.Y);
            copyColors[i] = (SKColor)copy.Color.WithAlpha(copy.Color.A * Opacity).ToSkia();
        }
        Canvas.DrawAtlas(picture, copyParts, copyPlaces, copyColors, SKBlendMode.Modulate, smooth);
    }

    /// <summary>How many pixels a unit has in the picture that a sprite needs at this place.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    float ScaleFor(VectorSprite sprite, in SKMatrix place)
    {
        if (sprite.IsDrawnOnce) return PixelsPerUnit;
        float x = new Vector2(place.ScaleX, place.SkewY).Length(), y = new Vector2(place.SkewX, place.ScaleY).Length();
        var scale = PixelsPerUnit * Step(Math.Max(x, y) / PixelsPerUnit);
        // Turned pictures are mixed from their neighbours: with more of them, letters stay sharp.
        if (place is not { SkewX: 0, SkewY: 0 }) return scale * 1.4f;
        return SteadyScale is { } steady && !IsUpright(place, scale) && IsUpright(place, steady) ? steady : scale;
    }

    /// <summary>Whether a picture of this scale is copied pixel by pixel, or as in a mirror.</summary>
    static bool IsUpright(in SKMatrix place, float scale) =>
        IsNear(MathF.Abs(place.ScaleX), scale) && IsNear(place.ScaleY, scale) && place is { SkewX: 0, SkewY: 0, Persp0: 0, Persp1: 0 };

    /// <summary>The nearest size of whole pixels: with a part of one, the right and lower edges would be paler than the others.</summary>
    static Vector2 OnPixels(Vector2 size, float scale) =>
        new Vector2(Math.Max(1, Whole(size.X * scale)), Math.Max(1, Whole(size.Y * scale))) / scale;

    /// <summary>An area of this size, moved to the nearest whole pixel.</summary>
    static SKRect OnPixels(SKRect area, in SKMatrix place, Vector2 size) => SKRect.Create(
        (Whole(area.Left * place.ScaleX + place.TransX) - place.TransX) / place.ScaleX,
        (Whole(area.Top * place.ScaleY + place.TransY) - place.TransY) / place.ScaleY, size.X, size.Y);

    /// <summary>A half goes up, also one whose last digit is a little too small: what stands in a row stays in line.</summary>
    static float Whole(float pixels) => MathF.Floor(pixels + 0.51f);

    SKImage PictureOf(VectorSprite sprite, Vector2 size, float scale)
    {
        if (!sprites.TryGet((sprite, size, scale), out var picture)) return Keep(sprite, size, scale);
        if (isInSprite) Queue?.FillNow(picture);
        return picture;
    }

    /// <summary>The next size in which sprites are kept: small changes, as of something that pops up, use the same picture.</summary>
    static float Step(float zoom)
    {
        if (zoom is > 0.6f and < 1.15f) return 1;
        var step = MathF.Pow(2, MathF.Ceiling(MathF.Log2(zoom / 1.15f) * 2) / 2);
        return Math.Clamp(step, 0.125f, 8);
    }

    static bool IsNear(float a, float b) => MathF.Abs(a - b) < 0.0005f * b;

    static int MarginOf(VectorSprite sprite, float scale) => (int)MathF.Ceiling(sprite.Margin * scale) + 1;

    SKImage Keep(VectorSprite sprite, Vector2 size, float scale)
    {
        var margin = MarginOf(sprite, scale);
        int width = (int)MathF.Ceiling(size.X * scale) + 2 * margin, height = (int)MathF.Ceiling(size.Y * scale) + 2 * margin;
        var info = new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        if (Queue != null && !isInSprite)
        {
            DrawSprite(sprite, size, scale, sketch.BeginRecording(info.Rect));
            return sprites.Add((sprite, size, scale), Queue.Order(info, sketch.EndRecording()), info.BytesSize64);
        }
        // The card's budget is for what the drawing library keeps by itself: on a large screen these would leave it nothing.
        using var surface = (card == null ? null : SKSurface.Create(card, budgeted: false, info)) ?? SKSurface.Create(info);
        if (surface == null) throw new InvalidOperationException($"No memory for a sprite of {width} x {height} pixels");
        surface.Canvas.Clear();
        DrawSprite(sprite, size, scale, surface.Canvas);
        return sprites.Add((sprite, size, scale), surface.Snapshot(), info.BytesSize64);
    }

    void DrawSprite(VectorSprite sprite, Vector2 size, float scale, SKCanvas canvas)
    {
        var outer = (Canvas, Opacity, Lightness, IsGrey, SteadyScale, isInSprite);
        (Canvas, Opacity, Lightness, IsGrey, SteadyScale, isInSprite) = (canvas, 1, 0, false, scale, true);
        try
        {
            var margin = MarginOf(sprite, scale);
            Canvas.Translate(margin, margin);
            Canvas.Scale(scale);
            sprite.Draw(this, size);
        }
        finally
        {
            (Canvas, Opacity, Lightness, IsGrey, SteadyScale, isInSprite) = outer;
        }
    }
}
