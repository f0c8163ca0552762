using Tarvo.Engine.Sound;

namespace Tarvo.Game.Sounds;

/// <summary>The tracks. A line is a bar: the bass, the chord above it, and the tune in eighths, where a dot lets a note ring.</summary>
public static class Music
{
    static readonly (string Bass, string Chord, string Tune)[] ballad =
    [
        ("A2", "C4 E4 G4 A4", "E5 . . B4 . . C5 ."),
        ("F2", "A3 C4 E4 G4", "D5 . C5 . A4 . . ."),
        ("C3", "G3 C4 E4 A4", "G4 . . A4 . . C5 ."),
        ("G2", "B3 D4 E4 G4", "B4 . . . . . . ."),
        ("A2", "C4 E4 G4 A4", "E5 . . B4 . . C5 ."),
        ("F2", "A3 C4 E4 G4", "D5 . E5 . G5 . . E5"),
        ("D3", "F3 A3 C4 E4", "D5 . . C5 . . A4 ."),
        ("E2", "G#3 B3 D4 E4", "B4 . . . G#4 . . ."),
        ("F2", "A3 C4 E4 G4", "A4 . C5 . E5 . . ."),
        ("G2", "B3 D4 E4 G4", "D5 . . B4 . . G4 ."),
        ("E2", "G3 B3 D4 E4", "B4 . . D5 . . E5 ."),
        ("A2", "C4 E4 G4 A4", "C5 . . . . . . ."),
        ("F2", "A3 C4 E4 G4", "A4 . C5 . E5 . . D5"),
        ("D3", "F3 A3 C4 D4", "C5 . . A4 . . F4 ."),
        ("E2", "G#3 B3 D4 E4", "E4 . G#4 . B4 . . ."),
        ("A2", "C4 E4 A4 B4", "A4 . . . . . . ."),
    ];

    static readonly (string Bass, string Chord, string Tune)[] hicaz =
    [
        ("D2", "D3 A3 D4", "D4 . Eb4 F#4 G4 . A4 ."),
        ("D2", "D3 A3 F#4", "A4 Bb4 A4 G4 A4 . . ."),
        ("G2", "G3 Bb3 D4", "G4 . A4 Bb4 C5 . Bb4 A4"),
        ("D2", "D3 A3 F#4", "A4 G4 F#4 G4 A4 . . ."),
        ("G2", "G3 Bb3 D4", "D5 . C5 Bb4 A4 . Bb4 G4"),
        ("C2", "G3 C4 Eb4", "C5 . Bb4 A4 G4 . Eb4 ."),
        ("C2", "G3 C4 Eb4", "G4 A4 G4 F#4 Eb4 . F#4 Eb4"),
        ("D2", "D3 A3 D4", "D4 . . . . . . ."),
        ("G2", "G3 Bb3 D4", "G4 . D5 . D5 Eb5 D5 C5"),
        ("G2", "G3 Bb3 D4", "Bb4 C5 D5 . . . . ."),
        ("C2", "G3 C4 Eb4", "Eb5 . D5 C5 C5 . Bb4 A4"),
        ("D2", "D3 A3 F#4", "Bb4 A4 G4 Bb4 A4 . . ."),
        ("G2", "G3 Bb3 D4", "G4 A4 Bb4 . A4 G4 . ."),
        ("C2", "G3 C4 Eb4", "Eb4 F#4 G4 . F#4 Eb4 . ."),
        ("C2", "G3 C4 Eb4", "C4 . Eb4 . G4 F#4 Eb4 ."),
        ("D2", "D3 A3 D4", "D4 . . . . . . ."),
    ];

    /// <summary>A zither in the Hicaz mode over a hand drum.</summary>
    public static readonly SoundClip Teahouse = Band.Record(tempo: 88, Band.Zither, hicaz);

    /// <summary>Calm, for long evenings. The ballad ends on the note from which the teahouse's tune falls home.</summary>
    public static readonly SoundClip Evening = Band.Record((72, Band.Ballad, ballad), (88, Band.Zither, hicaz));

    /// <summary>Long, for players who spin on and on: the band takes turns.</summary>
    public static readonly SoundClip MiniGames = Band.Record(tempo: 112,
        (Band.Swing,
        [
            ("C2", "E4 G4 A4", "E5 . G5 A5 . G5 E5 ."),
            ("A2", "E4 G4 C5", "C5 . . A4 C5 . . ."),
            ("D2", "F4 A4 C5", "D5 . F5 A5 . F5 D5 ."),
            ("G2", "F4 G4 B4", "B4 . . G4 . . . ."),
            ("C2", "E4 G4 A4", "E5 . G5 A5 . G5 C6 ."),
            ("A2", "E4 G4 C#5", "A5 . . G5 E5 . C#5 ."),
            ("D2", "F4 A4 C5", "D5 F5 . D5 A4 . . ."),
            ("G2", "F4 G4 B4", "B4 . D5 . G5 . . ."),
            ("F2", "F4 A4 C5", "A5 . A5 G5 F5 . C5 ."),
            ("F2", "F4 Ab4 C5", "Ab5 . . F5 . . . ."),
            ("C2", "E4 G4 C5", "G5 . G5 F5 E5 . C5 ."),
            ("A2", "E4 G4 C#5", "E5 . . A4 . . . ."),
            ("D2", "F4 A4 C5", "F5 E5 D5 . A5 . F5 ."),
            ("G2", "F4 G4 B4", "D5 . B4 D5 . G4 . ."),
            ("C2", "E4 G4 A4", "C5 . . E5 C5 . . ."),
            ("C2", "E4 G4 Bb4", ". . . . G4 A4 Bb4 ."),
        ]),
        (Band.Stroll,
        [
            ("F2", "A4 C5 E5", "C5 . . E5 . . G5 ."),
            ("F2", "A4 C5 E5", "A5 . . G5 . E5 . ."),
            ("E2", "G4 B4 D5", "D5 . . G5 . . B5 ."),
            ("A2", "G4 C#5 E5", "A5 . . G5 . E5 . ."),
            ("D2", "F4 A4 C5", "F5 . . A5 . . C6 ."),
            ("G2", "F4 B4 D5", "B5 . . A5 . F5 . ."),
            ("C2", "E4 G4 B4", "E5 . . . D5 . E5 ."),
            ("C2", "E4 G4 Bb4", "G5 . . . . . . ."),
            ("F2", "A4 C5 E5", "C5 . . E5 . . G5 ."),
            ("F2", "Ab4 C5 D5", "Ab5 . . G5 . F5 . ."),
            ("E2", "G4 B4 D5", "G5 . . E5 . B4 . ."),
            ("A2", "G4 C#5 E5", "C#5 . . E5 . . G5 ."),
            ("D2", "F#4 A4 C5", "F#5 . . A5 . F#5 . ."),
            ("D2", "F#4 A4 C5", "E5 . D5 . A4 . . ."),
            ("D2", "F4 A4 C5", "F5 . . E5 . D5 . ."),
            ("G2", "F4 G4 B4", "D5 . . . . . . ."),
        ]),
        (Band.Break,
        [
            ("C2", "E4 G4 A4", "C5 . E5 . G4 . A4 ."),
            ("C2", "E4 G4 A4", "C5 . . . . . . ."),
            ("F2", "F4 A4 D5", "C5 . F5 . A4 . C5 ."),
            ("F2", "F4 A4 D5", "D5 . . . . . . ."),
            ("C2", "E4 G4 A4", "C5 . E5 . G4 . A4 ."),
            ("A2", "E4 G4 C#5", "C#5 . E5 . . . . ."),
            ("D2", "F#4 A4 C5", "D5 . F#5 . A4 . C5 ."),
            ("G2", "F4 G4 B4", "B4 . . D5 . F5 . ."),
        ]),
        (Band.Swing,
        [
            ("C2", "E4 G4 A4", "G5 . E5 G5 . A5 G5 ."),
            ("A2", "E4 G4 C5", "E5 . . C5 . A4 C5 ."),
            ("D2", "F4 A4 C5", "F5 . D5 F5 . A5 F5 ."),
            ("G2", "F4 G4 B4", "D5 . . B4 . G4 . ."),
            ("E2", "E4 G4 B4", "G5 . E5 G5 . B5 G5 ."),
            ("A2", "E4 G4 C#5", "C#6 . . A5 . G5 E5 ."),
            ("D2", "F4 A4 C5", "F5 . E5 D5 . F5 A5 ."),
            ("G2", "F4 G4 B4", "G5 . F5 D5 B4 . D5 ."),
        ]));

    public static readonly SoundClip HorseRace = Band.Record(tempo: 132, Band.March,
        ("C2", "E4 G4 C5", "G4 . C5 C5 E5 . C5 ."),
        ("C2", "E4 G4 C5", "G5 . E5 . C5 . . ."),
        ("G2", "D4 G4 B4", "D5 . D5 E5 D5 . B4 ."),
        ("G2", "D4 G4 B4", "G4 . . . . . . ."),
        ("F2", "F4 A4 C5", "A4 . C5 C5 F5 . C5 ."),
        ("C2", "E4 G4 C5", "E5 . C5 . G4 . . ."),
        ("G2", "D4 F4 B4", "B4 . B4 C5 D5 . B4 ."),
        ("C2", "E4 G4 C5", "C5 . . . . . . ."),
        ("A2", "E4 A4 C5", "E5 . E5 D5 C5 . A4 ."),
        ("E2", "E4 G4 B4", "B4 . G4 . E4 . . ."),
        ("F2", "F4 A4 C5", "F5 . F5 E5 D5 . C5 ."),
        ("G2", "D4 G4 B4", "D5 . . . G4 . . ."),
        ("C2", "E4 G4 C5", "E5 . G5 G5 E5 . C5 ."),
        ("F2", "F4 A4 C5", "F5 . C5 . A4 . . ."),
        ("G2", "D4 F4 B4", "G4 . B4 D5 F5 . D5 ."),
        ("C2", "E4 G4 C5", "C5 . . . . . . ."));

    public static readonly SoundClip Knockout = Band.Record(tempo: 100, Band.Duel,
        ("A2", "A3 C4 E4", "A4 . . . . . E4 ."),
        ("A2", "A3 C4 E4", "A4 . B4 . C5 . . ."),
        ("F2", "A3 C4 F4", "C5 . . . A4 . . ."),
        ("G2", "G3 B3 D4", "B4 . . . . . . ."),
        ("A2", "A3 C4 E4", "A4 . . . . . C5 ."),
        ("C3", "G3 C4 E4", "E5 . . . C5 . . ."),
        ("D3", "A3 D4 F4", "D5 . . . A4 . . ."),
        ("E2", "G#3 B3 E4", "B4 . . . . . . ."),
        ("F2", "A3 C4 F4", "C5 . . . F5 . . ."),
        ("C3", "G3 C4 E4", "E5 . . . C5 . . ."),
        ("D3", "A3 D4 F4", "D5 . . . F5 . D5 ."),
        ("E2", "G#3 B3 E4", "E5 . . . G#4 . . ."));

    public static readonly SoundClip Winter = Band.Record(tempo: 84, Band.MusicBox,
        ("C3", "G3 C4 E4", "G5 . E5 . C5 . E5 G5"),
        ("A2", "A3 C4 E4", "A5 . . . E5 . . ."),
        ("F2", "A3 C4 F4", "F5 . A5 . C6 . A5 F5"),
        ("G2", "G3 B3 D4", "G5 . . . D5 . . ."),
        ("E2", "G3 B3 E4", "E5 . G5 . B5 . G5 ."),
        ("A2", "A3 C4 E4", "C6 . B5 . A5 . E5 ."),
        ("D3", "A3 D4 F4", "F5 . E5 . D5 . A5 ."),
        ("G2", "G3 B3 D4", "G5 . . . . . . ."),
        ("F2", "A3 C4 F4", "A5 . G5 . F5 . C5 ."),
        ("C3", "G3 C4 E4", "E5 . G5 . C6 . . ."),
        ("G2", "G3 B3 F4", "B5 . G5 . F5 . D5 ."),
        ("C3", "G3 C4 E4", "C5 . . . . . . ."));

    /// <summary>The lobby's tracks by the number that the remote configuration names.</summary>
    public static SoundClip? Variant(int number) => number switch { 0 => Evening, 1 => Teahouse, _ => null };
}
