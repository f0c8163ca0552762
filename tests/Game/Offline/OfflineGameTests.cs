/*
 * Plays the offline game through its screens while both the web and the game server are out of
 * reach. The player Ada is driven by chained calls that press buttons, hurry through rounds and
 * wait for texts or menus. The tests follow a game from the first deal to its result, and the ways
 * out of it: to a new game, to the login screen or back to the table.
 */
using Tarvo.Game.Foundation.Storage;
using Tarvo.Game.Offline;
using Tarvo.Game.Shell;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Screens;
using Tarvo.Rules;
using static Tarvo.Engine.UI.Key;

namespace Tarvo.Tests.Game.Offline;

public sealed class OfflineGameTests : WorldTest
{
    /// <summary>
    /// xUnit creates the class anew for every test case, so each one starts in its own world with
    /// the network already down.
    /// </summary>
    public OfflineGameTests() : base(new() { IsWebDown = true }) => world.Network.IsDown = true;

    TestPlayer Ada => world.Player;

    [Theory]
    [InlineData(GAME_TYPES.SOLO, 100)]
    [InlineData(GAME_TYPES.BIDDING, 15)]
    [InlineData(GAME_TYPES.PAIRED, 21)]
    [InlineData(GAME_TYPES.DISCARD, 21)]
    public void A_game_is_played_to_its_target_counted_and_offered_again(GAME_TYPES game, int target)
    {
        // The referee is kept here because Ada.Referee belongs to the next game once a new one has
        // begun.
        var first = Ada.PlaysOffline(game).Referee;

        Ada.HurriesToEnd().Hits(Escape).Waits(1);

        // Seats without scores are left out, or their sum of 0 would compete for the highest
        // total. The first one left is Ada's side, and a tie at the top counts as won.
        var totals = first.Snapshot(0).Array("playerGameStates").Objects.Select(seat => seat.Ints("scores"))
            .Where(rounds => rounds.Length > 0).Select(rounds => rounds.Sum()).ToList();
        var hasWon = totals[0] == totals.Max();
        // The absolute value lets a game end on the negative side too: with a target of 15, a
        // total of -15 fulfils it as well as 15.
        Assert.Contains(totals, total => Math.Abs(total) >= target);
        Assert.True(Ada.Reads(hasWon ? "RESULT.WON" : "RESULT.LOST"));
        Assert.Equal((1, hasWon ? 1 : 0), (Stored(PlayerPrefKeys.OfflineTotalPlayedGameCount), Stored(PlayerPrefKeys.OfflineWinGameCount)));

        Ada.Presses("GameResult/OFFLINE.NEW_GAME").WaitsToRead("HUD.ROUND_TO_TARGET", 1, target);
        Assert.Equal((game, 1), (Ada.Referee.GameType, Ada.Referee.CurrentRound));
        Assert.False(Ada.Sees(Menus.GameResult));
    }

    [Theory]
    [InlineData(GAME_TYPES.BIDDING, "GAME.ROUND_WON_BY_ME")]
    [InlineData(GAME_TYPES.PAIRED, "GAME.ROUND_WON_BY_MY_PAIR")]
    public void A_player_without_a_name_is_told_of_a_won_round_in_a_proper_sentence(GAME_TYPES game, string words) =>
        Ada.PlaysOffline(game).HurriesUntil(() => Ada.Reads(words));

    [Theory]
    [InlineData("PlayOnline")]
    [InlineData("SideMenu", "GameTableMenu/OFFLINE.PLAY_ONLINE")]
    [InlineData("NewGame", "OFFLINE.LEAVE")]
    public void A_running_game_is_given_up_only_after_a_question(params string[] way)
    {
        Ada.PlaysOffline(GAME_TYPES.SOLO);
        foreach (var button in way) Ada.Presses(button);

        Ada.WaitsToRead("OFFLINE_GAME_EXIT").Presses("Cancel");
        Assert.True(Ada.Sees(Menus.GameTable));

        // After Cancel only the last button of the way is pressed again, because a menu opened on
        // the way there is still open.
        Ada.Presses(way[^1]).Presses("Ok").WaitsFor(Menus.Login);
    }

    [Fact]
    public void From_the_result_one_press_leads_online() =>
        Ada.PlaysOffline(GAME_TYPES.SOLO).HurriesToEnd().Presses("GameResult/OFFLINE.PLAY_ONLINE").WaitsFor(Menus.Login, most: 1);

    [Fact]
    public void Nothing_of_a_game_is_heard_after_it_was_left()
    {
        Ada.PlaysOffline(GAME_TYPES.SOLO).AsksToLeave().Presses("Ok").WaitsFor(Menus.Login);
        var offers = 0;
        // The listener is added after the game was left, so it counts only offers that come too
        // late.
        Ada.Do(() => TableChannels.OnAvailableMoves.AddListener(_ => offers++));

        Ada.Waits(10).Do(new PlayCardRequest(0).Send);

        Assert.Equal(0, offers);
        Assert.Contains(Ada.Warnings, warning => warning.Contains("playcard"));
    }

    [Fact]
    public void A_new_game_in_the_middle_of_a_deal_drops_the_old_one_and_opens_with_the_first_bid()
    {
        Ada.PlaysOffline(GAME_TYPES.SOLO).Presses("SideMenu").Presses("GameTableMenu/OFFLINE.NEW_GAME");

        // One press on More raises the target of this game from 21 to 31. The new game offers its
        // first move between 2.1 and 2.4 seconds after the start, so a move seen earlier would
        // belong to the old deal.
        Ada.Presses("OfflineGameSelection/DISCARD").Presses("More").Presses("OfflineGameSelection/OFFLINE.NEW_GAME").Waits(2.1);
        Assert.False(Ada.HasMove);

        Assert.True(Ada.Waits(0.3).HasMove);
        Assert.Equal((16, 31), (Ada.CardsOnScreen.Length, Ada.Ask(() => OfflineGameController.Instance.FinishScoreMax)));
    }

    [Fact]
    public void Escape_on_the_choice_returns_to_a_running_game_and_else_to_the_login_screen()
    {
        Ada.Presses("LOGIN.OFFLINE").WaitsFor(Menus.OfflineGameSelection).Hits(Escape).WaitsFor(Menus.Login);

        Ada.PlaysOffline(GAME_TYPES.PAIRED);
        Ada.Hits(Escape).Presses("GameTableMenu/OFFLINE.NEW_GAME").Hits(Escape);
        Assert.True(IsPlaying());
        Ada.Presses("NewGame").WaitsFor(Menus.OfflineGameSelection).Hits(Escape);
        Assert.True(IsPlaying());

        // Both conditions are needed: the table must be the current menu, and its game must still
        // be running.
        bool IsPlaying() => Ada.Ask(() => MenuManager.CurrentMenu) == Menus.GameTable && Ada.TableState == GameHUD.GAME_STATES.IN_GAME;
    }

    /// <summary>
    /// A key that was never written reads as 0, the same as a count of no games.
    /// </summary>
    int Stored(string key) => Ada.Ask(() => PlayerPrefsUtils.GetValue(key, 0));
}
