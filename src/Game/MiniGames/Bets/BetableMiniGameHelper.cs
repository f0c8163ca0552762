using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;

namespace Tarvo.Game.MiniGames.Bets;

/// <summary>Ties a stake selector and a play button to a tab's request.</summary>
public sealed class BetableMiniGameHelper(BaseBetController betController, AutoActionButton actionButton)
{
    /// <summary>For the store that opens when there are too few chips, as for <see cref="InsufficientChipKey"/>.</summary>
    public required STORE_PATHS StorePath { get; init; }
    public required string InsufficientChipKey { get; init; }
    public required Func<bool> IsChipInsufficient { init => actionButton.SetInsufficientFunc(value); }
    public required Func<AbstractSFSZoneRequest?> Request { get; init; }
    public required Func<bool> IsRunning { get; init; }

    /// <summary>Without it a play can be made whenever none runs.</summary>
    public Func<bool>? IsPlayable { get; init; }

    /// <summary>Lets the button play for as long as the tab is shown.</summary>
    public void Register(Component tab)
    {
        tab.EndOnDisable(this, Unregister);
        actionButton.Object.SetActive(true);
        actionButton.OnRun += OnRun;
        betController.OnBetIndexChange += OnBetIndexChange;
        UpdateButtonState();
    }

    public void UpdateButtonState(bool? isGameActive = null)
    {
        if (isGameActive is { } isActive) betController.IsActive = isActive;
        actionButton.SetGameRunning(IsRunning());
        actionButton.UpdateState();
    }

    void Unregister()
    {
        actionButton.OnRun -= OnRun;
        betController.OnBetIndexChange -= OnBetIndexChange;
    }

    void OnBetIndexChange(int index, long amount) => actionButton.UpdateState();

    void OnRun(AutoActionButton.STATES state)
    {
        if (!(IsPlayable?.Invoke() ?? !IsRunning())) return;
        if (state != AutoActionButton.STATES.INSUFFICIENT_CHIP) Request()?.Send();
        else if (IsRunning()) InGameNotification.Tell("HORSE_RACE.NOT_ENOUGH_CHIP");
        else StoreMenu.OpenStore(StorePath, info: T(InsufficientChipKey));
    }
}
