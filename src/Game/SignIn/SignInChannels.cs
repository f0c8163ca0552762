/*
 * Holds the shared channels for the start and finish of a sign-in and for account-link answers;
 * the last one builds its payload from what it receives.
 */
namespace Tarvo.Game.SignIn;

public static class SignInChannels
{
    public static readonly Channel<BaseOfEvent> AuthFlowStart = new(LocalEventsCmds.AUTH_FLOW_START);
    public static readonly Channel<LoginFlowCompleteView> AuthFlowFinish = new(LocalEventsCmds.AUTH_FLOW_FINISH);
    public static readonly Channel<AccountLinkingResponse> OnAccountLinkResponse = new(ServerZoneCmds.LINK_ACCOUNT_RESPONSE, o => new(o));
}
