using Tarvo.Engine.Sound;

namespace Tarvo.Game.Sounds;

/// <summary>The mix, in LUFS: of a sound its loudest moment, of a track all of it. The more often something is heard, the softer it is.</summary>
static class Levels
{
    public const float Faint = -27, Touch = -23, Move = -20, Notice = -17, Reward = -14.5f, Triumph = -13;

    /// <summary>Before the music's own volume takes 9 off. No cards are played over it: a table is silent.</summary>
    const float Track = -15;

    /// <summary>Music has next to nothing above 8 kHz, and is so long that half the samples are a saving.</summary>
    const int TrackRate = Tape.Rate / 2;

    const float Headroom = 0.85f;

    public static SoundClip Clip(double seconds, float level, Action<Tape> play) =>
        new(seconds, play, peak: Headroom) { Level = level };

    public static SoundClip Loop(double seconds, float level, Action<Tape> play) =>
        new(seconds, play, isLoop: true, Headroom) { Level = level };

    public static SoundClip Music(double seconds, Action<Tape> play) =>
        new(seconds, play, isLoop: true, Headroom) { Level = Track, Rate = TrackRate };
}
