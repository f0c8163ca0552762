/*
 * Registers authenticators for two sign-in types while the test network is in use. Run hands
 * LoginHelper a Facebook authenticator, whose service turns the callbacks of FacebookAppHelper
 * into tasks, and a Google authenticator, whose service lets the user pick a test person. That
 * second service stores the picked id in the player preferences, where a later silent sign-in
 * looks it up until SignOut deletes it.
 */
using Tarvo.Game.Platform.Social;

namespace Tarvo.Game.SignIn;

/// <summary>Offers the two social sign-ins when the test network is switched on.</summary>
sealed class SocialSignInStartup : Startup
{
    public override void Run()
    {
        if (!PlatformServices.Instance.UsesTestNetwork) return;
        LoginHelper.Instance.Use(LOGIN_TYPES.FACEBOOK, new FacebookAuthenticator(new FacebookService()));
        LoginHelper.Instance.Use(LOGIN_TYPES.GOOGLE, new GoogleAuthenticator(new TestAccountService()));
    }
}

/// <summary>Signs in through <see cref="FacebookAppHelper"/>, whichever network is behind it.</summary>
sealed class FacebookService : IFacebookService
{
    public FacebookSession? Session => FacebookAppHelper.Session;

    public async Task Init()
    {
        // The callback brings no result of its own, so the flag is read at the moment it runs;
        // false becomes an exception for whoever awaits.
        if (!await Answer<bool>(done => FacebookAppHelper.ContinueToActionFlow(() => done(FacebookAppHelper.IsInitialized))))
            throw new InvalidOperationException("The social network didn't start");
    }

    public Task<FBBridgeLoginResponse> LogInWithReadPermissions(IReadOnlyCollection<string> permissions) =>
        Answer<FBBridgeLoginResponse>(done => FacebookAppHelper.LogIn(permissions, done));

    public Task<FBPermissionsResponseView> FetchUserPermissions() =>
        Answer<FBPermissionsResponseView>(FacebookAppHelper.FetchUserPermissions);
    public void LogOut() => FacebookAppHelper.LogOut();

    /// <summary>
    /// Turns one callback into a task. SetResult throws when called twice, so ask must answer once;
    /// without an answer the await never ends.
    /// </summary>
    static Task<TAnswer> Answer<TAnswer>(Action<Action<TAnswer>> ask)
    {
        var answer = new TaskCompletionSource<TAnswer>();
        ask(answer.SetResult);
        return answer.Task;
    }
}

/// <summary>The account sign-in of the test network. A silent sign-in takes who signed in last.</summary>
sealed class TestAccountService : IGoogleService
{
    const string UserKey = "test_account_user";

    public bool IsConfigured => true;

    public void Configure(string webClientId, bool forceTokenRefresh) { }
    public void SignOut() => PlayerPrefsUtils.DeleteKey(UserKey);

    public async Task<GoogleUser> SignIn(bool silently)
    {
        var picked = new TaskCompletionSource<TestPerson?>();
        if (silently) picked.SetResult(TestPerson.Find(PlayerPrefsUtils.GetValue(UserKey, "")));
        else TestNetworkDialog.PickUser(picked.SetResult);
        // A dialog left without a pick and a silent search that finds nobody both give null, and
        // end as a cancellation before anything is stored.
        var user = await picked.Task ?? throw new OperationCanceledException();
        PlayerPrefsUtils.SetValue(UserKey, user.Id);
        return new(user.Id, user.Token, user.Name);
    }
}
