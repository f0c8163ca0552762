namespace Tarvo.Game.SignIn;

/// <summary>The device id is all that a guest has.</summary>
public sealed class GuestAuthenticator : IAuthenticator
{
    public string UserName => NativeUtilsFactory.DeviceUniqueIdentifier;
    public string AccessToken => "";
    public SFSObject? Details => null;
    public string? RefreshToken { set { } }

    public Task<LOGIN_ERRORS?> Login(bool grantAllPermission) => Task.FromResult<LOGIN_ERRORS?>(null);
    public void Logout() { }
}
