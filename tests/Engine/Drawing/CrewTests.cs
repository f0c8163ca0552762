/*
 * Draws 2000 pictures with one Crew, counts how often each part is drawn, and renews the crew
 * after every hundredth picture.
 */
using System.Collections.Concurrent;
using Tarvo.Engine.Drawing;

namespace Tarvo.Tests.Engine.Drawing;

public sealed class CrewTests
{
    [Fact]
    public void Every_part_is_drawn_once_and_the_old_threads_end_when_new_ones_come()
    {
        using var crew = new Crew();
        ConcurrentDictionary<Thread, bool> threads = [];
        for (var picture = 1; picture <= 2000; picture++)
        {
            // Runs from 0 to 39 parts, so pictures without parts and with fewer parts than workers
            // occur too.
            var drawn = new int[picture % 40];
            crew.Draw(drawn.Length, workers: 4, part =>
            {
                threads[Thread.CurrentThread] = true;
                Interlocked.Increment(ref drawn[part]);
            });
            Assert.All(drawn, times => Assert.Equal(1, times));
            if (picture % 100 > 0) continue;

            crew.Renew();
            // The calling thread may draw parts as well, and it is the only one allowed to be
            // alive after Renew.
            Assert.All(threads.Keys, thread => Assert.Equal(thread == Thread.CurrentThread, thread.IsAlive));
            threads.Clear();
        }
    }
}
