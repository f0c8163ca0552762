using Tarvo.Protocol;
using Tarvo.Rules.Tiles;

namespace Tarvo.Rules.Okey;

// What the table tells of itself, and how a round ends.
partial class OkeyTable
{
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
        var states = new SFSArray();
        foreach (var player in seats)
        {
            states.AddObject(new SFSObject()
                .PutInt("playerId", player.PlayerId)
                .PutInts("scores", [.. player.RoundScores])
                .PutInts("stack", [.. player.Discards])
                .PutBool("isGoingPair", player.IsGoingPair)
                .PutInt("openHandScore", player.OpenHandScore));
        }
        return state.PutArray("playerGameStates", states);
    }

    SFSObject WithMiddle(SFSObject message) => message
        .PutInt("middleCardId", indicator)
        .PutInt("deckSize", stack.Count)
        .PutInts("specialCardId", [OkeyId, OkeyId + Tile.FacesInPack]);

    /// <summary>What the game asks of an opening, where it knows one.</summary>
    protected virtual SFSObject WithBorders(SFSObject message) => message;

    protected void FinishRound(OkeySeat? winner, int lastTile, IReadOnlyList<int[]> winnerGroups)
    {
        foreach (var seat in seats) seat.RoundScores.Add(ScoreRound(seat, winner, lastTile, winnerGroups));
        seatToMove = 0;
        HasDrawn = false;
        var totals = seats.Select(seat => seat.TotalScore).ToArray();
        EndRound(totals, HighestWins ? totals.Max() : totals.Min());

        Tell("finishround", new SFSObject()
            .PutBool("igf", IsFinished)
            .PutArray("rr", Scores(seat => seat.RoundScores[^1]))
            .PutInt("lc", lastTile));
        if (!IsFinished) return;
        Tell("finishgame", new SFSObject()
            .PutInt("potWinner", None)
            .PutArray("scores", Scores(seat => seat.TotalScore))
            .PutInt("lc", lastTile));

        SFSArray Scores(Func<OkeySeat, int> score)
        {
            var lines = new SFSArray();
            foreach (var seat in seats)
            {
                var better = seats.Count(other => HighestWins ? score(other) > score(seat) : score(other) < score(seat));
                lines.AddObject(new SFSObject()
                    .PutInt("playerId", seat.PlayerId)
                    .PutInt("place", better + 1)
                    .PutInts("roundScores", [.. seat.RoundScores])
                    .PutArray("hand", Groups(seat == winner ? winnerGroups : seat.Rack.Count == 0 ? [] : [[.. seat.Rack]])));
            }
            return lines;
        }
    }

    protected static SFSArray Groups(IEnumerable<int[]> groups)
    {
        var array = new SFSArray();
        foreach (var group in groups) array.AddInts([.. group]);
        return array;
    }
}
