namespace Tarvo.Game.SignIn;

// Lets the player sign in to the same account in another way too.
partial class LoginHelper
{
    LOGIN_TYPES? linkInProgress;
    AccountLinkingRequest? lastLinkRequest;

    public bool IsLinkInProgress => linkInProgress != null;

    public bool IsLinking(LOGIN_TYPES linkType) => linkInProgress == linkType;

    /// <summary>Which of two linked ways is remembered: the higher one.</summary>
    public static int GetLoginPriority(LOGIN_TYPES loginType) => loginType switch
    {
        LOGIN_TYPES.FACEBOOK => 3,
        LOGIN_TYPES.GOOGLE => 2,
        LOGIN_TYPES.APPLE => 1,
        _ => 0,
    };

    /// <summary>Lets the player also sign in like this. The callback gets what went wrong with the outside service, if anything.</summary>
    public async void LinkAccount(LOGIN_TYPES linkType, Action<LOGIN_ERRORS?>? onComplete)
    {
        if (linkInProgress != null) return;
        (linkInProgress, lastLinkRequest) = (linkType, null);
        AnalyticFactory.AccountLinkingEvent($"{linkType}");
        var error = await LoginToService(linkType, grantAllPermission: true);
        if (error is { } code)
        {
            // Not after a lost connection: the player may just be reading the question whether to try again.
            if (linkInProgress == linkType) MenuManager.ShowInfoBox(GetInfoBoxArgs(new(code)));
            linkInProgress = null;
        }
        else SendLinkRequest(linkType);
        onComplete?.Invoke(error);
    }

    /// <summary>
    /// A server that never answers counts as an error, or nothing could be linked until the next sign-in. On a hung line the link can
    /// still succeed.
    /// </summary>
    void SendLinkRequest(LOGIN_TYPES linkType)
    {
        var request = lastLinkRequest = new(linkType, authenticators[linkType]);
        request.Send();
        ServiceHost.After(ConnectionManager.LongestSilence, () =>
        {
            if (lastLinkRequest == request && IsLinking(linkType))
                SignInChannels.OnAccountLinkResponse.Execute(new(new SFSObject().PutInt("accountType", (int)linkType)));
        });
    }

    void OnAccountLinking(AccountLinkingResponse e)
    {
        if (e.LinkResult != ACCOUNT_LINK_RESULT.ERROR && authenticators.TryGetValue(e.AccountType, out var authenticator))
        {
            authenticator.RefreshToken = e.RefreshToken;
            var isBetter = GetLoginPriority(LastAuthenticationType) < GetLoginPriority(e.AccountType);
            if (e.LinkResult == ACCOUNT_LINK_RESULT.SUCCESS && isBetter) LastAuthenticationType = lastLoginAttempt = e.AccountType;
        }
        if (e.LinkResult == ACCOUNT_LINK_RESULT.SUCCESS)
            InGameNotification.AddWithLocalizationUnique("ACCOUNT_LINKING.SUCCESS", SOUNDS.UNLOCK, NotificationIconType.Regular);
        if (IsLinking(e.AccountType)) linkInProgress = null;
        // Opened from here, as the request may have waited for a connection, and then no screen waits for the answer.
        if (e.LinkResult == ACCOUNT_LINK_RESULT.ALREADY_LINKED) MenuManager.NavigateTo(Menus.AlreadyLinked, e);
        if (e.LinkResult == ACCOUNT_LINK_RESULT.ERROR)
            MenuManager.ShowInfoBox(Small(InfoBox.Say("ACCOUNT_LINK_FAILED_TITLE", "ACCOUNT_LINK_FAILED")));
    }
}
