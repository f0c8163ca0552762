namespace Tarvo.Game.Widgets;

/// <summary>
/// A picture by its address: one of the program's own, still or moving, or a download.
/// The program's own are looked up in the catalogue, so no address ever becomes a path.
/// </summary>
public partial class GifImage : View
{
    public enum PhotoDestoryTime { ON_DISABLE, ON_DESTROY }
    public enum SIZE_TYPE { FIT_RECT_SIZE, USE_PHOTO_SIZE, DEFAULT }
    public enum UI_STATE { LOADING, READY, RETRY }

    public const string RESOURCE_PREFIX = "RESOURCE_", BUNDLE_POSTFIX = ".bundle";

    const double FadeSeconds = 0.7;

    string assetUrl = "";
    bool lastAssetSuccess;
    int failedAttempts;

    /// <summary>Raised at the end of a load, with its success. An address with <see cref="RESOURCE_PREFIX"/> loads nothing.</summary>
    public event Action<bool>? OnDownloadComplete;

    public event Action? OnSpriteSet;

    public PhotoDestoryTime PhotoDestroyTime { get; set; }

    /// <summary>How often a load is tried, the first attempt included.</summary>
    public int RetryDownloadPhotoCount { get; set; } = 3;

    /// <summary>Shown at the first failure, in place of further attempts.</summary>
    public Sprite DefaultSprite { get; set; }

    /// <summary>Whether a picture from a file is shown in its own size. Drawings have none, and fill the view.</summary>
    public bool UseNativeSize { get; set; }

    /// <summary>Whether the picture's opacity may change, as when it fades in.</summary>
    public bool AnimatePhotoColor { get; set; } = true;

    /// <summary>Which picture of a bundle is meant. The bundles that the game has hold only one.</summary>
    public string BundleAssetName { get; set; } = "";

    public bool IsForceBundle { get; set; }

    public bool IsBundle => IsForceBundle || assetUrl.Contains(BUNDLE_POSTFIX);

    public UI_STATE State => (UI_STATE)Math.Max(0, looks.State);

    /// <summary>Setting it starts a load. A failure forgets it, so that it can be set again.</summary>
    [System.Diagnostics.CodeAnalysis.AllowNull]
    public string AssetUrl
    {
        get => assetUrl;
        set
        {
            if (value != "" && value == assetUrl)
            {
                if (lastAssetSuccess) OnDownloadComplete?.Invoke(true);
                return;
            }
            Clear();
            (assetUrl, lastAssetSuccess) = (value ?? "", false);
            (photoImage.Override, film.Flipbook) = (default, null);
            looks.SetState(UI_STATE.LOADING);
            if (assetUrl == "") Complete(false);
            else if (assetUrl.Contains(RESOURCE_PREFIX)) ShowResource();
            else StartLoad();
        }
    }

    public Sprite PhotoSprite
    {
        get => photoImage.Override;
        set
        {
            (photoImage.Override, film.Flipbook) = (value, null);
            if (UseNativeSize && value.NativeSize is { } size) photoImage.AtCenter(0, 0, size.X, size.Y);
            else photoImage.Fill();
            SetImageAlpha(1);
            looks.SetState(UI_STATE.READY);
            OnSpriteSet?.Invoke();
        }
    }

    public void Load(string? bundleName, string bundleAssetName, bool forceBundle = false)
    {
        (BundleAssetName, IsForceBundle) = (bundleAssetName, forceBundle);
        AssetUrl = bundleName;
    }

    /// <summary>Ends the load, lets go of a picture that only this view held, and forgets the address.</summary>
    public void Clear()
    {
        Tween.CompleteAll(photoImage);
        StopDownload();
        (assetUrl, failedAttempts) = ("", 0);
    }

    public void SetImageAlpha(float alpha)
    {
        if (AnimatePhotoColor) film.Tint = photoImage.Tint = photoImage.Tint.WithAlpha(alpha);
    }

    public void SetImageColor(Color color) => film.Tint = photoImage.Tint = color.WithAlpha(photoImage.Tint.A);

    protected override void OnEnable()
    {
        // Screens are filled before they are shown, and only then is the size known.
        if (assetUrl != "" && State == UI_STATE.LOADING && downloading is not { IsDone: false }) StartLoad();
    }

    protected override void OnDisable()
    {
        if (PhotoDestroyTime == PhotoDestoryTime.ON_DISABLE && !Engine.IsQuitting) Clear();
        else AbortRequest();
    }

    protected override void OnDestroy() => Clear();

    void ShowResource()
    {
        if (!ShowFromCatalogue()) PhotoSprite = DefaultSprite.IsEmpty ? Pictures.Unknown : DefaultSprite;
    }

    void StartLoad()
    {
        if (IsBundle || !assetUrl.Contains("://")) Complete(ShowFromCatalogue());
        else if (Object.ActiveInHierarchy) Download();
    }

    bool ShowFromCatalogue()
    {
        if (Pictures.FindAnimation(assetUrl) is { } moving)
        {
            PhotoSprite = default;
            film.Flipbook = moving;
            return true;
        }
        if (Pictures.Find(assetUrl) is not { } still) return false;
        PhotoSprite = still;
        return true;
    }

    /// <summary>Only for a picture that had to be downloaded. If known ones faded in too, rows that scroll by would flicker.</summary>
    void FadeIn(Picture picture)
    {
        PhotoSprite = picture;
        if (!AnimatePhotoColor) return;
        SetImageAlpha(0);
        photoImage.FadeTo(1, FadeSeconds);
    }

    void Complete(bool isShown)
    {
        lastAssetSuccess = isShown;
        if (!isShown)
        {
            if (DefaultSprite.IsEmpty && assetUrl != "" && ++failedAttempts < RetryDownloadPhotoCount)
            {
                StartLoad();
                return;
            }
            if (DefaultSprite.IsEmpty) looks.SetState(UI_STATE.RETRY);
            else PhotoSprite = DefaultSprite;
            assetUrl = "";
        }
        OnDownloadComplete?.Invoke(isShown);
    }
}
