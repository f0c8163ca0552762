using Tarvo.Game.Account.Screens;
using Tarvo.Game.SignIn;
using Tarvo.Game.Social.Invitations;

namespace Tarvo.Game.Social.Pages;

// The line above the list that says what is missing, and the friends of the social network.
partial class BuddyListMenu
{
    enum Info { None, Editing, ListFull, NeedsPermission, RequestsOff, MessagesOff, NotLinked, OnlyBots }

    bool checkPermissionInProgress;
    string? refreshedFor; // the account that has used its refresh

    /// <summary>Without a social network, every step that needs one counts as done.</summary>
    static bool HasNetwork => LoginHelper.Instance.IsOffered(LOGIN_TYPES.FACEBOOK);

    /// <summary>None until the network has said.</summary>
    static bool? SeesFriends => !HasNetwork ? true : FacebookAppHelper.IsLoggedIn ? FacebookAppHelper.FriendsPermissionGranted : false;

    Info CurrentInfo =>
        state is ListState.NotLinked or ListState.Loading ? Info.None :
        HasNetwork && !Account.IsLinkedFacebook ? Info.NotLinked :
        EditEnable ? Info.Editing :
        Account.IsBuddyListFull ? Info.ListFull :
        SeesFriends == null ? Info.None :
        SeesFriends == false ? Info.NeedsPermission :
        !UserAppSettings.BuddyRequest ? Info.RequestsOff :
        !UserAppSettings.BuddyMessage ? Info.MessagesOff :
        state == ListState.List && requests.Count == 0 && Account.Buddies.All(buddy => buddy.IsNpc) ? Info.OnlyBots : Info.None;

    static void OnLinkFacebookBtnClicked() =>
        MenuManager.NavigateTo(Menus.AccountLinking, new AccountLinkingMenu.Args(LOGIN_TYPES.GOOGLE, LOGIN_TYPES.APPLE));

    void UpdateInfo()
    {
        ShowInfo(CurrentInfo);
        refreshBtn.Object.SetActive(HasNetwork && Account.IsLinkedFacebook && state is ListState.List or ListState.Empty);
        refreshBtn.Interactable = refreshedFor != Account.DbIdAsString && SeesFriends == true && !Account.IsBuddyListFull;
        if (SeesFriends != null || checkPermissionInProgress) return;
        checkPermissionInProgress = true;
        FacebookAppHelper.FetchUserPermissions(answer =>
        {
            if (answer.IsSuccess && IsOnScreen) UpdateInfo();
            checkPermissionInProgress = false;
        });
    }

    /// <summary>The list below makes room for a line, and takes it back.</summary>
    void ShowInfo(Info info)
    {
        infoUpdater.SetState(info);
        Tween.KillAll(infoRoom.Rect);
        infoRoom.Rect.HeightTo(info == Info.None ? 0 : InfoHeight, 0.3);
    }

    void OnRefreshBtnClicked()
    {
        refreshedFor = Account.DbIdAsString;
        UpdateInfo();
        new RefreshBuddiesRequest().Send();
    }

    void OnGiveFBPermissionBtnClicked() => StartRoutine(FriendsPermission.Ask(UpdateInfo));
}
