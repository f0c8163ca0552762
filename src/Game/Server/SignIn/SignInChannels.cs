namespace Tarvo.Game.Server.SignIn;

public static class SignInChannels
{
    public static readonly Channel<BaseOfEvent> AuthFlowStart = new(LocalEventsCmds.AUTH_FLOW_START);
    public static readonly Channel<LoginFlowCompleteView> AuthFlowFinish = new(LocalEventsCmds.AUTH_FLOW_FINISH);
    public static readonly Channel<AccountLinkingResponse> OnAccountLinkResponse = new(ServerZoneCmds.LINK_ACCOUNT_RESPONSE, o => new(o));
}

/// <summary>A sign-in has ended.</summary>
/// <param name="error">None when the player is in.</param>
/// <param name="infoBoxArg">The dialog for the failure, whether it was shown already or not.</param>
public sealed class LoginFlowCompleteView(LOGIN_ERRORS? error = null, InfoBox.Args? infoBoxArg = null) : BaseOfEvent
{
    public readonly LOGIN_ERRORS? Error = error;
    public readonly InfoBox.Args? InfoBoxArg = infoBoxArg;
    public bool IsSuccess => Error == null;
}
