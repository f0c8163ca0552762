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

    /// <summary>Mixes ahead, so that the speakers play on while the program stands still.</summary>
    public void Bridge(double seconds)
    {
        if (stream == null) return;
        SDL_LockAudioStream(stream);
        Mix(stream, (int)(seconds * Tape.Rate) * 2 * sizeof(float));
        SDL_UnlockAudioStream(stream);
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
        if (wanted > 0) ((Speaker)GCHandle.FromIntPtr(self).Target!).Mix(stream, wanted);
    }

    void Mix(SDL_AudioStream* into, int bytes)
    {
        var count = bytes / sizeof(float) + 1 & ~1;
        if (buffer.Length < count) buffer = new float[count];
        player.Mix(buffer.AsSpan(0, count));
        fixed (float* samples = buffer) SDL_PutAudioStreamData(into, (nint)samples, count * sizeof(float));
    }
}
