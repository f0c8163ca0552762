namespace Tarvo.Engine.Sound;

/// <summary>How loud sound is to the ear, after ITU-R BS.1770.</summary>
static class Loudness
{
    const int Block = Tape.Rate / 20, BlocksPerMoment = 3;

    /// <summary>From so many seconds on it is music, which the ear judges as a whole.</summary>
    const int Music = 20;

    /// <summary>
    /// Of the loudest 150 milliseconds, in LUFS. That is how long the ear takes to judge: the standard's 400 would make
    /// a short knock as strong as a chord, and so too loud.
    /// </summary>
    public static float Of(float[] left, float[] right)
    {
        var energies = new double[left.Length / Block + BlocksPerMoment];
        var moment = left.Length < Music * Tape.Rate ? BlocksPerMoment : energies.Length;
        foreach (var side in (float[][])[left, right])
        {
            // The two filters of the standard at 44.1 kHz: the head lifts the highs, and the lowest tones are hardly heard.
            var head = new Filter(1.53084, -2.65098, 1.16908, -1.66366, 0.71260);
            var lowCut = new Filter(1, -2, 1, -1.98917, 0.98920);
            for (var i = 0; i < side.Length; i++)
            {
                var heard = lowCut.Next(head.Next(side[i]));
                energies[i / Block] += heard * heard;
            }
        }
        var loudest = Enumerable.Range(0, energies.Length - moment + 1).Max(first => energies.Skip(first).Take(moment).Sum());
        return (float)(10 * Math.Log10(loudest / (Block * moment) + 1e-20) - 0.691);
    }

    struct Filter(double b0, double b1, double b2, double a1, double a2)
    {
        double first, second;

        public double Next(double input)
        {
            var output = b0 * input + first;
            first = b1 * input - a1 * output + second;
            second = b2 * input - a2 * output;
            return output;
        }
    }
}
