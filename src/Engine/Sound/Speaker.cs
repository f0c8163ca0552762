using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tarvo.Engine.Sound;

/// <summary>Lets the machine's speakers take what the player mixes. They rest while there is nothing to hear.</summary>
sealed unsafe class Speaker : IDisposable
{
    readonly SoundPlayer player;
    readonly GCHandle self;
    readonly SDL_AudioStream* stream;
    float[] buffer = [];
    bool isResting = true;

    Speaker(SoundPlayer player)
    {
        this.player = player;
        self = GCHandle.Alloc(this);
        var kind = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 2, freq = Tape.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &kind, &Take, GCHandle.ToIntPtr(self));
    }

    /// <summary>Null where there is no speaker.</summary>
    public static Speaker? Open(SoundPlayer player, EngineLog log)
    {
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            var speaker = new Speaker(player);
            if (speaker.stream != null)
            {
                player.HasSpeaker = true;
                return speaker;
            }
            speaker.Dispose();
        }
        log.Info($"The game is silent: {SDL_GetError()}");
        return null;
    }

    /// <summary>To be called in each frame.</summary>
    public void Update()
    {
        if (player.IsSilent == isResting) return;
        isResting = !isResting;
        if (isResting) SDL_PauseAudioStreamDevice(stream);
        else SDL_ResumeAudioStreamDevice(stream);
    }

    public void Dispose()
    {
        player.HasSpeaker = false;
        if (stream != null) SDL_DestroyAudioStream(stream);
        self.Free();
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
