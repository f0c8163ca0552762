namespace Tarvo.Game.Foundation.Enums;

/// <summary>The steps of a sign-in.</summary>
public enum LoginStates
{
    InternetCheck = 1, AuthenticatorLogin, ServerStatus, Connecting, LoggingIn, FetchingAccount, Connected,
}

/// <summary>The connection that a request or answer belongs to.</summary>
public enum SFS_TYPE { LOBBY, GAME }

/// <summary>The apps that share this client.</summary>
public enum TARVO_APP { BATAK = 1, VURI101, OKEY, PISTI, TARVO, SPADES }
