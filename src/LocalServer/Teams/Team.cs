using System.Text.Json.Serialization;

namespace Tarvo.LocalServer.Teams;

/// <summary>A team as it is stored.</summary>
public sealed class Team
{
    public int Id { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public int Logo { get; set; } = 1;

    /// <summary>One asks to join, and the leaders decide.</summary>
    public bool IsPrivate { get; set; }
    public int LeastLevel { get; set; }

    /// <summary>When the name was changed; 0 for the one that the team was founded with.</summary>
    public long NameDate { get; set; }

    /// <summary>In the order in which they came.</summary>
    public OrderedDictionary<int, TEAM_ROLE> Members { get; set; } = [];
    public List<JoinRequest> Requests { get; set; } = [];

    /// <summary>Until when those who were removed can only come back by invitation.</summary>
    public Dictionary<int, long> KickedUntil { get; set; } = [];

    /// <summary>A leader has refused or removed a computer player. That holds for all of them: none comes uncalled any more.</summary>
    public bool WantsNoComputers { get; set; }

    [JsonIgnore]
    public string LogoPhoto => $"RESOURCE_Team/Logo{Logo}";

    public TEAM_ROLE RoleOf(Player player) => Members.GetValueOrDefault(player.Id, TEAM_ROLE.NOT_MEMBER);
    public bool IsLedBy(Player player) => RoleOf(player) is TEAM_ROLE.LEADER or TEAM_ROLE.CO_LEADER;
    public JoinRequest? RequestOf(Player player) => Requests.Find(request => request.PlayerId == player.Id);

    public SFSObject ToSFSObject(Player reader) => new SFSObject()
        .PutInt("i", Id)
        .PutText("l", LogoPhoto)
        .PutText("n", Name)
        .PutText("d", Phrases.Of(reader.Language).Mottos.GetValueOrDefault(Description, Description))
        .PutInt("r", LeastLevel)
        .PutInt("t", (int)(IsPrivate ? TEAM_TYPE.PRIVATE : TEAM_TYPE.PUBLIC))
        .PutInt("m", Members.Count)
        .PutBool("rq", RequestOf(reader) != null)
        .PutLong("nct", NameDate);
}

public sealed record JoinRequest(int Id, int PlayerId, long Date);
