using Tarvo.LocalServer;
using Tarvo.LocalServer.Tables;
using Tarvo.Protocol;
using Tarvo.Rules;
using Tarvo.Rules.Batak;
using Tarvo.Rules.Tiles;
using static Tarvo.Protocol.Names.ServerGameCmds;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Tests.LocalServer;

public sealed class TableTests : IDisposable
{
    const string Bet = "public_1_100";
    readonly ServerWorld world = new();

    public void Dispose() => world.Dispose();

    Visitor SitDown(string device = "ada", string group = Bet)
    {
        var visitor = world.SignIn(device);
        visitor.SitDown(group);
        return visitor;
    }

    /// <summary>Lets time pass until a new message has come.</summary>
    void Until(string command, Visitor visitor, params Visitor[] players)
    {
        var heard = visitor.Heard.Count;
        world.Until(() => visitor.Heard.Skip(heard).Any(e => Equals(e["cmd"], command)), players, what: command);
    }

    [Theory, ClassData(typeof(Rules.AllGames))]
    public void Two_people_and_the_computer_play_a_game_to_its_end_and_the_next_one_begins(GAME_TYPES game)
    {
        var ada = SitDown("ada", $"public_{(int)game}_100");
        var eve = SitDown("eve", $"public_{(int)game}_100");
        Assert.Equal(ada.Client.LastJoinedRoom.Id, eve.Client.LastJoinedRoom.Id);
        Until(STARTING_NEW_GAME, ada);
        var chips = Chips();

        Until(FINISH_GAME, ada, ada, eve);

        Assert.InRange(ada.Heard.Count(e => Equals(e["cmd"], STARTING_NEW_ROUND)), 3, 6); // a draw makes it longer
        Assert.DoesNotContain(ada.Heard, e => Equals(e["cmd"], UP_FROM_SIT));
        world.Step();
        var pot = ada.Last(FINISH_GAME).Int("potWinner") > 0 ? 500 : 0;
        Assert.Equal(chips + ada.Client.LastJoinedRoom.Players.Count() * 100 + pot, Chips());
        Until(STARTING_NEW_GAME, eve);

        long Chips() => ada.Client.LastJoinedRoom.Players.Sum(user => (long)user.Variable("coin").Value.AsDouble);
    }

    [Theory]
    [InlineData(100, true)]
    [InlineData(99, false)]
    public void The_last_chips_can_be_the_stake(int chips, bool isSeated)
    {
        var ada = world.SignIn();
        ada.Player.Pay(ada.Player.Profile.Chips - chips);
        ada.SitDown(Bet);

        Assert.Equal(isSeated, ada.Client.LastJoinedRoom != null);
    }

    [Fact]
    public void A_move_counts_only_for_the_newest_offer_and_by_the_rules_or_the_offer_comes_again()
    {
        var ada = SitDown();
        Until(AVAILABLE_MOVES, ada);
        var offer = ada.Last(AVAILABLE_MOVES);
        var index = offer.Int("movementIndex");
        var heard = ada.Heard.Count;

        ada.Ask(SELECT_BID, new SFSObject().PutInt("bid", 5));
        ada.Ask(SELECT_BID, new SFSObject().PutInt("bid", 5).PutInt("movementIndex", index - 1));
        ada.Ask(SELECT_BID, new SFSObject().PutInt("bid", 99).PutInt("movementIndex", index));
        ada.Ask(SELECT_BID, new SFSObject().PutText("bid", "5").PutInt("movementIndex", index));
        ada.Ask(PLAY_CARD, new SFSObject().PutInt("cardId", 1).PutInt("movementIndex", index));
        ada.Ask(SELECT_BID, new SFSObject().PutInt("bid", 5).PutInt("movementIndex", index), room: new(999, "", "", true, 4)); // late
        Assert.Equal(Enumerable.Repeat(AVAILABLE_MOVES, 5), ada.Heard.Skip(heard).Select(e => e["cmd"]));

        ada.AnswerOffer();
        world.Step();
        Assert.Equal(SELECT_BID, ada.Heard[^1]["cmd"]);
    }

    [Theory]
    [InlineData(RECONNECT_GAME)]
    [InlineData(JOIN_GAME)] // by way of a friend at the same table
    [InlineData(ACCEPT_CHALLENGE)]
    public void A_player_who_comes_back_to_a_running_game_finds_the_same_cards_and_plays_on(string way)
    {
        var ada = SitDown("ada");
        Until(TURN_FINISH, ada, ada);
        Until(AVAILABLE_MOVES, ada, ada);
        var hand = ada.Hand.Order().ToList();
        world.Network.Links[0].Drop();
        world.Step();

        var back = world.SignIn("ada");
        var room = back.Last(SET_ACCOUNT_DATA).Object("incompleteGame").Int("incompleteRoomId");
        back.Ask(way, new SFSObject().PutInt("gameRoomId", room));

        var state = back.Last(SYNC_GAME_STATE);
        Assert.Equal(hand, state.Ints("ownCards").Order());
        Assert.InRange(state.Int("availableMovesRemainingTime"), 10_000, 14_999);
        Assert.Equal(ada.Last(AVAILABLE_MOVES).Int("movementIndex"), back.Last(AVAILABLE_MOVES).Int("movementIndex"));
        Until(FINISH_GAME, back, back);
    }

    [Fact]
    public void A_player_who_comes_back_is_not_told_again_what_the_table_shows()
    {
        var ada = SitDown("ada");
        Until(STARTING_NEW_GAME, ada);
        var referee = (BatakBase)world.Server.Get<GameTables>().Of(ada.Player)!.Referee!;
        world.Until(() => referee.PlayedCards.Count == 4, [ada]); // who takes the trick is told a moment later
        world.Network.Links[0].Drop();
        world.Step();

        var back = world.SignIn("ada");
        var room = back.Last(SET_ACCOUNT_DATA).Object("incompleteGame").Int("incompleteRoomId");
        back.Ask(RECONNECT_GAME, new SFSObject().PutInt("gameRoomId", room));
        Assert.Empty(back.Last(SYNC_GAME_STATE).Ints("stack"));
        world.Wait(Pauses.FullTrick);

        Assert.Null(back.Last(TURN_FINISH));
    }

    [Theory]
    [InlineData("quickplay", Bet)]
    [InlineData("quickplay", "public_2_500")]
    [InlineData("createdynamicprivategame", "private_1_100")]
    [InlineData("joingame")]
    [InlineData("join_knockout_queue")]
    public void A_player_whose_seat_is_kept_gets_no_second_one(string way, string group = null)
    {
        world.SignIn("ada").BuyTicket();
        var (ada, eve, can) = (SitDown("ada"), SitDown("eve"), SitDown("can", "public_2_500"));
        world.Network.Links[0].Drop();
        world.Step();

        var back = world.SignIn("ada");
        back.Ask(way, new SFSObject().PutText("groupId", group).PutInt("gameRoomId", can.Client.LastJoinedRoom.Id));

        Assert.Equal(eve.Client.LastJoinedRoom.Id, back.Client.LastJoinedRoom?.Id);
        Assert.Single(world.Server.Get<GameTables>().Of(back.Player)!.Players, player => player == back.Player);
    }

    /// <summary>As when the first answer hangs on the line until the game has begun.</summary>
    [Theory]
    [InlineData(QUICK_PLAY)]
    [InlineData(JOIN_GAME)]
    [InlineData(HORSE_RACE_JOIN_ROOM)]
    public void Asking_for_another_room_before_hearing_of_the_running_game_costs_nothing(string way)
    {
        var (ada, eve) = (SitDown(), SitDown("eve", "public_2_500"));
        Until(STARTING_NEW_GAME, ada);
        var (chips, table) = (ada.Player.Profile.Chips, ada.Player.Room);

        ada.Ask(way, new SFSObject().PutText("groupId", Bet).PutInt("gameRoomId", eve.Player.Room.Id));

        Assert.Equal((chips, table), (ada.Player.Profile.Chips, ada.Player.Room));
    }

    [Fact]
    public void A_player_who_does_nothing_stands_up_and_then_loses_the_seat()
    {
        var ada = SitDown();
        Until(UP_FROM_SIT, ada);
        ada.Ask(SIT_BACK, new SFSObject());
        Until(UP_FROM_SIT, ada);
        var stoodUp = world.Server.Clock.Now;
        Until(TIMES_OVER_IN_GAME_ROOM, ada);
        world.Step();

        Assert.InRange(world.Server.Clock.Now - stoodUp, 40, 60);
        Assert.Equal("roomGroupSubscribe", ada.Heard[^1].Type);
        Assert.Null(ada.Client.LastJoinedRoom);
        Assert.Equal(500_000 - 100, ada.Player.Profile.Chips); // only who walks out pays more than the stake
        Assert.Empty(world.Server.Rooms); // nobody is left to play for
    }

    [Fact]
    public void Who_sits_back_in_the_own_turn_has_the_rest_of_it()
    {
        var ada = SitDown();
        Until(UP_FROM_SIT, ada);
        Until(AVAILABLE_MOVES, ada);
        var heard = ada.Heard.Count;

        ada.Ask(SIT_BACK, new SFSObject());
        world.Wait(10);

        Assert.DoesNotContain(ada.Heard.Skip(heard), e => e["cmd"] is UP_FROM_SIT or SELECT_BID);
    }

    [Theory]
    [InlineData("public_1_100")]
    [InlineData("public_13_100")]
    public void Nobody_waits_for_a_player_who_left_in_mid_turn(string group)
    {
        var (ada, eve) = (SitDown("ada", group), SitDown("eve", group));
        Until(AVAILABLE_MOVES, ada, eve);
        var heard = eve.Heard.Count;

        ada.Ask(CUSTOM_LEAVE_ROOM, new SFSObject().PutBool("isPlaying", true));
        world.Wait(3);

        Assert.Contains(eve.Heard.Skip(heard), e => e["cmd"] is AVAILABLE_MOVES or TURN_START);
    }

    [Fact]
    public void Nobody_waits_for_a_player_whose_connection_broke_long_before_the_turn()
    {
        var (ada, eve) = (SitDown(), SitDown("eve"));
        Until(AVAILABLE_MOVES, ada, eve);
        var (seat, heard) = (eve.Client.MySelf.PlayerId, ada.Heard.Count);
        world.Network.Links[1].Drop();
        world.Wait(13);

        world.Until(() => ada.Heard.Skip(heard).Any(IsEvesTurn), [ada]);
        heard = ada.Heard.Count;
        world.Wait(4);

        Assert.Contains(ada.Heard.Skip(heard), e => e["cmd"] is AVAILABLE_MOVES or TURN_START);

        bool IsEvesTurn(SFSEvent e) => e["cmd"] is TURN_START && e.Get<SFSObject>("params").Int("currentPlayerId") == seat;
    }

    [Fact]
    public void Among_equals_no_seat_is_sure_to_win_in_place_of_a_leaver()
    {
        // All but one tile in two runs; the other seats lose alike.
        int[] finished = [.. Tile.GetTileIds(TileColor.RED, 1, 2, 3, 4, 5, 6, 7, 8), .. Tile.GetTileIds(TileColor.BLUE, 1, 2, 3, 4, 5, 6, 13)];
        var indicator = Tile.GetTileId(TileColor.BLACK, isFirstPack: true, 12);
        int[] others = [.. Enumerable.Range(0, 2 * Tile.FacesInPack).Except([.. finished, indicator])];

        HashSet<int> winningSeats = [];
        for (var seed = 1; seed <= 6; seed++)
        {
            using var world = new ServerWorld(seed);
            var (ada, eve, tables) = (world.SignIn("ada"), world.SignIn("eve"), world.Server.Get<GameTables>());
            ada.SitDown("public_10_100");
            eve.SitDown("public_10_100");
            var seat = ada.Client.MySelf.PlayerId;
            Player? winner = null;
            tables.TileDealer = () =>
            {
                var racks = others.Chunk(14).Take(3).ToList();
                racks.Insert(seat - 1, finished);
                return new(indicator, [.. racks], others[42..]);
            };
            tables.GameFinished += result => winner = result.Winners.Single();
            world.Until(() => ada.Last(AVAILABLE_MOVES) != null, []);

            ada.Ask(CUSTOM_LEAVE_ROOM, new SFSObject().PutBool("isPlaying", true));
            world.Until(() => winner != null, [eve]);
            winningSeats.Add(eve.Player.Room!.SeatOf(winner!));
        }
        Assert.NotEqual(1, winningSeats.Count);
    }

    [Fact]
    public void A_player_who_misses_the_bidding_has_passed_even_with_the_best_hand()
    {
        Visitor? ada = null;
        world.Server.Get<GameTables>().Dealer = new CardSteps.StackedDeck(() => ada!.Client.MySelf.PlayerId, trumpBonus: 5);
        ada = SitDown(group: "public_2_100");
        Until(UP_FROM_SIT, ada);
        world.Step();

        Assert.Equal(ada.Client.MySelf.PlayerId, ada.Last(SELECT_BID).Int("currentPlayerId"));
        Assert.Equal(0, ada.Last(SELECT_BID).Int("bid"));
    }

    [Fact]
    public void Nobody_can_hold_up_a_table_by_finishing_wrongly_again_and_again()
    {
        var ada = SitDown("ada", "public_10_100");
        Until(AVAILABLE_MOVES, ada);
        while (ada.Hand.Count < 15 || ada.Last(AVAILABLE_MOVES).Bool("canTakeCard")) Until(AVAILABLE_MOVES, ada, ada);
        var start = world.Server.Clock.Now;

        while (ada.Last(UP_FROM_SIT) == null && world.Server.Clock.Now < start + 60)
        {
            ada.Ask(TRY_FINISH_GAME, new SFSObject()
                .PutInt("movementIndex", ada.Last(AVAILABLE_MOVES).Int("movementIndex"))
                .PutInt("finishedCardId", ada.Hand[0])
                .PutArray("cardGroups", []));
        }

        Assert.NotNull(ada.Last(TRY_FINISH_GAME_FAILED));
        Assert.NotNull(ada.Last(UP_FROM_SIT));
    }

    [Theory]
    [InlineData("private_1_500", 0)]
    [InlineData("public_1_500", 2500)]
    public void Only_strangers_play_for_a_pot(string group, long pot)
    {
        var ada = world.SignIn();
        ada.Ask(group.StartsWith("private", StringComparison.Ordinal) ? CREATE_DYNAMIC_PRIVATE_GAME : QUICK_PLAY,
            new SFSObject().PutText("groupId", group));
        Assert.Equal(pot, ada.Client.LastJoinedRoom.Variable("potReward").Value.AsDouble);
    }

    [Fact]
    public void There_is_a_pot_only_where_one_person_sits()
    {
        const string group = "public_1_500";
        Visitor? ada = null;
        world.Server.Get<GameTables>().Dealer = new CardSteps.StackedDeck(() => ada!.Client.MySelf.PlayerId, trumpBonus: 13);
        (ada, var eve) = (SitDown("ada", group), SitDown("eve", group));
        Assert.Equal([0, 0], Pots(ada, eve));
        Until(FINISH_GAME, ada, ada, eve);
        Assert.Null(ada.Last(MOVE_POT));

        eve.Quit();
        Until(STARTING_NEW_GAME, ada);
        Assert.Equal([2500], Pots(ada));
        var chips = ada.Player.Profile.Chips;
        Until(FINISH_GAME, ada, ada);
        Assert.Equal(chips + 4 * 500 + 2500, ada.Player.Profile.Chips);

        static IEnumerable<double> Pots(params Visitor[] players) =>
            players.Select(player => player.Client.LastJoinedRoom.Variable("potReward").Value.AsDouble);
    }

    [Fact]
    public void The_creator_of_a_private_table_says_who_plays_and_when()
    {
        var ada = world.SignIn("ada");
        ada.Ask(CREATE_DYNAMIC_PRIVATE_GAME, new SFSObject().PutText("groupId", "private_1_500").PutInt("finishScoreIndex", 1));
        var eve = world.SignIn("eve");
        Call();
        world.Wait(40);
        Assert.Equal(4, ada.Client.LastJoinedRoom.Players.Count());

        eve.Ask(START_GAME_REQUEST);
        Assert.Null(ada.Last(START_GAME));
        ada.Ask(ServerGameCmds.KICK_USER_FROM_GAME_ROOM, new SFSObject().PutInt("userId", eve.Player.Id));
        Assert.NotNull(eve.Last(ServerGameCmds.KICK_USER_FROM_GAME_ROOM));
        Assert.Null(eve.Client.LastJoinedRoom);

        world.Wait(40);
        ada.Ask(START_GAME_REQUEST);
        Until(STARTING_NEW_GAME, ada);
        Assert.Equal(5, ada.Client.LastJoinedRoom.Variable("roundCount").Value.AsInt);
        ada.Ask(ServerGameCmds.KICK_USER_FROM_GAME_ROOM, new SFSObject().PutInt("userId", ada.Player.Room!.Players[^1].Id));
        Assert.Equal(4, ada.Player.Room.Players.Count); // nobody is sent away in the middle of a game

        Call();
        Assert.NotNull(eve.Last(GAME_ALREADY_STARTED));
        eve.Ask(JOIN_GAME, new SFSObject().PutInt("gameRoomId", ada.Client.LastJoinedRoom.Id));
        Until(FINISH_GAME, eve, ada);
        ada.Client.Disconnect();
        Until(CREATOR_LEAVED_ROOM, eve);
        Assert.Null(eve.Client.LastJoinedRoom);
        Assert.Empty(world.Server.Rooms);

        void Call()
        {
            ada.Ask(SEND_CHALLENGE, new SFSObject().PutInt("dbId", eve.Player.Id));
            eve.Ask(ACCEPT_CHALLENGE, new SFSObject().PutInt("gameRoomId", eve.Last(RECEIVE_CHALLENGE).Int("gameRoomId")));
        }
    }

    [Theory]
    [InlineData(13)]
    [InlineData(25)]
    public void A_friend_who_is_cut_off_during_a_game_pays_nothing_for_the_next_and_the_others_play_on(double rest)
    {
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        ada.Befriend(eve);
        ada.Ask(CREATE_DYNAMIC_PRIVATE_GAME, new SFSObject().PutText("groupId", "private_1_500"));
        eve.Ask(JOIN_GAME, new SFSObject().PutInt("gameRoomId", ada.Client.LastJoinedRoom.Id));
        Start();
        var (friend, chips) = (eve.Player, eve.Player.Profile.Chips);

        world.Network.Links[1].Drop();
        Until(FINISH_GAME, ada, ada);
        world.Step(rest);
        Assert.Equal(rest < 20, world.Server.Get<GameTables>().KeptFor(friend) != null);
        ada.Ask(START_GAME_REQUEST);
        Start();

        Assert.Equal(chips, friend.Profile.Chips);

        void Start()
        {
            world.Until(() => ada.Player.Room!.Players.Count == 4, []);
            ada.Ask(START_GAME_REQUEST);
            Until(STARTING_NEW_GAME, ada);
        }
    }

    [Theory]
    [InlineData(BLOCK_STATUS.MUTE, true)]
    [InlineData(BLOCK_STATUS.BLOCK, false)]
    public void A_friend_whom_the_creator_has_blocked_stays_outside_a_private_table(BLOCK_STATUS status, bool isLetIn)
    {
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        ada.Befriend(eve);
        ada.Ask(BLOCK_USER, new SFSObject().PutInt("dbId", eve.Player.Id).PutInt("blockType", (int)status));
        ada.Ask(CREATE_DYNAMIC_PRIVATE_GAME, new SFSObject().PutText("groupId", "private_1_500"));

        eve.Ask(JOIN_GAME, new SFSObject().PutInt("gameRoomId", ada.Client.LastJoinedRoom.Id));

        Assert.Equal(isLetIn, eve.Player.Room == ada.Player.Room);
    }

    [Fact]
    public void A_seat_taken_from_a_computer_player_waits_for_the_creators_guest()
    {
        var ada = world.SignIn();
        ada.Ask(CREATE_DYNAMIC_PRIVATE_GAME, new SFSObject().PutText("groupId", "private_1_500"));
        world.Until(() => ada.Player.Room!.Players.Count == 4, []);

        ada.Ask(ServerGameCmds.KICK_USER_FROM_GAME_ROOM, new SFSObject().PutInt("userId", ada.Player.Room!.Players[^1].Id));
        world.Wait(20);

        Assert.Equal(3, ada.Player.Room!.Players.Count);
        world.Until(() => ada.Player.Room!.Players.Count == 4, []);
    }

    [Fact]
    public void However_many_play_a_table_fills_in_its_usual_time()
    {
        List<Visitor> people = [.. Enumerable.Range(0, 20).Select(number => world.SignIn($"device {number}"))];
        foreach (var one in people) one.Ask(CREATE_DYNAMIC_PRIVATE_GAME, new SFSObject().PutText("groupId", "private_1_500"));

        world.Wait(35);

        Assert.All(people, one => Assert.Equal(4, one.Client.LastJoinedRoom.Players.Count()));
    }

    [Fact]
    public void Who_asks_for_a_room_again_before_the_answer_has_come_keeps_the_table_and_loses_no_game()
    {
        var ada = SitDown();
        var room = ada.Player.Room;
        ada.SitDown(Bet);
        Assert.Same(room, ada.Player.Room);

        Until(DEAL_CARDS, ada);
        var chips = ada.Player.Profile.Chips;
        ada.SitDown("public_1_500");
        ada.Ask(CREATE_DYNAMIC_PRIVATE_GAME, new SFSObject().PutText("groupId", "private_1_500"));
        ada.Ask(HORSE_RACE_JOIN_ROOM, new SFSObject().PutInt("i", 0));

        Assert.Equal((room, chips), (ada.Player.Room, ada.Player.Profile.Chips));
    }

    [Fact]
    public void A_player_who_joins_during_a_game_watches_without_seeing_a_hand_and_plays_in_the_next()
    {
        var ada = SitDown("ada");
        Until(DEAL_CARDS, ada);
        var eve = world.SignIn("eve");
        eve.Ask(JOIN_GAME, new SFSObject().PutInt("gameRoomId", ada.Client.LastJoinedRoom.Id));

        Assert.True(eve.Client.MySelf.IsSpectator);
        Assert.False(eve.Last(SYNC_GAME_STATE).Has("ownCards"));
        Until(FINISH_GAME, eve, ada);
        Assert.Empty(eve.Last(DEAL_CARDS).Ints("cards"));
        Until(DEAL_CARDS, eve, ada);
        Assert.False(eve.Client.MySelf.IsSpectator);
    }

    [Fact]
    public void A_gift_is_there_for_who_comes_later_in_the_same_game_but_not_in_the_next()
    {
        var ada = SitDown("ada");
        Until(DEAL_CARDS, ada);
        world.Server.Get<GameTables>().Of(ada.Player)!.PutGift([1, 2, 3, 4], 5);
        Assert.Equal([5, 5, 5, 5], GiftsFor("eve"));

        Until(FINISH_GAME, ada, ada);
        Until(DEAL_CARDS, ada, ada);
        Assert.Equal([0, 0, 0, 0], GiftsFor("can"));

        IEnumerable<int> GiftsFor(string device)
        {
            var visitor = world.SignIn(device);
            visitor.Ask(JOIN_GAME, new SFSObject().PutInt("gameRoomId", ada.Client.LastJoinedRoom.Id));
            return visitor.Last(SYNC_GAME_STATE).Array("playerGameStates").Objects.Select(state => state.Int("gift"));
        }
    }

    [Fact]
    public void A_profile_shows_the_last_ten_games_the_newest_last()
    {
        Visitor? ada = null;
        world.Server.Get<GameTables>().Dealer = new CardSteps.StackedDeck(() => ada!.Client.MySelf.PlayerId % 4 + 1, trumpBonus: 13);
        ada = SitDown();
        for (var game = 1; game <= 10; game++) Until(FINISH_GAME, ada, ada);
        Assert.Equal(new bool[10], LastGames());

        world.Server.Get<GameTables>().Dealer = new CardSteps.StackedDeck(() => ada.Client.MySelf.PlayerId, trumpBonus: 13);
        Until(FINISH_GAME, ada, ada);
        Assert.Equal([.. new bool[9], true], LastGames());

        bool[]? LastGames() =>
            ada.Ask(GET_USER_PROFILE, new SFSObject().PutInt("dbId", ada.Player.Id), SET_USER_PROFILE).Bools("lastGames");
    }

    [Fact]
    public void The_player_hears_at_midnight_that_no_game_was_finished_today()
    {
        var ada = SitDown();
        Until(FINISH_GAME, ada, ada);
        Assert.Equal(1, Today());

        world.Step(world.Server.Clock.UntilTomorrow / 1000.0 + 2);
        world.Step();

        Assert.Equal(0, Today());

        int Today() => ada.Client.MySelf.Variable(UserVariableNames.GAMES_COMPLETED_TODAY).Value.AsInt;
    }

    [Fact]
    public void A_muted_players_voice_is_not_passed_on()
    {
        using var world = new ServerWorld(options: new ServerOptions { VoiceKey = "key" });
        var (ada, eve) = (world.SignIn("ada"), world.SignIn("eve"));
        foreach (var visitor in new[] { ada, eve }) visitor.SitDown(Bet);
        var channel = $"{ada.Client.LastJoinedRoom.Id}";
        foreach (var visitor in new[] { ada, eve })
        {
            visitor.Ask(VoiceCmds.LOGIN, Token(visitor, ""));
            visitor.Ask(VoiceCmds.JOIN, Token(visitor, channel).PutText("channel", channel));
        }
        ada.Ask(VoiceCmds.FRAME, new SFSObject().PutBytes("data", [1]));

        world.Server.Operator.Mute(ada.Player, TimeSpan.FromSeconds(3));
        ada.Ask(VoiceCmds.FRAME, new SFSObject().PutBytes("data", [2]));

        Assert.Equal([1], eve.Last(VoiceCmds.FRAME).Bytes("data"));

        static SFSObject Token(Visitor visitor, string channel) =>
            new SFSObject().PutText("token", VoiceToken.Make("key", $"{visitor.Player.Id}", channel, long.MaxValue));
    }

    [Fact]
    public void A_spectator_of_Okey_sees_the_indicator_of_the_next_round_and_no_rack()
    {
        var ada = SitDown("ada", "public_13_100");
        Until(DEAL_CARDS, ada);
        var eve = world.SignIn("eve");
        eve.Ask(JOIN_GAME, new SFSObject().PutInt("gameRoomId", ada.Client.LastJoinedRoom.Id));

        Until(DEAL_CARDS, eve, ada);

        Assert.Equal(ada.Last(DEAL_CARDS).Int("middleCardId"), eve.Last(DEAL_CARDS).Int("middleCardId"));
        Assert.Empty(eve.Hand);
    }

    [Fact]
    public void The_first_turn_of_three_five_eight_waits_until_the_deal_was_shown()
    {
        var ada = SitDown("ada", "public_5_100");
        Until(DEAL_CARDS, ada);

        world.Step(2.2);

        Assert.EndsWith(DEAL_CARDS, ada.Story);
    }

    [Fact]
    public void A_player_who_asks_for_a_game_that_is_not_served_is_told() =>
        Assert.NotNull(world.SignIn().Ask(QUICK_PLAY, new SFSObject().PutInt("gameType", (int)GAME_TYPES.OKEY_51), GAME_ROOM_CLOSED));

    [Fact]
    public void The_same_seed_gives_the_same_game()
    {
        Assert.Equal(Story(), Story());

        static string Story()
        {
            using var test = new TableTests();
            var ada = test.SitDown();
            test.Until(FINISH_GAME, ada, ada);
            return string.Join('\n', ada.Heard.Select(e => $"{e.Type} {e["cmd"]} {e["params"]}"));
        }
    }
}
