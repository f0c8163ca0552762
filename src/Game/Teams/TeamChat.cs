using System.Text.Json;
using System.Text.Json.Serialization;
using Tarvo.Game.Social;

namespace Tarvo.Game.Teams;

/// <summary>A row of the team's chat; text and requests for chips stand in one order of time.</summary>
public interface ITeamChatData
{
    long MessageDateMs { get; }
}

public sealed class TeamChatViewModel : ServerResponse, ITeamChatData
{
    public TeamChatViewModel(SFSObject o)
    {
        UserId = o.Int("u");
        Message = o.Text("m", "");
        MessageDateMs = o.Long("d");
        MessageId = o.Int("i");
        AffectedUserID = o.Int("a");
        IsChatItem = o.Bool("s");
        if (IsSystemMessage)
        {
            TeamActInformation = JsonSerializer.Deserialize<TeamActInformMessage>(Message);
            return;
        }
        Name = o.Text("n", "");
        PhotoUrl = o.Text("p", "");
        BadgeUrl = o.ProfileBadge("b", -1);
    }

    public int UserId { get; }
    public string Name { get; } = "";
    public string Message { get; }
    public string PhotoUrl { get; private set; } = "";
    public string? BadgeUrl { get; private set; }
    public long MessageDateMs { get; }
    public int MessageId { get; }
    public int AffectedUserID { get; }

    /// <summary>False for what the members hear of but the chat doesn't show.</summary>
    public bool IsChatItem { get; }

    /// <summary>Whether the player reads it: nothing of a muted member, until that one isn't muted any more.</summary>
    public bool IsShown => IsChatItem && KnownPlayers.BlockStatusOf(UserId) == BLOCK_STATUS.UNBLOCK;

    /// <summary>What has happened in the team; none in what a member wrote.</summary>
    public TeamActInformMessage? TeamActInformation { get; }
    public bool IsSystemMessage => UserId < 1;

    /// <summary>Somebody has left or was removed.</summary>
    public bool IsDeparture => TeamActInformation?.InfoType is TeamInformType.KICK or TeamInformType.LEAVE;

    /// <summary>Takes over how the writer looks by now.</summary>
    public void Sync(TeamPerson writer) => (PhotoUrl, BadgeUrl) = (writer.PhotoUrl, writer.Badge);
}

public enum TeamInformType { ADD, KICK, PROMOTE, DEMOTE, AUTO_SYSTEM_UPDATE, LEAVE, ROLE_UPDATE }

/// <summary>Who did what to whom: the text of a system row.</summary>
public sealed record TeamActInformMessage
{
    [JsonPropertyName("act")] public string Act { get; init; } = "";
    [JsonPropertyName("who")] public string Who { get; init; } = "";

    /// <summary>Empty when the system did it.</summary>
    [JsonPropertyName("by")] public string By { get; init; } = "";
    [JsonPropertyName("old_role")] public TEAM_ROLE OldRole { get; init; }
    [JsonPropertyName("new_role")] public TEAM_ROLE NewRole { get; init; }

    /// <summary>A change of role is told as a promotion, a demotion or the system's doing. None for an unknown act.</summary>
    [JsonIgnore]
    public TeamInformType? InfoType =>
        Act != TeamInformConsts.RoleChangeServerActName ? TeamInformConsts.KindOf(Act) :
        string.IsNullOrEmpty(By) ? TeamInformType.AUTO_SYSTEM_UPDATE :
        NewRole < OldRole ? TeamInformType.PROMOTE : TeamInformType.DEMOTE;
}

public static class TeamInformConsts
{
    /// <summary>The server has one word for every change of a role.</summary>
    public const string RoleChangeServerActName = "role";

    static readonly Dictionary<string, TeamInformType> informTypesByAct = new()
    {
        ["added"] = TeamInformType.ADD,
        ["kicked"] = TeamInformType.KICK,
        ["leave"] = TeamInformType.LEAVE,
        ["promote"] = TeamInformType.PROMOTE,
        ["demote"] = TeamInformType.DEMOTE,
        ["auto_role"] = TeamInformType.AUTO_SYSTEM_UPDATE,
        [RoleChangeServerActName] = TeamInformType.ROLE_UPDATE,
    };

    public static TeamInformType? KindOf(string? act) => informTypesByAct.TryGetValue(act ?? "", out var kind) ? kind : null;
}

/// <summary>A member asks the others for chips.</summary>
public sealed class TeamAidViewModel : ServerResponse, ITeamChatData
{
    bool? availableToSend;

    public TeamAidViewModel(SFSObject o)
    {
        UserId = o.Int("u");
        CollectedCount = o.Int("c");
        availableToSend = o.Has("a") ? o.Bool("a") : null;
        // A later message about the same request holds only what has changed.
        if (!o.Has("n")) return;
        Name = o.Text("n", "");
        PhotoUrl = o.Text("p", "");
        FinishDateMs = o.Long("f");
    }

    public int UserId { get; }
    public int CollectedCount { get; private set; }
    public string Name { get; private set; } = "";
    public string PhotoUrl { get; private set; } = "";
    public long? FinishDateMs { get; private set; }
    public bool AvailableToSend { get => availableToSend == true; set => availableToSend = value; }

    /// <summary>Milliseconds in which it can still be answered.</summary>
    public long RemainingTime => (FinishDateMs ?? 0) - GameManager.ServerTime;

    public long MessageDateMs => FinishDateMs - GameManager.Account?.TeamConfig.AidSendInterval ?? 0;
    public bool IsItMe => UserId == GameManager.Account?.DbId;

    /// <summary>Takes the new count from a later message, and fills in what that message has left out.</summary>
    public void Sync(TeamAidViewModel aid)
    {
        CollectedCount = aid.CollectedCount;
        availableToSend = aid.availableToSend ??= availableToSend;
        (aid.Name, aid.PhotoUrl, aid.FinishDateMs) = (Name, PhotoUrl, FinishDateMs);
    }
}

/// <summary>The team's chat so far.</summary>
public sealed class SetTeamChatViewModel : ServerResponse
{
    /// <summary>Nothing yet: the server has to be asked.</summary>
    public SetTeamChatViewModel() { }

    public SetTeamChatViewModel(SFSObject o)
    {
        Messages = o.ReadableObjects("m", row => new TeamChatViewModel(row));
        Aids = o.ReadableObjects("a", row => new TeamAidViewModel(row));
        IsFetched = true;
    }

    public List<TeamAidViewModel> Aids { get; } = [];
    public List<TeamChatViewModel> Messages { get; } = [];
    public bool IsFetched { get; }
}
