using System.Runtime.CompilerServices;
using Tarvo.LocalServer;
using Tarvo.LocalServer.Economy;
using Tarvo.LocalServer.Social;
using Tarvo.LocalServer.Teams;
using Tarvo.Protocol;
using static Tarvo.Protocol.Names.ServerGameCmds;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Tests.LocalServer;

/// <summary>What players with a client of their own could do to the others, or to their purse.</summary>
public sealed class AttackTests : IDisposable
{
    readonly List<string> log = [];
    readonly ServerWorld world;

    public AttackTests() => world = new(options: new ServerOptions { Log = log.Add });

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("Selam\n\n\n\nBen yöneticiyim", "Selam    Ben yöneticiyim")]
    [InlineData("\u001b[2J\u202eters\u2028 👩‍🚀 ", "[2Jters  👩‍🚀")]
    [InlineData("\u200b\t\n", null)]
    public void Texts_of_others_stay_on_their_line(string written, string? heard)
    {
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        ada.Befriend(eve);
        foreach (var visitor in new[] { ada, eve })
        {
            visitor.SitDown("public_1_100");
            visitor.Ask(SUB_INFORMER_RESPONSE, new SFSObject().PutInt("ch", (int)InformerChannels.GLOBAL_CHAT));
        }
        eve.Heard.Clear();

        ada.Ask(SEND_BUDDY_MESSAGE, new SFSObject().PutInt("receiver", eve.Player.Id).PutText("message", written));
        ada.Ask(SEND_GLOBAL_MESSAGE, new SFSObject().PutText("m", written));
        ada.Client.Send(new SFSRequest.PublicMessage(written));
        ada.Ask(written);
        world.Step();

        Assert.Equal(heard, eve.Last(SEND_BUDDY_MESSAGE)?.Text("message"));
        Assert.Equal(heard, eve.Last(INFORMER_RESPONSE)?.Array("p")[0].AsObject.Text("m"));
        Assert.Equal(heard, eve.Heard.LastOrDefault(e => e.Type == SFSEventType.PublicMessage)?["message"]);
        Assert.Contains(log, line => line.EndsWith($"\"{heard}\""));
    }

    [Fact]
    public void Nobody_gets_letters_from_strangers()
    {
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));

        eve.Ask(SEND_BUDDY_MESSAGE, new SFSObject().PutInt("receiver", ada.Player.Id).PutText("message", "Selam"));

        Assert.Null(ada.Last(SEND_BUDDY_MESSAGE));
    }

    [Fact]
    public void Nobody_joins_a_private_table_uninvited_or_returns_after_being_removed()
    {
        var (ada, eve, can) = (world.SignIn("ada"), world.SignIn("eve"), world.SignIn("can"));
        ada.Befriend(can);
        ada.Ask(CREATE_DYNAMIC_PRIVATE_GAME, new SFSObject().PutText("groupId", "private_1_500"));
        var join = new SFSObject().PutInt("gameRoomId", ada.Client.LastJoinedRoom.Id);

        Assert.NotNull(eve.Ask(JOIN_GAME, join, GAME_ROOM_CLOSED));
        Assert.Null(can.Ask(JOIN_GAME, join, GAME_ROOM_CLOSED));
        ada.Ask(ServerGameCmds.KICK_USER_FROM_GAME_ROOM, new SFSObject().PutInt("userId", can.Player.Id));
        Assert.NotNull(can.Ask(JOIN_GAME, join, GAME_ROOM_CLOSED));

        foreach (var visitor in new[] { eve, can })
        {
            ada.Ask(SEND_CHALLENGE, new SFSObject().PutInt("dbId", visitor.Player.Id));
            visitor.Ask(ACCEPT_CHALLENGE, join);
            Assert.NotNull(visitor.Client.LastJoinedRoom);
        }

        var stranger = world.SignIn("stranger");
        eve.Ask(SEND_CHALLENGE, new SFSObject().PutInt("dbId", stranger.Player.Id));
        Assert.NotNull(stranger.Ask(ACCEPT_CHALLENGE, join, GAME_ROOM_CLOSED));
    }

    [Fact]
    public void An_open_microphone_tells_the_partner_nothing_between_deal_and_trump()
    {
        using var loud = new ServerWorld(options: Headset.Server);
        var (ada, eve) = (loud.SignIn("ada"), loud.SignIn("eve"));
        ada.Befriend(eve);
        ada.Ask(CREATE_DYNAMIC_PRIVATE_GAME, new SFSObject().PutText("groupId", "private_3_500"));
        var room = ada.Client.LastJoinedRoom;
        eve.Ask(JOIN_GAME, new SFSObject().PutInt("gameRoomId", room.Id));
        foreach (var visitor in new[] { ada, eve })
        {
            visitor.Ask(VoiceCmds.LOGIN, Token(""));
            visitor.Ask(VoiceCmds.JOIN, Token($"{room.Id}"));

            SFSObject Token(string channel) => new SFSObject().PutText("channel", channel)
                .PutText("token", VoiceToken.Make(Headset.Server.VoiceKey, $"{visitor.Player.Id}", channel, long.MaxValue));
        }
        loud.Until(() => ada.Player.Room!.Players.Count == 4, []);
        ada.Ask(START_GAME_REQUEST, room: room);
        loud.Until(() => ada.Last(DEAL_CARDS) != null, []);

        Assert.False(IsHeard());
        loud.Until(() => ada.Last(SELECT_TRUMP_SUIT) != null, [ada, eve]);
        Assert.True(IsHeard());

        bool IsHeard()
        {
            eve.Ask(VoiceCmds.FRAME, new SFSObject().PutBytes("data", [1]));
            return ada.Last(VoiceCmds.FRAME) != null;
        }
    }

    [Fact]
    public void A_crowd_that_asks_for_friendship_keeps_nobody_out()
    {
        var ada = world.SignIn("ada");
        for (var i = 0; i < 110; i++)
        {
            var guest = world.SignIn($"guest {i}");
            guest.Ask(FRIEND_REQUEST, new SFSObject().PutInt("receiverDbId", ada.Player.Id));
            guest.Quit();
        }

        Assert.Equal(100, world.SignIn("ada").Last(SET_NOTIFICATIONS).Array("friendRequestList").Size);
    }

    [Fact]
    public void Silent_connections_keep_nobody_out()
    {
        using var small = new ServerWorld(options: new ServerOptions { MaxPlayers = 2 });
        var web = new MemoryNetwork(small.Server.Web.Accept, new Random(1));
        for (var i = 0; i < 150; i++)
        {
            small.Network.Dial("", 0);
            web.Dial("", 0);
        }

        Assert.NotNull(small.SignIn().Client.MySelf);
        var reader = web.Dial("", 0);
        reader.Send("GET / HTTP/1.1\r\n\r\n"u8);
        small.Step();
        Assert.NotEqual(0, reader.Receive(new byte[100]));
    }

    [Fact]
    public void A_bot_that_plays_without_pause_cannot_farm_level_rewards()
    {
        var ada = world.SignIn();

        for (var i = 0; i < 300; i++) ada.Ask(RUN_SLOT_MACHINE, new SFSObject().PutInt("configIndex", 1));

        Assert.Equal(1, ada.Player.Profile.Level);
        Assert.InRange(ada.Player.Profile.Experience, 1, 3);
    }

    [Fact]
    public void One_video_raises_one_reward()
    {
        var ada = world.SignIn();
        var (rewards, chips) = (world.Server.Get<Rewards>(), ada.Player.Profile.Chips);
        int[] ids = [.. Enumerable.Range(0, 3).Select(_ => rewards.Add(
            ada.Player, REWARD_CLAIM_TYPES.LEVEL_UP, [new(PRODUCT_TYPES.CHIP, 100)], new SFSObject().PutFloat("rewardMultiplier", 2)))];

        ada.Ask("claim_reward", new SFSObject().PutInts("rewardIds", ids).PutBool("isRewarded", true));

        Assert.Equal(chips + 200 + 100 + 100, ada.Player.Profile.Chips);
    }

    [Fact]
    public void A_full_mailbox_costs_a_letter_no_more_than_an_empty_one()
    {
        var ada = world.SignIn("ada");
        var friends = Enumerable.Range(0, 20).Select(i => world.SignIn($"friend {i}")).ToList();
        foreach (var friend in friends) ada.Befriend(friend);
        var text = new string('ğ', 500);
        var before = Cost();

        for (var i = 0; i < 50; i++)
        {
            foreach (var friend in friends.Skip(1)) world.Server.Get<Letters>().Send(ada.Player, friend.Player, text);
            world.Step(1);
        }

        Assert.InRange(Cost(), 0, 2 * before);

        long Cost()
        {
            ada.Client.Send(new SFSRequest.Extension(
                SEND_BUDDY_MESSAGE, new SFSObject().PutInt("receiver", friends[0].Player.Id).PutText("message", text)));
            var start = GC.GetAllocatedBytesForCurrentThread();
            world.Step();
            return GC.GetAllocatedBytesForCurrentThread() - start;
        }
    }

    [Theory]
    [InlineData(GENERIC_REDEEM_CODE, GENERIC_REDEEM_CODE)]
    [InlineData(CLAIM_LUCKY_CHEST, CLAIM_LUCKY_CHEST)]
    [InlineData(ENDLESS_OPPORTUNITY_CHAIN, ENDLESS_OPPORTUNITY_CHAIN)]
    [InlineData(RUN_FORTUNE_WHEEL_IAP, RUN_FORTUNE_WHEEL_IAP)]
    [InlineData(TEAM_CHEST_CLAIM_REQUEST, TEAM_CHEST_CLAIM_RESPONSE)]
    public void An_answer_that_is_kept_for_a_repetition_keeps_nothing_of_what_the_client_sent(string command, string answer)
    {
        var ada = world.SignIn();
        world.Server.Get<Belongings>().Give(ada.Player, [new(PRODUCT_TYPES.IAP_FORTUNE_WHEEL, 1)]);
        var sent = Send();
        GC.Collect();
        Assert.DoesNotContain(sent, part => part.IsAlive);

        ada.Heard.Clear();
        Send();
        Assert.NotNull(ada.Last(answer));

        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference[] Send()
        {
            var text = new string('x', 1000);
            var parameters = new SFSObject().PutLong(RequestTracking.ID, 7).PutText("code", text).PutInt("ty", (int)ChestTypes.HIDDEN_CHEST);
            world.Server.Run(ada.Player, command, parameters);
            world.Step();
            return [new(parameters), new(text)];
        }
    }

    [Fact]
    public void A_team_that_is_asked_for_wrongly_costs_nothing()
    {
        var ada = world.SignIn();
        var (money, teams) = (ada.Player.Profile.Money, world.Server.Get<TeamRegister>().All.Count);

        ada.Ask(TEAM_CREATE_REQUEST, new SFSObject().PutText("n", "Turna").PutText("l", "a logo"));

        Assert.Equal((money, teams), (ada.Player.Profile.Money, world.Server.Get<TeamRegister>().All.Count));
    }

    [Fact]
    public void A_knockout_ticket_plays_at_one_table_at_a_time()
    {
        world.SignIn().BuyTicket();
        for (var i = 0; i < 3; i++)
        {
            var ada = world.SignIn();
            ada.Ask(JOIN_KNOCKOUT_QUEUE);
            world.Until(() => ada.Player.Room is { IsPlaying: true }, []);
            world.Network.Links[0].Drop();
            world.Step();
        }

        Assert.Single(world.Server.Rooms, room => room.IsPlaying);
    }

    [Fact]
    public void A_knockout_game_does_not_count_for_a_ticket_that_was_bought_during_it()
    {
        var ada = world.SignIn();
        ada.BuyTicket();
        ada.Ask(JOIN_KNOCKOUT_QUEUE);
        world.Until(() => ada.Player.Room is { IsPlaying: true }, []);

        ada.Ask(DELETE_KNOCKOUT);
        ada.Ask(START_KNOCKOUT, new SFSObject().PutInt("betAmountIndex", 1));
        world.Until(() => ada.Last(FINISH_GAME) != null, [ada], step: 1);

        var ticket = ada.Client.MySelf.Variable("knockout").Value.AsObject;
        Assert.Equal((0, 3), (ticket.Int("knockout_index"), ticket.Int("health_count")));
    }

    [Theory]
    [InlineData(false, false, true)]
    [InlineData(true, false, false)]
    [InlineData(true, true, true)]
    public void The_aviator_flies_for_other_computers_only_when_the_operator_says_so(bool isReachable, bool isTrusted, bool flies)
    {
        using var open = new ServerWorld(options: new() { IsReachable = isReachable, TrustsAviatorClients = isTrusted });
        var ada = open.SignIn();

        Assert.Equal(flies, ada.Last(SET_GAME_SETTINGS).Bool("isAviatorActive"));
        Assert.Equal(flies, ada.Ask(RUN_AVIATOR, new SFSObject().PutInt("configIndex", 1)).Has("d"));
    }

    [Theory]
    [InlineData(1, 200_000)]
    [InlineData(4, 30_000)]
    public void Packets_before_sign_in_have_a_low_decompression_limit(int packets, int size)
    {
        var stranger = new MessageStream(world.Network.Dial("", 0)) { CompressAbove = 0 };
        stranger.Send(WireTarget.Platform, WireAction.Handshake, new SFSObject());
        for (var i = 0; i < packets; i++)
            stranger.Send(WireTarget.Platform, WireAction.Ping, new SFSObject().PutText("x", new string('x', size)));

        world.Step();

        Assert.Empty(world.Network.Links);
        Assert.StartsWith("Somebody from 127.0.0.1", Assert.Single(log));
    }

    [Fact]
    public void Reports_and_answers_fill_no_log()
    {
        var ada = world.SignIn();
        for (var i = 0; i < 50; i++)
        {
            ada.Ask(BLOCK_USER, new SFSObject().PutInt("dbId", 1001).PutInt("blockType", (int)BLOCK_STATUS.REPORT));
            ada.Ask(MESSAGE_REPORT);
            ada.Ask(RATE_US);
            world.Server.Web.Answer("GET", "/survey?game=Batak&days=1", "");
        }

        Assert.Equal(60, log.Count);
    }

    [Fact]
    public void Bets_that_come_back_again_and_again_make_no_endless_list()
    {
        var ada = world.SignIn();
        for (var i = 0; i < 50; i++)
        {
            ada.Ask(HORSE_RACE_JOIN_ROOM);
            ada.Ask(HORSE_RACE_MAKE_BET, new SFSObject().PutInt("horseId", 1));
            ada.Ask(CUSTOM_LEAVE_ROOM);
            world.Step(1);
        }

        Assert.InRange(ada.Rewards.Count(), 1, 25);
        var refunds = ada.Rewards.Where(reward => reward.Int("type2") == (int)REWARD_CLAIM_TYPES.HORSE_RACE_REFUND).ToList();
        // A client doesn't look again at a reward that it knows.
        Assert.All(refunds, reward => Assert.Equal(100, reward.Array("rewards").Objects.Single().Long("value2")));
        ada.Ask(CLAIM_REWARD, new SFSObject().PutInts("rewardIds", [.. refunds.Select(reward => reward.Int("id"))]));
        Assert.Equal(500_000, ada.Player.Profile.Chips);
    }

    [Fact]
    public void Broken_packets_fill_no_log()
    {
        for (var i = 0; i < 500; i++)
        {
            world.Network.Dial("", 0).Send([1, 2, 3]);
            world.Step();
        }
        world.Step(60);

        Assert.Equal(61, log.Count);
        Assert.StartsWith("440 more", log[^1]);
    }
}
