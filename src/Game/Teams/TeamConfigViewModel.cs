namespace Tarvo.Game.Teams;

/// <summary>The rules of teams, and what the player has used of them. While teams are off nothing else is told.</summary>
public sealed class TeamConfigViewModel : ServerResponse
{
    static readonly ProductItem nothing = new(PRODUCT_TYPES.CHIP, 0);

    public TeamConfigViewModel(SFSObject o)
    {
        IsTeamActive = o.Bool("i");
        if (!IsTeamActive) return;
        Capacity = o.Int("c", 30);
        CoLeaderCount = o.Int("cc", 1);
        TeamCreateFee = new(o.NeededObject("f"));
        AidSenderBonus = new(o.NeededObject("as"));
        AidReceiverItem = new(o.NeededObject("ar"));
        MinAvailableLevel = o.Int("r", 0);
        NameChangeIntervalAsDay = o.Int("nci", 0);
        IsSendAidActive = o.Bool("s");
        AidSendInterval = o.Long("ai");
        AidCapacity = o.Int("ac");
        CupAsset = o.Text("ca", "RESOURCE_Team/DefaultTeamEventCupIcon");
        CupFinishDate = o.Long("cfd");
        TeamChestMinContributionCount = o.Int("tcprm", 0);
        TeamAvatars = o.ReadableObjects("a", avatar => new TeamAvatarModel(avatar));
        TeamChestProgressRewards = o.ReadableObjects("tcr", reward => new TeamEventChestReward(reward));
        TeamChestRankingRewards = o.ReadableObjects("tcpr", reward => new TeamEventReward(reward));
        TeamBattleRewards = o.ReadableObjects("tbr", reward => new TeamEventReward(reward));
        if (o.Object("u") is not { } user) return;
        AidFinishTime = user.Long("af", 0);
        NotificationCount = user.Int("n", 0);
        UserTeamEventChestClaimedIds.AddRange(user.Ints("cc", []));
        TeamLeavePenalty = o.Long("tlp", 0);
    }

    /// <summary>The server may switch teams off while the player is signed in.</summary>
    public bool IsTeamActive { get; set; }

    public int Capacity { get; }
    public int CoLeaderCount { get; }
    public int MinAvailableLevel { get; }
    public int NameChangeIntervalAsDay { get; }
    public ProductItem TeamCreateFee { get; } = nothing;
    public IReadOnlyList<TeamAvatarModel> TeamAvatars { get; } = [];

    /// <summary>How long somebody who leaves can't join another team, in milliseconds.</summary>
    public long TeamLeavePenalty { get; }

    // Chips that members give each other. Times in milliseconds, the finish as epoch.
    public bool IsSendAidActive { get; }
    public int AidCapacity { get; }
    public long AidSendInterval { get; }
    public long AidFinishTime { get; set; }
    public ProductItem AidSenderBonus { get; } = nothing;
    public ProductItem AidReceiverItem { get; } = nothing;

    // The cups that a team collects.
    public string CupAsset { get; } = "";
    public long CupFinishDate { get; private set; }
    public int TeamChestMinContributionCount { get; }
    public List<int> UserTeamEventChestClaimedIds { get; } = [];
    public IReadOnlyList<TeamEventChestReward> TeamChestProgressRewards { get; } = [];
    public IReadOnlyList<TeamEventReward> TeamChestRankingRewards { get; } = [];
    public IReadOnlyList<TeamEventReward> TeamBattleRewards { get; } = [];

    /// <summary>Unread rows of the team's chat.</summary>
    public int NotificationCount { get; set; }

    public long NameChangeIntervalAsMillisecond => NameChangeIntervalAsDay * 86_400_000L;
    public Words CupName => T("TEAM_EVENTS.CUP_NAME");
    public long CupRemainingTime => CupFinishDate - GameManager.ServerTime;
    public bool IsTeamEventsActive => IsTeamActive && CupRemainingTime > 0;
    public long AidRequestRemainingTime => AidFinishTime - GameManager.ServerTime;
    public bool IsAidRequestAvailable => AidRequestRemainingTime < 0;

    /// <summary>Goes on to the cup of newer rules, whose chests are closed again.</summary>
    public void TakeCupOf(TeamConfigViewModel newer)
    {
        if (newer.CupFinishDate <= CupFinishDate) return;
        CupFinishDate = newer.CupFinishDate;
        UserTeamEventChestClaimedIds.Clear();
    }

    /// <summary>The id of the logo with this picture, 0 when there is none.</summary>
    public int GetIdFromUrl(string url) => TeamAvatars.FirstOrDefault(avatar => avatar.AvatarUrl == url)?.AvatarId ?? 0;

    public string? GetUrlFromId(int id) => TeamAvatars.FirstOrDefault(avatar => avatar.AvatarId == id)?.AvatarUrl;

    /// <summary>How many chests these cups reach, with the share of the way to the next.</summary>
    public float ChestProgress(int cups)
    {
        var goals = TeamChestProgressRewards.Select(chest => chest.TeamEventItemToCollect).ToList();
        var reached = goals.FindLastIndex(goal => goal <= cups) + 1;
        if (reached == goals.Count) return reached;
        var from = goals.ElementAtOrDefault(reached - 1);
        return reached + (float)(cups - from) / Math.Max(goals[reached] - from, 1);
    }
}

public abstract class BaseOfTeamEventReward(SFSObject o)
{
    public readonly IReadOnlyList<ProductItem> Rewards = ProductItem.ToList(o.Array("r"));
}

/// <summary>What a place on a board earns.</summary>
public sealed class TeamEventReward(SFSObject o) : BaseOfTeamEventReward(o)
{
    public readonly int Rank = o.Int("p");
}

/// <summary>A chest that opens when the team has enough cups.</summary>
public sealed class TeamEventChestReward(SFSObject o) : BaseOfTeamEventReward(o)
{
    public readonly int Id = o.Int("i");
    public readonly int TeamEventItemToCollect = o.Int("c");
}
