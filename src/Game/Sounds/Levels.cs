using Tarvo.Engine.Sound;

namespace Tarvo.Game.Sounds;

/// <summary>The mix, in LUFS at a sound's loudest moment. The more often something is heard, the softer it is.</summary>
static class Levels
{
    public const float Faint = -31, Touch = -27, Move = -24, Notice = -21, Reward = -18.5f, Triumph = -17;

    /// <summary>Before the music's own volume takes 9 off: it stays below a played card.</summary>
    public const float Track = -16;

    const float Headroom = 0.9f;

    public static SoundClip Clip(double seconds, float level, Action<Tape> play) =>
        new(seconds, play, loudness: Headroom) { Level = level };

    public static SoundClip Loop(double seconds, float level, Action<Tape> play) =>
        new(seconds, play, isLoop: true, Headroom) { Level = level };
}
