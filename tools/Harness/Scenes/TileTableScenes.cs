/*
 * Defines the scenes at the tile tables, classic okey and okey 101, with their result screens.
 * Most begin from a fixed deal, so that later steps can name a tile such as R1 and find it in the
 * hand. Classic, WithOkeyToThrow and Open start such a game, and NextTurn carries one on to the
 * player's next turn. Table puts the common prefix before a name; the result scenes are made
 * without it and rest longer.
 */
using static Tarvo.Harness.Steps.TileDeals;
using static Tarvo.Rules.GAME_TYPES;

namespace Tarvo.Harness.Scenes;

sealed class TileTableScenes : IScenes
{
    /// <summary>
    /// The steps run when a scene is played, not when the list is read. Within a chain C# evaluates
    /// what stands before a call ahead of its arguments, so in okey-draw the places of stack and
    /// slot are looked up only after NextTurn has ended. The small stacks, 1 and 2 tiles, bring the
    /// end of the stack near.
    /// </summary>
    public IEnumerable<Scene> All =>
    [
        Table("okey-waiting", player => player.SitsDown(OKEY_CLASSIC).Waits(1.5)),
        Table("okey101-waiting", player => player.CreatesTable(OKEY_101)),
        Table("okey101-private",
            player => player.CreatesTable(OKEY_101).FillsTable().WaitsToRead("GAME_START.PRIVATE_ROOM_READY")),
        Table("okey-draw", player => NextTurn(Classic(player), "R1").HoldsAt(player.PlaceOfStack).MovesTo(player.PlaceOfSlot(new(1, 9)))),
        Table("okey-take", player => NextTurn(Classic(player), "R1").TakesDiscard()),
        Table("okey-sorted", player => Classic(player).Presses("OKEY.SORT.PAIR")),
        Table("okey-group", player =>
            Classic(player).HoldsAt(player.PlaceOfTile(Id("R2"))).Waits(0.7).MovesTo(player.PlaceOfSlot(new(1, 9)))),
        Table("okey-go-pair", player => Classic(player).Presses("OKEY.GO_PAIR")),
        Table("okey-discards", player => NextTurn(Classic(player), "R1").Presses("OKEY.GO_PAIR").Presses("ARE_YOU_SURE.YES")),
        Table("okey-finished", player => WithOkeyToThrow(player)),
        Table("okey-finish", player => Classic(player).Lifts(Id("K2"))),
        Table("okey-finish-okey", player => WithOkeyToThrow(player).Lifts(Id("K13"))),
        Table("okey-finish-refused", player => Classic(player).Finishes(Id("R2"))),
        Table("okey-empty-stack", player => player.BeginsWith(OKEY_CLASSIC, Finished, stack: 1).Discards(Id("R1"))
            .HurriesUntil(() => player.Reads("OKEY.RESET_DISCARD_TILES"))),
        new("GameResult-okey", player => Classic(player).Finishes(Id("K2")).WaitsFor(Menus.GameResult)) { Rest = 2 },
        new("GameResult-okey-pot", player => WithOkeyToThrow(player).Finishes(Id("K13")).HurriesToEnd()) { Rest = 3 },

        Table("okey101", player => player.BeginsWith(OKEY_101, Runs)),
        Table("okey101-banner", player => Open(player)),
        Table("okey101-opened", player => Open(player).WaitsForTurn().Lifts(Id("R13"))),
        Table("okey101-added", player => Open(player).WaitsForTurn().Presses("VURI101.MELD")),
        Table("okey101-okey-taken", player => Open(player).WaitsForTurn().Melds(Id("B11"), Id("K13"))),
        Table("okey101-taken-back", player => Open(player).WaitsForTurn().Presses("VURI101.MOVE_BACK")),
        Table("okey101-pairs", player =>
            player.BeginsWith(OKEY_101, Pairs).Presses("OKEY.SORT.PAIR").Waits(0.4).Presses("VURI101.OPEN_PAIR").Waits(3)),
        Table("okey101-discards", player => player.BeginsWith(OKEY_101, Pairs).Presses("OKEY.SORT.PAIR").Waits(0.4)
            .Presses("VURI101.OPEN_PAIR").Waits(3).Discards(Id("R4")).Waits(4)),
        Table("okey101-give-back", player => NextTurn(player.BeginsWith(OKEY_101, Pairs), "R1").TakesDiscard()),
        Table("okey101-others-turn", player => Open(player).WaitsForTurn().Discards(Id("K1"))),
        Table("okey101-expanded", player => Open(player).WaitsForTurn().Discards(Id("K1")).Presses("Expand")),
        Table("okey101-talk", player =>
        {
            // The room is read from the server once the turn has come back, when the player is
            // seated and Room is set.
            var room = Open(player).WaitsForTurn().OnServer.Room!;
            // Speaks for the others straight on the server, without their screens. Seat 1 stays
            // silent; seats 2 and up each say the line.
            foreach (var other in room.Players.Where(other => room.SeatOf(other) > 1)) room.Say(other, "Kolay gelsin");
        }),
        Table("okey101-full", player => player.BeginsWith(OKEY_101, Runs).SeesFullTable()),
        Table("okey101-spectator", Spectate) with { Players = 2 },
        new("GameResult-okey101", player => player.BeginsWith(OKEY_101, Runs, stack: 2).HurriesToResult()) { Rest = 2 },
    ];

    /// <summary>
    /// Table("okey-draw", …) becomes the scene "GameTable-okey-draw". The action returns nothing,
    /// so the player that a chain ends with is dropped.
    /// </summary>
    static Scene Table(string name, Action<TestPlayer> play) => new($"GameTable-{name}", play);

    /// <summary>
    /// With this deal K2 is the tile to finish with, as the finish scenes do; R2 is the one they
    /// see refused.
    /// </summary>
    static TestPlayer Classic(TestPlayer player) => player.BeginsWith(OKEY_CLASSIC, Finished);

    /// <summary>
    /// The same deal with K13 in the place of K2, so scenes built on this must finish with K13.
    /// </summary>
    static TestPlayer WithOkeyToThrow(TestPlayer player) => player.BeginsWith(OKEY_CLASSIC, Finished.Replace("K2", "K13"));

    /// <summary>
    /// The discard must be a tile of the current hand. It ends the player's turn, the others play,
    /// and the short wait after the turn returns lets the table come to rest.
    /// </summary>
    static TestPlayer NextTurn(TestPlayer player, string discard) => player.Discards(Id(discard)).WaitsForTurn().Waits(0.4);

    /// <summary>
    /// Stops right after the runs are opened. Scenes that go on to meld or discard must add
    /// WaitsForTurn themselves.
    /// </summary>
    static TestPlayer Open(TestPlayer player) => player.BeginsWith(OKEY_101, Runs).OpensRuns();

    /// <summary>
    /// The second player opens the game before the first follows, because the argument is evaluated
    /// first. Index 1 exists only if the scene asks for two players, as okey101-spectator does.
    /// </summary>
    static void Spectate(TestPlayer player) => player.Follows(Open(player.World.Players[1]));
}
