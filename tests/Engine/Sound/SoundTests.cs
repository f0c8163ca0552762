/*
 * Checks how sounds are timed, mixed, faded and stopped. Without a speaker, Step moves sounds on;
 * tests of the audible result play the speaker themselves by calling Mix, which fills a buffer and
 * advances the sounds by its length. Those tests await Prepare first, so that the clip is ready
 * before it is measured. Sounds may be started and stopped on one thread while another one mixes.
 */
using Tarvo.Engine;
using Tarvo.Engine.Sound;

namespace Tarvo.Tests.Engine.Sound;

public sealed class SoundTests : IDisposable
{
    /// <summary>A second that is loud from beginning to end.</summary>
    static readonly SoundClip hum = new(1, tape => tape.Add(Wave.Struck(0, new Ring(200, 60))), isLoop: true, peak: 0.5f);

    readonly GameEngine engine = new();

    [Fact]
    public void Without_a_speaker_sounds_pass_in_the_engines_time()
    {
        var once = engine.Sounds.Play(hum, delay: 0.5);
        var loop = engine.Sounds.Play(hum, loops: true);
        engine.Step(1.4);
        // The delay of 0.5 and the clip's one second end at 1.5, between this check at 1.4 and the
        // next at 1.6.
        Assert.True(once.IsPlaying);
        engine.Step(0.2);
        Assert.False(once.IsPlaying);
        Assert.True(loop.IsPlaying);

        loop.Stop(fade: 1);
        engine.Step(0.5);
        // A stopped sound counts as playing until its fade of one second is over.
        Assert.True(loop.IsPlaying);
        engine.Step(0.6);
        Assert.False(loop.IsPlaying);
    }

    [Fact]
    public async Task Sounds_start_in_time_play_over_each_other_and_fade()
    {
        await hum.Prepare();
        engine.Sounds.Play(hum, delay: 0.1);
        // Each call of Loudest moves on by the time it measures: the first takes up the delay, the
        // second hears the sound alone at its peak of about 0.5.
        Assert.Equal(0, Loudest(0.1));
        Assert.InRange(Loudest(0.1), 0.45f, 0.51f);

        var second = engine.Sounds.Play(hum, loops: true);
        Assert.InRange(Loudest(0.2), 0.7f, 1);

        Loudest(1); // the first one ends
        second.Fade(0.2f, seconds: 0.1);
        Loudest(0.2);
        // The fade is over by now, and 0.2 of the peak 0.5 is 0.1.
        Assert.InRange(Loudest(0.1), 0.08f, 0.12f);
        second.Stop();
        Loudest(0.1);
        Assert.False(second.IsPlaying);
        Assert.Equal(0, Loudest(0.1));
    }

    [Fact]
    public async Task However_many_sounds_play_the_speaker_is_not_overdriven_and_the_music_goes_on()
    {
        await hum.Prepare();
        var music = engine.Sounds.Play(hum, loops: true);
        for (var i = 0; i < 60; i++) engine.Sounds.Play(hum, loops: i % 2 == 0);
        // The 61 sounds would add up to far more than 1, so the mix has to be limited, and the
        // oldest must not be dropped for the newer ones.
        Assert.InRange(Loudest(0.1), 0.9f, 1);
        Assert.True(music.IsPlaying);
    }

    [Fact]
    public async Task A_sound_that_is_stopped_fades_out_whenever_the_speaker_asks()
    {
        // Many at once: for each turn, this thread and the speaker's wait for each other.
        const int voices = 20;
        const float peak = 0.5f / voices;
        // With a constant signal, a drop in the mix can come only from a sound's changing volume.
        // The 20 voices together reach 0.5, well below the limit.
        var steady = new SoundClip(1, tape => tape.Add([.. Enumerable.Repeat(1f, Tape.Rate)]), isLoop: true, peak: peak);
        await steady.Prepare();
        var (isOver, largestStep) = (false, 0f);
        var speaker = Task.Run(() =>
        {
            var (heard, last) = (new float[2], 0f);
            while (!Volatile.Read(ref isOver))
            {
                engine.Sounds.Mix(heard);
                // Mixes one instant at a time and keeps the largest drop; rises, as at the start
                // of a voice, give negative values and do not count.
                largestStep = Math.Max(largestStep, last - heard[0]);
                last = heard[0];
                if (Environment.ProcessorCount == 1) Thread.Yield();
            }
        });

        for (var i = 0; i < 5000 / voices; i++)
        {
            var playing = Enumerable.Range(0, voices).Select(_ => engine.Sounds.Play(steady, loops: true)).ToArray();
            while (playing[^1].Position == 0) Thread.Yield();
            foreach (var voice in playing) voice.Stop(fade: 0.01);
            while (playing.Any(voice => voice.IsPlaying)) Thread.Yield();
        }
        Volatile.Write(ref isOver, true);
        // The speaker has to finish before largestStep is read here.
        await speaker;

        // A voice cut off at once would drop the mix by its full peak, 0.025; the bound is 0.02.
        Assert.InRange(largestStep, 0, 0.8f * peak);
    }

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// Each instant takes two values in the buffer, hence the factor 2.
    /// </summary>
    float Loudest(double seconds)
    {
        var heard = new float[(int)(seconds * Tape.Rate) * 2];
        engine.Sounds.Mix(heard);
        return heard.Max(Math.Abs);
    }
}
