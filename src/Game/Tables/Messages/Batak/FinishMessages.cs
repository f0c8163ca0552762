/*
 * Reads the results of a round and of a whole game. Both finish messages turn their score lines
 * into BatakPlayerScore, ordered by seat, and a Spades round also carries how each bid went.
 * Whether a score line is from Spades is decided by the presence of bagPenalty.
 */
namespace Tarvo.Game.Tables.Messages.Batak;

public sealed class BatakPlayerScore(SFSObject o) : PlayerScore(o)
{
    /// <summary>
    /// The empty roundScores is there because ReadRounds asks for that key with NeededInts.
    /// </summary>
    public BatakPlayerScore() : this(new SFSObject().PutInts("roundScores", [])) { }

    public bool IsKing { get; init; } = o.Bool("isKing", false);

    /// <summary>What too many bags cost in Spades.</summary>
    public readonly int BagPenalty = o.Int("bagPenalty", 0);

    /// <summary>By round: the tricks taken, and what was bid. In Spades the bid is that of one partner alone.</summary>
    public readonly int[] Taken = o.Ints("takenHandsOnRounds") ?? [], Bids = o.Ints("bids") ?? [];

    public override RoundScore[] Scores { get; init; } = ReadRounds(o);
    /// <summary>
    /// The penalty is kept apart from the rounds, so it is added only here; when the message has
    /// none, it adds 0.
    /// </summary>
    public override RoundScore TotalScore => base.TotalScore + new RoundScore(BagPenalty);

    static RoundScore[] ReadRounds(SFSObject o)
    {
        var rounds = RoundScore.Of(o.NeededInts("roundScores"));
        // The key counts even when its value is 0. Without it, roundBags and extraScores are not
        // asked for.
        if (!o.Has("bagPenalty")) return rounds;
        var (bags, bonuses) = (o.NeededInts("roundBags"), o.NeededInts("extraScores"));
        // Both other arrays must be at least as long as roundBags, or the index runs out of range.
        // With bags 2, 0 and bonuses 10, 0, the first round gets 2 bags and a bonus of 10.
        for (var i = 0; i < bags.Length; i++) rounds[i] = rounds[i] with { SpadesBags = bags[i], SpadesBonus = bonuses[i] };
        return rounds;
    }
}

public sealed class FinishRoundViewModel(SFSObject o) : BaseOfFinishRoundViewModel(o)
{
    public override PlayerScore[] Scores { get; } = o.Scores("rr", score => new BatakPlayerScore(score));

    /// <summary>How the bids of Spades went; none in Batak.</summary>
    public readonly SpadesPlayerScore[]? SpadesMadeBid = o.Has("pb") ? o.Objects("pb", bid => new SpadesPlayerScore(bid)) : null;
}

public sealed class SpadesPlayerScore(SFSObject o)
{
    public readonly int PlayerId = o.Int("id");

    /// <summary>Tricks taken.</summary>
    public readonly int Made = o.Int("won");
    public readonly int Bid = o.Int("bid");
    public readonly bool BlindNill = o.Bool("blind");
}

public sealed class FinishGameViewModel(SFSObject o) : BaseOfFinishGameViewModel(o)
{
    public FinishGameViewModel() : this(new SFSObject().PutArray("scores", new())) { }

    public override PlayerScore[] Scores { get; init; } = o.Scores("scores", score => new BatakPlayerScore(score));
}
