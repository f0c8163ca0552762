using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Batak.Popovers;

/// <summary>In 3-5-8: by how many tricks each seat beat or missed its last target, which is how many cards it swaps.</summary>
public sealed class SwapCardChangeAmountPopover : BaseOfPopover
{
    /// <param name="TakeCardCount">Tricks above the target, or below 0 those that it lacked.</param>
    public sealed record ScoreByPlayer(PlayerActor Seat, int TakeCardCount, int PreviousTargetBid)
    {
        public int PreviousScore => PreviousTargetBid + TakeCardCount;
    }

    RowLayout columns = null!;

    public override void Show() =>
        throw new InvalidOperationException("Call Show with Dictionary<int, SwapCardChangeAmountPopover.ScoreByPlayer>");

    public void Show(IEnumerable<ScoreByPlayer> scores)
    {
        columns.Refill(scores.Select(Entry));
        base.Show();
    }

    protected override Part[] Build() =>
    [
        Column(Note(T("BATAK.SWAP.LAST_ROUND"), align: TextAlign.Center), columns = Row().Gaps(24))
            .Gaps(4, new Padding(24, 10, 24, 14)).Fit().On(Plates.DeepGlass).AtCenter().Arrives(0),
    ];

    static ColumnLayout Entry(ScoreByPlayer score)
    {
        var color = score.TakeCardCount < 0 ? Palette.Loss : Palette.Gain;
        var tricks = Row(
            Title($"{score.PreviousScore}", 30, color),
            Title($"/ {score.PreviousTargetBid}", 30),
            Tag(Title($"{score.TakeCardCount:+0;−0}", 24, Palette.BlueText), color)).Gaps(10, new Padding(30, 0, 0, 0));
        return Column(new SeatName().Sized(210).Show(score.Seat), tricks).Gaps(2).Sized(210);
    }
}
