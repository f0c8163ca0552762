using Tarvo.Game.SignIn;

namespace Tarvo.Game.Social.Invitations;

/// <summary>The right to see the player's friends on the social network.</summary>
public static class FriendsPermission
{
    /// <summary>A routine that asks the player for it, and tells the server when it is given.</summary>
    public static IEnumerator<Wait> Ask(Action onGranted)
    {
        var asking = LoginHelper.Instance.GetAuthenticator<FacebookAuthenticator>(LOGIN_TYPES.FACEBOOK)!
            .GetNewPermissions(GameManager.Account!.LinkedFacebookId, [FacebookAppHelper.FriendsPermission]);
        yield return Wait.For(asking);
        if (asking.Result.IsGranted(FacebookAppHelper.FriendsPermission))
        {
            onGranted();
            if (FacebookAppHelper.Session is { } session) new FBFriendPermissionGrantedRequest(session.AccessToken).Send();
        }
        else if (asking.Result.Error == "USER_NOT_SAME_WITH_EXPECTED")
            MenuManager.ShowInfoBox(InfoBox.Say("ACCOUNTS_LINKED_ALREADY_MESSAGE_TITLE", "ACCOUNTS_LINKED_ALREADY_MESSAGE"));
    }
}
