/*
 * Lists the scenes for claiming rewards, the grouped rewards menu, levelling up and the lucky
 * chest. A scene usually earns products under a claim type, opens the rewards menu and collects
 * that same type. The static using lets the claim types appear without their prefix.
 */
using Tarvo.Game.Rewards.Screens;
using static Tarvo.Protocol.Names.REWARD_CLAIM_TYPES;

namespace Tarvo.Harness.Scenes;

sealed class RewardScenes : IScenes
{
    /// <summary>
    /// The welcome and loyalty rewards are used without being earned here, so they rely on a new
    /// player already having them; indexing [0] throws if there is no welcome reward. TEAM_AID is
    /// earned in two calls to give two separate rewards of one type.
    /// </summary>
    public IEnumerable<Scene> All =>
    [
        new("RewardClaim", player => Claims(player, "25000 CHIP", "20 TARVO_MONEY", "1 day WHO_VIEW")) { Rest = 1.25 },
        new("RewardClaim-many", player =>
            Claims(player, "1250000 CHIP", "300 TARVO_MONEY", "7 days REMOVE_ADS", "3 MEGAPHONE", "2 IAP_FORTUNE_WHEEL")) { Rest = 2.1 },
        new("RewardClaim-welcome", player => player.InLobby().Do(() => MenuManager.NavigateTo(Menus.RewardClaim,
            new RewardClaimMenu.Args(GameManager.Account!.GetRewardsByType(WELCOME)[0], RewardClaimMenu.COLLECT_UI_TYPES.WELCOME)))),
        new("GroupedReward", player => player.InLobby().Earns(KNOCKOUT_REWARD, "2500000 CHIP")
            .Earns(TEAM_AID, "500 CHIP").Earns(TEAM_AID, "500 CHIP").OpensRewards()),
        new("GroupedReward-collected", player => player.InLobby().OpensRewards().Collects(WELCOME).SitsThroughClaim()
            .Collects(LOYALTY_BONUS).Presses("COLLECT").SitsThroughClaim()),
        new("GroupedReward-invite", player => player.InLobby().OpensRewards().Presses("GROUPED_REWARD.INVITE")),
        new("GroupedReward-invite-code", player => player.InLobby().OpensRewards().Presses("GROUPED_REWARD.REDEEM").Redeems("REF1234")),
        new("GroupedReward-wrong-code", player => player.InLobby().OpensRewards().Presses("GROUPED_REWARD.REDEEM").Redeems("NOPE")),
        new("LoyaltyBonus", player => player.InLobby().OpensRewards().Collects(LOYALTY_BONUS)),
        new("LevelUp", player => player.InLobby().ReachesNextLevel().WaitsFor(Menus.LevelUp)) { Rest = 3.2 },
        new("LuckyChest", player => player.InLobby().Opens(Menus.LuckyChest)),
        new("LuckyChest-open", player => player.InLobby().Opens(Menus.LuckyChest).Presses("Price")) { Rest = 1.5 },
    ];

    /// <summary>
    /// Puts all products into one SUPPORT reward, each written as an amount or a number of days
    /// followed by the product's name. Earning and collecting must name the same type, or there is
    /// nothing to collect.
    /// </summary>
    static void Claims(TestPlayer player, params string[] products) =>
        player.InLobby().Earns(SUPPORT, products).OpensRewards().Collects(SUPPORT);
}
