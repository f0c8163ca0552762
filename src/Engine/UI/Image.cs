using System.Numerics;
using SkiaSharp;
using Tarvo.Engine.Drawing;

namespace Tarvo.Engine.UI;

/// <summary>What an <see cref="Image"/> can show: a picture that was read, or a drawing in code.</summary>
public readonly record struct Sprite
{
    internal Picture? Picture { get; private init; }
    internal VectorSprite? Vector { get; private init; }

    public bool IsEmpty => Picture == null && Vector == null;

    /// <summary>In pixels. What is drawn in code has none.</summary>
    public Vector2? NativeSize => Picture == null ? null : new(Picture.Width, Picture.Height);

    public static implicit operator Sprite(Picture? picture) => new() { Picture = picture };
    public static implicit operator Sprite(VectorSprite? drawing) => new() { Vector = drawing };
}

/// <summary>How a sprite fills the rectangle.</summary>
public enum ImageMode
{
    Stretched,
    /// <summary>As large as it fits in, with its own proportions.</summary>
    Whole,
    /// <summary>Fills the rectangle with its own proportions; what is too wide or too high is cut off.</summary>
    Covering,
    /// <summary>Repeated side by side, see <see cref="Image.TileSize"/>.</summary>
    Tiled,
}

/// <summary>From where an <see cref="Image"/> is filled when only a part of it is shown.</summary>
public enum FillFrom { Left, Right, Bottom, Top, Clockwise, CounterClockwise }

/// <summary>A picture, whole or filled up to an amount.</summary>
public sealed class Image : Graphic, IContent
{
    /// <summary>What it shows. None is nothing.</summary>
    public Sprite Sprite
    {
        get;
        set
        {
            if (Change(ref field, value)) ContentChanged();
        }
    }

    /// <summary>Shown in place of the sprite while there is one.</summary>
    public Sprite Override { get; set => Change(ref field, value); }

    /// <summary>How a picture fits into a rectangle of another shape. A drawing always has the size of the rectangle.</summary>
    public ImageMode Mode { get; set => Change(ref field, value); }

    /// <summary>Radius of the corners where the sprite covers the rectangle; half the size or more makes it round.</summary>
    public float Corner { get; set => Change(ref field, value); }

    /// <summary>The size of one copy when it is tiled. A side of 0 is that of the rectangle.</summary>
    public Vector2 TileSize { get; set => Change(ref field, value); }

    /// <summary>How far the tiles have run to the left and up, in tiles.</summary>
    public Vector2 TileOffset { get; set => Change(ref field, value); }

    /// <summary>Whether it is shown without its colours.</summary>
    public bool IsGrey { get; set => Change(ref field, value); }

    /// <summary>The part that is shown, from 0 to 1.</summary>
    public float Fill
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            // A clock is set in every frame.
            var isClock = FillFrom >= FillFrom.Clockwise;
            if (isClock && Degrees(value) != Degrees(field)) RedrawSoon();
            if (isClock) field = value;
            else Change(ref field, value);
        }
    } = 1;

    /// <summary>Where the part that <see cref="Fill"/> shows begins.</summary>
    public FillFrom FillFrom { get; set => Change(ref field, value); }

    /// <summary>The sprite's own size; a drawing has none and takes that of the rectangle.</summary>
    public Vector2 NativeSize => Sprite.NativeSize ?? Rect.Size;

    public float PreferredWidth => NativeSize.X;

    public float PreferredHeight(float width) =>
        Sprite.Picture is { Width: > 0 } picture ? picture.Height * width / picture.Width : NativeSize.Y;

    /// <summary>Gives the rectangle the sprite's own size.</summary>
    public void SetNativeSize() => Rect.Size = NativeSize;

    internal override SKRect? Bounds => Rect.Size.ToArea().Shrunk(-(Shown.Vector?.Margin ?? 0));

    Sprite Shown => Override.IsEmpty ? Sprite : Override;

    protected override void Draw(Painter painter)
    {
        var sprite = Shown;
        var area = Rect.Size.ToArea();
        if (sprite.IsEmpty || Fill == 0 || area.Width <= 0 || area.Height <= 0) return;
        var save = painter.Save();
        if (Fill < 1) CutTo(painter, area);
        painter.IsGrey = IsGrey;
        if (Mode == ImageMode.Tiled) DrawTiles(painter, sprite, area);
        else Draw(painter, sprite, area);
        painter.IsGrey = false;
        painter.RestoreTo(save);
    }

    void DrawTiles(Painter painter, Sprite sprite, SKRect area)
    {
        var tile = new Vector2(TileSize.X > 0 ? TileSize.X : area.Width, TileSize.Y > 0 ? TileSize.Y : area.Height);
        var start = new Vector2(MathF.Floor(TileOffset.X) - TileOffset.X, MathF.Floor(TileOffset.Y) - TileOffset.Y) * tile;
        painter.Clip(area, Corner);
        for (var y = start.Y; y < area.Height; y += tile.Y)
        {
            for (var x = start.X; x < area.Width; x += tile.X)
            {
                // Moved, not placed: sizes that differ in their last digit would each be kept as a picture of their own.
                var save = painter.Save();
                painter.Move(x, y);
                Draw(painter, sprite, tile.ToArea());
                painter.RestoreTo(save);
            }
        }
    }

    void Draw(Painter painter, Sprite sprite, SKRect area)
    {
        if (sprite.Vector is { } drawing) painter.Sprite(drawing, area, Tint);
        else if (sprite.Picture is { } picture) Draw(painter, picture, area);
    }

    void Draw(Painter painter, Picture picture, SKRect area)
    {
        Play(picture);
        switch (Mode)
        {
            case ImageMode.Covering: painter.Photo(picture, area, Math.Min(Corner, Math.Min(area.Width, area.Height) / 2), Tint); break;
            case ImageMode.Whole:
                var scale = Math.Min(area.Width / picture.Width, area.Height / picture.Height);
                float width = picture.Width * scale, height = picture.Height * scale;
                painter.Picture(picture, SKRect.Create((area.Width - width) / 2, (area.Height - height) / 2, width, height), Tint);
                break;
            default: painter.Picture(picture, area, Tint); break;
        }
    }

    void CutTo(Painter painter, SKRect area)
    {
        // What hangs over the edges belongs to the part next to it.
        var (left, top, right, bottom) = (-Overhang, -Overhang, area.Right + Overhang, area.Bottom + Overhang);
        switch (FillFrom)
        {
            case FillFrom.Left: painter.Clip(new SKRect(left, top, area.Width * Fill, bottom)); break;
            case FillFrom.Right: painter.Clip(new SKRect(area.Width * (1 - Fill), top, right, bottom)); break;
            case FillFrom.Top: painter.Clip(new SKRect(left, top, right, area.Height * Fill)); break;
            case FillFrom.Bottom: painter.Clip(new SKRect(left, area.Height * (1 - Fill), right, bottom)); break;
            default:
                var reach = Rect.Size.Length() / 2 + Overhang;
                painter.ClipSlice(Rect.Size / 2, reach, FillFrom == FillFrom.Clockwise ? Degrees(Fill) : -Degrees(Fill));
                break;
        }
    }

    /// <summary>Only the whole picture has all 360.</summary>
    static int Degrees(float part) => part == 1 ? 360 : Math.Min((int)MathF.Round(360 * part), 359);
}
