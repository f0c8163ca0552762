using Tarvo.Engine.Sound;

namespace Tarvo.Game.Sounds;

/// <summary>What the sounds and the music are played on.</summary>
static class Instruments
{
    public static float[] Bell(double pitch) =>
        Wave.Struck(0.003, new(pitch, 1.1, 0.7), new(pitch * 2, 0.7, 0.25), new(pitch * 2.99, 0.35, 0.14), new(pitch * 5.4, 0.12, 0.06));

    public static float[] Glass(double pitch) =>
        Wave.Struck(0.001, new(pitch, 0.6, 0.7), new(pitch * 2.76, 0.2, 0.14), new(pitch * 1.004, 0.7, 0.25));

    public static float[] Marimba(double pitch) =>
        Wave.Struck(0.003, new(pitch, 0.55, 0.8), new(pitch * 3.93, 0.1, 0.2), new(pitch / 2, 0.4, 0.15));

    public static float[] Harp(double pitch) => Wave.Plucked(pitch, 1.6, 0.4);

    public static float[] Bass(double pitch) => Wave.Plucked(pitch, 1, 0.45);

    public static Func<double, float[]> Horn(double seconds) => pitch => Wave.Blown(pitch, pitch, seconds, 0.62, swell: 0.022);

    public static Func<double, float[]> Pad(double seconds) => pitch => Wave.Held(pitch, seconds, Math.Min(0.8, seconds / 4));

    public static float[] Drum(double pitch) => Wave.Glide(2.2 * pitch, pitch, 0.35);

    public static float[] Shaker(int seed) => Wave.Noise(seed, 0.08, 7000, 6000, 0.7, swell: 0.012);

    public static float[] Snap(int seed) => Wave.Noise(seed, 0.11, 2200, 1500, 1, swell: 0.001);

    extension(Tape tape)
    {
        /// <summary>Plays notes like "C5 . E5+G5" one after the other: a dot is a rest, a plus joins a chord.</summary>
        /// <param name="step">Seconds from one to the next.</param>
        public void Play(Func<double, float[]> instrument, string notes, double step = 0, double at = 0, float volume = 1)
        {
            foreach (var (index, chord) in notes.Split(' ').Index().Where(it => it.Item != "."))
                foreach (var (place, note) in chord.Split('+').Index())
                    tape.Add(instrument(Pitch.Of(note)), at + index * step, volume, side: (index + place) % 2 * 0.4f - 0.2f);
        }

        /// <summary>Many small things that happen at random within some seconds, and grow softer.</summary>
        /// <param name="make">Gets a number from 0 to 1 that tells it from the others.</param>
        public void Scatter(int count, double at, double seconds, float volume, Func<double, float[]> make)
        {
            var random = new Random(count);
            for (var i = 0; i < count; i++)
            {
                var place = (i + random.NextDouble()) / count;
                tape.Add(make(random.NextDouble()), at + place * seconds, volume * (float)(1 - 0.7 * place),
                    1.2f * random.NextSingle() - 0.6f);
            }
        }

        /// <summary>High notes of one scale that glitter over something else.</summary>
        public void Glitter(double at, double seconds, float volume = 0.18f)
        {
            string[] notes = ["C6", "D6", "E6", "G6", "A6", "C7", "E7"];
            tape.Scatter((int)(14 * seconds), at, seconds, volume, choice => Glass(Pitch.Of(notes[(int)(choice * notes.Length)])));
        }

        /// <summary>Chips that fall on each other.</summary>
        public void Chips(int count, double at, double seconds, float volume = 1) =>
            tape.Scatter(count, at, seconds, volume, choice => Clink(0.92 + 0.18 * choice));

        public void Cymbal(double at, float volume = 0.3f)
        {
            tape.Add(Wave.Noise(40, 1.6, 7000, 5000, 0.9, swell: 0.004), at, volume, -0.4f);
            tape.Add(Wave.Noise(41, 1.6, 8000, 5500, 0.9, swell: 0.004), at, volume, 0.4f);
        }

        public void Whoosh(double at, double seconds, double from, double to, float volume = 1)
        {
            tape.Add(Wave.Noise(21, seconds, from, to, 0.9, swell: 0.35 * seconds), at, volume, -0.4f);
            tape.Add(Wave.Noise(22, seconds, 1.2 * from, 1.2 * to, 0.9, swell: 0.45 * seconds), at, volume, 0.4f);
        }

        /// <summary>Something heavy comes down.</summary>
        public void Thud(double at, float volume = 1)
        {
            tape.Add(Wave.Noise(3, 0.11, 420, 180, 0.8, swell: 0.002), at, 1.5f * volume);
            tape.Add(Wave.Struck(0.002, new Ring(118, 0.09, 0.5)), at, volume);
        }

        public void Applause(double at, double seconds, float volume = 1)
        {
            tape.Scatter((int)(90 * seconds), at, seconds, volume,
                hand => Wave.Noise((int)(hand * 999), 0.05, 900 + 1700 * hand, 1100, 0.7, 0.001));
            tape.Add(Wave.Noise(50, 2 * seconds, 750, 600, 0.6, swell: 0.4), at, 0.9f * volume);
        }
    }

    public static float[] Clink(double pitch) =>
        Wave.Struck(0.0004, new(2870 * pitch, 0.06, 0.45), new(4310 * pitch, 0.04, 0.25), new(6240 * pitch, 0.02, 0.12),
            new(760 * pitch, 0.04, 0.6));

    /// <summary>A small hard thing on wood.</summary>
    public static float[] Clack(double pitch) =>
        Wave.Struck(0.0005, new(2340 * pitch, 0.04, 0.4), new(3720 * pitch, 0.025, 0.2), new(873 * pitch, 0.06, 0.5),
            new(418 * pitch, 0.07, 0.4));
}
