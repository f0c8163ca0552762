using System.Text.Json.Nodes;

namespace Tarvo.Game.Platform.Social;

public sealed record FBBridgeLoginResponse(bool Cancelled, string Error = "");

/// <summary>How a call to the social network ended.</summary>
/// <param name="RawResult">JSON.</param>
public record FBBridgeBaseOfResponse(bool Cancelled, string Error = "", string RawResult = "")
{
    /// <summary>Also true for a cancelled dialog.</summary>
    public bool IsSuccess => Error == "";
}

public sealed record FBBridgeAppRequestResponse(bool Cancelled, string Error = "", string RawResult = "")
    : FBBridgeBaseOfResponse(Cancelled, Error, RawResult)
{
    JsonNode? Result => IsSuccess && !Cancelled && RawResult != "" ? JsonNode.Parse(RawResult) : null;

    public string? RequestID => Result is { } result ? $"{result["request"]}" : null;

    /// <summary>The ids of those who got the invitation.</summary>
    public string[] To => Result?["to"]?.ToString().Split(',') ?? [];
}

/// <param name="Error">Why the permissions are not known; empty when they are.</param>
/// <param name="Permissions">Those that the player was asked for.</param>
public sealed record FBPermissionsResponseView(string Error, IReadOnlyList<FBPermissionsResponseView.Permission> Permissions)
{
    public bool IsSuccess => Error == "";

    public static FBPermissionsResponseView FromJson(string json) => new("",
    [
        .. from entry in JsonNode.Parse(json)?["data"]?.AsArray() ?? []
           select new Permission($"{entry?["permission"]}", $"{entry?["status"]}"),
    ]);

    public bool IsGranted(string permission) => Permissions.Any(it => it.PermissionName == permission && it.Status);
    public bool IsAllPermissionGranted(IEnumerable<string> scopes) => scopes.All(IsGranted);

    /// <param name="StatusName">"granted", or the network's word for why not.</param>
    public sealed record Permission(string PermissionName, string StatusName)
    {
        public bool Status => StatusName == "granted";
    }
}

/// <summary>The pages of the player's friends that were read so far.</summary>
public sealed class FacebookFriendsViewModel
{
    /// <summary>Throws when a friend or the paging lacks a key.</summary>
    public FacebookFriendsViewModel(string json, string userId)
    {
        var page = JsonNode.Parse(json);
        Friends =
        [
            .. from friend in page?["data"]?.AsArray() ?? []
               select new Friend(Text(friend, "id"), Text(friend, "first_name"), Text(friend, "name"),
                   Text(friend, "picture", "data", "url")),
        ];
        Next = Friends.Count > 0 && page!["paging"]?["next"] != null ? Text(page, "paging", "cursors", "after") : "";
        UserId = userId;
    }

    public List<Friend> Friends { get; }

    /// <summary>The cursor of the next page; empty after the last.</summary>
    public string Next { get; private set; }

    /// <summary>Whose friends they are.</summary>
    public string UserId { get; }
    public bool IsNextPageAvaiable => Next != "";

    public void PushFriendList(FacebookFriendsViewModel page)
    {
        Friends.AddRange(page.Friends);
        Next = page.Next;
    }

    static string Text(JsonNode? node, params string[] path) =>
        path.Aggregate(node, (outer, key) => outer?[key])?.ToString()
        ?? throw new KeyNotFoundException($"{string.Join('.', path)} is missing");

    public sealed record Friend(string Id, string FirstName, string Name, string Picture);
}
