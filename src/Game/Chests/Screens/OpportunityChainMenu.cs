using Tarvo.Game.Store;

namespace Tarvo.Game.Chests.Screens;

/// <summary>The chain in a window of its own.</summary>
[Menu(Menus.OpportunityChain)]
public sealed partial class OpportunityChainMenu : BaseOfMenu
{
    const STORE_PATHS HeaderPath = STORE_PATHS.MAIN_MENU_ENDLESS_OPPORTUNITY_CHAIN;

    protected override Part[] Build() => Window(T("STORE.ENDLESS_CHAIN"), 1680, 810,
        new OpportunityChain().Fill(0, 110),
        InHeader(new MenuHeader(HeaderPath, HeaderPath)));

    protected override void OnAfterShow(object? param)
    {
        Listen(ChestChannels.OnOpportunityChainProgress, () => AutoLbClose(true));
        AnalyticFactory.OpportunityChainMenuShowed($"{(param as Args)?.Path ?? STORE_PATHS.NONE}");
    }

    protected override void OnBeforeHide() => AutoLbClose(false);
}
