/*
 * Checks how the engine tells a window that stands still from a sleeping computer, using a clock
 * that moves only by hand. Step is not called: either the timer ticks as time passes, and the
 * engine counts all 20 seconds, or the clock jumps without ticks, and they count as sleep.
 */
using Tarvo.Engine;

namespace Tarvo.Tests.Engine;

public class TimeTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)] // the computer sleeps
    public void Time_goes_on_in_the_game_while_only_the_window_stands_still_as_when_it_is_dragged(bool othersRun)
    {
        const int pause = 20;
        var clock = new Clock();
        using var engine = new GameEngine(new() { Clock = clock });

        for (var second = 0; second < pause; second++) clock.Pass(1, othersRun);

        Assert.Equal(!othersRun, engine.Time.FindSleep());
        Assert.Equal(othersRun ? pause : 0, engine.Time.Real);
    }

    sealed class Clock : TimeProvider
    {
        Action? tick;
        long seconds;

        /// <summary>
        /// One tick per second, so the timestamp is the number of seconds itself and agrees with
        /// GetUtcNow.
        /// </summary>
        public override long TimestampFrequency => 1;
        public override long GetTimestamp() => seconds;
        public override DateTimeOffset GetUtcNow() => DateTimeOffset.UnixEpoch.AddSeconds(seconds);

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
        {
            // Keeps the callback for Pass to call; the timer returned has no due time and does not
            // fire by itself.
            tick = () => callback(state);
            return base.CreateTimer(callback, state, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
        }

        /// <param name="othersRun">Whether other threads do.</param>
        public void Pass(int seconds, bool othersRun)
        {
            this.seconds += seconds;
            if (othersRun) tick?.Invoke();
        }
    }
}
