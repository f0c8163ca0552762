namespace Tarvo.LocalServer.Teams;

// The ways in and out, and who leads.
partial class TeamRegister
{
    static readonly TimeSpan afterKick = TimeSpan.FromDays(1);

    /// <summary>Tells a leader who was away of the newest request to join. The others are in the same list.</summary>
    protected internal override void SignedIn(Player player)
    {
        if (Of(player) is { Requests: [.., var last] } team && team.IsLedBy(player)) player.Send(TEAM_JOIN_REQUEST_RESPONSE, Write(last));
    }

    protected internal override void Deleting(Player player)
    {
        Leave(player);
        CloseRequestsOf(player);
        Server.Get<TeamChat>().ForgetName(player);
    }

    public bool IsInvited(Player player) => InvitationsOf(player).Count > 0;

    /// <summary>Whether the player has declined an invitation within this time.</summary>
    public bool HasDeclined(Player player, TimeSpan lately) => Clock.Until(player.State<Invited>().Declined + lately.Ms(), lately) > 0;

    void Decline(Player player, int invitationId)
    {
        if (InvitationsOf(player).RemoveAll(invitation => invitation.Id == invitationId) > 0)
            player.State<Invited>().Declined = Clock.EpochMs;
    }

    public bool MayJoin(Player player, Team team) => Check(player, team).Result == JOIN_TEAM_RESULT.SUCCESS;

    /// <param name="id">0 for any team.</param>
    public void Join(Player player, int id)
    {
        var team = id == 0 ? LargestFor(player) : Find(id);
        var (result, wait) = Check(player, team);
        if (result == JOIN_TEAM_RESULT.SUCCESS)
        {
            if (!team!.IsPrivate || IsInvited(player, team)) Enter(team, player, by: null);
            else Ask(team, player);
        }
        // Sent last: a client that still waits for this answer knows that the player has asked to join the new team.
        player.Send(TEAM_JOIN_RESPONSE, Result(result).PutLong("rt", wait));
    }

    bool IsInvited(Player player, Team team) => InvitationsOf(player).Exists(invitation => invitation.TeamId == team.Id);

    /// <summary>Those to teams that are still there.</summary>
    List<Invitation> InvitationsOf(Player player)
    {
        var invitations = player.State<Invited>().Invitations;
        invitations.RemoveAll(invitation => Find(invitation.TeamId) == null);
        return invitations;
    }

    /// <summary>Whether a player may join, and for how many milliseconds not yet.</summary>
    (JOIN_TEAM_RESULT Result, long Wait) Check(Player player, Team? team)
    {
        if (team == null)
            return (player.Profile.Level < Numbers.LeastLevel ? JOIN_TEAM_RESULT.REQUIRED_LEVEL_FAIL : JOIN_TEAM_RESULT.NO_TEAM, 0);
        var penalty = Clock.Until(player.State<Invited>().Left + Numbers.Penalty.Ms(), Numbers.Penalty);
        var ban = IsInvited(player, team) ? 0 : BanFrom(team, player);
        var result =
            Of(player) != null ? JOIN_TEAM_RESULT.FAIL :
            IsFull(team) || team.Requests.Count >= MostRequests ? JOIN_TEAM_RESULT.TEAM_FULL :
            team.RequestOf(player) != null ? JOIN_TEAM_RESULT.ALREADY_SENT :
            player.Profile.Level < LeastLevelOf(team) ? JOIN_TEAM_RESULT.REQUIRED_LEVEL_FAIL :
            ban > 0 ? JOIN_TEAM_RESULT.ALREADY_KICKED :
            penalty > 0 ? JOIN_TEAM_RESULT.LEAVE_PENALTY : JOIN_TEAM_RESULT.SUCCESS;
        return (result, Math.Max(ban, penalty));
    }

    /// <summary>The time for which somebody who was removed stays out, in milliseconds.</summary>
    long BanFrom(Team team, Player player) => Clock.Until(team.KickedUntil.GetValueOrDefault(player.Id), afterKick);

    bool IsFull(Team team) => team.Members.Count >= Numbers.Capacity;

    public int LeastLevelOf(Team team) => Math.Max(team.LeastLevel, Numbers.LeastLevel);

    /// <summary>The largest team that a player can just join.</summary>
    Team? LargestFor(Player player) => All
        .Where(team => !team.IsPrivate && !IsFull(team) && LeastLevelOf(team) <= player.Profile.Level && BanFrom(team, player) == 0)
        .MaxBy(team => team.Members.Count);

    void Ask(Team team, Player player)
    {
        var request = new JoinRequest(Server.NewNumber(), player.Id, Clock.EpochMs);
        team.Requests.Add(request);
        foreach (var leader in Leaders(team)) leader.Send(TEAM_JOIN_REQUEST_RESPONSE, Write(request));
        AskComputers(team, player);
    }

    /// <summary>Nobody else would answer where only computer players lead.</summary>
    void AskComputers(Team team, Player player)
    {
        if (Leaders(team).All(leader => leader.IsComputer)) ComputerAsked?.Invoke(team, player);
    }

    TEAM_REQUEST_RESULT Decide(Player player, int requestId, TEAM_REQUEST_RESPONSE answer)
    {
        if (Of(player) is not { } team) return TEAM_REQUEST_RESULT.FAIL;
        if (!team.IsLedBy(player)) return TEAM_REQUEST_RESULT.NOT_PERMISSION;
        if (team.Requests.Find(request => request.Id == requestId) is not { } request) return TEAM_REQUEST_RESULT.ALREADY_RESPONDED;
        var isAccepted = answer == TEAM_REQUEST_RESPONSE.ACCEPTED;
        if (!isAccepted && Server.Players.Find(request.PlayerId) is { IsComputer: true }) team.WantsNoComputers = true;
        return Decide(team, request, isAccepted, player);
    }

    /// <summary>Takes somebody who asked into the team, or not.</summary>
    public TEAM_REQUEST_RESULT Decide(Team team, JoinRequest request, bool isAccepted, Player by)
    {
        if (isAccepted && IsFull(team)) return TEAM_REQUEST_RESULT.TEAM_FULL;
        Close(team, request, by);
        if (Server.Players.Find(request.PlayerId) is not { } player) return TEAM_REQUEST_RESULT.SUCCESS;
        if (!isAccepted) TellTeam(player, team.Id, withRequests: false); // who looks at the team may ask again
        else if (Of(player) != null) return TEAM_REQUEST_RESULT.USER_IN_TEAM;
        else
        {
            Enter(team, player, by);
            if (!player.IsOnline) Server.Get<News>().Post(player, "letIn", new() { Place = PLACE.NOTIFICATION_BAR }, about: by);
        }
        return TEAM_REQUEST_RESULT.SUCCESS;
    }

    /// <summary>The leaders learn that there is nothing left to decide.</summary>
    /// <param name="by">Who gets an answer instead.</param>
    void Close(Team team, JoinRequest request, Player? by = null)
    {
        team.Requests.Remove(request);
        foreach (var leader in Leaders(team).Where(leader => leader != by))
            leader.Send(TEAM_JOIN_RESULT_RESPONSE, Result(TEAM_REQUEST_RESULT.SUCCESS).PutInt("i", request.Id));
    }

    void CloseRequestsOf(Player player)
    {
        foreach (var team in All)
            if (team.RequestOf(player) is { } request) Close(team, request);
    }

    /// <summary>Accepts everybody who has asked, now that the team is open to all. Those for whom it is full may try again.</summary>
    void LetIn(Team team, Player by)
    {
        foreach (var request in team.Requests.ToList()) Decide(team, request, isAccepted: !IsFull(team), by);
    }

    public INVITE_TEAM_RESULT Invite(Player player, Player? other)
    {
        if (other == null || Of(player) is not { } team || Server.Get<Blocks>().IsBlocked(other, player)) return INVITE_TEAM_RESULT.FAIL;
        // Where the leaders decide who joins, only they can invite.
        var isShut = team.IsPrivate || BanFrom(team, other) > 0;
        if (isShut && !team.IsLedBy(player)) return INVITE_TEAM_RESULT.FAIL;
        if (Of(other) != null) return INVITE_TEAM_RESULT.ALREADY_IN_TEAM;
        if (team.RequestOf(other) is { } request)
        {
            // Both want it.
            var result = Decide(team, request, isAccepted: true, player);
            return result == TEAM_REQUEST_RESULT.SUCCESS ? INVITE_TEAM_RESULT.SUCCESS : INVITE_TEAM_RESULT.FAIL;
        }
        if (IsInvited(other, team)) return INVITE_TEAM_RESULT.ALREADY_REQUESTED;
        if (other.IsComputer) EnterSoon(team, other, player);
        else
        {
            var invitation = new Invitation(Server.NewNumber(), team.Id, player.Id);
            InvitationsOf(other).Add(invitation);
            other.Send(ADD_NOTIFICATION, new SFSObject().PutInt("type", (int)NOTIFICATION_TYPES.TEAM_INVITE).PutInt("id", invitation.Id));
        }
        return INVITE_TEAM_RESULT.SUCCESS;
    }

    /// <summary>A computer player accepts every invitation, after a moment.</summary>
    void EnterSoon(Team team, Player computer, Player by) => Clock.After(Company.Moment(Random), () =>
    {
        if (Of(computer) == null && Find(team.Id) is { } still && !IsFull(still)) Enter(still, computer, by);
    });

    void Enter(Team team, Player player, Player? by)
    {
        team.Members[player.Id] = TEAM_ROLE.MEMBER;
        team.KickedUntil.Remove(player.Id);
        Server.Get<TeamChat>().Announce(team, player, TEAM_ROLE.NOT_MEMBER, TEAM_ROLE.MEMBER, by);
        Arrive(player);
    }

    void Arrive(Player player)
    {
        InvitationsOf(player).Clear();
        CloseRequestsOf(player);
        Push(player);
        Server.Get<TeamChat>().Arrive(player);
        Server.Get<Missions>().Report(player, MissionType.JoinTeam);
    }

    LEAVE_TEAM_RESULT Leave(Player player)
    {
        if (Of(player) is not { } team) return LEAVE_TEAM_RESULT.FAIL;
        var role = team.RoleOf(player);
        player.State<Invited>().Left = Clock.EpochMs;
        Remove(team, player);
        Server.Get<TeamChat>().Announce(team, player, role, TEAM_ROLE.NOT_MEMBER);
        if (role == TEAM_ROLE.LEADER) Inherit(team);
        return LEAVE_TEAM_RESULT.SUCCESS;
    }

    /// <summary>
    /// The next in command leads, and of several the one who is there longest; a computer player only where no people are left.
    /// Without anybody the team ends.
    /// </summary>
    void Inherit(Team team)
    {
        if (team.Members.Count == 0)
        {
            Player[] invited = [.. Server.Players.People.Where(player => IsInvited(player, team))];
            Server.State<AllTeams>().Teams.Remove(team);
            Server.Get<TeamChat>().Forget(team);
            foreach (var player in invited)
                player.Send(WITHDRAW_TEAM_INVITES, new SFSObject().PutInt("ic", InvitationsOf(player).Count));
            return;
        }
        var heir = Members(team).MinBy(member => (member.IsComputer, team.RoleOf(member)))!;
        var old = team.RoleOf(heir);
        team.Members[heir.Id] = TEAM_ROLE.LEADER;
        Server.Get<TeamChat>().Announce(team, heir, old, TEAM_ROLE.LEADER);
        Push(heir);
        foreach (var request in team.Requests) AskComputers(team, Server.Players.Find(request.PlayerId)!);
    }

    /// <summary>Somebody else in the player's team.</summary>
    (Team Team, Player Mate, TEAM_ROLE Role)? MateOf(Player player, int id) =>
        id != player.Id && Of(player) is { } team && team.Members.TryGetValue(id, out var role) && Server.Players.Find(id) is { } mate
            ? (team, mate, role)
            : null;

    KICK_FROM_TEAM_RESULT Kick(Player player, int id)
    {
        if (MateOf(player, id) is not var (team, other, role)) return KICK_FROM_TEAM_RESULT.FAIL;
        if (!team.IsLedBy(player) || role <= team.RoleOf(player)) return KICK_FROM_TEAM_RESULT.NOT_PERMISSION;
        team.KickedUntil[id] = Clock.EpochMs + afterKick.Ms();
        team.WantsNoComputers |= other.IsComputer;
        Server.Get<TeamChat>().Announce(team, other, role, TEAM_ROLE.NOT_MEMBER, by: player);
        Remove(team, other);
        Server.Get<News>().Post(other, "kicked", new() { Place = PLACE.TEAM_SCREEN });
        return KICK_FROM_TEAM_RESULT.SUCCESS;
    }

    void Remove(Team team, Player player)
    {
        Server.Get<TeamEvents>().KeepCups(team, player);
        team.Members.Remove(player.Id);
        Server.Get<TeamChat>().MarkRead(player);
        player.SetShared(SFSVariable.None(UserVariableNames.TEAM_OBJECT));
    }

    SET_TEAM_ROLE_RESULT SetRole(Player player, int id, TEAM_ROLE role)
    {
        if (MateOf(player, id) is not var (team, other, old) || role == old || role is < TEAM_ROLE.LEADER or > TEAM_ROLE.MEMBER)
            return SET_TEAM_ROLE_RESULT.FAIL;
        if (team.RoleOf(player) != TEAM_ROLE.LEADER) return SET_TEAM_ROLE_RESULT.NOT_PERMISSION;
        if (role == TEAM_ROLE.CO_LEADER && team.Members.Values.Count(known => known == role) >= Numbers.CoLeaders)
        {
            return SET_TEAM_ROLE_RESULT.OUT_OF_CAPACITY;
        }

        team.Members[id] = role;
        Server.Get<TeamChat>().Announce(team, other, old, role, by: player);
        if (role == TEAM_ROLE.LEADER)
        {
            // There is only one: the two change places.
            team.Members[player.Id] = old;
            Server.Get<TeamChat>().Announce(team, player, TEAM_ROLE.LEADER, old);
        }
        Push(other);
        Push(player);
        return SET_TEAM_ROLE_RESULT.SUCCESS;
    }
}
