using Tarvo.Game.Rewards.Screens;

namespace Tarvo.Harness.Scenes;

sealed class RewardScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("RewardClaim", player => player.InLobby().Opens(Menus.RewardClaim, new RewardClaimMenu.Args([new(PRODUCT_TYPES.CHIP, 25000), new(PRODUCT_TYPES.TARVO_MONEY, 20), new(PRODUCT_TYPES.WHO_VIEW, 86400000)]))) { Rest = 0.7 },
    ];
}
