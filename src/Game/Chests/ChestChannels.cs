namespace Tarvo.Game.Chests;

public static class ChestChannels
{
    public static readonly Channel<ChestResponse> OnClaimLuckyChest = new(ServerZoneCmds.CLAIM_LUCKY_CHEST, o => new(o));
    public static readonly Channel<OpportunityChainProgressViewModel> OnOpportunityChainProgress =
        new(ServerZoneCmds.ENDLESS_OPPORTUNITY_CHAIN, o => new(o));
}
