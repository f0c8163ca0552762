namespace Tarvo.Game.Teams;

/// <summary>
/// The player's own team: which one, its chat and who asks to join. It hears every message before the screens do.
/// The numbers of unread rows stand in the team rules, where the server starts them.
/// </summary>
public sealed class TeamViewModel : IDisposable
{
    readonly Listening listening = new();
    readonly SFSUser user;
    bool isThereAnyNewMessage;

    public TeamViewModel(TeamConfigViewModel config, SFSUser user)
    {
        this.user = user;
        Config = config;
        listening.First(TeamChannels.OnTeamConfigReceived, OnTeamConfigReceived);
        listening.First(ServerChannels.OnUserVariablesUpdate, OnUserVariablesUpdate);
        listening.First(TeamChannels.OnTeamChat, OnTeamChat);
        listening.First(TeamChannels.OnStandaloneTeamChat, OnStandaloneTeamChat);
        listening.First(TeamChannels.OnStandaloneTeamAid, OnStandaloneTeamAid);
        listening.First(TeamChannels.OnTeamMessageSeen, OnTeamMessageSeen);
        listening.First(TeamChannels.OnStandaloneJoinRequest, OnStandaloneJoinRequest);
        listening.First(TeamChannels.OnSetTeam, OnSetTeam);
        listening.First(TeamChannels.OnSetTeamRequest, OnSetTeamRequest);
        listening.First(TeamChannels.OnInviteToTeamRequest, OnInviteToTeamRequest);
        listening.To(TeamChannels.OnTeamMembersFetched, OnTeamMembersFetched);
        listening.To(TeamChannels.OnJoinTeam, OnJoinTeam);
        Refresh();
    }

    public TeamConfigViewModel Config { get; }

    /// <summary>0 without a team.</summary>
    public int TeamId { get; private set; }
    public string TeamName { get; private set; } = "";
    public TEAM_ROLE TeamRole { get; private set; }
    public bool HasTeam => TeamId > 0;

    public SetTeamChatViewModel Chat { get; private set; } = new();
    public List<TeamJoinRequestedPerson> JoinRequests { get; private set; } = [];
    public int NotificationCount => Config.NotificationCount;
    public bool AnyNewMessage => isThereAnyNewMessage || NotificationCount > 0;

    public void Dispose() => listening.Dispose();

    void Refresh()
    {
        var team = user.Variable(UserVariableNames.TEAM_OBJECT).TryToGetOrDefault<SFSObject?>(null);
        TeamId = team.Int(UserVariableNames.TEAM_ID, 0);
        TeamRole = (TEAM_ROLE)team.Int(UserVariableNames.TEAM_ROLE, (int)TEAM_ROLE.NOT_MEMBER);
        // A player who has just left is told which team it was.
        if (team != null) TeamName = team.Text(UserVariableNames.TEAM_NAME, "");
    }

    void Clear()
    {
        Chat = new();
        JoinRequests = [];
        MarkRead();
    }

    void MarkRead()
    {
        isThereAnyNewMessage = false;
        Config.NotificationCount = 0;
    }

    // Only the next sign-in can switch teams on again.
    void OnTeamConfigReceived(TeamConfigViewModel config)
    {
        if (config.IsTeamActive)
        {
            Config.TakeCupOf(config);
            return;
        }
        Config.IsTeamActive = false;
        if (!(MenuManager.Close(Menus.TeamView) | MenuManager.Close(Menus.TeamMenu))) return;
        MenuManager.ShowInfoBox(InfoBox.Say("TEAM.DISABLED.TITLE", "TEAM.DISABLED.MESSAGE"));
    }

    void OnUserVariablesUpdate(UserVariableUpdateViewModel update)
    {
        if (!update.User.IsItMe || !update.ChangedVars.Contains(UserVariableNames.TEAM_OBJECT)) return;
        var before = TeamId;
        Refresh();
        if (TeamId == before) return;
        Clear();
        if (HasTeam) ForgetInvitations();
    }

    void OnTeamChat(SetTeamChatViewModel chat) => Chat = chat;

    void OnStandaloneTeamChat(TeamChatViewModel row)
    {
        if (!row.IsChatItem) return;
        Chat.Messages.Add(row);
        if (!row.IsShown) return;
        if (row.IsDeparture) Chat.Aids.RemoveAll(aid => aid.UserId == row.AffectedUserID);
        if (row.UserId != GameManager.Account?.DbId) CountNews();
    }

    void CountNews()
    {
        isThereAnyNewMessage = true;
        Config.NotificationCount++;
    }

    void OnStandaloneTeamAid(TeamAidViewModel aid)
    {
        var known = Chat.Aids.Find(known => known.UserId == aid.UserId);
        // Somebody has helped with a request that stands in a chat which wasn't fetched yet.
        if (known == null && aid.FinishDateMs == null) return;
        // Another finish time means that the same member has made a new request.
        if (known != null && (aid.FinishDateMs ?? known.FinishDateMs) == known.FinishDateMs) known.Sync(aid);
        else
        {
            Chat.Aids.RemoveAll(old => old == known);
            Chat.Aids.Add(aid);
            if (!aid.IsItMe) CountNews();
        }
        if (aid is { IsItMe: true, FinishDateMs: { } finish }) Config.AidFinishTime = finish;
    }

    void OnTeamMessageSeen(TeamMessageSeenRequest request) => MarkRead();

    void OnTeamMembersFetched(GetTeamPeopleViewModel answer)
    {
        if (answer.JoinRequests is { } requests && answer.Team.Id == TeamId) JoinRequests = requests;
        foreach (var row in Chat.Messages)
            if (answer.TeamPeople.FirstOrDefault(person => person.DbId == row.UserId) is { } writer) row.Sync(writer);
    }

    void OnStandaloneJoinRequest(TeamJoinRequestedPerson person) => JoinRequests.Add(person);

    void OnSetTeamRequest(SetTeamRequest request) => MarkAnswered(person => person.RequestId == request.RequestId);

    /// <summary>A request that couldn't be settled, as when the team is full, stays open.</summary>
    void OnSetTeam(SetTeamRequestViewModel answer) => MarkAnswered(person => person.RequestId == answer.RequestId,
        answer.Result is TEAM_REQUEST_RESULT.SUCCESS or TEAM_REQUEST_RESULT.ALREADY_RESPONDED or TEAM_REQUEST_RESULT.USER_IN_TEAM);

    void OnInviteToTeamRequest(InviteToTeamRequest request) => MarkAnswered(person => person.DbId == request.UserIdToInvite);

    void MarkAnswered(Predicate<TeamJoinRequestedPerson> match, bool isAnswered = true)
    {
        if (JoinRequests.Find(match) is { } person) person.IsAnswered = isAnswered;
    }

    void OnJoinTeam(JoinTeamViewModel answer)
    {
        if (answer.Result == JOIN_TEAM_RESULT.SUCCESS) ForgetInvitations();
    }

    /// <summary>Lowers the count of invitations to 0, as a team member has none.</summary>
    static void ForgetInvitations()
    {
        if (GameManager.Notifications is { } notifications)
            TeamChannels.OnUpdateTeamInviteNotification.Execute(new(-notifications.TeamInvite.InviteCount));
    }
}
