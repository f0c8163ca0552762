using Tarvo.Game.Social;

namespace Tarvo.Game.Leaderboards;

public sealed class GetLeaderBoardRequest(LEADERBOARD_TYPES type, int page, int pageSize)
    : AbstractSFSZoneRequest(ServerZoneCmds.GET_LEADER_BOARD)
{
    public override SFSObject Params => new SFSObject().PutInt("type", (int)type).PutInt("page", page).PutInt("pageSize", pageSize);
}

public sealed class LeaderboardPerson(SFSObject o)
{
    public readonly long Chip = o.Long("chip", 0);
    public readonly int DbId = o.Int("dbId", 0);
    public readonly string ProfilePhoto = o.Text("profilePhoto", "");
    public readonly string Name = o.Text("name", "");
    public readonly int Level = o.Int("level", 1);
    public readonly int Rank = o.Int("rank", 0); // 0 without a rank
    public readonly string? DisplayBadge = o.ProfileBadge("bi");
}

/// <summary>A page of a ranking. A player who has a rank but isn't on the page stands below it.</summary>
public sealed class SetLeaderBoardViewModel : ServerResponse, IInfinityResponse<LeaderboardPerson>
{
    public SetLeaderBoardViewModel(SFSObject o)
    {
        var page = o.ReadableObjects("people", person => new LeaderboardPerson(person));
        My = new(o.Object("my", new()));
        IAmInList = My.Rank <= 0 || page.Exists(person => person.DbId == My.DbId);
        People = IAmInList ? page : [.. page, My];
        RemainingTime = o.Long("remainingTime", 1_000_000_000);
        LeaderBoardType = (LEADERBOARD_TYPES)o.Int("type", 0);
        PageSize = o.Int("pageSize", int.MaxValue);
        if (o.Has("lastLeaderBoardDate")) Date = DateUtils.MillisecondToLocalTime(o.Long("lastLeaderBoardDate", 0));
        Rewards = [.. o.ReadableObjects("rewards", reward => new LeaderboardRewardViewModel(reward)).OrderBy(reward => reward.Rank)];
    }

    public LEADERBOARD_TYPES LeaderBoardType { get; }

    /// <summary>For how many rows the request has asked; no limit from a server that doesn't tell it.</summary>
    public int PageSize { get; }
    public IReadOnlyList<LeaderboardPerson> People { get; }
    public LeaderboardPerson My { get; }

    /// <summary>False when the player's row was added below the page. Also true for who has no rank.</summary>
    public bool IAmInList { get; }

    /// <summary>Milliseconds until the ranking starts anew.</summary>
    public long RemainingTime { get; }
    public DateTime Date { get; }
    public IReadOnlyList<LeaderboardRewardViewModel> Rewards { get; }

    IReadOnlyList<LeaderboardPerson> IInfinityResponse<LeaderboardPerson>.InfinityItems => People;
    bool IInfinityResponse<LeaderboardPerson>.HighlightAvailable => My.Rank > 0;
    int IInfinityResponse<LeaderboardPerson>.HighlightIndex => 1 + People.TakeWhile(person => person.DbId != My.DbId).Count();
}

public sealed class LeaderboardRewardViewModel(SFSObject o)
{
    public readonly int Rank = o.Int("place", 1);
    public readonly ProductItem ProductItem = new(o.NeededObject("reward"));
}
