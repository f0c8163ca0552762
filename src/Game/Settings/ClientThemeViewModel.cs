namespace Tarvo.Game.Settings;

/// <summary>A look that the lobby wears for some time. Two of the same bundle are equal.</summary>
public sealed class ClientThemeViewModel(SFSObject o) : IEquatable<ClientThemeViewModel>
{
    IReadOnlyDictionary<string, object>? bundle;

    public static ClientThemeViewModel Default => new(new());

    /// <summary>The name of its pictures and sounds; empty for the usual look.</summary>
    public readonly string AppBundle = o.BundleName("appBundle") ?? "";
    public readonly long EndDateMs = o.Long("endDate", 1_590_267_600_000);

    public bool IsDefault => AppBundle == "" || GameManager.ServerTime >= EndDateMs;
    public bool IsReady => IsDefault || bundle != null;

    /// <summary>Takes what was loaded, by name.</summary>
    public void SetBundle(IReadOnlyDictionary<string, object> loaded) => bundle = loaded;

    /// <summary>None where the theme leaves the usual thing.</summary>
    public T? GetAssetFromBundle<T>(string assetName) where T : class => (T?)bundle?.GetValueOrDefault(assetName);

    public bool Equals(ClientThemeViewModel? other) => other?.AppBundle == AppBundle;
    public override bool Equals(object? other) => Equals(other as ClientThemeViewModel);
    public override int GetHashCode() => AppBundle.GetHashCode();
}
