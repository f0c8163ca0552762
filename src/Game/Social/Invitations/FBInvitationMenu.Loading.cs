/*
 * Fetches the friends who can be invited, page by page, and moves the menu between its states on
 * the way. Load asks for a login, shows the friends already held, or checks the permission and
 * then queries the first page. Each page that arrives is merged into facebookFriends, and
 * ShowAndLoadMore shows the result and queries the next page until none is left. If the menu is
 * inactive by then, the chain stops, and the next Load takes it up again.
 */
using System.Text.Json;
using Tarvo.Game.Account.Screens;
using Tarvo.Game.Platform.Social;

namespace Tarvo.Game.Social.Invitations;

partial class FBInvitationMenu
{
    const int FriendsOnAPage = 1000;

    /// <summary>Kept from one showing to the next.</summary>
    FacebookFriendsViewModel? facebookFriends;
    /// <summary>
    /// True while a page is on its way, so that reopening the menu starts no second query beside
    /// it.
    /// </summary>
    bool isQueryContinue;

    void Load()
    {
        // The friends belong to one user of the network; after a change of user they are dropped
        // and fetched anew.
        if (facebookFriends?.UserId != FacebookAppHelper.Session?.UserId) facebookFriends = null;
        if (!FacebookAppHelper.IsLoggedIn) states.State = UI_STATES.NEED_FB_LOGIN;
        else if (facebookFriends != null) ShowAndLoadMore();
        else
        {
            states.State = UI_STATES.LOADING;
            FacebookAppHelper.FetchUserPermissions(OnPermissions);
        }
    }

    void OnPermissions(FBPermissionsResponseView permissions)
    {
        if (!permissions.IsSuccess) states.State = UI_STATES.CONNECTION_ERROR;
        else if (permissions.IsGranted(FacebookAppHelper.FriendsPermission)) RunInviteFriendQuery(after: null);
        else states.State = UI_STATES.NEED_FB_PERMISSION;
    }

    void ShowAndLoadMore()
    {
        // Showing comes first, so the player can already choose among the first 1000 while the
        // next page loads.
        ShowFriends();
        if (facebookFriends is { IsNextPageAvaiable: true, Next: var next }) RunInviteFriendQuery(next);
    }

    void RunInviteFriendQuery(string? after)
    {
        if (isQueryContinue) return;
        isQueryContinue = true;
        Dictionary<string, string> form = new()
        {
            ["limit"] = $"{FriendsOnAPage}",
            ["fields"] = "picture.width(75).height(75),first_name,name",
        };
        if (after != null) form["after"] = after;
        FacebookAppHelper.API("me/invitable_friends", HttpMethod.Get, OnFriendsPage, form);
    }

    void OnFriendsPage(FBBridgeBaseOfResponse answer)
    {
        // Has to be cleared before ShowAndLoadMore below, whose query for the next page would
        // otherwise be turned away.
        isQueryContinue = false;
        if (ReadPage(answer) is not { } page)
        {
            // Only a failed first page shows the error. When a later one fails, the friends loaded
            // so far stay usable.
            if (facebookFriends == null) states.State = UI_STATES.CONNECTION_ERROR;
            return;
        }
        if (facebookFriends == null) facebookFriends = page;
        else facebookFriends.PushFriendList(page);
        if (Object.ActiveInHierarchy) ShowAndLoadMore();
    }

    /// <summary>
    /// A failed answer and a text that can't be read end alike, with a warning in the log and null.
    /// Exceptions of other types pass through to the caller.
    /// </summary>
    static FacebookFriendsViewModel? ReadPage(FBBridgeBaseOfResponse answer)
    {
        var error = answer.Error;
        try
        {
            if (answer.IsSuccess) return new(answer.RawResult, FacebookAppHelper.Session?.UserId ?? "");
        }
        catch (Exception e) when (e is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            error = e.Message;
        }
        Logger.LogWarning($"The friends can't be loaded: {error}");
        return null;
    }

    /// <summary>Signs in to the network as well, if nobody is.</summary>
    void GetFBPermissionBtnClicked()
    {
        if (Account.IsLinkedFacebook) StartRoutine(FriendsPermission.Ask(onGranted: Load));
        else MenuManager.NavigateTo(Menus.AccountLinking, new AccountLinkingMenu.Args(LOGIN_TYPES.GOOGLE));
    }
}
