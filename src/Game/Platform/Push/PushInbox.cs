using System.Text.Json;

namespace Tarvo.Game.Platform.Push;

/// <summary>
/// The local push service: a message is a JSON file dropped into a folder while the game runs. It is read once and deleted.
/// A closed game gets none: what lies there at the start is thrown away.
/// </summary>
sealed class PushInbox : IPushService
{
    const double PollSeconds = 1;
    const int LargestMessage = 4096;

    /// <param name="folder">None for a client that gets no messages.</param>
    public PushInbox(string? folder)
    {
        if (folder != null) ServiceHost.Run(Poll(new(folder)));
    }

    public event Action<ActionLink>? MessageReceived;

    // The token never changes, so there is no subscriber to remember.
    public event Action<string> TokenReceived
    {
        add => ServiceHost.After(0, () => value(Secrets.StoredId("local_push_id")));
        remove { }
    }

    public Task RequestPermissionAsync() => Task.CompletedTask;

    IEnumerator<Wait> Poll(DirectoryInfo folder)
    {
        foreach (var stale in Files(folder)) Take(stale);
        while (true)
        {
            // A file counts one round after it was seen: whoever drops it may still be writing.
            var seen = Files(folder);
            yield return Wait.RealSeconds(PollSeconds);
            foreach (var file in seen)
            {
                if (Take(file) is { } data) MessageReceived?.Invoke(data);
            }
        }
    }

    static FileInfo[] Files(DirectoryInfo folder)
    {
        try
        {
            folder.Create();
            return [.. folder.EnumerateFiles("*.json").OrderBy(file => file.Name, StringComparer.Ordinal)];
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }

    static ActionLink? Take(FileInfo file)
    {
        try
        {
            using var content = new FileStream(file.FullName, new FileStreamOptions { Options = FileOptions.DeleteOnClose });
            if (content.Length > LargestMessage) throw new JsonException("It is too long");
            return ActionLink.Parse(new StreamReader(content).ReadToEnd());
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            GameEngine.Current.Log.Warning($"The push message {file.Name} can't be read: {e.Message}");
            return null;
        }
    }
}
