using Tarvo.Rules.Batak;
using Tarvo.Rules.Okey;
using Tarvo.Rules.Spades;

namespace Tarvo.Rules;

public static class TableGames
{
    /// <summary>A new game. The same random source with the same moves gives the same game.</summary>
    /// <param name="dealer">Hands out the cards of a card game in place of a fair deal.</param>
    /// <param name="tileDealer">The same for a tile game.</param>
    public static TableGame Create(
        GAME_TYPES type, TableRules rules, Random random, AbstractDealer? dealer = null, Func<TileDeal>? tileDealer = null) => type switch
        {
            GAME_TYPES.SOLO => new SoloGame(rules, random, dealer),
            GAME_TYPES.BIDDING => new BiddingGame(rules, random, dealer),
            GAME_TYPES.PAIRED => new PairedGame(rules, random, dealer),
            GAME_TYPES.DISCARD => new DiscardGame(rules, random, dealer),
            GAME_TYPES.GAME358 => new ThreeFiveEight(rules, random, dealer),
            GAME_TYPES.SPADES => new SpadesGame(rules, random, dealer),
            GAME_TYPES.OKEY_CLASSIC => new OkeyClassicTable(rules, random) { Dealer = tileDealer },
            GAME_TYPES.OKEY_101 => new Okey101Table(rules, random) { Dealer = tileDealer },
            _ => throw new NotSupportedException($"There is no referee for {type}"),
        };
}
