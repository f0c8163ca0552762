namespace Tarvo.Game.Platform.Social;

public sealed record FacebookSession(string UserId, string AccessToken, IReadOnlyCollection<string> Permissions);

/// <summary>An invitation to the game.</summary>
/// <param name="To">The ids of the friends; none to let the player choose in the network's own dialog.</param>
/// <param name="Filters">Which friends that dialog offers, in the network's words.</param>
/// <param name="ExcludeIds">Whom it doesn't offer.</param>
/// <param name="MaxRecipients">How many can be chosen there; none for as many as the network allows.</param>
/// <param name="Data">Comes along with the invitation, unseen.</param>
public sealed record AppRequest(
    string Message, IReadOnlyList<string>? To = null, string Title = "", IReadOnlyList<object>? Filters = null,
    IReadOnlyCollection<string>? ExcludeIds = null, int? MaxRecipients = null, string Data = "");

/// <summary>The social network's own library. Every answer comes on the main thread; a failure is an answer with an error text.</summary>
public interface ISocialNetwork
{
    bool IsInitialized { get; }

    /// <summary>Who is signed in there now.</summary>
    FacebookSession? Session { get; }

    /// <param name="onComplete">Also called when it failed.</param>
    void Init(Action onComplete);

    void LogIn(IReadOnlyCollection<string> permissions, Action<FBBridgeLoginResponse> answer);
    void LogOut();
    void API(string query, HttpMethod method, IReadOnlyDictionary<string, string> formData, Action<FBBridgeBaseOfResponse> answer);
    void AppRequest(AppRequest request, Action<FBBridgeAppRequestResponse> answer);
    void ShareLink(Uri contentURL, string title, string description, Uri? photoURL, Action<FBBridgeBaseOfResponse> answer);
    void LogAppEvent(string name, float? valueToSum, IReadOnlyList<Analytics.Parameter> parameters);
}
