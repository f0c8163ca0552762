using Tarvo.Game.Tables.Messages;

namespace Tarvo.Game.Tables.Batak;

// What a round and the game have brought stands on the seats, in the place of the bids.
partial class BatakGame
{
    /// <summary>Seconds; at an online table they are over before the next cards are dealt.</summary>
    const double RoundScoreTime = 2.3;

    static readonly Color WinnerColor = Color.Hex("#0C8F58"), LoserColor = Palette.RedSuit;

    protected override void OnFinishRound(BaseOfFinishRoundViewModel e)
    {
        // The end of the round clears the seats.
        var mySide = GetWinnersByPlayerId(Config.MyPlayerId);
        var isBidder = !CanPass || mySide.Exists(seat => seat.TrumperStatus);
        var tricks = mySide.Find(seat => seat.IsItMe) is { } me ? T("BATAK.ROUND.TRICKS", me.WinTurnCount, me.TargetBidCount) : default;
        base.OnFinishRound(e);
        if (e.IsGameFinish) return;
        var mine = Array.Find(e.Scores, score => mySide.Exists(seat => seat.PlayerId == score.PlayerId));
        if (mine != null && !GameMode.HasRoundResult())
        {
            var points = mine.CurrentRoundScore.Score;
            elements.RoundVerdict.Show(T(VerdictOn(points, isBidder)), points, tricks, RoundScoreTime);
        }
        foreach (var score in e.Scores)
        {
            var points = score.CurrentRoundScore.Score;
            ShowScore(score.PlayerId, $"{points:+0;−0;0}", isGood: points >= 0);
        }
        bidProfileRoutine = GameRoutines.StartAfter(Wait.Seconds(RoundScoreTime), ClearScores);
    }

    protected override void OnFinishGame(BaseOfFinishGameViewModel e)
    {
        base.OnFinishGame(e);
        bidProfileRoutine?.Stop();
        var winners = GetWinnersByPlayerId(e.WinnerScore?.PlayerId ?? -1);
        foreach (var score in e.Scores)
            ShowScore(score.PlayerId, Counter.Text(score.TotalScore.Score), isGood: winners.Exists(winner => winner.PlayerId == score.PlayerId));
    }

    /// <summary>What the player is told about the own round.</summary>
    protected virtual string VerdictOn(int points, bool isBidder) =>
        points < 0 ? "BATAK.ROUND.FAILED" : isBidder ? "BATAK.ROUND.MADE" : "BATAK.ROUND.SCORE";

    void ShowScore(int playerId, Words text, bool isGood) =>
        GetWinnersByPlayerId(playerId).ForEach(seat => seat.UpdateBidOnProfile(text, isGood ? WinnerColor : LoserColor));

    void ClearScores()
    {
        bidProfileRoutine?.Stop();
        foreach (var player in Players) player.ClearBids();
    }
}
