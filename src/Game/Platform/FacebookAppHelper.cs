using Tarvo.Game.Platform.Social;

namespace Tarvo.Game.Platform;

/// <summary>All calls to the social network. The first one starts it, and calls wait in order until that has ended.</summary>
public static class FacebookAppHelper
{
    public const string FriendsPermission = "user_friends";

    sealed class State
    {
        public List<Action> CompleteActions = [];
        public bool IsInitInProgress;
        public int DbId;
        public (int DbId, bool IsGranted) LastFriendsPermission;
    }

    static readonly EngineLocal<State> state = new(() => new());

    static ISocialNetwork Network => PlatformServices.Instance.Social;

    public static bool IsInitialized => Network.IsInitialized;

    /// <summary>The user id, token and permissions of who is signed in at the network; none when nobody is.</summary>
    public static FacebookSession? Session => IsInitialized && Network.Session is { AccessToken.Length: > 0 } session ? session : null;
    public static bool IsLoggedIn => Session != null;

    /// <summary>The game account that is signed in.</summary>
    public static int DbId { set => state.Value.DbId = value; }

    /// <summary>As of the last fetch; unknown when that was for another account.</summary>
    public static bool? FriendsPermissionGranted =>
        state.Value.LastFriendsPermission is var (dbId, isGranted) && dbId == state.Value.DbId ? isGranted : null;

    /// <summary>Runs the action once the network's start has ended, also when it failed.</summary>
    public static void ContinueToActionFlow(Action onComplete)
    {
        if (IsInitialized)
        {
            onComplete();
            return;
        }
        state.Value.CompleteActions.Add(onComplete);
        if (state.Value.IsInitInProgress) return;
        state.Value.IsInitInProgress = true;
        Network.Init(OnInit);
    }

    public static void LogIn(IReadOnlyCollection<string> permissions, Action<FBBridgeLoginResponse> callBack) =>
        ContinueToActionFlow(() => Network.LogIn(permissions, callBack));

    public static void LogOut()
    {
        state.Value.LastFriendsPermission = default;
        Network.LogOut();
    }

    public static void AppRequest(AppRequest request, Action<FBBridgeAppRequestResponse> callBack) =>
        ContinueToActionFlow(() => Network.AppRequest(request, callBack));

    public static void API(string query, HttpMethod method, Action<FBBridgeBaseOfResponse> callBack,
        Dictionary<string, string>? formData = null) =>
        ContinueToActionFlow(() => Network.API(query, method, formData ?? [], callBack));

    /// <summary>Counts as a share whatever the answer says.</summary>
    public static void ShareLink(Uri contentURL, string title, string description, Action<FBBridgeBaseOfResponse>? callBack = null,
        Uri? photoURL = null) =>
        ContinueToActionFlow(() => Network.ShareLink(contentURL, title, description, photoURL, response =>
        {
            callBack?.Invoke(response);
            AnalyticFactory.Share();
        }));

    public static void LogAppEvent(string logEvent, float? valueToSum, params Analytics.Parameter[] parameters) =>
        ContinueToActionFlow(() => Network.LogAppEvent(logEvent, valueToSum, parameters));

    public static void FetchUserPermissions(Action<FBPermissionsResponseView> then) => API("/me/permissions", HttpMethod.Get, response =>
    {
        var view = response.IsSuccess ? FBPermissionsResponseView.FromJson(response.RawResult) : new(response.Error, []);
        if (view.IsSuccess) state.Value.LastFriendsPermission = (state.Value.DbId, view.IsGranted(FriendsPermission));
        then(view);
    });

    public static void OpenFacebookPage(string pageId) =>
        NativeUtilsFactory.OpenUrl(SocialNetworkConfigs.Instance.PageAddress + Uri.EscapeDataString(pageId));

    static void OnInit()
    {
        // The list is replaced first: after a failed start a waiting call may queue another, which belongs to the next start.
        var waiting = state.Value.CompleteActions;
        (state.Value.CompleteActions, state.Value.IsInitInProgress) = ([], false);
        waiting.ForEach(EventUtils.FireEventInTryCatch);
    }
}
