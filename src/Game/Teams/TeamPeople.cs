using Tarvo.Game.Social;

namespace Tarvo.Game.Teams;

public sealed class TeamPerson(SFSObject o) : ServerResponse
{
    public readonly int DbId = o.Int("i", 0);
    public readonly string PhotoUrl = o.Text("pp", "");
    public readonly string Name = o.Text("n", "");
    public readonly long Chip = o.Long("c", 0);
    public readonly string? Badge = o.ProfileBadge("bi");
    public readonly int Level = o.Int("lv", 1);
    public readonly int ChipAid = (int)o.Long("a", 0);
    public readonly int CupRank = o.Int("cr", 0); // 0 without a rank
    public readonly int CollectedCupCount = o.Int("cc", 0);
    public readonly bool? IsOnline = o.Has("o") ? o.Bool("o") : null;
    readonly long lastOnline = o.Long("l");

    /// <summary>The team's chat tells of changes.</summary>
    public TEAM_ROLE Role { get; set; } = (TEAM_ROLE)o.Int("r", (int)TEAM_ROLE.MEMBER);

    /// <summary>Epoch milliseconds; now for who is online.</summary>
    public long LastOnline => IsOnline == true ? GameManager.ServerTime : lastOnline;
}

/// <summary>Somebody who asks to join the player's team.</summary>
public sealed class TeamJoinRequestedPerson(SFSObject o) : ServerResponse
{
    public readonly int DbId = o.Int("i", 0);
    public readonly string PhotoUrl = o.Text("u", "");
    public readonly string Name = o.Text("n", "");
    public readonly int Level = o.Int("l", 1);
    public readonly long Chip = o.Long("c", 0);
    public readonly int RequestId = o.Int("r", 0);
    public readonly DateTime RequestSendDate = DateUtils.MillisecondToLocalTime(o.Long("d", 0));

    /// <summary>The player has decided; the server doesn't tell.</summary>
    public bool IsAnswered { get; set; }
}

/// <summary>A team with its members, and for who leads it with those who ask to join.</summary>
public sealed class GetTeamPeopleViewModel : ServerResponse
{
    public GetTeamPeopleViewModel(SFSObject o)
    {
        IsSuccess = o.Bool("s");
        if (!IsSuccess) return;
        Team = new(o.NeededObject("t"));
        TeamPeople = o.ReadableObjects("p", person => new TeamPerson(person));
        if (o.Has("r")) JoinRequests = o.ReadableObjects("r", person => new TeamJoinRequestedPerson(person));
        if (GameManager.Account?.Team is not { } mine || mine.TeamId != Team.Id) return;
        if (Enum.IsDefined((TeamViewType)mine.TeamRole)) MyRole = (TeamViewType)mine.TeamRole;
    }

    public bool IsSuccess { get; }
    public TeamModel Team { get; } = new(new());
    public IReadOnlyList<TeamPerson> TeamPeople { get; } = [];
    public TeamViewType MyRole { get; } = TeamViewType.NOT_MEMBER;

    /// <summary>None when the answer says nothing about them.</summary>
    public List<TeamJoinRequestedPerson>? JoinRequests { get; }
}

public sealed class GetTeamsViewModel(SFSObject o) : ServerResponse
{
    public readonly List<TeamModel> Teams = o.ReadableObjects("t", team => new TeamModel(team));
    public readonly bool IsSuccess = o.Bool("s");

    /// <summary>That of the request; 0 without one, or from a server that doesn't tell it.</summary>
    public readonly int Number = o.Int("q", 0);
}

public sealed class TeamEventItemViewModel(SFSObject o)
{
    public readonly TeamModel Team = new(o.NeededObject("t"));
    public readonly int Rank = o.Int("r");
    public readonly int CollectedCupCount = o.Int("c");
}

/// <summary>A page of the board on which teams battle.</summary>
public sealed class SetTeamBattleBoardViewModel : ServerResponse, IInfinityResponse<TeamEventItemViewModel>
{
    public SetTeamBattleBoardViewModel(SFSObject o)
    {
        Teams = [.. o.ReadableObjects("t", team => new TeamEventItemViewModel(team)).OrderBy(team => team.Rank)];
        var mine = GameManager.Account?.Team.TeamId ?? 0;
        HighlightIndex = Array.FindIndex(Teams, row => row.Team.Id == mine) + 1;
    }

    public TeamEventItemViewModel[] Teams { get; }
    public IReadOnlyList<TeamEventItemViewModel> InfinityItems => Teams;

    /// <summary>The row of the player's team, from 1; 0 when it isn't on the page.</summary>
    public int HighlightIndex { get; }
    public bool HighlightAvailable => HighlightIndex > 0;
    public TeamEventItemViewModel? MyTeam => HighlightAvailable ? Teams[HighlightIndex - 1] : null;
}

/// <summary>The members of the player's team and what each has done for the chest.</summary>
public sealed class TeamChestProgressResultModel(SFSObject o) : ServerResponse, IInfinityResponse<TeamPerson>
{
    /// <summary>By rank; the unranked come last.</summary>
    public readonly TeamPerson[] People =
        [.. o.ReadableObjects("p", person => new TeamPerson(person)).OrderBy(person => person.CupRank > 0 ? person.CupRank : int.MaxValue)];
    public readonly int TeamCupCount = o.Int("c");

    /// <summary>The player's row, from 0; -1 without one.</summary>
    public int MyRank => Array.FindIndex(People, person => person.DbId == GameManager.Account?.DbId);

    /// <summary>
    /// Members with as many cups share a place, and its prize. Computer players have none, and members without cups follow one by one.
    /// </summary>
    public int PlaceOf(int index) => People[index] switch
    {
        { CupRank: > 0 and var rank } => rank,
        var member when IsComputer(member) => 0,
        _ => index + 1 - People.Take(index).Count(IsComputer),
    };

    public bool CanClaimChests => People.ElementAtOrDefault(MyRank)?.CollectedCupCount > 0;
    public int ContributorCount => People.Count(person => person.CollectedCupCount > 0);

    public IReadOnlyList<TeamPerson> InfinityItems => People;
    public bool HighlightAvailable => MyRank >= 0;
    public int HighlightIndex => MyRank + 1;

    /// <summary>Their rank is below 0, or from an older server 0 in spite of their cups.</summary>
    static bool IsComputer(TeamPerson member) => member is { CupRank: < 0 } or { CupRank: 0, CollectedCupCount: > 0 };
}
