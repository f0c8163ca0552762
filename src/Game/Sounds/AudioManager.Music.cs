using Tarvo.Engine.Sound;

namespace Tarvo.Game.Sounds;

partial class AudioManager
{
    public const float DefaultMusicVolume = 0.35f;

    /// <summary>Seconds in which one track gives way to the next.</summary>
    const double TrackChange = 0.4;

    /// <summary>Seconds in which the next screen may still choose another track than the one that the last screen has left.</summary>
    const double ScreenChange = 0.1;

    sealed class MusicState
    {
        public int Variant;
        public SoundClip? Track, ThemeTrack;
        public Voice? Voice;

        public SoundClip? Lobby;

        /// <summary>The second at which each track was last silenced. It goes on there: else nobody would hear the end of one that is cut short each time.</summary>
        public readonly Dictionary<SoundClip, double> Places = [];

        /// <summary>0 from a fade-out on, also for a track that the music switch starts again.</summary>
        public float Volume = DefaultMusicVolume;
    }

    static readonly EngineLocal<MusicState> music = new(() => new());

    /// <summary>The track that is heard; none while the music is stopped, faded out or switched off.</summary>
    public static SoundClip? CurrentMusic => music.Value.Voice is { Volume: > 0 } voice ? voice.Clip : null;

    /// <summary>Chooses the lobby's track by its number; 0 is the usual one.</summary>
    public static void SetVariant(int variant)
    {
        if (variant == music.Value.Variant) return;
        music.Value.Variant = variant;
        UpdateDefaultMusic();
    }

    /// <summary>A theme's track takes the place of the default music. None goes back to the default.</summary>
    public static void SetThemeMusic(SoundClip? track)
    {
        music.Value.ThemeTrack = track;
        UpdateDefaultMusic();
    }

    /// <summary>The lobby's track goes on where it was left.</summary>
    public static void SetDefaultMusic()
    {
        var now = music.Value;
        SetMusic(now.Lobby = now.ThemeTrack ?? DefaultAudioClip());
    }

    public static void StopMusic() => SetMusic(null);

    /// <summary>A track that plays already goes on, and comes back from a fade-out.</summary>
    public static void SetMusic(SoundClip? audioClip)
    {
        var now = music.Value;
        if (now.Track != audioClip) Silence(TrackChange);
        (now.Track, now.Volume) = (audioClip, DefaultMusicVolume);
        now.Voice?.Fade(now.Volume, TrackChange);
        UpdateMusic();
    }

    /// <summary>The track goes on unheard until the next <see cref="SetMusic"/>.</summary>
    public static void FadeOutMusic(float second)
    {
        music.Value.Volume = 0;
        music.Value.Voice?.Fade(0, second);
    }

    /// <summary>Follows the music switch: off stops at once, on starts the track again.</summary>
    public static void UpdateMusic()
    {
        var now = music.Value;
        if (!state.Value.IsMusicOn()) Silence(0.02);
        else if (now.Track != null && now.Voice == null)
        {
            // Fades in, as the start of a track already holds the echoes of its end, which would click.
            now.Voice = GameEngine.Current.Sounds.Play(now.Track, volume: 0, ScreenChange, loops: true);
            now.Voice.Volume = now.Volume;
            now.Voice.Position = now.Places.GetValueOrDefault(now.Track);
        }
    }

    /// <summary>A table stays silent, and a screen with music of its own keeps that.</summary>
    static void UpdateDefaultMusic()
    {
        if (music.Value.Track == music.Value.Lobby) SetDefaultMusic();
    }

    static void Silence(double fade)
    {
        var now = music.Value;
        if (now.Voice is not { } voice) return;
        now.Places[voice.Clip] = voice.Position;
        voice.Stop(fade);
        now.Voice = null;
    }

    static SoundClip DefaultAudioClip()
    {
        var variant = music.Value.Variant;
        if (Music.Variant(variant) is { } track) return track;
        GameEngine.Current.Log.Error($"Variant music not found for variant: {variant}");
        return Music.Evening;
    }
}
