using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Batak.Popovers;

/// <summary>The perpetrator gave cards to the victim and took others for them. What the player may not know is -1.</summary>
public sealed record Swap(PlayerActor Perpetrator, PlayerActor Victim, int[] Given, int[] Taken);

/// <summary>In 3-5-8: who gave what to whom, a page for each swap.</summary>
public sealed class SwapCardExchangePopover : BaseOfPopover
{
    const float CardWidth = 84, CardsRoom = 310, NameWidth = 170;

    readonly List<(Image Picture, int Id)> cards = [];
    ScrollPaging pager = null!;
    ScrollPagingPreview dots = null!;
    Routine? autoSlide;

    /// <summary>Opens on the swap that took the player's cards; without one it goes through them all.</summary>
    /// <param name="showTime">Seconds for which it will be open.</param>
    public void Show(List<Swap> swaps, double showTime)
    {
        foreach (var old in pager.Content!.Object.Children) old.Destroy();
        cards.Clear();
        foreach (var swap in swaps) Page(swap).Object.SetParent(pager.Content.Object);
        dots.Object.SetActive(swaps.Count > 1);
        Show();
        var own = swaps.FindLastIndex(swap => swap.Victim.IsItMe);
        pager.UpdatePageCount();
        pager.ChangeCurrentPage(Math.Max(own, 0), isQuick: true);
        if (swaps.Count > 1 && own < 0) autoSlide = this.StartAfter(Wait.Seconds(showTime / 2), () => pager.ChangeCurrentPage(1));
    }

    protected override Part[] Build()
    {
        pager = Pager().Sized(780, 2 * Cards.Size(CardWidth).Y + 36);
        pager.OnPageChanged += (_, _) => StopRoutine(autoSlide);
        dots = PageDots(pager);
        return [BaseOfGamePopover.TablePanel(Row(Title(T("BATAK.SWAP.EXCHANGE"), 34), Space(), dots).Sized(height: 60), pager)];
    }

    protected override void OnShow() => Listen(CardPackController.OnCardDeckProgressComplete, () =>
    {
        foreach (var (picture, id) in cards) picture.Sprite = CardPackController.Instance.GetCardSprite(id);
    });

    /// <summary>What the player gave comes first.</summary>
    ColumnLayout Page(Swap swap)
    {
        var (given, taken) = (Item(swap.Perpetrator, swap.Victim, swap.Given), Item(swap.Victim, swap.Perpetrator, swap.Taken));
        return (swap.Victim.IsItMe ? Column(taken, given) : Column(given, taken)).Gaps(12, new Padding(0, 8, 0, 16));
    }

    RowLayout Item(PlayerActor from, PlayerActor to, int[] ids)
    {
        var gap = Math.Min(8, (CardsRoom - ids.Length * CardWidth) / Math.Max(1, ids.Length - 1));
        return Row(
            new SeatName().Sized(NameWidth).Show(from),
            Icon(Icons.ArrowRightBold, Palette.SoftBlue),
            Row([.. ids.Select(Picture)]).Gaps(gap).Centered().Sized(CardsRoom),
            Icon(Icons.ArrowRightBold, Palette.SoftBlue),
            new SeatName().Sized(NameWidth).Show(to)).Gaps(10);
    }

    Part Picture(int id)
    {
        var size = Cards.Size(CardWidth);
        var picture = Panel(CardPackController.Instance.GetCardSprite(id)).Sized(size.X, size.Y);
        cards.Add((picture, id));
        return picture;
    }
}
