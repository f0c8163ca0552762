using Tarvo.Protocol;
using Tarvo.Rules;
using Tarvo.Rules.Batak;
using Tarvo.Rules.Cards;
using Tarvo.Rules.Okey;

namespace Tarvo.Tests.Rules;

public class WholeGamesTests
{
    [Theory]
    [InlineData(GAME_TYPES.SOLO, 200)]
    [InlineData(GAME_TYPES.BIDDING, 51)]
    [InlineData(GAME_TYPES.PAIRED, 51)]
    [InlineData(GAME_TYPES.DISCARD, 51)]
    [InlineData(GAME_TYPES.GAME358, 20)]
    [InlineData(GAME_TYPES.SPADES, 300)]
    public void Computer_players_play_every_game_to_its_end(GAME_TYPES type, int target)
    {
        for (var seed = 0; seed < 60; seed++)
        {
            var game = (BatakBase)TableGames.Create(type, new TableRules { FinishMax = target, FinishMin = -target }, new Random(seed));
            var table = new WatchedTable(game);
            table.PlayToTheEnd();

            var scores = table.Last("finishgame").Array("scores").Objects.ToList();
            var totals = scores.Select(score => score.Int("totalScore")).ToList();
            Assert.All(scores, score => Assert.Equal(score.Ints("roundScores").Sum(), score.Int("totalScore")));
            Assert.All(scores, score => Assert.Equal(game.CurrentRound, score.Ints("roundScores").Length));
            Assert.True(totals.Any(total => Math.Abs(total) >= target) && totals[0] > totals[1]);
            if (type == GAME_TYPES.GAME358) Assert.Equal(0, game.CurrentRound % 3);
            for (var round = 0; round < game.CurrentRound; round++)
                Assert.Equal(game.HandSize, scores.Sum(score => score.Ints("takenHandsOnRounds")[round]));
        }
    }

    [Theory, ClassData(typeof(AllGames))]
    public void The_same_seed_gives_the_same_game(GAME_TYPES type)
    {
        Assert.Equal(Play(seed: 7), Play(seed: 7));
        Assert.NotEqual(Play(seed: 7), Play(seed: 8));

        string Play(int seed)
        {
            var game = TableGames.Create(type, new TableRules { FinishType = GAME_FINISH_TYPE.ROUND, RoundCount = 2 }, new Random(seed));
            var told = game.Start().ToList();
            while (!game.IsFinished)
            {
                if (game.SeatToMove == 0) told.AddRange(game.StartRound());
                told.AddRange(game.ComputerPlays());
            }
            return string.Join('\n', told);
        }
    }

    [Theory, ClassData(typeof(AllGames))]
    public void A_round_ends_also_when_everybody_misses_every_turn(GAME_TYPES type)
    {
        var game = TableGames.Create(type, new TableRules(), new Random(1));
        game.Start();
        while (game.SeatToMove > 0) game.Play(game.MissedMove());
    }

    [Theory]
    [InlineData(GAME_TYPES.SOLO)]
    [InlineData(GAME_TYPES.BIDDING)]
    [InlineData(GAME_TYPES.PAIRED)]
    [InlineData(GAME_TYPES.DISCARD)]
    [InlineData(GAME_TYPES.SPADES)]
    [InlineData(GAME_TYPES.OKEY_CLASSIC)]
    [InlineData(GAME_TYPES.OKEY_101)]
    public void A_round_goes_as_if_there_had_been_none_before(GAME_TYPES type)
    {
        var (game, fresh) = (New(), New());
        game.Start();
        if (game is OkeyTable) game.Play(1, "gopair", new SFSObject());
        while (game.SeatToMove > 0)
        {
            if (game.AvailableMoves().Ints("availableBids") is [.., var highest]) game.Bid(highest);
            else game.ComputerPlays();
        }

        Assert.Equal(Texts(fresh.Start(game.RoundStarter).Skip(1)), Texts(game.StartRound()));
        while (fresh.SeatToMove > 0) Assert.Equal(Texts(fresh.ComputerPlays()), Texts(game.ComputerPlays()));

        TableGame New() => TableGames.Create(type, new TableRules(), new SameEveryTime());

        static IEnumerable<string> Texts(IEnumerable<TableEvent> told) => told.Select(message =>
            message.Command == "finishround" ? string.Join(' ', message.Parameters.Scores()) : message.ToString());
    }

    /// <summary>Deals the same cards in each round.</summary>
    sealed class SameEveryTime : Random
    {
        protected override double Sample() => 0.5;
    }

    /// <summary>Keeps the hands by the messages alone, as the players do, and compares them with the referee's after every move.</summary>
    sealed class WatchedTable(BatakBase game)
    {
        /// <summary>None while a hand lies face down.</summary>
        readonly CardSet?[] hands = new CardSet?[game.SeatCount + 1];
        readonly List<TableEvent> events = [];

        public SFSObject Last(string command) => events.Last(message => message.Command == command).Parameters;

        public void PlayToTheEnd()
        {
            Follow(game.Start());
            for (var moves = 0; !game.IsFinished; moves++)
            {
                Assert.True(moves < 100_000, "The game does not end");
                Follow(game.SeatToMove == 0 ? game.StartRound() : game.ComputerPlays());
            }
            Assert.Equal(0, game.SeatToMove);
        }

        void Follow(IReadOnlyList<TableEvent> told)
        {
            foreach (var message in told)
            {
                events.Add(message);
                for (var seat = 1; seat <= game.SeatCount; seat++)
                {
                    if (message.Audience.Has(seat)) Follow(seat, message.Command, message.Parameters);
                }
            }
            var all = game.PlayedCards | (game.GroundCards - game.PlayedCards);
            var count = all.Count;
            for (var seat = 1; seat <= game.SeatCount; seat++)
            {
                var hand = game.Players[seat - 1].Hand;
                Assert.Equal(hand, hands[seat] ?? hand);
                all |= hand;
                count += hand.Count;
            }
            Assert.Equal((CardSet.Deck, 52), (all, count));
        }

        void Follow(int seat, string command, SFSObject message)
        {
            ref var hand = ref hands[seat];
            switch (command)
            {
                case "dealcards" or "bidblindnil" when message.Ints("cards") is { } cards:
                    hand = cards is [-1, ..] ? null : CardSet.Of(cards);
                    break;
                case "playcard" when message.Int("currentPlayerId") == seat:
                    hand -= message.Int("cardId");
                    break;
                case "dig_in_cards" when message.Int("playerId") == seat:
                    hand = hand - CardSet.Of(message.Ints("oldCards")) | CardSet.Of(message.Ints("newCards"));
                    break;
                case "swap_cards":
                    foreach (var swap in message.Array("swapCardList").Objects)
                    {
                        var (given, taken) = (swap.Ints("givenCards"), swap.Ints("takenCards"));
                        if (swap.Int("perpetratorId") == seat) hand = hand - CardSet.Of(given) | CardSet.Of(taken);
                        else if (swap.Int("victimId") == seat) hand = (hand | CardSet.Of(given)) - CardSet.Of(taken);
                        else Assert.All(given.Concat(taken), card => Assert.Equal(-1, card));
                    }
                    break;
            }
        }
    }
}
