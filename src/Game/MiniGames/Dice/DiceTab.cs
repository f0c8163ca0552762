using Tarvo.Game.MiniGames.Bets;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;

namespace Tarvo.Game.MiniGames.Dice;

/// <summary>A round of dice: chips are laid, the dice roll, the winners are shown and the board is cleared.</summary>
public sealed partial class DiceTab : BaseBetableMiniGameTab<DiceConfigViewModel, DiceResponseViewModel>
{
    const string InsufficientChipKey = "PLINKO.INSUFFIENCT_CHIP";

    readonly BetController betController = new();
    DiceGameType rolledGame;

    public DiceTab(DiceMiniGameMachine machine) : base(machine)
    {
        ActionButton = new(() => GameType);
        // Whether the player has enough chips is checked when they are laid on the board, not at the roll.
        Helper = new(betController, ActionButton)
        {
            StorePath = STORE_PATHS.DICE_INSUFFICIENT_CHIP,
            InsufficientChipKey = InsufficientChipKey,
            IsChipInsufficient = () => false,
            Request = MakeRequest,
            IsRunning = () => IsRunning,
        };
    }

    public enum GameState { NotStarted, Betting, Rolling, Results }

    public DiceActionButton ActionButton { get; }
    public DiceGameType GameType { get; private set; }
    public GameState State { get; private set; }
    public override bool IsRunning => State is GameState.Rolling or GameState.Results;
    public override BetableMiniGameType Type => BetableMiniGameType.Special;

    /// <summary>The chips that aren't on the board yet.</summary>
    public long UserChip => Account.Chip - BetButtons.Sum(button => button.BetAmount);

    DiceLayout Board => Array.Find(layouts, layout => layout.GameType == GameType)!;
    IEnumerable<DiceBetButton> BetButtons => Board.BetButtons;

    public override void Initialize()
    {
        // Who opens the game twice on a slow connection gets two configurations. The second must not sweep the board.
        if (Config is not { } config || (State == GameState.Betting && config.IsActive)) return;
        Board.Initialize(config.GetDiceModel(GameType)?.BetOptions ?? [], OnBet, MiniGameMachine.Frame.ChipBtn.IconRect);
        if (!IsRunning) ClearBoard();
        base.Initialize();
        betController.SetBetAmounts(config.BetAmounts, config.BetPercentage * Account.Chip);
        rollAnimation.SetAnimationTime(config.TotalRollTimeMS / 1000f, config.GapBetweenDicesMS / 1000f);
    }

    public override void UpdateButtons(bool isGameButtonsActive, bool isHeaderButtonsActive)
    {
        base.UpdateButtons(isGameButtonsActive, isHeaderButtonsActive);
        foreach (var button in BetButtons) button.IsOpen = isGameButtonsActive;
    }

    /// <summary>Ends the round, however far it got. The header shows the account's chips again.</summary>
    public void ClearBoard()
    {
        State = GameState.NotStarted;
        foreach (var button in BetButtons) button.ResetButton();
        MiniGameMachine.UpdateChipAndExperience();
        ShowGoodLuck();
    }

    protected override void OnDisable() => State = GameState.NotStarted;

    protected override void OnPlayRequest()
    {
        (State, rolledGame) = (GameState.Rolling, GameType);
        base.OnPlayRequest();
    }

    protected override void OnResponse(DiceResponseViewModel response)
    {
        base.OnResponse(response);
        if (response.ResultCode != MinigameResultcode.Successful) return;
        if (rolledGame != GameType)
        {
            // The answer to a roll that was given up. The player is at the other dice game by now.
            OnGameComplete();
            MiniGameMachine.OnGameCompleted();
            return;
        }
        if (BaseDiceRoll.CanRoll(response.DiceResults))
        {
            // Set again, as the answer may come after the roll was given up.
            State = GameState.Rolling;
            rollAnimation.Roll(response.DiceResults);
            return;
        }
        OnGameComplete();
        MiniGameMachine.Abort($"The dice can't show {string.Join(' ', response.DiceResults)}");
    }

    protected override void OnGameComplete()
    {
        ClearBoard();
        base.OnGameComplete();
    }

    void OnBet(int optionIndex)
    {
        var stake = betController.CurrentBetAmount;
        if (IsRunning || stake <= 0) return;
        if (!ActionButton.Button.Interactable)
        {
            // After the player has left and come back, the last roll can still arrive, and would seem to be for these chips.
            InGameNotification.Tell("DICE.BETS_CLOSED");
            return;
        }
        if (UserChip < stake)
        {
            StoreMenu.OpenStore(STORE_PATHS.DICE_INSUFFICIENT_CHIP, info: T(InsufficientChipKey));
            return;
        }
        State = GameState.Betting;
        BetButtons.First(button => button.BetOptionIndex == optionIndex).MakeBet(betController.CurrentIndex, stake);
        MiniGameMachine.UpdateChipAndExperience(-stake, isUpdateExperience: false);
        AudioManager.Play(SOUNDS.MG_HR_MY_BEY);
    }

    DicePlayRequest? MakeRequest()
    {
        DiceBetData[] bets = [.. BetButtons.SelectMany(button => button.CurrentBets)];
        if (bets.Length > 0 && Config is { } config) return new(betController.CurrentIndex, config.ConfigIndex, GameType, bets);
        InGameNotification.Tell("DICE.NO_BET");
        return null;
    }

    void OnRollCompleted() => StartRoutine(ShowResults(Response!));

    IEnumerator<Wait> ShowResults(DiceResponseViewModel play)
    {
        State = GameState.Results;
        foreach (var button in BetButtons) button.ShowWinner(play.WinnerBetOptions);
        AudioManager.Play(play.Reward > 0 ? SOUNDS.MG_SW_WIN : SOUNDS.MG_SW_LOSE);
        if (play.Reward > 0) MiniGameMachine.UpdateChipAndExperience(play.Reward, isUpdateExperience: true);
        ShowOutcome(play);
        yield return Wait.Seconds(Config!.WinnerShowTimeMS / 1000.0);
        OnGameComplete();
        MiniGameMachine.OnGameCompleted();
    }
}
