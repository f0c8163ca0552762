using Tarvo.Engine.Sound;

namespace Tarvo.Game.Sounds;

/// <summary>Calm music for long evenings. It goes round without a seam.</summary>
public static class Music
{
    /// <summary>Beats in a minute, slow enough to think.</summary>
    const double Tempo = 72;
    const double Beat = 60 / Tempo, Bar = 4 * Beat;

    /// <summary>One bar a line: the bass, the chord above it, and the tune in eighths; a dot is a rest or lets the note ring.</summary>
    static readonly (string Bass, string Chord, string Tune)[] bars =
    [
        ("A2", "C4 E4 G4 B4", "E5 . . B4 . . C5 ."),
        ("F2", "A3 C4 E4 G4", "D5 . C5 . A4 . . ."),
        ("C3", "G3 C4 E4 B4", "G4 . . A4 . . C5 ."),
        ("G2", "B3 D4 E4 G4", "B4 . . . . . . ."),
        ("A2", "C4 E4 G4 B4", "E5 . . B4 . . C5 ."),
        ("F2", "A3 C4 E4 G4", "D5 . E5 . G5 . . E5"),
        ("D3", "F3 A3 C4 E4", "D5 . . C5 . . A4 ."),
        ("E2", "G#3 B3 D4 E4", "B4 . . . G#4 . . ."),
        ("F2", "A3 C4 E4 G4", "A4 . C5 . E5 . . ."),
        ("G2", "B3 D4 E4 G4", "D5 . . B4 . . G4 ."),
        ("E2", "G3 B3 D4 E4", "B4 . . D5 . . E5 ."),
        ("A2", "C4 E4 G4 B4", "C5 . . . . . . ."),
        ("F2", "A3 C4 E4 G4", "A4 . C5 . E5 . . D5"),
        ("D3", "F3 A3 C4 E4", "C5 . . A4 . . F4 ."),
        ("E2", "G#3 B3 D4 E4", "E4 . G#4 . B4 . . ."),
        ("A2", "C4 E4 A4 B4", "A4 . . . . . . ."),
    ];

    public static readonly SoundClip Evening = new(bars.Length * Bar, tape =>
    {
        for (var bar = 0; bar < bars.Length; bar++)
        {
            var start = bar * Bar;
            var (bass, chord, tune) = bars[bar];
            tape.Add(Wave.Plucked(Pitch.Of(bass), 3, 0.35), start, 0.34f);
            tape.Add(Wave.Plucked(Pitch.Of(bass), 2, 0.3), start + 2.5 * Beat, 0.2f);

            var notes = chord.Split(' ');
            for (var i = 0; i < notes.Length; i++)
            {
                var pitch = Pitch.Of(notes[i]);
                // The pad reaches into the next bar, so that chords melt into each other.
                tape.Add(Wave.Held(pitch, Bar + Beat, Beat), start, 0.055f, i * 0.4f - 0.6f);
                tape.Add(Wave.Plucked(pitch, 1.6, 0.35), start + Beat * (1 + 0.5 * i), 0.11f, 0.6f - i * 0.4f);
            }

            var steps = tune.Split(' ');
            for (var i = 0; i < steps.Length; i++)
                if (steps[i] != ".") tape.Add(Wave.Plucked(Pitch.Of(steps[i]), 2.4, 0.45), start + i * Beat / 2, i == 0 ? 0.34f : 0.27f, 0.1f);
        }
        tape.AddRoom(0.3f, 1.8f);
    }, isLoop: true, loudness: 0.7f);

    public static readonly SoundClip MiniGames = Evening, HorseRace = Evening, Knockout = Evening, Winter = Evening;

    /// <summary>The lobby's tracks by the number that the remote configuration names.</summary>
    public static SoundClip? Variant(int number) => number == 0 ? Evening : null;
}
