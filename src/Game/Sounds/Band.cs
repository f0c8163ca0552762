using Tarvo.Engine.Sound;
using static Tarvo.Game.Sounds.Instruments;

namespace Tarvo.Game.Sounds;

/// <summary>Ways to play a bar of four beats.</summary>
static class Band
{
    /// <summary>Plays all bars into a track that goes round without a seam.</summary>
    /// <param name="tempo">Beats in a minute.</param>
    public static SoundClip Record(double tempo, Action<Bar> style, params (string Bass, string Chord, string Tune)[] bars) =>
        Record(tempo, (style, bars));

    /// <inheritdoc cref="Record(double, Action{Bar}, ValueTuple{string, string, string}[])"/>
    public static SoundClip Record(double tempo, params (Action<Bar> Style, (string Bass, string Chord, string Tune)[] Bars)[] parts) =>
        Record([.. parts.Select(part => (tempo, part.Style, part.Bars))]);

    /// <inheritdoc cref="Record(double, Action{Bar}, ValueTuple{string, string, string}[])"/>
    public static SoundClip Record(params (double Tempo, Action<Bar> Style, (string Bass, string Chord, string Tune)[] Bars)[] parts) =>
        Levels.Music(parts.Sum(part => 240 / part.Tempo * part.Bars.Length), tape =>
        {
            var start = 0.0;
            foreach (var (tempo, style, bars) in parts)
            {
                var beat = 60 / tempo;
                var notes = new Dictionary<(string, double), float[]>();
                foreach (var (bass, chord, tune) in bars)
                {
                    style(new(tape, notes, start, beat, Pitch.Of(bass), [.. chord.Split(' ').Select(Pitch.Of)], tune.Split(' ')));
                    start += 4 * beat;
                }
            }
            tape.AddRoom(0.28f, 1.6f);
        });

    public static void Ballad(Bar bar)
    {
        bar.Play("bass", pitch => Wave.Plucked(pitch, 3, 0.35), bar.Root, 0.34f, 0);
        bar.Play("bass", pitch => Wave.Plucked(pitch, 3, 0.35), bar.Root, 0.2f, 2.5);
        bar.Hold(0.055f);
        foreach (var (i, pitch) in bar.Chord.Index()) bar.Play("harp", Harp, pitch, 0.11f, 1 + 0.5 * i);
        bar.Sing(pitch => Wave.Plucked(pitch, 2.4, 0.45), 0.3f);
    }

    public static void Zither(Bar bar)
    {
        bar.Play("bass", Bass, 2 * bar.Root, 0.3f, 0, 2);
        bar.Hold(0.04f);
        bar.Play("drum", Drum, 75, 0.3f, 0, 2);
        bar.Play("rim", Clack, 0.8, 0.09f, 0.5, 1.5, 3);
        bar.Sing(pitch => Wave.Plucked(pitch, 1.5, 0.68), 0.24f);
    }

    public static void Swing(Bar bar)
    {
        const double late = 0.16;
        bar.Play("bass", Bass, bar.Root, 0.3f, 0);
        bar.Play("bass", Bass, 1.5 * bar.Root, 0.23f, 1, 3);
        bar.Play("bass", Bass, 2 * bar.Root, 0.23f, 2);
        foreach (var pitch in bar.Chord) bar.Play("keys", it => Wave.Plucked(it, 0.6, 0.35), pitch, 0.1f, 0, 1.5 + late);
        bar.Play("shaker", _ => Shaker(1), 0, 0.05f, 0, 1, 1.5 + late, 2, 3, 3.5 + late);
        bar.Play("snap", _ => Snap(2), 0, 0.1f, 1, 3);
        bar.Sing(Marimba, 0.34f, late);
    }

    /// <summary>A whistle over a few strings, for a rest from <see cref="Swing"/>.</summary>
    public static void Stroll(Bar bar)
    {
        bar.Play("bass", Bass, bar.Root, 0.3f, 0);
        bar.Play("bass", Bass, 1.5 * bar.Root, 0.24f, 2);
        bar.Hold(0.035f);
        foreach (var (i, pitch) in bar.Chord.Index()) bar.Play("harp", Harp, pitch, 0.11f, 0.5 + i, 1 + i);
        bar.Play("shaker", _ => Shaker(1), 0, 0.04f, 1, 3);
        bar.Sing(pitch => Wave.Blown(pitch, pitch, 0.5, 0.2, swell: 0.05), 0.13f);
    }

    /// <summary>Bass, fingers and a low marimba, as if the others listened.</summary>
    public static void Break(Bar bar)
    {
        const double late = 0.16;
        bar.Play("bass", Bass, bar.Root, 0.3f, 0, 1.5 + late);
        bar.Play("bass", Bass, 1.5 * bar.Root, 0.24f, 2);
        bar.Play("bass", Bass, 2 * bar.Root, 0.24f, 3);
        foreach (var pitch in bar.Chord) bar.Play("keys", it => Wave.Plucked(it, 0.35, 0.35), pitch, 0.1f, 3.5 + late);
        bar.Play("snap", _ => Snap(2), 0, 0.12f, 1, 3);
        bar.Play("wood", Clack, 0.9, 0.07f, 0.5 + late, 2, 2.5 + late);
        bar.Sing(Marimba, 0.36f, late);
    }

    public static void March(Bar bar)
    {
        bar.Play("bass", Bass, bar.Root, 0.28f, 0, 2);
        bar.Play("bass", Bass, 1.5 * bar.Root, 0.22f, 1, 3);
        foreach (var pitch in bar.Chord) bar.Play("banjo", it => Wave.Plucked(it, 0.35, 0.6), pitch, 0.1f, 0.5, 1.5, 2.5, 3.5);
        bar.Play("hoof", Clack, 0.9, 0.09f, 0, 1, 2, 3);
        bar.Play("hoof", Clack, 1.15, 0.05f, 0.5, 0.75, 1.5, 1.75, 2.5, 2.75, 3.5, 3.75);
        bar.Sing(Horn(0.22), 0.13f);
    }

    public static void Duel(Bar bar)
    {
        bar.Play("bass", pitch => Wave.Plucked(pitch, 0.5, 0.55), bar.Root, 0.22f, 0, 0.5, 1, 1.5, 2, 2.5, 3, 3.5);
        bar.Hold(0.06f);
        bar.Play("drum", Drum, 62, 0.4f, 0, 1.5, 2);
        bar.Play("snap", _ => Snap(3), 0, 0.12f, 3, 3.75);
        bar.Sing(pitch => Wave.Blown(pitch, pitch, 0.7, 0.5, swell: 0.07), 0.12f);
    }

    public static void MusicBox(Bar bar)
    {
        bar.Play("harp", Harp, bar.Root, 0.3f, 0);
        bar.Hold(0.05f);
        foreach (var (i, pitch) in bar.Chord.Index()) bar.Play("harp", Harp, pitch, 0.1f, 0.5 + 0.5 * i, 2.5 + 0.5 * i);
        bar.Play("sleigh", _ => Shaker(4), 0, 0.035f, 0, 1, 1.5, 2, 3, 3.5);
        bar.Sing(Bell, 0.26f);
    }

    /// <param name="Notes">What has been played in this track, by part and pitch: most notes come many times.</param>
    /// <param name="Start">Seconds from the start of the track.</param>
    /// <param name="BeatLength">In seconds.</param>
    public sealed record Bar(
        Tape Tape, Dictionary<(string, double), float[]> Notes, double Start, double BeatLength, double Root, double[] Chord, string[] Tune)
    {
        public void Play(string part, Func<double, float[]> instrument, double pitch, float volume, params ReadOnlySpan<double> beats)
        {
            if (!Notes.TryGetValue((part, pitch), out var note)) note = Notes[(part, pitch)] = instrument(pitch);
            // Like on a piano, low notes come from the left. The bass and the drums stay in the middle.
            var side = pitch < 170 ? 0 : Math.Clamp((float)Math.Log2(pitch / 370), -0.6f, 0.3f);
            foreach (var beat in beats) Tape.Add(note, Start + beat * BeatLength, volume, side);
        }

        /// <summary>The chord reaches into the next bar, so that they melt into each other.</summary>
        public void Hold(float volume)
        {
            foreach (var pitch in Chord) Play("pad", Pad(5 * BeatLength), pitch, volume, 0);
        }

        /// <param name="swing">By what part of a beat every second eighth comes late.</param>
        public void Sing(Func<double, float[]> instrument, float volume, double swing = 0)
        {
            foreach (var (i, note) in Tune.Index().Where(it => it.Item != "."))
                Play("tune", instrument, Pitch.Of(note), i == 0 ? volume : 0.85f * volume, i / 2.0 + i % 2 * swing);
        }
    }
}
