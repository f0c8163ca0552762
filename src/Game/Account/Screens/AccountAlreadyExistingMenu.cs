using Tarvo.Game.SignIn;

namespace Tarvo.Game.Account.Screens;

/// <summary>The login belongs to another account: the player compares the two and may switch. Nothing is merged.</summary>
[Menu(Menus.AlreadyLinked)]
public sealed partial class AccountAlreadyExistingMenu : BaseOfMenu
{
    LOGIN_TYPES linkType;

    // A player who keeps this account may want to link another login, and the service only asks for one after a sign-out.
    public override void ReturnPreviousMenu()
    {
        LoginHelper.Instance.GetAuthenticator<IAuthenticator>(linkType)?.Logout();
        base.ReturnPreviousMenu();
    }

    protected override void OnBeforeShow(object? param)
    {
        var answer = Expect<AccountLinkingResponse>(param);
        linkType = answer.AccountType;
        explanation.Words = T("ALREADY_LINKED.MESSAGE", T($"LOGIN.{linkType}"));
        current.SetModel(answer.CurrentProfile);
        alreadyLinked.SetModel(answer.AlreadyLinkedProfile);
    }

    void OnAccessBtnClicked() => LoginHelper.Instance.LoginWithLoginMenu(linkType);
}
