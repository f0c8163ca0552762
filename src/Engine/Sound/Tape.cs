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
        float[] fromLeft = new Room(seconds, 0).Ring(left, isLoop), fromRight = new Room(seconds, 23).Ring(right, isLoop);
        for (var i = 0; i < left.Length; i++)
        {
            left[i] += fromLeft[i] * amount;
            right[i] += fromRight[i] * amount;
        }
    }

    internal short[] Finish(float loudness, float? level)
    {
        var highest = 1e-9f;
        for (var i = 0; i < left.Length; i++) highest = Math.Max(highest, Math.Max(Math.Abs(left[i]), Math.Abs(right[i])));
        var scale = loudness * short.MaxValue / highest;
        if (level is { } wanted) scale = Math.Min(scale, short.MaxValue * MathF.Pow(10, (wanted - Loudness.Momentary(left, right)) / 20));
        var samples = new short[left.Length * 2];
        // What still rings at the end of a single sound fades out, so that it doesn't end in a click.
        var fade = isLoop ? 0 : Math.Min(left.Length / 4, Rate / 5);
        for (var i = 0; i < left.Length; i++)
        {
            var rest = i < left.Length - fade ? 1 : (left.Length - 1 - i) / (float)fade;
            samples[2 * i] = (short)MathF.Round(left[i] * scale * rest);
            samples[2 * i + 1] = (short)MathF.Round(right[i] * scale * rest);
        }
        return samples;
    }

    /// <summary>Echoes that follow each other ever closer, the higher tones dying first.</summary>
    sealed class Room(float seconds, int spread)
    {
        static readonly int[] walls = [1557, 1617, 1491, 1422, 1277, 1356], corners = [225, 556, 441];

        public float[] Ring(float[] wave, bool isLoop)
        {
            var sum = new float[wave.Length];
            foreach (var wall in walls)
            {
                var echo = new float[wall + spread];
                float strength = MathF.Pow(0.001f, echo.Length / (seconds * Rate)), soft = 0;
                // A loop is played once more than it is heard, so that its start already has the echoes of its end.
                for (int i = isLoop ? -wave.Length : 0, at = 0; i < wave.Length; i++, at = at + 1 == echo.Length ? 0 : at + 1)
                {
                    soft += (echo[at] - soft) * 0.6f;
                    if (i >= 0) sum[i] += echo[at] / walls.Length;
                    echo[at] = wave[i < 0 ? i + wave.Length : i] + soft * strength;
                }
            }
            foreach (var corner in corners)
            {
                var echo = new float[corner + spread];
                var source = (float[])sum.Clone();
                for (int i = isLoop ? -wave.Length : 0, at = 0; i < wave.Length; i++, at = at + 1 == echo.Length ? 0 : at + 1)
                {
                    float late = echo[at], now = source[i < 0 ? i + wave.Length : i];
                    echo[at] = now + late * 0.5f;
                    if (i >= 0) sum[i] = late - now * 0.5f;
                }
            }
            return sum;
        }
    }
}
