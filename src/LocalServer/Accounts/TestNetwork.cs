using System.Text.Json;

namespace Tarvo.LocalServer.Accounts;

/// <summary>The made-up social network of "assets/TestNetwork.json", for trying out linking and invitations on one computer.</summary>
public static class TestNetwork
{
    const string Prefix = "local:";

    static readonly Lazy<Dictionary<string, string>> people = new(() => Names(new()));

    sealed record Person(string Id, string Name);

    /// <summary>For <see cref="ServerOptions.Vouch"/>. Anybody can make such a token: never use this where strangers can connect.</summary>
    public static ServiceUser? Vouch(LOGIN_TYPES type, string token)
    {
        if (type is not (LOGIN_TYPES.FACEBOOK or LOGIN_TYPES.GOOGLE) || !token.StartsWith(Prefix, StringComparison.Ordinal)
            || !ushort.TryParse(token[Prefix.Length..], out var id)) return null;
        var name = people.Value.GetValueOrDefault($"{id}", "");
        return new($"{id}", name, ComputerPlayers.PhotoOf(name.Split(' ')[0]));
    }

    /// <summary>The names of its people, by id.</summary>
    internal static Dictionary<string, string> Names(ServerOptions options)
    {
        var file = Path.Combine(options.AssetsFolder, "TestNetwork.json");
        var people = File.Exists(file) ? JsonSerializer.Deserialize<Person[]>(File.ReadAllBytes(file), JsonSerializerOptions.Web) : null;
        return (people ?? []).ToDictionary(person => person.Id, person => person.Name);
    }
}
