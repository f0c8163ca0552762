namespace Tarvo.Engine.Sound;

/// <summary>A stretch of stereo sound on which notes and noises are laid over each other.</summary>
public sealed class Tape
{
    /// <summary>Samples in a second.</summary>
    public const int Rate = 44100;

    readonly float[] left, right;
    readonly bool isLoop;

    internal Tape(double seconds, bool isLoop)
    {
        left = new float[(int)Math.Round(seconds * Rate)];
        right = new float[left.Length];
        this.isLoop = isLoop;
    }

    /// <summary>Lays a wave on the tape.</summary>
    /// <param name="wave">Samples, as <see cref="Wave"/> makes them.</param>
    /// <param name="at">Seconds from the start.</param>
    /// <param name="side">From -1, left, to 1, right.</param>
    public void Add(float[] wave, double at = 0, float volume = 1, float side = 0)
    {
        float toLeft = volume * MathF.Sqrt((1 - side) / 2), toRight = volume * MathF.Sqrt((1 + side) / 2);
        var start = (int)(at * Rate);
        for (var i = 0; i < wave.Length; i++)
        {
            var place = start + i;
            if (place >= left.Length)
            {
                if (!isLoop) break;
                place %= left.Length;
            }
            left[place] += wave[i] * toLeft;
            right[place] += wave[i] * toRight;
        }
    }

    /// <summary>Puts what is on the tape into a room.</summary>
    /// <param name="amount">How much of the room is heard.</param>
    /// <param name="seconds">How long it rings.</param>
    public void AddRoom(float amount, float seconds)
    {
        new Room(seconds, 0).Ring(left, amount, isLoop);
        new Room(seconds, 23).Ring(right, amount, isLoop);
    }

    /// <param name="rate">Samples a second that are kept.</param>
    internal short[] Finish(float peak, float? level, int rate)
    {
        if (level is { } wanted)
        {
            var scaleForLevel = MathF.Pow(10, (wanted - Loudness.Of(left, right)) / 20);
            if (isLoop) Press(peak / scaleForLevel);
            peak = Math.Min(peak, scaleForLevel * Highest(0, left.Length));
        }
        var scale = peak * short.MaxValue / Highest(0, left.Length);
        var step = Rate / rate;
        var samples = new short[left.Length / step * 2];
        // What still rings at the end of a single sound fades out, so that it doesn't end in a click.
        var fade = isLoop ? 0 : Math.Min(left.Length / 4, Rate / 5);
        for (int to = 0, i = 0; to < samples.Length; to += 2, i += step)
        {
            var rest = i < left.Length - fade ? 1 : (left.Length - 1 - i) / (float)fade;
            samples[to] = (short)MathF.Round(left[i] * scale * rest);
            samples[to + 1] = (short)MathF.Round(right[i] * scale * rest);
        }
        return samples;
    }

    float Highest(int from, int to)
    {
        var highest = 1e-9f;
        for (var i = from; i < to; i++) highest = Math.Max(highest, Math.Max(Math.Abs(left[i]), Math.Abs(right[i])));
        return highest;
    }

    /// <summary>Lowers what is louder than this, as when a drum and a bass fall together, so that the rest can be louder.</summary>
    void Press(float most)
    {
        const int moment = Rate / 100;
        var strengths = new float[(left.Length + moment - 1) / moment];
        for (var i = 0; i < strengths.Length; i++)
            strengths[i] = Math.Min(1, most / Highest(i * moment, Math.Min(left.Length, (i + 1) * moment)));
        for (var i = 0; i < left.Length; i++)
        {
            // Each moment goes over smoothly into the next, and is never louder than its own strength allows.
            var (at, own) = (i / moment, strengths[i / moment]);
            float before = Math.Min(own, strengths[(at + strengths.Length - 1) % strengths.Length]), after = Math.Min(own, strengths[(at + 1) % strengths.Length]);
            var strength = float.Lerp(before, after, i % moment / (float)moment);
            (left[i], right[i]) = (left[i] * strength, right[i] * strength);
        }
    }

    /// <summary>Echoes that follow each other ever closer, the higher tones dying first.</summary>
    sealed class Room(float seconds, int spread)
    {
        readonly Wall[] walls = Array.ConvertAll([1557, 1617, 1491, 1422, 1277, 1356], way => new Wall(way + spread, seconds));
        readonly Corner[] corners = Array.ConvertAll([225, 556, 441], way => new Corner(way + spread));

        /// <summary>Adds the echoes to the wave itself: a track is long, and a second one would cost as much memory.</summary>
        public void Ring(float[] wave, float amount, bool isLoop)
        {
            // The start of a loop already has the echoes of its end, so what comes before it is played without being heard.
            var before = isLoop ? Math.Min(wave.Length, (int)(2 * seconds * Tape.Rate)) : 0;
            for (var i = -before; i < wave.Length; i++)
            {
                float sound = wave[i < 0 ? i + wave.Length : i], echo = 0;
                foreach (var wall in walls) echo += wall.Echo(sound);
                echo /= walls.Length;
                foreach (var corner in corners) echo = corner.Scatter(echo);
                if (i >= 0) wave[i] += echo * amount;
            }
        }
    }

    /// <param name="way">Samples until the sound is back.</param>
    /// <param name="seconds">Until its echoes can't be heard.</param>
    sealed class Wall(int way, float seconds)
    {
        readonly float[] echo = new float[way];
        readonly float strength = MathF.Pow(0.001f, way / (seconds * Rate));
        float soft;
        int at;

        public float Echo(float sound)
        {
            var back = echo[at];
            soft += (back - soft) * 0.6f;
            echo[at] = sound + soft * strength;
            if (++at == echo.Length) at = 0;
            return back;
        }
    }

    sealed class Corner(int way)
    {
        readonly float[] echo = new float[way];
        int at;

        public float Scatter(float sound)
        {
            var late = echo[at];
            echo[at] = sound + late * 0.5f;
            if (++at == echo.Length) at = 0;
            return late - sound * 0.5f;
        }
    }
}
