using Tarvo.Engine.UI;
using Tarvo.Game.Lobby;
using Tarvo.Game.Shell;
using Tarvo.Game.Social;
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Screens;
using Tarvo.Game.Tables.Seats;
using Tarvo.LocalServer;
using Tarvo.LocalServer.Tables;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Tables;

/// <summary>Friends at a table of their own, between the games.</summary>
public sealed class FriendsTableTests() : WorldTest(new(players: 4))
{
    /// <summary>Longer than a seat is kept.</summary>
    const double TooLong = 25;

    TestPlayer Ada => world.Players[0];
    TestPlayer Ben => world.Players[1];
    TestPlayer Cem => world.Players[2];
    TestPlayer Dora => world.Players[3];

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(0, true)]
    [InlineData(1, true)]
    public void A_broken_connection_between_games_neither_closes_the_table_nor_costs_the_seat(int player, bool isAfterGame)
    {
        SitTogether();
        if (isAfterGame) Ada.Presses("GAME_START.START").WaitsForGame().HurriesToEnd();
        var (unlucky, table) = (world.Players[player], Ada.OnServer.Room!);
        var seat = table.SeatOf(unlucky.OnServer);

        world.Network.Links[player].Drop();
        unlucky.WaitsFor(Menus.Reconnect);
        world.Until(() => !unlucky.Sees(Menus.Reconnect), 10);
        unlucky.Waits(0.5);

        Assert.Equal((true, isAfterGame), (unlucky.Sees(Menus.GameTable), unlucky.Sees(Menus.GameResult)));
        Assert.Equal(3, table.Players.Count);
        Assert.Equal(seat, table.SeatOf(unlucky.OnServer));
        Ada.WaitsToRead("GAME_START.PRIVATE_ROOM_READY").Presses("GAME_START.START");
        unlucky.WaitsForGame();
    }

    [Fact]
    public void A_private_table_says_when_the_computer_takes_the_free_seats()
    {
        Ada.CreatesTable(GAME_TYPES.SOLO).Waits(10);
        Ben.Follows(Ada).WaitsToRead("GAME_START.COMPUTER_COMES", 20);

        Ada.WaitsToRead("GAME_START.COMPUTER_COMES", 1);
        Assert.Equal(2, Ada.OnServer.Room!.Players.Count);
        world.Until(() => Ada.OnServer.Room!.Players.Count == 3, 3);
    }

    [Fact]
    public void A_gift_does_not_go_to_who_has_taken_the_seat_of_the_player_it_was_chosen_for()
    {
        Ben.Follows(Ada.CreatesTable(GAME_TYPES.SOLO));
        Ada.Presses(Ada.All<PlayerActor>().Single(seat => seat.PlayerName == Ben.Name).OpenGiftButton).Presses("Gift19");

        Ben.AsksToLeave();
        world.Until(() => !Ada.All<Button>().Single(button => button.Object.Name == "GIFT_STORE.SEND").Interactable);
        Cem.Follows(Ada);

        Assert.Equal(500, Ada.WaitsToRead(Cem.Name).Presses("GIFT_STORE.SEND").Waits(0.5).Wealth.Money);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_host_who_stays_away_closes_the_table_and_the_others_are_warned(bool isAfterGame)
    {
        SitTogether();
        if (isAfterGame)
        {
            Ada.Presses("GAME_START.START").WaitsForGame().HurriesToEnd();
            Ben.WaitsToRead("RESULT.NEXT_GAME_BY_HOST");
        }

        Ada.Do(Ada.Engine.Quit);
        Ben.WaitsToRead("RESULT.HOST_LEFT").Waits(10);
        Assert.Contains(Ben.All<PlayerActor>(), seat => seat.PlayerName == Ada.Name && !seat.IsHere); // it is kept
        Ben.Waits(TooLong);

        Assert.All([Ben, Cem], friend => Assert.True(friend.Sees(Menus.MainLobby) && friend.Reads("CREATOR_LEAVED_ROOM")));
    }

    [Theory]
    [InlineData(true, 100)]
    [InlineData(false, 0)]
    public void Who_is_cut_off_at_a_public_table_plays_and_pays_for_the_next_game_only_after_coming_back(bool comesBack, int price)
    {
        Ada.SitsDown(GAME_TYPES.DISCARD);
        Ben.JoinsTable(GAME_TYPES.DISCARD).HurriesToEnd();
        var (ada, table, chips) = (Ada.OnServer, Ada.OnServer.Room, Ada.OnServer.Profile.Chips);

        if (comesBack) world.Network.Links[0].Drop();
        else Ada.Do(Ada.Engine.Quit);
        Ben.Waits(TooLong);

        Assert.Equal(GameHUD.GAME_STATES.IN_GAME, Ben.TableState);
        Assert.Equal(comesBack ? table : null, ada.Room);
        Assert.Equal(chips - price, ada.Profile.Chips);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void When_the_leader_walks_out_the_best_of_the_others_wins(bool isAfterLastCard)
    {
        IReadOnlyList<Player> winners = [];
        world.Server.Get<GameTables>().GameFinished += result => winners = result.Winners;
        Ada.SitsDown(GAME_TYPES.SOLO);
        Ben.SitsDown(GAME_TYPES.SOLO);
        var (table, ada) = (Ada.OnServer.Room!, Ada.OnServer);
        Ben.DealsAllTrumps(toSeatAfter: 4 + table.SeatOf(ada) - table.SeatOf(Ben.OnServer)).WaitsForGame();
        var referee = Ben.Referee!;
        if (isAfterLastCard) Ben.HurriesUntil(() => referee.IsFinished);

        Ada.AsksToLeave().Presses("InfoBox/Ok");
        Ben.HurriesToEnd();

        Assert.NotEqual(ada, Assert.Single(winners));
    }

    [Fact]
    public void Who_wins_after_the_partner_walked_out_gets_the_prize_of_both()
    {
        Ada.InLobby().Befriends(Ben.InLobby()).SitsDown(GAME_TYPES.PAIRED);
        Ben.SitsDown(GAME_TYPES.PAIRED);
        Ada.DealsAllTrumps().WaitsForGame();
        var chips = Ada.OnServer.Profile.Chips;

        Ben.AsksToLeave().Presses("InfoBox/Ok");
        Ada.HurriesToEnd().WaitsToRead("+400");

        Assert.Equal(chips + 400, Ada.OnServer.Profile.Chips);
    }

    [Fact]
    public void A_stranger_finds_no_way_to_a_private_table_through_a_computer_player()
    {
        Ada.InLobby().BefriendsComputers(1);
        Dora.InLobby().BefriendsComputers(1);
        var (room, computer) = (Ada.CreatesTable(GAME_TYPES.SOLO).OnServer.Room!, Ada.Computer(0));
        world.Server.Get<GameTables>().Of(Ada.OnServer)!.Call(computer);
        world.Server.Get<GameTables>().Join(computer, room.Id);

        Dora.Do(new JoinFriendGameRequest(room.Id).Send).Waits(0.5);

        Assert.Equal([Ada.OnServer, computer], room.Players);
        Assert.False(Dora.Ask(() => GameManager.Account!.GetBuddy(computer.Id)!.IsInGame));
    }

    [Fact]
    public void A_friend_whom_somebody_at_the_private_table_has_blocked_comes_only_when_called()
    {
        Ada.InLobby().Befriends(Dora.InLobby()).CreatesTable(GAME_TYPES.SOLO);
        Ben.Follows(Ada).Do(new BlockUnblockUserRequest(Dora.OnServer.Id, BLOCK_STATUS.BLOCK).Send).Waits(0.2);
        var join = new JoinFriendGameRequest(Ada.OnServer.Room!.Id);

        Assert.Null(Dora.Do(join.Send).Waits(0.5).OnServer.Room);
        Ada.OffersSeat(3).Invites(Dora.OnServer);
        Dora.Do(join.Send).WaitsFor(Menus.GameTable);
    }

    [Fact]
    public void A_friend_who_looks_on_gets_the_seat_of_a_player_who_does_not_come_back()
    {
        SitTogether();
        Ada.Presses("GAME_START.START").WaitsForGame();
        Dora.Follows(Ada);
        Ada.HurriesToEnd();

        Cem.Do(Cem.Engine.Quit);
        Ada.Waits(TooLong).WaitsToRead("GAME_START.PRIVATE_ROOM_READY").Presses("GAME_START.START");

        Dora.WaitsForGame();
        Assert.InRange(Ada.OnServer.Room!.SeatOf(Dora.OnServer), 1, 3);
    }

    [Fact]
    public void A_friend_who_has_looked_on_cannot_be_whispered_to_once_seated()
    {
        SitTogether();
        Ada.Presses("GAME_START.START").WaitsForGame().Befriends(Dora.Follows(Ada)).HurriesToEnd();
        Ada.LooksAt(Dora.OnServer, MiniProfile.TABS.MESSAGE).PlaceOf("CHAT.WRITE");

        Cem.Presses("RESULT.TO_LOBBY");

        Ada.WaitsToRead("MINI_PROFILE.MESSAGE_TAB.SAME_ROOM");
    }

    [Fact]
    public void The_host_can_give_the_place_opposite_to_another_friend()
    {
        Ben.Follows(Ada.CreatesTable(GAME_TYPES.PAIRED));
        Ada.Befriends(Cem.InLobby()).FillsTable().WaitsToRead("GAME_START.PRIVATE_ROOM_READY");
        var opposite = Ada.All<PlayerActor>().Single(seat => seat.PlayerName == Ben.Name);

        Ada.Presses(opposite.Object.AllInChildren<Tarvo.Engine.UI.Button>().Single(button => button.Object.Name == "Kick"));
        Ada.Waits(5).OffersSeat(3).Invites(Cem.OnServer);
        Cem.Presses("Challenge/Accept").WaitsFor(Menus.GameTable);

        Assert.Equal(3, Ada.OnServer.Room!.SeatOf(Cem.OnServer));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_partner_whom_the_host_has_called_keeps_the_place_when_others_come_first(bool isFull)
    {
        Ada.InLobby().Befriends(Ben.InLobby()).Befriends(Cem.InLobby()).Befriends(Dora.InLobby()).CreatesTable(GAME_TYPES.PAIRED);
        var table = Ada.OnServer.Room!;
        var opposite = BaseGame.getOppositePlayerId(table.SeatOf(Ada.OnServer), 4);
        Ada.OffersSeat(opposite).Invites(Cem.OnServer);
        if (isFull) Ada.Hits(Key.Escape).FillsTable().WaitsToRead("GAME_START.PRIVATE_ROOM_READY");

        foreach (var friend in new[] { Ben, Dora }) friend.Do(new JoinFriendGameRequest(table.Id).Send).WaitsFor(Menus.GameTable);
        Cem.Presses("Challenge/Accept").WaitsFor(Menus.GameTable);

        Assert.Equal(opposite, table.SeatOf(Cem.OnServer));
    }

    [Fact]
    public void A_friend_becomes_the_partner_when_another_has_not_answered_the_call()
    {
        Ada.InLobby().Befriends(Ben.InLobby()).Befriends(Cem.InLobby()).CreatesTable(GAME_TYPES.PAIRED);
        var table = Ada.OnServer.Room!;
        var opposite = BaseGame.getOppositePlayerId(table.SeatOf(Ada.OnServer), 4);
        Ada.OffersSeat(opposite).Invites(Cem.OnServer).Waits(31);

        Ben.Do(new JoinFriendGameRequest(table.Id).Send).WaitsFor(Menus.GameTable);

        Assert.Equal(opposite, table.SeatOf(Ben.OnServer));
    }

    [Fact]
    public void The_host_cannot_remove_somebody_who_has_already_left_after_the_game()
    {
        SitTogether();
        Ada.Presses("GAME_START.START").WaitsForGame().HurriesToEnd();

        Cem.Presses("RESULT.TO_LOBBY");
        world.Until(() => Ada.CanPress("InviteToSeat"));

        Assert.Single(Ada.All<Button>(), button => button.Object.Name == "Kick");
    }

    [Fact]
    public void Who_cannot_pay_the_stake_can_still_watch_friends_play()
    {
        SitTogether();
        Dora.InLobby().Has(chips: 0);
        Ada.Presses("GAME_START.START").WaitsForGame();

        Dora.Follows(Ada).WaitsToRead("GAME_START.YOU_SPECTATOR");
    }

    [Fact]
    public void A_countdown_goes_on_when_a_friend_comes_to_look_on_and_leaves()
    {
        SitTogether();
        Dora.InLobby();
        Ada.Presses("GAME_START.START");

        Dora.Follows(Ada).Waits(0.5);
        Assert.Equal(GameStart.UI_STATES.STARTING, Dora.The<GameStart>().CurrentState);
        Dora.AsksToLeave();

        Ada.WaitsForGame();
    }

    [Fact]
    public void Who_looks_on_cannot_invite_to_a_free_seat()
    {
        SitTogether();
        Ada.Presses("GAME_START.START").WaitsForGame();
        Dora.Follows(Ada).Has(chips: 0);
        Ada.HurriesToEnd();

        Cem.Presses("RESULT.TO_LOBBY");
        world.Until(() => Ada.CanPress("InviteToSeat"));

        Assert.True(Dora.Reads("GAMETABLE.SEARCHING") && !Dora.CanPress("InviteToSeat"), $"{Dora}");
    }

    [Fact]
    public void Who_stays_away_does_not_delay_the_next_game_at_a_public_table()
    {
        Ada.SitsDown(GAME_TYPES.DISCARD);
        Ben.JoinsTable(GAME_TYPES.DISCARD).HurriesToEnd();

        Ada.Do(Ada.Engine.Quit);

        Ben.Waits(19);
        Assert.Equal(GameHUD.GAME_STATES.IN_GAME, Ben.TableState);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5)]
    public void When_the_last_seat_is_taken_an_invitation_goes_or_who_has_just_accepted_reads_that_the_table_is_full(double delay)
    {
        Ada.InLobby().Befriends(Cem.InLobby()).Befriends(Dora.InLobby()).CreatesTable(GAME_TYPES.DISCARD);
        Ben.Follows(Ada);
        Ada.Presses("GameStart/GAME_START.INVITE").Invites(Cem.OnServer).Invites(Dora.OnServer);
        Dora.PlaceOf("Challenge/Accept");
        world.Network.Delay = delay;

        Cem.Presses("Challenge/Accept");
        if (delay > 0) Dora.Presses("Challenge/Accept").WaitsToRead("ROOM_IS_FULL");

        Assert.False(Dora.Waits(0.5).CanPress("Challenge/Accept"));
        Assert.Null(Dora.OnServer.Room);
    }

    void SitTogether()
    {
        Ada.CreatesTable(GAME_TYPES.DISCARD);
        Ben.Follows(Ada);
        Cem.Follows(Ada);
        Ada.WaitsToRead("GAME_START.PRIVATE_ROOM_READY");
    }
}
