namespace Tarvo.LocalServer.Tables;

/// <summary>
/// How long things take at a table, in seconds. Clients animate what happens, and nobody should wait for them or overtake them.
/// </summary>
static class Pace
{
    /// <summary>For a whole turn. In Okey it is several moves: drawing, laying down, discarding.</summary>
    public static double Turn(GAME_TYPES game) => game.Family() == MAIN_GAME_TYPES.OKEY ? 40 : 15;

    public static double Turn(TableGame game) => game.IsGivingAway ? 30 : Turn(game.GameType);

    /// <summary>A move that was sent in time may still be on its way.</summary>
    public const double Grace = 1.5;

    /// <summary>
    /// How long after a broken connection the player's first turn still waits. Clients try to come back every three seconds, and
    /// the third try should be in time.
    /// </summary>
    public const double ToReconnect = 12;

    public const double StartCountdown = 5;
    public const double BeforeResult = 0.5;
    public const double BetweenGames = 8;

    public static double BetweenRounds(GAME_TYPES game) => game.HasRoundResult() ? Result : Pauses.BetweenRounds;

    /// <summary>A table's creator has this long to invite friends, and each of them to answer, before computer players come.</summary>
    public const double ForGuests = 30;

    /// <summary>How long a player whose connection broke between two games keeps the seat.</summary>
    public const double ToReturn = 20;

    /// <summary>The same at a friend's table for a player who gives no sign before the next game.</summary>
    public const double ToGiveSign = 60;

    /// <summary>Turns that a player may miss before the seat is given away.</summary>
    public const int TurnsToMiss = 3;

    /// <summary>The seat is kept at least so long after the first missed turn: the server plays the next ones within seconds.</summary>
    public const double ToSitBack = 45;

    const double Result = 8, Deal = 2.3, DigIn = 2, SwapCard = 1.2;

    public static SFSObject Settings => new SFSObject()
        .PutInt("maxSlackAllowed", TurnsToMiss)
        .PutObject("batak", Times(GAME_TYPES.SOLO).PutInt("digInDelayTime", Ms(DigIn)).PutInt("swapCardDelayTime", Ms(SwapCard)))
        .PutObject("okey", Times(GAME_TYPES.OKEY_CLASSIC));

    public static int Ms(double seconds) => (int)Math.Round(seconds * 1000);

    /// <summary>From one message of a move to the next.</summary>
    public static double Between(string command, string next) => next switch
    {
        SELECT_BID when command == DEAL_CARDS => Deal, // the fixed targets of 3-5-8
        TURN_FINISH => Pauses.FullTrick,
        FINISH_ROUND when command == MOVE_POT => 1.8, // it flies to its seat and is unlocked
        FINISH_ROUND => 0.75,
        _ => 0,
    };

    /// <summary>Before the next turn, after the last message of a move.</summary>
    public static double After(TableEvent message) => message.Command switch
    {
        DEAL_CARDS => Deal,
        DIG_IN_CARDS => DigIn + 1,
        SWAP_CARDS => SwapCard * (1 + GivenCards(message.Parameters)), // as long as clients show them
        FIRST_SPADE => 1, // the badge lights up
        PLAY_CARD => 0.4,
        TURN_FINISH => 0.6, // the trick is on its way to its winner
        SELECT_BLIND_NIL => 0.4, // the cards turn over
        _ => 0.8,
    };

    /// <summary>
    /// How long a computer player seems to think over its move: hardly at all without a choice, longest before it lays out its hand.
    /// </summary>
    public static double Thinking(TableMove move, SFSObject moves, Random random)
    {
        var (least, most) = move.Command switch
        {
            // Only who begins a round of Okey throws before drawing, and has a whole rack to sort.
            PLAY_CARD when moves.Bool("canPlayCard") && moves.Int("countdown") == Ms(Turn(GAME_TYPES.OKEY_CLASSIC)) => (2, 6),
            SELECT_BLIND_NIL => (0.2, 0.6), // the same seat goes on to think about its bid
            SELECT_BID => (0.5, 1.8), // an auction goes round the table more than once, and there is nothing else to see
            PLAY_CARD => moves.Ints("playableCards") is { Length: 1 } ? (0.3, 0.8) : (0.5, 2.2),
            TAKE_CARD_FROM_DECK => (0.4, 1.4),
            TAKE_CARD_FROM_PLAYER => (0.7, 2.4),
            ADD_CARD => (0.6, 1.8),
            OPEN_HAND_OKEY => (0.8 + 0.5 * GroupsIn(move), 1.5 + 1.2 * GroupsIn(move)),
            TRY_FINISH_GAME => (1.5, 4),
            _ => (0.8, 2.8),
        };
        // Most thoughts are short, and a few are long.
        return least + (most - least) * Math.Pow(random.NextDouble(), 2);
    }

    /// <summary>Time to take over again for somebody who missed the last turn.</summary>
    public static double AfterMissedTurn(Random random) => 0.5 + random.NextDouble();

    /// <summary>Until the next computer player comes to a table with free seats.</summary>
    public static double UntilCompany(Random random) => 0.5 + random.NextDouble();

    static int GroupsIn(TableMove opening) => opening.Parameters.Array("cardGroups")!.Size;

    static int GivenCards(SFSObject swap) => swap.Array("swapCardList")!.Objects.Sum(victim => victim.Ints("givenCards")!.Length);

    static SFSObject Times(GAME_TYPES game) => new SFSObject()
        .PutInt("turnTimeInterval", Ms(Turn(game)))
        .PutInt("startRoundDelayTime", Ms(Result));
}
