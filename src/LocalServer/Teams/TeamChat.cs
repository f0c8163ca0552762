using System.Text.Json;

namespace Tarvo.LocalServer.Teams;

/// <summary>What members write to each other, and the chips that they ask for there.</summary>
sealed class TeamChat : Feature<TeamChatNumbers>
{
    const int MostKept = 100, LongestText = 500;

    /// <summary>In place of a name whose account was deleted.</summary>
    const string Nobody = "—";

    /// <summary>What was said in one team.</summary>
    sealed class Talk
    {
        public List<Row> Rows { get; set; } = [];
    }

    /// <param name="PlayerId">0 for what the server tells.</param>
    /// <param name="AboutId">Whom the server tells about.</param>
    sealed record Row(int Id, int PlayerId, string Text, long Date, int AboutId);

    sealed record Aid(long End, HashSet<int> Givers);

    sealed class Reader
    {
        public int Unread { get; set; }

        /// <summary>How often the member has helped.</summary>
        public int Given { get; set; }

        /// <summary>What the member has asked for last.</summary>
        public Aid? Aid { get; set; }
    }

    public TeamChat()
    {
        On(TEAM_LOAD_CHAT_REQUEST, (player, _) => Tell(player));
        On(TEAM_MESSAGE_REQUEST, (player, o) =>
        {
            if (!Server.Get<GameTables>().LocksChats(player) && player.MayReachOthers(TEAM_MESSAGE_REQUEST))
                Say(player, o.Words("m", LongestText) ?? "");
        });
        On(TEAM_MESSAGE_SEEN_REQUEST, (player, _) => MarkRead(player));
        On(TEAM_CREATE_AID_REQUEST, (player, _) => player.Send(TEAM_CREATE_AID_RESPONSE, new SFSObject().PutInt("r", (int)Ask(player))));
        On(TEAM_SEND_AID_REQUEST, (player, o) => player.Send(TEAM_SEND_AID_RESPONSE, new SFSObject()
            .PutInt("r", (int)Help(player, Server.Players.Find(o.Int("i"))))
            .PutBool("a", false)));
    }

    /// <summary>Raised when a member has written or asked for chips.</summary>
    public event Action<Player, string>? Said;
    public event Action<Team, Player>? Asked;

    TeamRegister Teams => Server.Get<TeamRegister>();

    protected override void Check() => DemandChips(Numbers.Gift, "gift");

    /// <summary>A team that ends leaves no letters behind.</summary>
    public void Forget(Team team) => Server.State<Talk>(team.Id).Rows.Clear();

    /// <summary>What the server has told about a deleted player stays, without the name.</summary>
    public void ForgetName(Player player)
    {
        var name = JsonSerializer.Serialize(player.Profile.Name);
        foreach (var talk in Teams.All.Select(team => Server.State<Talk>(team.Id)))
            talk.Rows = [.. talk.Rows.Select(row => row.PlayerId == 0 ? row with { Text = row.Text.Replace(name, $"\"{Nobody}\"") } : row)];
    }

    public void MarkRead(Player player) => player.State<Reader>().Unread = 0;

    public int AidsOf(Player player) => player.State<Reader>().Given;
    public bool IsAsking(Player player) => AidFor(player) != null;

    /// <summary>Adds the rules of helping, and what the player has missed.</summary>
    public void Describe(Player player, SFSObject rules)
    {
        rules.PutBool("s", true).PutLong("ai", Numbers.Every.Ms()).PutInt("ac", Numbers.MostGivers)
            .PutObject("as", Numbers.ForGiver.ToSFSObject()).PutObject("ar", Numbers.Gift.ToSFSObject());
        var own = rules.Object("u")!.PutInt("n", player.State<Reader>().Unread);
        if (AidFor(player) is { } aid) own.PutLong("af", aid.End);
    }

    public void Say(Player player, string text)
    {
        if (text == "" || player.IsMuted || Teams.Of(player) is not { } team) return;
        Add(team, new(Server.NewNumber(), player.Id, text, Clock.EpochMs, 0));
        Said?.Invoke(player, text);
    }

    /// <summary>Tells the members what has become of one of them.</summary>
    /// <param name="by">The member who added, removed or promoted this one, if somebody did.</param>
    public void Announce(Team team, Player who, TEAM_ROLE old, TEAM_ROLE now, Player? by = null)
    {
        var act = old == TEAM_ROLE.NOT_MEMBER ? "added" : now == TEAM_ROLE.NOT_MEMBER ? "kicked" : "role";
        var news = new { act, who = who.Profile.Name, by = by?.Profile.Name ?? "", old_role = (int)old, new_role = (int)now };
        Add(team, new(Server.NewNumber(), 0, JsonSerializer.Serialize(news), Clock.EpochMs, who.Id));
    }

    /// <summary>Asks the team for chips.</summary>
    public CREATE_TEAM_AID_RESULT Ask(Player player)
    {
        if (Teams.Of(player) is not { } team) return CREATE_TEAM_AID_RESULT.FAIL;
        if (AidFor(player) != null) return CREATE_TEAM_AID_RESULT.TIME_FAIL;
        if (team.Members.Count < 2) return CREATE_TEAM_AID_RESULT.NOT_ACTIVE;
        player.State<Reader>().Aid = new(Clock.EpochMs + Numbers.Every.Ms(), []);
        TellAid(team, player);
        return CREATE_TEAM_AID_RESULT.SUCCESS;
    }

    /// <summary>A new member may still be waiting for chips from the last team: now this one can give them.</summary>
    public void Arrive(Player player)
    {
        MarkRead(player); // the own arrival is no news
        if (IsAsking(player) && Teams.Of(player) is { } team) TellAid(team, player);
    }

    /// <summary>Gives chips to a member who asked.</summary>
    public SEND_TEAM_AID_RESULT Help(Player player, Player? other)
    {
        if (other == null || other == player || Teams.Of(player) is not { } team) return SEND_TEAM_AID_RESULT.FAIL;
        if (Teams.Of(other) != team || AidFor(other) is not { } aid) return SEND_TEAM_AID_RESULT.INVALID_AID;
        if (aid.Givers.Count >= Numbers.MostGivers) return SEND_TEAM_AID_RESULT.AID_FULL;
        if (!aid.Givers.Add(player.Id)) return SEND_TEAM_AID_RESULT.ALREADY_SENT;

        player.State<Reader>().Given++;
        foreach (var member in Teams.Members(team)) member.Send(TEAM_AID_RESPONSE, AidProgress(other, aid, member));
        Server.Get<Belongings>().Give(player, Numbers.ForGiver);
        Server.Get<Missions>().Report(player, MissionType.SendAid, Numbers.Gift.Amount);
        var details = new SFSObject().PutInt("u", player.Id).PutInt("c", aid.Givers.Count);
        if (other.IsComputer) Server.Get<Belongings>().Give(other, Numbers.Gift);
        else Server.Get<Rewards>().Add(other, REWARD_CLAIM_TYPES.TEAM_AID, [Numbers.Gift], details);
        return SEND_TEAM_AID_RESULT.SUCCESS;
    }

    void TellAid(Team team, Player player)
    {
        foreach (var member in Teams.Members(team)) member.Send(TEAM_AID_RESPONSE, AidRequest(player, member));
        CountUnread(Teams.Members(team).Where(member => member != player));
        Asked?.Invoke(team, player);
    }

    /// <summary>What a member asks for now.</summary>
    Aid? AidFor(Player player) =>
        player.State<Reader>().Aid is { } aid && Clock.Until(aid.End, Numbers.Every) > 0 ? aid : null;

    void Tell(Player player)
    {
        if (Teams.Of(player) is not { } team) return;
        player.Send(TEAM_LOAD_CHAT_RESPONSE, new SFSObject()
            .PutArray("m", Server.State<Talk>(team.Id).Rows.Select(Write).ToSFSArray())
            .PutArray("a",
                Teams.Members(team).Where(member => AidFor(member) != null).Select(member => AidRequest(member, player)).ToSFSArray()));
    }

    void Add(Team team, Row row)
    {
        var talk = Server.State<Talk>(team.Id);
        // Clients sort by date. Older rows lie ahead when the computer's clock was put back since.
        var older = talk.Rows.Select(old => old with { Date = Math.Min(old.Date, row.Date) });
        talk.Rows = [.. older.Append(row).TakeLast(MostKept)];
        foreach (var member in Teams.Members(team)) member.Send(TEAM_MESSAGE_RESPONSE, Write(row));
        CountUnread(Teams.Members(team)
            .Where(member => member.Id != row.PlayerId && !Server.Get<Blocks>().IsMuted(member, row.PlayerId)));
    }

    static void CountUnread(IEnumerable<Player> readers)
    {
        foreach (var reader in readers.Where(reader => !reader.IsComputer)) reader.State<Reader>().Unread++;
    }

    SFSObject Write(Row row)
    {
        var o = new SFSObject()
            .PutInt("u", row.PlayerId)
            .PutText("m", row.Text)
            .PutLong("d", row.Date)
            .PutInt("i", row.Id)
            .PutInt("a", row.AboutId)
            .PutBool("s", true);
        if (row.PlayerId == 0) return o;
        if (Server.Players.Find(row.PlayerId) is not { } writer) return o.PutText("n", Nobody);
        return o.PutText("n", writer.Profile.Name).PutText("p", writer.Profile.Photo).PutInt("b", Badges.Of(writer));
    }

    /// <summary>As the reader sees it.</summary>
    SFSObject AidRequest(Player asker, Player reader)
    {
        var aid = asker.State<Reader>().Aid!;
        return AidProgress(asker, aid, reader).PutText("n", asker.Profile.Name).PutText("p", asker.Profile.Photo).PutLong("f", aid.End);
    }

    /// <summary>How many have helped, and whether the reader still can.</summary>
    SFSObject AidProgress(Player asker, Aid aid, Player reader) => new SFSObject().PutInt("u", asker.Id).PutInt("c", aid.Givers.Count)
        .PutBool("a", reader != asker && !aid.Givers.Contains(reader.Id) && aid.Givers.Count < Numbers.MostGivers);
}

/// <param name="Every">How often a member may ask, and how long the others may answer.</param>
/// <param name="Gift">What each of them brings.</param>
sealed record TeamChatNumbers(TimeSpan Every, int MostGivers, Product Gift, Product ForGiver);
