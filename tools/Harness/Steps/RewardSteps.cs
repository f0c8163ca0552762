using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Store;
using Tarvo.LocalServer.Economy;

namespace Tarvo.Harness.Steps;

public static class RewardSteps
{
    extension(TestPlayer player)
    {
        /// <summary>As the server has it.</summary>
        public (long Chips, long Money) Wealth => (player.OnServer.Profile.Chips, player.OnServer.Profile.Money);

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

        /// <summary>Presses the button of a row in the list of rewards.</summary>
        public TestPlayer Collects(REWARD_CLAIM_TYPES kind) => player.Presses($"{kind}/REWARD_CLAIM.COLLECT_BTN");

        /// <summary>Watches the claim pop-up to its end, where its counters must stand at the server's balances.</summary>
        public TestPlayer SitsThroughClaim()
        {
            var counters = player.WaitsFor(Menus.RewardClaim).The<RewardClaimMenu>().Object.AllInChildren<IAPBtnFeature>().ToArray();
            player.World.Until(() => !player.Sees(Menus.RewardClaim));
            var (shown, owned) = ((counters[0].CurrentBalance, counters[1].CurrentBalance), player.Waits(0.2).Wealth);
            return shown == owned ? player : throw new InvalidOperationException($"The pop-up ended at {shown}, the server has {owned}");
        }

        public TestPlayer Redeems(string code) => player.Presses("CASH_OUT.HINT").Types(code).Waits(0.3).Presses("CASH_OUT.BTN");

        public TestPlayer FindsHiddenChest() => player.OpensStore().Presses("STORE.OFFERS");
    }
}
