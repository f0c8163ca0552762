using Tarvo.Game.Lobby.GameTiles;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;

namespace Tarvo.Game.Chests;

/// <summary>Tells in the lobby that the store's hidden chest is full, and leads there. It takes no room otherwise.</summary>
public sealed class ChestPreviewButton : BaseTarvoMonoBehaviour
{
    readonly TimedEventItem timer = new(null);
    Button button = null!;
    UITooltip tooltip = null!;
    LayoutItem layoutElement = null!;
    bool isTooltipShowed;

    protected override Part[] Build()
    {
        layoutElement = Object.GetOrAdd<LayoutItem>();
        Object.Add(timer).OnTimeOver += Refresh;
        var picture = ChestArt.Closed(Chest.RankOf(ChestTypes.HIDDEN_CHEST));
        button = LobbyTile.Offer("HiddenChest", picture, Label(T("HIDDEN_CHEST.SHORT"), 20))
            .With(tooltip = Tooltip(T("HIDDEN_CHEST.TOOLTIP"), Side.Below))
            .OnClick(() => StoreMenu.OpenStore(STORE_PATHS.MAIN_LOBBY_HIDDEN_CHEST, StoreMenu.TABS.EXCLUSIVE_OFFER));
        button.StateChanged += ShowChestTooltip;
        return [button];
    }

    protected override void OnEnable()
    {
        Listen(ChestChannels.OnClaimLuckyChest, OnChestOpened);
        Refresh();
    }

    void OnChestOpened(ChestResponse answer)
    {
        if (answer.Type == ChestTypes.HIDDEN_CHEST) Refresh();
    }

    void Refresh()
    {
        var account = GameManager.Account;
        var isReady = account?.IsHiddenChestReadyToUse == true;
        button.Object.SetActive(isReady);
        layoutElement.IsFree = !isReady;
        if (isReady) AnalyticFactory.HiddenChestShowed();
        else if (account?.IsHiddenChestActive == true) timer.StartCountDown(account.HiddenChest.RemainingTimeForNext.RemainingTime);
    }

    void ShowChestTooltip()
    {
        if (!button.IsHovered) tooltip.Hide();
        if (isTooltipShowed || !button.IsHovered) return;
        isTooltipShowed = true;
        tooltip.Show();
    }
}
