/*
 * Runs one spin of a wheel from the click to the prize. OnSpinButtonClicked enters Running and
 * sends the derived wheel's request, OnRunWheelResponse stores the prize and turns the wheel, and
 * Complete then shows the prize and raises SpinComplete. A watchdog returns the page to Start when
 * no answer comes in time. Derived classes supply the slices, the request and the claim, and call
 * Initialize to make the page ready for another spin.
 */
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames.FortuneWheel;

/// <summary>The page of a wheel: the request, the turn to the slice that the server names, and the prize.</summary>
public abstract partial class BaseWheel(Color[] sliceColors) : UITabItem, ISuspense
{
    /// <summary>
    /// Seconds from the request until GiveUp gives the button back.
    /// </summary>
    const double WaitResponseTime = 5;

    readonly BalanceHold balances = new();
    Routine? watchdog;

    /// <summary>
    /// The order matters: it matches the columns that Build hands to uiStates.
    /// </summary>
    public enum SpinState { Start, Running, Complete }

    public enum SpinButtonState { Spin, WaitTime, Loading, WaitResponse, SpinInProgress }

    /// <summary>The prize is there to be claimed.</summary>
    public event Action? SpinComplete;

    public WheelController Wheel { get; } = new(sliceColors);
    public SpinState State { get; private set; }
    bool ISuspense.IsOutcomeOpen => State == SpinState.Running;
    public Button MainButton => State == SpinState.Complete ? claimButton : spinButton;

    protected SpinButtonState ButtonState { get; private set; }

    /// <summary>Of a spin that isn't claimed yet.</summary>
    protected ProductItem? Prize { get; private set; }

    /// <summary>Milliseconds until the next spin.</summary>
    protected abstract long RemainingTime { get; }

    /// <summary>The user variable that tells of new spins.</summary>
    protected abstract string ChangedVariable { get; }

    protected abstract IReadOnlyList<FortuneWheelItemModel> ItemModels { get; }
    protected abstract SpinButtonState RestingButtonState { get; }

    /// <summary>Whether the balances follow the account during a spin.</summary>
    protected abstract bool AutoUIInventoryUpdate { get; }

    /// <summary>
    /// Made on first use, because its callbacks need the instance. Each tick rewrites the
    /// countdown, and the end calls Refresh to offer the spin.
    /// </summary>
    Timer Timer => field ??= new(left => descriptionText.Words = T("WHEEL.FREE_SPIN_IN", left.ToStringHHDDMM()), _ => Refresh());

    protected abstract void SendRunRequest();
    protected abstract void OnClaimBtnClicked();

    protected override void OnShow()
    {
        this.ListenToVariables(Refresh, ChangedVariable);
        Initialize();
    }

    /// <summary>
    /// Prize is left as it is, so an override can still read it after calling this.
    /// </summary>
    protected override void OnHide()
    {
        Timer.Stop();
        AudioManager.Stop(SOUNDS.WHEEL_SPIN);
        balances.End();
        AutoLbClose(false);
    }

    protected void Initialize()
    {
        Prize = null;
        // Start must be set before Refresh, which leaves the button alone in other states.
        ShowState(SpinState.Start);
        spinButton.Interactable = true;
        Wheel.ShowSlices(ItemModels);
        balances.End();
        Refresh();
    }

    protected virtual void Refresh()
    {
        // A variable can change in mid-spin, and the button must then keep showing the spin.
        if (State == SpinState.Start) ShowButton(RestingButtonState);
        Timer.Stop();
        if (RemainingTime > 0)
        {
            Timer.Start(RemainingTime);
            return;
        }
        // The largest chip prize makes the headline: slices of 500 and 2000 chips give 2000. With
        // no chip slice MaxBy returns null and the general text is used.
        var best = ItemModels.Select(item => item.ProductItem).Where(prize => prize.ProductType == PRODUCT_TYPES.CHIP)
            .MaxBy(prize => prize.Value);
        descriptionText.Words = best == null
            ? T("WHEEL.WIN_PRIZES")
            : T("WHEEL.UP_TO_WIN", ProductStringUtils.Short(best.Value, includeDollar: true, from: WheelController.ShortFrom));
    }

    protected virtual void OnSpinButtonClicked()
    {
        // Calls come from code as well as from clicks, so both states are checked here and not
        // left to Interactable.
        if (State != SpinState.Start || ButtonState != SpinButtonState.Spin) return;
        ShowState(SpinState.Running);
        ShowButton(SpinButtonState.Loading);
        spinButton.Interactable = false;
        // Held before the request goes out, so that a quick payment can't give the prize away in
        // the balances.
        HoldGains();
        SendRunRequest();
        watchdog = this.StartAfter(Wait.Seconds(WaitResponseTime), GiveUp);
        AutoLbClose(true);
    }

    protected void OnRunWheelResponse(BaseOfRunFortuneWheelResponse response)
    {
        if (Prize != null) return; // a second request brings the same prize again
        // Otherwise GiveUp could put the page back to Start while the wheel turns.
        StopRoutine(watchdog);
        // An index outside the slices gives no item, and the page starts over with an error
        // message. Otherwise Prize is set from here on, before the wheel has stopped.
        if ((Prize = response.WinnedItem?.ProductItem) is not { } prize)
        {
            InGameNotification.Tell("MINI_GAMES.UNKNOWN_ERROR");
            Initialize();
            return;
        }
        HoldGains(); // again, when the answer is late
        ShowState(SpinState.Running);
        ShowButton(SpinButtonState.SpinInProgress);
        AudioManager.Play(SOUNDS.WHEEL_SPIN);
        Wheel.Run(response.FortuneWheelIndex, () => StartRoutine(Complete(prize)));
    }

    /// <summary>An answer that comes later still turns the wheel.</summary>
    void GiveUp()
    {
        ShowState(SpinState.Start);
        spinButton.Interactable = true;
        balances.End();
        Refresh();
    }

    void HoldGains()
    {
        if (!AutoUIInventoryUpdate) balances.Begin();
    }

    IEnumerator<Wait> Complete(ProductItem prize)
    {
        AudioManager.Stop(SOUNDS.WHEEL_SPIN);
        AudioManager.Play(SOUNDS.WHEEL_WIN);
        confetti.Burst(Wheel.Rect.WorldPosition, 90);
        yield return Wait.Seconds(1.5);
        // The widgets are filled before the state change brings their column into view.
        ShowPrize(prize);
        ShowState(SpinState.Complete);
        SpinComplete?.Invoke();
    }

    void ShowState(SpinState state) => uiStates.SetState(State = state);
}
