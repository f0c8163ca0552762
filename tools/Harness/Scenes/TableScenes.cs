/*
 * Lists the scenes for the game table, from waiting for players through the running game to the
 * result, including private, offline and spectator games. JoinsTable leads into a game, while
 * SitsDown and CreatesTable stop earlier, so that the waiting states can be shown. Longer games
 * are rushed with the Hurries steps until a round or the end is reached. Scores are read through
 * player.Ask, and conditions on them decide when the rushing stops.
 */
using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Messages;

namespace Tarvo.Harness.Scenes;

sealed class TableScenes : IScenes
{
    /// <summary>
    /// In the spectator scenes the argument of Follows is evaluated first, so the other player is
    /// at the table before this one follows. GameResult-too-poor lowers the chips to 99 only after
    /// the game, or the player might not get a seat at all. SitBack-game-over stops in the round
    /// where three scores are counted and three cards are still in hand, so the sit-back menu comes
    /// up shortly before the result does.
    /// </summary>
    public IEnumerable<Scene> All =>
    [
        new("GameTable", player => player.JoinsTable(GAME_TYPES.BIDDING).Waits(1.3)),
        new("GameTable-waiting", player => player.SitsDown(GAME_TYPES.BIDDING).Waits(1)),
        new("GameTable-countdown", player => player.SitsDown(GAME_TYPES.DISCARD).WaitsToRead("GAME_START.STARTING", 4)),
        new("GameTable-private-waiting", player => player.CreatesTable(GAME_TYPES.PAIRED).Waits(1)),
        new("GameTable-private",
            player => player.CreatesTable(GAME_TYPES.PAIRED).FillsTable().WaitsToRead("GAME_START.PRIVATE_ROOM_READY")),
        new("GameTable-spectator", player => player.Follows(player.World.Players[1].JoinsTable(GAME_TYPES.SOLO).Waits(4))) { Players = 2 },
        new("GameTable-pot", player => player.JoinsTable(GAME_TYPES.PAIRED).Waits(3)
            .Do(() => TableChannels.OnMovePot.Execute(new() { PlayerId = 1 }))),
        new("GameTable-leaving", player => player.JoinsTable(GAME_TYPES.SOLO).AsksToLeave()),
        new("GameTableMenu", player => player.JoinsTable(GAME_TYPES.SOLO).Waits(2).Presses("SideMenu")),
        new("GameTableMenu-rules", player =>
            player.JoinsTable(GAME_TYPES.OKEY_101).Waits(2).Presses("SideMenu").Presses("ROOM_SELECTION.LEARN")),
        new("GameTableMenu-offline", player => player.PlaysOffline(GAME_TYPES.SOLO).Presses("SideMenu")),
        new("GameTableMenu-packs", player => Packs(player).Presses("Pack1/CARD_PACK.BUY").Presses("Duration0").Waits(6)),
        new("GameTableMenu-buying", player => Packs(player).Presses("Pack1/CARD_PACK.BUY")),
        new("GameTableMenu-tables", player => player.SitsDown(GAME_TYPES.SOLO).Presses("SideMenu").Presses("TABLE_MENU.TABLES")),
        new("SitBack", player => player.JoinsTable(GAME_TYPES.SOLO).WaitsFor(Menus.SitBack)),
        new("SitBack-game-over", player => player.JoinsTable(GAME_TYPES.SOLO)
            .HurriesUntil(() => player.Ask(() => ScoreController.Instance.RoundScores.Count) == 3 && player.Hand.Count == 3)
            .WaitsFor(Menus.SitBack).WaitsFor(Menus.GameResult).Waits(1).Hits(Key.Escape)),
        new("Scoreboard", player => AfterRounds(player.JoinsTable(GAME_TYPES.BIDDING), 2).Presses("Scoreboard")),
        new("Scoreboard-spades", player => AfterRounds(player.JoinsTable(GAME_TYPES.SPADES, 2500), 1).Presses("Scoreboard")),
        new("Scoreboard-offline", player => player.PlaysOffline(GAME_TYPES.SOLO).Presses("Scoreboard")),
        new("GameResult", player => player.JoinsTable(GAME_TYPES.BIDDING).HurriesToEnd()) { Rest = 3 },
        new("GameResult-level-up", player => player.JoinsTable(GAME_TYPES.SOLO).HurriesToEnd().ReachesNextLevel()),
        new("GameResult-paired", player => player.JoinsTable(GAME_TYPES.PAIRED).HurriesToEnd()) { Rest = 0.6 },
        new("GameResult-too-poor", player => player.JoinsTable(GAME_TYPES.GAME358).HurriesToEnd().Has(chips: 99)),
        new("GameResult-spectator", player => player.Follows(player.World.Players[1].JoinsTable(GAME_TYPES.SOLO)).HurriesToEnd()) { Players = 2 },
        new("GameResult-private", player => AfterPrivateGame(player, GAME_TYPES.SPADES)) { Rest = 3 },
        new("GameTable-next-game", player => AfterPrivateGame(player, GAME_TYPES.SOLO).Presses("RESULT.AGAIN")),
        new("GameTable-give-sign", player => player.JoinsTable(GAME_TYPES.SOLO).HurriesToEnd().GoesAway().WaitsToRead("GAME_START.GIVE_SIGN", 4)),
        new("GameTable-give-sign-covered",
            player => player.JoinsTable(GAME_TYPES.SOLO).Opens(Menus.Socilazing).HurriesToEnd().GoesAway().WaitsToRead("GAME_START.GIVE_SIGN", 4)),
        new("GameTable-friend-away", player => StartsWithout(player, player.World.Players[1])) { Players = 2 },
        new("MainLobby-friends-wait", player => StartsWithout(player.World.Players[1], player)) { Players = 2 },
        new("MainLobby-no-sign", player => player.JoinsTable(GAME_TYPES.SOLO).HurriesToEnd().GoesAway().WaitsFor(Menus.InfoBox)),
        new("GameResult-spades-round", player => player.JoinsTable(GAME_TYPES.SPADES).HurriesToResult()),
        new("GameResult-offline", player => player.PlaysOffline(GAME_TYPES.DISCARD).HurriesToEnd()) { Rest = 3 },
        new("OfflineGameSelection", player => player.Presses("LOGIN.OFFLINE")),
        new("OfflineGameSelection-in-game", player =>
            player.PlaysOffline(GAME_TYPES.PAIRED).Presses("SideMenu").Presses("OFFLINE.NEW_GAME")),
    ];

    /// <summary>
    /// Plays a private game from creation to the end. The table must be full and report that it is
    /// ready before start is pressed, and the game must have begun before it can be rushed. The
    /// player ends at the result, where GameTable-next-game presses for another game.
    /// </summary>
    static TestPlayer AfterPrivateGame(TestPlayer player, GAME_TYPES game) => player.CreatesTable(game, 50_000).FillsTable()
        .WaitsToRead("GAME_START.PRIVATE_ROOM_READY").Presses("GAME_START.START").WaitsForGame().HurriesToEnd();

    /// <summary>
    /// Plays one private game with both, then a second start that the friend misses. The roles can
    /// be swapped: GameTable-friend-away watches the host, and MainLobby-friends-wait passes the
    /// watched player as the friend, to show the same moment from the other side.
    /// </summary>
    static void StartsWithout(TestPlayer host, TestPlayer friend)
    {
        // The friend follows before the table is filled, as the remaining seats are taken in the
        // next step.
        friend.Follows(host.CreatesTable(GAME_TYPES.SOLO));
        host.FillsTable().WaitsToRead("GAME_START.PRIVATE_ROOM_READY").Presses("GAME_START.START").WaitsForGame().HurriesToEnd();
        // The friend leaves only after the first game has ended, so the host's table still counts
        // on them.
        friend.GoesAway();
        // The table must be ready again before the second start. The scene ends when the text
        // naming the absent friend appears, which shows that the host is waiting for that player.
        host.WaitsToRead("GAME_START.PRIVATE_ROOM_READY").Presses("GAME_START.START").WaitsToRead("GAME_START.AWAITED", friend.Name);
    }

    /// <summary>
    /// Stops at the list of card packs, so one scene can show the purchase choice and another can
    /// go on to buy.
    /// </summary>
    static TestPlayer Packs(TestPlayer player) => player.JoinsTable(GAME_TYPES.SOLO).Presses("SideMenu").Presses("TABLE_MENU.PACKS");

    /// <summary>
    /// The comparison is strict, so the count of round scores has to pass the number given: 2 stops
    /// at three entries and 1 at two. The player is returned still at the table, ready to open the
    /// scoreboard.
    /// </summary>
    static TestPlayer AfterRounds(TestPlayer player, int rounds) =>
        player.HurriesUntil(() => player.Ask(() => ScoreController.Instance.RoundScores.Count) > rounds);
}
