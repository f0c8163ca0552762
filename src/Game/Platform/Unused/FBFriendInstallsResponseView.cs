/*
 * Reads a JSON answer into a list of installs; the web options ignore case in names, so "id" fills
 * ID and "installed" fills Installed.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tarvo.Game.Platform.Unused;

/// <summary>Which friends have the game.</summary>
public sealed record FBFriendInstallsResponseView(
    [property: JsonPropertyName("data")] IReadOnlyList<FBFriendInstallsResponseView.Install> Installs)
{
    public static FBFriendInstallsResponseView FromJson(string json) =>
        JsonSerializer.Deserialize<FBFriendInstallsResponseView>(json, JsonSerializerOptions.Web)!;

    public sealed record Install(string ID, bool Installed);
}
