namespace Tarvo.LocalServer.Social;

/// <summary>
/// What computer players do away from the tables. They answer requests and letters after a moment, and now and then one
/// of them comes up to a player: looks at the profile, asks for friendship or a game, sends chips or a few words.
/// </summary>
sealed class Company : Feature
{
    const int MostRequests = 3, ManyFriends = 12;
    static readonly GAME_TYPES[] games =
    [
        GAME_TYPES.SOLO, GAME_TYPES.BIDDING, GAME_TYPES.SPADES, GAME_TYPES.OKEY_CLASSIC, GAME_TYPES.OKEY_101,
    ];

    /// <summary>Chat lines that were already said. Once none is left, they may be said again.</summary>
    readonly HashSet<string> said = [];
    bool isChatting;

    /// <summary>Seconds until somebody has read and answered.</summary>
    public static double Moment(Random random) => 2 + random.NextDouble() * 6;

    Buddies Friends => Server.Get<Buddies>();
    FriendRequests Requests => Server.Get<FriendRequests>();
    TeamRegister Teams => Server.Get<TeamRegister>();
    TeamChat TeamChat => Server.Get<TeamChat>();

    protected internal override void Start()
    {
        Requests.ComputerAsked += Answer;
        Server.Get<Letters>().ComputerGot += (computer, player, text) => Soon(() =>
            Server.Get<Letters>().Send(computer, player, Phrases.Of(player.Language).AnswerTo(text, Random)));
        Server.Get<ChipGifts>().ComputerGot += (computer, player) => Soon(() => Server.Get<ChipGifts>().CollectAndSend(computer, player));
        Teams.ComputerAsked += (team, player) => LetIn(player);
        TeamChat.Said += (player, text) =>
        {
            if (!player.IsComputer && MateOf(player) is { } mate)
                Soon(() => TeamChat.Say(mate, Phrases.Of(player.Language).AnswerTo(text, Random)));
        };
        TeamChat.Asked += (team, player) => SendHelp(player);
    }

    protected internal override void SignedIn(Player player)
    {
        const long poor = 20_000;
        foreach (var computer in Server.Players.Computers)
        {
            // What the server left unanswered when it ended, it answers now.
            if (Requests.HasAsked(player, computer)) Answer(computer, player);
            if (computer.Profile.Chips < poor * computer.Profile.Level) computer.Earn(poor * computer.Profile.Level);
        }
        if (Teams.All.Any(team => team.RequestOf(player) != null)) LetIn(player);
        if (TeamChat.IsAsking(player)) SendHelp(player);
        PlanVisit(player);
    }

    /// <summary>Keeps the global chat going while somebody reads it. Whoever comes finds it as if it had gone on meanwhile.</summary>
    /// <param name="lastLine">When something was said last, in epoch milliseconds.</param>
    public void StartChatting(Player reader, long lastLine)
    {
        const int firstLines = 6, secondsBetween = 45;
        if (isChatting) return;
        isChatting = true;
        var missed = (Clock.EpochMs - lastLine) / 1000 / secondsBetween;
        for (var age = (int)Math.Clamp(missed, 0, firstLines); age > 0; age--)
            Server.Get<GlobalChat>().Say(Anybody, FreshLine(Phrases.Of(reader.Language).Chat), secondsAgo: age * secondsBetween);
        Clock.After(Random.Next(8, 40), Chat);
    }

    void Chat()
    {
        isChatting = Server.Get<Informer>().HasListeners(InformerChannels.GLOBAL_CHAT);
        if (!isChatting) return;
        Server.Get<GlobalChat>().Say(Anybody, FreshLine(Phrases.Of(Server.Players.People.First().Language).Chat));
        Clock.After(Random.Next(8, 40), Chat);
    }

    string FreshLine(string[] lines)
    {
        if (said.IsSupersetOf(lines)) said.ExceptWith(lines);
        var line = Random.Pick(lines.Except(said).ToList());
        said.Add(line);
        return line;
    }

    Player Anybody => Random.Pick(Server.Players.Computers.ToList());

    void Soon(Action action) => Clock.After(Moment(Random), action);

    void Answer(Player computer, Player player) => Soon(() =>
    {
        const int kindness = 90;
        Requests.Answer(computer, Requests.Find(player, computer), isAccepted: Random.Next(100) < kindness);
    });

    /// <summary>The leaders of a team of computer players are glad of everybody.</summary>
    void LetIn(Player player) => Soon(() =>
    {
        foreach (var team in Teams.All.Where(team => Teams.Leaders(team).All(leader => leader.IsComputer)))
        {
            if (team.RequestOf(player) is not { } request) continue;
            Teams.Decide(team, request, isAccepted: true, Teams.Leaders(team).First());
        }
    });

    /// <summary>The computer players of the team give chips to a member who asked. Nobody gives twice.</summary>
    void SendHelp(Player player)
    {
        if (player.IsComputer) return;
        foreach (var mate in Teams.MatesOf(player).Where(mate => mate.IsComputer))
            Clock.After(Random.Next(5, 300), () => TeamChat.Help(mate, player));
    }

    void PlanVisit(Player player) => WhileHere(player, Random.Next(60, 240), () =>
    {
        if (!Server.Get<Popups>().IsNewcomer(player) && !player.IsIdle) Visit(player);
        PlanVisit(player);
    });

    void Visit(Player player)
    {
        var friends = Friends.Of(player).ToList();
        var friend = friends.Where(friend => friend.IsComputer).OrderBy(_ => Random.Next()).FirstOrDefault();
        var phrases = Phrases.Of(player.Language);
        switch (Random.Next(6))
        {
            case 0 when friends.Count < ManyFriends && Requests.Waiting(player) < MostRequests: AskForFriendship(Anybody, player); break;
            case 1 when friend != null: Server.Get<ChipGifts>().CollectAndSend(friend, player); break;
            case 2 when friend != null && Server.Get<Letters>().IsQuiet(player, friend):
                Server.Get<Letters>().Send(friend, player, Random.Pick(phrases.Greetings));
                break;
            case 3 when player.Room == null: Invite(friend ?? Anybody, player); break;
            case 4 when MateOf(player) is { } mate:
                if (Random.Next(2) == 0) TeamChat.Ask(mate);
                else TeamChat.Say(mate, FreshLine(phrases.Team));
                break;
            case 5: Server.Get<Visitors>().Add(player, Anybody); break;
        }
    }

    void AskForFriendship(Player computer, Player player)
    {
        if (!Requests.HasRefused(player, computer)) Requests.Ask(computer, player);
    }

    void Invite(Player computer, Player player)
    {
        const int smallPart = 50;
        var bet = TableGroup.Bets.LastOrDefault(bet => bet <= player.Profile.Chips / smallPart);
        if (bet == 0 || computer.Room != null || computer.Profile.Chips < bet) return;
        var kind = Friends.Of(player).Contains(computer) && Random.Next(2) == 0 ? ROOM_TYPE.PRIVATE : ROOM_TYPE.PUBLIC;
        Server.Get<Challenges>().Invite(computer, player, Random.Pick(games), bet, kind);
    }

    /// <summary>A computer player of the team, for somebody who is the only person there. Several talk to each other.</summary>
    Player? MateOf(Player player) =>
        Teams.MatesOf(player).ToList() is [_, ..] mates && mates.TrueForAll(mate => mate.IsComputer) ? Random.Pick(mates) : null;
}
