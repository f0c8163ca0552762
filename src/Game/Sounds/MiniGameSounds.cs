using Tarvo.Engine.Sound;
using static Tarvo.Game.Sounds.Instruments;
using static Tarvo.Game.Sounds.InterfaceSounds;
using static Tarvo.Game.Sounds.Levels;

namespace Tarvo.Game.Sounds;

/// <summary>What the wheel, the machines and the race sound like.</summary>
public static class MiniGameSounds
{
    const double WheelSeconds = 5;

    public static readonly SoundClip
        SmallWin = RewardSounds.Shining(Bell, "C5 E5 G5 C6", Reward, chips: 10),
        Win = RewardSounds.Shining(Bell, "C5 E5 G5 E5 G5 C6 G5 C6+E6", Reward, chips: 24),
        BigWin = RewardSounds.Fanfare("C5 E5 G5 C5 E5 G5 A5 B5", "E4+G4+C5+C6", chips: 60),
        NoLuck = Phrase(Marimba, "G4 E4 C4", 0.13, Move),
        ReelsMiss = Phrase(Marimba, "D4 C4", 0.11, Touch);

    /// <summary>Pegs that pass the pointer, faster and then slower, as the wheel turns.</summary>
    public static readonly SoundClip Wheel = Clip(WheelSeconds + 0.2, Move, tape =>
    {
        const int pegs = 56;
        for (var i = 0; i < pegs; i++) tape.Add(Clack(1.1 + 0.04 * (i % 3)), WheelSeconds * Math.Acos(1 - (2.0 * i + 1) / pegs) / Math.PI);
        tape.Whoosh(1.9, 1.2, 900, 300, 0.4f);
        tape.AddRoom(0.1f, 0.3f);
    });

    /// <summary>A coin there and back.</summary>
    public static readonly SoundClip Scratch = Clip(0.36, Touch, tape =>
    {
        tape.Add(Wave.Noise(70, 0.24, 2400, 3800, 0.7, swell: 0.07), side: -0.2f);
        tape.Add(Wave.Noise(71, 0.2, 3600, 2200, 0.7, swell: 0.06), at: 0.16, volume: 0.8f, side: 0.2f);
    });

    /// <summary>A boot on a ball, and the ball in the air.</summary>
    public static readonly SoundClip Kick = Clip(0.6, Move, tape =>
    {
        tape.Thud(0);
        tape.Add(Wave.Glide(190, 70, 0.12));
        tape.Add(Snap(73), volume: 1.2f); // small speakers have no thud
        tape.Add(Wave.Noise(72, 0.4, 700, 1800, 0.6, swell: 0.15), at: 0.04, volume: 0.25f, side: 0.3f);
    });

    /// <summary>Short, short, long. Two pitches that beat against each other make the trill of the pea.</summary>
    public static readonly SoundClip FinalWhistle = Clip(1.3, Touch, tape =>
    {
        foreach (var (at, seconds) in new[] { (0, 0.14), (0.22, 0.14), (0.44, 0.55) })
        {
            tape.Add(Wave.Blown(2300, 2340, seconds, 0.1), at);
            tape.Add(Wave.Blown(2336, 2376, seconds, 0.1), at, 0.7f);
        }
        tape.AddRoom(0.2f, 0.4f);
    });

    public static readonly SoundClip Reels = Loop(0.96, Touch, tape =>
    {
        for (var i = 0; i < 16; i++) tape.Add(Clack(0.8 + 0.07 * (i % 4)), 0.06 * i, 0.5f, i % 3 * 0.4f - 0.4f);
    });

    /// <summary>Each reel stops on a higher note.</summary>
    public static readonly SoundClip[] ReelStops = [.. new[] { "C5", "E5", "G5" }.Select(note => Clip(0.6, Move, tape =>
    {
        tape.Thud(0);
        tape.Add(Clack(0.7));
        tape.Play(Marimba, note, volume: 0.6f);
        tape.AddRoom(0.12f, 0.4f);
    }))];

    /// <summary>Notes of one scale, so that any fall through the pegs makes a tune.</summary>
    public static readonly SoundClip[] Pegs = [.. "C6 D6 E6 G6 A6 C7".Split(' ').Select(note => Clip(0.7, Faint, tape =>
    {
        tape.Add(Clink(1), volume: 0.4f);
        tape.Play(Glass, note);
    }))];

    /// <summary>A chip drops into a slot of the plinko board.</summary>
    public static readonly SoundClip[] Pockets = [.. "C4 E4 G4".Split(' ').Select(note => Clip(0.6, Touch, tape =>
    {
        tape.Add(Clack(0.6), volume: 0.7f);
        tape.Play(Marimba, note);
        tape.Chips(2, 0.05, 0.12, 0.4f);
    }))];

    public static readonly SoundClip Dice = Loop(1.2, Move, tape =>
    {
        foreach (var shake in (double[])[0, 0.3, 0.6, 0.9])
            tape.Scatter(7 + (int)(5 * shake), shake, 0.26, 1, choice => Clack(0.85 + 0.7 * choice));
        tape.AddRoom(0.12f, 0.3f);
    });

    /// <summary>A small propeller plane. It hums G and D, which go with the music.</summary>
    public static readonly SoundClip Engine = Loop(2, Faint, tape =>
    {
        for (var i = 0; i < 98; i++)
            tape.Add(Wave.Struck(0.002, new(147, 0.07), new(294, 0.05, 0.6), new(539, 0.03, 0.3)), i / 49.0, i % 2 == 0 ? 1 : 0.75f);
        for (var i = 0; i < 8; i++) tape.Add(Wave.Noise(80 + i, 2, 900, 700, 1.2, swell: 0.4), i / 4.0, 0.5f, i % 2 - 0.5f);
    });

    public static readonly SoundClip FlyAway = Clip(1.4, Notice, tape =>
    {
        tape.Add(Wave.Blown(190, 520, 1.2, 0.7, swell: 0.38), volume: 0.4f, side: 0.3f);
        tape.Whoosh(0, 1.3, 500, 4200);
        tape.AddRoom(0.2f, 0.8f);
    });

    /// <summary>The bugle that calls the horses to the post.</summary>
    public static readonly SoundClip LastCall = Clip(2.9, Notice, tape =>
    {
        tape.Play(Horn(0.13), "G4 C5 E5 G5 . G5 G5 E5 . E5 E5 C5 E5 C5", 0.125);
        tape.Play(Horn(0.6), "G4", at: 1.75);
        tape.AddRoom(0.35f, 1.2f);
    });

    public static readonly SoundClip Gates = Clip(1.6, Reward, tape =>
    {
        tape.Thud(0, 2);
        tape.Scatter(8, 0, 0.16, 1, choice => Clink(0.3 + 0.25 * choice));
        for (var i = 0; i < 20; i++)
            tape.Add(Wave.Struck(0.001, new(1320, 0.4), new(2150, 0.25, 0.6), new(3400, 0.1, 0.3)), 0.045 * i, 0.25f);
        tape.AddRoom(0.25f, 0.9f);
    });

    /// <summary>Four horses, each with three beats to a stride and a pace of its own, and the crowd behind them.</summary>
    public static readonly SoundClip Gallop = Loop(2.4, Move, tape =>
    {
        foreach (var (horse, strides) in ((int[])[5, 6, 6, 7]).Index())
            for (var hoof = 0; hoof < 3 * strides; hoof++)
            {
                var at = 0.13 * horse + hoof / 3 * 2.4 / strides + 0.075 * (hoof % 3);
                tape.Add(Wave.Noise(90 + hoof, 0.08, 620 + 90 * horse, 240, 0.6, swell: 0.002), at, hoof % 3 == 2 ? 1.6f : 1,
                    0.4f * horse - 0.6f);
                tape.Add(Wave.Glide(220 + 20 * horse, 100, 0.09), at, 0.22f);
            }
        for (var wave = 0; wave < 6; wave++)
            tape.Add(Wave.Noise(70 + wave, 2.4, 700 + 130 * (wave % 3), 1000, 0.5, swell: 0.8), 0.4 * wave, 0.22f, wave % 2 - 0.5f);
        tape.AddRoom(0.15f, 0.5f);
    });

    /// <summary>The camera at the finish, and the crowd that cries out.</summary>
    public static readonly SoundClip Shutter = Clip(2.4, Notice, tape =>
    {
        foreach (var (at, pitch) in ((double, double)[])[(0, 1.7), (0.09, 1.3)])
        {
            tape.Add(Clack(pitch), at);
            tape.Add(Snap(95), at);
        }
        tape.Add(Wave.Noise(60, 2.2, 950, 520, 0.35, swell: 0.35), 0.1, 0.7f, -0.4f);
        tape.Add(Wave.Noise(61, 2.2, 1500, 900, 0.35, swell: 0.45), 0.1, 0.4f, 0.4f);
        tape.AddRoom(0.15f, 0.4f);
    });

    public static readonly SoundClip Clapping = Clip(3.6, Notice, tape =>
    {
        tape.Applause(0, 3);
        tape.AddRoom(0.3f, 1);
    });

    public static readonly SoundClip RaceWon = RewardSounds.Fanfare("G4 C5 E5 G5 . E5", "E4+G4+C5+G5", chips: 20, applause: 3);
}
