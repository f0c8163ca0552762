/*
 * Reads and writes the messages of a Pişti table, from the deal and the bluffs to the final
 * scores. The view models copy their values out of the SFSObject when they are built, while the
 * requests add their own keys to the base parameters. Scores from a running game and from a
 * finished one both pass through PistiPlayerScore.ReadRounds, which joins points and pişti counts
 * into one RoundScore for each round.
 */
namespace Tarvo.Game.Tables.Messages.Pisti;

public sealed class AvailableMovesViewModel(SFSObject o) : BaseOfAvailableMovesViewModel(o)
{
    public readonly bool CanMakeBluff = o.Bool("canMakeBluff", false);
    public readonly bool CanPlayCard = o.Bool("canPlayCard", false);
    public readonly bool CanResponseBluff = o.Bool("canResponseBluff", false);
    /// <summary>
    /// Answering a bluff counts as a turn too: with only CanResponseBluff true, this is true.
    /// </summary>
    public bool IsMyTurn => CanMakeBluff || CanPlayCard || CanResponseBluff;
}

public sealed class DealCardsViewModel(SFSObject o) : BaseOfDealCardsViewModel(o)
{
    /// <summary>The cards that go to the middle.</summary>
    public readonly int[] GroundCards = o.NeededInts("stack");
    public readonly bool IsFirstTime = o.Bool("isFirstTime");
}

public sealed class PlayCardViewModel(SFSObject o) : BaseOfPlayCardViewModel(o)
{
    public readonly bool IsBluff = o.Bool("isBluff");
}

/// <summary>A player won the cards of the middle.</summary>
public sealed class CollectCardsViewModel(SFSObject o) : ServerResponse
{
    /// <summary>
    /// A missing list stays null, which keeps it apart from a list that was sent empty.
    /// </summary>
    public readonly int[]? DiscardedCards = o.Ints("discardedCards", null);
    public readonly int[]? ClosedCards = o.Ints("closedCards", null);
    public readonly int WinnerPlayerId = o.Int("winnerPlayerId");

    /// <summary>The card of a bluff, -1 for none.</summary>
    public readonly int BluffCardId = o.Int("bluffCardId", -1);

    // The winner's round so far.
    public readonly int TotalScore = o.Int("totalScore", 0);
    public readonly int TotalPisti = o.Int("totalPisti", 0);
}

/// <summary>A player's answer to a bluff.</summary>
public sealed class BluffCallViewModel(SFSObject o) : ServerResponse
{
    public readonly bool IsBluff = o.Bool("bluffCall");
    public readonly int PlayerId = o.Int("currentPlayerId");
}

public sealed class SyncGameStateViewModel(SFSObject o) : BaseOfSyncGameStateViewModel(o)
{
    /// <summary>The cards in the middle.</summary>
    public readonly int[] GroundCards = o.NeededInts("stack");
    public readonly int DeckCardCount = o.Int("deckCardNumber");
    public readonly bool IsBluff = o.Bool("isBluff");
    public override PlayerState[] PlayerStates { get; } = o.Objects("playerGameStates", seat => new PlayerState(seat));

    public sealed class PlayerState(SFSObject o) : BasePlayerState(o)
    {
        public readonly int CollectedCardCount = o.Int("collectedCardNumber");
        /// <summary>
        /// The running round comes under two keys of its own, apart from the list in Scores.
        /// </summary>
        public override RoundScore CurrentRoundScore { get; } = new(o.Int("currentRoundScore"), o.Int("currentPistiCounter"));
        public override RoundScore[] Scores { get; } = PistiPlayerScore.ReadRounds(o, "scores");
    }
}

public sealed class PistiPlayerScore(SFSObject o) : PlayerScore(o)
{
    /// <summary>
    /// The base initializer runs as well and demands roundScores, but its result, which lacks the
    /// pişti counts, is hidden by this override. TotalScore reads the overridden property and so
    /// sums both numbers.
    /// </summary>
    public override RoundScore[] Scores { get; init; } = ReadRounds(o, "roundScores");

    /// <summary>
    /// Pairs by position: scores 10, 25 with counters 1, 0 give (10, 1) and (25, 0). The key
    /// differs by message, but pistiCounter is the same in both. Fewer counters than scores throw
    /// an IndexOutOfRangeException; surplus counters are ignored.
    /// </summary>
    internal static RoundScore[] ReadRounds(SFSObject o, string key)
    {
        var counters = o.NeededInts("pistiCounter");
        return [.. o.NeededInts(key).Select((score, i) => new RoundScore(score, counters[i]))];
    }
}

public sealed class FinishRoundViewModel(SFSObject o) : BaseOfFinishRoundViewModel(o)
{
    public override PlayerScore[] Scores { get; } = o.Scores("rr", score => new PistiPlayerScore(score));
}

public sealed class FinishGameViewModel(SFSObject o) : BaseOfFinishGameViewModel(o)
{
    public override PlayerScore[] Scores { get; init; } = o.Scores("scores", score => new PistiPlayerScore(score));
}

public sealed class PlayPistiCardRequest(int cardId, bool isBluff) : PlayCardRequest(cardId)
{
    public override SFSObject Params => base.Params.PutBool("isBluff", isBluff);
}

public sealed class BluffCallRequest(bool isBluff) : BaseRequestByGameStatus(ServerGameCmds.BLUFF_CALL)
{
    /// <summary>
    /// BluffCallViewModel reads the answer under this same key, so the two must change together.
    /// </summary>
    public override SFSObject Params => base.Params.PutBool("bluffCall", isBluff);
}
