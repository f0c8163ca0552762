/*
 * Offers the gold cards through a stake slider whose amounts are the cards' prices. SetData fills
 * the slider; a move of it comes back through OnBetIndexChange, which chooses the card at that
 * index and rewrites the button.
 */
using Tarvo.Game.MiniGames.Bets;
using static Tarvo.Game.MiniGames.ScratchAndWin.ScratchAndWinConfigViewModel;

namespace Tarvo.Game.MiniGames.ScratchAndWin;

/// <summary>The gold cards, one for each price.</summary>
public sealed class BuyableScratchCardChips(Action<ScratchCard> buy) : BuyableScratchCard(buy)
{
    readonly BetController betController = new() { Caption = T("SCRATCH_AND_WIN.PRICE") };
    IReadOnlyList<ScratchCard> cards = [];

    public Button BuyButton { get; private set; } = null!;
    public override SCRATCH_CARD_TYPE CardType => SCRATCH_CARD_TYPE.GOLD_SCRATCHER;
    public override bool IsActivatable => true;
    protected override VectorSprite Picture => Treasures.ChipHeap(5);

    public override void SetData(IReadOnlyList<ScratchCard> cards, float betPercentage)
    {
        // Stored before the slider is filled, so that an index change finds the new cards. The
        // amounts keep the order of the cards, and one index serves both.
        this.cards = cards;
        betController.SetBetAmounts([.. cards.Select(card => card.BetReward)], Account.Chip * betPercentage);
    }

    /// <summary>
    /// The balance is read at the moment of the call, so it must be called again when the chips
    /// change. At a price of 500, a balance of 500 offers the card and 499 offers chips. Only the
    /// words differ: a click runs BuyChosen either way.
    /// </summary>
    public void UpdateButtons()
    {
        if (Chosen == null) return;
        BuyButton.Words = Account.Chip >= Chosen.BetReward
            ? T("SCRATCH_AND_WIN.BUY", ProductStringUtils.ChipToString(Chosen.BetReward, true))
            : T("SLOT_MACHINE.BUY_CHIP");
    }

    protected override ColumnLayout Controls(Button infoBtn)
    {
        betController.OnBetIndexChange += OnBetIndexChange;
        return Column(
            Row(Panel(Look.Well, betController.Fill()).Sized(height: 120).Grow(), infoBtn).Gaps(14),
            BuyButton = Button(Plates.Green, "", 42).Named("Play").Sized(height: 104).OnClick(BuyChosen));
    }

    void OnBetIndexChange(int index, long price)
    {
        // Must come first, because UpdateButtons takes the price from Chosen.
        Choose(cards[index]);
        UpdateButtons();
    }
}
