using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Tarvo.Game.Platform;

/// <summary>Makes the random ids of an install, and keeps secrets out of files that a player may pass on.</summary>
static partial class Secrets
{
    /// <summary>128 random bits, made at the first call and the same for the whole install.</summary>
    public static string StoredId(string key)
    {
        var id = PlayerPrefsUtils.GetValue(key, "");
        if (id == "") PlayerPrefsUtils.SetValue(key, id = RandomNumberGenerator.GetHexString(32, lowercase: true));
        return id;
    }

    /// <summary>Tells two secrets apart without giving them away.</summary>
    public static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)), 0, 8);

    /// <summary>Removes the value of every key with "token" or "password" in its name, and the device id, which is a guest's password.</summary>
    public static string Blank(string text, string deviceId) =>
        KeyAndSecret().Replace(text, "$1***").Replace(deviceId, Hash(deviceId));

    [GeneratedRegex("""((?:token|password)\w*"?[ \t]*[:=][ \t]*)("[^"]*"|[^\s,;&]+)""",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex KeyAndSecret();
}
