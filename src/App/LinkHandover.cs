using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;

namespace Tarvo.App;

/// <summary>
/// Lets a second start of the program call the one that runs on the same data folder, and pass it a link.
/// Both ends accept only a process of the same user.
/// </summary>
public sealed class LinkHandover : IDisposable
{
    public const int LongestLink = 4096;
    const PipeOptions OwnUser = PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous;
    const byte Received = 1;

    static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    readonly CancellationTokenSource stop = new();
    readonly FileStream? claim;
    readonly string dataFolder;
    Task listening = Task.CompletedTask;

    LinkHandover(FileStream? claim, string dataFolder) => (this.claim, this.dataFolder) = (claim, dataFolder);

    /// <summary>None when another program has this folder already.</summary>
    public static LinkHandover? Claim(string dataFolder)
    {
        try
        {
            // The lock ends with the process, however that ends.
            var file = Path.Combine(Directory.CreateDirectory(dataFolder).FullName, "running.lock");
            return new(new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None), dataFolder);
        }
        catch (Exception e) when (e is UnauthorizedAccessException or DirectoryNotFoundException)
        {
            return new(null, dataFolder); // where nobody can write, no program has the folder
        }
        catch (IOException)
        {
            return null;
        }
    }

    /// <summary>A sender waits some seconds for this.</summary>
    /// <param name="onLink">Called on another thread. The link counts as taken when its task has ended.</param>
    public void Listen(Func<string, Task> onLink) => listening = Task.Run(() => Serve(onLink));

    /// <summary>True when a running program has taken the link, which may be empty.</summary>
    public static async Task<bool> SendAsync(string dataFolder, string link)
    {
        try
        {
            using var deadline = new CancellationTokenSource(patience);
            using var pipe = new NamedPipeClientStream(".", PipeName(dataFolder), PipeDirection.InOut, OwnUser);
            await pipe.ConnectAsync(deadline.Token);
            if (OperatingSystem.IsWindows()) WindowsDesktop.LetOthersPass();
            await pipe.WriteAsync(Encoding.UTF8.GetBytes(link + '\n'), deadline.Token);
            return await pipe.ReadAsync(new byte[1], deadline.Token) == 1;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or OperationCanceledException)
        {
            return false;
        }
    }

    public void Dispose()
    {
        claim?.Dispose(); // first: whoever isn't answered now takes the folder
        stop.Cancel();
        listening.Wait();
        stop.Dispose();
    }

    static string PipeName(string dataFolder)
    {
        var folder = Path.TrimEndingDirectorySeparator(dataFolder);
        if (!OperatingSystem.IsLinux()) folder = folder.ToUpperInvariant(); // "Tarvo" and "tarvo" are the same folder there
        return "tarvo-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(folder)), 0, 8);
    }

    NamedPipeServerStream? OpenPipe()
    {
        try
        {
            return new(PipeName(dataFolder), PipeDirection.InOut, 1, PipeTransmissionMode.Byte, OwnUser);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null; // a second start then follows its link itself
        }
    }

    async Task Serve(Func<string, Task> onLink)
    {
        using var pipe = OpenPipe();
        while (pipe != null && !stop.IsCancellationRequested)
        {
            var isConnected = false;
            try
            {
                await pipe.WaitForConnectionAsync(stop.Token);
                isConnected = true;
                await TakeLink(pipe, onLink);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or OperationCanceledException)
            {
                // A stranger, or a caller that stalls or hangs up, costs only its own link.
            }
            if (isConnected) pipe.Disconnect();
        }
    }

    async Task TakeLink(Stream pipe, Func<string, Task> onLink)
    {
        using var deadline = CancellationTokenSource.CreateLinkedTokenSource(stop.Token);
        deadline.CancelAfter(patience);
        var buffer = new byte[LongestLink + 1];
        var length = 0;
        while (length == 0 || buffer[length - 1] != '\n')
        {
            var count = length < buffer.Length ? await pipe.ReadAsync(buffer.AsMemory(length), deadline.Token) : 0;
            if (count == 0) return;
            length += count;
        }
        await onLink(Encoding.UTF8.GetString(buffer, 0, length - 1)).WaitAsync(deadline.Token);
        await pipe.WriteAsync(new[] { Received }, deadline.Token);
        // Disconnecting drops what the other end hasn't read: it hangs up when it has.
        _ = await pipe.ReadAsync(buffer, deadline.Token);
    }
}
