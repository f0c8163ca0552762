using Tarvo.Engine.Sound;
using static Tarvo.Game.Sounds.Instruments;
using static Tarvo.Game.Sounds.InterfaceSounds;
using static Tarvo.Game.Sounds.Levels;

namespace Tarvo.Game.Sounds;

/// <summary>What winning, losing and getting something sound like.</summary>
public static class RewardSounds
{
    /// <summary>Bells that climb and open into a chord.</summary>
    public static readonly SoundClip Win = Clip(2.6, Triumph, tape =>
    {
        tape.Play(Bell, "C5 E5 G5 C6", 0.11, volume: 0.85f);
        tape.Play(Bell, "C4+G4+E5+G5+C6", at: 0.5, volume: 0.5f);
        tape.Play(Pad(1.9), "C4+G4", at: 0.45, volume: 0.15f);
        tape.Glitter(0.55, 1);
        tape.AddRoom(0.3f, 1.6f);
    });

    /// <summary>Soft wood that steps down: next time.</summary>
    public static readonly SoundClip Lose = Phrase(Marimba, "A4 F4 D4+A3", 0.24, Move);

    public static readonly SoundClip
        LevelUp = Fanfare("G4 G4 C5 . . C5 E5 . . E5 G5 . G5 G5", "C4+E4+G4+G5", chips: 0), // the chord falls as the star bursts
        GrandPrize = Fanfare("C5 C5 C5 C5 . . G#4 . . A#4 . .", "C4+G4+C5+E5", chips: 40),
        Jackpot = Fanfare("G4 G4 G4 C5 . G4 C5 E5", "E4+G4+C5+G5", chips: 60);

    public static readonly SoundClip
        StageUp = Phrase(Harp, "C4 E4 G4 C5 E5 G5 C6+E5", 0.07, Reward),
        SoftChimes = Clip(1.7, Notice, tape =>
        {
            tape.Play(Harp, "E5 G5 C6", 0.07);
            tape.Glitter(0.15, 0.8);
            tape.AddRoom(0.35f, 1.3f);
        }),
        Chimes = Shining(Bell, "E5 G5 C6+E6", Notice),
        Gems = Shining(Glass, "A5 C6 E6 A6", Reward),
        Feature = Shining(Harp, "G4 C5 E5 G5+C6", Reward),
        Coin = Phrase(Glass, "B5 E6", 0.07, Notice);

    /// <summary>A hand full of chips.</summary>
    public static readonly SoundClip Balance = Clip(0.9, Move, tape =>
    {
        tape.Chips(16, 0, 0.6);
        tape.AddRoom(0.15f, 0.4f);
    });

    public static readonly SoundClip Chips = Clip(1.5, Reward, tape =>
    {
        tape.Chips(26, 0, 0.9);
        tape.Play(Bell, "G5 C6", 0.09, volume: 0.35f);
        tape.AddRoom(0.2f, 0.8f);
    });

    public static readonly SoundClip Shower = Clip(2, Reward, tape =>
    {
        tape.Add(Drum(70), volume: 1.2f);
        tape.Whoosh(0, 0.3, 500, 3000, 0.6f);
        tape.Chips(60, 0.06, 1.5);
        tape.AddRoom(0.2f, 0.8f);
    });

    /// <summary>A till: the drawer, then the bell.</summary>
    public static readonly SoundClip Purchase = Clip(1.2, Notice, tape =>
    {
        tape.Scatter(4, 0, 0.1, 0.8f, choice => Clack(1 + choice));
        tape.Play(Bell, "E6+G6", at: 0.12, volume: 0.6f);
        tape.AddRoom(0.2f, 0.8f);
    });

    public static readonly SoundClip Unlock = Clip(1.2, Notice, tape =>
    {
        tape.Add(Clack(1.5));
        tape.Add(Clack(0.9), at: 0.11, volume: 1.3f);
        tape.Play(Glass, "G5 C6 G6", 0.06, at: 0.2, volume: 0.4f);
        tape.AddRoom(0.2f, 0.8f);
    });

    /// <summary>The hinge creaks, the lid falls back, and light comes out.</summary>
    public static readonly SoundClip Chest = Clip(2.4, Reward, tape =>
    {
        for (var i = 0; i < 18; i++) tape.Add(Clack(0.5 + 0.02 * i), at: 0.42 * Math.Pow(i / 18.0, 0.75), volume: 0.3f);
        tape.Thud(0.48, 1.2f);
        tape.Play(Harp, "C5 E5 G5 C6 E6", 0.05, at: 0.5, volume: 0.4f);
        tape.Play(Pad(1.6), "C4+G4+E5", at: 0.5, volume: 0.14f);
        tape.Glitter(0.7, 1);
        tape.AddRoom(0.3f, 1.4f);
    });

    public static readonly SoundClip Firework = Clip(1.5, Notice, tape =>
    {
        tape.Add(Drum(55));
        tape.Add(Wave.Noise(60, 0.7, 1400, 150, 1.4, swell: 0.003), volume: 1.4f);
        tape.Scatter(40, 0.2, 0.9, 0.45f, choice => Wave.Noise((int)(choice * 999), 0.015, 3000 + 3000 * choice, 2500, 1, swell: 0.0005));
        tape.AddRoom(0.3f, 1.2f);
    });

    /// <summary>A heartbeat and a ticking, while opponents are looked for.</summary>
    public static readonly SoundClip Searching = Loop(2.4, Move, tape =>
    {
        tape.Play(Drum, "A2 . A2 . . . . . A2 . A2", 0.15);
        tape.Play(Marimba, "A4 E5 A4 C5 A4 E5 B4 E5", 0.3, volume: 0.3f);
        tape.AddRoom(0.25f, 0.9f);
    });

    public static readonly SoundClip Matched = Clip(1.9, Reward, tape =>
    {
        tape.Play(Horn(0.12), "G3+D4+G4");
        tape.Play(Horn(0.7), "C4+G4+C5", at: 0.16);
        tape.Add(Drum(65), at: 0.16, volume: 2);
        tape.Cymbal(0.16, 0.6f);
        tape.AddRoom(0.3f, 1.3f);
    });

    /// <summary>A run of notes that leaves a glitter behind.</summary>
    internal static SoundClip Shining(Func<double, float[]> instrument, string notes, float level, int chips = 0)
    {
        const double step = 0.075;
        var end = notes.Count(' ') * step;
        return Clip(end + 1.6, level, tape =>
        {
            tape.Play(instrument, notes, step);
            tape.Glitter(end, 0.6, 0.25f);
            tape.Chips(chips, end, 1, 0.6f);
            tape.AddRoom(0.28f, 1.2f);
        });
    }

    /// <summary>Horns run up to a long chord.</summary>
    internal static SoundClip Fanfare(string call, string chord, int chips, double applause = 0)
    {
        const double step = 0.12;
        var end = (call.Count(' ') + 1) * step;
        return Clip(end + 2.4 + applause / 2, Triumph, tape =>
        {
            tape.Play(Horn(0.14), call, step, volume: 0.7f);
            tape.Play(Horn(1.1), chord, at: end, volume: 0.4f);
            tape.Play(Bell, "C6+G6", at: end, volume: 0.4f);
            tape.Add(Drum(65), end);
            tape.Cymbal(end);
            tape.Glitter(end + 0.2, 1.2);
            tape.Chips(chips, end, 1.8, 0.6f);
            if (applause > 0) tape.Applause(end / 2, applause, 0.6f);
            tape.AddRoom(0.3f, 1.5f);
        });
    }
}
