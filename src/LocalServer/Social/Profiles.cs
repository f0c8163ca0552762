namespace Tarvo.LocalServer.Social;

/// <summary>What players show of themselves, and how many are here.</summary>
sealed class Profiles : Feature
{
    const double SecondsBetweenCounts = 15;

    bool isCountPlanned;

    public Profiles()
    {
        On(GET_ONLINE_PEOPLE, (player, _) => player.Send(SET_ONLINE_PEOPLE, CountPeople()));
        On(GET_USER_PROFILE, (player, o) => Show(player, o.Int("dbId")));
        On(PROFILE_COMPARISON, (player, o) => player.Send(PROFILE_COMPARISON, new SFSObject()
            .PutObject("my", Write(player.Id, player))
            .PutObject("other", Write(o.Int("dbId"), player))));
    }

    protected internal override void SignedIn(Player player) => PlanCount();

    protected internal override void SignedOut(Player player) => PlanCount();

    /// <summary>
    /// Clients search for a player number and send it less the offset. The number in a guest's name is the database id itself, and
    /// arrives negative.
    /// </summary>
    Player? Find(int id) => Server.Players.Find(id < 0 ? UserUtils.TarvoId(id) : id);

    /// <summary>Also tells whoever still has the profile of a deleted account open that it is gone.</summary>
    public void Show(Player player, int id)
    {
        player.Send(SET_USER_PROFILE, Write(id, player));
        if (Find(id) is { } other) Server.Get<Visitors>().Add(other, player);
    }

    /// <summary>The computer's players only count where nobody else could come.</summary>
    SFSObject CountPeople()
    {
        var players = Server.Players;
        var online = Server.Options.IsReachable ? players.People : players.Online;
        return new SFSObject().PutInt("onlineCount", online.Count()).PutInt("totalCount", players.All.Count);
    }

    /// <summary>Tells everybody in the lobby, at most every 15 s.</summary>
    void PlanCount()
    {
        if (isCountPlanned) return;
        isCountPlanned = true;
        Clock.After(SecondsBetweenCounts, () =>
        {
            isCountPlanned = false;
            var count = CountPeople();
            foreach (var player in Server.Players.People.Where(player => player.Room == null)) player.Send(SET_ONLINE_PEOPLE, count);
        });
    }

    SFSObject Write(int id, Player reader)
    {
        if (Find(id) is not { } player)
            return new SFSObject().PutInt("status", (int)USER_PROFILE_RESPONSE_STATUS.NOT_EXIST).PutInt("dbId", id);
        var requests = Server.Get<FriendRequests>();
        var (chips, rank) = Server.Get<Leaderboards>().Today(player);
        var profile = new SFSObject()
            .PutInt("status", (int)USER_PROFILE_RESPONSE_STATUS.SUCCESS)
            .PutInt("dbId", player.Id)
            .PutText("name", player.Profile.Name)
            .PutText("profilePhoto", player.Profile.Photo)
            .PutInt("level", player.Profile.Level)
            .PutInt("f", Badges.Of(player))
            .PutInt("horoscope", player.IsComputer ? 1 + player.Id % 12 : 0) // people are never asked for their birthday
            .PutLong("chip", player.Profile.Chips)
            .PutLong("dailyChip", chips)
            .PutLong("dailyRank", rank)
            .PutLong("entranceDate", player.IsOnline ? Clock.EpochMs : player.Profile.LastSeen)
            .PutBool("isFriendRequestSent", requests.HasAsked(reader, player))
            .PutInt("friendRequestNotificationId", requests.Find(player, reader));
        if (player.IsComputer) profile.PutBool("isComputer", true);
        if (player == reader) profile.PutLong("tarvoMoney", player.Profile.Money);
        Server.Get<Statistics>().Describe(player, profile);
        Server.Get<TeamRegister>().Describe(player, reader, profile);
        return profile;
    }
}
