using Tarvo.Game.Social;

namespace Tarvo.Game.Teams;

public sealed class TeamModel(SFSObject o)
{
    public readonly int Id = o.Int("i");
    public readonly string LogoUrl = o.Text("l", "");
    public readonly string Name = o.Text("n", "");
    public readonly string Description = o.Text("d", "");
    public readonly int RequiredLevel = o.Int("r");
    public readonly TEAM_TYPE Type = (TEAM_TYPE)o.Int("t");
    public readonly int MemberCount = o.Int("m");
    public readonly int InviteId = o.Int("iid", 0);
    public readonly string InviterName = o.Text("ibn", "");
    public readonly long NameChangeTime = o.Long("nct", 0); // epoch ms, of the last change
    public readonly string? BadgeUrl = o.ProfileBadge("bi", -1);

    /// <summary>Also set as soon as the player asks.</summary>
    public bool IsJoinRequestAlreadySent { get; set; } = o.Bool("rq");

    /// <summary>The team is on the list because somebody invited the player.</summary>
    public bool IsInvitation => InviteId >= 1 && InviterName != "";

    /// <summary>Milliseconds until the name may change again.</summary>
    public long RemainingNameChangeTime =>
        NameChangeTime + (GameManager.Account?.TeamConfig.NameChangeIntervalAsMillisecond ?? 0) - GameManager.ServerTime;

    public bool CanChangeName => RemainingNameChangeTime <= 0;
}

/// <summary>What a leader wants of a new team, or changes in one: only what is set goes to the server.</summary>
public sealed record TeamUpdateModel(
    string? Name = null, string? Description = null, TEAM_TYPE? Type = null, int? RequiredLevel = null, int? LogoId = null)
{
    /// <summary>Only what differs from the team as it is.</summary>
    public TeamUpdateModel Except(TeamModel team, int logoId) => new(
        Name == team.Name ? null : Name,
        Description == team.Description ? null : Description,
        Type == team.Type ? null : Type,
        RequiredLevel == team.RequiredLevel ? null : RequiredLevel,
        LogoId == logoId ? null : LogoId);

    public SFSObject ToSfsObject()
    {
        var o = new SFSObject();
        if (Name != null) o.PutText("n", Name);
        if (Description != null) o.PutText("d", Description);
        if (Type is { } type) o.PutInt("t", (int)type);
        if (RequiredLevel is { } level) o.PutInt("r", level);
        if (LogoId is { } logo) o.PutInt("l", logo);
        return o;
    }
}

/// <summary>A logo that a team may choose.</summary>
public sealed class TeamAvatarModel(SFSObject o)
{
    public readonly int AvatarId = o.Int("i");
    public readonly string AvatarUrl = o.Text("u", "");
}
