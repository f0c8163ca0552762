namespace Tarvo.Engine.Sound;

/// <summary>A sound that is played on a tape by code. That happens once, when it is first needed, and not on the main thread.</summary>
public sealed class SoundClip
{
    readonly Lazy<Task<short[]>> made;

    /// <param name="length">In seconds.</param>
    /// <param name="play">Plays it.</param>
    /// <param name="isLoop">Whether it is made to go on at its start: what rings beyond its end is heard there.</param>
    /// <param name="peak">The height of its loudest wave, up to 1.</param>
    public SoundClip(double length, Action<Tape> play, bool isLoop = false, float peak = 0.8f)
    {
        if (!(length > 0)) throw new ArgumentOutOfRangeException(nameof(length), length, "A sound takes time");
        Length = length;
        made = new(() => Task.Run(() =>
        {
            var tape = new Tape(length, isLoop);
            play(tape);
            return tape.Finish(peak, Level, Rate);
        }));
    }

    /// <summary>In seconds.</summary>
    public double Length { get; }

    /// <summary>How loud it is to the ear, in LUFS, as far as the height of its waves allows.</summary>
    public float? Level { get; init; }

    /// <summary>Samples a second that are kept in memory, a part of <see cref="Tape.Rate"/>. Tones up to half of it are heard.</summary>
    public int Rate { get; init; } = Tape.Rate;

    /// <summary>Makes it now, so that it starts at once when it is played.</summary>
    public Task Prepare() => made.Value;

    /// <summary>Left and right by turns; null while it is being made.</summary>
    internal short[]? Samples => made.Value.IsCompletedSuccessfully ? made.Value.Result : null;
}
