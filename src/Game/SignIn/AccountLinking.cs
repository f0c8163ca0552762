namespace Tarvo.Game.SignIn;

/// <summary>Lets the player sign in to the same account in one more way.</summary>
public sealed class AccountLinkingRequest(LOGIN_TYPES accountType, IAuthenticator authenticator)
    : AbstractSFSZoneRequest(ServerZoneCmds.LINK_ACCOUNT)
{
    // Read now, from the person who has agreed: by the time the request goes out, somebody else may use the same service.
    readonly string token = authenticator.AccessToken;
    readonly SFSObject? details = authenticator.Details;

    public override SFSObject Params
    {
        get
        {
            var o = new SFSObject().PutInt("accountType", (int)accountType).PutText("accessToken", token);
            if (details != null) o.PutObject("details", details);
            return o;
        }
    }

    /// <summary>The connection may break while the service asks its questions.</summary>
    public override bool IsPersonal => true;
    public override bool MustArrive => true;
    public override bool IsHarmlessTwice => true;

    /// <summary>Without an id, so that the server answers a repeated request again. Linking twice changes nothing.</summary>
    public override SFSRequest ToBaseRequest() => new SFSRequest.Extension(CMD, Params);
}

public sealed class AccountLinkingResponse(SFSObject o) : ServerResponse
{
    public readonly ACCOUNT_LINK_RESULT LinkResult = o.Known("linkResult", ACCOUNT_LINK_RESULT.ERROR);
    public readonly LOGIN_TYPES AccountType = (LOGIN_TYPES)o.Int("accountType");

    // When the other way already leads to an account: what both accounts have.
    public readonly LinkProfile? CurrentProfile = o.Object("currentProfile") is { } profile ? new(profile) : null;
    public readonly LinkProfile? AlreadyLinkedProfile = o.Object("alreadyLinkedProfile") is { } profile ? new(profile) : null;
    public readonly string? RefreshToken = o.Text("refreshToken");
}

/// <summary>One game account as the linking screens show it.</summary>
public sealed class LinkProfile(SFSObject o)
{
    public readonly int TarvoId = UserUtils.TarvoId(o.Int("uid", 0));
    public readonly long Chip = o.Long("chip", 0);
    public readonly long TarvoMoney = o.Long("tarvoMoney", 0);
    public readonly string ProfilePhoto = o.Text("profilePhoto", "");
    public readonly string FirstName = o.Text("firstName", "");
}
