using Tarvo.Game.Account;
using Tarvo.Game.Chests.Screens;
using Tarvo.Game.Lobby.GameTiles;
using Tarvo.Game.Store;

namespace Tarvo.Game.Chests;

/// <summary>Leads from the lobby to the chain while there is one, with its time and how many steps in a row cost nothing.</summary>
public sealed class OpportunityChainButton : BaseTarvoMonoBehaviour
{
    static readonly VectorSprite picture = Sketch.Emblem(Icons.LinkVariant, Hues.Gold);

    Button button = null!;
    UIBadge badge = null!;
    LayoutItem layoutElement = null!;
    TimedEventItem timer = null!;

    public long Count => badge.Count;

    static OpportunityChainModel? Chain => GameManager.Account?.OpportunityChain is { IsExist: true } chain ? chain : null;

    protected override Part[] Build()
    {
        layoutElement = Object.GetOrAdd<LayoutItem>();
        var timeText = Label("", 20);
        timer = Object.Add(new TimedEventItem(timeText) { LongTimes = LongTimes.Short });
        timer.OnTimeOver += Configure;
        return [button = LobbyTile.Offer("Chain", picture, timeText).With(badge = Badge().AtRight(4, 0, 36, 36))
            .Hinted(T("STORE.ENDLESS_CHAIN"), Side.Below).OnClick(OnClick)];
    }

    protected override void OnEnable()
    {
        Listen(ChestChannels.OnOpportunityChainProgress, OnProgress);
        // A reconnection brings a new account to the open lobby, and then opens the lobby anew.
        Listen(AccountChannels.OnSetAccount, UpdateChain);
        Configure();
    }

    static void OnClick()
    {
        AnalyticFactory.OpportunityChainButtonClicked();
        MenuManager.NavigateTo(Menus.OpportunityChain, new OpportunityChainMenu.Args(STORE_PATHS.MAIN_MENU_ENDLESS_OPPORTUNITY_CHAIN));
    }

    void OnProgress(OpportunityChainProgressViewModel progress)
    {
        if (progress.NextChain != null) Configure();
        else UpdateBadge();
    }

    void Configure()
    {
        UpdateChain();
        if (Chain != null) AnalyticFactory.OpportunityChainButtonShowed();
    }

    void UpdateChain()
    {
        var chain = Chain;
        button.Object.SetActive(chain != null);
        layoutElement.IsFree = chain == null;
        UpdateBadge();
        if (chain != null) timer.StartCountDown(chain.RemainingTime);
    }

    void UpdateBadge() => badge.Count = Chain is not { } chain ? 0 : Enumerable.Range(0, OpportunityChain.PoolSize)
        .TakeWhile(slot => chain.GetStepByItemIndex(slot).ClaimType is ClaimType.RewardedVideo or ClaimType.Free).Count();
}
