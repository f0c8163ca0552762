using Tarvo.Engine.Sound;

namespace Tarvo.Game.Sounds;

/// <summary>The mix, in LUFS at a sound's loudest moment. The more often something is heard, the softer it is.</summary>
static class Levels
{
    public const float Faint = -33, Touch = -29, Move = -26, Notice = -23, Reward = -20, Triumph = -18;

    /// <summary>Before the music's own volume takes 9 off: it stays below a played card.</summary>
    public const float Track = -18;

    const float Headroom = 0.9f;

    public static SoundClip Clip(double seconds, float level, Action<Tape> play) =>
        new(seconds, play, loudness: Headroom) { Level = level };

    public static SoundClip Loop(double seconds, float level, Action<Tape> play) =>
        new(seconds, play, isLoop: true, Headroom) { Level = level };
}
