using Tarvo.Game.Platform;

namespace Tarvo.Harness;

public static class PlatformSteps
{
    extension(TestPlayer player)
    {
        public TestPlayer WatchesVideo() => player.Presses("WatchVideo").SitsThroughVideo();

        /// <summary>Waits for the end of the ad that is on its way, and closes it.</summary>
        public TestPlayer SitsThroughVideo()
        {
            player.World.Until(() => player.CanPress("FinishVideo"));
            player.Presses("FinishVideo");
            player.World.Until(() => !player.Ask(() => AdMedian.IsAnyFullScreenAdOn));
            return player;
        }
    }
}
