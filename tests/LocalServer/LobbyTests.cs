using Tarvo.LocalServer;
using Tarvo.Protocol;
using Xunit;

namespace Tarvo.Tests.LocalServer;

public sealed class LobbyTests : IDisposable
{
    ServerWorld world = new();

    public void Dispose() => world.Dispose();

    void Until(Func<bool> isSo, Visitor player, double step = 0.1)
    {
        for (var i = 0; i < 50_000 && !isSo(); i++)
        {
            player.AnswerOffer();
            world.Step(step);
        }
        Assert.True(isSo());
    }

    [Fact]
    public void A_restarted_server_knows_everything_again()
    {
        var folder = Directory.CreateTempSubdirectory("tarvo");
        var options = new ServerOptions { DataFile = Path.Combine(folder.FullName, "server.db") };
        world.Dispose();
        world = new(options: options);
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        int a = ada.Player.Id, e = eve.Player.Id;
        ada.Ask("sendfriendrequest", new SFSObject().PutInt("receiverDbId", e));
        eve.Ask("setnotificationresult", new SFSObject().PutInts("ids", [eve.Last("addnotification").Int("id")]).PutInt("result", 1));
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
        Assert.Equal("Selam", ada.Ask("getmessages", new SFSObject().PutInt("userDbId", e), "setmessages").Array("messages")[0].AsObject.Text("message"));
        Assert.Equal("Kimse yok mu?", ada.Ask("ctlc", null, "stlc").Array("m")[0].AsObject.Text("m"));
        world.Dispose();
        folder.Delete(recursive: true);

        static int[] Matches(Visitor visitor) => [.. visitor.Ask("get_football_matches").Array("footballBets").Objects.Select(match => match.Int("id"))];

        // Times differ, and with them most numbers.
        static string Lobby(Visitor visitor) => System.Text.RegularExpressions.Regex.Replace(
            string.Join('\n', [.. visitor.Client.MySelf.Variables.Select(variable => $"{variable.Name} {variable.Value.Boxed}"), visitor.Last("setaccountdata"), visitor.Last("setnotifications")]), @"\d{5,}", "#");
    }

    [Fact]
    public void Computer_players_answer_and_come_up_to_a_player_by_themselves()
    {
        var ada = world.SignIn();
        var computer = world.Server.Players.Computers.First();
        ada.Ask("si", new SFSObject().PutInt("ch", 1));
        Assert.NotEqual("", ada.Last("ir").Array("p").Objects.First().Text("m"));

        // Some are not in the mood.
        Until(() =>
        {
            if (ada.Client.BuddyManager.BuddyList.Count == 0) ada.Client.Send(new SFSRequest.Extension("sendfriendrequest", new SFSObject().PutInt("receiverDbId", computer.Id)));
            return ada.Client.BuddyManager.BuddyList.Count > 0;
        }, ada, step: 10);
        ada.Ask("buddymessage", new SFSObject().PutInt("receiver", computer.Id).PutText("message", "Selam!"));
        Until(() => ada.Last("buddymessage")?.Int("sender") == computer.Id, ada);
        ada.Ask("ctj");
        ada.Ask("ctca");
        Assert.Equal(0, ada.Last("stca").Int("r"));

        // Within some hours everybody has come for each of the reasons.
        Until(() => ada.Last("receivechallenge") != null && Came(1) && Came(2) && RewardKinds(ada).Contains(15) && RewardKinds(ada).Contains(16), ada, step: 30);
        bool Came(int notification) => ada.Heard.Any(e => Equals(e["cmd"], "addnotification") && e.Get<SFSObject>("params").Int("type") == notification);

        var challenge = ada.Last("receivechallenge");
        ada.Ask("acceptchallenge", new SFSObject().PutInt("gameRoomId", 0).PutInt("challengerDbId", challenge.Int("challengerDbId")));
        Assert.Contains(ada.Client.LastJoinedRoom.Users, user => user.Name == $"{challenge.Int("challengerDbId")}");
    }

    static int[] RewardKinds(Visitor visitor) => [.. visitor.Client.MySelf.Variable("rewards").Value.AsObject.Array("c").Objects.Select(reward => reward.Int("type2"))];

    [Fact]
    public void A_game_of_a_tournament_counts_and_leads_back_to_the_map()
    {
        var ada = world.SignIn();
        ada.Ask("start_knockout", new SFSObject().PutInt("betAmountIndex", 0));
        for (var game = 1; game <= 3; game++)
        {
            ada.Ask("join_knockout_queue");
            Until(() => ada.Client.LastJoinedRoom != null, ada);
            Assert.Equal(2, ada.Client.LastJoinedRoom.Variable("roomType").Value.AsInt);
            Until(() => ada.Client.LastJoinedRoom == null, ada);

            var ticket = ada.Client.MySelf.Variable("knockout").Value.AsObject;
            Assert.Equal(game, ticket.Int("knockout_index") + 3 - ticket.Int("health_count"));
        }
        Assert.Equal("roomGroupSubscribe", ada.Heard[^1].Type);
        Assert.Equal(499_000, ada.Player.Profile.Chips); // only the ticket was paid
    }

    [Fact]
    public void Whoever_wins_at_the_tables_is_rewarded_when_the_day_and_the_week_are_over()
    {
        var file = Path.GetTempFileName();
        File.WriteAllText(file, """{ "Leaderboards": { "computerGain": 0 }, "TeamEvents": { "computerCups": 0, "leastContributors": 1 } }""");
        world.Dispose();
        world = new(options: new ServerOptions { EconomyFile = file });
        File.Delete(file);
        var ada = world.SignIn();
        ada.Ask("ctc", new SFSObject().PutText("n", "Turna"));
        ada.Ask("quickplay", new SFSObject().PutText("groupId", "public_5_500"));
        Until(() => ada.Client.MySelf.Variable("game_won").Value.AsInt > 0, ada);
        Assert.Equal(1, ada.Ask("getleaderboard", new SFSObject().PutInt("type", 0).PutInt("pageSize", 5), "setleaderboard").Object("my").Int("rank"));

        ada.Client.Disconnect();
        world.Step(8 * 86_400);
        ada = world.SignIn();

        Assert.Equal([1, 1, 17, 18], RewardKinds(ada).Where(kind => kind is 1 or 17 or 18).Order());
    }

    [Fact]
    public void A_horse_race_takes_bets_and_pays_the_winners()
    {
        var ada = world.SignIn();
        ada.Ask("joinhorserace", new SFSObject().PutInt("i", 1));
        Assert.True(ada.Last("syncHorseRace").Bool("isBetsOpen"));
        var odds = ada.Last("syncHorseRace").Floats("horseOdds");
        Assert.Equal(8, odds.Length);

        for (var horse = 1; horse <= 8; horse++) ada.Ask("makeBet", new SFSObject().PutInt("betAmountIndex", 0).PutInt("horseId", horse), room: ada.Client.LastJoinedRoom);
        Assert.Equal(499_200, ada.Player.Profile.Chips);
        Until(() => ada.Last("raceStarting") != null, ada);

        var race = ada.Last("raceStarting");
        var winner = race.Int("winnerHorseId");
        var paths = race.Array("runPath").Select(path => path.Copy<float>(SFSType.Floats)).ToList();
        Assert.Equal(winner, paths.FindIndex(path => path[^1] == paths.Max(other => other[^1])) + 1);
        Assert.Equal(499_200 + (long)(100 * (decimal)odds[winner - 1]), ada.Player.Profile.Chips);
        Assert.Equal(3, ada.Ask("makeBet", new SFSObject().PutInt("horseId", 1), room: ada.Client.LastJoinedRoom).Int("resultCode"));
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
        Until(() => eve.Last("rps").Int("uid") is var id && world.Server.Players.Find(id).IsComputer, eve);
    }
}
