namespace Tarvo.Game.SignIn;

/// <summary>A sign-in has ended.</summary>
/// <param name="error">None when the player is in.</param>
/// <param name="infoBoxArg">The dialog for the failure, whether it was shown already or not.</param>
public sealed class LoginFlowCompleteView(LOGIN_ERRORS? error = null, InfoBox.Args? infoBoxArg = null) : BaseOfEvent
{
    public readonly LOGIN_ERRORS? Error = error;
    public readonly InfoBox.Args? InfoBoxArg = infoBoxArg;
    public bool IsSuccess => Error == null;
}
