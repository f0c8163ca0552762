namespace Tarvo.Engine.Sound;

/// <summary>A tone in which a struck thing rings: its pitch in hertz, the seconds until it can't be heard, and its volume.</summary>
public readonly record struct Ring(double Pitch, double Seconds, double Volume = 1);

/// <summary>What sounds are made of: samples of one voice, around -1 to 1, to be laid on a <see cref="Tape"/>.</summary>
public static class Wave
{
    const int Rate = Tape.Rate;

    /// <summary>Something that was struck: wood, clay and bells differ only in their rings.</summary>
    /// <param name="softness">Seconds until the full volume is reached, for soft hammers.</param>
    public static float[] Struck(double softness, params ReadOnlySpan<Ring> rings)
    {
        double length = 0;
        foreach (var ring in rings) length = Math.Max(length, ring.Seconds);
        var wave = new float[(int)(length * Rate)];
        foreach (var (pitch, seconds, volume) in rings)
        {
            // A sine by turning a pointer a little further each time, which also gets a little shorter.
            double shorter = Math.Pow(0.001, 1 / (seconds * Rate)), angle = 2 * Math.PI * pitch / Rate;
            double turnX = shorter * Math.Cos(angle), turnY = shorter * Math.Sin(angle), x = volume, y = 0;
            for (int i = 0, end = (int)(seconds * Rate); i < end; i++)
            {
                wave[i] += (float)y;
                (x, y) = (x * turnX - y * turnY, x * turnY + y * turnX);
            }
        }
        return Softened(wave, softness);
    }

    /// <summary>A plucked string: the higher its tones, the sooner they are gone.</summary>
    public static float[] Plucked(double pitch, double seconds, double brightness)
    {
        Span<Ring> rings = stackalloc Ring[8];
        for (var i = 0; i < rings.Length; i++)
            rings[i] = new(pitch * (i + 1) * (1 + 0.0002 * i * i), seconds / (1 + 0.7 * i), Math.Pow(brightness, i) / (1 + i % 3 * 0.3));
        return Struck(0.003, rings);
    }

    /// <summary>A tone that swells and fades, as a pad under other notes.</summary>
    public static float[] Held(double pitch, double seconds, double swell)
    {
        var wave = new float[(int)(seconds * Rate)];
        for (var i = 0; i < wave.Length; i++)
        {
            double time = i / (double)Rate, angle = 2 * Math.PI * pitch * time;
            // Two strings that are not quite in tune breathe.
            var tone = Math.Sin(angle) + Math.Sin(angle * 1.003) + 0.3 * Math.Sin(2 * angle) + 0.12 * Math.Sin(3.003 * angle);
            var strength = Math.Min(1, Math.Min(time, seconds - time) / swell);
            wave[i] = (float)(tone / 2.4 * strength * strength * (3 - 2 * strength));
        }
        return wave;
    }

    /// <summary>A pure tone that slides to another pitch while it dies away: bubbles, drums, chirps.</summary>
    public static float[] Glide(double fromPitch, double toPitch, double seconds)
    {
        var wave = new float[(int)(seconds * Rate)];
        double angle = 0;
        for (var i = 0; i < wave.Length; i++)
        {
            var part = i / (double)wave.Length;
            angle += 2 * Math.PI * (toPitch + (fromPitch - toPitch) * Math.Pow(0.02, part)) / Rate;
            wave[i] = (float)(Math.Sin(angle) * Math.Pow(0.001, part));
        }
        return Softened(wave, 0.003);
    }

    /// <summary>A horn or an engine: it holds its volume, and is brightest while it is loud.</summary>
    /// <param name="brightness">From 0, a flute, to about 0.8, a trumpet.</param>
    /// <param name="swell">Seconds in which it comes, and half of those in which it goes.</param>
    public static float[] Blown(double fromPitch, double toPitch, double seconds, double brightness, double swell = 0.03)
    {
        var wave = new float[(int)(seconds * Rate)];
        double angle = 0;
        for (var i = 0; i < wave.Length; i++)
        {
            var time = i / (double)Rate;
            var vibrato = 1 + 0.004 * Math.Min(1, 3 * time) * Math.Sin(2 * Math.PI * 5.5 * time);
            angle += 2 * Math.PI * (fromPitch + (toPitch - fromPitch) * time / seconds) * vibrato / Rate;
            var strength = Math.Min(1, Math.Min(time / swell, (seconds - time) / (2 * swell)));
            // The sum of all overtones, each weaker than the one below it by this factor.
            var (fall, (sin, cos)) = (brightness * strength, Math.SinCos(angle));
            wave[i] = (float)(sin * (1 - fall * fall) / (1 + fall * fall - 2 * fall * cos) * strength);
        }
        return wave;
    }

    /// <summary>Rustling, rushing, thudding: noise around a pitch that may glide.</summary>
    /// <param name="seed">Each gives another noise, and always the same one.</param>
    /// <param name="width">How far the noise spreads around its pitch: 0.1 nearly whistles, 2 rushes.</param>
    /// <param name="swell">Seconds until it is loudest; from there it dies away.</param>
    public static float[] Noise(int seed, double seconds, double fromPitch, double toPitch, double width, double swell)
    {
        var random = new Random(seed);
        var wave = new float[(int)(seconds * Rate)];
        double low = 0, band = 0;
        for (var i = 0; i < wave.Length; i++)
        {
            var time = i / (double)Rate;
            var pitch = fromPitch * Math.Pow(toPitch / fromPitch, time / seconds);
            // A filter that stays stable while its pitch glides.
            double g = Math.Tan(Math.PI * Math.Min(pitch, Rate * 0.45) / Rate), input = random.NextDouble() * 2 - 1;
            var high = (input - (width + g) * band - low) / (1 + width * g + g * g);
            var middle = g * high + band;
            band = g * high + middle;
            low += 2 * g * middle;
            var strength = time < swell ? time / swell : Math.Pow(0.001, (time - swell) / (seconds - swell));
            wave[i] = (float)(middle * width * strength * 2);
        }
        return wave;
    }

    static float[] Softened(float[] wave, double seconds)
    {
        var end = Math.Min(wave.Length, (int)(seconds * Rate));
        for (var i = 0; i < end; i++) wave[i] *= i / (float)end;
        return wave;
    }
}
