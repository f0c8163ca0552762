using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;

namespace Tarvo.Game.Chests;

public enum ChestUIStates { NOT_READY, READY, REQUESTED, CLAIM }

/// <summary>A chest that fills again after a while: its countdown, the ways to open it, and the opening.</summary>
public sealed partial class Chest(ChestTypes type) : BaseTarvoMonoBehaviour
{
    const double LongestWait = 10, LookSeconds = 0.6;

    readonly BalanceHold balances = new();

    /// <summary>Hears the answer that comes only after the screen has closed.</summary>
    readonly Listening lateAnswer = new();
    ChestOpenType[] supportedOpenType = [];
    ChestUIStates state;
    long startChip, startTarvoMoney;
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

        // The answer pays the prize at once, so the counters must know where they stood.
        (startChip, startTarvoMoney) = (Account.Chip, Account.TarvoMoney - (openType == ChestOpenType.TARVO_MONEY ? Price : 0));
        balances.Begin();
        UpdateState(ChestUIStates.REQUESTED);
        new ChestRequest(type, openType).Send();
        this.StartAfter(Wait.RealSeconds(LongestWait), GiveUp);
    }

    /// <summary>Hands a prize that has arrived to the claim pop-up, once.</summary>
    public void ClaimIfWaiting()
    {
        if (waitingPrize is not { } prize) return;
        waitingPrize = null;
        OnRewardClaimEvent?.Invoke();
        MenuManager.NavigateTo(Menus.RewardClaim, new RewardClaimMenu.Args(prize, startChip, startTarvoMoney) { OnClaim = balances.End });
        if (Object.ActiveInHierarchy) UpdateChest();
    }

    protected override void OnEnable()
    {
        lateAnswer.Dispose();
        Listen(ChestChannels.OnClaimLuckyChest, OnChestResponse);
        UpdateChest();
    }

    protected override void OnDisable()
    {
        // A prize that has arrived, or is on its way, is still shown.
        if (waitingPrize == null) balances.End();
        if (state == ChestUIStates.REQUESTED) lateAnswer.To(ChestChannels.OnClaimLuckyChest, OnChestResponse);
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
                STORE_PATHS.INSUFFICIENT_TM_LUCKY_CHEST, StoreMenu.TABS.TARVO_MONEY, Localization.GetText("LUCKY_CHEST.INSUFFICIENT_TM"));
    }

    void OnChestResponse(ChestResponse answer)
    {
        if (answer.Type != type) return;
        waitingPrize = answer.Rewards;
        if (IsLucky) AnalyticFactory.LuckyChestOpened();
        if (lateAnswer.IsActive)
        {
            lateAnswer.Dispose();
            ClaimIfWaiting();
        }
        else UpdateState(ChestUIStates.CLAIM);
    }

    void OnLidOpen()
    {
        if (waitingPrize is not { } prize) return;
        Sparkle();
        Opened?.Invoke(prize);
        if (AutoClaim) this.StartAfter(Wait.RealSeconds(LookSeconds), ClaimIfWaiting);
    }

    /// <summary>The server doesn't answer a request that it refuses.</summary>
    void GiveUp()
    {
        if (state != ChestUIStates.REQUESTED) return;
        balances.End();
        UpdateChest();
    }
}
