namespace Tarvo.Game.Platform.Analytics;

/// <summary>
/// A text file that grows line by line, off the main thread. A full one becomes the one older file that is kept. Any thread may write.
/// </summary>
sealed class LineFile(string path)
{
    const long LargestFile = 1 << 20;

    readonly Lock access = new();
    Task writing = Task.CompletedTask;

    /// <returns>Ends when these lines and all before them are written.</returns>
    public Task Append(IReadOnlyCollection<string> lines)
    {
        lock (access) return writing = writing.ContinueWith(_ => Write(lines), TaskScheduler.Default);
    }

    void Write(IReadOnlyCollection<string> lines)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (new FileInfo(path) is { Exists: true, Length: > LargestFile } full) full.MoveTo(path + ".old", overwrite: true);
            // What players report of each other can be in it.
            using var file = PrivateFile.Open(path, FileMode.OpenOrCreate, FileAccess.ReadWrite);
            file.SetLength(EndOfLines(file));
            file.Seek(0, SeekOrigin.End);
            using var writer = new StreamWriter(file);
            foreach (var line in lines) writer.WriteLine(line);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A full disk costs these lines and nothing else.
        }
    }

    /// <summary>A killed game or a full disk can have cut the last line short. Nobody could read it, nor what follows it.</summary>
    static long EndOfLines(FileStream file)
    {
        for (var end = file.Length; end > 0; end--)
        {
            file.Position = end - 1;
            if (file.ReadByte() == '\n') return end;
        }
        return 0;
    }
}
