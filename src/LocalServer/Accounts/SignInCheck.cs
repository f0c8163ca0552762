/*
 * Decides whether a sign-in request becomes a player or a refusal that the client can read. The
 * check runs from cheap to costly: the operator's wishes, the hash of the request, the login
 * itself, then ban, room and the limit on new guests. The first that fails ends it, and an account
 * is made only after all have passed. Of the pair that comes back exactly one is set.
 */
using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Tarvo.LocalServer.Accounts;

/// <summary>Why a sign-in was refused: a code and the parameters of its text.</summary>
public sealed record Refusal(SFS_ERROR_CODES Code, params string[] Parameters)
{
    /// <summary>For the log.</summary>
    public string Reason { get; init; } = $"{Code}";

    public static Refusal Banned(TimeSpan left) => new(SFS_ERROR_CODES.USER_IS_BANNED, $"{(long)left.TotalMilliseconds}");
    public static Refusal ServerFull => new(SFS_ERROR_CODES.SERVER_IS_FULL);

    /// <summary>For what the platform has no code of its own.</summary>
    public static Refusal Generic(LOGIN_ERRORS error)
    {
        // The doubled dollar keeps single braces as JSON and fills in only the double ones: an
        // error numbered 7 becomes {"errorCode":7} before the Base64.
        var parameter = Convert.ToBase64String(Encoding.UTF8.GetBytes($$"""{"errorCode":{{(int)error}}}"""));
        return new(SFS_ERROR_CODES.GENERIC_ERROR, parameter) { Reason = $"{error}" };
    }
}

/// <summary>Who may come in, and as whom.</summary>
static class SignInCheck
{
    public const int LongestLanguage = 30;

    const int LongestId = 200;

    /// <summary>A player, or the reason why there is none.</summary>
    public static (Player? Player, Refusal? Refusal) Check(GameServer server, string token, IPAddress address, SFSObject o)
    {
        if (server.Operator.TakeRefusal() is { } wanted) return (null, wanted);
        if (server.Operator.IsMaintenance) return (null, Refusal.Generic(LOGIN_ERRORS.MAINTANCE));

        var parameters = o.Object("p") ?? new SFSObject();
        var device = parameters.Text("deviceUniqueId") ?? "";
        // The client hashes the same text, so order and format must match on both sides: token,
        // random key, login key, device. The invariant culture keeps the number's form independent
        // of the computer's settings.
        var password = FormattableString.Invariant($"{parameters.Int("randomKey")}{server.Options.LoginKey}{device}");
        if (o.Text("zn") != server.Options.Zone || device.Length is 0 or > LongestId || !IsHash(o.Text("pw"), token + password))
        {
            return (null, Refusal.Generic(LOGIN_ERRORS.BAD_REQUEST) with { Reason = "another zone or login key" });
        }

        // A guest is known by the device id alone: nobody else has it.
        var type = (LOGIN_TYPES)parameters.Int("accountType");
        var user = type == LOGIN_TYPES.GUEST ? new(device) : server.Options.Vouch(type, parameters.Text("fbAccessToken") ?? "");
        if (user == null) return (null, Refusal.Generic(Deactivated(type)));

        var language = parameters.Words("language", LongestLanguage) ?? "";
        var player = server.Players.OfLogin(type, user.Id);
        // Milliseconds left; a ban that has run out gives zero or less and doesn't match.
        if (player != null && server.Clock.Until(player.Profile.BannedUntil) is > 0 and var left)
            return (null, Refusal.Banned(TimeSpan.FromMilliseconds(left)));
        // Somebody whose old connection still stands takes no new place.
        if (player is not { IsOnline: true } && server.Players.People.Count() >= server.Options.MaxPlayers)
            return (null, Refusal.ServerFull);
        if (player == null)
        {
            // Asking also counts the guest, so this comes after the check for room: a full server
            // uses up nobody's allowance. Guests with an account don't get here.
            if (type == LOGIN_TYPES.GUEST && !server.Get<NewGuests>().LetIn(address))
                return (null, Refusal.Generic(LOGIN_ERRORS.SERVER_BUSY));
            player = Welcome(server, type, user, language);
        }
        player.Language = language;
        return (player, null);
    }

    static Player Welcome(GameServer server, LOGIN_TYPES type, ServiceUser user, string language)
    {
        // Introduce replaces only the default photo and a name ending in the player's id, such as
        // "Guest 17" for player 17. Welcome sets both, so it must run first.
        var player = server.Players.Add(isComputer: false);
        server.Get<Linking>().Add(player, type, user.Id);
        server.Get<Account>().Welcome(player, language);
        server.Get<Account>().Introduce(player, user);
        return player;
    }

    static LOGIN_ERRORS Deactivated(LOGIN_TYPES type) => type switch
    {
        LOGIN_TYPES.FACEBOOK => LOGIN_ERRORS.FB_LOGIN_DEACTIVATED,
        LOGIN_TYPES.GOOGLE => LOGIN_ERRORS.GPGS_LOGIN_DEACTIVATED,
        LOGIN_TYPES.APPLE => LOGIN_ERRORS.APPLE_LOGIN_DEACTIVATED,
        _ => LOGIN_ERRORS.BAD_REQUEST,
    };

    /// <summary>
    /// A missing hash counts as empty and fails, since the expected one has 32 characters. Those
    /// are lower-case, so upper-case hex fails too.
    /// </summary>
    static bool IsHash(string? hash, string text) => CryptographicOperations.FixedTimeEquals(
        Encoding.UTF8.GetBytes(hash ?? ""),
        Encoding.UTF8.GetBytes(Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)))));
}
