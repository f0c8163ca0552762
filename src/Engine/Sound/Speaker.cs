using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tarvo.Engine.Sound;

/// <summary>
/// Lets the machine's speakers take what the player mixes.
/// They are opened when there is something to hear and closed after a while of silence.
/// </summary>
sealed unsafe class Speaker
{
    /// <summary>Seconds, longer than a player thinks: a card that falls while they are opened is heard late.</summary>
    const double LongSilence = 60;

    const double SecondsBetweenTries = 10;

    /// <summary>Seconds that sounds wait for speakers that open. Where these take longer, all would be heard at once.</summary>
    const double LongestWait = 0.3;

    /// <summary>
    /// Seconds. Open speakers ask for more sound many times in a frame, however long it takes, unless the system's sound has ended
    /// under them.
    /// </summary>
    const double LongestPause = 6;

    /// <summary>A sound system that died under the game never answers again.</summary>
    static readonly TimeSpan longestEnd = TimeSpan.FromSeconds(2);

    readonly SoundPlayer player;
    readonly EngineLog log;
    readonly EngineTime time;
    readonly GCHandle self;
    volatile SDL_AudioStream* stream;

    /// <summary>Opens or closes them. Some systems take longer for this than a frame may last.</summary>
    Task changing = Task.CompletedTask;
    float[] buffer = [];
    double lastHeard, lastTried, lastAsked;
    volatile bool hasAsked, isMissing;

    public Speaker(GameEngine engine)
    {
        (player, log, time) = (engine.Sounds, engine.Log, engine.Time);
        self = GCHandle.Alloc(this);
    }

    /// <summary>To be called in each frame.</summary>
    public void Update()
    {
        OpenOrClose();
        player.HasSpeaker = stream != null || !changing.IsCompleted && time.Real - lastTried < LongestWait;
    }

    void OpenOrClose()
    {
        var now = time.Real;
        var isOpen = stream != null; // read first: speakers that have just opened count as asking
        if (hasAsked && (!isOpen || AudioLine.HasSpeaker())) lastAsked = now;
        hasAsked = false;
        if (isOpen && now - lastAsked > LongestPause)
        {
            // What is left of them is no use, and closing them would never end.
            stream = null;
            GiveUp("The system's sound has ended");
            changing = Task.Run(AudioLine.EndSound);
        }
        // Only open speakers notice the end of the system's sound, which would end a talk too.
        if (player.IsSilent && !AudioLine.IsAnyInUse)
        {
            // Speakers that no longer ask for sound may belong to a sound system that has ended: closing them might never return.
            if (stream != null && now - lastHeard > LongSilence && lastAsked == now) Close();
            return;
        }
        lastHeard = now;
        if (stream != null || !changing.IsCompleted) return;
        // Headphones may be plugged in later.
        if (isMissing && now - lastTried < SecondsBetweenTries) return;
        lastTried = now;
        if (!AudioLine.TryStartSound())
        {
            GiveUp(SDL_GetError());
            return;
        }
        changing = Task.Run(() => AudioLine.Change(Open));
    }

    /// <summary>Lets the speakers play on through a pause of all threads, which lasts so many seconds at most.</summary>
    public void Bridge(double seconds, Action pause)
    {
        var playing = stream;
        if (playing != null)
        {
            // Even a call for no samples would hold their thread until the pause is over.
            SDL_SetAudioStreamGetCallback(playing, null, 0);
            Mix(playing, (int)(seconds * Tape.Rate) * 2 * sizeof(float));
        }
        pause();
        if (playing != null) SDL_SetAudioStreamGetCallback(playing, &Take, GCHandle.ToIntPtr(self));
    }

    /// <summary>Closes them for good. False when the sound system doesn't answer: whoever asks it again waits for ever.</summary>
    public bool TryEnd()
    {
        if (!changing.Wait(longestEnd)) return false;
        if (stream != null) Close();
        // A talk that has ended with the game may still be closing its streams.
        if (!changing.Wait(longestEnd) || !SpinWait.SpinUntil(() => !AudioLine.IsAnyChanging, longestEnd)) return false;
        self.Free();
        return true;
    }

    void Open()
    {
        var kind = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 2, freq = Tape.Rate };
        var opened = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &kind, &Take, GCHandle.ToIntPtr(self));
        if (opened == null)
        {
            GiveUp(SDL_GetError());
            if (!AudioLine.IsAnyInUse) AudioLine.EndSound();
            return;
        }
        SDL_ResumeAudioStreamDevice(opened);
        isMissing = false;
        hasAsked = true;
        stream = opened;
    }

    void GiveUp(string? why)
    {
        if (!isMissing) log.Info($"The game is silent: {why}");
        isMissing = true;
        lastTried = time.Real;
    }

    void Close()
    {
        var closing = stream;
        stream = null;
        changing = Task.Run(() => AudioLine.Change(() => SDL_DestroyAudioStream(closing)));
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Take(nint self, SDL_AudioStream* stream, int wanted, int all)
    {
        if (wanted > 0) ((Speaker)GCHandle.FromIntPtr(self).Target!).Mix(stream, wanted);
    }

    void Mix(SDL_AudioStream* into, int bytes)
    {
        hasAsked = true;
        var count = bytes / sizeof(float) + 1 & ~1;
        if (buffer.Length < count) buffer = new float[count];
        player.Mix(buffer.AsSpan(0, count));
        fixed (float* samples = buffer) SDL_PutAudioStreamData(into, (nint)samples, count * sizeof(float));
    }
}
