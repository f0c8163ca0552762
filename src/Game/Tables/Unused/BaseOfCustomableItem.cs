using System.Net;

namespace Tarvo.Game.Tables.Unused;

/// <summary>A choice with a picture of what it stands for. Until that is loaded, it can't be chosen.</summary>
public class BaseOfCustomableItem : View
{
    static readonly PictureLimit limit = new(Side: 1024, Pixels: 16_000_000);

    readonly Image hightlightImage = New<Image>("Highlight").Fill();
    UIUpdaterByState uiUpdater = null!;
    HttpCrossRequest? request;
    Picture? texture;

    public enum UI_STATES { LOADING, READY }

    public Toggle ToggleComp { get; private set; } = null!;

    public Sprite HighLightSprite
    {
        set
        {
            hightlightImage.Sprite = value;
            uiUpdater.SetState(UI_STATES.READY);
        }
    }

    /// <summary>
    /// A picture that isn't there takes its choice away. After any other failure, or without an address, the choice stays locked.
    /// </summary>
    public string HightlightUrl
    {
        set
        {
            ToggleComp.Interactable = false;
            uiUpdater.SetState(UI_STATES.LOADING);
            request?.Abort();
            request = Uri.TryCreate(value, UriKind.Absolute, out var address) ? new(address, OnLoaded) { IsKept = true } : null;
            request?.Send();
        }
    }

    protected override Part[] Build()
    {
        uiUpdater = new(Spinner().Share(0.4f), hightlightImage);
        ToggleComp = Object.GetOrAdd<Toggle>();
        return [uiUpdater.Stack().Fill()];
    }

    protected override void OnDestroy()
    {
        request?.Abort();
        texture?.Dispose();
    }

    void OnLoaded(HttpCrossResponse response, HttpCrossRequest from)
    {
        if (from != request) return;
        if (response.StatusCode == HttpStatusCode.NotFound)
        {
            Engine.Log.Error($"HighlightImage is not exist at {from.Uri}");
            Object.Destroy();
        }
        else if (response.Content is { } file && Picture.Read(file, limit) is { } picture)
        {
            HighLightSprite = picture;
            texture?.Dispose();
            texture = picture;
            ToggleComp.Interactable = true;
        }
    }
}

/// <summary>A picture of a table, to play on.</summary>
public sealed class TableSelectionItem(VectorSprite defaultHighlight) : BaseOfCustomableItem
{
    public TableImageViewModel? Data
    {
        get;
        set
        {
            field = value;
            if (value == null) return;
            if (value.IsLocal) HighLightSprite = defaultHighlight;
            else HightlightUrl = value.HighlightUrl ?? "";
        }
    }
}
