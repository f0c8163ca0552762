using Tarvo.Game.SignIn;

namespace Tarvo.Game.Account.Screens;

/// <summary>One sign-in service on the linking screen: a button while it isn't linked, a tick when it is.</summary>
public sealed class AccountLinkButton(LOGIN_TYPES linkType, Icons icon) : BaseTarvoMonoBehaviour
{
    enum Look { NotYetLinked, Loading, Linked }

    StateBy<Look> looks = null!;
    Pair linked = null!;

    public LOGIN_TYPES LinkType => linkType;

    protected override Part[] Build()
    {
        var link = Button(Plates.Green, T("ACCOUNT_LINKING.LINK"), 28).Named($"Link{linkType}").OnClick(OnLinkBtnClicked);
        linked = Done(T("ACCOUNT_LINKING.LINKED")).Centered();
        looks = new()
        {
            { Look.NotYetLinked, link.Fill() },
            { Look.Loading, Spinner().AtCenter(0, 0, 48, 48) },
            { Look.Linked, linked.Fill() },
        };
        return
        [
            Row(Icon(icon).Sized(60, 60), Title(T($"LOGIN.{linkType}"), 34).Grow(), looks.Stack().Sized(240, 76))
                .Gaps(22, padding: 22).On(Plates.Row),
        ];
    }

    protected override void OnEnable()
    {
        Listen(SignInChannels.OnAccountLinkResponse, OnLinkResponse);
        var isLinked = linkType == LOGIN_TYPES.FACEBOOK ? Account.IsLinkedFacebook : Account.IsLinkedPlayGames;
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
        looks.State = Look.Loading;
        LoginHelper.Instance.LinkAccount(linkType, error =>
        {
            if (error != null) looks.State = Look.NotYetLinked;
        });
    }

    void OnLinkResponse(AccountLinkingResponse e)
    {
        if (e.AccountType != linkType) return;
        looks.State = e.LinkResult == ACCOUNT_LINK_RESULT.SUCCESS ? Look.Linked : Look.NotYetLinked;
        if (e.LinkResult == ACCOUNT_LINK_RESULT.SUCCESS) linked.Rect.PunchScale(new(0.25f), 0.3);
    }
}
