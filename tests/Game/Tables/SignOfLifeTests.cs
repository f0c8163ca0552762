using Tarvo.Engine.UI;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Shell;
using Tarvo.Game.Shell.Widgets;
using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Screens;
using Tarvo.Game.Tables.Seats;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Tables;

/// <summary>Before the next game each player must show to be there. Who doesn't may only be looking at another window.</summary>
public sealed class SignOfLifeTests() : WorldTest(new(players: 4))
{
    TestPlayer Ada => world.Players[0];
    TestPlayer Ben => world.Players[1];
    TestPlayer Cem => world.Players[2];
    TestPlayer Dora => world.Players[3];

    [Fact]
    public void A_friend_at_another_window_is_called_and_finds_the_seat_free_for_a_minute()
    {
        FinishTogether();
        var (table, seat) = (Ada.OnServer.Room!, Ada.OnServer.Room!.SeatOf(Ben.OnServer));
        Ben.GoesAway().LosesFocus();

        StartNext();
        Ben.WaitsToRead("GAME_START.GIVE_SIGN", 3);
        Assert.Equal(Ben.Ask(() => Localization.GetText("TABLE.NEXT_GAME")), Ben.Engine.Call);
        Ada.WaitsToRead("GAME_START.AWAITED", Ben.Name);
        Assert.Equal(Ben.Ask(() => Localization.GetText("NO_SIGN_FRIENDS_TITLE")), Ben.Engine.Call);
        Ada.Waits(55);
        Assert.Equal([Ada.OnServer, Cem.OnServer], table.Players);

        Ben.Presses("NO_SIGN_FRIENDS.RETURN").WaitsFor(Menus.GameTable);
        Assert.Equal(seat, table.SeatOf(Ben.OnServer));
        StartNext().WaitsForGame();
    }

    [Fact]
    public void The_host_reads_the_names_of_all_who_are_away_and_after_a_minute_the_computer_plays_for_them()
    {
        FinishTogether();
        Ben.GoesAway();
        Cem.GoesAway().ShortestFrame = 0.5; // leaves only after hearing that Ben has

        StartNext().WaitsToRead("GAME_START.AWAITED", $"{Ben.Name}, {Cem.Name}").Waits(65);

        StartNext().WaitsForGame();
        Assert.Equal([Ada.OnServer], Ada.OnServer.Room!.Players.Where(player => !player.IsComputer));
    }

    [Fact]
    public void Friends_who_were_gone_before_the_last_game_ended_are_awaited_like_the_others()
    {
        Ada.CreatesTable(GAME_TYPES.DISCARD);
        Ben.Follows(Ada);
        Cem.Follows(Ada);
        StartNext().WaitsForGame()
            .HurriesUntil(() => Ada.Ask(() => ScoreController.Instance.RoundScores.Count) == 3 && Ada.Hand.Count == 1);
        Ben.GoesAway();
        Cem.GoesAway();
        Ada.WaitsFor(Menus.GameResult, most: 90).Presses("RESULT.AGAIN");

        StartNext().WaitsToRead("GAME_START.AWAITED", $"{Ben.Name}, {Cem.Name}");
        Ben.Presses("NO_SIGN_FRIENDS.RETURN").WaitsFor(Menus.GameTable);
        Cem.Presses("NO_SIGN_FRIENDS.RETURN").WaitsFor(Menus.GameTable);

        StartNext().WaitsForGame();
        Assert.All([Ben, Cem], friend => Assert.Contains(friend.OnServer, Ada.OnServer.Room!.Players));
    }

    [Fact]
    public void The_request_for_a_sign_goes_when_the_next_game_is_called_off()
    {
        FinishTogether();
        Ben.GoesAway().Opens(Menus.PublicChat);
        StartNext();
        Ben.WaitsToRead("GAME_START.GIVE_SIGN", 3);

        Cem.AsksToLeave();

        Ben.Waits(5);
        Assert.Equal((Ada.OnServer.Room, null), (Ben.OnServer.Room, Ben.Engine.Call));
        Assert.Empty(RequestsTo(Ben));
    }

    [Fact]
    public void The_only_friend_keeps_the_seat_although_the_host_is_cut_off_during_the_request()
    {
        Ada.CreatesTable(GAME_TYPES.DISCARD).FillsTable();
        Ben.Follows(Ada);
        StartNext().WaitsForGame().HurriesToEnd();
        Ben.GoesAway();
        StartNext().Waits(1);

        world.Network.Links[0].Drop();

        Ada.WaitsToRead("GAME_START.AWAITED", Ben.Name);
    }

    [Fact]
    public void The_host_can_give_the_seat_of_a_friend_who_is_away_to_another()
    {
        FinishTogether();
        Ben.GoesAway();
        StartNext().WaitsToRead("GAME_START.AWAITED", Ben.Name);

        Ada.Presses(Ada.All<PlayerActor>().Single(seat => seat.PlayerName == Ben.Name).Object
            .AllInChildren<Button>().Single(button => button.Object.Name == "Kick")).Waits(0.5);
        Dora.Follows(Ada);

        StartNext().WaitsForGame();
        Assert.InRange(Ada.OnServer.Room!.SeatOf(Dora.OnServer), 1, 3);
        Assert.True(Ben.Sees(Menus.MainLobby));
    }

    [Fact]
    public void Nobody_is_called_back_to_a_table_whose_host_has_left()
    {
        FinishTogether();
        Ben.GoesAway();
        StartNext().WaitsToRead("GAME_START.AWAITED", Ben.Name).AsksToLeave();

        Ben.Presses("NO_SIGN_FRIENDS.RETURN").WaitsForToast("CHALLENGE_GAME_ALREADY_STARTED");

        Assert.True(Ben.Sees(Menus.MainLobby));
    }

    [Fact]
    public void Who_comes_back_when_another_has_the_seat_does_not_read_their_own_name_as_missing()
    {
        FinishTogether();
        Ben.GoesAway();
        Dora.Follows(Ada);
        StartNext().WaitsToRead("GAME_START.AWAITED", Ben.Name).Waits(62);

        Ben.Presses("NO_SIGN_FRIENDS.RETURN").WaitsToRead("GAME_START.NOT_ROOM_CREATOR_WAITING_TO_PLAYERS");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_friend_who_stays_in_the_lobby_gives_the_seat_back_at_once(bool withEscape)
    {
        FinishTogether();
        Ben.GoesAway();
        StartNext().WaitsToRead("GAME_START.AWAITED", Ben.Name);

        if (withEscape) Ben.Hits(Key.Escape);
        else Ben.Presses("NO_SIGN_FRIENDS.STAY");

        Assert.True(Ada.Waits(3).Reads("GAME_START.PRIVATE_ROOM_READY"));
    }

    [Fact]
    public void A_friend_who_is_away_can_choose_another_table_and_does_not_keep_the_seat()
    {
        FinishTogether();
        Ben.GoesAway();
        StartNext().WaitsToRead("GAME_START.AWAITED", Ben.Name);

        Ben.GivesSign().JoinsTable(GAME_TYPES.SOLO);

        Assert.NotEqual(Ada.OnServer.Room, Ben.OnServer.Room);
        Assert.False(Ada.Reads("GAME_START.AWAITED", Ben.Name));
    }

    [Theory]
    [InlineData(Menus.GameTableMenu)]
    [InlineData(Menus.Socilazing)]
    [InlineData(Menus.PublicChat)]
    public void The_request_for_a_sign_is_seen_over_what_was_open_when_the_game_ended(Menus open)
    {
        Ada.JoinsTable(GAME_TYPES.SOLO).Opens(open).HurriesToEnd().GoesAway().WaitsToRead("GAME_START.GIVE_SIGN", 2);
        Assert.True(Ada.Sees(open));
        Assert.Contains(RequestsTo(Ada), text => text == Ada.Ask(() => Localization.GetText("GAME_START.GIVE_SIGN", 2)));

        Ada.GivesSign().Waits(1);
        Assert.Empty(RequestsTo(Ada));
    }

    [Fact]
    public void A_sign_still_counts_after_the_line_was_broken_for_a_moment()
    {
        FinishTogether();
        Ben.Waits(1).GivesSign().GoesAway().Waits(0.5);

        world.Network.Links[1].Drop();
        Ben.WaitsFor(Menus.Reconnect);
        world.Until(() => !Ben.Sees(Menus.Reconnect), 10);

        StartNext().WaitsForGame();
        Assert.Contains(Ben.OnServer, Ada.OnServer.Room!.Players);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_only_looked_on_and_gives_no_sign_looks_on_again_or_gets_the_next_seat_when_back(bool comesBack)
    {
        Ada.SitsDown(GAME_TYPES.SOLO);
        Cem.JoinsTable(GAME_TYPES.SOLO);
        Ben.Follows(Ada);
        var chips = Ben.OnServer.Profile.Chips;
        Ada.HurriesToEnd();
        Ben.GoesAway();

        Ben.WaitsToRead("GAME_START.GIVE_SIGN", 1);
        Ada.Waits(3);
        if (comesBack) Ben.GivesSign();
        Ada.WaitsForGame();

        Assert.Equal((Ada.OnServer.Room, comesBack), (Ben.OnServer.Room, Ada.OnServer.Room!.SeatOf(Ben.OnServer) > 0));
        Assert.Equal(comesBack ? chips - 100 : chips, Ben.OnServer.Profile.Chips);
        Assert.Equal((GameHUD.GAME_STATES.IN_GAME, null), (Ben.TableState, Ben.Dialog));
    }

    static IEnumerable<string> RequestsTo(TestPlayer player) => player.All<InfoNotificationController>()
        .Where(bar => bar.Object.Name == "SignRequest")
        .SelectMany(bar => bar.Object.AllInChildren<Label>()).Select(label => label.Text);

    TestPlayer StartNext() => Ada.WaitsToRead("GAME_START.PRIVATE_ROOM_READY").Presses("GAME_START.START");

    void FinishTogether()
    {
        Ada.CreatesTable(GAME_TYPES.DISCARD);
        Ben.Follows(Ada);
        Cem.Follows(Ada);
        StartNext().WaitsForGame().HurriesToEnd();
    }
}
