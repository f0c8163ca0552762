using System.Collections.Concurrent;
using Concentus;
using Concentus.Enums;
using Tarvo.Engine.Sound;

namespace Tarvo.Game.Tables.Voice;

/// <summary>Turns speech into Opus packets and back. Only its jobs touch devices and codecs, in turn and off the main thread.</summary>
sealed class VoiceAudio(GameEngine engine) : IDisposable
{
    /// <summary>A packet holds 60 ms: shorter ones would use up the messages that the server allows a client.</summary>
    const int Rate = 16000, FrameSamples = 960, Bitrate = 20000, LargestPacket = 400;

    /// <summary>Quieter sound isn't sent, but for a few frames after speech, so that words keep their ends.</summary>
    const float SpeechLevel = 0.012f;
    const int TrailingFrames = 5;

    /// <summary>A sound system that died under the game never answers again.</summary>
    static readonly TimeSpan longestEnd = TimeSpan.FromSeconds(2);

    readonly ConcurrentQueue<byte[]> packets = [];
    readonly Dictionary<string, (IOpusDecoder Decoder, IAudioOutput? Speaker)> voices = [];
    readonly float[] samples = new float[FrameSamples];
    Task jobs = Task.CompletedTask, capture = Task.CompletedTask;
    IAudioInput? microphone;
    IOpusEncoder? encoder;
    int framesToSend;

    // What other players send is decoded in managed code only.
    static VoiceAudio() => OpusCodecFactory.AttemptToUseNativeLibrary = false;

    public float InputGain { get; set; } = 1;
    public float OutputGain { get; set; } = 1;

    public bool IsRecording
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Run(value ? OpenMicrophone : CloseMicrophone);
        }
    }

    /// <summary>The next packet of the player's speech. To be asked in each frame while recording.</summary>
    public byte[]? TakePacket()
    {
        if (packets.TryDequeue(out var packet)) return packet;
        if (capture.IsCompleted) capture = Run(Capture);
        return null;
    }

    public void Play(string name, byte[] packet) => Run(() => Decode(name, packet));

    /// <summary>Lets go of the speaker that a player was heard through.</summary>
    public void Forget(string name) => Run(() =>
    {
        if (voices.Remove(name, out var voice)) voice.Speaker?.Dispose();
    });

    public void Dispose() => Run(() =>
    {
        CloseMicrophone();
        foreach (var voice in voices.Values) voice.Speaker?.Dispose();
        voices.Clear();
    }).Wait(longestEnd);

    static void Amplify(Span<float> sound, float gain)
    {
        foreach (ref var sample in sound) sample = Math.Clamp(sample * gain, -1, 1);
    }

    Task Run(Action job) => jobs = engine.StartWork(job, after: jobs);

    void OpenMicrophone()
    {
        encoder = OpusCodecFactory.CreateEncoder(Rate, 1, OpusApplication.OPUS_APPLICATION_VOIP);
        encoder.Bitrate = Bitrate;
        microphone = engine.OpenMicrophone(Rate);
    }

    void CloseMicrophone()
    {
        microphone?.Dispose();
        (microphone, framesToSend) = (null, 0);
        packets.Clear();
    }

    void Capture()
    {
        Span<byte> packet = stackalloc byte[LargestPacket];
        while (microphone?.TryRead(samples) == true)
        {
            Amplify(samples, InputGain);
            var isSpeech = MathF.Sqrt(samples.Average(sample => sample * sample)) > SpeechLevel;
            framesToSend = isSpeech ? TrailingFrames + 1 : Math.Max(0, framesToSend - 1);
            if (framesToSend > 0) packets.Enqueue([.. packet[..encoder!.Encode(samples, FrameSamples, packet, packet.Length)]]);
        }
    }

    void Decode(string name, byte[] packet)
    {
        if (!voices.TryGetValue(name, out var voice))
            voices[name] = voice = (OpusCodecFactory.CreateDecoder(Rate, 1), engine.OpenSpeaker(Rate));
        try
        {
            var sound = samples.AsSpan(0, voice.Decoder.Decode(packet, samples, FrameSamples));
            Amplify(sound, OutputGain);
            voice.Speaker?.Write(sound);
        }
        catch (OpusException)
        {
            voice.Decoder.ResetState(); // a broken packet costs only itself
        }
    }
}
