using Tarvo.Engine.Sound;
using static Tarvo.Game.Sounds.Instruments;
using static Tarvo.Game.Sounds.Levels;

namespace Tarvo.Game.Sounds;

/// <summary>What buttons, windows and messages sound like. All notes are of C major, so that what overlaps agrees.</summary>
public static class InterfaceSounds
{
    /// <summary>A button that gives way under the finger.</summary>
    public static readonly SoundClip Click = Tap("E5", Touch), Tab = Tap("A5", Touch), Notch = Tap("E6", Faint);

    public static readonly SoundClip Tooltip = Clip(0.14, Touch, tape => tape.Add(Wave.Glide(520, 880, 0.12)));

    /// <summary>A bubble that bursts: chat, small appearances.</summary>
    public static readonly SoundClip Bubble = Clip(0.25, Move, tape =>
    {
        tape.Add(Wave.Glide(330, 780, 0.13));
        tape.Add(Wave.Glide(600, 1170, 0.1), at: 0.06, volume: 0.4f);
        tape.AddRoom(0.08f, 0.2f);
    });

    public static readonly SoundClip Pop = Clip(0.25, Move, tape =>
    {
        tape.Add(Wave.Glide(240, 1320, 0.16));
        tape.Add(Snap(23), volume: 0.35f);
        tape.AddRoom(0.1f, 0.2f);
    });

    /// <summary>Something flies in.</summary>
    public static readonly SoundClip Whoosh = Clip(0.3, Touch, tape => tape.Whoosh(0, 0.28, 350, 1700));

    /// <summary>A window that asks for attention.</summary>
    public static readonly SoundClip Opening = Clip(0.8, Move, tape =>
    {
        tape.Whoosh(0, 0.25, 400, 1900, 0.6f);
        tape.Play(Marimba, "G4 D5", 0.07, at: 0.06, volume: 0.6f);
        tape.AddRoom(0.15f, 0.5f);
    });

    public static readonly SoundClip
        Toast = Phrase(Glass, "C6+G6", 0, Move),
        Accept = Phrase(Marimba, "C5 G5", 0.08, Move),
        Reject = Phrase(Marimba, "E4 C4", 0.1, Move),
        Raise = Phrase(Marimba, "E5 A5", 0.045, Touch),
        Lower = Phrase(Marimba, "E5 C5", 0.045, Touch),
        Refuse = Phrase(pitch => Wave.Struck(0.004, new(pitch, 0.14), new(2.4 * pitch, 0.07, 0.4)), "E4 E4", 0.1, Touch),
        Warning = Phrase(Horn(0.2), "F4+B3 . E4+A3", 0.11, Notice),
        Rows = Phrase(Marimba, "C5 D5 E5 G5 A5 C6", 0.06, Touch),
        Podium = Phrase(Bell, "G4 C5+E5+G5", 0.09, Move);

    /// <summary>Somebody calls the player to a table.</summary>
    public static readonly SoundClip Call = Phrase(Bell, "G5 E5 G5 C6 . . . . G5 E5 G5 C6", 0.12, Notice);

    /// <summary>The player's own call goes out to everybody.</summary>
    public static readonly SoundClip Shout = Clip(1.3, Notice, tape =>
    {
        tape.Play(Horn(0.11), "G4 C5", 0.11);
        tape.Play(Horn(0.45), "E5+G4", at: 0.22, volume: 0.8f);
        tape.Whoosh(0.2, 0.7, 600, 4000, 0.6f);
        tape.AddRoom(0.3f, 1);
    });

    /// <summary>A few notes in a small room.</summary>
    internal static SoundClip Phrase(Func<double, float[]> instrument, string notes, double step, float level) =>
        Clip(notes.Count(' ') * step + 0.9, level, tape =>
        {
            tape.Play(instrument, notes, step);
            tape.AddRoom(0.18f, 0.7f);
        });

    static SoundClip Tap(string note, float level) => Clip(0.09, level, tape =>
    {
        var pitch = Pitch.Of(note);
        tape.Add(Wave.Struck(0.0015, new(pitch, 0.06, 0.7), new(2 * pitch, 0.03, 0.3)));
        tape.Add(Wave.Noise(20, 0.012, 2600, 1800, 1, swell: 0.001), volume: 0.25f);
    });
}
