namespace Tarvo.LocalServer.Teams;

/// <summary>The teams and their members.</summary>
sealed partial class TeamRegister : Feature<TeamNumbers>
{
    const int MostListed = 30, MostRequests = 100, LongestText = 300;

    sealed class AllTeams
    {
        public List<Team> Teams { get; set; } = [];
    }

    sealed class Invited
    {
        public List<Invitation> Invitations { get; set; } = [];

        /// <summary>When the player left the last team.</summary>
        public long Left { get; set; }

        /// <summary>When the player last declined an invitation.</summary>
        public long Declined { get; set; }
    }

    sealed record Invitation(int Id, int TeamId, int SenderId);

    /// <summary>What was sent of everything but the name. It is read whole before anything is paid or changed.</summary>
    sealed class Choices(SFSObject o)
    {
        public readonly string? Description = o.Words("d", LongestText);
        public readonly bool? IsPrivate = o.Has("t") ? o.Int("t") == (int)TEAM_TYPE.PRIVATE : null;
        public readonly int? LeastLevel = o.Has("r") ? Math.Clamp(o.Int("r"), 0, 1000) : null;
        public readonly int Logo = o.Int("l");
    }

    public TeamRegister()
    {
        On(TEAM_CREATE_REQUEST, (player, o) => player.Send(TEAM_CREATE_RESPONSE, Result(Create(player, o))));
        On(TEAM_EDIT_REQUEST, (player, o) => player.Send(TEAM_EDIT_RESPONSE, Result(Edit(player, o))));
        On(TEAM_LIST_REQUEST, TellList);
        On(TEAM_INFO_REQUEST, (player, o) => TellTeam(player, o.Int("i"), o.Bool("r")));
        On(TEAM_JOIN_REQUEST, (player, o) => Join(player, o.Int("t")));
        On(TEAM_LEAVE_REQUEST, (player, _) => player.Send(TEAM_LEAVE_RESPONSE, Result(Leave(player))));
        On(TEAM_KICK_REQUEST, (player, o) => player.Send(TEAM_KICK_RESPONSE, Result(Kick(player, o.Int("u")))));
        On(TEAM_SET_ROLE_REQUEST,
            (player, o) => player.Send(TEAM_SET_ROLE_RESPONSE, Result(SetRole(player, o.Int("u"), (TEAM_ROLE)o.Int("r")))));
        On(TEAM_JOIN_RESULT_REQUEST, (player, o) => player.Send(TEAM_JOIN_RESULT_RESPONSE,
            Result(Decide(player, o.Int("p"), (TEAM_REQUEST_RESPONSE)o.Int("r"))).PutInt("i", o.Int("p"))));
        On(TEAM_INVITE_REQUEST, (player, o) => player.Send(TEAM_INVITE_RESPONSE,
            Result(Invite(player, Server.Players.Find(o.Int("i")))).PutInt("i", o.Int("i"))));
        On(TEAM_INVITE_REJECT, (player, o) => Decline(player, o.Int("r")));
    }

    /// <summary>Raised when somebody wants to join a team that computer players lead.</summary>
    public event Action<Team, Player>? ComputerAsked;

    public IReadOnlyList<Team> All => Server.State<AllTeams>().Teams;
    public Team? Find(int id) => All.FirstOrDefault(team => team.Id == id);
    public Team? Of(Player player) => All.FirstOrDefault(team => team.Members.ContainsKey(player.Id));
    public IEnumerable<Player> Members(Team team) => team.Members.Keys.Select(Server.Players.Find).OfType<Player>();
    public IEnumerable<Player> Leaders(Team team) => Members(team).Where(team.IsLedBy);
    public IEnumerable<Player> MatesOf(Player player) => Of(player) is { } team ? Members(team).Where(member => member != player) : [];

    protected internal override void Start()
    {
        // If the computer's clock was put back since, these teams couldn't change their names for years.
        foreach (var team in All.Where(team => team.NameDate > Clock.EpochMs)) team.NameDate = 0;
        if (All.Count > 0) return;
        var computers = new Queue<Player>(Server.Players.Computers);
        foreach (var (name, motto) in Numbers.ComputerTeams)
        {
            // In a team without members, nobody would ever answer a request to join.
            if (Numbers.ComputersInTeam == 0 || computers.Count == 0) break;
            var team = Add(name, motto);
            (team.Logo, team.IsPrivate) = (Random.Next(Numbers.Logos) + 1, Random.Next(4) == 0);
            for (var i = 0; i < Numbers.ComputersInTeam && computers.TryDequeue(out var computer); i++)
            {
                team.Members[computer.Id] = i == 0 ? TEAM_ROLE.LEADER : i == 1 ? TEAM_ROLE.CO_LEADER : TEAM_ROLE.MEMBER;
            }
        }
    }

    protected override void Check()
    {
        DemandFew(Numbers.Logos, "logos");
        DemandPrice(Numbers.Fee, "fee");
    }

    protected internal override IEnumerable<SFSVariable> SharedVariables(Player player)
    {
        if (Of(player) is not { } team) yield break;
        yield return new(UserVariableNames.TEAM_OBJECT, new SFSObject()
            .PutInt(UserVariableNames.TEAM_ID, team.Id)
            .PutInt(UserVariableNames.TEAM_ROLE, (int)team.RoleOf(player))
            .PutText(UserVariableNames.TEAM_NAME, team.Name)
            .PutText(UserVariableNames.TEAM_LOGO, team.LogoPhoto)
            .PutInt(UserVariableNames.TEAM_BADGE_ID, Server.Get<TeamEvents>().BadgeOf(team)));
    }

    protected internal override void AddAccountData(Player player, SFSObject account) => account.PutObject("t", RulesFor(player));

    /// <summary>The rules of teams, and what the player has used of them.</summary>
    public SFSObject RulesFor(Player player)
    {
        var rules = new SFSObject()
            .PutBool("i", true)
            .PutInt("c", Numbers.Capacity)
            .PutInt("cc", Numbers.CoLeaders)
            .PutObject("f", Numbers.Fee.ToSFSObject())
            .PutInt("r", Numbers.LeastLevel)
            .PutInt("nci", Numbers.DaysOfName)
            .PutLong("tlp", Numbers.Penalty.Ms())
            .PutArray("a", Enumerable.Range(1, Numbers.Logos).Select(id => new SFSObject()
                .PutInt("i", id)
                .PutText("u", new Team { Logo = id }.LogoPhoto)).ToSFSArray())
            .PutObject("u", new SFSObject());
        Server.Get<TeamChat>().Describe(player, rules);
        Server.Get<TeamEvents>().Describe(player, rules);
        return rules;
    }

    protected internal override void AddNotifications(Player player, SFSObject notifications) =>
        notifications.PutInt("ic", InvitationsOf(player).Count);

    /// <summary>Adds what a profile shows of the player's team.</summary>
    public void Describe(Player player, Player reader, SFSObject profile)
    {
        profile.PutBool("tis", Of(reader) is { } own && IsInvited(player, own));
        if (Of(player) is not { } team) return;
        profile.PutInt("tid", team.Id).PutInt("r", (int)team.RoleOf(player)).PutText("t", team.Name).PutText("tl", team.LogoPhoto)
            .PutInt("c", Server.Get<TeamEvents>().CupsOf(player));
    }

    Team Add(string name, string description)
    {
        var team = new Team { Id = Server.NewNumber(), Name = name, Description = description };
        Server.State<AllTeams>().Teams.Add(team);
        return team;
    }

    CREATE_TEAM_RESULT Create(Player player, SFSObject o)
    {
        if (Of(player) != null) return CREATE_TEAM_RESULT.FAIL;
        if (player.Profile.Level < Numbers.LeastLevel) return CREATE_TEAM_RESULT.REQUIRED_LEVEL_FAIL;
        var name = o.Words("n", LongestText) ?? "";
        if (CheckName(name) is not CREATE_TEAM_RESULT.SUCCESS and var refusal) return refusal;
        var choices = new Choices(o);
        if (!player.Pay(Numbers.Fee)) return CREATE_TEAM_RESULT.INSUFFICIENT_BALANCE;

        var team = Add(name, "");
        Take(team, choices);
        team.Members[player.Id] = TEAM_ROLE.LEADER;
        Arrive(player);
        return CREATE_TEAM_RESULT.SUCCESS;
    }

    EDIT_TEAM_RESULT Edit(Player player, SFSObject o)
    {
        if (Of(player) is not { } team) return EDIT_TEAM_RESULT.FAIL;
        if (!team.IsLedBy(player)) return EDIT_TEAM_RESULT.HAS_NOT_PERMISSION;
        if (o.Size == 0) return EDIT_TEAM_RESULT.NO_CHANGE;
        var choices = new Choices(o);
        if (o.Words("n", LongestText) is { } name && name != team.Name)
        {
            if (Clock.EpochMs < team.NameDate + Numbers.DaysOfName * ServerClock.DayMs) return EDIT_TEAM_RESULT.FAIL;
            var result = (EDIT_TEAM_RESULT)CheckName(name, team); // the same numbers
            if (result != EDIT_TEAM_RESULT.SUCCESS) return result;
            (team.Name, team.NameDate) = (name, Clock.EpochMs);
        }
        Take(team, choices);
        if (!team.IsPrivate) LetIn(team, player);
        foreach (var member in Members(team)) Push(member);
        return EDIT_TEAM_RESULT.SUCCESS;
    }

    /// <param name="own">The team that has another name until now. It may keep its letters and change their case.</param>
    CREATE_TEAM_RESULT CheckName(string name, Team? own = null)
    {
        const int shortest = 3, longest = 64;
        if (name.Length < shortest) return CREATE_TEAM_RESULT.TOO_SHORT_NAME;
        if (name.Length > longest) return CREATE_TEAM_RESULT.FAIL;
        var isTaken = All.Any(team => team != own && team.Name.IsSameAs(name));
        return isTaken ? CREATE_TEAM_RESULT.DUPLICATE_NAME : CREATE_TEAM_RESULT.SUCCESS;
    }

    void Take(Team team, Choices choices)
    {
        team.Description = choices.Description ?? team.Description;
        team.IsPrivate = choices.IsPrivate ?? team.IsPrivate;
        team.LeastLevel = choices.LeastLevel ?? team.LeastLevel;
        if (choices.Logo > 0 && choices.Logo <= Numbers.Logos) team.Logo = choices.Logo;
    }

    void TellList(Player player, SFSObject o)
    {
        var search = o.Words("s", LongestText) ?? "";
        var invitations = InvitationsOf(player);
        var invited = search != "" ? [] : invitations.Select(invitation => Write(Find(invitation.TeamId)!, player)
            .PutInt("iid", invitation.Id)
            .PutText("ibn", Server.Players.Find(invitation.SenderId)?.Profile.Name ?? "—")).ToList();
        var found = All.Where(team => search == ""
            ? !IsFull(team) && invitations.TrueForAll(invitation => invitation.TeamId != team.Id)
            : team.Name.Finds(search) || $"{team.Id}" == search);
        player.Send(TEAM_LIST_RESPONSE, new SFSObject()
            .PutBool("s", true)
            .PutInt("q", o.Int("q"))
            .PutArray("t", invited.Concat(found.Take(MostListed).Select(team => Write(team, player))).ToSFSArray()));
    }

    void TellTeam(Player player, int id, bool withRequests)
    {
        if (Find(id) is not { } team)
        {
            player.Send(TEAM_INFO_RESPONSE, new SFSObject().PutBool("s", false));
            return;
        }
        var answer = new SFSObject().PutBool("s", true).PutObject("t", Write(team, player))
            .PutArray("p", Server.Get<TeamEvents>().Ranking(team)
                .Select(row => Write(team, row.Player, row.Cups, row.Rank, player)).ToSFSArray());
        if (withRequests && team.IsLedBy(player)) answer.PutArray("r", team.Requests.Select(Write).ToSFSArray());
        player.Send(TEAM_INFO_RESPONSE, answer);
    }

    SFSObject Write(Team team, Player reader) =>
        team.ToSFSObject(reader).PutInt("r", LeastLevelOf(team)).PutInt("bi", Server.Get<TeamEvents>().BadgeOf(team));

    /// <summary>Only the members learn who of them is online.</summary>
    SFSObject Write(Team team, Player member, int cups, int rank, Player reader)
    {
        var o = TeamEvents.Write(member, cups, rank).PutInt("r", (int)team.RoleOf(member))
            .PutLong("a", Server.Get<TeamChat>().AidsOf(member));
        return team.Members.ContainsKey(reader.Id) ? o.PutBool("o", member.IsOnline) : o;
    }

    SFSObject Write(JoinRequest request)
    {
        var player = Server.Players.Find(request.PlayerId)!;
        return new SFSObject()
            .PutInt("i", player.Id)
            .PutText("u", player.Profile.Photo)
            .PutText("n", player.Profile.Name)
            .PutInt("l", player.Profile.Level)
            .PutLong("c", player.Profile.Chips)
            .PutInt("r", request.Id)
            .PutLong("d", request.Date);
    }

    static SFSObject Result(Enum result) => new SFSObject().PutInt("r", Convert.ToInt32(result));
}

/// <param name="Capacity">Members of a team.</param>
/// <param name="Fee">For a new team.</param>
/// <param name="DaysOfName">Until a name may change again.</param>
/// <param name="Penalty">How long somebody who has left must wait.</param>
/// <param name="Logos">How many there are to choose from.</param>
/// <param name="ComputerTeams">Their names, each with its description.</param>
sealed record TeamNumbers(
    int Capacity, int CoLeaders, Product Fee, int LeastLevel, int DaysOfName, TimeSpan Penalty, int Logos,
    Dictionary<string, string> ComputerTeams, int ComputersInTeam);
