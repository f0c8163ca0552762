using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Okey;
using Tarvo.Protocol;
using Tarvo.Rules;
using Tarvo.Rules.Okey;
using static Tarvo.Protocol.Names.ServerGameCmds;

namespace Tarvo.Tests.Game.Tutorials;

/// <summary>The round of the Okey 101 lesson is played again before the referee.</summary>
public sealed class OkeyLessonRulesTests() : WorldTest(new(client: new("english", 640, 360)))
{
    readonly List<TableMove> moves = [];
    readonly List<(int Points, int Pairs)> borders = [];
    readonly List<int> penalties = [], drawn = [];

    /// <summary>By seat, the tiles that it was seen to have.</summary>
    readonly List<int>[] held = [[], [], [], []];

    DealCardsViewModel dealt = null!;
    PlayerScore[] scores = [];

    [Fact]
    public void The_referee_allows_every_move_and_names_the_same_borders_penalties_and_scores()
    {
        world.Player.Do(Record).BeginsLesson(GAME_TYPES.OKEY_101).FollowsTutorial();
        int[][] racks = [dealt.Cards, .. held[1..].Select(tiles => tiles.Except(drawn).ToArray())];
        int[] undrawn = [.. Enumerable.Range(0, 106).Except([dealt.MiddleCardId, .. drawn, .. racks.SelectMany(rack => rack)])];
        var deal = new TileDeal(dealt.MiddleCardId, racks, [.. undrawn, .. Enumerable.Reverse(drawn)]);
        var rules = new TableRules { FinishType = GAME_FINISH_TYPE.ROUND, RoundCount = 1 };
        var referee = new Okey101Table(rules, new Random(1)) { Dealer = () => deal };

        referee.Start(deal.Starter);
        var told = moves.SelectMany(move => referee.Play(referee.SeatToMove, move.Command, move.Parameters))
            .ToLookup(e => e.Command, e => e.Parameters);

        Assert.Equal(told[OPEN_HAND_OKEY].Select(o => (o.Int("minOpenHandSerialScore"), o.Int("minOpenHandTwinScore"))), borders);
        Assert.Equal(told[PLAY_CARD].Select(o => o.Int("penaltyPoint")), penalties);
        Assert.Equal(
            told[FINISH_GAME].Single().Array("scores")!.Objects.Select(o => new OkeyPlayerScore(o)).Select(Standing),
            scores.Select(Standing));

        static (int, int, int) Standing(PlayerScore seat) => (seat.PlayerId, seat.Place, seat.TotalScore.Score);
    }

    void Record()
    {
        TableChannels.OnDealCards.AddListener(e => dealt = (DealCardsViewModel)e);
        OkeyChannels.OnTakeCardFromPlayer.AddListener(_ => moves.Add(new(TAKE_CARD_FROM_PLAYER, new())));
        OkeyChannels.OnGiveBackCard.AddListener(_ => moves.Add(new(GIVE_BACK_CARD, new())));
        OkeyChannels.OnGoPair.AddListener(_ => moves.Add(new(GO_PAIR, new())));
        OkeyChannels.OnAddCard.AddListener(e => moves.Add(new(ADD_CARD, new AddCardRequest(e.AddCardItems, e.ReplaceCardItems).Params)));
        OkeyChannels.OnTakeCardFromDeck.AddListener(e =>
        {
            drawn.Add(e.TakeCardId);
            moves.Add(new(TAKE_CARD_FROM_DECK, new()));
        });
        OkeyChannels.OnOpenHandOkey.AddListener(e =>
        {
            var groups = Array.ConvertAll(e.OpenHandItems, item => item.Group);
            held[e.CurrentPlayerId - 1].AddRange(groups.SelectMany(group => group));
            borders.Add((e.MinOpenHandSerialScore, e.MinOpenHandPairScore));
            moves.Add(new(OPEN_HAND_OKEY, new SFSObject().PutArray("cardGroups", groups.ToSFSArray())));
        });
        TableChannels.OnPlayCard.AddListener(e =>
        {
            held[e.CurrentPlayerId - 1].Add(e.CardId);
            penalties.Add(((PlayCardViewModel)e).PenaltytPoint);
            moves.Add(new(PLAY_CARD, new SFSObject().PutInt("cardId", e.CardId)));
        });
        TableChannels.OnFinishGame.AddListener(e =>
        {
            scores = e.Scores;
            foreach (var seat in scores.Cast<OkeyPlayerScore>()) held[seat.PlayerId - 1].AddRange(seat.OkeyHand.SelectMany(group => group));
            moves.Add(new(PLAY_CARD, new SFSObject().PutInt("cardId", ((FinishGameViewModel)e).LastTileId)));
        });
    }
}
