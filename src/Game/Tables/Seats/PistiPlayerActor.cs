namespace Tarvo.Game.Tables.Seats;

/// <summary>A seat at a table of Pişti, whose plate shows the round's score and how many pişti it holds.</summary>
public sealed class PistiPlayerActor : BatakPlayerActor
{
    Label counters = null!;

    public int CollectCardsCount { get; set; }

    public int PistiCount
    {
        get;
        set
        {
            field = value;
            ShowCounters();
        }
    }

    public int RoundScore
    {
        get;
        set
        {
            field = value;
            ShowCounters();
        }
    }

    public override void ClearBids()
    {
        base.ClearBids();
        CollectCardsCount = PistiCount = RoundScore = 0;
    }

    protected override Part[] Build() =>
        [.. base.Build(), Tag(counters = Title("", 22), Palette.Glass).AtFoot(0, Shape == SeatShape.Below ? -22 : 152)];

    void ShowCounters() => counters.Words = T("SEAT.PISTI", RoundScore, PistiCount);
}
