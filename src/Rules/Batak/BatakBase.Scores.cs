/*
 * Closes a round and builds the messages that show the scores. PlayCard calls FinishRound once
 * PlayedCards holds the whole deck; it scores each group, passes the totals to EndRound and then
 * tells the result. Forms of the game change the scoring through the virtual members, and
 * CreditedSeat leads from a seat to the one that holds its tricks and pot. Snapshot reads the same
 * state for somebody who joins.
 */
using Tarvo.Protocol;

namespace Tarvo.Rules.Batak;

// The end of a round and of the game, and the table as a newcomer sees it.
partial class BatakBase
{
    const int KingReward = 1000;

    /// <summary>Seats 1 to this have a score; in games of partners each stands for its side.</summary>
    protected virtual int GroupCount => SeatCount;

    protected IEnumerable<BatakPlayer> ScoredPlayers => players.Take(GroupCount);

    /// <summary>What the others lose when one seat takes all tricks.</summary>
    protected virtual int KingPunishmentPoint => -HandSize;

    /// <summary>The tricks of this round that a score counts.</summary>
    protected virtual int TakenTricks(BatakPlayer player) => player.CurrentPoint;

    /// <summary>The ordinary score of a round.</summary>
    protected abstract int AssignRoundPoints(BatakPlayer player);

    /// <summary>The score of a round; the sweeper is the seat that took every trick, if one did.</summary>
    protected virtual int ScoreRound(BatakPlayer player, BatakPlayer? sweeper)
    {
        // Comes first, so a king bidder who misses a trick pays the hand size even when another
        // seat sweeps. With 13 cards that is -13 against 1000.
        if (player.PlayerId == Trumper && player.Bid == HandSize) return player == sweeper ? KingReward : -HandSize;
        // A sweep without the king bid earns its taker just the ordinary score, while the others
        // get the punishment instead of theirs.
        return sweeper == null || sweeper == player ? AssignRoundPoints(player) : KingPunishmentPoint;
    }

    protected virtual void FinishRound()
    {
        // Must be known before the loop, as it changes the score of each player.
        var sweeper = ScoredPlayers.FirstOrDefault(player => TakenTricks(player) == HandSize);
        foreach (var player in ScoredPlayers)
        {
            player.RoundScores.Add(ScoreRound(player, sweeper));
            player.TakenPointOnRounds.Add(TakenTricks(player));
        }
        // For all seats, also those without a score, and only after the scores have read the bids
        // and tricks.
        foreach (var player in players) player.OnFinishRound();

        var totals = ScoredPlayers.Select(player => player.TotalScore).ToArray();
        // Has to precede the messages, which read IsFinished.
        EndRound(totals, totals.Max());
        // Offers nothing, so SeatToMove becomes 0 while the last seat is kept.
        Moves = new AvailableMovesModel(Moves.CurrentPlayerId);

        Tell(FINISH_ROUND, RoundResult());
        if (IsFinished) Tell(FINISH_GAME, GameResult());
    }

    protected virtual SFSObject RoundResult() => new SFSObject()
        .PutInt("extraRoundNumber", ExtraRoundNumber)
        .PutBool("igf", IsFinished)
        .PutArray("rr", Standings());

    SFSObject GameResult()
    {
        var standings = Standings();
        // The standings are sorted, so of several holders the best placed is named.
        var potWinner = standings.Objects.FirstOrDefault(score => score.Bool("hasPot"));
        return new SFSObject()
            .PutArray("scores", standings)
            .PutInt("potWinner", potWinner?.Int("playerId") ?? None);
    }

    /// <summary>The best total first. Equal totals share a place.</summary>
    SFSArray Standings()
    {
        // The sort is stable: equal totals stay in the order of seats.
        var ranked = ScoredPlayers.OrderByDescending(player => player.TotalScore).ToList();
        return ranked.Select(player =>
        {
            // Finds the first player with the same total: 20, 15, 15, 9 give places 1, 2, 2, 4.
            var place = ranked.FindIndex(other => other.TotalScore == player.TotalScore) + 1;
            // Where only the winner can have the pot, a tie for first place leaves it to the lower
            // seat, which is ranked[0].
            return Score(player, place, HasPot(player.PlayerId) && (player == ranked[0] || !Rules.OnlyGameWinnerWinsPot));
        }).ToSFSArray();
    }

    protected virtual SFSObject Score(BatakPlayer player, int place, bool hasPot) => new SFSObject()
        .PutInt("playerId", player.PlayerId)
        .PutInt("place", place)
        .PutBool("hasPot", hasPot)
        .PutInts("roundScores", [.. player.RoundScores])
        .PutInt("totalScore", player.TotalScore)
        .PutBool("isKing", false)
        .PutText("name", "")
        .PutInt("experience", 0)
        .PutInt("coin", 0)
        .PutInt("jackpotBreakRound", player.PotBreakRound)
        .PutInts("bids", [.. player.AllBids])
        .PutInts("takenHandsOnRounds", [.. player.TakenPointOnRounds]);

    protected virtual bool HasPot(int seat) => Player(CreditedSeat(seat)).HasPot;

    public override SFSObject Snapshot(int seat)
    {
        var state = new SFSObject()
            .PutInts("stack", Pile.ToArray())
            .PutInt("currentPlayerId", Moves.Any ? Moves.CurrentPlayerId : 0)
            .PutInt("openHandPlayerId", HandOpener)
            .PutInt("cardDealerPlayerId", PreviousSeat(RoundStarter))
            .PutInt("trumperPlayerId", Trumper)
            .PutInt("trumpSuitId", TrumpSuit)
            .PutInt("currentRound", CurrentRound);
        // Spectators, with seat 0 or below, get no cards. A player gets them through VisibleHand,
        // so what is hidden from it stays hidden.
        if (seat > 0) state.PutInts("ownCards", VisibleHand(Player(seat)));
        // True once a trump was played in a game that forbids leading one before; where it may be
        // led from the start, this stays false.
        return state
            .PutArray("playerGameStates", players.Select(PlayerState).ToSFSArray())
            .PutBool("firstTrump", TrumpPlayable && !CanTrumpBeLed);
    }

    /// <summary>
    /// FinishTurn counts a trick for the credited seat, so the tricks are read there, while the bid
    /// is the player's own.
    /// </summary>
    protected virtual SFSObject PlayerState(BatakPlayer player) => new SFSObject()
        .PutInts("scores", [.. player.RoundScores])
        .PutInt("gift", -1)
        .PutInt("playerId", player.PlayerId)
        .PutInt("stackCardId", Pile.CardOf(player.PlayerId))
        .PutInt("bid", player.Bid)
        .PutInt("wonTurn", Player(CreditedSeat(player.PlayerId)).CurrentPoint)
        .PutBool("hasPot", HasPot(player.PlayerId));
}
