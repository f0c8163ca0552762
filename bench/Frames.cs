using Tarvo.Game.Shell;
using Tarvo.Harness;
using Tarvo.Harness.Steps;
using Tarvo.Rules;

namespace Tarvo.Bench;

/// <summary>
/// A steady frame of the lobby, of each table and of each mini-game. It is drawn whole, which a window does only on a graphics card,
/// and no pixel is filled. "pixels" is a whole frame on the processor.
/// </summary>
public sealed class Frames : IMeasurement
{
    const int Count = 240;
    const double Frame = 1 / 60.0;

    static readonly Menus[] screens =
    [
        Menus.MainLobby, Menus.SlotMachine, Menus.ScratchAndWin, Menus.FootballBets, Menus.Dice, Menus.Plinko,
        Menus.Aviator, Menus.FortuneWheel, Menus.HorseRace,
    ];

    static IEnumerable<Scene> Scenes =>
    [
        .. Scene.All.Where(scene => screens.Any(menu => scene.Name == $"{menu}") || scene.Name == "HorseRace-running"),
        // Only the others' chips fall: after a drop of one's own the balance counts, which is a new text in every frame.
        new($"{Menus.PlinkoOnline}", player => player.JoinsPlinkoRoom().Waits(6)),
        .. TableGames.All.Select(game => new Scene($"{game}", player => player.JoinsTable(game).PlaysUntil(() => player.HasMove))),
    ];

    public void Run(Report report)
    {
        // The first time, the runtime still compiles some methods.
        foreach (var scene in Scenes) Measure(scene);
        foreach (var scene in Scenes)
        {
            var (time, bytes, pixels) = Measure(scene);
            report.Add(scene.Name, time, $"ms, {bytes} bytes, pixels {pixels:0.0} ms");
        }
    }

    static (double Time, long Bytes, double Pixels) Measure(Scene scene)
    {
        using var world = scene.Open(new());
        var engine = world.Player.Engine;
        List<(TimeSpan Time, long Bytes)> frames = [];
        world.Player.FrameEnded += (time, bytes) => frames.Add((time, bytes));
        using (new BlindWindow(engine)) Play(world, Count);
        var (time, bytes) = (Median(frames.Select(frame => frame.Time)), Median(frames.Select(frame => frame.Bytes)));

        frames.Clear();
        using var window = new MemoryWindow(engine);
        engine.Frame.Draw += window.Draw;
        Play(world, Count / 8);
        engine.Frame.Draw -= window.Draw;
        return (time.TotalMilliseconds, bytes, Median(frames.Select(frame => frame.Time)).TotalMilliseconds);
    }

    static void Play(World world, int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            world.Player.Engine.Redraw();
            world.Step(Frame);
        }
    }

    static T Median<T>(IEnumerable<T> values) => values.Order().ElementAt(values.Count() / 2);
}
