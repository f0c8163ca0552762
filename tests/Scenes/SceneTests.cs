/*
 * Opens a scene with extreme content, inspects it in several windows, then in the other language,
 * and at last looks for stale pixels. All findings go into one list that is asserted only at the
 * end, so a single run names every fault of the scene. The steps share one client and build on
 * each other: the later checks run in the last window size and, where no dialog is open, in the
 * switched language. The nested classes only choose the language and the half of the scenes.
 */
using Tarvo.Game.Foundation.Texts;

namespace Tarvo.Tests.Scenes;

/// <summary>
/// Every scene of the harness, with the longest names and the largest amounts. Each language has two classes, for every second scene,
/// because only classes run side by side.
/// </summary>
public abstract class SceneTests(string language)
{
    /// <summary>
    /// The first is the size the client starts with, the last the one it is left in for the later
    /// checks.
    /// </summary>
    static readonly (int Width, int Height)[] windows = [(640, 360), (480, 360), (840, 360), (360, 640)];

    /// <summary>
    /// Goes by the position in Scene.All: 0 takes the scenes 0, 2, 4 and 1 takes 1, 3, 5, so a
    /// scene added to the list is covered without further work.
    /// </summary>
    public static TheoryData<string> EverySecond(int from) =>
        [.. Scene.All.Where((_, number) => number % 2 == from).Select(scene => scene.Name)];

    void Inspect(string scene)
    {
        var client = new ClientSetup(language, windows[0].Width, windows[0].Height);
        using var world = Scene.Named(scene).Open(client, isExtreme: true);
        Camera.Shoot(world.Player).Dispose();

        // ToList runs the resizes here, one window after another. A fault that shows in all four
        // windows is listed once, under the first: "640x360: ...".
        var faults = windows
            .SelectMany(window => Inspection.Faults(world.Player.Resizes(window.Width, window.Height)).Select(fault => (fault, window)))
            .DistinctBy(found => found.fault)
            .Select(found => $"{found.window.Width}x{found.window.Height}: {found.fault}")
            .ToList();
        faults.AddRange(Inspection.ForeignNumbers(world.Player));
        if (world.Player.Dialog == null) // which has to be answered first
        {
            // A switch while the scene is open also catches numbers that were formatted before it
            // and not written anew.
            world.Player.Do(() => Localization.LanguageCode = language == "english" ? "turkish" : "english").Waits(0.7);
            faults.AddRange(Inspection.ForeignNumbers(world.Player).Select(fault => $"In another language: {fault}"));
        }
        if (StalePixels.After(world.Player, seconds: 0.5) is { } stale) faults.Add(stale);

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    public abstract class EvenScenes(string language) : SceneTests(language)
    {
        [Theory, MemberData(nameof(EverySecond), 0)]
        public void Everything_fits_in_every_window(string scene) => Inspect(scene);
    }

    public abstract class OddScenes(string language) : SceneTests(language)
    {
        [Theory, MemberData(nameof(EverySecond), 1)]
        public void Everything_fits_in_every_window(string scene) => Inspect(scene);
    }

    public sealed class EnglishEven() : EvenScenes("english");

    public sealed class EnglishOdd() : OddScenes("english");

    public sealed class TurkishEven() : EvenScenes("turkish");

    public sealed class TurkishOdd() : OddScenes("turkish");
}
