namespace Tarvo.Game.Server.Connection;

/// <summary>The steps of a sign-in.</summary>
public enum LoginStates
{
    InternetCheck = 1, AuthenticatorLogin, ServerStatus, Connecting, LoggingIn, FetchingAccount, Connected,
}

/// <summary>A connection has reached the next step of the sign-in.</summary>
/// <param name="response">What the server answered, if it was an answer that brought the step.</param>
public sealed class ServerStateChangedViewModel(SFS_TYPE sfsType, LoginStates loginState, ServerResponse? response = null) : BaseOfEvent
{
    public readonly SFS_TYPE SfsType = sfsType;
    public readonly LoginStates LoginState = loginState;
    public readonly ServerResponse? Response = response;
}
