using Tarvo.Game.Rewards;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;

namespace Tarvo.Game.Chests;

public enum ChestUIStates { NOT_READY, READY, REQUESTED, CLAIM }

/// <summary>A chest that fills again after a while: its countdown, the ways to open it, and the opening.</summary>
public sealed partial class Chest(ChestTypes type) : BaseTarvoMonoBehaviour
{
    const double LookSeconds = 0.6;

    readonly BalanceHold balances = new();
    readonly AwaitedPrize answer = new();
    ChestOpenType[] supportedOpenType = [];
    ChestUIStates state;
    IReadOnlyList<ProductItem>? waitingPrize;

    /// <summary>The lid is open and shows this prize.</summary>
    public event Action<IReadOnlyList<ProductItem>>? Opened;

    /// <summary>The prize goes to the claim pop-up.</summary>
    public event Action? OnRewardClaimEvent;

    /// <summary>The prize is claimed at the end of the opening, without a button.</summary>
    public bool AutoClaim { get; init; }

    bool IsLucky => type == ChestTypes.LUCKY_CHEST;
    long RemainingTime => (IsLucky ? Account.LuckyChest : Account.HiddenChest).RemainingTimeForNext.RemainingTime;
    static int Price => Account.LuckyChestV2.TmPrice;

    public void OpenChest(ChestOpenType openType)
    {
        if (IsLucky) AutoLbClose(isInteracted: true);

        balances.Begin();
        request.Begin();
        var price = openType == ChestOpenType.TARVO_MONEY ? Price : 0;
        answer.Ask(
            new ChestRequest(type, openType) { Price = new(PRODUCT_TYPES.TARVO_MONEY, price) },
            ChestChannels.OnClaimLuckyChest, OnChestResponse);
    }

    /// <summary>Hands a prize that has arrived to the claim pop-up, once.</summary>
    public void ClaimIfWaiting()
    {
        if (waitingPrize is not { } prize) return;
        waitingPrize = null;
        OnRewardClaimEvent?.Invoke();
        Logger.LogInfo($"Rewards before open reward claim: {prize.Count}", LOG_TAGS.EXTENSION);
        MenuManager.NavigateTo(Menus.RewardClaim, answer.ClaimOf(prize) with { OnClaim = balances.End });
        if (Object.ActiveInHierarchy) UpdateChest();
    }

    protected override void OnEnable()
    {
        UpdateChest();
        if (answer.IsDue) request.Begin();
    }

    protected override void OnDisable()
    {
        // The balances go on waiting for a prize that has arrived, because it is still to be shown.
        if (waitingPrize == null) balances.End();
        if (IsLucky) AutoLbClose(isInteracted: false);
    }

    void UpdateChest()
    {
        supportedOpenType = [.. WaysToOpen()];
        tmButton.Price = new(PRODUCT_TYPES.TARVO_MONEY, Price);
        UpdateState(RemainingTime > 0 ? ChestUIStates.NOT_READY : ChestUIStates.READY);
    }

    IEnumerable<ChestOpenType> WaysToOpen()
    {
        var hasVideo = OnlineSettings.AdConfigs.RewardedVideoEnable;
        if (!IsLucky)
        {
            var costsVideo = hasVideo && RemoteConfigManager.GetConfig(RemoteConfigKeys.HIDDEN_CHEST_REWARDED, false);
            yield return costsVideo ? ChestOpenType.REWARDED_VIDEO : ChestOpenType.FREE;
            yield break;
        }
        if (hasVideo) yield return ChestOpenType.REWARDED_VIDEO;
        if (Price > 0 && RemoteConfigManager.GetConfig(RemoteConfigKeys.LUCKY_CHEST_TM, false)) yield return ChestOpenType.TARVO_MONEY;
    }

    void OnTarvoMoneyBtnClicked()
    {
        if (Account.TarvoMoney >= Price) OpenChest(ChestOpenType.TARVO_MONEY);
        else
            StoreMenu.OpenStore(
                STORE_PATHS.INSUFFICIENT_TM_LUCKY_CHEST, StoreMenu.TABS.TARVO_MONEY, T("LUCKY_CHEST.INSUFFICIENT_TM"));
    }

    void OnChestResponse(ChestResponse response)
    {
        if (response.Type != type) return;
        Logger.LogInfo("Chest response on chest module", LOG_TAGS.EXTENSION);
        answer.End();
        waitingPrize = response.Rewards;
        request.End();
        if (IsLucky) AnalyticFactory.LuckyChestOpened();
        if (!Object.ActiveInHierarchy)
        {
            ClaimIfWaiting();
            return;
        }
        balances.Begin(); // once more, as closing the screen in between has ended it
        UpdateState(ChestUIStates.CLAIM);
    }

    void OnLidOpen()
    {
        if (waitingPrize is not { } prize) return;
        Sparkle();
        Opened?.Invoke(prize);
        if (AutoClaim) this.StartAfter(Wait.RealSeconds(LookSeconds), ClaimIfConnected);
    }

    /// <summary>Under the reconnect screen nobody would see the prize. It is claimed when the next sign-in closes this screen.</summary>
    void ClaimIfConnected()
    {
        if (ConnectionManager.IsConnectedLobby) ClaimIfWaiting();
    }

    void ShowRequest(bool isOn)
    {
        if (isOn) UpdateState(ChestUIStates.REQUESTED);
        else if (waitingPrize == null && Object.ActiveInHierarchy)
        {
            balances.End();
            UpdateChest();
        }
    }
}
