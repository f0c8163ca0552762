using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;

namespace Tarvo.Game.Foundation.Http;

/// <summary>
/// Downloads on the disk, so that the next run needn't fetch them again. Each is good for as long as its server allows,
/// four weeks at most: the date of its file says until when.
/// </summary>
public sealed class DownloadCache
{
    const long MostBytes = 64 << 20;

    static readonly TimeSpan longestStay = TimeSpan.FromDays(28);

    readonly EngineTime time = GameEngine.Current.Time;
    readonly Lock changing = new();
    readonly string folder;

    public DownloadCache(string folder)
    {
        this.folder = folder;
        Task.Run(() => Change(Tidy));
    }

    internal async Task<byte[]?> Find(Uri address)
    {
        try
        {
            var file = PathOf(address);
            return IsGood(File.GetLastWriteTimeUtc(file)) ? await File.ReadAllBytesAsync(file).ConfigureAwait(false) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    internal void Keep(Uri address, CacheControlHeaderValue? allowed, byte[] content)
    {
        if (allowed is not { NoStore: false, NoCache: false, MaxAge: { Ticks: > 0 } age }) return;
        Change(() =>
        {
            // Under another name until it is whole.
            var draft = Path.Combine(Directory.CreateDirectory(folder).FullName, Path.GetRandomFileName());
            File.WriteAllBytes(draft, content);
            File.SetLastWriteTimeUtc(draft, time.UtcNow + (age < longestStay ? age : longestStay));
            File.Move(draft, PathOf(address), overwrite: true);
            Tidy();
        });
    }

    /// <summary>Deletes what is too old, and when the rest is too large, what will be too old first.</summary>
    void Tidy()
    {
        var room = MostBytes;
        foreach (var file in new DirectoryInfo(folder).GetFiles().OrderByDescending(file => file.LastWriteTimeUtc))
        {
            room -= file.Length;
            if (room < 0 || !IsGood(file.LastWriteTimeUtc)) file.Delete();
        }
    }

    /// <summary>Whether a download may still be used. An end too far ahead was set while the computer's clock was wrong.</summary>
    bool IsGood(DateTime end) => end > time.UtcNow && end <= time.UtcNow + longestStay;

    string PathOf(Uri address) =>
        Path.Combine(folder, Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(address.AbsoluteUri))));

    /// <summary>One change at a time: pictures come side by side, and tidying would delete another one's unfinished file.</summary>
    void Change(Action work)
    {
        try
        {
            lock (changing) work();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A disk that fails costs only another download.
        }
    }
}
