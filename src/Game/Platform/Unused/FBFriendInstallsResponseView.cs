using System.Text.Json;

namespace Tarvo.Game.Platform.Unused;

/// <summary>Which friends have the game.</summary>
public sealed record FBFriendInstallsResponseView(IReadOnlyList<FBFriendInstallsResponseView.Install> Data)
{
    public static FBFriendInstallsResponseView FromJson(string json) =>
        JsonSerializer.Deserialize<FBFriendInstallsResponseView>(json, JsonSerializerOptions.Web)!;

    public sealed record Install(string ID, bool Installed);
}
