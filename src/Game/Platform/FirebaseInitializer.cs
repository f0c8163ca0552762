namespace Tarvo.Game.Platform;

public enum DependencyStatus { Available, Unavailable }

/// <summary>The one check, shared by analytics, push messages and remote configuration, that their services can work here.</summary>
public static class FirebaseInitializer
{
    static readonly EngineLocal<Task<DependencyStatus>> dependencyCheckTask = new(() => Task.FromResult(Check()));

    public static Task<DependencyStatus> CheckAndFixDependenciesAsync() => dependencyCheckTask.Value;

    /// <summary>Runs the action in a later frame, or never when the services are not available.</summary>
    internal static void WhenAvailable(Action action)
    {
        var check = CheckAndFixDependenciesAsync();
        ServiceHost.After(check, () =>
        {
            if (check.Result == DependencyStatus.Available) action();
        });
    }

    static DependencyStatus Check()
    {
        if (PlatformServices.Instance.Folder is not { } folder) return DependencyStatus.Available;
        try
        {
            Directory.CreateDirectory(folder);
            File.Create(Path.Combine(folder, Path.GetRandomFileName()), 1, FileOptions.DeleteOnClose).Dispose();
            return DependencyStatus.Available;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            GameEngine.Current.Log.Warning($"The data folder can't be written: {e.Message}");
            return DependencyStatus.Unavailable;
        }
    }
}
