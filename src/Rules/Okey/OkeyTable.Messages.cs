/*
 * Builds what clients are told of the table's state and closes a round. Snapshot gives a seat its
 * own rack but only the public side of the others, while AvailableMoves lists what the seat in
 * turn may do. FinishRound books the scores, lets CountOkeyFinish award the pot, ends the round
 * through EndRound and then sends the results. The pot holder is shared state: it outlasts a round
 * and appears in snapshots and results alike.
 */
using Tarvo.Protocol;
using Tarvo.Rules.Tiles;

namespace Tarvo.Rules.Okey;

// What the table tells of itself, and how a round ends.
partial class OkeyTable
{
    OkeySeat? potWinner;

    /// <summary>The pot is for those who stay: neither the player who leaves nor the computer on that seat can have it.</summary>
    public override void OnPlayerLeft(int seat)
    {
        // Only this seat's own pot is dropped. HasLeft then keeps CountOkeyFinish from giving it
        // to the computer that plays on.
        if (potWinner?.PlayerId == seat) potWinner = null;
        seats[seat - 1].HasLeft = true;
    }

    public override SFSObject AvailableMoves() => new SFSObject()
        .PutInt("currentPlayerId", SeatToMove)
        .PutBool("canPlayCard", HasDrawn)
        .PutBool("canTakeCard", !HasDrawn)
        .PutBool("canShowIndicator", false)
        .PutBool("canTakeCardFromPlayer", CanTakeFromPlayer)
        .PutBool("canCollectCards", false)
        .PutBool("canGiveBackCard", false)
        .PutBool("canOpenHand", false)
        .PutBool("canAddCard", false);

    public override SFSObject Snapshot(int seat)
    {
        var state = WithBorders(WithMiddle(new SFSObject()
            .PutInt("currentPlayerId", SeatToMove)
            .PutInt("cardDealerPlayerId", PreviousSeat(RoundStarter))));
        if (seat > 0) state.PutInts("ownCards", [.. Seat(seat).Rack]);
        // The drawn tile goes only to the seat in turn; LastDrawn is null for the starter, who
        // begins with the extra tile.
        if (seat == SeatToMove && HasDrawn && LastDrawn is { } tile) state.PutInt("drawnCardId", tile);
        return state.PutArray("playerGameStates", seats.Select(player => new SFSObject()
            .PutInt("playerId", player.PlayerId)
            .PutInts("scores", [.. player.RoundScores])
            .PutInts("stack", [.. player.Discards])
            .PutBool("hasPot", player == potWinner)
            .PutBool("isGoingPair", player.IsGoingPair)
            .PutInt("openHandScore", player.OpenHandScore)
            .PutInt("penalty", player.Penalty)).ToSFSArray());
    }

    SFSObject WithMiddle(SFSObject message) => message
        .PutInt("middleCardId", indicator)
        .PutInt("deckSize", stack.Count)
        .PutInts("specialCardId", [OkeyId, OkeyId + Tile.FacesInPack]);

    /// <summary>What the game asks of an opening, where it knows one.</summary>
    protected virtual SFSObject WithBorders(SFSObject message) => message;

    protected void FinishRound(OkeySeat? winner, int lastTile, IReadOnlyList<int[]> winnerGroups)
    {
        // Scores come first, since the totals below and RoundScores[^1] in the messages read them.
        foreach (var seat in seats) seat.RoundScores.Add(ScoreRound(seat, winner, lastTile, winnerGroups));
        if (winner != null && Tile.IsOkey(lastTile, OkeyId)) CountOkeyFinish(winner);
        // No seat is in turn now, so Current would fail with an index of -1 until BeginRound names
        // a starter.
        seatToMove = 0;
        HasDrawn = false;
        var totals = seats.Select(seat => seat.TotalScore).ToArray();
        EndRound(totals, HighestWins ? totals.Max() : totals.Min());

        Tell(FINISH_ROUND, new SFSObject()
            .PutBool("igf", IsFinished)
            .PutArray("rr", Scores(seat => seat.RoundScores[^1]))
            .PutInt("lc", lastTile));
        if (!IsFinished) return;
        Tell(FINISH_GAME, new SFSObject()
            .PutInt("potWinner", potWinner?.PlayerId ?? None)
            .PutArray("scores", Scores(seat => seat.TotalScore))
            .PutInt("lc", lastTile));

        SFSArray Scores(Func<OkeySeat, int> score) => seats.Select(seat => new SFSObject()
            .PutInt("playerId", seat.PlayerId)
            .PutInt("place", 1 + seats.Count(other => Standing(other, score).CompareTo(Standing(seat, score)) > 0))
            .PutBool("hasPot", seat == potWinner)
            .PutInts("roundScores", [.. seat.RoundScores])
            .PutArray("hand", (seat == winner ? winnerGroups : Arranged(seat)).ToSFSArray())).ToSFSArray();
    }

    /// <summary>The total decides between seats that did equally well in a round.</summary>
    (int Score, int Total) Standing(OkeySeat seat, Func<OkeySeat, int> score)
    {
        // The sign makes the larger tuple the better one in both kinds of game. With the highest
        // winning, round scores 0, -2, -2, -2 and totals -4, -2, -6, -6 give places 1, 2, 3, 3.
        var sign = HighestWins ? 1 : -1;
        return (sign * score(seat), sign * seat.TotalScore);
    }

    // The winner of a game need not be the winner of its last round, and its rack is shown too.
    IEnumerable<int[]> Arranged(OkeySeat seat) =>
        Sorting.getBestNode([.. seat.Rack], seat.IsGoingPair, OkeyId).hand.Where(group => group.Length > 0);

    void CountOkeyFinish(OkeySeat winner)
    {
        winner.OkeyFinishes++;
        // Finishes count across rounds, and the first seat to reach PotTrickCount keeps the pot.
        // If its holder leaves, another seat gets it only with its next okey finish, even when its
        // count is already high enough.
        if (winner.OkeyFinishes < Rules.PotTrickCount || winner.HasLeft || potWinner != null) return;
        potWinner = winner;
        Tell(Batak.BatakMessages.MovePot(winner.PlayerId));
    }
}
