/*
 * Lets the player link one sign-in service, with three looks in a stack of which looks.State picks
 * one. OnEnable sets the state from the account and LoginHelper; later a click, the callback of
 * LinkAccount, the server's answer and the check in OnUpdate move it on. AccountLinkIcon changes
 * how the looks and their surroundings are built and keeps this flow.
 */
using Tarvo.Game.Account.Screens;
using Tarvo.Game.SignIn;

namespace Tarvo.Game.Account;

/// <summary>One sign-in service on the linking screen: a button while it isn't linked, a tick when it is.</summary>
public class AccountLinkButton(LOGIN_TYPES linkType, Icons icon) : BaseTarvoMonoBehaviour
{
    enum Look { NotYetLinked, Loading, Linked }

    StateBy<Look> looks = null!;
    Component linked = null!;

    public LOGIN_TYPES LinkType => linkType;
    protected Icons ServiceIcon => icon;

    protected override Part[] Build()
    {
        // Kept in a field so that OnLinkResponse can animate it.
        linked = LinkedLook();
        looks = new()
        {
            { Look.NotYetLinked, LinkBtn().Named($"Link{linkType}").OnClick(OnLinkBtnClicked).Fill() },
            { Look.Loading, Spinner().AtCenter(0, 0, 48, 48) },
            { Look.Linked, linked.Fill() },
        };
        return [Around(looks.Stack())];
    }

    protected virtual Button LinkBtn() => Button(Plates.Green, T("ACCOUNT_LINKING.LINK"), 28);
    protected virtual Component LinkedLook() => Done(T("ACCOUNT_LINKING.LINKED")).Centered();

    /// <summary>What stands beside the changing part.</summary>
    protected virtual Part Around(Component look) =>
        Row(Icon(icon).Sized(60, 60), Title(T($"LOGIN.{linkType}"), 34).Grow(), look.Sized(240, 76)).Gaps(22, padding: 22).On(Plates.Row);

    protected override void OnEnable()
    {
        Listen(SignInChannels.OnAccountLinkResponse, OnLinkResponse);
        // Each type other than FACEBOOK reads the Play Games flag.
        var isLinked = linkType == LOGIN_TYPES.FACEBOOK ? Account.IsLinkedFacebook : Account.IsLinkedPlayGames;
        // Linked wins over a link in progress.
        looks.State = isLinked ? Look.Linked : LoginHelper.Instance.IsLinking(linkType) ? Look.Loading : Look.NotYetLinked;
    }

    // A mission can start the linking too. If the service then refuses, no event tells this button.
    protected override void OnUpdate()
    {
        if (looks.State == Look.Loading && !LoginHelper.Instance.IsLinking(linkType)) looks.State = Look.NotYetLinked;
    }

    void OnLinkBtnClicked()
    {
        if (LoginHelper.Instance.IsLinkInProgress) return;
        AutoLbClose(true);
        // Set before the call, so that an error reported at once isn't overwritten by Loading.
        looks.State = Look.Loading;
        LoginHelper.Instance.LinkAccount(linkType, error =>
        {
            // No error doesn't mean linked yet: that look waits for OnLinkResponse.
            if (error != null) looks.State = Look.NotYetLinked;
        });
    }

    void OnLinkResponse(AccountLinkingResponse e)
    {
        // Answers for other services arrive on the same channel and must not change this button.
        if (e.AccountType != linkType) return;
        looks.State = e.LinkResult == ACCOUNT_LINK_RESULT.SUCCESS ? Look.Linked : Look.NotYetLinked;
        // An account that was linked before gets its look in OnEnable, without this animation.
        if (e.LinkResult == ACCOUNT_LINK_RESULT.SUCCESS) linked.Rect.PunchScale(new(0.25f), 0.3);
    }
}

/// <summary>The same as an icon. When it is linked, it leads to what the service offers.</summary>
public sealed class AccountLinkIcon(LOGIN_TYPES linkType, Icons icon) : AccountLinkButton(linkType, icon)
{
    public static Image LinkedMark() => Panel(Plates.SwitchOn, Icon(Icons.LinkVariant).Share(0.7f)).AtCorner(-4, -4, 36, 36).Named("Linked");

    protected override Button LinkBtn() => Button(Plates.Blue, ServiceIcon);
    protected override Component LinkedLook() =>
        Button(Plates.Quiet, ServiceIcon).With(LinkedMark()).Named($"Linked{LinkType}").OnClick(AccountLinkingMenu.Open);
    /// <summary>
    /// Drops the row with icon and title, as both buttons carry the icon themselves.
    /// </summary>
    protected override Part Around(Component look) => look.Sized(72, 72);
}
