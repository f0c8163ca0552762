using Tarvo.LocalServer.Economy;

namespace Tarvo.Harness;

public static class RewardSteps
{
    extension(TestPlayer player)
    {
        public TestPlayer OpensStore() => player.Presses("MoreChips").WaitsFor(Menus.Store);

        public TestPlayer OpensRewards() => player.Presses("Rewards").WaitsFor(Menus.GroupedReward);

        /// <summary>Has the server put a reward on the player's list.</summary>
        public TestPlayer Earns(REWARD_CLAIM_TYPES kind, params string[] products)
        {
            player.World.Server.Get<Rewards>().Add(player.OnServer, kind, products.Select(Product.Parse));
            return player.Waits(0.2);
        }

        /// <summary>Finishes as many games on the server as the next level takes.</summary>
        public TestPlayer ReachesNextLevel()
        {
            var level = player.OnServer.Profile.Level;
            while (player.OnServer.Profile.Level == level) player.World.Server.Get<Levels>().FinishedGame(player.OnServer, hasWon: true);
            return player.Waits(0.2);
        }

        /// <summary>Watches the claim pop-up from its start to its end.</summary>
        public TestPlayer SitsThroughClaim()
        {
            player.WaitsFor(Menus.RewardClaim).World.Until(() => !player.Sees(Menus.RewardClaim));
            return player;
        }

        public TestPlayer Redeems(string code) => player.Presses("CASH_OUT.HINT").Types(code).Waits(0.3).Presses("CASH_OUT.BTN");

        /// <summary>Turns to the last page of the store's offers.</summary>
        public TestPlayer FindsHiddenChest() => player.OpensStore().Presses("STORE.OFFERS").Presses("Page4");
    }
}
