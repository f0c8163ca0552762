using System.IO.Pipes;
using System.Net.Sockets;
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

    /// <summary>On a busy computer, the program that has the folder may take long to end.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    static readonly TimeSpan betweenTries = TimeSpan.FromMilliseconds(20);

    readonly CancellationTokenSource stop = new();
    readonly FileStream? claim;
    readonly string dataFolder;
    Task listening = Task.CompletedTask;

    LinkHandover(FileStream? claim, string dataFolder) => (this.claim, this.dataFolder) = (claim, dataFolder);

    /// <summary>
    /// Claims the folder, or has the program that runs on it take the link, which may be empty. Waits while that program
    /// is starting or ending, and can't take it.
    /// </summary>
    /// <param name="claim">None when the link was taken, or when the other program hangs.</param>
    /// <returns>Whether the link was taken.</returns>
    public static bool HandOver(string dataFolder, string link, out LinkHandover? claim)
    {
        using var deadline = new CancellationTokenSource(patience);
        while (true)
        {
            claim = Claim(dataFolder);
            if (claim != null) return false;
            if (SendAsync(dataFolder, link, deadline.Token).Result) return true;
            if (deadline.Token.WaitHandle.WaitOne(betweenTries)) return false;
        }
    }

    /// <summary>None when another program has this folder already.</summary>
    public static LinkHandover? Claim(string dataFolder)
    {
        var file = Path.Combine(dataFolder, "running.lock");
        try
        {
            Directory.CreateDirectory(dataFolder);
            // The lock ends with the process, however that ends.
            return new(new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None), dataFolder);
        }
        catch (IOException) when (File.Exists(file))
        {
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return new(null, dataFolder); // where nobody can write, no program has the folder
        }
    }

    /// <summary>A sender waits some seconds for this.</summary>
    /// <param name="onLink">Called on another thread. The link counts as taken when its task has ended.</param>
    public void Listen(Func<string, Task> onLink) => listening = Task.Run(() => Serve(onLink));

    /// <summary>True when a running program has taken the link. False at once when none listens.</summary>
    public static async Task<bool> SendAsync(string dataFolder, string link, CancellationToken stop = default)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", PipeName(dataFolder), PipeDirection.InOut, OwnUser);
            await pipe.ConnectAsync(TimeSpan.Zero, stop);
            if (OperatingSystem.IsWindows()) WindowsDesktop.LetOthersPass();
            await pipe.WriteAsync(Encoding.UTF8.GetBytes(link + '\n'), stop);
            return await pipe.ReadAsync(new byte[1], stop) == 1;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or SocketException
            or OperationCanceledException or TimeoutException)
        {
            return false;
        }
    }

    public void Dispose()
    {
        stop.Cancel();
        listening.Wait();
        stop.Dispose();
        claim?.Dispose(); // last: the next program opens a pipe of the same name
    }

    static string PipeName(string dataFolder)
    {
        var folder = Path.TrimEndingDirectorySeparator(dataFolder);
        if (!OperatingSystem.IsLinux()) folder = folder.ToUpperInvariant(); // "Tarvo" and "tarvo" are the same folder there
        var name = "tarvo-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(folder)), 0, 8);
        // Elsewhere a pipe is a file, by default in the folder that TMPDIR names. That may be missing, or another one at the next start.
        return OperatingSystem.IsWindows() ? name : $"/tmp/{name}";
    }

    NamedPipeServerStream? OpenPipe()
    {
        try
        {
            return new(PipeName(dataFolder), PipeDirection.InOut, 1, PipeTransmissionMode.Byte, OwnUser);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or SocketException)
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
