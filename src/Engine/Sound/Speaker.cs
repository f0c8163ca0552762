using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tarvo.Engine.Sound;

/// <summary>Lets the machine's speakers take what the player mixes. They are opened when there is something to hear and closed after a while of silence.</summary>
sealed unsafe class Speaker : IDisposable
{
    static readonly TimeSpan longSilence = TimeSpan.FromSeconds(10);

    readonly SoundPlayer player;
    readonly EngineLog log;
    readonly GCHandle self;
    SDL_AudioStream* stream;
    float[] buffer = [];
    long lastHeard;
    bool isMissing;

    public Speaker(SoundPlayer player, EngineLog log)
    {
        this.player = player;
        this.log = log;
        self = GCHandle.Alloc(this);
    }

    /// <summary>To be called in each frame.</summary>
    public void Update()
    {
        if (player.IsSilent)
        {
            if (stream != null && Stopwatch.GetElapsedTime(lastHeard) > longSilence) Close();
            return;
        }
        lastHeard = Stopwatch.GetTimestamp();
        if (stream == null && !isMissing) Open();
    }

    public void Dispose()
    {
        if (stream != null) Close();
        self.Free();
    }

    void Open()
    {
        var kind = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 2, freq = Tape.Rate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &kind, &Take, GCHandle.ToIntPtr(self));
        if (stream == null)
        {
            isMissing = true;
            log.Info($"The game is silent: {SDL_GetError()}");
            return;
        }
        player.HasSpeaker = true;
        SDL_ResumeAudioStreamDevice(stream);
    }

    void Close()
    {
        player.HasSpeaker = false;
        SDL_DestroyAudioStream(stream);
        stream = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Take(nint self, SDL_AudioStream* stream, int wanted, int all)
    {
        if (wanted <= 0) return;
        var speaker = (Speaker)GCHandle.FromIntPtr(self).Target!;
        int count = wanted / sizeof(float) + 1 & ~1;
        if (speaker.buffer.Length < count) speaker.buffer = new float[count];
        speaker.player.Mix(speaker.buffer.AsSpan(0, count));
        fixed (float* samples = speaker.buffer) SDL_PutAudioStreamData(stream, (nint)samples, count * sizeof(float));
    }
}
