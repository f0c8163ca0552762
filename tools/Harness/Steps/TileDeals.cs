using Tarvo.Game.Tutorials.Lessons;
using Tarvo.LocalServer.Tables;
using Tarvo.Protocol;
using Tarvo.Rules.Okey;
using Tarvo.Rules.Tiles;

namespace Tarvo.Harness.Steps;

/// <summary>
/// Tile games that begin as a test needs them. A tile is written as its colour (R, B, O, K) and number, the second copy with a star.
/// The okey is always the black thirteen.
/// </summary>
public static class TileDeals
{
    /// <summary>Classic Okey: finishes by throwing K2.</summary>
    public const string Finished = "R1 R2 R3 R4 B5 B6 B7 O9 O10 O11 O12 R8 B8 K8 K2";

    /// <summary>Okey 101: three groups worth 116, one of them with the okey in place of B11; R13, O7 and B11 fit them.</summary>
    public const string Runs = "R10 R11 R12 B10 K13 B12 O8 O9 O10 O11 O12 B11 R13 O7 K1 K3 K5 K9 B2 B4 R6 O2";

    /// <summary>Okey 101: five pairs, and little else.</summary>
    public const string Pairs = "R1 R1* B3 B3* O5 O5* K7 K7* R9 R9* B11 O13 K2 R4 B6 O8 K10 R12 B1 O3 K5 R7";

    public static int Id(string tile) => Notation.TileId(tile);

    public static int[] Ids(string tiles) => Notation.TileIds(tiles);

    extension(TestPlayer player)
    {
        /// <summary>Joins a table at which the player begins each round with this rack, and waits for the first turn.</summary>
        /// <param name="stack">How many tiles are left to draw, if fewer than usual.</param>
        public TestPlayer BeginsWith(GAME_TYPES game, string rack, int stack = int.MaxValue)
        {
            player.World.Server.Get<GameTables>().TileDealer = () =>
            {
                var (own, indicator) = (Ids(rack), Id("K12"));
                int[] rest = [.. Enumerable.Range(0, 2 * Tile.FacesInPack).Except([.. own, indicator])];
                new Random(1).Shuffle(rest);
                var racks = rest.Chunk(own.Length - 1).Take(3).ToList();
                racks.Insert(player.OnServer.Room!.SeatOf(player.OnServer) - 1, own);
                return new TileDeal(indicator, [.. racks], [.. rest.Skip(3 * (own.Length - 1)).Take(stack)]);
            };
            return player.JoinsTable(game).WaitsForTurn().Waits(1);
        }

        /// <summary>Lays down the three groups of <see cref="Runs"/>.</summary>
        public TestPlayer OpensRuns() => player.Arranges([Ids("R10 R11 R12"), Ids("B10 K13 B12"), Ids("O8 O9 O10 O11 O12")])
            .Waits(0.3).Presses("VURI101.OPEN_RUN_SET").Waits(0.3);

        /// <summary>Shows the player, in turn at Okey 101, a table with all tiles but one in 35 groups.</summary>
        public TestPlayer SeesFullTable()
        {
            var runs = from copy in (int[])[0, Tile.FacesInPack]
                       from color in Enumerable.Range(0, 4)
                       from first in (int[])[0, 3, 6, 9]
                       select Enumerable.Range(copy + 13 * color + first, 3).ToArray();
            int[][] groups = [.. runs, Ids("R13 B13 O13"), Ids("R13* B13* O13*"), [52, Id("K13"), Id("K13*")]];
            var (guest, room) = (player.OnServer, player.OnServer.Room!);
            var laid = groups.Select((group, index) => new SFSObject()
                .PutInt("groupIndex", index).PutObject("group", new SFSObject().PutInt("playerId", index % 4 + 1).PutInts("cards", group)));
            var state = player.Referee!.Snapshot(room.SeatOf(guest)).PutInts("ownCards", [105]).PutArray("openedCards", laid.ToSFSArray());
            guest.Send(ServerGameCmds.SYNC_GAME_STATE, state, room);
            guest.Send(ServerGameCmds.AVAILABLE_MOVES, player.Referee!.AvailableMoves().PutBool("canAddCard", true), room);
            return player.Waits(1);
        }
    }
}
