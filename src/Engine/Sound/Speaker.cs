using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tarvo.Engine.Sound;

/// <summary>
/// Lets the machine's speakers take what the player mixes.
/// They are opened when there is something to hear and closed after a while of silence.
/// </summary>
sealed unsafe class Speaker : IDisposable
{
    static readonly TimeSpan longSilence = TimeSpan.FromSeconds(10);

    readonly SoundPlayer player;
    readonly EngineLog log;
    readonly GCHandle self;
    volatile SDL_AudioStream* stream;
    Task opening = Task.CompletedTask;
    float[] buffer = [];
    long lastHeard;
    volatile bool isMissing;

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
        if (stream != null || isMissing || !opening.IsCompleted) return;
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) == 0 && !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            GiveUp();
            return;
        }
        player.HasSpeaker = true; // sounds wait until they can be heard
        // Some systems take longer for this than a frame may last.
        opening = Task.Run(Open);
    }

    public void Dispose()
    {
        opening.Wait();
        if (stream != null) Close();
        self.Free();
    }

    void Open()
    {
        var kind = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 2, freq = Tape.Rate };
        var opened = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &kind, &Take, GCHandle.ToIntPtr(self));
        if (opened == null)
        {
            GiveUp();
            return;
        }
        SDL_ResumeAudioStreamDevice(opened);
        stream = opened;
    }

    void GiveUp()
    {
        isMissing = true;
        player.HasSpeaker = false;
        log.Info($"The game is silent: {SDL_GetError()}");
    }

    void Close()
    {
        player.HasSpeaker = false;
        SDL_DestroyAudioStream(stream);
        stream = null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Take(nint self, SDL_AudioStream* stream, int wanted, int all)
    {
        if (wanted <= 0) return;
        var speaker = (Speaker)GCHandle.FromIntPtr(self).Target!;
        var count = wanted / sizeof(float) + 1 & ~1;
        if (speaker.buffer.Length < count) speaker.buffer = new float[count];
        speaker.player.Mix(speaker.buffer.AsSpan(0, count));
        fixed (float* samples = speaker.buffer) SDL_PutAudioStreamData(stream, (nint)samples, count * sizeof(float));
    }
}
