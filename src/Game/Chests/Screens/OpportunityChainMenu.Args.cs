using Tarvo.Game.Store;

namespace Tarvo.Game.Chests.Screens;

public sealed partial class OpportunityChainMenu
{
    public sealed record Args(STORE_PATHS Path);
}
