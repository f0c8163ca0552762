using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tarvo.LocalServer.Economy;

/// <summary>Whether clients show ads between games, as the "RemoteConfig.json" that comes with them says.</summary>
sealed class AdBreaks : Feature
{
    static readonly JsonDocumentOptions withComments = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    bool? areOn;

    public bool AreOn => areOn ??= Read();

    bool Read()
    {
        try
        {
            var text = File.ReadAllText(Path.Combine(Server.Options.AssetsFolder, "RemoteConfig.json"));
            var settings = JsonNode.Parse(text, documentOptions: withComments)?["ads_config"]?["interstitial_settings"];
            return settings != null && settings["status"]?.GetValueKind() != JsonValueKind.False;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or IOException or UnauthorizedAccessException)
        {
            Server.Options.Log($"The settings of the ads can't be read, so \"no ads\" isn't sold: {e.Message}");
            return false;
        }
    }
}
