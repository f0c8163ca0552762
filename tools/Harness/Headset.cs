using Tarvo.Engine.Sound;
using Tarvo.Game.Foundation.Configs;

namespace Tarvo.Harness;

/// <summary>A player's microphone and speakers: a tone goes into the one, and what comes out of the other is kept.</summary>
public sealed class Headset
{
    static readonly string key = $"{Guid.NewGuid()}";

    readonly List<float> heard = [];
    int framesToSay;

    public Headset(TestPlayer player)
    {
        player.Engine.HasMicrophone = () => true;
        player.Engine.OpenMicrophone = rate => new Microphone(this, rate);
        player.Engine.OpenSpeaker = rate => new Speaker(this, rate);
    }

    /// <summary>A server with voice. Its clients need <see cref="UseKey"/>.</summary>
    public static ServerOptions Server => new() { VoiceKey = key };

    public bool IsMicrophoneOpen { get; private set; }

    /// <summary>Of the speakers, in samples a second.</summary>
    public int Rate { get; private set; }

    public IReadOnlyList<float> Heard => heard;

    public static void UseKey() => Configuration.VoiceKey = key;

    /// <summary>Hums 440 Hz for so many readings of the microphone.</summary>
    public void Hums(int frames) => framesToSay = frames;

    sealed class Microphone : IAudioInput
    {
        readonly Headset headset;
        readonly int rate;
        int position;

        public Microphone(Headset headset, int rate) => (this.headset, this.rate, headset.IsMicrophoneOpen) = (headset, rate, true);

        public bool TryRead(Span<float> samples)
        {
            if (headset.framesToSay <= 0) return false;
            headset.framesToSay--;
            foreach (ref var sample in samples) sample = 0.4f * MathF.Sin(MathF.Tau * 440 * position++ / rate);
            return true;
        }

        public void Dispose() => headset.IsMicrophoneOpen = false;
    }

    sealed class Speaker(Headset headset, int rate) : IAudioOutput
    {
        public void Write(ReadOnlySpan<float> samples)
        {
            headset.Rate = rate;
            headset.heard.AddRange(samples);
        }

        public void Dispose() { }
    }
}
