using System.Reflection;
using Tarvo.Engine.Sound;
using Tarvo.Game.Sounds;
using Xunit;

namespace Tarvo.Tests.Game.Sounds;

public class GameSoundsTests
{
    public static TheoryData<string> Names => [.. All().Keys];

    /// <summary>A jump between two samples is heard as a click: at the start, at the end, and where a loop goes round.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public async Task A_sound_is_heard_and_neither_starts_nor_ends_nor_goes_round_with_a_click(string name)
    {
        var clip = All()[name];
        await clip.Prepare();
        var samples = clip.Samples;
        Assert.InRange(samples.Max(sample => Math.Abs((int)sample)), 0.2 * short.MaxValue, 0.95 * short.MaxValue);

        var isLoop = clip == Music.Evening || clip == TableSounds.Clock;
        int first = samples[0], last = samples[^2], beforeLast = samples[^4];
        var step = isLoop ? first - last - (last - beforeLast) : Math.Max(Math.Abs(first), Math.Abs(last));
        Assert.InRange(Math.Abs(step), 0, 0.01 * short.MaxValue);
    }

    static Dictionary<string, SoundClip> All() => new[] { typeof(TableSounds), typeof(InterfaceSounds), typeof(Music) }
        .SelectMany(type => type.GetFields(BindingFlags.Public | BindingFlags.Static))
        .Where(field => field.FieldType == typeof(SoundClip))
        .ToDictionary(field => field.Name, field => (SoundClip)field.GetValue(null)!);
}
