using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Batak.Popovers;

/// <summary>The perpetrator gave cards to the victim and took others for them. What the player may not know is -1.</summary>
public sealed record Swap(PlayerActor Perpetrator, PlayerActor Victim, int[] Given, int[] Taken);

/// <summary>In 3-5-8: who gave what to whom, a page for each swap.</summary>
public sealed class SwapCardExchangePopover : BaseOfPopover
{
    const float CardWidth = 84;

    ColumnLayout pages = null!;

    /// <param name="showTime">Seconds for which it will be open.</param>
    public void Show(IReadOnlyList<Swap> swaps, double showTime)
    {
        foreach (var old in pages.Object.Children) old.Destroy();
        foreach (var swap in swaps.Take(1)) pages.With(Page(swap));
        Show();
    }

    protected override Part[] Build() => [BaseOfGamePopover.TablePanel(Title(T("BATAK.SWAP.EXCHANGE"), 34), pages = Column())];

    /// <summary>What the player gave comes first.</summary>
    static ColumnLayout Page(Swap swap)
    {
        var (given, taken) = (Item(swap.Perpetrator, swap.Victim, swap.Given), Item(swap.Victim, swap.Perpetrator, swap.Taken));
        return (swap.Victim.IsItMe ? Column(taken, given) : Column(given, taken)).Gaps(12);
    }

    static RowLayout Item(PlayerActor from, PlayerActor to, int[] cards)
    {
        var size = Cards.Size(CardWidth);
        var pictures = cards.Select(id => (Part)Panel(CardPackController.Instance.GetCardSprite(id)).Sized(size.X, size.Y));
        return Row(
            new SeatName().Sized(180).Show(from),
            Icon(Icons.ArrowRightBold, Palette.SoftBlue),
            Row([.. pictures]).Gaps(cards.Length > 4 ? -0.5f * CardWidth : 8).Centered().Sized(380),
            Icon(Icons.ArrowRightBold, Palette.SoftBlue),
            new SeatName().Sized(180).Show(to)).Gaps(10);
    }
}
