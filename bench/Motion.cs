/*
 * Plays each show twice and reports the second pass: the median and worst processor time of a
 * frame, and the median of its bytes. A show splits into a preparation, which brings the player to
 * the right moment unrecorded, and a stretch of play whose frames count. Measure runs both parts
 * on one player in a new world and collects the figures through the player's FrameEnded event.
 */
using Tarvo.Game.MiniGames.HorseRace.Track;
using Tarvo.Harness;
using Tarvo.Harness.Steps;
using static Tarvo.Protocol.Names.MiniGameTypes;

namespace Tarvo.Bench;

/// <summary>
/// The mini-games in motion, with pixels, in a window without a graphics card. The figure is the work of all cores together
/// for the usual frame, which other programs on the machine hardly change. Below 16.7 ms one core holds 60 frames a second.
/// </summary>
public sealed class Motion : IMeasurement
{
    static readonly Show[] shows =
    [
        new("reels", it => it.OpensMiniGame(SLOT_MACHINE).Presses("Play"), it => it.Waits(1.5)),
        new("flight", GoTo("Aviator-flying"), it => it.Waits(2)),
        new("wheel", GoTo("FortuneWheel-turning"), it => it.Waits(2)),
        new("fan", it => it.OpensMiniGame(SCRATCH_AND_WIN).Presses("Play").Waits(1), it => it.Waits(1)),
        new("pick", it => it.OpensMiniGame(SCRATCH_AND_WIN).Presses("Play").Waits(2.5), it => it.Presses("Card6/Pick").Waits(0.45)),
        new("scratching", it => it.OpensMiniGame(SCRATCH_AND_WIN).Presses("Play").PicksScratchCard(), it => it.ScratchesCard()),
        new("scratch-win", GoTo("ScratchAndWin-won"), it => it.Waits(1)),
        new("kick", GoTo("FootballBets-kick"), it => it.Waits(0.6)),
        new("dice", GoTo("Dice-rolling"), it => it.Waits(1)),
        new("dice-win", GoTo("Dice-result"), it => it.Waits(1)),
        new("plinko", GoTo("Plinko-falling"), it => it.Waits(1.5)),
        new("plinko-room", GoTo("PlinkoOnline"), it => it.Waits(1.5)),
        new("race", GoTo("HorseRace-running"), it => it.Waits(2)),
        new("photo-finish", it => it.GoesToTheRaces().WaitsFor(HorseRaceManager.RaceState.PHOTO_FINISH), it => it.Waits(0.3)),
        new("race-win", GoTo("HorseRace-won"), it => it.Waits(1)),
    ];

    sealed record Show(string Name, Action<TestPlayer> Prepare, Action<TestPlayer> Play);

    public void Run(Report report)
    {
        foreach (var show in shows)
        {
            // The first time, the runtime compiles on other cores.
            Measure(show);
            var frames = Measure(show);
            // Sorted, so the middle entry is the median and the last one the worst; of 90 frames,
            // index 45 is taken.
            var work = frames.Select(frame => frame.Work.TotalMilliseconds).Order().ToArray();
            // Sorted apart from the work, so this median may come from another frame than the
            // median time. A show without frames would throw here.
            var bytes = frames.Select(frame => frame.Bytes).Order().ElementAt(frames.Count / 2);
            report.Add(show.Name, work[work.Length / 2], $"ms, worst {work[^1]:0.0} ms, {bytes} bytes");
        }
    }

    /// <summary>
    /// The scene is looked up when the returned action runs, not while the static array of shows is
    /// being built.
    /// </summary>
    static Action<TestPlayer> GoTo(string scene) => player => Scene.Named(scene).Play(player);

    static List<(TimeSpan Work, long Bytes)> Measure(Show show)
    {
        using var world = new World();
        var player = world.Player;
        show.Prepare(player);
        using var window = new MemoryWindow(player.Engine);
        player.Engine.Frame.Draw += window.Draw;
        player.Engine.Redraw();
        // This step comes before the handler below is attached, so its cost is not recorded.
        world.Step();

        List<(TimeSpan, long)> frames = [];
        // Processor time of the whole process, on all its threads. Each frame is charged with the
        // difference since the previous one ended, so the starting value has to be read after the
        // preparation.
        var before = Environment.CpuUsage.TotalTime;
        player.FrameEnded += (_, bytes) =>
        {
            var now = Environment.CpuUsage.TotalTime;
            frames.Add((now - before, bytes));
            before = now;
        };
        show.Play(player);
        // Taken off while the window still exists; on return the window is disposed first, then
        // the world.
        player.Engine.Frame.Draw -= window.Draw;
        return frames;
    }
}
