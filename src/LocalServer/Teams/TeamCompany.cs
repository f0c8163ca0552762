namespace Tarvo.LocalServer.Teams;

/// <summary>
/// Computer players who make teams worth having for somebody who plays alone: one invites a player without a team,
/// others want to join the team that a player leads, and mates ask for chips.
/// </summary>
sealed class TeamCompany : Feature
{
    const int FirstSeconds = 45, LaterSeconds = 150, MostRequests = 3, MostAids = 2, ManyMembers = 10;

    static readonly TimeSpan afterDeclined = TimeSpan.FromDays(7);

    TeamRegister Teams => Server.Get<TeamRegister>();
    TeamChat Chat => Server.Get<TeamChat>();

    protected internal override void SignedIn(Player player) => WhileHere(player, FirstSeconds, () =>
    {
        InviteOnce(player);
        Visit(player);
    });

    /// <summary>Once for each sign-in, not soon after the player has declined, and not into a newcomer's first games.</summary>
    void InviteOnce(Player player)
    {
        if (Server.Get<Popups>().IsNewcomer(player) || player.IsIdle) WhileHere(player, LaterSeconds, () => InviteOnce(player));
        else if (Teams.Of(player) == null && !Teams.IsInvited(player) && !Teams.HasDeclined(player, afterDeclined)) Invite(player);
    }

    void Visit(Player player)
    {
        WhileHere(player, LaterSeconds, () => Visit(player));
        if (player.IsIdle || Teams.Of(player) is not { } team) return;
        AskForChips(player);
        if (team.IsLedBy(player) && WantsCompany(player, team)) Apply(team);
    }

    /// <summary>People who have each other are left among themselves.</summary>
    bool WantsCompany(Player player, Team team) => !team.WantsNoComputers && Teams.MatesOf(player).All(mate => mate.IsComputer)
        && team.Members.Count < ManyMembers && team.Requests.Count < MostRequests;

    void Invite(Player player)
    {
        var hosts = Teams.All.Where(team => Teams.LeastLevelOf(team) <= player.Profile.Level)
            .Select(team => Teams.Members(team).First(member => team.RoleOf(member) == TEAM_ROLE.LEADER))
            .Where(leader => leader.IsComputer).ToList();
        if (hosts.Count > 0) Teams.Invite(hosts[(Clock.Period(1) + player.Id) % hosts.Count], player);
    }

    void Apply(Team team)
    {
        var free = Server.Players.Computers.FirstOrDefault(computer => Teams.Of(computer) == null && Teams.MayJoin(computer, team));
        if (free != null) Teams.Join(free, team.Id);
    }

    void AskForChips(Player player)
    {
        var mates = Teams.MatesOf(player).Where(mate => mate.IsComputer).ToList();
        if (mates.Count(Chat.IsAsking) >= MostAids) return;
        if (mates.Where(mate => !Chat.IsAsking(mate)).MinBy(mate => mate.Profile.Chips) is { } poorest) Chat.Ask(poorest);
    }
}
