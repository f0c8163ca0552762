using Tarvo.Game.Chests;
using Tarvo.LocalServer.Economy;

namespace Tarvo.Harness.Steps;

public static class MissionSteps
{
    extension(TestPlayer player)
    {
        public TestPlayer OpensMissions() => player.Presses("Missions").WaitsFor(Menus.Missions);

        /// <summary>Tells the server that the player has done what missions of a kind are about.</summary>
        public TestPlayer Does(MissionType kind, int times = 1)
        {
            for (var i = 0; i < times; i++) player.World.Server.Get<Missions>().Report(player.OnServer, kind);
            return player.Waits(0.2);
        }

        /// <summary>Moves the clocks of client and server on.</summary>
        public TestPlayer Idles(TimeSpan time)
        {
            player.World.Wait(time.TotalSeconds, frame: time.TotalHours < 1 ? 20 : 60);
            return player;
        }

        /// <summary>The chain's cards from left to right, once they stand.</summary>
        public OpportunityCard[] ChainCards => [.. player.Waits(2.6).All<OpportunityCard>().OrderBy(card => card.Rect.WorldPosition.X)];

        /// <summary>Claims the chain's front card in the way that it asks for.</summary>
        public TestPlayer ClaimsChainStep()
        {
            var card = player.ChainCards[0];
            var step = card.Step!;
            player.PressesClaim(card);
            if (step.ClaimType == ClaimType.RewardedVideo) player.SitsThroughVideo();
            return step.Rewards.Count > 2 ? player.SitsThroughClaim() : player;
        }

        public TestPlayer PressesClaim(OpportunityCard card) =>
            player.Presses(card.Object.AllInChildren<Button>().Single(button => button.Object.Name != "Chest"));

        /// <summary>The lobby's button plays a video of the series, whose screen follows the claim.</summary>
        public TestPlayer WatchesFromLobby() => player.Presses("Videos").SitsThroughVideo().SitsThroughClaim().WaitsFor(Menus.VideoSeries);

        /// <summary>On the screen of the video series.</summary>
        public TestPlayer WatchesSeries(int videos)
        {
            for (var i = 0; i < videos; i++) player.WatchesVideo().SitsThroughClaim();
            return player;
        }
    }
}
