/*
 * Offers logins to link and hides itself once a link succeeds. The first show and a later return
 * both hand their Args to Offer, which works on the views that Build has made.
 */
using Tarvo.Game.SignIn;

namespace Tarvo.Game.Account.Screens;

/// <summary>Lets the player add a further way of signing in to this account.</summary>
[Menu(Menus.AccountLinking)]
public sealed partial class AccountLinkingMenu : BaseOfMenu
{
    public override void ReturnPreviousMenu()
    {
        AnalyticFactory.AccountLinkingEvent("closed");
        base.ReturnPreviousMenu();
    }

    protected override void OnBeforeShow(object? param)
    {
        Offer(Expect<Args>(param, "Param must be Args").ExcludeLoginTypes);
        Listen(SignInChannels.OnAccountLinkResponse, OnLinkResponse);
    }

    protected override void OnShowAgain(object? param) => Offer(Expect<Args>(param).ExcludeLoginTypes);

    protected override void OnAfterHide() => AutoLbClose(false);

    void Offer(LOGIN_TYPES[] excluded)
    {
        foreach (var button in buttons)
            button.Object.SetActive(LoginHelper.Instance.IsOffered(button.LinkType) && !excluded.Contains(button.LinkType));
        // Reads what the loop above has just set, so it must come after it: with both buttons
        // hidden, the pitch says that there is no service.
        pitch.Words = T(buttons.Any(button => button.Object.ActiveSelf) ? "ACCOUNT_LINKING.WHY" : "ACCOUNT_LINKING.NO_SERVICE");
        // Doesn't look at the excluded types: a menu that leaves out Facebook can still show the
        // invitation.
        invite.Object.SetActive(Account.IsLinkedFacebook && LoginHelper.Instance.IsOffered(LOGIN_TYPES.FACEBOOK));
    }

    void OnLinkResponse(AccountLinkingResponse e)
    {
        // The button celebrates while the window leaves.
        if (e.LinkResult == ACCOUNT_LINK_RESULT.SUCCESS) Engine.Post(() => Hide());
    }
}
