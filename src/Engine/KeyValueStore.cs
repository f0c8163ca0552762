using System.Text.Json;

namespace Tarvo.Engine;

/// <summary>
/// Text by key. Its file has a line for each change, the last one of a key counts: a write costs the same however much is stored,
/// stands in the file when the call returns, and one that is cut short harms no other. While the disk refuses, values only live in memory.
/// What a damaged file has lost is taken from an older copy beside it. If nothing can be read of either, both are set aside.
/// </summary>
public sealed class KeyValueStore
{
    /// <summary>Lines that count no more, above which the file is written anew.</summary>
    const int MostOldLines = 1000;

    readonly string? file;
    readonly string copy;
    readonly Lock access = new();
    readonly Dictionary<string, string> values;
    readonly HashSet<string> unsaved = [];
    int lines;

    /// <summary>Without a file, the values live as long as the store.</summary>
    public KeyValueStore(string? file = null)
    {
        this.file = file;
        copy = file + ".copy";
        values = [];
        if (file == null) return;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            values = Read();
            IsLost = values.Count == 0 && File.Exists(file) && File.Exists(copy) && !File.ReadLines(file).Any(line => Parse(line) != null);
            if (!IsLost) return;
            SetAside(file);
            SetAside(copy);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The file may be readable again at the next start, so nothing is added to it.
            this.file = null;
            IsUnreadable = true;
        }
    }

    /// <summary>Whether the file can't be read, or its folder can't be had. The store then begins empty and keeps nothing.</summary>
    public bool IsUnreadable { get; }

    /// <summary>Whether all that was stored is lost, and the store begins anew.</summary>
    public bool IsLost { get; }

    /// <summary>Told why a change isn't on the disk. It is written with the next one.</summary>
    public event Action<Exception>? Failed;

    /// <summary>All keys that have a value now.</summary>
    public IReadOnlyList<string> Keys { get { lock (access) return [.. values.Keys]; } }

    /// <summary>Whether there is a value, if an empty one.</summary>
    public bool Has(string key) { lock (access) return values.ContainsKey(key); }

    /// <summary>The value, or null.</summary>
    public string? Get(string key) { lock (access) return values.GetValueOrDefault(key); }

    /// <summary>Whether the current value is on the disk. True also in a store that was made without a file.</summary>
    public bool IsSaved(string key) { lock (access) return !IsUnreadable && !unsaved.Contains(key); }

    /// <summary>Keeps a value in place of the former one.</summary>
    public void Set(string key, string value)
    {
        lock (access)
        {
            if (values.TryGetValue(key, out var former) && former == value) return;
            values[key] = value;
            Save(key);
        }
    }

    /// <summary>Forgets a value, also on the disk.</summary>
    public void Remove(string key)
    {
        lock (access)
        {
            if (values.Remove(key)) Save(key, isErased: true);
        }
    }

    /// <param name="isErased">Whether the former value may not stay in the file.</param>
    void Save(string key, bool isErased = false)
    {
        if (file == null) return;
        unsaved.Add(key);
        try
        {
            foreach (var due in unsaved) Append(values.TryGetValue(due, out var value) ? [due, value] : [due]);
            unsaved.Clear();
            if (isErased || lines > values.Count + MostOldLines) Rewrite();
            else if (!File.Exists(copy)) File.Copy(file, copy);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Failed?.Invoke(e);
        }
    }

    void Append(string[] line)
    {
        using var stream = PrivateFile.Open(file!, FileMode.Append);
        // The line break comes first, so that a line that was cut short does not swallow the next one.
        stream.Write([(byte)'\n', .. JsonSerializer.SerializeToUtf8Bytes(line)]);
        lines++;
    }

    /// <summary>
    /// Puts a new file in the old one's place, once it is safe on the disk.
    /// Another program may have added to the old one: its lines are kept.
    /// </summary>
    void Rewrite()
    {
        var kept = Read();
        var next = file + ".new";
        using (var stream = PrivateFile.Open(next, FileMode.Create))
        {
            foreach (var (key, value) in kept)
            {
                stream.WriteByte((byte)'\n');
                JsonSerializer.Serialize(stream, new[] { key, value });
            }
            stream.Flush(flushToDisk: true);
        }
        File.Copy(next, copy, overwrite: true);
        File.Move(next, file!, overwrite: true);
        lines = kept.Count;
    }

    Dictionary<string, string> Read()
    {
        var found = new Dictionary<string, string>();
        foreach (var source in new[] { copy, file! }.Where(File.Exists))
        {
            lines = 0;
            foreach (var line in File.ReadLines(source))
            {
                if (line.Length == 0) continue;
                lines++;
                switch (Parse(line))
                {
                    case [var key, var value]: found[key] = value; break;
                    case [var key]: found.Remove(key); break;
                }
            }
        }
        return found;
    }

    /// <summary>Keeps a damaged file for somebody who can mend it.</summary>
    static void SetAside(string file)
    {
        var name = file + ".damaged";
        for (var number = 2; File.Exists(name); number++) name = $"{file}.damaged-{number}";
        File.Move(file, name);
    }

    /// <summary>The parts of a line; nothing for one that was cut short or holds something else.</summary>
    static string[]? Parse(string line)
    {
        try
        {
            // Not the serializer, whose first use would hold up the start.
            using var parts = JsonDocument.Parse(line);
            return [.. parts.RootElement.EnumerateArray().Select(part => part.GetString() ?? throw new JsonException())];
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            return null;
        }
    }
}
