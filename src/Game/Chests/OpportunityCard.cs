using Tarvo.Game.Rewards;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;

namespace Tarvo.Game.Chests;

/// <summary>One step of the chain: its rewards, or a chest for more than two, and the button that claims it.</summary>
public sealed partial class OpportunityCard : BaseTarvoMonoBehaviour
{
    const int MostRewardsShown = 2;
    const double ChestPause = 0.6;

    /// <summary>Milliseconds. After its chain has ended a video would bring nothing.</summary>
    const long LongestVideo = 60_000;

    readonly AwaitedPrize chest = new();
    bool isLocked = true, isDone, isVideoRequested;

    /// <summary>None between two uses of the card.</summary>
    public OpportunityChainStep? Step { get; private set; }

    /// <summary>The card has asked for its chest, and shows the prizes itself.</summary>
    public bool IsChestDue => chest.IsDue;

    /// <summary>The prizes of the chest were shown.</summary>
    public event Action? ChestClaimed;

    bool IsChest => Step?.Rewards.Count > MostRewardsShown;

    public void Load(OpportunityChainStep step, bool isHighlighted)
    {
        isDone = false;
        answer.End();
        if (chest.IsDue) answer.Begin();
        Highlight(isHighlighted);
        if (Step == step) return;
        Clear();
        Step = step;
        ShowStep(step);
    }

    /// <summary>Locks the card and makes it forget its step.</summary>
    public void Clear()
    {
        (Step, isLocked, isVideoRequested) = (null, true, false);
        ShowLocked();
    }

    public void Unlock()
    {
        if (!isLocked) return;
        isLocked = false;
        ShowUnlocked();
    }

    /// <summary>Ticks the card off and lets it disappear.</summary>
    public void Complete()
    {
        EndRequest();
        ShowDone();
    }

    void OnClaimButtonClick()
    {
        AutoLbClose(true);
        if (isLocked) InGameNotification.Tell("OPPORTUNITY_CHAIN.LOCKED_NOTIFICATION");
        else if (isDone || answer.IsOn) InGameNotification.Tell("NOTIFICATION.REQUEST_PROCESSING");
        else if (Step!.ClaimType == ClaimType.RewardedVideo && Account.OpportunityChain.RemainingTime < LongestVideo)
            InGameNotification.Tell("OPPORTUNITY_CHAIN.TOO_LATE");
        else Claim(Step.ClaimType);
    }

    void Claim(ClaimType claimType)
    {
        AnalyticFactory.OpportunityChainStepClaim(StringUtils.ToSnakeCase($"{claimType}"));
        isVideoRequested = claimType == ClaimType.RewardedVideo;
        if (isVideoRequested) rewardedVideoButton.Watch();
        else Progress();
    }

    // Each view of the chain has a front card that hears of the video. Only the one whose button was pressed goes on.
    void OnVideoCompleted()
    {
        if (!isVideoRequested) return;
        isVideoRequested = false;
        Progress();
    }

    void Progress()
    {
        var price = Step!.ClaimType == ClaimType.TarvoMoney ? Step.TarvoMoneyPrice : 0;
        if (Account.TarvoMoney < price)
        {
            InGameNotification.Tell("PRODUCT_EXCHANGE.STATES.INSUFFICIENT_TM_STORE_MSG");
            StoreMenu.OpenStore(
                STORE_PATHS.ENDLESS_OPPORTUNITY_CHAIN_TARVO_MONEY_STEP, StoreMenu.TABS.TARVO_MONEY, $"{T("INSUFFICIENT_TM")}");
            return;
        }
        answer.Begin();
        var step = Step;
        var request = new OpportunityChainProgressRequest(IsChest || step.ClaimType == ClaimType.RewardedVideo ? step.Index : null)
        {
            Price = new(PRODUCT_TYPES.TARVO_MONEY, price),
        };
        if (IsChest) chest.Ask(request, ChestChannels.OnOpportunityChainProgress, progress => OpenChest(progress, step));
        else request.Send();
    }

    void EndRequest()
    {
        isDone = true;
        answer.End();
    }

    void OpenChest(OpportunityChainProgressViewModel progress, OpportunityChainStep step)
    {
        chest.End();
        if (progress.NextChain != null) return;
        EndRequest();
        if (Object.ActiveInHierarchy) PlayChestAnimation();
        // Not a routine of this card, which would end if the screen closes meanwhile.
        ServiceHost.After(ChestPause, () =>
        {
            if (ConnectionManager.IsConnectedLobby)
                MenuManager.NavigateTo(Menus.RewardClaim, chest.ClaimOf(step.Rewards) with { OnAnimComplete = () => OnChestClaimed(step) });
        });
    }

    // If the chain was closed and opened again meanwhile, this card already shows another step.
    void OnChestClaimed(OpportunityChainStep step)
    {
        if (Step == step) ChestClaimed?.Invoke();
    }

    void OnTogglePopover()
    {
        AutoLbClose(true);
        rewardPopover.Toggle();
    }
}
