using Tarvo.Rules.Batak;
using Tarvo.Rules.Okey;
using Tarvo.Rules.Spades;

namespace Tarvo.Rules;

/// <summary>The referees. A game that stands here is offered by the server and played by the tests.</summary>
public static class TableGames
{
    delegate TableGame Maker(TableRules rules, Random random, AbstractDealer? dealer, Func<TileDeal>? tileDealer);

    static readonly Dictionary<GAME_TYPES, Maker> referees = new()
    {
        [GAME_TYPES.SOLO] = (rules, random, dealer, _) => new SoloGame(rules, random, dealer),
        [GAME_TYPES.BIDDING] = (rules, random, dealer, _) => new BiddingGame(rules, random, dealer),
        [GAME_TYPES.PAIRED] = (rules, random, dealer, _) => new PairedGame(rules, random, dealer),
        [GAME_TYPES.DISCARD] = (rules, random, dealer, _) => new DiscardGame(rules, random, dealer),
        [GAME_TYPES.GAME358] = (rules, random, dealer, _) => new ThreeFiveEight(rules, random, dealer),
        [GAME_TYPES.OKEY_CLASSIC] = (rules, random, _, tileDealer) => new OkeyClassicTable(rules, random) { Dealer = tileDealer },
        [GAME_TYPES.OKEY_101] = (rules, random, _, tileDealer) => new Okey101Table(rules, random) { Dealer = tileDealer },
        [GAME_TYPES.SPADES] = (rules, random, dealer, _) => new SpadesGame(rules, random, dealer),
    };

    /// <summary>The games that have a referee.</summary>
    public static IReadOnlyList<GAME_TYPES> All { get; } = [.. referees.Keys];

    /// <summary>A new game. The same random source with the same moves gives the same game.</summary>
    /// <param name="dealer">Hands out the cards of a card game in place of a fair deal.</param>
    /// <param name="tileDealer">The same for a tile game.</param>
    public static TableGame Create(
        GAME_TYPES type, TableRules rules, Random random, AbstractDealer? dealer = null, Func<TileDeal>? tileDealer = null) =>
        referees.TryGetValue(type, out var make)
            ? make(rules, random, dealer, tileDealer)
            : throw new NotSupportedException($"There is no referee for {type}");
}
