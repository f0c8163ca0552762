/*
 * Checks how table messages are read from and written to SFS objects. The answers table pairs a
 * reader with the value it must give, and a theory runs it once for each name. The moves table
 * goes the other way and pairs a request with the text of the parameters it sends. The last test
 * passes a finish message through SFSObserver and looks at what reaches TableChannels, which
 * depends on whether a game has registered its models first.
 */
using Tarvo.Game.Server.Bus;
using Tarvo.Game.Server.Requests;
using Tarvo.Game.Tables.Messages;
using Tarvo.Protocol;
using Tarvo.Rules.Cards;
using Batak = Tarvo.Game.Tables.Messages.Batak;
using Okey = Tarvo.Game.Tables.Messages.Okey;
using Pisti = Tarvo.Game.Tables.Messages.Pisti;

namespace Tarvo.Tests.Game.Tables;

/// <summary>The keys and defaults that a server counts on and that differ from what one would guess.</summary>
public sealed class TableMessagesTests : ClientTest
{
    /// <summary>
    /// These helpers are properties, not fields, so each use builds a new object. What one case
    /// puts into Seats or Nothing can therefore not turn up in another case.
    /// </summary>
    static SFSObject Nothing => new();
    static SFSObject Seat => new SFSObject().PutInts("scores", []);
    static SFSObject Seats => new SFSObject().PutArray("playerGameStates", Many(Seat));
    /// <summary>
    /// Without rounds, roundScores is an empty list and not a missing key. Score(1) thus means seat
    /// 1, place 0 and no round played.
    /// </summary>
    static SFSObject Score(int seat, int place = 0, params int[] rounds) =>
        new SFSObject().PutInt("playerId", seat).PutInt("place", place).PutInts("roundScores", rounds);

    /// <summary>
    /// A reader runs only inside its test, so a constructor that throws fails its own case alone. A
    /// missing key and a key that holds null can differ: jackpotBreakRound gives 0 when absent and
    /// -1 when null. Totals add up the rounds: 50 and 20 with a penalty of -100 make -30, bags 4
    /// and 7 make 11, and the bonus of 100 stays a figure of its own. Without bagPenalty the 4 bags
    /// do not show in the total.
    /// </summary>
    static readonly Dictionary<string, (Func<object?> Read, object? Expected)> answers = new()
    {
        ["time to move"] = (() => new BaseOfAvailableMovesViewModel(Nothing).CountDown, 10000),
        ["time to the start"] = (() => new StartingGameViewModel(Nothing).TimeLeft, 5),
        ["time that is over"] =
            (() => new Batak.SyncGameStateViewModel(Seats.PutInt("availableMovesRemainingTime", -500)).AvailableMovesRemainingTime, 0),
        ["a hand is in order"] =
            (() => string.Join(" ", new BaseOfDealCardsViewModel(new SFSObject().PutInts("cards", [39, 0, 26, 13])).Cards), "26 13 0 39"),
        ["a rack keeps its suits together"] =
            (() => string.Join(" ", new BaseOfDealCardsViewModel(new SFSObject().PutInts("cards", [66, 27, 54, 28, 67, 55])).Cards),
                "28 27 55 54 67 66"),
        ["a spectator has no hand"] = (() => new Batak.SyncGameStateViewModel(Seats).OwnCards, null),
        ["who is in turn"] = (() => new Batak.SyncGameStateViewModel(Seats).CurrentPlayerId, 1),
        ["trump"] = (() => new Batak.SyncGameStateViewModel(Seats).TrumpSuitId, (int)Suits.HEARTS),
        ["card before the seat"] = (() => new Batak.SyncGameStateViewModel(Seats).PlayerStates[0].HasStackCard, true),
        ["no bid yet"] = (() => new Batak.SyncGameStateViewModel(Seats).PlayerStates[0].BidSelected, false),
        ["trump to choose"] =
            (() => string.Join(" ", new Batak.AvailableMovesViewModel(new SFSObject().PutBool("canSelectSuit", true)).AvailableSuits),
                "CLUBS DIAMONDS HEARTS SPADES"),
        ["the bid alone"] =
            (() => new Batak.SelectBidViewModel(new SFSObject().PutInt("currentPlayerId", 2).PutInt("bid", 6)).PlayerBids[2], 6),
        ["next after a swap"] =
            (() => new Batak.SwapCardsViewModel(new SFSObject().PutArray("swapCardList", new()).PutInt("nextPlayer", 3)).NextPlayerId, 3),

        ["nobody wins the pot"] = (() => new Batak.FinishGameViewModel(new SFSObject().PutArray("scores", new())).JackpotWinner, -1),
        ["round of the pot, not told"] = (() => new PlayerScore(Score(1)).JackpotBreakRound, 0),
        ["round of the pot, none"] = (() => new PlayerScore(Score(1).PutNull("jackpotBreakRound")).JackpotBreakRound, -1),
        ["scores by seat"] = (() => string.Join(" ", Finish(Score(3), Score(1), Score(2)).Scores.Select(score => score.PlayerId)), "1 2 3"),
        ["of two winners the smaller seat"] = (() => Finish(Score(4, 1), Score(1, 2), Score(2, 1)).WinnerScore?.PlayerId, 2),
        ["bags count only with a penalty"] =
            (() => new Batak.BatakPlayerScore(Score(1, 1, 50).PutInts("roundBags", [4])).TotalScore, new RoundScore(50)),
        ["bags, bonus and penalty"] = (() => new Batak.BatakPlayerScore(
            Score(1, 1, 50, 20).PutInts("roundBags", [4, 7]).PutInts("extraScores", [0, 100]).PutInt("bagPenalty", -100)).TotalScore,
            new RoundScore(-30, 0, 11, 100)),

        ["opening, at the table"] = (() => new Okey.SyncGameStateViewModel(Seats).MinOpenHandSerialScore, 101),
        ["opening, of a new round"] = (() => new Okey.StartNewRoundViewModel(Nothing).MinOpenHandPairScore, 5),
        ["opening, after one opened"] =
            (() => new Okey.OpenHandViewModel(new SFSObject().PutInts("groupsIndex", [])
                .PutArray("cardGroups", new())).MinOpenHandSerialScore, 0),
        ["groups in their cells"] = (() => new Okey.OpenHandViewModel(new SFSObject()
            .PutInts("groupsIndex", [3, 5]).PutArray("cardGroups", new SFSArray().AddInts([1, 2]).AddInts([7]))).ToString(),
            "Player: 0 Groups: 3,5 Cards: [Group: 1,2],[Group: 7]"),
        ["groups taken back"] = (() => new Okey.CollectOpenedCardViewModel(new SFSObject().PutInts("groupIndexs", [4])).GroupIndexes[0], 4),
        ["tiles after the discards return"] = (() => new Okey.StackJoinedToDeckViewModel(Nothing).DeckSize, 48),
        ["tile 0 was taken"] =
            (() => new Okey.AvailableMovesViewModel(new SFSObject().PutInt("lastTookCardFromPlayer", 0)).LastTookCardFromPlayer, 0),
        ["no tile was taken"] = (() => new Okey.AvailableMovesViewModel(Nothing).LastTookCardFromPlayer, null),

        ["pişti of each round"] =
            (() => new Pisti.PistiPlayerScore(Score(1, 1, 20, 5).PutInts("pistiCounter", [2, 1])).TotalScore, new RoundScore(25, 3)),
        ["no bluff"] = (() => new Pisti.CollectCardsViewModel(Nothing).BluffCardId, -1),
    };

    /// <summary>
    /// Passes the scores on in the order given, so a case can hand over seats 3, 1, 2 and see the
    /// model sort them. Where seats 4 and 2 both have place 1, the winner must be seat 2, although
    /// seat 4 comes first.
    /// </summary>
    static Batak.FinishGameViewModel Finish(params SFSObject[] scores) => new(new SFSObject().PutArray("scores", Many(scores)));

    /// <summary>
    /// Only the names are test data. Strings can be listed and run as separate cases, which
    /// delegates would not allow, and the test looks the rest up by name.
    /// </summary>
    public static TheoryData<string> Answers => [.. answers.Keys];

    [Theory, MemberData(nameof(Answers))]
    public void The_client_reads_what_the_server_means(string what) => Assert.Equal(answers[what].Expected, answers[what].Read());

    /// <summary>
    /// The text pins down the key names, their order and the number that an enum is sent as: SPADES
    /// goes out as 2 and LEFT as -1. An empty list is still sent, as replaceCardItems shows, and
    /// the dictionary of swaps becomes a list with one object for each victim.
    /// </summary>
    static readonly Dictionary<BaseRequestByGameStatus, string> moves = new()
    {
        [new PlayCardRequest(12)] = "{movementIndex: 7, cardId: 12}",
        [new Batak.SelectBidRequest(5)] = "{movementIndex: 7, bid: 5}",
        [new Batak.SelectBidBlindNilRequest(true)] = "{movementIndex: 7, bidBlindNil: True}",
        [new Batak.SelectTrumpSuitRequest(Suits.SPADES)] = "{movementIndex: 7, suitId: 2}",
        [new Batak.DigInCardsRequest([4, 5])] = "{movementIndex: 7, digInCards: [4, 5]}",
        [new Batak.SwapCardsRequest(new Dictionary<int, int[]> { [2] = [9], [3] = [8] })] =
            "{movementIndex: 7, swapCardList: [{victimId: 2, givenCards: [9]}, {victimId: 3, givenCards: [8]}]}",
        [new Okey.TryToFinishRequest(3, [[1, 2], []])] = "{movementIndex: 7, finishedCardId: 3, cardGroups: [[1, 2], []]}",
        [new Okey.AddCardRequest([new(2, 14, Okey.ADD_WAY.LEFT)], [])] =
            "{movementIndex: 7, addCardItems: [{groupIndex: 2, cardId: 14, addWay: -1}], replaceCardItems: []}",
        [new Okey.CollectOpenedCardRequest([1])] = "{movementIndex: 7, collectGroupIndexs: [1]}",
        [new Pisti.PlayPistiCardRequest(3, true)] = "{movementIndex: 7, cardId: 3, isBluff: True}",
    };

    [Fact]
    public void A_move_names_the_offer_that_it_answers()
    {
        foreach (var (move, sent) in moves)
        {
            // The index must be set before Params is read, because the expected texts all begin
            // with it. The number 7 only has to match those texts.
            move.MovementIndex = 7;
            Assert.Equal(sent, move.Params.ToString());
        }
    }

    [Fact]
    public void The_end_of_a_game_is_heard_only_when_a_table_knows_how_to_read_it()
    {
        var heard = new List<IGameResult>();
        // Listening starts before the first message, so that a result which came too early would
        // be caught as well.
        TableChannels.OnFinishGame.AddListener(heard.Add);
        var message = new SFSEvent(SFSEventType.ExtensionResponse, ("params", new SFSObject().PutArray("scores", new())));

        // The same message is sent before and after UseModels. The order matters: the first one
        // must find no model for the end of a game and reach no listener.
        SFSObserver.ExecuteCmd(ServerGameCmds.FINISH_GAME, message);
        Okey.OkeyChannels.UseModels();
        SFSObserver.ExecuteCmd(ServerGameCmds.FINISH_GAME, message);

        // Single fails if the first message was heard too, or if the second was not. IsType asks
        // for exactly the Okey model, so a common base class would not do.
        Assert.IsType<Okey.FinishGameViewModel>(Assert.Single(heard));
    }
}
