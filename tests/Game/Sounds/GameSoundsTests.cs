using Tarvo.Engine.Sound;
using Tarvo.Game.Sounds;

namespace Tarvo.Tests.Game.Sounds;

public class GameSoundsTests
{
    [Fact]
    public async Task Every_id_has_a_sound_that_is_heard_and_does_not_click()
    {
        var sounds = Enum.GetValues<SOUNDS>().Where(id => id != SOUNDS.NONE).Select(AudioManager.GetSound).ToList();
        Assert.DoesNotContain(null, sounds);
        await Task.WhenAll(sounds.Select(sound => sound.Clip.Prepare()));
        Assert.All(sounds, sound => AssertClean(sound.Clip, sound.IsLoop));
    }

    [Fact]
    public async Task Every_track_goes_round_without_a_click()
    {
        var tracks = typeof(Music).GetFields().Select(field => (SoundClip)field.GetValue(null)).ToList();
        await Task.WhenAll(tracks.Select(track => track.Prepare()));
        Assert.All(tracks, track => AssertClean(track, isLoop: true));
    }

    /// <summary>The standard's own check: a tone of 1 kHz on both sides is as many LUFS as it is decibels below the highest.</summary>
    [Fact]
    public async Task A_clip_is_as_loud_as_its_level_says()
    {
        var tone = new SoundClip(1, tape => tape.Add(Wave.Blown(1000, 1000, 1, brightness: 0))) { Level = -20 };
        await tone.Prepare();
        Assert.Equal(0.1, tone.Samples.Max() / (double)short.MaxValue, tolerance: 0.003);
    }

    /// <summary>A jump between two samples is heard as a click: at the start, at the end, and where a loop goes round.</summary>
    static void AssertClean(SoundClip clip, bool isLoop)
    {
        var samples = clip.Samples;
        Assert.InRange(samples.Max(sample => Math.Abs((int)sample)), 0.05 * short.MaxValue, 0.95 * short.MaxValue);

        // Too high a wave would keep it below its level.
        var times = Tape.Rate / clip.Rate;
        float[][] sides = [new float[samples.Length / 2 * times], new float[samples.Length / 2 * times]];
        for (var i = 0; i < 2 * sides[0].Length; i++) sides[i % 2][i / 2] = samples[i / 2 / times * 2 + i % 2] / 32768f;
        Assert.Equal(clip.Level!.Value, Loudness.Of(sides[0], sides[1]), tolerance: 1f);

        int first = samples[0], last = samples[^2];
        var usualStep = Enumerable.Range(1, 200).Max(back => Math.Abs(samples[^(2 * back)] - samples[^(2 * back + 2)]));
        var jump = isLoop ? Math.Abs(first - last) - usualStep : Math.Max(Math.Abs(first), Math.Abs(last));
        Assert.True(jump < 0.01 * short.MaxValue, $"It jumps by {jump}");
    }
}
