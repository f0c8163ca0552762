using System.Text.RegularExpressions;
using Tarvo.LocalServer;
using Tarvo.LocalServer.Economy;
using Tarvo.LocalServer.Economy.MiniGames;
using Tarvo.LocalServer.Lobby;
using Tarvo.LocalServer.Social;
using Tarvo.LocalServer.Tables;
using Tarvo.LocalServer.Teams;
using Tarvo.Protocol;
using static Tarvo.Protocol.Names.ServerGameCmds;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Tests.LocalServer;

public sealed class LobbyTests : IDisposable
{
    readonly TempFolder folder = new();
    ServerWorld world = new();

    public void Dispose()
    {
        world.Dispose();
        folder.Dispose();
    }

    /// <summary>Starts a server on what the last one has left in the folder, perhaps with other numbers.</summary>
    void Restart(string numbers = null, DateTimeOffset? start = null)
    {
        var options = new ServerOptions { DataFile = folder.File("server.db"), EconomyFile = folder.File("economy.json") };
        if (numbers != null) File.WriteAllText(options.EconomyFile, numbers);
        world.Dispose();
        world = new(options: options, start: start);
    }

    [Fact]
    public void A_restarted_server_knows_everything_again()
    {
        Restart();
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        int a = ada.Player.Id, e = eve.Player.Id;
        ada.Befriend(eve);
        eve.Ask(SEND_BUDDY_MESSAGE, new SFSObject().PutInt("receiver", a).PutText("message", "Selam"));
        eve.Ask(SEND_CHIP, new SFSObject().PutInt("tid", a));
        eve.Ask(GET_USER_PROFILE, new SFSObject().PutInt("dbId", a));
        world.SignIn("can").Ask(FRIEND_REQUEST, new SFSObject().PutInt("receiverDbId", a));
        ada.Ask(TEAM_CREATE_REQUEST, new SFSObject().PutText("n", "Turna"));
        ada.Ask(TEAM_MESSAGE_REQUEST, new SFSObject().PutText("m", "Kimse yok mu?"));
        ada.Ask(TEAM_CREATE_AID_REQUEST);
        ada.Ask(EXCHANGE_PRODUCT, new SFSObject().PutInt("type", (int)PRODUCT_TYPES.AVATAR).PutInt("id", 30).PutInt("index", 0));
        ada.Ask(START_KNOCKOUT, new SFSObject().PutInt("betAmountIndex", 1));
        ada.Ask(MAKE_FOOTBALL_BET, new SFSObject().PutInt("configIndex", 1).PutInt("matchId", Matches(ada)[^1]).PutInt("betType", 1));
        ada.Ask(BLOCK_USER, new SFSObject().PutInt("dbId", 1001).PutInt("blockType", (int)BLOCK_STATUS.MUTE));
        ada.Ask(SET_USER_SETTINGS, new SFSObject().PutTexts("settingName", ["showChat"]).PutBools("setting", [false]));
        var (lobby, matches) = (Lobby(world.SignIn("ada")), Matches(ada));

        Restart();
        ada = world.SignIn("ada");
        Assert.Equal(lobby, Lobby(ada));
        Assert.Equal(matches, Matches(ada));
        var letters = ada.Ask(GET_BUDDY_MESSAGES, new SFSObject().PutInt("userDbId", e), SET_BUDDY_MESSAGES).Array("messages");
        Assert.Equal("Selam", letters[0].AsObject.Text("message"));
        Assert.Equal("Kimse yok mu?", ada.Ask(TEAM_LOAD_CHAT_REQUEST, null, TEAM_LOAD_CHAT_RESPONSE).Array("m")[0].AsObject.Text("m"));

        static int[] Matches(Visitor visitor) =>
            [.. visitor.Ask(GET_FOOTBALL_BETS_CONFIG).Array("footballBets").Objects.Select(match => match.Int("id"))];

        static string Lobby(Visitor visitor)
        {
            var variables = visitor.Client.MySelf.Variables.Select(variable => $"{variable.Name} {variable.Value.Boxed}");
            var told = string.Join('\n', [.. variables, visitor.Last(SET_ACCOUNT_DATA), visitor.Last(SET_NOTIFICATIONS)]);
            // Times differ, and with them most numbers.
            return Regex.Replace(told, @"\d{5,}", "#");
        }
    }

    [Theory]
    [InlineData("Elmaslarımla ne alırım?", "elmas")]
    [InlineData("Ses çok açık", "müzik")]
    [InlineData("ses!", "müzik")]
    [InlineData("3.5.8", "358")]
    [InlineData("Kopara kopara oynadık!", "?")] // holds "para", money
    [InlineData("Bir dileğim var", "?")] // begins like "dil", the language
    public void TarvoBot_knows_a_topic_by_the_beginning_of_a_word(string question, string alike)
    {
        var ada = world.SignIn();

        Assert.Equal(AnswerTo(alike), AnswerTo(question));

        string? AnswerTo(string text)
        {
            ada.Ask(SEND_BUDDY_MESSAGE, new SFSObject().PutInt("receiver", ChatBot.Id).PutText("message", text));
            world.Step(5);
            return ada.Last(SEND_BUDDY_MESSAGE)?.Text("message");
        }
    }

    [Fact]
    public void Who_becomes_a_friend_through_the_linked_network_has_no_request_left_to_answer()
    {
        world.Dispose();
        world = new(options: PlatformSteps.TestNetworkServer);
        var (ada, eve) = (world.Connect("ada"), world.Connect("eve"));
        ada.SignIn(accountType: (int)LOGIN_TYPES.FACEBOOK, accessToken: "local:1");
        eve.SignIn(accountType: (int)LOGIN_TYPES.FACEBOOK, accessToken: "local:2");
        eve.Ask(FRIEND_REQUEST, new SFSObject().PutInt("receiverDbId", ada.Player.Id));

        ada.Ask(UPDATE_FB_BUDDIES);

        Assert.Single(ada.Client.BuddyManager.BuddyList);
        Assert.Equal(0, world.Server.Get<FriendRequests>().Waiting(ada.Player));
    }

    [Fact]
    public void Computer_players_answer_and_come_up_to_a_player_by_themselves()
    {
        var ada = world.SignIn();
        var computer = world.Server.Players.Computers.First();
        ada.Ask(SUB_INFORMER_RESPONSE, new SFSObject().PutInt("ch", (int)InformerChannels.GLOBAL_CHAT));
        Assert.NotEqual("", ada.Last(INFORMER_RESPONSE).Array("p").Objects.First().Text("m"));

        // Some are not in the mood.
        var request = new SFSObject().PutInt("receiverDbId", computer.Id);
        for (var tries = 0; tries < 100 && ada.Client.BuddyManager.BuddyList.Count == 0; tries++)
        {
            ada.Ask(FRIEND_REQUEST, request);
            world.Step(10);
        }
        ada.Ask(SEND_BUDDY_MESSAGE, new SFSObject().PutInt("receiver", computer.Id).PutText("message", "Selam!"));
        world.Until(() => ada.Last(SEND_BUDDY_MESSAGE)?.Int("sender") == computer.Id, [ada]);
        ada.Ask(TEAM_JOIN_REQUEST);
        ada.Ask(TEAM_CREATE_AID_REQUEST);
        Assert.Equal(0, ada.Last(TEAM_CREATE_AID_RESPONSE).Int("r"));

        // Within some hours everybody has come for each of the reasons, but not to a newcomer.
        world.Server.Get<Popups>().Only = [];
        world.Until(() => IsThere() && ada.Last(RECEIVE_CHALLENGE) != null
            && Came(NOTIFICATION_TYPES.PROFILE_VIEW) && Came(NOTIFICATION_TYPES.FRIEND_REQUEST)
            && Got(REWARD_CLAIM_TYPES.SEND_CHIP) && Got(REWARD_CLAIM_TYPES.TEAM_AID), [ada], step: 30);

        // That challenge may have run out meanwhile.
        var heard = ada.Heard.Count;
        world.Until(() => IsThere() && ada.Heard.Skip(heard).Any(e => Equals(e["cmd"], RECEIVE_CHALLENGE)), [ada], step: 5);
        var challenge = ada.Last(RECEIVE_CHALLENGE);
        ada.Ask(ACCEPT_CHALLENGE, new SFSObject().PutInt("gameRoomId", 0).PutInt("challengerDbId", challenge.Int("challengerDbId")));
        Assert.Contains(ada.Client.LastJoinedRoom.Users, user => user.Name == $"{challenge.Int("challengerDbId")}");

        bool IsThere()
        {
            ada.Ask(EMPTY_REQUEST);
            return true;
        }

        bool Came(NOTIFICATION_TYPES notification) =>
            ada.Heard.Any(e => Equals(e["cmd"], ADD_NOTIFICATION) && e.Get<SFSObject>("params").Int("type") == (int)notification);
        bool Got(REWARD_CLAIM_TYPES reward) => RewardKinds(ada).Contains(reward);
    }

    [Fact]
    public void No_computer_player_asks_again_for_a_friendship_that_was_declined_or_ended()
    {
        var ada = world.SignIn();
        world.Server.Get<Popups>().Only = [];
        var requests = world.Server.Get<FriendRequests>();
        foreach (var (index, computer) in world.Server.Players.Computers.Index().ToList())
        {
            requests.Ask(computer, ada.Player);
            requests.Answer(ada.Player, requests.Find(computer, ada.Player), isAccepted: index % 2 == 0);
            ada.Ask(REMOVE_FRIEND, new SFSObject().PutInts("dbIds", [computer.Id]));
        }

        for (var minute = 0; minute < 24 * 60; minute++)
        {
            ada.Ask(EMPTY_REQUEST);
            world.Step(60);
        }
        Assert.Equal(0, requests.Waiting(ada.Player));
    }

    [Theory]
    [InlineData(5, JOIN_TEAM_RESULT.REQUIRED_LEVEL_FAIL)]
    [InlineData(1, JOIN_TEAM_RESULT.SUCCESS)]
    public void The_least_level_of_all_teams_holds_for_joining_one(int leastLevel, JOIN_TEAM_RESULT result)
    {
        var teams = world.Server.Get<TeamRegister>();
        teams.Change(numbers => numbers with { LeastLevel = leastLevel });

        Assert.Equal((int)result,
            world.SignIn().Ask(TEAM_JOIN_REQUEST, new SFSObject().PutInt("t", teams.All[0].Id), TEAM_JOIN_RESPONSE).Int("r"));
        // The same for whoever takes any team.
        Assert.Equal((int)result, world.SignIn("eve").Ask(TEAM_JOIN_REQUEST, new SFSObject().PutInt("t", 0), TEAM_JOIN_RESPONSE).Int("r"));
    }

    [Theory]
    [InlineData("ada")]
    [InlineData("eve")]
    public void Who_accepts_a_friend_while_one_of_both_has_a_full_list_is_told_and_can_accept_again(string popular)
    {
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        var full = popular == "ada" ? ada.Player : eve.Player;
        eve.Ask(FRIEND_REQUEST, new SFSObject().PutInt("receiverDbId", ada.Player.Id));
        var accept = new SFSObject().PutInts("ids", [ada.Last(ADD_NOTIFICATION).Int("id")]).PutInt("result", 1);
        var friends = world.Server.Players.Company(150);
        foreach (var friend in friends) world.Server.Get<Buddies>().Add(full, friend);

        ada.Ask(SET_BUDDY_REQUEST_RESULT, accept);
        Assert.Contains(eve.Player.Profile.Name, ada.Last(ADD_NEWS_FEED).Text("message"));
        Assert.Equal(accept.Ints("ids")[0], ada.Last(ADD_NOTIFICATION).Int("id"));

        world.Server.Get<Buddies>().Remove(full, friends[0]);
        ada.Ask(SET_BUDDY_REQUEST_RESULT, accept);
        Assert.Contains(eve.Client.BuddyManager.BuddyList, buddy => buddy.Name == ada.Client.MySelf.Name);
    }

    [Fact]
    public void News_are_in_the_language_of_the_moment()
    {
        var ada = world.SignIn();
        world.Server.Operator.Run($"gift {ada.Player.Id} 5");
        world.Step();
        Assert.Equal("Sana bir hediyemiz var", ada.Last(ADD_NEWS_FEED).Text("subject"));

        ada.Ask(SET_LANGUAGE, new SFSObject().PutText("languageCode", "english"));

        var news = ada.Last(SET_NOTIFICATIONS).Array("announcements2").Objects;
        Assert.Contains(news, item => item.Text("subject") == "A gift for you");
    }

    [Fact]
    public void A_deleted_account_makes_no_friends_and_keeps_no_seat()
    {
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        eve.Ask(GET_USER_PROFILE, new SFSObject().PutInt("dbId", ada.Player.Id));
        eve.Ask(FRIEND_REQUEST, new SFSObject().PutInt("receiverDbId", ada.Player.Id));
        eve.SitDown("public_1_100");
        world.Until(() => eve.Player.Room is { IsPlaying: true }, []);
        var (id, request) = (eve.Player.Id, ada.Last(ADD_NOTIFICATION).Int("id"));

        eve.Ask(DELETE_USER, new SFSObject().PutText("r", "10000"));

        Assert.Empty(world.Server.Rooms);
        ada.Ask(SET_BUDDY_REQUEST_RESULT, new SFSObject().PutInts("ids", [request]).PutInt("result", 1));
        Assert.Empty(ada.Client.BuddyManager.BuddyList);
        Assert.Equal(0, ada.Ask(GET_USER_PROFILE_VIEWERS).Array("profileViewedList").Size);
        var profile = ada.Ask(GET_USER_PROFILE, new SFSObject().PutInt("dbId", id), SET_USER_PROFILE);
        Assert.Equal((int)USER_PROFILE_RESPONSE_STATUS.NOT_EXIST, profile.Int("status"));
    }

    [Fact]
    public void Who_has_been_away_since_before_a_restart_leads_the_rankings_and_forgets_deleted_accounts()
    {
        Restart("""{ "Codes": { "gamesFirst": 0 } }""");
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        var id = ada.Player.Id;
        ada.Player.Earn(chips: 1_000_000_000);
        world.Server.Get<Leaderboards>().Won(ada.Player, LEADERBOARD_TYPES.DAILY, 1_000_000_000);
        eve.Ask(GENERIC_REDEEM_CODE, new SFSObject().PutText("code", Codes.CodeOf(ada.Player)));
        world.Server.Get<News>().Post(ada.Player, "letIn", new(), about: eve.Player);
        var name = eve.Player.Profile.Name;
        Assert.All(Told(), text => Assert.Contains(name, text));

        Restart();
        eve = world.SignIn("eve");
        Assert.All([LEADERBOARD_TYPES.RICHY, LEADERBOARD_TYPES.DAILY], board => Assert.Equal(id, eve.Ask(
            GET_LEADER_BOARD, new SFSObject().PutInt("type", (int)board), SET_LEADER_BOARD).Array("people")[0].AsObject.Int("dbId")));
        eve.Ask(DELETE_USER, new SFSObject().PutText("r", "10000"));
        Assert.All(Told(), text => Assert.DoesNotContain(name, text));

        string[] Told()
        {
            ada = world.SignIn("ada");
            return [$"{ada.Last(SET_NOTIFICATIONS)}", string.Join(' ', ada.Rewards)];
        }
    }

    [Fact]
    public void An_invitation_ends_with_its_team()
    {
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        eve.Ask(TEAM_CREATE_REQUEST, new SFSObject().PutText("n", "Turna"));
        eve.Ask(TEAM_INVITE_REQUEST, new SFSObject().PutInt("i", ada.Player.Id));
        Assert.Equal(1, world.SignIn("ada").Last(SET_NOTIFICATIONS).Int("ic"));

        eve.Ask(TEAM_LEAVE_REQUEST);

        Assert.Equal(0, world.SignIn("ada").Last(SET_NOTIFICATIONS).Int("ic"));
    }

    static IEnumerable<REWARD_CLAIM_TYPES> RewardKinds(Visitor visitor) =>
        visitor.Rewards.Select(reward => (REWARD_CLAIM_TYPES)reward.Int("type2"));

    [Fact]
    public void A_game_of_a_tournament_counts_and_leads_back_to_the_map()
    {
        var ada = world.SignIn();
        ada.BuyTicket();
        for (var game = 1; game <= 3; game++)
        {
            ada.Ask(JOIN_KNOCKOUT_QUEUE);
            world.Until(() => ada.Client.LastJoinedRoom != null, [ada]);
            Assert.Equal(2, ada.Client.LastJoinedRoom.Variable("roomType").Value.AsInt);
            world.Until(() => ada.Client.LastJoinedRoom == null, [ada]);

            var ticket = ada.Client.MySelf.Variable("knockout").Value.AsObject;
            Assert.Equal(game, ticket.Int("knockout_index") + 3 - ticket.Int("health_count"));
        }
        Assert.Equal("roomGroupSubscribe", ada.Heard[^1].Type);
        Assert.Equal(499_000, ada.Player.Profile.Chips); // only the ticket was paid
    }

    [Theory]
    [InlineData(true, 1, 3)]
    [InlineData(false, 0, 2)]
    public void Whom_all_opponents_leave_alone_in_a_tournament_still_has_to_win(bool hasGoodCards, int stage, int lives)
    {
        Visitor[] friends = [.. new[] { "ada", "eve", "can", "gül" }.Select(world.SignIn)];
        var ada = friends[0];
        world.Server.Get<GameTables>().Dealer = new CardSteps.StackedDeck(
            () => hasGoodCards ? ada.Client.MySelf.PlayerId : ada.Client.MySelf.PlayerId % 4 + 1, trumpBonus: 13);
        foreach (var friend in friends) friend.BuyTicket();
        foreach (var friend in friends) friend.Ask(JOIN_KNOCKOUT_QUEUE);
        world.Until(() => ada.Last(AVAILABLE_MOVES) != null || ada.Last(TURN_START) != null, []);
        Assert.Equal(4, ada.Player.Room!.Players.Count(player => !player.IsComputer));

        foreach (var friend in friends[1..]) friend.Ask(CUSTOM_LEAVE_ROOM, new SFSObject().PutBool("isPlaying", true));
        world.Until(() => ada.Last(FINISH_GAME) != null, [ada]);

        var ticket = ada.Client.MySelf.Variable("knockout").Value.AsObject;
        Assert.Equal((stage, lives), (ticket.Int("knockout_index"), ticket.Int("health_count")));
        var results = ada.Last(FINISH_GAME).Array("scores").Objects.ToLookup(
            side => side.Int("playerId") == ada.Client.MySelf.PlayerId, side => (KNOCKOUT_RESULT)side.Int("knockoutState"));
        Assert.Equal([hasGoodCards ? KNOCKOUT_RESULT.WINNER : KNOCKOUT_RESULT.REPLAY], results[true]);
        Assert.All(results[false], result => Assert.Equal(KNOCKOUT_RESULT.EMPTY, result));
    }

    [Fact]
    public void Who_has_opponents_in_a_tournament_cannot_leave_the_queue_any_more()
    {
        var ada = world.SignIn();
        ada.BuyTicket();
        ada.Ask(JOIN_KNOCKOUT_QUEUE);
        Assert.True(ada.Ask(LEAVE_KNOCKOUT_QUEUE).Bool("isSuccess"));

        ada.Ask(JOIN_KNOCKOUT_QUEUE);
        world.Until(() => ada.Last(KNOCKOUT_MATCHED) != null, []);

        Assert.False(ada.Ask(LEAVE_KNOCKOUT_QUEUE).Bool("isSuccess"));
    }

    [Fact]
    public void Who_is_cut_off_on_the_way_to_a_tournament_s_table_is_not_taken_there_from_the_lobby()
    {
        var ada = world.SignIn();
        ada.BuyTicket();
        ada.Ask(JOIN_KNOCKOUT_QUEUE);
        world.Until(() => ada.Last(KNOCKOUT_MATCHED) != null, []);

        ada.Quit();
        ada = world.SignIn();
        world.Wait(5);

        Assert.Null(ada.Player.Room);
    }

    [Fact]
    public void However_many_want_to_play_a_tournament_nobody_waits_for_the_tables_of_others()
    {
        var players = Enumerable.Range(0, 21).Select(number => world.SignIn($"player {number}")).ToList();
        foreach (var player in players)
        {
            player.BuyTicket();
            player.Ask(JOIN_KNOCKOUT_QUEUE);
        }

        for (var seconds = 0; seconds < 9; seconds++) world.Step(1);

        Assert.All(players, player => Assert.NotNull(player.Last(KNOCKOUT_MATCHED)));
        world.Until(() => players.TrueForAll(player => player.Last(DEAL_CARDS) != null), []);
    }

    [Fact]
    public void Players_who_have_won_the_same_share_the_place_and_the_prize_that_the_ranking_shows()
    {
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        foreach (var winner in new[] { ada.Player, eve.Player })
            world.Server.Get<Leaderboards>().Won(winner, LEADERBOARD_TYPES.DAILY, 1_000_000_000);

        var ranking = ada.Ask(GET_LEADER_BOARD, new SFSObject().PutInt("type", 0).PutInt("pageSize", 2), SET_LEADER_BOARD);
        Assert.Equal([1, 1], ranking.Array("people").Objects.Select(row => row.Int("rank")));
        foreach (var player in new[] { ada.Player, eve.Player })
        {
            var profile = ada.Ask(GET_USER_PROFILE, new SFSObject().PutInt("dbId", player.Id), SET_USER_PROFILE);
            Assert.Equal(1, profile.Long("dailyRank"));
        }

        world.Step(86_402);
        world.Step();
        var shown = ranking.Array("rewards").Objects.First().Object("reward").Long("value2");
        foreach (var visitor in new[] { ada, eve })
        {
            var prize = visitor.Rewards.Single(reward => reward.Int("type2") == (int)REWARD_CLAIM_TYPES.LEADERBOARD);
            Assert.Equal(shown, prize.Array("rewards").Objects.Single().Long("value2"));
        }
    }

    [Theory]
    [InlineData(QUICK_PLAY, "public_1_500", 1)]
    [InlineData(CREATE_DYNAMIC_PRIVATE_GAME, "private_1_500", 0)]
    public void Only_wins_at_public_tables_count_for_the_rankings(string way, string group, int rank)
    {
        Restart("""{ "Leaderboards": { "computerGain": 0 } }""");
        var ada = world.SignIn();
        world.Server.Get<GameTables>().Dealer = new CardSteps.StackedDeck(() => ada.Client.MySelf.PlayerId, trumpBonus: 13);
        ada.Ask(way, new SFSObject().PutText("groupId", group));
        world.Until(() => ada.Player.Room!.Players.Count == 4, []);
        ada.Ask(START_GAME_REQUEST);
        world.Until(() => ada.Client.MySelf.Variable("game_won").Value.AsInt > 0, [ada]);

        foreach (var board in new[] { LEADERBOARD_TYPES.DAILY, LEADERBOARD_TYPES.WEEKLY })
        {
            var ranking = ada.Ask(GET_LEADER_BOARD, new SFSObject().PutInt("type", (int)board), SET_LEADER_BOARD);
            Assert.Equal(rank, ranking.Object("my").Int("rank"));
        }
    }

    [Theory]
    [InlineData(8)]
    [InlineData(40)]
    public void Whoever_wins_at_the_tables_is_rewarded_when_the_day_and_the_week_are_over(int daysAway)
    {
        Restart("""
            {
                "Leaderboards": { "computerGain": 0, "prizes": { "SPECIAL": [] } },
                "TeamEvents": { "computerCups": 0, "leastContributors": 1 }
            }
            """, World.Noon);
        WinsFor("Kartal", "eve").Quit();
        var ada = WinsFor("Turna", "ada");
        Assert.Equal(1, ada.Ask(GET_LEADER_BOARD, new SFSObject().PutInt("type", 0), SET_LEADER_BOARD).Object("my").Int("rank"));
        var medalBefore = Medal(ada);

        ada.Quit();
        world.Step(daysAway * 86_400);
        ada = world.SignIn("ada");

        REWARD_CLAIM_TYPES[] prizes =
        [
            REWARD_CLAIM_TYPES.LEADERBOARD, REWARD_CLAIM_TYPES.LEADERBOARD, // of the day and of the week
            REWARD_CLAIM_TYPES.TEAM_BATTLE, REWARD_CLAIM_TYPES.TEAM_CHEST,
        ];
        Assert.Equal(prizes, RewardKinds(ada).Where(prizes.Contains).Order());
        Assert.Equal((-1, Badges.Medal(1), Badges.Medal(1)), (medalBefore, Medal(ada), Medal(world.SignIn("eve"))));

        Visitor WinsFor(string team, string name)
        {
            var winner = world.SignIn(name);
            winner.Ask(TEAM_CREATE_REQUEST, new SFSObject().PutText("n", team));
            world.Server.Get<GameTables>().Dealer = new CardSteps.StackedDeck(() => winner.Client.MySelf.PlayerId, trumpBonus: 5);
            winner.SitDown("public_5_500");
            world.Until(() => winner.Client.MySelf.Variable("game_won").Value.AsInt > 0, [winner]);
            return winner;
        }

        static int Medal(Visitor visitor) => visitor.Client.MySelf.Variable("t").Value.AsObject.Int("b");
    }

    [Fact]
    public void The_medals_of_last_week_stay_where_they_are_when_members_move_and_the_server_restarts()
    {
        Restart("""{ "TeamRegister": { "computersInTeam": 2 } }""", World.Noon); // the others are free to join
        var ada = world.SignIn();
        ada.Ask(TEAM_CREATE_REQUEST, new SFSObject().PutText("n", "Turna"));
        var medals = Medals();
        foreach (var computer in world.Server.Players.Computers) world.Server.Get<TeamRegister>().Invite(ada.Player, computer);
        world.Wait(10);

        Restart(start: World.Noon);

        Assert.Equal(medals, Medals());

        int[] Medals() => [.. world.Server.Get<TeamRegister>().All.Select(world.Server.Get<TeamEvents>().BadgeOf)];
    }

    [Fact]
    public void After_a_restart_the_team_still_helps_and_a_mute_still_ends()
    {
        Restart();
        var ada = world.SignIn();
        ada.Ask(TEAM_JOIN_REQUEST, new SFSObject().PutInt("t", world.Server.Get<TeamRegister>().All.First(team => !team.IsPrivate).Id));
        ada.Ask(TEAM_CREATE_AID_REQUEST);
        world.Server.Operator.Mute(ada.Player, TimeSpan.FromMinutes(5));
        world.Step();

        Restart();
        world.Step(60);
        ada = world.SignIn();
        world.Until(() => Muted() == 0, []);
        world.Until(() => RewardKinds(ada).Contains(REWARD_CLAIM_TYPES.TEAM_AID), []);

        double Muted() => ada.Client.MySelf.Variable("muted").Value.AsDouble;
    }

    [Fact]
    public void A_friend_who_collects_chips_among_the_rewards_can_be_sent_some_again_also_after_a_restart()
    {
        Restart();
        world.SignIn("ada").Befriend(world.SignIn("eve"));
        world.SignIn("ada").Ask(SEND_CHIP, new SFSObject().PutInt("tid", world.SignIn("eve").Player.Id));
        Restart();
        world.Step(60);
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        Assert.Equal(SEND_CHIP_STATES.TIME_INTERVAL, StateOfEve());

        world.Step(20 * 3600);
        world.Step();
        Assert.Equal(SEND_CHIP_STATES.WAIT_FRIEND, StateOfEve());

        eve.Ask(CLAIM_REWARD, new SFSObject().PutInts("rewardIds", [.. eve.Rewards.Select(reward => reward.Int("id"))]));
        Assert.Equal(SEND_CHIP_STATES.AVAILABLE, StateOfEve());

        SEND_CHIP_STATES StateOfEve() => (SEND_CHIP_STATES)ada.Client.MySelf.Variable("scu").Value.AsObject.Array("scu").Objects
            .Single(friend => friend.Int("i") == eve.Player.Id).Int("s");
    }

    [Fact]
    public void Whoever_comes_back_later_gets_the_place_of_that_time()
    {
        var boards = world.Server.Get<Leaderboards>();
        boards.Change(numbers => numbers with { ComputerGain = 0 });
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        boards.Won(ada.Player, LEADERBOARD_TYPES.WEEKLY, 1);
        ada.Quit();
        for (var week = 0; week < 4; week++)
        {
            boards.Won(eve.Player, LEADERBOARD_TYPES.WEEKLY, 1000);
            world.Step(7 * 86_400);
        }

        var prize = Assert.Single(world.SignIn("ada").Rewards, reward => reward.Int("type2") == (int)REWARD_CLAIM_TYPES.LEADERBOARD);
        Assert.Equal(2, prize.Object("details").Int("place"));
    }

    [Fact]
    public void A_winner_is_ranked_by_the_whole_prize_also_when_somebody_has_left_the_table()
    {
        Visitor ada;
        for (var seed = 1; ; seed++)
        {
            world.Dispose();
            world = new(seed);
            (ada, var eve) = (world.SignIn("ada"), world.SignIn("eve"));
            ada.SitDown("public_5_500");
            eve.SitDown("public_5_500");
            world.Until(() => eve.Last(DEAL_CARDS) != null, [ada, eve]);
            eve.Ask(CUSTOM_LEAVE_ROOM, new SFSObject().PutBool("isPlaying", true));
            world.Until(() => ada.Last(FINISH_GAME) != null, [ada]);
            if (ada.Player.Profile.Chips > 500_000) break;
        }

        var own = ada.Ask(GET_LEADER_BOARD, new SFSObject().PutInt("type", 0), SET_LEADER_BOARD).Object("my");
        Assert.Equal(ada.Player.Profile.Chips - 500_000, own.Long("chip"));
    }

    [Fact]
    public void A_tip_that_won_while_the_computer_slept_counts_for_the_day_of_the_match()
    {
        Restart("""{ "Football": { "troubled": 0 } }""");
        world.Server.Get<Football>().Change(numbers => numbers with { HouseEdge = -2 }); // each outcome pays more than all bets cost
        var ada = world.SignIn();
        var match = ada.Ask(GET_FOOTBALL_BETS_CONFIG).Array("footballBets").Objects.Last();
        for (var outcome = 0; outcome < 3; outcome++)
        {
            ada.Ask(MAKE_FOOTBALL_BET,
                new SFSObject().PutInt("configIndex", 1).PutInt("matchId", match.Int("id")).PutInt("betType", outcome));
        }

        world.Server.CatchUp(DateTimeOffset.FromUnixTimeMilliseconds(match.Long("matchStartDate")).AddDays(1).AddMinutes(10)); // a day after its end

        var ranking = world.SignIn().Ask(
            GET_LEADER_BOARD, new SFSObject().PutInt("type", (int)LEADERBOARD_TYPES.FOOTBALL_BETS_YESTERDAY), SET_LEADER_BOARD);
        Assert.InRange(ranking.Object("my").Long("chip"), 500, long.MaxValue);
    }

    [Fact]
    public void A_horse_race_takes_bets_and_pays_the_winners()
    {
        var ada = world.SignIn();
        ada.Ask(HORSE_RACE_JOIN_ROOM, new SFSObject().PutInt("i", 1));
        Assert.True(ada.Last(HORSE_RACE_SYNC).Bool("isBetsOpen"));
        var odds = ada.Last(HORSE_RACE_SYNC).Floats("horseOdds");
        Assert.Equal(8, odds.Length);

        for (var horse = 1; horse <= 8; horse++) Bet(horse);
        Assert.Equal(499_200, ada.Player.Profile.Chips);
        world.Until(() => ada.Last(HORSE_RACE_STARTING) != null, [ada]);

        var race = ada.Last(HORSE_RACE_STARTING);
        var winner = race.Int("winnerHorseId");
        var paths = race.Array("runPath").Select(path => path.Copy<float>(SFSType.Floats)).ToList();
        Assert.Equal(winner, paths.FindIndex(path => path[^1] == paths.Max(other => other[^1])) + 1);
        Assert.Equal((int)HORSERACE_RESULTCODE.BETS_CLOSED, Bet(1).Int("resultCode"));
        Assert.Equal(499_200, ada.Player.Profile.Chips);
        world.Wait(10); // the race
        Assert.Equal(499_200 + (long)(100 * (decimal)odds[winner - 1]), ada.Player.Profile.Chips);

        SFSObject? Bet(int horse) => ada.Ask(
            HORSE_RACE_MAKE_BET, new SFSObject().PutInt("betAmountIndex", 0).PutInt("horseId", horse), room: ada.Client.LastJoinedRoom);
    }

    [Theory]
    [InlineData(1800)]
    [InlineData(100)]
    public void Whoever_comes_back_to_the_chat_of_everybody_finds_that_it_has_gone_on(double secondsAway)
    {
        var channel = new SFSObject().PutInt("ch", (int)InformerChannels.GLOBAL_CHAT);
        var ada = world.SignIn();
        ada.Ask(SUB_INFORMER_RESPONSE, channel);
        ada.Ask(UNSUB_INFORMER_RESPONSE, channel);
        world.Step(secondsAway);

        ada.Ask(SUB_INFORMER_RESPONSE, channel);

        var times = ada.Last(INFORMER_RESPONSE).Array("p").Objects.Select(line => line.Long("d")).ToList();
        Assert.Equal(times.Order(), times);
        Assert.InRange(world.Server.Clock.EpochMs - times[^1], 0, 60_000);
    }

    [Fact]
    public void In_the_chat_of_everybody_a_second_line_has_to_wait_or_costs_a_megaphone()
    {
        var ada = world.SignIn();
        ada.Ask(SUB_INFORMER_RESPONSE, new SFSObject().PutInt("ch", (int)InformerChannels.GLOBAL_CHAT));
        var heard = ada.Heard.Count;

        for (var line = 0; line < 8; line++) ada.Ask(SEND_GLOBAL_MESSAGE, new SFSObject().PutText("m", $"{line}").PutBool("t", line > 1));

        var lines = ada.Heard.Skip(heard).Where(e => Equals(e["cmd"], INFORMER_RESPONSE))
            .Select(e => e.Get<SFSObject>("params").Array("p")[0].AsObject.Text("m"));
        Assert.Equal(["0", "2", "3", "4"], lines); // a newcomer has three
    }
}
