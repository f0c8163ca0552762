/*
 * Lets tests state hands and moves in short text and drive a TableGame with them. Parse turns text
 * into a CardSet, Dealer wraps such sets so that a game deals exactly these, and the extension
 * methods send a command for the seat whose turn it is. They go through TableGame.Play, so the
 * rules of the game still apply to them. FinishRound gives the result object that Scores reads.
 */
using Tarvo.Protocol;
using Tarvo.Rules;
using Tarvo.Rules.Batak;
using Tarvo.Rules.Cards;

namespace Tarvo.Tests.Rules;

/// <summary>Writes cards as players do, "♠AK5 ♥10", and deals chosen hands.</summary>
static class Hands
{
    const string SuitSigns = "♣♥♠♦";

    public static CardSet Parse(string cards)
    {
        var set = default(CardSet);
        foreach (var suit in cards.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // 10 is the one rank with two characters, so it becomes T while ranks are read one
            // character at a time: "♥K10" gives K, then 10.
            foreach (var rank in suit[1..].Replace("10", "T"))
                set += Card.GetCardId(SuitSigns.IndexOf(suit[0]), rank == 'T' ? "10" : rank.ToString());
        }
        return set;
    }

    public static AbstractDealer Dealer(params string[] hands) => Dealer([.. hands.Select(Parse)]);
    public static AbstractDealer Dealer(params CardSet[] hands) => new FixedDealer(hands);

    public static IReadOnlyList<TableEvent> Bid(this TableGame game, int bid) =>
        game.Play(game.SeatToMove, "selectbid", new SFSObject().PutInt("bid", bid));

    public static IReadOnlyList<TableEvent> NameTrump(this TableGame game, Suits suit) =>
        game.Play(game.SeatToMove, "selecttrumpsuit", new SFSObject().PutInt("suitId", (int)suit));

    public static IReadOnlyList<TableEvent> PlayCard(this TableGame game, string card) =>
        game.Play(game.SeatToMove, "playcard", new SFSObject().PutInt("cardId", Parse(card).Lowest));

    public static IReadOnlyList<TableEvent> ComputerPlays(this TableGame game) => game.Play(game.ComputerMove());

    /// <summary>Lets computer players finish the round and gives its result.</summary>
    public static SFSObject FinishRound(this TableGame game)
    {
        // Only a finishround message ends this loop, so a round must be running; messages after it
        // in the same batch are dropped.
        while (true)
        {
            foreach (var message in game.ComputerPlays())
            {
                if (message.Command == "finishround") return message.Parameters;
            }
        }
    }

    /// <summary>The scores of the last round by seat.</summary>
    public static int[] Scores(this SFSObject roundResult) =>
        [.. roundResult.Array("rr").Objects.OrderBy(score => score.Int("playerId")).Select(score => score.Ints("roundScores")[^1])];

    sealed class FixedDealer(CardSet[] hands) : AbstractDealer
    {
        /// <summary>
        /// Ignores the random source and the sizes asked for. The first hands go to the seats, and
        /// the one after them, or an empty set if there is none, becomes the second part of the
        /// model.
        /// </summary>
        public override DealCardsModel Deal(Random random, int seats, int handSize, int groundCards) =>
            new([.. hands.Take(seats)], hands.ElementAtOrDefault(seats));
    }
}
