/*
 * Offers one step at a time, chosen by UpdateState from the linked accounts and the Facebook
 * session. It runs in OnEnable, when LINKED_ACCOUNTS changes, and as the callback of the
 * permission step. If the permission is not known yet, it shows the spinner and fetches it, and
 * ShowPermission replaces the spinner once the answer is there.
 */
using Tarvo.Game.Account.Screens;
using Tarvo.Game.SignIn;
using Tarvo.Game.Social.Invitations;

namespace Tarvo.Game.Lobby.Buddies;

/// <summary>The next step towards friends of the social network: link the account, allow the list of friends, invite them.</summary>
sealed class BuddyNetworkButton : BaseTarvoMonoBehaviour
{
    /// <summary>
    /// The order matches the views given to btnStateUpdater in Build, from the spinner to the
    /// invitation.
    /// </summary>
    enum BTN_STATES { LOADING, LINK_ACCOUNT, NEED_PERMISSION, INVITE }

    UIUpdaterByState btnStateUpdater = null!;

    public static bool IsOffered => LoginHelper.Instance.IsOffered(LOGIN_TYPES.FACEBOOK);

    protected override Part[] Build()
    {
        btnStateUpdater = new(
            Spinner().AtCenter(0, 0, 48, 48),
            Step("LOBBY.LINK_ACCOUNT", AccountLinkingMenu.Open),
            Step("LOBBY.FIND_FRIENDS", () => StartRoutine(FriendsPermission.Ask(UpdateState))),
            Step("LOBBY.INVITE_FRIENDS", OnInviteBtnClicked));
        return [btnStateUpdater.Stack().Fill()];
    }

    protected override void OnEnable()
    {
        this.ListenToVariables(UpdateState, UserVariableNames.LINKED_ACCOUNTS);
        UpdateState();
    }

    static Button Step(string key, Action action) => Button(Plates.Blue, Icons.Facebook, T(key), 24).Fill().OnClick(action);

    void UpdateState()
    {
        // The checks go from the first step to the last. With only another platform linked and no
        // Facebook session the result is LINK_ACCOUNT; with Facebook linked but no session it is
        // NEED_PERMISSION.
        if (!Account.IsLinkedAnySocialPlatform) btnStateUpdater.SetState(BTN_STATES.LINK_ACCOUNT);
        else if (!FacebookAppHelper.IsLoggedIn)
            btnStateUpdater.SetState(Account.IsLinkedFacebook ? BTN_STATES.NEED_PERMISSION : BTN_STATES.LINK_ACCOUNT);
        else if (FacebookAppHelper.FriendsPermissionGranted is { } isGranted) ShowPermission(isGranted);
        else
        {
            // Null in FriendsPermissionGranted means not known, which differs from false: false
            // goes straight to NEED_PERMISSION without a fetch.
            btnStateUpdater.SetState(BTN_STATES.LOADING);
            FacebookAppHelper.FetchUserPermissions(answer => ShowPermission(answer.IsGranted(FacebookAppHelper.FriendsPermission)));
        }
    }

    void ShowPermission(bool isGranted) => btnStateUpdater.SetState(isGranted ? BTN_STATES.INVITE : BTN_STATES.NEED_PERMISSION);

    // The names of the keys are crossed: the text of "TITLE" is the message, and that of "MESSAGE" the title.
    static void OnInviteBtnClicked()
    {
        var app = Localization.GetText("APP_NAME");
        // The result of the invitation is not used, so the button stays at INVITE.
        FacebookAppHelper.AppRequest(new(
            Localization.GetText("FACEBOOK_APP_REQUEST.TITLE", app.ToUpperInvariant()),
            Title: Localization.GetText("FACEBOOK_APP_REQUEST.MESSAGE", app.ToLowerInvariant())), _ => { });
    }
}
