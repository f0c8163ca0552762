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

    /// <summary>What a speaker makes of the samples: between two of them the wave may rise above both.</summary>
    [Fact]
    public async Task The_mix_has_no_peak_that_distorts_no_event_that_startles_and_music_that_is_heard()
    {
        var sounds = Enum.GetValues<SOUNDS>().Select(AudioManager.GetSound).OfType<AudioManager.Sound>()
            .SelectMany(sound => sound.Takes.Prepend(sound.Clip)).Distinct().ToList();
        var tracks = typeof(Music).GetFields().Select(field => (SoundClip)field.GetValue(null)).ToList();
        await Task.WhenAll(sounds.Concat(tracks).Select(clip => clip.Prepare()));

        Assert.All(sounds.Concat(tracks).AsParallel().Select(clip => TruePeak(clip)), peak => Assert.InRange(peak, -30, -1));
        Assert.All(tracks, track => Assert.InRange(LoudnessOf(track) + 20 * Math.Log10(AudioManager.DefaultMusicVolume), -26, -18));
        var card = LoudnessOf(AudioManager.GetSound(SOUNDS.PLAYING_CARD).Clip);
        Assert.All(sounds, sound => Assert.InRange(LoudnessOf(sound) - card, -11, 11));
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
        Assert.Equal(clip.Level!.Value, LoudnessOf(clip), tolerance: 1f);

        int first = samples[0], last = samples[^2];
        var usualStep = Enumerable.Range(1, 200).Max(back => Math.Abs(samples[^(2 * back)] - samples[^(2 * back + 2)]));
        var jump = isLoop ? Math.Abs(first - last) - usualStep : Math.Max(Math.Abs(first), Math.Abs(last));
        Assert.True(jump < 0.01 * short.MaxValue, $"It jumps by {jump}");
    }

    static float LoudnessOf(SoundClip clip)
    {
        var samples = clip.Samples;
        var times = Tape.Rate / clip.Rate;
        float[][] sides = [new float[samples.Length / 2 * times], new float[samples.Length / 2 * times]];
        for (var i = 0; i < 2 * sides[0].Length; i++) sides[i % 2][i / 2] = samples[i / 2 / times * 2 + i % 2] / 32768f;
        return Loudness.Of(sides[0], sides[1]);
    }

    /// <summary>In decibels below the highest that there is, of the wave at four times the samples.</summary>
    static double TruePeak(SoundClip clip)
    {
        const int reach = 8;
        var samples = clip.Samples;
        var weights = Enumerable.Range(1, 3).Select(quarter => Enumerable.Range(1 - reach, 2 * reach).Select(away =>
        {
            var x = away - quarter / 4.0;
            return Math.Sin(Math.PI * x) / (Math.PI * x) * (0.5 + 0.5 * Math.Cos(Math.PI * x / reach));
        }).ToArray()).ToList();
        double highest = samples.Max(sample => Math.Abs((int)sample));
        for (var at = 2 * reach; at < samples.Length - 2 * reach; at++)
        {
            // Only beside a high sample can it be higher still.
            if (Math.Abs((int)samples[at]) < 0.6 * highest) continue;
            foreach (var weight in weights)
                highest = Math.Max(highest, Math.Abs(weight.Select((share, i) => share * samples[at + 2 * (i + 1 - reach)]).Sum()));
        }
        return 20 * Math.Log10(highest / 32768);
    }
}
