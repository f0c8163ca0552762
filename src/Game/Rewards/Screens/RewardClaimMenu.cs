using Tarvo.Game.Store;

namespace Tarvo.Game.Rewards.Screens;

/// <summary>Shows what the player gets and lets it fly into the balances. Every reward of the game ends here.</summary>
[Menu(Menus.RewardClaim)]
public sealed partial class RewardClaimMenu : BaseOfMenu
{
    // Seconds from the start of the claim.
    const double FlyAt = 0.9, ClaimAt = 1.5, SkipAt = ClaimAt + 0.381, EndAt = 2.6;

    const float CountSeconds = 0.5f;

    Args? arg;
    bool isClaimPending;
    RewardClaimMenuItem[] currentItems = [];

    /// <summary>The pop-up shows a reward whose claim hasn't taken effect yet.</summary>
    public static bool rewardClaimInProgress => MenuManager.GetMenu(Menus.RewardClaim) is RewardClaimMenu { isClaimPending: true };

    public override bool HoldsAttention => true;
    protected internal override Button MainButton => panel.Object.ActiveSelf ? collectBtn : skipAreaButton;

    /// <summary>Only the end of the animation and the skip area close it.</summary>
    public override void ReturnPreviousMenu() { }

    protected override void OnBeforeShow(object? param)
    {
        arg = Expect<Args>(param, "param must be args");
        isClaimPending = true;
        skipAreaButton.Interactable = false;
        ShowProducts(arg.Rewards);
    }

    protected override void OnAfterShow(object? param)
    {
        // A reward that wasn't claimed yet stays with the server, which offers it again after the next sign-in.
        Listen(ServerChannels.OnConnectionLost, () => Hide());
        this.ListenToVariables(FollowLosses, UserVariableNames.COIN, UserVariableNames.TARVO_MONEY);
        // Starts no higher than the account's balance: the player may have spent something while the prize was on its way.
        var start = arg!.Start;
        chips.SyncBalance(Math.Min(start.Chips ?? BalanceHold.Known(IAPBtnFeature.TYPE.CHIP), Account.Chip));
        gems.SyncBalance(Math.Min(start.Money ?? BalanceHold.Known(IAPBtnFeature.TYPE.TARVO_MONEY), Account.TarvoMoney));
        if (arg.CollectType == COLLECT_UI_TYPES.NONE) Claim(arg.Rewards);
        else ShowPanel(arg);
    }

    // A table that begins closes every screen. The reward is marked as claimed already, so the claim has to be sent now.
    protected override void OnBeforeHide()
    {
        Tween.KillAll(this);
        OnClaim();
    }

    // The connection ends with the window, and by tomorrow a daily bonus would be lost.
    protected override void OnQuit() => OnClaim();

    protected override void OnAfterHide(Action onComplete)
    {
        var afterwards = arg?.OnAnimComplete;
        arg = null;
        onComplete();
        afterwards?.Invoke();
    }

    /// <summary>The balances stand still until the reward flies in, but they follow what the player loses meanwhile.</summary>
    void FollowLosses()
    {
        if (!isClaimPending || Account.IsSettling) return;
        chips.SyncBalance(Math.Min(chips.CurrentBalance, Account.Chip));
        gems.SyncBalance(Math.Min(gems.CurrentBalance, Account.TarvoMoney));
    }

    static SOUNDS SoundOf(ProductItem product) => product.ProductType switch
    {
        PRODUCT_TYPES.CHIP => SOUNDS.CHIP_CLAIM,
        PRODUCT_TYPES.TARVO_MONEY => SOUNDS.TM_CLAIM,
        _ => SOUNDS.FEATURE_CLAIM,
    };

    void OnCollectedBtnClicked() => Claim(arg!.Rewards);

    void Claim(IReadOnlyList<ProductItem> rewards) => Reveal()
        .Insert(FlyAt, () => MoveIcons(rewards))
        .Insert(ClaimAt, OnClaim)
        .Insert(ClaimAt, () => UpdateCommonRewards(rewards))
        .Insert(SkipAt, () => skipAreaButton.Interactable = true)
        .Insert(EndAt, () => Hide());

    void OnClaim()
    {
        if (!isClaimPending) return;
        isClaimPending = false;
        Account.CountRewards(arg!.Rewards);
        arg.OnClaim?.Invoke();
    }

    void MoveIcons(IReadOnlyList<ProductItem> rewards)
    {
        if (rewards is [var first, ..]) AudioManager.Play(SoundOf(first));
        else Logger.LogInfo("Rewards are empty", LOG_TAGS.EXTENSION);
        foreach (var item in currentItems) item.MoveToTarget(TargetOf(item.Product).WorldPosition);
    }

    void UpdateCommonRewards(IReadOnlyList<ProductItem> rewards)
    {
        foreach (var product in ProductItem.ToCollapse(rewards))
        {
            if (BalanceOf(product) is { } balance) balance.CountTo(balance.CurrentBalance + product.Value, CountSeconds);
            AnimationUtils.GetFlatScaleBounce(TargetOf(product), 0.3, 1.3f);
        }
    }

    IAPBtnFeature? BalanceOf(ProductItem product) => product.ProductType switch
    {
        PRODUCT_TYPES.CHIP => chips,
        PRODUCT_TYPES.TARVO_MONEY => gems,
        _ => null,
    };

    /// <summary>What is no currency goes to the player's own photo.</summary>
    UIRect TargetOf(ProductItem product) => BalanceOf(product)?.IconRect ?? owner.Rect;
}
