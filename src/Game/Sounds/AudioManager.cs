using Tarvo.Engine.Sound;

namespace Tarvo.Game.Sounds;

/// <summary>Plays the sound effects by their ids, and one track of music.</summary>
public static partial class AudioManager
{
    const int RememberedSounds = 256;

    /// <summary>Seconds in which a sound is heard once: for a button and what it closes, or for things that appear together.</summary>
    const double Together = 0.04;

    /// <summary>How much louder the player is called while another window has the attention.</summary>
    const float CallFromAfar = 2;

    sealed class State
    {
        public Func<bool> IsSoundOn = () => true, IsMusicOn = () => true;
        public readonly List<(Sound Sound, Voice Voice)> Stoppable = [];
        public readonly Queue<SOUNDS> Played = [];
        public readonly List<(SoundClip Clip, double Time)> Started = [];

        /// <summary>Not the engine's: whether sound is on must not change how a game goes.</summary>
        public readonly Random Variation = new(0);

        /// <summary>A window that was put away still calls the player, but doesn't go on playing cards.</summary>
        public float VolumeOf(Sound sound)
        {
            var engine = GameEngine.Current;
            if (!IsSoundOn() || engine.IsPaused && !sound.IsCall) return 0;
            return sound.IsCall && !engine.HasFocus ? CallFromAfar : 1;
        }

        /// <summary>Whether it would be heard apart from the others; then it counts as started.</summary>
        public bool TryStart(SoundClip clip, double time)
        {
            Started.RemoveAll(it => it.Time < GameEngine.Current.Time.Now - Together);
            if (Started.Exists(it => it.Clip == clip && Math.Abs(time - it.Time) < Together)) return false;
            Started.Add((clip, time));
            return true;
        }
    }

    static readonly EngineLocal<State> state = new(() => new());

    /// <summary>The effects that were started last, the oldest first.</summary>
    public static IReadOnlyCollection<SOUNDS> Played => state.Value.Played;

    /// <summary>The effects that go on until somebody stops them, once for each time they were started.</summary>
    public static IReadOnlyList<SOUNDS> Looping =>
        [.. state.Value.Stoppable.Where(it => it.Sound.IsLoop && it.Voice.IsPlaying).Select(it => it.Sound.Name)];

    /// <summary>Tells where to look for the player's two switches. Until then both count as on.</summary>
    public static void Obey(Func<bool> isSoundOn, Func<bool> isMusicOn) =>
        (state.Value.IsSoundOn, state.Value.IsMusicOn) = (isSoundOn, isMusicOn);

    public static Sound? GetSound(SOUNDS soundName) => SoundTable.Rows.GetValueOrDefault(soundName);

    /// <param name="delay">Seconds until it starts. A one-shot always starts at once.</param>
    public static void Play(SOUNDS soundName, float delay = 0)
    {
        if (GetSound(soundName) is { } sound) Play(sound, delay);
    }

    /// <summary>Plays or stops a sound that is in no table, such as one that belongs to a picture.</summary>
    public static void SetAudioSource(Sound source, bool play)
    {
        if (play) Play(source, delay: 0);
        else Stop(sound => sound == source);
    }

    /// <summary>Stops an effect wherever it plays or waits, also while sound is switched off. One-shots ring out.</summary>
    public static void Stop(SOUNDS soundName) => Stop(sound => sound.Name == soundName);

    static void Play(Sound sound, float delay)
    {
        var now = state.Value;
        if (!now.IsSoundOn()) return;
        // A loop starts even if it is silent now: it is heard once the window is back.
        var loudness = now.VolumeOf(sound);
        if (loudness == 0 && !sound.IsLoop) return;
        if (sound.IsOneShot) delay = 0;
        if (!sound.IsLoop && !now.TryStart(sound.Clip, GameEngine.Current.Time.Now + delay)) return;
        now.Played.Enqueue(sound.Name);
        if (now.Played.Count > RememberedSounds) now.Played.Dequeue();

        float speed = 1 + sound.Variation * (2 * now.Variation.NextSingle() - 1),
            volume = loudness * (1 - 2 * sound.Variation * now.Variation.NextSingle());
        var voice = GameEngine.Current.Sounds.Play(sound.ClipOf(now.Variation), volume, delay, sound.IsLoop, speed);
        if (sound.IsOneShot) return;
        now.Stoppable.RemoveAll(it => !it.Voice.IsPlaying);
        now.Stoppable.Add((sound, voice));
    }

    static void Stop(Predicate<Sound> which)
    {
        var stoppable = state.Value.Stoppable;
        foreach (var (sound, voice) in stoppable)
            if (which(sound)) voice.Stop(fade: 0.06);
        stoppable.RemoveAll(it => which(it.Sound));
    }

    /// <summary>Follows the sound switch and the window: long sounds and loops are silent while it is off or put away.</summary>
    public static void UpdateSound()
    {
        foreach (var (sound, voice) in state.Value.Stoppable) voice.Volume = state.Value.VolumeOf(sound);
    }

    /// <summary>Plays a clip that has no id.</summary>
    public static void PlayOneShootAudio(SoundClip? clip, float volume = 1)
    {
        var engine = GameEngine.Current;
        if (clip == null || !state.Value.IsSoundOn() || engine.IsPaused) return;
        if (state.Value.TryStart(clip, engine.Time.Now)) engine.Sounds.Play(clip, volume);
    }

    /// <summary>A row of the sound table.</summary>
    /// <param name="IsOneShot">Short: it can neither be delayed nor stopped.</param>
    /// <param name="Variation">By what part its pitch differs from one time to the next, so that it doesn't wear on the ear.</param>
    /// <param name="IsCall">The player is needed: it is heard also while the window is put away.</param>
    public sealed record Sound(
        SOUNDS Name, SoundClip Clip, bool IsOneShot = true, bool IsLoop = false, float Variation = 0, bool IsCall = false)
    {
        /// <summary>Other takes of the same sound, for what is heard hundreds of times in a game.</summary>
        public IReadOnlyList<SoundClip> Takes { get; init; } = [];

        internal SoundClip ClipOf(Random random) => random.Next(Takes.Count + 1) is > 0 and var take ? Takes[take - 1] : Clip;
    }
}
