using Tarvo.Engine.UI;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Shell;
using Tarvo.Game.Shell.Widgets;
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
    public void After_a_minute_the_computer_plays_in_the_place_of_a_friend_who_is_away()
    {
        FinishTogether();
        Ben.GoesAway();

        StartNext().WaitsToRead("GAME_START.AWAITED", Ben.Name).Waits(62);

        Assert.Equal(3, Ada.OnServer.Room!.Players.Count);
        StartNext().WaitsForGame();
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

    [Fact]
    public void A_friend_who_is_away_can_choose_another_table_and_does_not_keep_the_seat()
    {
        FinishTogether();
        Ben.GoesAway();
        StartNext().WaitsToRead("GAME_START.AWAITED", Ben.Name);

        Ben.Presses("NO_SIGN_FRIENDS.STAY").JoinsTable(GAME_TYPES.SOLO);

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
        Assert.Contains(Requests(), text => text == Ada.Ask(() => Localization.GetText("GAME_START.GIVE_SIGN", 2)));

        Ada.GivesSign().Waits(1);
        Assert.Empty(Requests());

        IEnumerable<string> Requests() => Ada.All<InfoNotificationController>()
            .Where(bar => bar.Object.Name == "SignRequest")
            .SelectMany(bar => bar.Object.AllInChildren<Label>()).Select(label => label.Text);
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

    [Fact]
    public void Who_only_looked_on_and_gives_no_sign_looks_on_again()
    {
        Ada.SitsDown(GAME_TYPES.SOLO);
        Cem.JoinsTable(GAME_TYPES.SOLO);
        Ben.Follows(Ada);
        var chips = Ben.OnServer.Profile.Chips;
        Ada.HurriesToEnd();
        Ben.GoesAway();

        Ben.WaitsToRead("GAME_START.GIVE_SIGN", 1);
        Ada.Waits(3).WaitsForGame();

        Assert.Equal((Ada.OnServer.Room, -1), (Ben.OnServer.Room, Ada.OnServer.Room!.SeatOf(Ben.OnServer)));
        Assert.Equal((chips, GameHUD.GAME_STATES.IN_GAME, null), (Ben.OnServer.Profile.Chips, Ben.TableState, Ben.Dialog));
    }

    TestPlayer StartNext() => Ada.WaitsToRead("GAME_START.PRIVATE_ROOM_READY").Presses("GAME_START.START");

    void FinishTogether()
    {
        Ada.CreatesTable(GAME_TYPES.DISCARD);
        Ben.Follows(Ada);
        Cem.Follows(Ada);
        StartNext().WaitsForGame().HurriesToEnd();
    }
}
