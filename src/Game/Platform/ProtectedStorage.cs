namespace Tarvo.Game.Platform;

/// <summary>
/// Tokens of sign-in services. They live as long as the game runs: on the disk they would need a key store of the system,
/// and a key beside the file protects nothing. Without them the player signs in to the service again.
/// </summary>
public static class ProtectedStorage
{
    static readonly EngineLocal<Dictionary<string, string>> values = new(() => []);

    public static string? Get(string key) => values.Value.GetValueOrDefault(key);
    public static void Set(string key, string value) => values.Value[key] = value;
    public static void Remove(string key) => values.Value.Remove(key);
}
