namespace Tarvo.Tests.Scenes;

/// <summary>
/// Every scene of the harness, with the longest names and the largest amounts. One class a language, so that they run side by side.
/// </summary>
public abstract class SceneTests(string language)
{
    static readonly (int Width, int Height)[] windows = [(640, 360), (480, 360), (840, 360), (360, 640)];

    public static TheoryData<string> Names => [.. Scene.All.Select(scene => scene.Name)];

    [Theory, MemberData(nameof(Names))]
    public void Everything_fits_in_every_window(string scene)
    {
        var client = new ClientSetup(language, windows[0].Width, windows[0].Height);
        using var world = Scene.Named(scene).Open(client, isExtreme: true);
        Camera.Shoot(world.Player).Dispose();

        var faults = windows
            .SelectMany(window => Inspection.Faults(world.Player.Resizes(window.Width, window.Height)).Select(fault => (fault, window)))
            .DistinctBy(found => found.fault)
            .Select(found => $"{found.window.Width}x{found.window.Height}: {found.fault}")
            .ToList();
        if (StalePixels.After(world.Player, seconds: 0.5) is { } stale) faults.Add(stale);

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    public sealed class English() : SceneTests("english");

    public sealed class Turkish() : SceneTests("turkish");
}
