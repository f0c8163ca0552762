/*
 * Lets the client's request classes play against the server's rules until each command named in a
 * test row has had an effect. A turn waits until the client receives an offer of moves, picks a
 * detour or else the computer player's move, turns it into a request and sends it through the
 * client. Whatever the server logs as a complaint lands in a list that has to be empty at the end.
 * The offer and the set of accepted commands carry the state from one turn to the next.
 */
using Tarvo.Game.Lobby;
using Tarvo.Game.Platform;
using Tarvo.Game.Server.Requests;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Batak;
using Tarvo.Game.Tables.Messages.Okey;
using Tarvo.LocalServer.Tables;
using Tarvo.Protocol;
using Tarvo.Rules;
using Tarvo.Rules.Cards;

namespace Tarvo.Tests.Game.Tables;

/// <summary>
/// The client's own requests against the server's referees. The player does what a computer player would, and a few detours.
/// </summary>
public sealed class MoveRequestTests : IDisposable
{
    readonly List<string> complaints = [];
    readonly HashSet<string> accepted = [];
    readonly World world;

    public MoveRequestTests() => world = new(options: new() { Log = complaints.Add });

    public void Dispose() => world.Dispose();

    TableGame Referee => world.Server.Get<GameTables>().Of(world.Player.OnServer).Referee!;

    [Theory]
    [InlineData(GAME_TYPES.SPADES, "bidblindnil selectbid playcard")]
    [InlineData(GAME_TYPES.GAME358, "selecttrumpsuit dig_in_cards swap_cards")]
    [InlineData(GAME_TYPES.OKEY_CLASSIC, "takecardfromdeck takecardfromplayer playcard tryfinishgame gopair")]
    [InlineData(GAME_TYPES.OKEY_101, "givebackcard openhandokey collectopenedcards addcard gopair")]
    public void The_server_accepts_every_move_as_the_client_sends_it(GAME_TYPES game, string commands)
    {
        var wanted = commands.Split(' ').ToHashSet();
        BaseOfAvailableMovesViewModel offer = null;
        world.Player.SignIn();
        world.Player.Do(() =>
        {
            if (game.Family() == MAIN_GAME_TYPES.OKEY) OkeyChannels.UseModels();
            else BatakChannels.UseModels();
            // The listener is in place before the table is asked for, so the first offer cannot be
            // missed.
            TableChannels.OnAvailableMoves.AddListener(moves => offer = moves);
            new QuickPlayRequest($"public_{(int)game}_100", JoinPath.quick_play_from_room).Send();
        });

        // Which moves come up depends on the deal, so the game goes on until each wanted command
        // was sent once; 2000 moves bound a run that never gets there.
        for (var moves = 0; !wanted.IsSubsetOf(accepted); moves++)
        {
            Assert.True(moves < 2000, $"Never sent: {string.Join(' ', wanted.Except(accepted))}");
            for (var steps = 0; offer == null; steps++, world.Step(1)) Assert.True(steps < 1000, "No move is offered");
            var request = Detour(wanted.Except(accepted).ToArray()) ?? AsRequest(Referee.ComputerMove());
            // A move answers a particular offer and carries its index. Going for pairs is the
            // exception and keeps the index it was built with.
            if (request is not GoPairRequest) request.MovementIndex = offer.MovementIndex;
            // Cleared before sending, because Send steps the world and the next offer may arrive
            // within that step; clearing it afterwards would lose it and the wait above would run
            // out.
            offer = null;
            Send(request);
        }
        Assert.Empty(complaints);
    }

    void Send(BaseRequestByGameStatus request)
    {
        // The seat is kept from before the move, since SeatToMove may have passed on by the time
        // of the second snapshot.
        var (referee, seat) = (Referee, Referee.SeatToMove);
        var before = $"{referee.Snapshot(seat)}";
        world.Player.Do(request.Send);
        world.Step();
        Assert.True(before != $"{referee.Snapshot(seat)}", $"{request.CMD} changed nothing");
        accepted.Add(request.CMD);
    }

    /// <summary>
    /// Gives the moves that AsRequest has no case for. The list pattern matches only when "gopair"
    /// is the last command missing: with "addcard gopair" still open the computer's move is played,
    /// so the pairs do not get in the way of the runs. Null means that no detour is possible now.
    /// </summary>
    BaseRequestByGameStatus? Detour(string[] missing) => missing switch
    {
        ["gopair"] when Referee is Tarvo.Rules.Okey.OkeyTable table && !table.Seats[table.SeatToMove - 1].HasOpened => new GoPairRequest(),
        _ when missing.Contains("givebackcard") && Referee.AvailableMoves().Bool("canGiveBackCard") => new GiveBackCardRequest(),
        _ when missing.Contains("collectopenedcards") && Referee.AvailableMoves().Bool("canCollectCards") =>
            new CollectOpenedCardRequest([]),
        _ => null,
    };

    /// <summary>
    /// A command without a case throws, so a new kind of computer move stops the test instead of
    /// being passed over.
    /// </summary>
    static BaseRequestByGameStatus AsRequest(TableMove move) => (move.Command, move.Parameters) switch
    {
        ("playcard", var o) => new PlayCardRequest(o.Int("cardId")),
        ("selectbid", var o) => new SelectBidRequest(o.Int("bid")),
        ("bidblindnil", var o) => new SelectBidBlindNilRequest(o.Bool("bidBlindNil")),
        ("selecttrumpsuit", var o) => new SelectTrumpSuitRequest((Suits)o.Int("suitId")),
        ("dig_in_cards", var o) => new DigInCardsRequest(o.Ints("digInCards")),
        ("swap_cards", var o) => new SwapCardsRequest(
            o.Array("swapCardList").Objects.ToDictionary(swap => swap.Int("victimId"), swap => swap.Ints("givenCards")!)),
        ("takecardfromdeck", _) => new TakeCardFromDeckRequest(),
        ("takecardfromplayer", _) => new TakeCardFromPlayerRequest(),
        ("tryfinishgame", var o) => new TryToFinishRequest(o.Int("finishedCardId"), Groups(o)),
        ("openhandokey", var o) => new OpenHandRequest(Groups(o)),
        ("addcard", var o) => new AddCardRequest(
            [.. o.Array("addCardItems").Objects.Select(item => new AddCardItem(item))],
            [.. o.Array("replaceCardItems").Objects.Select(item => new ReplaceCardItem(item))]),
        _ => throw new InvalidOperationException($"No computer player sends {move.Command}"),
    };

    static List<List<int>> Groups(SFSObject o) => [.. o.Array("cardGroups").IntLists.Select(group => group.ToList())];
}
