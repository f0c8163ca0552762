namespace Tarvo.Game.Chests;

partial class OpportunityChain
{
    const float Pitch = OpportunityCard.Width + 44, LinkSize = 60;

    static readonly VectorSprite link = Plates.Flat(Palette.Gold, LinkSize);

    // From left to right.
    readonly List<OpportunityCard> cards = [];
    readonly List<Image> separators = [];

    UIUpdaterByState states = null!;
    TimedEventItem timer = null!;

    /// <summary>Right of the row, out of sight.</summary>
    static Vector2 Entrance => PlaceOf(PoolSize + 0.5f);

    static Vector2 PlaceOf(float slot) => new((slot - (PoolSize - 1) / 2f) * Pitch, 0);

    protected override Part[] Build()
    {
        cards.AddRange(Enumerable.Range(0, PoolSize).Select(_ => new OpportunityCard().AtCenter()));
        cards.ForEach(card => card.ChestClaimed += ShiftChain);
        separators.AddRange(cards.Skip(1).Select(_ =>
            Panel(link, Icon(Icons.ChevronRight, Palette.DarkText).Share(0.9f)).AtCenter(0, 0, LinkSize, LinkSize)));
        var band = Group([.. cards.Concat<Component>(separators).Select(part => (Part)part)]).Sized(height: OpportunityCard.Height + 70);
        band.Object.Add<Clip>();
        timer = Countdown(30);
        timer.Format = time => T("OPPORTUNITY_CHAIN.TIME_LEFT", time);
        timer.OnTimeOver += UpdatePanel;
        states = new(
            EmptyNote(Things.Clock, T("OPPORTUNITY_CHAIN.NOT_ACTIVE")).Fill(),
            Column(
                Space(),
                Label(T("OPPORTUNITY_CHAIN.HINT"), 30, color: Palette.SecondText, align: TextAlign.Center),
                band,
                Row(timer).Centered(),
                Space()).Gaps(8).Fill());
        return [states.Stack().Fill()];
    }
}
