/*
 * Records what a lesson plays on the client and plays it again under the rules of a real table.
 * Record listens to the table's channels and fills the fields with moves, trick winners, cards and
 * scores. Replay then passes this class as the dealer, so that Deal hands out the same cards, and
 * feeds the moves to the referee. Record has to be hooked up before the cards are dealt, and
 * Replay needs a finished lesson.
 */
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Server.Requests;
using Tarvo.Game.Shell;
using Tarvo.Game.Tables;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Batak;
using Tarvo.Game.Tutorials;
using Tarvo.Game.Tutorials.Unused;
using Tarvo.Protocol;
using Tarvo.Rules;
using Tarvo.Rules.Batak;
using Tarvo.Rules.Cards;
using static Tarvo.Protocol.Names.ServerGameCmds;
using static Tarvo.Rules.GAME_TYPES;

namespace Tarvo.Tests.Game.Tutorials;

/// <summary>A lesson must not teach what a real table refuses or counts otherwise: its game is played again before the referee.</summary>
public sealed class LessonRulesTests : AbstractDealer, IDisposable
{
    readonly World world = new(client: new("english", 640, 360));
    readonly List<TableMove> moves = [];
    readonly List<int> winners = [];
    /// <summary>
    /// Indexed by player id minus one. The player's own hand comes from the deal; the others are
    /// pieced together from the cards they play.
    /// </summary>
    readonly CardSet[] hands = new CardSet[4];
    CardSet ground;
    PlayerScore[] scores = [];

    TestPlayer Ada => world.Player;

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(SOLO)]
    [InlineData(BIDDING)]
    [InlineData(DISCARD)]
    [InlineData(PAIRED)]
    public void The_referee_allows_every_move_and_counts_the_same(GAME_TYPES game)
    {
        Ada.Do(Record).BeginsLesson(game).FollowsTutorial();

        var result = Replay(game, firstSeat: 1).Last(told => told.Command == FINISH_ROUND).Parameters.Array("rr")!.Objects;

        // Only the referee's side is sorted, so the lesson must list its scores by ascending
        // player id, besides having the same totals.
        Assert.Equal(
            result.Select(side => (side.Int("playerId"), side.Int("totalScore"))).Order(),
            scores.Select(side => (side.PlayerId, side.TotalScore.Score)));
        var byPlace = scores.OrderBy(side => side.Place).Select(side => side.TotalScore.Score).ToList();
        // A better place may not have a lower total: 12, 9, 9, 4 passes, 9, 12 does not.
        Assert.Equal(byPlace.OrderDescending(), byPlace);
    }

    [Fact]
    public void The_lesson_of_3_5_8_is_never_loaded_but_would_be_a_legal_game()
    {
        Ada.BeginsLesson(SOLO).Do(() =>
        {
            // Loading the lesson as it stands must fail, even when forced; the rest of the test
            // uses a subclass with a type of its own.
            Assert.Throws<NotImplementedException>(() => TutorialController.LoadTutorial(new BatakGame358Tutorial(), force: true));
            GameManager.GameStatus = GAME_STATUSES.OFFLINE;
            GameManager.GamePlayControl!.LoadGame(GAME358);
            var lesson = new Numbered358();
            (GameManager.GameStatus, MoveRouter.Instance.MoveTaker) = (GAME_STATUSES.TUTORIAL, lesson.Send);
            TutorialController.LoadTutorial(lesson, force: true);
            // Hooked up in the same callback as the loading; a deal that was missed would fail the
            // deck check in Replay.
            Record();
        }).FollowsTutorial(player =>
        {
            // Steps without a text pass; a text that is shown must exist in the language in use.
            Assert.True(player.Overlay.TextKey is not { } key || player.Ask(() => Localization.IsKeyExist(key)));
            return player.FollowsHand();
        });

        Replay(GAME358, firstSeat: 2);
    }

    /// <summary>
    /// Ignores the random source and returns the recorded cards. For three seats the slice drops
    /// the fourth hand, which stays empty.
    /// </summary>
    public override DealCardsModel Deal(Random random, int seats, int handSize, int groundCards) => new(hands[..seats], ground);

    void Record()
    {
        BatakChannels.OnSelectBid.AddListener(e => moves.Add(new(SELECT_BID, new SFSObject().PutInt("bid", e.CurrentPlayerBid))));
        BatakChannels.OnSelectTrumpSuit.AddListener(e =>
            moves.Add(new(SELECT_TRUMP_SUIT, new SFSObject().PutInt("suitId", (int)e.SuitId))));
        BatakChannels.OnTurnFinish.AddListener(e => winners.Add(e.TurnWinner));
        TableChannels.OnFinishGame.AddListener(e => scores = e.Scores);
        TableChannels.OnDealCards.AddListener(e => hands[0] = CardSet.Of(e.Cards));
        BatakChannels.OnDigInCards.AddListener(e =>
        {
            ground = CardSet.Of(e.NewCards);
            moves.Add(new(DIG_IN_CARDS, new SFSObject().PutInts("digInCards", e.OldCards)));
        });
        TableChannels.OnPlayCard.AddListener(e =>
        {
            // Player 1 is skipped because the whole hand is known from the deal; a card of player
            // 3 goes to index 2.
            if (e.CurrentPlayerId != 1) hands[e.CurrentPlayerId - 1] += e.CardId;
            moves.Add(new(PLAY_CARD, new SFSObject().PutInt("cardId", e.CardId)));
        });
    }

    List<TableEvent> Replay(GAME_TYPES game, int firstSeat)
    {
        // Hands and ground must make up the full deck, which fails if any card was neither dealt
        // to the player, dug in nor played.
        Assert.Equal(CardSet.Deck, hands.Aggregate(ground, (all, hand) => all | hand));
        var referee = TableGames.Create(game, new() { FinishType = GAME_FINISH_TYPE.ROUND, RoundCount = 1 }, new Random(1), dealer: this);
        referee.Start(firstSeat);
        // The referee names the seat for each move, so a lesson that plays out of turn is judged
        // as the wrong player's move. ToList carries out the moves, in their order, before
        // anything is compared.
        var told = moves.SelectMany(move => referee.Play(referee.SeatToMove, move.Command, move.Parameters)).ToList();
        Assert.Equal(told.Where(e => e.Command == TURN_FINISH).Select(e => e.Parameters.Int("turnWinner")), winners);
        // Zero means that no seat is left to move: the lesson played its round to the end.
        Assert.Equal(0, referee.SeatToMove);
        return told;
    }

    sealed class Numbered358 : BatakGame358Tutorial
    {
        public override TUTORIAL_TYPES TutorialType => TUTORIAL_TYPES.DISCARD;
    }
}
