/*
 * Sells scratch cards whose outcome is drawn before the fields are laid out to match it. Buy picks
 * the card: a priced one goes through Play, one for a video through GiveForVideo, and both get
 * answer and win from Print. Print draws from the card's Odds and has Fill arrange the fields.
 * OddsOf builds those odds on first use and keeps them by card; Check does so for all cards.
 */
namespace Tarvo.LocalServer.Economy.MiniGames;

/// <summary>Cards with hidden prizes. The prize that lies there often enough is won.</summary>
sealed class ScratchCards : MiniGame<ScratchCardNumbers>
{
    /// <summary>
    /// Lost is a prize index, one below the first; CardsInSeries turns chances into whole numbers
    /// for clients.
    /// </summary>
    const int Lost = -1, CardsInSeries = 1_000_000;

    readonly Dictionary<ScratchCard, Odds> odds = [];

    public ScratchCards()
        : base(GET_SCRATCH_N_WIN_CONFIG, LEADERBOARD_TYPES.SCRATCH_N_WIN, MissionType.PlayScratch, MissionType.WinScratch) =>
        On(RUN_SCRATCH_N_WIN, Buy);

    protected internal override void AddSettings(Player player, SFSObject settings) => settings.PutBool("isScratchAndWinActive", true);

    protected override void Check()
    {
        Demand(Numbers.Cards.Length > 0, "cards", "needs a card");
        Demand(Numbers.Fields > 0, "fields", "must be at least 1");
        Demand(Numbers.Equal > 0, "equal", "must be at least 1");
        DemandFew(Numbers.Equal, "equal");
        // Without a win each item may show at most Equal - 1 times. With 3 prizes and Equal 3 that
        // fills 3 * 2 = 6 fields; a seventh would force a third equal one.
        Demand(Array.TrueForAll(Numbers.Cards, card => Numbers.Fields <= card.Pays.Length * (Numbers.Equal - 1)),
            "fields", "is more than a card can fill without a prize");
        // The Odds constructor throws if the house edge can't be met, so a bad card fails here and
        // not at its first sale.
        foreach (var card in Numbers.Cards) OddsOf(card);
    }

    /// <summary>
    /// Write gets its index before the sorting, so "i" stays the place in Numbers.Cards by which
    /// Buy looks the card up.
    /// </summary>
    protected override void Describe(Player player, SFSObject config) =>
        config.PutArray("scratchCards", Numbers.Cards.Select(Write).OrderBy(card => card.Long("betReward")).ToSFSArray());

    SFSObject Write(ScratchCard card, int index)
    {
        var chances = OddsOf(card).Chances;
        return new SFSObject()
            .PutInt("i", index)
            .PutInt("type", (int)card.Type)
            .PutLong("betReward", card.IsForVideo ? 0 : card.Price)
            .PutInt("numberOfPins", Numbers.Fields)
            .PutInt("numberOfRewardWinningPins", Numbers.Equal)
            .PutArray("items", card.Pays.Select((pays, item) => new SFSObject()
                .PutDouble("itemProbability", Math.Max(1, Math.Round(chances[item + 1] * CardsInSeries)))
                .PutArray("productItems", new[] { Prize(card, pays) }.ToSFSArray())).ToSFSArray());
    }

    protected override SFSObject Refusal(SFSObject o) => base.Refusal(o).PutInts("itemIds", []).PutInt("rewardId", Lost);

    void Buy(Player player, SFSObject o)
    {
        var card = Numbers.Cards.ElementAtOrDefault(o.Int("i"));
        if (card is { IsForVideo: true }) GiveForVideo(player, o, card);
        else Play(player, RUN_SCRATCH_N_WIN, o, card?.Price ?? 0, _ => Print(card!));
    }

    void GiveForVideo(Player player, SFSObject o, ScratchCard card)
    {
        // The video is only asked for once HasRules holds.
        if (!HasRules(o) || !Server.Get<Videos>().Accept(player))
        {
            player.Send(RUN_SCRATCH_N_WIN, Refusal(o));
            return;
        }
        var (answer, win) = Print(card);
        player.Send(RUN_SCRATCH_N_WIN, Result(answer, MinigameResultcode.Successful));
        player.Earn(win);
        Count(player, 0, win);
    }

    (SFSObject Answer, long Win) Print(ScratchCard card)
    {
        // Outcome 0 is the blank, so taking 1 off gives Lost or an index into Pays.
        var prize = OddsOf(card).Draw(Random) - 1;
        var win = prize == Lost ? 0 : Prize(card, card.Pays[prize]).Amount;
        return (new SFSObject().PutInts("itemIds", Fill(card, prize)).PutInt("rewardId", prize), win);
    }

    /// <summary>The first outcome is to lose. A prize that is twice as large comes half as often, so each kind pays as much in all.</summary>
    Odds OddsOf(ScratchCard card)
    {
        if (odds.TryGetValue(card, out var known)) return known;
        double[] prizes = [.. card.Pays.Select(pays => 1 / pays)];
        // Each prize adds 1 / pays * pays = 1 to the payout. For prizes 1, 2, 4 and an edge of
        // 0.2: 3 / 0.8 - 1.75 = 2 blanks, and 3 / 3.75 pays back 0.8. Where this would be negative
        // there are no blanks, and Odds bends the chances.
        var blanks = Math.Max(0, prizes.Length / (1 - Numbers.HouseEdge) - prizes.Sum());
        return odds[card] = new([blanks, .. prizes], [0, .. card.Pays], Numbers.HouseEdge);
    }

    int[] Fill(ScratchCard card, int prize)
    {
        int[] winning = prize == Lost ? [] : [.. Enumerable.Repeat(prize, Numbers.Equal)];
        // Holds each other item Equal - 1 times, so whichever are taken, none of them can win too.
        int[] others =
        [
            .. Enumerable.Range(0, card.Pays.Length).Where(item => item != prize)
                .SelectMany(item => Enumerable.Repeat(item, Numbers.Equal - 1)),
        ];
        Random.Shuffle(others);
        int[] fields = [.. winning, .. others.Take(Numbers.Fields - winning.Length)];
        Random.Shuffle(fields);
        return fields;
    }

    /// <summary>
    /// Fractions of a chip are dropped. Both the prizes shown and the win come from here, so they
    /// agree.
    /// </summary>
    static Product Prize(ScratchCard card, double pays) => new(PRODUCT_TYPES.CHIP, (long)(card.Price * (decimal)pays));
}

/// <param name="Fields">To scratch on each card.</param>
/// <param name="Equal">So many equal ones win.</param>
sealed record ScratchCardNumbers(double HouseEdge, int Fields, int Equal, ScratchCard[] Cards) : MiniGameNumbers(HouseEdge, []);

/// <param name="Price">For a card that costs a video: what it is worth.</param>
/// <param name="Pays">The prizes, as multiples of the price.</param>
sealed record ScratchCard(SCRATCH_CARD_TYPE Type, long Price, double[] Pays)
{
    public bool IsForVideo => Type == SCRATCH_CARD_TYPE.BLUE_SCRATCHER;
}
