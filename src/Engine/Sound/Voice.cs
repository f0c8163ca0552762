namespace Tarvo.Engine.Sound;

/// <summary>A sound that plays, to be changed or stopped while it does.</summary>
public sealed class Voice
{
    /// <summary>Seconds in which a change of volume is spread, for a jump would click.</summary>
    const double Smoothing = 0.015;

    readonly Lock access;
    readonly bool loops;
    readonly double speed;
    double wait, position;
    float strength, target, step;
    bool endsWhenSilent;

    internal Voice(Lock access, SoundClip clip, float volume, double delay, bool loops, float speed)
    {
        this.access = access;
        this.loops = loops;
        this.speed = speed * clip.Rate / Tape.Rate;
        Clip = clip;
        wait = delay * Tape.Rate;
        strength = target = volume;
    }

    public SoundClip Clip { get; }
    internal bool Loops => loops;

    /// <summary>Whether it will still be heard. One that waits for its time counts as playing. The speaker's thread ends it.</summary>
    public bool IsPlaying { get => Volatile.Read(ref field); private set; } = true;

    /// <summary>Seconds of the clip that are over.</summary>
    public double Position
    {
        get { lock (access) return position / Clip.Rate; }
        set { lock (access) position = value * Clip.Rate; }
    }

    /// <summary>The volume that it has or is on its way to.</summary>
    public float Volume
    {
        get => target;
        set => Fade(value, Smoothing);
    }

    /// <summary>Goes to another volume in this time.</summary>
    public void Fade(float volume, double seconds)
    {
        lock (access)
        {
            target = volume;
            if (wait > 0) strength = Math.Min(strength, volume); // nothing is heard yet
            step = Math.Abs(target - strength) / (float)Math.Max(1, seconds * Tape.Rate);
        }
    }

    /// <summary>Ends it, at once or by fading out.</summary>
    public void Stop(double fade = Smoothing)
    {
        lock (access)
        {
            endsWhenSilent = true;
            if (wait > 0) IsPlaying = false;
            Fade(0, fade);
        }
    }

    /// <summary>Adds its next samples to what is heard. Without a place to put them, time just passes.</summary>
    internal void Run(Span<float> output, int count)
    {
        var start = (int)Math.Min(count, Math.Ceiling(wait));
        wait -= start;
        if (start == count) return;
        if (output.IsEmpty) Pass(count - start);
        else if (Clip.Samples is { } samples) Play(samples, output[(2 * start)..]);
    }

    void Pass(int count)
    {
        var length = Clip.Length * Clip.Rate;
        position += count * speed;
        if (loops) position %= length;
        else if (position >= length) IsPlaying = false;
        ApproachTarget(count);
        if (endsWhenSilent && strength == 0) IsPlaying = false;
    }

    void ApproachTarget(int samples)
    {
        var way = step * samples;
        strength = Math.Abs(target - strength) <= way ? target : strength + Math.Sign(target - strength) * way;
    }

    void Play(short[] samples, Span<float> output)
    {
        var length = samples.Length / 2;
        for (var i = 0; i < output.Length; i += 2)
        {
            if (strength != target) ApproachTarget(1);
            else if (endsWhenSilent)
            {
                IsPlaying = false;
                return;
            }
            int at = (int)position, next = at + 1 < length ? at + 1 : loops ? 0 : at;
            float part = (float)(position - at), volume = strength / short.MaxValue;
            output[i] += (samples[2 * at] + (samples[2 * next] - samples[2 * at]) * part) * volume;
            output[i + 1] += (samples[2 * at + 1] + (samples[2 * next + 1] - samples[2 * at + 1]) * part) * volume;
            position += speed;
            if (position < length) continue;
            if (!loops)
            {
                IsPlaying = false;
                return;
            }
            position -= length;
        }
    }
}
