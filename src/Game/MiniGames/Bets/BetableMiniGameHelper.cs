using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;

namespace Tarvo.Game.MiniGames.Bets;

/// <summary>Ties a stake selector and a play button to a tab's request.</summary>
public sealed class BetableMiniGameHelper
{
    readonly BaseBetController betController;
    readonly AutoActionButton actionButton;
    readonly STORE_PATHS storePath;
    readonly string insufficientChipKey;
    readonly Func<AbstractSFSZoneRequest?> request;
    readonly Func<bool> isRunning, isPlayable;

    /// <param name="isPlayable">Without it a play can be made whenever none runs.</param>
    public BetableMiniGameHelper(
        BaseBetController betController, AutoActionButton actionButton, STORE_PATHS storePath, string insufficientChipKey,
        Func<bool> isInsufficientChip, Func<AbstractSFSZoneRequest?> request, Func<bool> isRunning, Func<bool>? isPlayable = null)
    {
        (this.betController, this.actionButton, this.storePath) = (betController, actionButton, storePath);
        (this.insufficientChipKey, this.request, this.isRunning) = (insufficientChipKey, request, isRunning);
        this.isPlayable = isPlayable ?? (() => !isRunning());
        actionButton.SetInsufficientFunc(isInsufficientChip);
    }

    /// <summary>Lets the button play for as long as the tab is shown.</summary>
    public void Register(Component tab)
    {
        tab.EndOnDisable(this, Unregister);
        actionButton.Object.SetActive(true);
        actionButton.OnRun += OnRun;
        betController.OnBetIndexChange += OnBetIndexChange;
        actionButton.UpdateState();
    }

    public void UpdateButtonState(bool? isGameActive = null)
    {
        if (isGameActive is { } isActive) betController.IsActive = isActive;
        actionButton.SetGameRunning(isRunning());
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
        if (!isPlayable()) return;
        if (state != AutoActionButton.STATES.INSUFFICIENT_CHIP) request()?.Send();
        else if (isRunning()) InGameNotification.Tell("HORSE_RACE.NOT_ENOUGH_CHIP");
        else StoreMenu.OpenStore(storePath, info: Localization.GetText(insufficientChipKey));
    }
}
