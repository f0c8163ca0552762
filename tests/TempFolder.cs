namespace Tarvo.Tests;

/// <summary>A folder for one test. It is gone afterwards.</summary>
sealed class TempFolder : IDisposable
{
    readonly string path = Directory.CreateTempSubdirectory("tarvo").FullName;

    /// <summary>The path of a file in it, whether or not it is there.</summary>
    public string File(string name) => Path.Combine(path, name);

    public void Dispose() => Directory.Delete(path, recursive: true);
}
