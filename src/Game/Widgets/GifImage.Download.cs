/*
 * Fetches a picture from the web for its view and shares it through a cache if asked to. Download
 * ends in one of three ways: a bad address fails, a cached picture is shown at once, and anything
 * else goes to the Fetch routine. Keep decides who owns the result: the cache, or this view, which
 * disposes of its own picture in StopDownload.
 */
namespace Tarvo.Game.Widgets;

partial class GifImage
{
    /// <summary>
    /// 8 * 1,048,576 bytes; Fetch treats a larger file as a failure and doesn't decode it.
    /// </summary>
    const int MostBytes = 8 << 20;

    static readonly TimeSpan timeOut = TimeSpan.FromSeconds(8);
    static readonly PictureLimit limit = new(Side: 1024, Pixels: 16_000_000);
    /// <summary>
    /// The key is the whole request address with its size, so one picture asked for in two sizes
    /// has two entries. Views share these pictures and must not dispose of them.
    /// </summary>
    static readonly EngineLocal<Dictionary<string, Picture>> cachedSprites = new(() => []);

    HttpCrossRequest? httpRequest;
    Routine? downloading;

    /// <summary>Belongs to this view, unlike what is in the cache.</summary>
    Picture? downloadedSprite;

    public SIZE_TYPE PhotoSizeType { get; set; }

    /// <summary>The edge length that <see cref="SIZE_TYPE.USE_PHOTO_SIZE"/> asks for.</summary>
    public int PhotoSize { get; set; } = -1;

    /// <summary>Whether downloads are kept for the whole run and shared with other views.</summary>
    public bool CanCacheImage { get; set; }

    /// <summary>Waits a moment before each request, so that rows that only fly by ask for nothing.</summary>
    public bool UseDelay { get; set; }

    /// <summary>
    /// Looks into the cache even if CanCacheImage is off; that setting decides about storing.
    /// </summary>
    void Download()
    {
        if (RequestAddress() is not { } address)
        {
            Engine.Log.Error($"Not the address of a picture: {assetUrl}");
            Complete(false);
        }
        else if (cachedSprites.Value.TryGetValue(address.AbsoluteUri, out var known))
        {
            PhotoSprite = known;
            Complete(true);
        }
        else downloading = StartRoutine(Fetch(address));
    }

    Uri? RequestAddress()
    {
        if (!Uri.TryCreate(assetUrl, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https")) return null;
        if (PhotoSizeType == SIZE_TYPE.DEFAULT) return address;
        // The width is measured below, so the layout has to be settled first.
        Engine.Stage.Settle();
        var edge = PhotoSizeType == SIZE_TYPE.USE_PHOTO_SIZE ? PhotoSize : (int)(photoImage.Rect.Width * 1.5f);
        // The picture's own query is kept: "?v=2" at a width of 100 becomes
        // "?v=2&width=150&height=150".
        var own = address.Query.Length > 1 ? address.Query[1..] + "&" : "";
        return new UriBuilder(address) { Query = FormattableString.Invariant($"{own}width={edge}&height={edge}") }.Uri;
    }

    IEnumerator<Wait> Fetch(Uri address)
    {
        if (UseDelay) yield return Wait.RealSeconds(0.1);
        var request = httpRequest = new(address, null) { TimeOut = timeOut, IsKept = true };
        request.Send();
        yield return Wait.Until(() => !request.KeepWaiting);
        httpRequest = null;
        // No response, an empty file, one that is too large and one that can't be read all end as
        // null, and so in Complete(false).
        var picture = request.Response?.Content is { Length: > 0 and <= MostBytes } file ? Keep(address, file) : null;
        if (picture != null) FadeIn(picture);
        Complete(picture != null);
    }

    Picture? Keep(Uri address, byte[] file)
    {
        if (!CanCacheImage) return downloadedSprite = Picture.Read(file, limit);
        var cache = cachedSprites.Value;
        // Another view may have stored the same picture while this request ran; that one is used,
        // and the file isn't decoded again.
        if (cache.TryGetValue(address.AbsoluteUri, out var known)) return known;
        var picture = Picture.Read(file, limit);
        // An unreadable picture isn't stored, so the next request tries again.
        if (picture != null) cache[address.AbsoluteUri] = picture;
        return picture;
    }

    void AbortRequest()
    {
        // The routine stops first, or it would see the aborted request as finished and report a
        // failure.
        StopRoutine(downloading);
        if (!Engine.IsQuitting) httpRequest?.Abort();
        httpRequest = null;
    }

    void StopDownload()
    {
        AbortRequest();
        // Touches this view's own picture and leaves cached ones to the others.
        downloadedSprite?.Dispose();
        downloadedSprite = null;
    }
}
