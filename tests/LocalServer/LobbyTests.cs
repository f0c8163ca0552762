using System.Text.RegularExpressions;
using Tarvo.LocalServer;
using Tarvo.LocalServer.Lobby;
using Tarvo.LocalServer.Social;
using Tarvo.LocalServer.Tables;
using Tarvo.LocalServer.Teams;
using Tarvo.Protocol;

namespace Tarvo.Tests.LocalServer;

public sealed class LobbyTests : IDisposable
{
    ServerWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_restarted_server_knows_everything_again()
    {
        using var folder = new TempFolder();
        var options = new ServerOptions { DataFile = folder.File("server.db") };
        world.Dispose();
        world = new(options: options);
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        int a = ada.Player.Id, e = eve.Player.Id;
        ada.Befriend(eve);
        eve.Ask("buddymessage", new SFSObject().PutInt("receiver", a).PutText("message", "Selam"));
        eve.Ask("sendchip", new SFSObject().PutInt("tid", a));
        eve.Ask("getuserprofile", new SFSObject().PutInt("dbId", a));
        world.SignIn("can").Ask("sendfriendrequest", new SFSObject().PutInt("receiverDbId", a));
        ada.Ask("ctc", new SFSObject().PutText("n", "Turna"));
        ada.Ask("stm", new SFSObject().PutText("m", "Kimse yok mu?"));
        ada.Ask("ctca");
        ada.Ask("exchange_product", new SFSObject().PutInt("type", 19).PutInt("id", 30).PutInt("index", 0));
        ada.Ask("start_knockout", new SFSObject().PutInt("betAmountIndex", 1));
        ada.Ask("make_football_bet", new SFSObject().PutInt("configIndex", 1).PutInt("matchId", Matches(ada)[0]).PutInt("betType", 1));
        ada.Ask("blockuser", new SFSObject().PutInt("dbId", 1001).PutInt("blockType", 1));
        ada.Ask("setusersettings", new SFSObject().PutTexts("settingName", ["showChat"]).PutBools("setting", [false]));
        var (lobby, matches) = (Lobby(world.SignIn("ada")), Matches(ada));

        world.Dispose();
        world = new(options: options);
        ada = world.SignIn("ada");
        Assert.Equal(lobby, Lobby(ada));
        Assert.Equal(matches, Matches(ada));
        var letters = ada.Ask("getmessages", new SFSObject().PutInt("userDbId", e), "setmessages").Array("messages");
        Assert.Equal("Selam", letters[0].AsObject.Text("message"));
        Assert.Equal("Kimse yok mu?", ada.Ask("ctlc", null, "stlc").Array("m")[0].AsObject.Text("m"));
        world.Dispose();

        static int[] Matches(Visitor visitor) =>
            [.. visitor.Ask("get_football_matches").Array("footballBets").Objects.Select(match => match.Int("id"))];

        static string Lobby(Visitor visitor)
        {
            var variables = visitor.Client.MySelf.Variables.Select(variable => $"{variable.Name} {variable.Value.Boxed}");
            var told = string.Join('\n', [.. variables, visitor.Last("setaccountdata"), visitor.Last("setnotifications")]);
            // Times differ, and with them most numbers.
            return Regex.Replace(told, @"\d{5,}", "#");
        }
    }

    [Fact]
    public void Computer_players_answer_and_come_up_to_a_player_by_themselves()
    {
        var ada = world.SignIn();
        var computer = world.Server.Players.Computers.First();
        ada.Ask("si", new SFSObject().PutInt("ch", 1));
        Assert.NotEqual("", ada.Last("ir").Array("p").Objects.First().Text("m"));

        // Some are not in the mood.
        var request = new SFSObject().PutInt("receiverDbId", computer.Id);
        for (var tries = 0; tries < 100 && ada.Client.BuddyManager.BuddyList.Count == 0; tries++)
        {
            ada.Ask("sendfriendrequest", request);
            world.Step(10);
        }
        ada.Ask("buddymessage", new SFSObject().PutInt("receiver", computer.Id).PutText("message", "Selam!"));
        world.Until(() => ada.Last("buddymessage")?.Int("sender") == computer.Id, [ada]);
        ada.Ask("ctj");
        ada.Ask("ctca");
        Assert.Equal(0, ada.Last("stca").Int("r"));

        // Within some hours everybody has come for each of the reasons.
        world.Until(() => ada.Last("receivechallenge") != null && Came(1) && Came(2) && Got(15) && Got(16), [ada], step: 30);

        // That challenge may have run out meanwhile.
        var heard = ada.Heard.Count;
        world.Until(() => ada.Heard.Skip(heard).Any(e => Equals(e["cmd"], "receivechallenge")), [ada], step: 5);
        var challenge = ada.Last("receivechallenge");
        ada.Ask("acceptchallenge", new SFSObject().PutInt("gameRoomId", 0).PutInt("challengerDbId", challenge.Int("challengerDbId")));
        Assert.Contains(ada.Client.LastJoinedRoom.Users, user => user.Name == $"{challenge.Int("challengerDbId")}");

        bool Came(int notification) =>
            ada.Heard.Any(e => Equals(e["cmd"], "addnotification") && e.Get<SFSObject>("params").Int("type") == notification);
        bool Got(int reward) => RewardKinds(ada).Contains(reward);
    }

    [Theory]
    [InlineData(5, JOIN_TEAM_RESULT.REQUIRED_LEVEL_FAIL)]
    [InlineData(1, JOIN_TEAM_RESULT.SUCCESS)]
    public void The_least_level_of_all_teams_holds_for_joining_one(int leastLevel, JOIN_TEAM_RESULT result)
    {
        var teams = world.Server.Get<TeamRegister>();
        teams.Change(numbers => numbers with { LeastLevel = leastLevel });

        Assert.Equal((int)result, world.SignIn().Ask("ctj", new SFSObject().PutInt("t", teams.All[0].Id), "stj").Int("r"));
        // The same for whoever takes any team.
        Assert.Equal((int)result, world.SignIn("eve").Ask("ctj", new SFSObject().PutInt("t", 0), "stj").Int("r"));
    }

    [Theory]
    [InlineData("ada")]
    [InlineData("eve")]
    public void Who_accepts_a_friend_while_one_of_both_has_a_full_list_is_told_and_can_accept_again(string popular)
    {
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        var full = popular == "ada" ? ada.Player : eve.Player;
        eve.Ask("sendfriendrequest", new SFSObject().PutInt("receiverDbId", ada.Player.Id));
        var accept = new SFSObject().PutInts("ids", [ada.Last("addnotification").Int("id")]).PutInt("result", 1);
        var friends = world.Server.Players.Company(150);
        foreach (var friend in friends) world.Server.Get<Buddies>().Add(full, friend);

        ada.Ask("setnotificationresult", accept);
        Assert.Contains(eve.Player.Profile.Name, ada.Last("addnewsfeed").Text("message"));
        Assert.Equal(accept.Ints("ids")[0], ada.Last("addnotification").Int("id"));

        world.Server.Get<Buddies>().Remove(full, friends[0]);
        ada.Ask("setnotificationresult", accept);
        Assert.Contains(eve.Client.BuddyManager.BuddyList, buddy => buddy.Name == ada.Client.MySelf.Name);
    }

    [Fact]
    public void News_are_in_the_language_of_the_moment()
    {
        var ada = world.SignIn();
        world.Server.Switches.Run($"gift {ada.Player.Id} 5");
        world.Step();
        Assert.Equal("Sana bir hediyemiz var", ada.Last("addnewsfeed").Text("subject"));

        ada.Ask("setlanguage", new SFSObject().PutText("languageCode", "english"));

        var news = ada.Last("setnotifications").Array("announcements2").Objects;
        Assert.Contains(news, item => item.Text("subject") == "A gift for you");
    }

    [Fact]
    public void A_deleted_account_makes_no_friends_and_keeps_no_seat()
    {
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        eve.Ask("getuserprofile", new SFSObject().PutInt("dbId", ada.Player.Id));
        eve.Ask("sendfriendrequest", new SFSObject().PutInt("receiverDbId", ada.Player.Id));
        eve.SitDown("public_1_100");
        world.Until(() => eve.Player.Room is { IsPlaying: true }, []);
        var (id, request) = (eve.Player.Id, ada.Last("addnotification").Int("id"));

        eve.Ask("du", new SFSObject().PutText("r", "10000"));

        Assert.Empty(world.Server.Rooms);
        ada.Ask("setnotificationresult", new SFSObject().PutInts("ids", [request]).PutInt("result", 1));
        Assert.Empty(ada.Client.BuddyManager.BuddyList);
        Assert.Equal(0, ada.Ask("getuserprofileviewers").Array("profileViewedList").Size);
        var profile = ada.Ask("getuserprofile", new SFSObject().PutInt("dbId", id), "setuserprofile");
        Assert.Equal((int)USER_PROFILE_RESPONSE_STATUS.NOT_EXIST, profile.Int("status"));
    }

    [Fact]
    public void An_invitation_ends_with_its_team()
    {
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        eve.Ask("ctc", new SFSObject().PutText("n", "Turna"));
        eve.Ask("tir", new SFSObject().PutInt("i", ada.Player.Id));
        Assert.Equal(1, world.SignIn("ada").Last("setnotifications").Int("ic"));

        eve.Ask("ctl");

        Assert.Equal(0, world.SignIn("ada").Last("setnotifications").Int("ic"));
    }

    static int[] RewardKinds(Visitor visitor) =>
        [.. visitor.Client.MySelf.Variable("rewards").Value.AsObject.Array("c").Objects.Select(reward => reward.Int("type2"))];

    [Fact]
    public void A_game_of_a_tournament_counts_and_leads_back_to_the_map()
    {
        var ada = world.SignIn();
        ada.Ask("start_knockout", new SFSObject().PutInt("betAmountIndex", 0));
        for (var game = 1; game <= 3; game++)
        {
            ada.Ask("join_knockout_queue");
            world.Until(() => ada.Client.LastJoinedRoom != null, [ada]);
            Assert.Equal(2, ada.Client.LastJoinedRoom.Variable("roomType").Value.AsInt);
            world.Until(() => ada.Client.LastJoinedRoom == null, [ada]);

            var ticket = ada.Client.MySelf.Variable("knockout").Value.AsObject;
            Assert.Equal(game, ticket.Int("knockout_index") + 3 - ticket.Int("health_count"));
        }
        Assert.Equal("roomGroupSubscribe", ada.Heard[^1].Type);
        Assert.Equal(499_000, ada.Player.Profile.Chips); // only the ticket was paid
    }

    [Fact]
    public void Who_has_opponents_in_a_tournament_cannot_leave_the_queue_any_more()
    {
        var ada = world.SignIn();
        ada.Ask("start_knockout", new SFSObject().PutInt("betAmountIndex", 0));
        ada.Ask("join_knockout_queue");
        Assert.True(ada.Ask("leave_knockout_queue").Bool("isSuccess"));

        ada.Ask("join_knockout_queue");
        world.Until(() => ada.Last("knockout_matched") != null, []);

        Assert.False(ada.Ask("leave_knockout_queue").Bool("isSuccess"));
    }

    [Theory]
    [InlineData(8)]
    [InlineData(40)]
    public void Whoever_wins_at_the_tables_is_rewarded_when_the_day_and_the_week_are_over(int daysAway)
    {
        using var folder = new TempFolder();
        var file = folder.File("economy.json");
        File.WriteAllText(file, """
            {
                "Leaderboards": { "computerGain": 0, "prizes": { "SPECIAL": [] } },
                "TeamEvents": { "computerCups": 0, "leastContributors": 1 }
            }
            """);
        world.Dispose();
        world = new(options: new ServerOptions { EconomyFile = file });
        var ada = world.SignIn();
        ada.Ask("ctc", new SFSObject().PutText("n", "Turna"));
        world.Server.Get<GameTables>().Dealer = new CardSteps.StackedDeck(() => ada.Client.MySelf.PlayerId, trumpBonus: 5);
        ada.SitDown("public_5_500");
        world.Until(() => ada.Client.MySelf.Variable("game_won").Value.AsInt > 0, [ada]);
        Assert.Equal(1, ada.Ask("getleaderboard", new SFSObject().PutInt("type", 0), "setleaderboard").Object("my").Int("rank"));
        var medalBefore = Medal(ada);

        ada.Client.Disconnect();
        world.Step();
        world.Step(daysAway * 86_400);
        ada = world.SignIn();

        Assert.Equal([1, 1, 17, 18], RewardKinds(ada).Where(kind => kind is 1 or 17 or 18).Order());
        Assert.Equal((-1, Badges.Medal(1)), (medalBefore, Medal(ada)));

        static int Medal(Visitor visitor) => visitor.Client.MySelf.Variable("t").Value.AsObject.Int("b");
    }

    [Fact]
    public void After_a_restart_the_team_still_helps_and_a_mute_still_ends()
    {
        using var folder = new TempFolder();
        var options = new ServerOptions { DataFile = folder.File("server.db") };
        world.Dispose();
        world = new(options: options);
        var ada = world.SignIn();
        ada.Ask("ctj", new SFSObject().PutInt("t", world.Server.Get<TeamRegister>().All.First(team => !team.IsPrivate).Id));
        ada.Ask("ctca");
        world.Server.Switches.Mute(ada.Player, TimeSpan.FromMinutes(5));
        world.Step();
        world.Dispose();

        world = new(options: options);
        world.Step(60);
        ada = world.SignIn();
        world.Until(() => Muted() == 0, []);
        world.Until(() => RewardKinds(ada).Contains((int)REWARD_CLAIM_TYPES.TEAM_AID), []);

        double Muted() => ada.Client.MySelf.Variable("muted").Value.AsDouble;
    }

    [Fact]
    public void A_friend_who_collects_chips_among_the_rewards_can_be_sent_some_again()
    {
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        ada.Befriend(eve);
        ada.Ask("sendchip", new SFSObject().PutInt("tid", eve.Player.Id));
        world.Step(86_400);

        eve.Ask("claim_reward", new SFSObject().PutInts("rewardIds", [.. eve.Rewards.Select(reward => reward.Int("id"))]));

        var states = ada.Client.MySelf.Variable("scu").Value.AsObject.Array("scu");
        Assert.Equal((int)SEND_CHIP_STATES.AVAILABLE, states.Objects.Single(friend => friend.Int("i") == eve.Player.Id).Int("s"));
    }

    [Fact]
    public void Whoever_comes_back_later_gets_the_place_of_that_time()
    {
        var boards = world.Server.Get<Leaderboards>();
        boards.Change(numbers => numbers with { ComputerGain = 0 });
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        boards.Won(ada.Player, LEADERBOARD_TYPES.WEEKLY, 1);
        ada.Client.Disconnect();
        world.Step();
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
            world.Until(() => eve.Last("dealcards") != null, [ada, eve]);
            eve.Ask("custom_leave_game", new SFSObject().PutBool("isPlaying", true));
            world.Until(() => ada.Last("finishgame") != null, [ada]);
            if (ada.Player.Profile.Chips > 500_000) break;
        }

        var own = ada.Ask("getleaderboard", new SFSObject().PutInt("type", 0), "setleaderboard").Object("my");
        Assert.Equal(ada.Player.Profile.Chips - 500_000, own.Long("chip"));
    }

    [Fact]
    public void A_horse_race_takes_bets_and_pays_the_winners()
    {
        var ada = world.SignIn();
        ada.Ask("joinhorserace", new SFSObject().PutInt("i", 1));
        Assert.True(ada.Last("syncHorseRace").Bool("isBetsOpen"));
        var odds = ada.Last("syncHorseRace").Floats("horseOdds");
        Assert.Equal(8, odds.Length);

        for (var horse = 1; horse <= 8; horse++) Bet(horse);
        Assert.Equal(499_200, ada.Player.Profile.Chips);
        world.Until(() => ada.Last("raceStarting") != null, [ada]);

        var race = ada.Last("raceStarting");
        var winner = race.Int("winnerHorseId");
        var paths = race.Array("runPath").Select(path => path.Copy<float>(SFSType.Floats)).ToList();
        Assert.Equal(winner, paths.FindIndex(path => path[^1] == paths.Max(other => other[^1])) + 1);
        Assert.Equal(499_200 + (long)(100 * (decimal)odds[winner - 1]), ada.Player.Profile.Chips);
        Assert.Equal(3, Bet(1).Int("resultCode"));

        SFSObject? Bet(int horse) =>
            ada.Ask("makeBet", new SFSObject().PutInt("betAmountIndex", 0).PutInt("horseId", horse), room: ada.Client.LastJoinedRoom);
    }

    [Fact]
    public void Everybody_in_the_plinko_room_sees_every_chip()
    {
        var ada = world.SignIn("ada");
        var eve = world.SignIn("eve");
        ada.Ask("joinplinko");
        eve.Ask("joinplinko");
        Assert.NotEqual(ada.Client.MySelf.PlayerId, eve.Client.MySelf.PlayerId);

        ada.Ask("rpr", new SFSObject().PutInt("configIndex", 1).PutInt("betIndex", 0), "rps", ada.Client.LastJoinedRoom);

        Assert.Contains(eve.Heard, e => Equals(e["cmd"], "rps") && e.Get<SFSObject>("params").Int("uid") == ada.Player.Id);
        world.Until(() => eve.Last("rps").Int("uid") is var id && world.Server.Players.Find(id).IsComputer, [eve]);
    }
}
