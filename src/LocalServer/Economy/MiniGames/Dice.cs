/*
 * Settles a throw of two dice against a board of bets. Each board is a fixed array, and clients
 * know a bet by its place there: Describe sends the bets in that order, Roll reads the places back
 * and answers with those that won. The odds come from counting rolls with the same Wins test that
 * settles the bets, so the two can't disagree.
 */
namespace Tarvo.LocalServer.Economy.MiniGames;

/// <summary>Two dice, and chips on what they will show. The dice are fair: the house lives from what the bets pay.</summary>
sealed class Dice : MiniGame<DiceNumbers>
{
    const int Faces = 6, MostChips = 1000, WinnerShowMs = 2000;

    sealed record Bet(BetType Type, int Detail, Func<int, int, bool> Wins)
    {
        /// <summary>
        /// Goes through all 36 pairs, each once. A sum of 7 wins 6 of them; with a house edge of
        /// 0.04 Pays gets 0.96 * 6 = 5.76 and cuts it to 5.7.
        /// </summary>
        double Chance =>
            Enumerable.Range(0, Faces * Faces).Count(roll => Wins(roll % Faces + 1, roll / Faces + 1)) / (double)(Faces * Faces);

        /// <summary>Fair odds less the house edge, to a tenth as the board shows them.</summary>
        public float Pays(double houseEdge) => (float)(Math.Floor((1 - houseEdge) / Chance * 10) / 10);
    }

    /// <summary>
    /// The order matters to clients: sums 2 to 12 have places 0 to 10, then come equal to, under
    /// and over 7 at 11 to 13.
    /// </summary>
    static readonly Bet[] lucky =
    [
        .. Enumerable.Range(2, 11).Select(sum => new Bet(BetType.SUM, sum, (a, b) => a + b == sum)),
        new(BetType.SUM_EQUAL_7, 1, (a, b) => a + b == 7),
        new(BetType.SUM_UNDER_OR_OVER_7, 0, (a, b) => a + b < 7),
        new(BetType.SUM_UNDER_OR_OVER_7, 1, (a, b) => a + b > 7),
    ];

    static readonly Bet[] roulette =
    [
        new(BetType.SUM_EVEN_OR_ODD, 0, (a, b) => (a + b) % 2 == 0),
        new(BetType.SUM_EVEN_OR_ODD, 1, (a, b) => (a + b) % 2 == 1),
        .. Enumerable.Range(0, 3).Select(count => new Bet(BetType.COUNT_EVEN, count, (a, b) => 2 - a % 2 - b % 2 == count)),
        .. Enumerable.Range(0, 3).Select(count => new Bet(BetType.COUNT_ODD, count, (a, b) => a % 2 + b % 2 == count)),
    ];

    public Dice() : base(DICE_CONFIG_REQUEST, LEADERBOARD_TYPES.DICE) => On(RUN_DICE, Roll);

    protected internal override void AddSettings(Player player, SFSObject settings) => settings.PutBool("isDiceActive", true);

    protected override void Describe(Player player, SFSObject config)
    {
        config.PutObject("ld", Write(lucky)).PutObject("dr", Write(roulette)).PutLong("wst", WinnerShowMs);

        SFSObject Write(Bet[] board) => new SFSObject().PutArray("b", board.Select(bet => new SFSObject()
            .PutInt("t", (int)bet.Type)
            .PutInt("d", bet.Detail)
            .PutFloat("m", bet.Pays(Numbers.HouseEdge))).ToSFSArray());
    }

    void Roll(Player player, SFSObject o)
    {
        var board = o.Int("dt") == (int)DiceGameType.LUCKY ? lucky : roulette;
        // An unknown place gives null and an unknown stake index 0, not an exception; one such
        // chip makes the whole stake 0 below.
        var chips = (o.Array("b") ?? []).Objects.Select(chip => (
            Bet: board.ElementAtOrDefault(chip.Int("bo")),
            Amount: Numbers.Stakes.ElementAtOrDefault(chip.Int("bi")) * Math.Clamp(chip.Int("c"), 0, MostChips))).ToList();
        var isValid = chips.Count <= MostChips && chips.TrueForAll(chip => chip.Bet != null && chip.Amount > 0);

        Play(player, RUN_DICE, o, isValid ? chips.Sum(chip => chip.Amount) : 0, _ =>
        {
            int a = Random.Next(Faces) + 1, b = Random.Next(Faces) + 1;
            // Winning places, with or without chips on them: a 3 and a 4 give 1, 3 and 6 on the
            // roulette board.
            int[] winners = [.. Enumerable.Range(0, board.Length).Where(index => board[index].Wins(a, b))];
            var win = chips.Where(chip => chip.Bet!.Wins(a, b))
                .Sum(chip => (long)(chip.Amount * (decimal)chip.Bet!.Pays(Numbers.HouseEdge)));
            return (new SFSObject().PutInts("dr", [a, b]).PutInts("wbo", winners), win);
        });
    }
}

sealed record DiceNumbers(double HouseEdge, long[] Stakes) : MiniGameNumbers(HouseEdge, Stakes);
