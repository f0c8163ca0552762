/*
 * Holds a snapshot of a whole table: the shared state from the base class, the trump, open hands,
 * the seats, and any exchange of cards or round result. Missing keys become defaults, and the Has
 * and Is properties turn the special values into yes or no. Nested objects use the same models as
 * the live messages, so both can be handled alike.
 */
namespace Tarvo.Game.Tables.Messages.Batak;

public sealed class SyncGameStateViewModel(SFSObject o) : BaseOfSyncGameStateViewModel(o)
{
    /// <summary>
    /// A missing key gives seat 1, so HasTrumper is then true; only a sent 0 or less means nobody.
    /// </summary>
    public readonly int TrumperPlayerId = o.Int("trumperPlayerId", 1);
    public bool HasTrumper => TrumperPlayerId > 0;

    public readonly int CurrentRound = o.Int("currentRound", 1);

    /// <summary>Hearts when the message doesn't say.</summary>
    public readonly int TrumpSuitId = o.Int("trumpSuitId", 1);
    /// <summary>
    /// False only when the server sends -1, since a missing key reads as 1.
    /// </summary>
    public bool HasTrumpSuit => TrumpSuitId != -1;

    /// <summary>A trump has been played.</summary>
    public readonly bool FirstTrump = o.Bool("firstTrump", false);

    /// <summary>In milliseconds.</summary>
    public readonly int SwapCardRemainingTime = o.ParseTime("swapCardRemainingTime");

    public readonly int OpenHandPlayerId = o.Int("openHandPlayerId", -1);
    public bool IsHandOpenerExist => OpenHandPlayerId != -1;
    public readonly int[]? OpenedCards = o.HandIfAny("openedCards");

    /// <summary>The partner's hand, when the player may see it.</summary>
    public readonly int[]? PairCards = o.HandIfAny("pairCards");


    /// <summary>
    /// The time left stands beside roundResult in the outer message, so it is read from there and
    /// not from the result.
    /// </summary>
    public override BaseOfFinishRoundViewModel? RoundResult { get; } =
        o.Object("roundResult") is { } result ? new FinishRoundViewModel(result) { TimeLeft = o.Int("nextRoundIn") } : null;

    public override PlayerState[] PlayerStates { get; } = o.Objects("playerGameStates", seat => new PlayerState(seat));

    public readonly SwapCardsViewModel? SwapCard = o.Object("swap_cards") is { } swap ? new(swap) : null;
    public readonly DigInCardsViewModel? DigInCards = o.Object("dig_in_cards") is { } dig ? new(dig) : null;

    public override string ToString() => $"""
        {base.ToString()}
        TrumperPlayerId: {TrumperPlayerId}
        TrumpSuitId: {TrumpSuitId}
        CurrentRound: {CurrentRound}
        OpenedCards: {string.Join(",", OpenedCards ?? [])}
        PairCards: {string.Join(",", PairCards ?? [])}
        SwapCard: {SwapCard}
        DigInCards: {DigInCards}
        """;

    public sealed class PlayerState(SFSObject o) : BasePlayerState(o)
    {
        /// <summary>The card that lies before the seat: card 0 when the message doesn't say, -1 for none.</summary>
        public readonly int StackCardId = o.Int("stackCardId");
        public bool HasStackCard => StackCardId != -1;

        /// <summary>
        /// A bid of 0 is a real one, so -1 marks a seat that has not bid: 0 makes BidSelected true.
        /// </summary>
        public readonly int Bid = o.Int("bid", -1);
        public bool BidSelected => Bid != -1;
        public readonly bool IsBidBlindNill = o.Bool("bidBlindNil", false);

        /// <summary>The player has looked at the cards.</summary>
        public readonly bool SeeCard = o.Bool("seeCard", false);
        public readonly int WonTurnCount = o.Int("wonTurn", 0);
        /// <summary>
        /// The scores are required, while the bags may be missing and are then passed on as null.
        /// </summary>
        public override RoundScore[] Scores { get; } = RoundScore.Of(o.NeededInts("scores"), o.Ints("roundBags"));
    }
}
