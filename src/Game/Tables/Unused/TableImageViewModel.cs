namespace Tarvo.Game.Tables.Unused;

/// <summary>A picture that covers the table.</summary>
public sealed class TableImageViewModel : ServerResponse
{
    TableImageViewModel() { }

    public TableImageViewModel(SFSObject o)
    {
        AssetUrl = GameConfigs.CombineBaseUrl(o.Text("assetUrl"));
        HighlightUrl = GameConfigs.CombineBaseUrl(o.Text("highlightUrl"));
    }

    public string? AssetUrl { get; }

    /// <summary>A small picture of what it looks like.</summary>
    public string? HighlightUrl { get; }

    /// <summary>It came with the game.</summary>
    public bool IsLocal { get; private init; }

    public static TableImageViewModel GetLocal() => new() { IsLocal = true };
}
