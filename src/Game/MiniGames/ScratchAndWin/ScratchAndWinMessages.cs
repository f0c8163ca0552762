namespace Tarvo.Game.MiniGames.ScratchAndWin;

public sealed class ScratchAndWinConfigRequest() : AbstractSFSZoneRequest(ServerZoneCmds.GET_SCRATCH_N_WIN_CONFIG);

public sealed class ScratchAndWinConfigViewModel(SFSObject o) : BaseOfMiniGameConfigViewModel(o)
{
    /// <summary>The cards of each type, the cheapest first.</summary>
    public readonly SortedDictionary<SCRATCH_CARD_TYPE, ScratchCard[]> ScratchCardsDict = new(o
        .Objects("scratchCards", card => new ScratchCard(card))
        .GroupBy(card => card.Type)
        .ToDictionary(cards => cards.Key, cards => cards.OrderBy(card => card.BetReward).ToArray()));

    public readonly float BetPercentage = o.Float("betPercentage", 0.2f);

    public sealed class ScratchCard(SFSObject o)
    {
        /// <summary>Names the card when it is bought.</summary>
        public readonly int Index = o.Int("i", -1);
        public readonly SCRATCH_CARD_TYPE Type = (SCRATCH_CARD_TYPE)o.Int("type", 0);

        /// <summary>The price in chips.</summary>
        public readonly long BetReward = o.Long("betReward", 0);

        /// <summary>Fields to scratch, and how many of them must be equal to win.</summary>
        public readonly int NumberOfPins = o.Int("numberOfPins", 0);
        public readonly int NumberOfRewardWinningPins = o.Int("numberOfRewardWinningPins", 0);

        public readonly Item[] Items = o.Objects("items", item => new Item(item));

        public ScratchSheet Sheet => new(Type, NumberOfPins, NumberOfRewardWinningPins);

        /// <summary>None for an index that names no prize.</summary>
        public ProductItem? PrizeAt(int index) => Items.ElementAtOrDefault(index)?.ProductItems.FirstOrDefault();

        /// <summary>Whether a play fills all its fields, and only with prizes that it has.</summary>
        public bool CanShow(ScratchAndWinResponseViewModel play) =>
            NumberOfPins > 0 && play.ItemIndexes.Length >= NumberOfPins && play.ItemIndexes.All(index => PrizeAt(index) != null)
            && (play.RewardIndex < 0 || PrizeAt(play.RewardIndex) != null);
    }

    public sealed class Item(SFSObject o)
    {
        public readonly ProductItem[] ProductItems = o.Objects("productItems", product => new ProductItem(product));

        /// <summary>Its weight among the prizes of the card.</summary>
        public readonly int ItemProbability = (int)o.Double("itemProbability", 0);
    }
}

public sealed class ScratchAndWinPlayRequest(int configIndex, int cardIndex, bool isForVideo = false)
    : BaseOfMiniGamePlayRequest(ServerZoneCmds.RUN_SCRATCH_N_WIN, configIndex)
{
    public override SFSObject Params => base.Params.PutInt("i", cardIndex);
    public override bool IsForVideo => isForVideo;
}

public sealed class ScratchAndWinResponseViewModel(SFSObject o) : BaseOfMiniGameResponseViewModel(o)
{
    /// <summary>The prizes below the fields, as they lie.</summary>
    public readonly int[] ItemIndexes = [.. EnumerableUtils.Shuffle(o.NeededInts("itemIds"))];

    /// <summary>The prize that was won; negative when none was, for 0 is the first one.</summary>
    public readonly int RewardIndex = o.Int("rewardId", -1);
}
