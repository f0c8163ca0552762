using System.Collections.Concurrent;

namespace Tarvo.Engine;

/// <summary>Read-only files of the game by path, from a folder or given in code. What is missing is null.</summary>
public sealed class ResourceStore(string? folder = null)
{
    readonly string root = Path.GetFullPath(folder ?? Path.Combine(AppContext.BaseDirectory, "assets")) + Path.DirectorySeparatorChar;
    readonly ConcurrentDictionary<string, byte[]> added = new();

    /// <summary>Adds a resource; it comes before a file of the same path.</summary>
    public void Add(string path, byte[] content) => added[path] = content;

    /// <summary>The whole content.</summary>
    public byte[]? Bytes(string path)
    {
        if (added.TryGetValue(path, out var content)) return content;
        return FileOf(path) is { } file ? File.ReadAllBytes(file) : null;
    }

    /// <summary>The content as text, which is UTF-8 unless it begins with a mark that says otherwise.</summary>
    public string? Text(string path) => Bytes(path) is { } content ? new StreamReader(new MemoryStream(content)).ReadToEnd() : null;

    /// <summary>The paths of all resources right in a folder.</summary>
    public IReadOnlyList<string> In(string path)
    {
        var folder = Path.GetFullPath(Path.Combine(root, path)) + Path.DirectorySeparatorChar;
        var files = folder.StartsWith(root, StringComparison.Ordinal) && Directory.Exists(folder) ? Directory.GetFiles(folder) : [];
        var all = files.Select(file => $"{path}/{Path.GetFileName(file)}")
            .Union(added.Keys.Where(key => key.StartsWith($"{path}/", StringComparison.Ordinal) && key.LastIndexOf('/') == path.Length));
        return [.. all.Order(StringComparer.Ordinal)];
    }

    /// <summary>The file of a path, if it exists and lies inside the folder.</summary>
    string? FileOf(string path)
    {
        var file = Path.GetFullPath(Path.Combine(root, path));
        return file.StartsWith(root, StringComparison.Ordinal) && File.Exists(file) ? file : null;
    }
}
