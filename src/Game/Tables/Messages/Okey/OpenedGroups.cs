namespace Tarvo.Game.Tables.Messages.Okey;

/// <summary>A group of tiles that lies on the table.</summary>
public sealed class OpenHandItem(int[] group, int groupIndex = -1)
{
    /// <summary>The group's cell on the table; -1 before it has one.</summary>
    public readonly int GroupIndex = groupIndex;
    public readonly int[] Group = group;

    /// <summary>How many tiles have joined each side since the last discard.</summary>
    public (int Left, int Right) Added { get; init; }

    public override string ToString() => $"[Group: {string.Join(",", Group)}]";
}

/// <summary>A player laid groups down, to open or later.</summary>
public sealed class OpenHandViewModel(SFSObject o) : ServerResponse
{
    public OpenHandViewModel() : this(new SFSObject().PutInts("groupsIndex", []).PutArray("cardGroups", new())) { }

    public int CurrentPlayerId { get; init; } = o.Int("currentPlayerId");

    /// <summary>What the next player needs to open. Here, and only here, nothing told means 0.</summary>
    public int MinOpenHandSerialScore { get; init; } = o.Int("minOpenHandSerialScore");
    public int MinOpenHandPairScore { get; init; } = o.Int("minOpenHandTwinScore");

    public OpenHandItem[] OpenHandItems { get; init; } = ReadItems(o);

    static OpenHandItem[] ReadItems(SFSObject o)
    {
        var groups = SFSUtils.GetTwoDimensionalIntList(o.NeededArray("cardGroups"));
        return [.. o.NeededInts("groupsIndex").Select((cell, i) => new OpenHandItem([.. groups[i]], cell))];
    }

    public override string ToString() =>
        $"Player: {CurrentPlayerId} Groups: {string.Join(",", OpenHandItems.Select(item => item.GroupIndex))} "
        + $"Cards: {string.Join<OpenHandItem>(",", OpenHandItems)}";
}

/// <summary>The side of a group at which a tile is added.</summary>
public enum ADD_WAY { LEFT = -1, RIGHT = 1 }

public sealed class AddCardItem(int groupIndex, int cardId, ADD_WAY addWay)
{
    public AddCardItem(SFSObject o) : this(o.Int("groupIndex"), o.Int("cardId"), (ADD_WAY)o.Int("addWay")) { }

    public readonly int GroupIndex = groupIndex;
    public readonly int CardId = cardId;
    public readonly ADD_WAY AddWay = addWay;

    public SFSObject ToObject() => new SFSObject().PutInt("groupIndex", GroupIndex).PutInt("cardId", CardId).PutInt("addWay", (int)AddWay);

    public override string ToString() => $"[Group: {GroupIndex} Card: {CardId} Add: {AddWay}]";
}

/// <summary>A tile takes the place of an okey, which the player gets.</summary>
public sealed class ReplaceCardItem(int groupIndex, int cardId, int replacedCardId)
{
    public ReplaceCardItem(SFSObject o) : this(o.Int("groupIndex"), o.Int("cardId"), o.Int("replacedCardId")) { }

    public readonly int GroupIndex = groupIndex;
    public readonly int CardId = cardId;
    public readonly int ReplacedCardId = replacedCardId;

    public SFSObject ToObject() =>
        new SFSObject().PutInt("groupIndex", GroupIndex).PutInt("cardId", CardId).PutInt("replacedCardId", ReplacedCardId);

    public override string ToString() => $"[Group: {GroupIndex} Card: {CardId} RCard: {ReplacedCardId}]";
}

/// <summary>A player added tiles to groups on the table.</summary>
public sealed class AddCardViewModel(SFSObject o) : ServerResponse
{
    public AddCardViewModel() : this(new SFSObject().PutArray("addCardItems", new()).PutArray("replaceCardItems", new())) { }

    public int CurrentPlayerId { get; init; } = o.Int("currentPlayerId");
    public AddCardItem[] AddCardItems { get; init; } = o.Objects("addCardItems", item => new AddCardItem(item));
    public ReplaceCardItem[] ReplaceCardItems { get; init; } = o.Objects("replaceCardItems", item => new ReplaceCardItem(item));

    public override string ToString() =>
        $"Player: {CurrentPlayerId} Add: {string.Join<AddCardItem>(",", AddCardItems)} "
        + $"Replace: {string.Join<ReplaceCardItem>(",", ReplaceCardItems)}";
}

/// <summary>A player took back what was laid down in this turn.</summary>
public sealed class CollectOpenedCardViewModel(SFSObject o) : ServerResponse
{
    public readonly int[] GroupIndexes = o.NeededInts("groupIndexs");
    public readonly int CurrentPlayerId = o.Int("currentPlayerId");
    public readonly bool IsGoingPair = o.Bool("isGoingPair", false);
    public readonly int MinOpenHandSerialScore = o.Int("minOpenHandSerialScore", 101);
    public readonly int MinOpenHandPairScore = o.Int("minOpenHandTwinScore", 5);
}

public sealed class OpenHandRequest(List<List<int>> cardGroups) : BaseRequestByGameStatus(ServerGameCmds.OPEN_HAND_OKEY)
{
    public override SFSObject Params => base.Params.PutArray("cardGroups", SFSUtils.GetSFSArray(cardGroups));
}

public sealed class AddCardRequest(IReadOnlyCollection<AddCardItem> addCardItems, IReadOnlyCollection<ReplaceCardItem> replaceCardItems)
    : BaseRequestByGameStatus(ServerGameCmds.ADD_CARD)
{
    public override SFSObject Params => base.Params
        .PutArray("addCardItems", addCardItems.Select(item => item.ToObject()).ToSFSArray())
        .PutArray("replaceCardItems", replaceCardItems.Select(item => item.ToObject()).ToSFSArray());
}

/// <param name="groupIndexes">The cells of the groups.</param>
public sealed class CollectOpenedCardRequest(int[] groupIndexes) : BaseRequestByGameStatus(ServerGameCmds.COLLECT_OPENED_CARDS)
{
    public override SFSObject Params => base.Params.PutInts("collectGroupIndexs", groupIndexes);
}
