/*
 * Draws one card that can be turned over: the top prize on the front, the list of prizes on the
 * back, and the buying controls below. A derived class supplies the picture and the controls, and
 * calls Choose whenever another price is picked, which refills both sides. BuyChosen then passes
 * that card to the buy callback. TurnOver serves both the prizes button and the escape key.
 */
using Tarvo.Game.Rewards;
using static Tarvo.Game.MiniGames.ScratchAndWin.ScratchAndWinConfigViewModel;

namespace Tarvo.Game.MiniGames.ScratchAndWin;

/// <summary>A family of cards on offer, with its table of prizes on the back.</summary>
public abstract class BuyableScratchCard(Action<ScratchCard> buy) : BaseTarvoMonoBehaviour
{
    const float Width = 660, Height = 820;

    readonly ScratchHeading heading = new();
    UIUpdaterByState sides = null!;
    OpacityGroup turning = null!;
    InfinityScrollView<InfoRewardItem> prizes = null!;
    Label topPrize = null!;
    EscapeCloses escape = null!;

    public abstract SCRATCH_CARD_TYPE CardType { get; }
    public abstract bool IsActivatable { get; }

    /// <summary>
    /// The state lives in the escape handler itself, so escape turns the card back only while the
    /// prizes are showing.
    /// </summary>
    bool ShowsPrizes { get => escape.Enabled; set => escape.Enabled = value; }

    protected ScratchCard? Chosen { get; private set; }
    protected abstract VectorSprite Picture { get; }

    protected ScratchLook Look => ScratchLook.Of(CardType);

    /// <param name="cards">The cheapest first.</param>
    public abstract void SetData(IReadOnlyList<ScratchCard> cards, float betPercentage);

    /// <summary>The rows at its foot, with which it is bought.</summary>
    protected abstract ColumnLayout Controls(Button infoBtn);

    /// <summary>
    /// With null the old prizes stay on view, but BuyChosen does nothing until another card is
    /// chosen.
    /// </summary>
    protected void Choose(ScratchCard? card)
    {
        Chosen = card;
        if (card == null) return;
        heading.Show(card.Sheet);
        // Index() keeps each prize's place in the configuration, which the row still needs after
        // sorting. Probabilities 0.5, 0.1 and 0.3 give the rows 1, 2, 0.
        var rarestFirst = card.Items.Index().OrderBy(prize => prize.Item.ItemProbability).ToList();
        prizes.Show(rarestFirst, (row, prize) => row.Show(prize.Item, prize.Index));
        // The top prize is the least probable one, whatever its value, and only its first product
        // is named. Without prizes or products the label is empty.
        topPrize.Words = card.Items.MinBy(prize => prize.ItemProbability)?.ProductItems.FirstOrDefault()?.ValueText() ?? "";
    }

    protected void BuyChosen()
    {
        if (Chosen != null) buy(Chosen);
    }

    protected override Part[] Build()
    {
        this.Named($"{CardType}").Sized(Width, Height);
        escape = Object.Add(new EscapeCloses(TurnOver));
        // The list must exist before Back() places it on the next lines.
        prizes = ScrollList(() => new InfoRewardItem(), InfoRewardItem.Height, gap: 2);
        sides = new(Front().Fill(), Back().Fill());
        var infoBtn = Button(Plates.Quiet, "Prizes", Column(
            Icon(Icons.FormatListBulleted), Title(T("SCRATCH_AND_WIN.PRIZES"), 22, align: TextAlign.Center)).Centered().Fill());
        return
        [
            Panel(Look.Ticket, heading, Column(
                turning = sides.Stack().Grow(),
                Controls(infoBtn.Sized(120, 120).OnClick(TurnOver)).Gaps(16)).Gaps(18).Fill(32, 110, 32, 38)).Fill(),
        ];
    }

    /// <summary>
    /// Brings the card back to its front at full width, since it may have been disabled with the
    /// prizes showing or in the middle of a turn.
    /// </summary>
    protected override void OnEnable()
    {
        Tween.KillAll(turning);
        (ShowsPrizes, sides.State, turning.Rect.Scale) = (false, 0, Vector3.One);
    }

    OpacityGroup Front() => Group(
        Panel(Splendor.Glow).AtHead(0, 150, 420, 420),
        Panel(Picture).AtHead(0, 152, 264, 264),
        Label(T("SCRATCH_AND_WIN.TOP_PRIZE"), 26, color: Look.Ink, align: TextAlign.Center).AtFoot(0, 100, 540, 36),
        topPrize = Title("", 76, align: TextAlign.Center).Over(DeepShadow).AtFoot(0, 42, 560, 92));

    ColumnLayout Back() => Column(Note(T("SCRATCH_AND_WIN.SERIES"), align: TextAlign.Center), prizes.Grow())
        .Gaps(4, new Padding(22, 10, 22, 10)).On(Look.Well);

    /// <summary>
    /// The flag flips before the animation. A second call during a turn kills the first sequence
    /// and starts one towards the other side, from the width reached so far.
    /// </summary>
    void TurnOver()
    {
        ShowsPrizes = !ShowsPrizes;
        Tween.KillAll(turning);
        // The sides are swapped while the card is squeezed to 2% of its width, so the change looks
        // like a turn. The whole takes 0.24 s.
        new Sequence(turning)
            .Append(turning.Rect.ScaleTo(new Vector3(0.02f, 1, 1), 0.1))
            .Call(() => sides.State = ShowsPrizes ? 1 : 0)
            .Append(turning.Rect.ScaleTo(1, 0.14));
    }
}
