using System.Text.Json;

namespace Tarvo.Engine;

/// <summary>Text by key. With a file, a change is on disk when the call returns.</summary>
public sealed class KeyValueStore
{
    readonly string? file;
    readonly Lock access = new();
    readonly Dictionary<string, string> values = [];

    /// <summary>Without a file, the values live as long as the store.</summary>
    public KeyValueStore(string? file = null)
    {
        this.file = file;
        if (File.Exists(file)) values = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(file))!;
    }

    public IReadOnlyList<string> Keys { get { lock (access) return [.. values.Keys]; } }

    public bool Has(string key) { lock (access) return values.ContainsKey(key); }

    public string? Get(string key) { lock (access) return values.GetValueOrDefault(key); }

    public void Set(string key, string value)
    {
        lock (access)
        {
            if (values.TryGetValue(key, out var former) && former == value) return;
            values[key] = value;
            Save();
        }
    }

    public void Remove(string key)
    {
        lock (access)
            if (values.Remove(key)) Save();
    }

    void Save()
    {
        if (file == null) return;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        File.WriteAllBytes(file + ".new", JsonSerializer.SerializeToUtf8Bytes(values));
        File.Move(file + ".new", file, overwrite: true);
    }
}
