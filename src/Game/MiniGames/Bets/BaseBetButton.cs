namespace Tarvo.Game.MiniGames.Bets;

/// <summary>One option of a board, with its odds. The board's own button calls <see cref="OnBetClicked"/>.</summary>
public abstract class BaseBetButton : View
{
    Action<int>? onBetClicked;

    public enum State { NotPlayed, Played, NotPlayedDisabled, PlayedDisabled }

    public int BetOptionIndex { get; private set; } = -1;

    public State CurrentState
    {
        get;
        set => ShowState(field = value);
    }

    public bool IsHighlighted { set => SelectedFrame.Object.SetActive(value); }

    // Build sets both.
    protected Component SelectedFrame { get; set; } = null!;
    protected Label OddText { get; set; } = null!;

    /// <summary>Says why a disabled option can't be pressed.</summary>
    protected abstract string DisabledMessageKey { get; }

    public void Initialize(int betIndex, float odd, Action<int> onBetClicked)
    {
        (BetOptionIndex, this.onBetClicked) = (betIndex, onBetClicked);
        OddText.Words = T("MINI_GAMES.ODD", Words.From(() => odd.ToString("#.0", Localization.Numbers)));
    }

    protected abstract void ShowState(State state);

    protected override void OnEnable() => CurrentState = State.NotPlayed;

    protected void OnBetClicked()
    {
        if (BetOptionIndex < 0) throw new InvalidOperationException("Bet option index must be higher than zero!");
        if (CurrentState is State.NotPlayedDisabled or State.PlayedDisabled) InGameNotification.Tell(DisabledMessageKey);
        else onBetClicked?.Invoke(BetOptionIndex);
    }
}
