using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Batak;

// What a round and the game have brought stands on the seats, in the place of the bids.
partial class BatakGame
{
    /// <summary>Seconds; they are over before the next cards are dealt.</summary>
    const double RoundScoreTime = Pauses.BetweenRounds - 0.2;

    static readonly Color GoodColor = Color.Hex("#0C8F58"), BadColor = Palette.RedSuit;

    protected override void OnFinishRound(BaseOfFinishRoundViewModel e)
    {
        // The end of the round clears the seats.
        var mySide = GetWinnersByPlayerId(Config.MyPlayerId);
        var bidders = Players.Where(seat => seat.TrumperStatus).SelectMany(seat => GetWinnersByPlayerId(seat.PlayerId)).ToList();
        var tricks = mySide.Find(seat => seat.IsItMe) is { } me ? T("BATAK.ROUND.TRICKS", me.WinTurnCount, me.TargetBidCount) : default;
        base.OnFinishRound(e);
        if (e.IsGameFinish) return;
        if (PointsOf(mySide) is { } mine && !GameMode.HasRoundResult())
        {
            var isBidder = !CanPass || mySide.Exists(bidders.Contains);
            elements.RoundVerdict.Show(T(VerdictOn(mine, isBidder, PointsOf(bidders) < 0)), mine, tricks, RoundScoreTime);
        }
        foreach (var score in e.Scores)
        {
            var points = score.CurrentRoundScore.Score;
            ShowScore(score.PlayerId, $"{points:+0;−0;0}", points < 0 ? BadColor : GoodColor);
        }
        bidProfileRoutine = GameRoutines.StartAfter(Wait.Seconds(RoundScoreTime), ClearScores);

        int? PointsOf(List<PlayerActor> side) =>
            Array.Find(e.Scores, score => side.Exists(seat => seat.PlayerId == score.PlayerId))?.CurrentRoundScore.Score;
    }

    protected override void OnFinishGame(BaseOfFinishGameViewModel e)
    {
        base.OnFinishGame(e);
        bidProfileRoutine?.Stop();
        var winners = GetWinnersByPlayerId(e.WinnerScore?.PlayerId ?? -1);
        foreach (var score in e.Scores)
        {
            var total = score.TotalScore.Score;
            var hasWon = winners.Exists(winner => winner.PlayerId == score.PlayerId);
            ShowScore(score.PlayerId, Counter.Text(total), hasWon ? GoodColor : total < 0 ? BadColor : null);
        }
    }

    /// <summary>What the player is told about the own round.</summary>
    /// <param name="isBidder">Whether the player's side had promised the tricks.</param>
    protected virtual string VerdictOn(int points, bool isBidder, bool isBidLost) => (isBidder, points < 0) switch
    {
        (true, true) => "BATAK.ROUND.FAILED",
        (true, false) => "BATAK.ROUND.MADE",
        (false, true) => "BATAK.ROUND.TOO_FEW",
        _ => isBidLost ? "BATAK.ROUND.DEFENDED" : "BATAK.ROUND.SCORE",
    };

    void ShowScore(int playerId, Words text, Color? color) =>
        GetWinnersByPlayerId(playerId).ForEach(seat => seat.UpdateBidOnProfile(text, color));

    void ClearScores()
    {
        bidProfileRoutine?.Stop();
        foreach (var player in Players) player.ClearBids();
    }
}
