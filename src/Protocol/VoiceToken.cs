using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Tarvo.Protocol;

/// <summary>Shows the voice relay that a client knows its key. It holds briefly, for one account and one channel or the login.</summary>
public static class VoiceToken
{
    /// <summary>Ends the text of a refusal that no second try would change.</summary>
    public const string FinalRefusal = "(5031)";

    /// <param name="channel">Empty for the login.</param>
    /// <param name="expiry">Milliseconds since 1970, by the server's clock.</param>
    public static string Make(string key, string account, string channel, long expiry)
    {
        var signature = HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes($"{account}\n{channel}\n{expiry}"));
        return $"{expiry}.{Convert.ToHexStringLower(signature)}";
    }

    public static bool IsValid(string? token, string key, string account, string channel, long now) =>
        key != "" && token?.Split('.') is [var time, _] && long.TryParse(time, CultureInfo.InvariantCulture, out var expiry)
        && expiry >= now && CryptographicOperations.FixedTimeEquals(
            Encoding.UTF8.GetBytes(token), Encoding.UTF8.GetBytes(Make(key, account, channel, expiry)));
}
