using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tarvo.Engine.Sound;

/// <summary>An open microphone, in mono.</summary>
public interface IAudioInput : IDisposable
{
    /// <summary>Fills all of the samples with the oldest unread sound; false while there is less.</summary>
    bool TryRead(Span<float> samples);
}

/// <summary>A way to the speakers for sound that is made while it plays, in mono. Several are heard together.</summary>
public interface IAudioOutput : IDisposable
{
    void Write(ReadOnlySpan<float> samples);
}

/// <summary>
/// The system's usual microphone or speakers. It may be opened and used off the main thread. When the system's sound has ended and
/// started again, it goes on.
/// </summary>
sealed unsafe class AudioLine : IAudioInput, IAudioOutput
{
    /// <summary>Playing begins with a little silence, so that sound may come late. Too much of it is dropped and not delayed.</summary>
    const double LeadSeconds = 0.08, MostSeconds = 0.6;

    static readonly Lock access = new();
    static readonly List<AudioLine> lines = [];
    static int changes;

    readonly SDL_AudioDeviceID device;
    readonly int rate;

    /// <summary>None after the system's sound has ended.</summary>
    SDL_AudioStream* stream;

    AudioLine(SDL_AudioDeviceID device, int rate) => (this.device, this.rate) = (device, rate);

    /// <summary>
    /// Whether somebody talks or listens, also while the system's sound has ended. It takes no lock: the end can last for ever, and
    /// each frame asks.
    /// </summary>
    public static bool IsAnyInUse => lines.Count > 0;

    /// <summary>Whether a stream is being opened or closed. Ending the system's sound meanwhile would free memory twice.</summary>
    public static bool IsAnyChanging => Volatile.Read(ref changes) > 0;

    double MostBytes => MostSeconds * rate * sizeof(float);

    /// <summary>Starts the system's sound unless it runs. To be called on the main thread, before a line is opened.</summary>
    public static bool TryStartSound() => SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) != 0 || SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);

    /// <summary>
    /// Ends the system's sound, so that it can be started anew: after its server has restarted, nothing less finds it again.
    /// </summary>
    public static void EndSound()
    {
        lock (access)
        {
            foreach (var line in lines) line.stream = null; // these end with it
            var kind = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 1, freq = Tape.Rate };
            var last = SDL_GetAudioStreamProperties(SDL_CreateAudioStream(&kind, &kind));
            SDL_SetPointerPropertyWithCleanup(last, "end"u8, 1, &AwaitMainThread, 0);
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }
    }

    /// <summary>
    /// Runs while the system's sound ends. That wakes the threads of lost devices, which then send the main thread to look at them.
    /// The main thread has to come before the devices are freed, or the game crashes.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void AwaitMainThread(nint self, nint value) => Thread.Sleep(200);

    /// <summary>Opens or closes a stream. After the system's sound has ended, this may never return.</summary>
    public static void Change(Action change)
    {
        Interlocked.Increment(ref changes);
        change();
        Interlocked.Decrement(ref changes);
    }

    /// <summary>Whether the system knows a recording device. None is opened for this.</summary>
    public static bool HasMicrophone()
    {
        if (!TryStartSound()) return false;
        var count = 0;
        SDL_free(SDL_GetAudioRecordingDevices(&count));
        return count > 0;
    }

    /// <summary>Whether the system knows speakers. Open ones ask for more sound even after the last are gone.</summary>
    public static bool HasSpeaker()
    {
        var count = 0;
        SDL_free(SDL_GetAudioPlaybackDevices(&count));
        return count > 0;
    }

    public static AudioLine? OpenMicrophone(int rate) => Open(SDL_AUDIO_DEVICE_DEFAULT_RECORDING, rate);

    public static AudioLine? OpenSpeaker(int rate) => Open(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, rate);

    public bool TryRead(Span<float> samples)
    {
        lock (access)
        {
            if (!TryOpen()) return false;
            var bytes = samples.Length * sizeof(float);
            if (SDL_GetAudioStreamAvailable(stream) > MostBytes) SDL_ClearAudioStream(stream);
            if (SDL_GetAudioStreamAvailable(stream) < bytes) return false;
            fixed (float* first = samples) return SDL_GetAudioStreamData(stream, (nint)first, bytes) == bytes;
        }
    }

    public void Write(ReadOnlySpan<float> samples)
    {
        lock (access)
        {
            if (!TryOpen()) return;
            if (SDL_GetAudioStreamQueued(stream) > MostBytes) SDL_ClearAudioStream(stream);
            if (SDL_GetAudioStreamAvailable(stream) == 0) Put(new float[(int)(LeadSeconds * rate)]);
            Put(samples);
        }
    }

    public void Dispose()
    {
        lock (access) lines.Remove(this);
        // Without the lock, not to hold up whoever starts the system's sound anew.
        Change(() => SDL_DestroyAudioStream(stream));
    }

    static AudioLine? Open(SDL_AudioDeviceID device, int rate)
    {
        lock (access)
        {
            var line = new AudioLine(device, rate);
            if (!line.TryOpen()) return null;
            lines.Add(line);
            return line;
        }
    }

    /// <summary>Does nothing while it is open.</summary>
    bool TryOpen()
    {
        if (stream != null) return true;
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) == 0) return false;
        var runs = false;
        Change(() =>
        {
            var kind = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 1, freq = rate };
            stream = SDL_OpenAudioDeviceStream(device, &kind, null, 0);
            runs = stream != null && SDL_ResumeAudioStreamDevice(stream);
        });
        return runs;
    }

    void Put(ReadOnlySpan<float> samples)
    {
        fixed (float* first = samples) SDL_PutAudioStreamData(stream, (nint)first, samples.Length * sizeof(float));
    }
}
