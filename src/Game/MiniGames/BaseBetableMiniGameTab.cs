using Tarvo.Game.MiniGames.Bets;

namespace Tarvo.Game.MiniGames;

/// <summary>A page on which plays of one kind are made. It hears the machine while it is active, with or without a tab bar.</summary>
public abstract class BaseBetableMiniGameTab<TConfig, TResponse>(MiniGameMachine<TConfig, TResponse> miniGameMachine) : UITabItem
    where TConfig : BaseOfMiniGameConfigViewModel where TResponse : BaseOfMiniGameResponseViewModel
{
    /// <summary>Whether the game's buttons or the header are unlocked.</summary>
    public bool IsButtonsActive { get; private set; }

    public abstract bool IsRunning { get; }
    public abstract BetableMiniGameType Type { get; }

    protected MiniGameMachine<TConfig, TResponse> MiniGameMachine => miniGameMachine;
    protected TConfig? Config => miniGameMachine.CurrentConfig;
    protected TResponse? Response => miniGameMachine.CurrentResponse;

    /// <summary>Whether the next play can be made while one is shown.</summary>
    protected virtual bool IsMultiPlayAvailable => false;

    /// <summary>Makes the plays for a stake; none on a page without stakes.</summary>
    protected BetableMiniGameHelper? Helper { get; init; }

    /// <summary>The machine has applied a configuration.</summary>
    public virtual void Initialize() => UpdateButtons(Config?.IsActive == true, true);

    public virtual void UpdateButtons(bool isGameButtonsActive, bool isHeaderButtonsActive)
    {
        miniGameMachine.Frame.Header.Interactable = isHeaderButtonsActive;
        IsButtonsActive = isGameButtonsActive || isHeaderButtonsActive;
        Helper?.UpdateButtonState(IsMultiPlayAvailable || isGameButtonsActive);
    }

    protected override void OnEnable()
    {
        Listen(miniGameMachine.OnResponseEvent, OnResponse);
        Listen<Action>(it => miniGameMachine.OnPlayRequestEvent += it, it => miniGameMachine.OnPlayRequestEvent -= it, OnPlayRequest);
        Listen<Action>(it => miniGameMachine.OnPlayOverdue += it, it => miniGameMachine.OnPlayOverdue -= it, OnPlayOverdue);
        Helper?.Register(this);
    }

    protected virtual void UpdateItems() => UpdateButtons(true, true);

    protected virtual void OnResponse(TResponse response)
    {
        var hasFailed = response.ResultCode != MinigameResultcode.Successful;
        UpdateButtons(IsMultiPlayAvailable || hasFailed, hasFailed);
    }

    protected virtual void OnPlayRequest() => UpdateButtons(false, false);
    protected virtual void OnGameComplete() => UpdateItems();

    void OnPlayOverdue() => UpdateButtons(false, true);
}
