namespace Tarvo.Engine.Sound;

/// <summary>Plays sounds over each other. Without a speaker they pass silently, in the engine's time.</summary>
public sealed class SoundPlayer
{
    /// <summary>More than this at once is only noise: the oldest one stops.</summary>
    const int MostVoices = 48;

    readonly Lock access = new();
    readonly List<Voice> voices = [];

    internal SoundPlayer() { }

    /// <summary>Whether a speaker takes the samples. Until then time passes by frames.</summary>
    internal bool HasSpeaker { get; set; }

    internal bool IsSilent
    {
        get { lock (access) return voices.Count == 0; }
    }

    /// <summary>Starts a sound.</summary>
    /// <param name="delay">Seconds until it starts.</param>
    /// <param name="loops">Whether it goes on until it is stopped.</param>
    /// <param name="speed">Above 1 it is higher and shorter. A little of that makes cards that fall one after another sound real.</param>
    public Voice Play(SoundClip clip, float volume = 1, double delay = 0, bool loops = false, float speed = 1)
    {
        if (!(speed > 0)) throw new ArgumentOutOfRangeException(nameof(speed), speed, "A sound can't stand still or run backwards");
        var voice = new Voice(access, clip, volume, delay, loops, speed);
        lock (access)
        {
            if (voices.Count >= MostVoices && voices.FirstOrDefault(other => other is { Loops: false }) is { } oldest) oldest.Stop();
            voices.Add(voice);
        }
        return voice;
    }

    /// <summary>Time passes without a speaker.</summary>
    internal void Pass(double seconds)
    {
        if (HasSpeaker || voices.Count == 0) return;
        Run([], (int)Math.Round(seconds * Tape.Rate));
    }

    /// <summary>Fills the buffer with what is heard next: left and right by turns, from -1 to 1.</summary>
    internal void Mix(Span<float> output)
    {
        output.Clear();
        Run(output, output.Length / 2);
        foreach (ref var sample in output) sample = Bounded(sample);
    }

    void Run(Span<float> output, int count)
    {
        lock (access)
        {
            for (var i = voices.Count - 1; i >= 0; i--)
            {
                voices[i].Run(output, count);
                if (!voices[i].IsPlaying) voices.RemoveAt(i);
            }
        }
    }

    /// <summary>Many sounds at once get denser instead of being cut off.</summary>
    static float Bounded(float sample)
    {
        const float free = 0.7f;
        var height = Math.Abs(sample);
        if (height <= free) return sample;
        var over = height - free;
        return MathF.CopySign(free + over / (1 + over / (1 - free)), sample);
    }
}
