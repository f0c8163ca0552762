using Tarvo.Engine.UI;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Lobby;
using Tarvo.Game.Platform;
using Tarvo.Game.Shell;
using Tarvo.Game.Tables;
using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Screens;
using Tarvo.Game.Tables.Seats;
using Tarvo.LocalServer.Economy;
using Tarvo.Protocol;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Tables;

/// <summary>Every way out of a table.</summary>
public sealed class LeavingTests() : WorldTest(new(players: 2))
{
    TestPlayer Ada => world.Players[0];
    TestPlayer Eve => world.Players[1];

    [Fact]
    public void The_result_of_a_round_does_not_follow_the_player_to_the_lobby()
    {
        Ada.JoinsTable(GAME_TYPES.SOLO).HurriesUntil(TellsResult);

        Ada.AsksToLeave().Presses("Ok").WaitsFor(Menus.MainLobby).Waits(0.7);

        Assert.False(TellsResult());

        bool TellsResult() => Ada.Ask(() => InGameNotification.Instance.Current?.Text.EndsWith("won the round.") == true);
    }

    [Theory]
    [InlineData(500_000, 250)]
    [InlineData(600, 100)] // all that is left
    public void Leaving_a_running_game_costs_what_the_question_said_and_the_seat_stays_dimmed_for_the_others(int chips, int penalty)
    {
        Ada.InLobby().Has(chips: chips);
        Eve.InLobby();
        Ada.SitsDown(GAME_TYPES.SOLO, 500);
        Eve.JoinsTable(GAME_TYPES.SOLO, 500);

        Ada.AsksToLeave().WaitsToRead("LEAVE_GAME_CHIP_PUNISHMENT", penalty).Waits(0.2).Hits(Key.Enter).Waits(0.5);
        Assert.True(Ada.IsAtTable, "Enter must mean staying");
        Ada.Presses("TABLE_MENU.LEAVE").Presses("Ok").WaitsFor(Menus.MainLobby);

        Assert.Null(Ada.Dialog);
        Assert.Equal(chips - 500 - penalty, Ada.OnServer.Profile.Chips);
        Assert.DoesNotContain(world.Server.Get<Stakes>().Open, stake => stake.PlayerId == Ada.OnServer.Id); // no maintenance returns it
        var seat = Eve.Waits(0.2).All<PlayerActor>().Single(seat => seat.PlayerName == Ada.Name);
        Assert.Contains(seat.Photo.Object.AllInChildren<Image>(), picture => picture.Tint.R == 0.5f);
    }

    [Fact]
    public void Who_has_left_in_mid_game_stays_on_the_seat_with_the_gift_also_for_somebody_who_returns_later()
    {
        Ada.SitsDown(GAME_TYPES.SOLO);
        Eve.JoinsTable(GAME_TYPES.SOLO).Gives("tea", Eve.SeatOf(Ada).PlayerId);
        Ada.Waits(2).AsksToLeave().Presses("Ok").WaitsFor(Menus.MainLobby);
        AssertIsShown();

        Eve.DropsAndReturns();
        AssertIsShown();

        void AssertIsShown()
        {
            var seat = Eve.SeatOf(Ada);
            Assert.Equal((Ada.Name, true, "RESOURCE_Gifts/tea"), (seat.PlayerName, seat.IsAway, seat.CurrentGiftController?.AssetUrl));
        }
    }

    [Fact]
    public void The_last_at_a_table_is_asked_for_no_penalty_and_pays_none()
    {
        using var full = new World(players: 3);
        foreach (var player in full.Players) player.InLobby();
        foreach (var player in full.Players) player.SitsDown(GAME_TYPES.DISCARD, 500);
        var last = full.Player.WaitsForGame();
        var chips = last.OnServer.Profile.Chips;
        full.Players[1].AsksToLeave().Presses("Ok").WaitsFor(Menus.MainLobby);
        last.AsksToLeave().WaitsToRead("LEAVE_GAME_CHIP_PUNISHMENT", 250);
        full.Players[2].AsksToLeave().Presses("Ok").WaitsFor(Menus.MainLobby);

        last.WaitsToRead("LEAVE_GAME_NO_PUNISMENT", 500).Presses("Ok").WaitsFor(Menus.MainLobby);

        Assert.Equal(chips, last.OnServer.Profile.Chips);
    }

    [Fact]
    public void Leaving_a_table_that_still_waits_needs_no_question_and_costs_nothing()
    {
        var chips = Ada.InLobby().OnServer.Profile.Chips;

        Ada.SitsDown(GAME_TYPES.SOLO).AsksToLeave().WaitsFor(Menus.MainLobby, most: 1);

        Assert.Equal(chips, Ada.OnServer.Profile.Chips);
    }

    [Theory]
    [InlineData("closed")]
    [InlineData("run out")]
    [InlineData("covered by another screen")]
    public void A_table_that_comes_after_the_wait_for_it_was_given_up_is_left_at_once_and_costs_nothing(string wait)
    {
        var chips = Ada.InLobby().OnServer.Profile.Chips;
        world.Network.Delay = 17;
        Ada.Presses("LOBBY.PLAY_NOW").WaitsToRead("LOADING.CANCEL_HINT");
        world.Network.Delay = 0;
        if (wait == "closed") Ada.Hits(Key.Escape);
        else if (wait == "run out") Ada.Waits(12);
        else Ada.ClosesAll();

        Ada.Opens(Menus.Settings);
        world.Until(() => Ada.OnServer.Room != null);
        world.Until(() => Ada.OnServer.Room == null, 1);

        Assert.True(Ada.Waits(20).Sees(Menus.Settings));
        Assert.Equal(chips, Ada.OnServer.Profile.Chips);
        Ada.Presses("Settings/Close").Presses("LOBBY.PLAY_NOW").WaitsFor(Menus.GameTable, most: 1).WaitsForGame();
    }

    [Fact]
    public void Who_goes_straight_to_another_table_gets_there_also_when_the_server_first_confirms_the_leaving()
    {
        Ada.SitsDown(GAME_TYPES.SOLO);
        world.Network.Delay = 0.5;
        Ada.Do(new QuickPlayRequest(GAME_TYPES.SPADES, JoinPath.change_game).Send);
        Ada.OnServer.Room!.ExitToLobby(Ada.OnServer);

        Ada.WaitsFor(Menus.MainLobby).WaitsFor(Menus.GameTable, most: 2).Waits(2);

        Assert.Equal((true, GAME_TYPES.SPADES), (Ada.IsAtTable, Ada.Ask(() => GameManager.CurrentGame!.GameMode)));
    }

    [Fact]
    public void Who_asks_for_a_table_again_after_giving_up_the_wait_stays_there()
    {
        Ada.InLobby();
        world.Network.Delay = 6;
        Ada.Presses("LOBBY.PLAY_NOW").WaitsToRead("LOADING.CANCEL_HINT").Hits(Key.Escape).Presses("LOBBY.PLAY_NOW");
        world.Network.Delay = 0;

        Ada.WaitsFor(Menus.GameTable).WaitsForGame();
    }

    [Fact]
    public void A_game_that_began_before_its_given_up_table_could_be_left_is_shown()
    {
        Ada.InLobby();
        world.Network.Delay = 6;
        Ada.Presses("LOBBY.PLAY_NOW").WaitsToRead("LOADING.CANCEL_HINT").Hits(Key.Escape).Waits(1);

        Ada.WaitsFor(Menus.GameTable, most: 60);
        world.Network.Delay = 0;

        Ada.Presses("SIT_BACK.BUTTON").Plays(cards: 1);
    }

    [Fact]
    public void A_leave_that_crosses_the_start_of_the_game_is_asked_again_with_its_price()
    {
        Ada.SitsDown(GAME_TYPES.SOLO).Presses("SideMenu").WaitsToRead("GAME_START.STARTING", 1);
        world.Network.Delay = 1.5;

        Ada.Presses("TABLE_MENU.LEAVE").WaitsToRead("LEAVE_GAME_CHIP_PUNISHMENT", 50);

        Assert.True(Ada.IsAtTable);
        Ada.Presses("Ok").WaitsFor(Menus.MainLobby);
    }

    [Fact]
    public void A_second_leave_that_crosses_the_first_closes_nothing_in_the_lobby()
    {
        Ada.JoinsTable(GAME_TYPES.SOLO);
        world.Network.Delay = 0.5;
        Ada.Do(new CustomLeaveGameRequest(true).Send).Waits(0.9).Do(new CustomLeaveGameRequest(true).Send);

        Ada.WaitsFor(Menus.MainLobby).Opens(Menus.Settings).Waits(1.5);

        Assert.True(Ada.Sees(Menus.Settings));
    }

    [Fact]
    public void A_double_click_on_leaving_opens_nothing_in_the_lobby()
    {
        var place = Ada.JoinsTable(GAME_TYPES.BIDDING).AsksToLeave().PlaceOf("Ok");

        Ada.PressesAt(place).WaitsFor(Menus.MainLobby, most: 0.3).PressesAt(place).Waits(1);

        Assert.Equal(Menus.MainLobby, Ada.Ask(() => MenuManager.CurrentMenu));
    }

    [Fact]
    public void The_question_what_leaving_costs_goes_when_the_game_is_over()
    {
        Ada.JoinsTable(GAME_TYPES.SOLO).AsksToLeave().WaitsToRead("LEAVE_GAME_CHIP_PUNISHMENT", 50).HurriesToEnd();

        Assert.Null(Ada.Dialog);
        Ada.Presses("RESULT.TO_LOBBY").WaitsFor(Menus.MainLobby, most: 1);
    }

    [Fact]
    public void The_question_what_leaving_costs_goes_while_no_answer_could_reach_the_server()
    {
        Ada.JoinsTable(GAME_TYPES.SOLO).AsksToLeave();
        world.Network.Links[0].Drop();

        Assert.Null(Ada.WaitsFor(Menus.Reconnect).Dialog);
    }

    [Fact]
    public void A_card_table_leaves_nothing_out_of_place_for_the_tile_table_after_it()
    {
        Ada.JoinsTable(GAME_TYPES.SOLO).AsksToLeave().Presses("Ok").WaitsFor(Menus.MainLobby);

        Assert.Empty(Inspection.Faults(Ada.JoinsTable(GAME_TYPES.OKEY_101).Waits(3)));
    }

    [Fact]
    public void A_player_who_is_stood_up_can_only_sit_back_and_loses_the_seat_by_staying_away()
    {
        Ada.JoinsTable(GAME_TYPES.SOLO).WaitsFor(Menus.SitBack).Hits(Tarvo.Engine.UI.Key.Escape);
        Assert.True(Ada.Sees(Menus.SitBack));

        Ada.Presses("SIT_BACK.BUTTON").Waits(0.2);
        Assert.False(Ada.Sees(Menus.SitBack));

        Ada.AsksToLeave().WaitsFor(Menus.SitBack).World.Wait(40, frame: 0.25);
        Assert.True(Ada.Sees(Menus.SitBack));
        EndsInLobby(Ada, "TIMES_OVER_ALERT", Tarvo.LocalServer.Tables.Pace.TurnsToMiss);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    public void Who_was_away_when_the_game_ended_is_told_what_came_of_it(int seed)
    {
        using var evening = new World(seed: seed);
        var player = evening.Player.JoinsTable(GAME_TYPES.BIDDING);
        player.HurriesUntil(IsNearEnd);
        var chips = player.OnServer.Profile.Chips;

        player.WaitsFor(Menus.MainLobby, most: 300);

        EndsInLobby(player, player.OnServer.Profile.Chips > chips ? "TIMES_OVER_ALERT_WON" : "TIMES_OVER_ALERT_LOST");

        bool IsNearEnd() => player.Hand.Count is > 0 and < 6
            && player.Ask(() => ScoreController.Instance.RoundIndex == ScoreController.Instance.RoundCount);
    }

    [Theory]
    [InlineData(5, false)]
    [InlineData(1800, true)]
    public void Who_comes_back_after_the_game_is_told_why_the_seat_is_gone(double secondsAway, bool isGone)
    {
        Ada.JoinsTable(GAME_TYPES.SOLO);

        world.Network.Links[0].Drop();
        world.Server.Step(secondsAway);
        world.Until(() => !Ada.IsSignedIn);
        world.Until(() => Ada.IsSignedIn);

        Assert.Equal(isGone, Ada.Waits(1).Reads("GAME_ENDED_MEANWHILE"));
        Assert.Equal(isGone ? Menus.MainLobby : Menus.GameTable, Ada.Ask(() => MenuManager.CurrentMenu));
    }

    [Fact]
    public void Who_has_left_is_not_told_that_the_game_ended_when_the_connection_breaks_before_the_answer()
    {
        Ada.JoinsTable(GAME_TYPES.SOLO).AsksToLeave().PlaceOf("InfoBox/Ok");

        world.Network.Delay = 0.5;
        Ada.Presses("InfoBox/Ok").Waits(0.7);
        Assert.Null(Ada.OnServer.Room);
        world.Network.Links[0].Drop();
        world.Network.Delay = 0;

        Assert.False(Ada.WaitsFor(Menus.MainLobby).Waits(1).Reads("GAME_ENDED_MEANWHILE"));
    }

    [Fact]
    public void The_creator_alone_can_remove_a_guest_and_start_the_game()
    {
        Eve.Follows(Ada.CreatesTable(GAME_TYPES.BIDDING)).WaitsToRead("GAME_START.WAITING_PUBLIC_ROOM");
        Assert.False(Eve.CanPress("Kick") || Eve.CanPress("GAME_START.START"));

        var seat = Ada.All<PlayerActor>().Single(seat => seat.PlayerName == Eve.Name);
        Ada.Presses(seat.Object.AllInChildren<Tarvo.Engine.UI.Button>().Single(button => button.Object.Name == "Kick"));
        EndsInLobby(Eve, "KICK_USER_FROM_GAME");

        Ada.FillsTable().WaitsToRead("GAME_START.PRIVATE_ROOM_READY").Waits(16).Presses("GAME_START.START").WaitsToRead("GAME_START.STARTING", 3);
        Assert.False(Ada.CanPress("Kick"));
        Ada.WaitsForGame();
    }

    [Fact]
    public void A_private_table_closes_behind_its_creator()
    {
        Eve.Follows(Ada.CreatesTable(GAME_TYPES.BIDDING));

        Ada.AsksToLeave();

        EndsInLobby(Eve, "CREATOR_LEAVED_ROOM");
        Assert.Null(Eve.SitsDown(GAME_TYPES.SOLO).AsksToLeave().WaitsFor(Menus.MainLobby).Waits(0.5).Dialog);
    }

    [Fact]
    public void A_spectator_is_counted_and_sent_home_when_the_last_player_has_left()
    {
        Eve.Follows(Ada.JoinsTable(GAME_TYPES.SOLO)).WaitsToRead("GAME_START.YOU_SPECTATOR");
        Assert.Equal("1", Ada.The<Tarvo.Game.Tables.Hud.SpectatorBadge>().Object.InChildren<Tarvo.Engine.UI.Label>().Text);

        Ada.AsksToLeave().Presses("Ok");

        EndsInLobby(Eve, "SPECTATOR_GAME_CLOSE");
        Assert.False(Eve.Waits(0.8).Reads("GAME_START.YOU_SPECTATOR"));
    }

    [Fact]
    public void A_player_who_cannot_pay_when_the_game_begins_finds_the_store_over_the_lobby()
    {
        Ada.SitsDown(GAME_TYPES.SOLO).Has(chips: 99).Do(() =>
        {
            var real = MenuManager.Instance.Factory;
            MenuManager.Instance.Factory = menu => menu == Menus.Store ? new BlankMenu() : real(menu);
        });

        Ada.WaitsFor(Menus.Store);

        Assert.True(Ada.Sees(Menus.MainLobby));
        Assert.False(Ada.Sees(Menus.GameTable));
    }

    [Fact]
    public void Moving_straight_to_another_table_sets_up_that_game()
    {
        Ada.JoinsTable(GAME_TYPES.SOLO).Waits(3);

        Ada.OnServer.Room.Exit(Ada.OnServer);
        Ada.SitsDown(GAME_TYPES.DISCARD).Waits(0.3);

        Assert.Equal((GAME_TYPES.DISCARD, GameHUD.GAME_STATES.START), (Ada.TableGame.GameMode, Ada.TableState));
        Assert.Empty(Ada.CardsOnScreen);
        Assert.Equal([Ada.Name], Ada.All<PlayerActor>().Where(seat => seat.IsRealPlayer).Select(seat => seat.PlayerName));
        Assert.Equal(16, Ada.WaitsForGame().Waits(3).CardsOnScreen.Length);
    }

    [Theory]
    [InlineData(GAME_TYPES.PISTI_SOLO_CLASSIC, false)]
    [InlineData(GAME_TYPES.OKEY_51, true)]
    public void A_room_with_an_unsupported_game_is_left_with_a_message(GAME_TYPES game, bool wasPlayed)
    {
        var room = wasPlayed ? Ada.SitsDown(GAME_TYPES.SOLO).OnServer.Room : world.Server.Open("other", "other", maxPlayers: 2);
        room.Set(new SFSVariable(RoomVariableNames.GAME_TYPE, (int)game));

        if (wasPlayed) room.Show(Ada.OnServer);
        else room.Enter(Ada.InLobby().OnServer, 1);

        Ada.WaitsToRead("GAME_NOT_SUPPORTED").Waits(0.5);
        Assert.True(Ada.Sees(Menus.MainLobby));
        Assert.False(Ada.IsAtTable || Ada.Sees(Menus.Loading));
    }

    static void EndsInLobby(TestPlayer player, string messageKey, params object[] arguments)
    {
        player.WaitsFor(Menus.MainLobby);
        Assert.Equal(player.Ask(() => Localization.GetText(messageKey, arguments)), player.Dialog?.Message);
        player.Presses("Ok");
        Assert.Null(player.Dialog);
        Assert.False(player.Sees(Menus.GameTable) || player.Sees(Menus.SitBack));
    }
}
