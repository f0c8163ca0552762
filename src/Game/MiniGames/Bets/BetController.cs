namespace Tarvo.Game.MiniGames.Bets;

/// <summary>The stake between a minus and a plus. It looks best at 440 x 120.</summary>
public sealed class BetController : BaseBetController
{
    const float Spent = 0.45f;

    OpacityGroup decreaseBtn = null!, increaseBtn = null!;
    AmountLabel betText = null!;

    public Words Caption { get; init; } = T("MINI_GAMES.BET");

    public void ClickBet(int direction)
    {
        if (BetAmounts.Count > 0) ChangeIndex(Math.Clamp(CurrentIndex + direction, 0, BetAmounts.Count - 1), playAudio: true);
    }

    /// <summary>Offers the largest stake that the player can pay.</summary>
    public void SetMaxBetValue() =>
        ChangeIndex(Math.Max(0, BetAmounts.TakeWhile(amount => amount <= GameManager.Account?.Chip).Count() - 1), playAudio: true);

    protected override Part[] Build() =>
    [
        Row(
            decreaseBtn = Step("Less", Icons.MinusThick, -1),
            Column(Note(Caption, align: TextAlign.Center), Row(betText = Chips(0, 40)).Centered()).Centered().Grow(),
            increaseBtn = Step("More", Icons.PlusThick, 1)
        ).Gaps(14, 16).On(Plates.Flat(Palette.Glass, 34)),
    ];

    protected override void BetIndexChanged()
    {
        base.BetIndexChanged();
        betText.Amount = CurrentBetAmount;
        OnActivityChange();
    }

    // At the end of the list a button only looks spent: it still answers with a sound.
    protected override void OnActivityChange()
    {
        decreaseBtn.Interactable = increaseBtn.Interactable = IsActive;
        decreaseBtn.Alpha = CurrentIndex > 0 ? 1 : Spent;
        increaseBtn.Alpha = CurrentIndex < BetAmounts.Count - 1 ? 1 : Spent;
    }

    OpacityGroup Step(string name, Icons icon, int direction) =>
        Group(Button(Plates.Blue, icon).Sized(88, 88).Named(name).OnClick(() => ClickBet(direction)).Repeating()).Sized(88, 88);
}
