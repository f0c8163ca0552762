using SkiaSharp;

namespace Tarvo.Engine.Drawing;

/// <summary>How much a picture may take. Files from outside can claim any size.</summary>
/// <param name="Side">Larger pictures are made smaller, and moving ones then stand still.</param>
/// <param name="Pixels">Files that need more memory than this while they are read are refused.</param>
public readonly record struct PictureLimit(int Side, int Pixels)
{
    public static readonly PictureLimit Usual = new(2048, 16_000_000);
}

/// <summary>A picture in memory, still or moving. It holds memory that the runtime doesn't see: whoever reads one disposes it.</summary>
public sealed class Picture : IDisposable
{
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    readonly Movie? movie;
    SKShader? shader;

    public Picture(SKImage image)
    {
        Image = image;
        Width = image.Width;
        Height = image.Height;
    }

    Picture(Movie movie) : this(movie.Next(0)) => this.movie = movie;

    /// <summary>In pixels, as it is now: a large one was made smaller.</summary>
    public int Width { get; }

    public int Height { get; }

    /// <summary>A disposed picture is drawn as nothing.</summary>
    public bool IsDisposed { get; private set; }

    internal SKImage Image { get; private set; }

    internal SKShader Shader => shader ??= Image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, smooth);

    /// <summary>
    /// Reads a PNG, JPEG, WebP or GIF file. What is broken or too large gives null and costs nothing. Any thread may call.
    /// </summary>
    public static Picture? Read(ReadOnlySpan<byte> file, PictureLimit? limit = null)
    {
        var (side, pixels) = limit ?? PictureLimit.Usual;
        // The reader may look at the data later than here, so it gets a copy.
        using var data = SKData.CreateCopy(file);
        var reader = SKCodec.Create(data);
        if (reader == null) return null;

        var scale = Math.Min(1, side / (float)Math.Max(reader.Info.Width, reader.Info.Height));
        var size = reader.GetScaledDimensions(scale);
        if ((long)size.Width * size.Height > pixels)
        {
            reader.Dispose();
            return null;
        }
        if (reader.FrameCount > 1 && scale == 1) return Movie.Open(reader) is { } movie ? new Picture(movie) : null;
        using (reader) return ReadStill(reader, size, side) is { } image ? new Picture(image) : null;
    }

    /// <summary>
    /// Turns a moving picture to how it looks this many seconds after its start, and tells for how many more it stays like that.
    /// </summary>
    public double Show(double seconds)
    {
        if (movie == null || IsDisposed) return double.PositiveInfinity;
        var (frame, left) = movie.FrameAt(seconds);
        if (frame == movie.Current) return left;
        Release();
        Image = movie.Next(frame);
        return left;
    }

    public void Dispose()
    {
        if (IsDisposed) return;
        IsDisposed = true;
        Release();
        movie?.Dispose();
    }

    void Release()
    {
        shader?.Dispose();
        shader = null;
        Image.Dispose();
    }

    static SKImage? ReadStill(SKCodec reader, SKSizeI size, int side)
    {
        var info = new SKImageInfo(size.Width, size.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var pixels = new SKBitmap();
        if (!pixels.TryAllocPixels(info) || reader.GetPixels(info, pixels.GetPixels()) != SKCodecResult.Success) return null;

        var turn = Upright(reader.EncodedOrigin, size, out var isOnItsSide);
        var scale = Math.Min(1, side / (float)Math.Max(size.Width, size.Height));
        if (scale == 1 && turn.IsIdentity)
        {
            pixels.SetImmutable();
            return SKImage.FromBitmap(pixels);
        }
        var (width, height) = isOnItsSide ? (size.Height, size.Width) : (size.Width, size.Height);
        using var upright = SKSurface.Create(info.WithSize(Math.Max(1, (int)(width * scale)), Math.Max(1, (int)(height * scale))));
        upright.Canvas.Scale(scale);
        upright.Canvas.Concat(in turn);
        using var image = SKImage.FromBitmap(pixels);
        upright.Canvas.DrawImage(image, 0, 0, smooth);
        return upright.Snapshot();
    }

    /// <summary>Cameras write pictures as the sensor lay and tell how to turn them.</summary>
    static SKMatrix Upright(SKEncodedOrigin origin, SKSizeI size, out bool isOnItsSide)
    {
        isOnItsSide = origin >= SKEncodedOrigin.LeftTop;
        int w = size.Width, h = size.Height;
        return origin switch
        {
            SKEncodedOrigin.TopRight => new(-1, 0, w, 0, 1, 0, 0, 0, 1),
            SKEncodedOrigin.BottomRight => new(-1, 0, w, 0, -1, h, 0, 0, 1),
            SKEncodedOrigin.BottomLeft => new(1, 0, 0, 0, -1, h, 0, 0, 1),
            SKEncodedOrigin.LeftTop => new(0, 1, 0, 1, 0, 0, 0, 0, 1),
            SKEncodedOrigin.RightTop => new(0, -1, h, 1, 0, 0, 0, 0, 1),
            SKEncodedOrigin.RightBottom => new(0, -1, h, -1, 0, w, 0, 0, 1),
            SKEncodedOrigin.LeftBottom => new(0, 1, 0, -1, 0, w, 0, 0, 1),
            _ => SKMatrix.Identity,
        };
    }
}
