using System.Security.Cryptography;
using System.Text;
using Tarvo.Protocol;

namespace Tarvo.LocalServer;

/// <summary>Why a sign-in was refused: a code and the parameters of its text.</summary>
public sealed record Refusal(short Code, params string[] Parameters)
{
    public static Refusal Banned(TimeSpan left) => new(4, $"{(long)left.TotalMilliseconds}");
    public static Refusal ServerFull => new(7);

    /// <summary>One of the numbers of the client's own login errors, such as 106 for a busy server.</summary>
    public static Refusal Generic(int error) =>
        new(28, Convert.ToBase64String(Encoding.UTF8.GetBytes($$"""{"errorCode":{{error}}}""")));
}

/// <summary>Who may come in, and as whom.</summary>
static class SignInCheck
{
    public const int Facebook = 0, Guest = 1, Google = 2, Apple = 3;
    const int Maintenance = 104, BadRequest = 108;
    const int LongestId = 200, LongestLanguage = 30;

    /// <summary>A player, or the reason why there is none.</summary>
    public static (Player? Player, Refusal? Refusal) Check(GameServer server, string token, SFSObject o)
    {
        if (server.Switches.TakeRefusal() is { } wanted) return (null, wanted);
        if (server.Switches.IsMaintenance) return (null, Refusal.Generic(Maintenance));
        if (server.Players.Online.Count(player => !player.IsComputer) >= server.Options.MaxPlayers) return (null, Refusal.ServerFull);

        var parameters = o.Object("p") ?? new SFSObject();
        var device = parameters.Text("deviceUniqueId") ?? "";
        var password = $"{parameters.Int("randomKey")}{server.Options.LoginKey}{device}";
        if (o.Text("zn") != server.Options.Zone || device.Length is 0 or > LongestId || !IsHash(o.Text("pw"), token + password))
        {
            return (null, Refusal.Generic(BadRequest));
        }

        // A guest is known by the device id alone: nobody else has it.
        var type = parameters.Int("accountType");
        var id = type == Guest ? device : server.Options.Vouch(type, parameters.Text("fbAccessToken") ?? "");
        if (id == null) return (null, Refusal.Generic(Deactivated(type)));

        var language = parameters.Words("language", LongestLanguage) ?? "";
        var player = server.Players.OfLogin(type, id) ?? Welcome(server, type, id, language);
        player.Language = language;
        return (player, null);
    }

    static Player Welcome(GameServer server, int type, string id, string language)
    {
        var player = server.Players.Add(isComputer: false);
        server.Players.AddLogin(player, type, id);
        player.Profile.Joined = server.Clock.EpochMs;
        player.Profile.Name = $"{(language == "turkish" ? "Misafir" : "Guest")} {player.Id}";
        player.Profile.Photo = "RESOURCE_Avatars/a1";
        return player;
    }

    static int Deactivated(int accountType) => accountType switch
    {
        Facebook => 114,
        Google => 115,
        Apple => 117,
        _ => BadRequest,
    };

    static bool IsHash(string? hash, string text) => CryptographicOperations.FixedTimeEquals(
        Encoding.UTF8.GetBytes(hash ?? ""),
        Encoding.UTF8.GetBytes(Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)))));
}
