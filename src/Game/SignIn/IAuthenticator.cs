namespace Tarvo.Game.SignIn;

/// <summary>Signs the player in to one outside service, and then says what the game server needs to believe it.</summary>
public interface IAuthenticator
{
    string UserName { get; }
    string AccessToken { get; }
    SFSObject? Details { get; }

    /// <summary>What the game server hands back, to make the next sign-in easier.</summary>
    string? RefreshToken { set; }

    /// <summary>None when it worked.</summary>
    /// <param name="grantAllPermission">Whether the player may be asked for permissions that are missing.</param>
    Task<LOGIN_ERRORS?> Login(bool grantAllPermission);
    void Logout();
}
