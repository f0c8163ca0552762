/*
 * Keeps the stakes on one option from the first chip to the end of the round. MakeBet adds to both
 * the total and the list that the play request is made from, ShowWinner marks the result, and
 * ResetButton empties everything for the next round. Initialize has to come first, as it supplies
 * the place in the header between which and the option the chips fly.
 */
using Tarvo.Game.MiniGames.Bets;

namespace Tarvo.Game.MiniGames.Dice;

/// <summary>One option of the board and the chips that lie on it. Its button is named like "SUM.7".</summary>
public sealed partial class DiceBetButton(Plate plate) : BaseBetButton
{
    const float ChipMoveDuration = 0.5f;

    readonly List<DiceBetData> betDataList = [];
    UIRect headerChip = null!;

    public IReadOnlyList<DiceBetData> CurrentBets => betDataList;
    public long BetAmount { get; private set; }
    public bool IsWinner => SelectedFrame.Object.ActiveSelf;

    /// <summary>
    /// Closing keeps the chips visible: with 500 on it the option goes to PlayedDisabled, without
    /// chips to NotPlayedDisabled.
    /// </summary>
    public bool IsOpen
    {
        set => CurrentState = BetAmount > 0
            ? value ? State.Played : State.PlayedDisabled
            : value ? State.NotPlayed : State.NotPlayedDisabled;
    }

    protected override string DisabledMessageKey => "DICE.BETS_CLOSED";

    public void Initialize(DiceBetOption option, Action<int> onBet, UIRect headerChip)
    {
        Initialize(option.Index, option.Multiplier, onBet);
        (this.headerChip, detailText.Words) = (headerChip, LabelOf(option));
        button.Named($"{option.Type}.{option.Detail}");
        ResetButton();
    }

    public void MakeBet(int betIndex, long amount)
    {
        // Equal stakes share a line. Two chips of stake 1 and one of stake 3 give two lines, with
        // counts 2 and 1, while BetAmount adds up all three amounts.
        if (betDataList.Find(line => line.BetIndex == betIndex) is { } known) known.IncreaseCount();
        else betDataList.Add(new(betIndex, BetOptionIndex, 1));
        BetAmount += amount;
        betText.Words = ProductStringUtils.Short(BetAmount, true);
        chipMover.Move(headerChip.WorldPosition, buttonChip.Rect.WorldPosition, ChipMoveDuration);
        CurrentState = State.Played;
    }

    public void ShowWinner(IEnumerable<int> winners)
    {
        // Must be set before ShowResult, which reads IsWinner from the frame.
        IsHighlighted = winners.Contains(BetOptionIndex);
        ShowResult();
        if (IsWinner && BetAmount > 0) chipMover.Move(buttonChip.Rect.WorldPosition, headerChip.WorldPosition, ChipMoveDuration);
    }

    public void ResetButton()
    {
        betDataList.Clear();
        (BetAmount, betText.Words, IsHighlighted, CurrentState) = (0, "-", false, State.NotPlayed);
    }

    static Words LabelOf(DiceBetOption option) => option.Type switch
    {
        BetType.SUM_EQUAL_7 => T($"DICE.BET.OPTION.SUM_EQUAL.{option.Detail}"),
        BetType.SUM_UNDER_OR_OVER_7 => T($"DICE.BET.OPTION.SUM_UNDER_OR_OVER.{option.Detail}"),
        BetType.SUM_EVEN_OR_ODD => T($"DICE.BET.OPTION.EVEN_OR_ODD.{option.Detail}"),
        _ => $"{option.Detail}",
    };
}
