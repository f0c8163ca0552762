using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Batak;
using Tarvo.Game.Tables.Messages.Okey;
using Tarvo.Game.Tables.Okey;
using Tarvo.Game.Tables.Seats;
using Tarvo.Rules.Tiles;

namespace Tarvo.Game.Tables.Screens;

/// <summary>A side's row in a result. The rows appear from the last to the first, and their numbers count up then.</summary>
/// <param name="place">The row's position, from 1.</param>
sealed partial class GameResultListItem(ResultSheet sheet, PlayerScore score, int place) : View
{
    readonly List<PlayerActor> side = sheet.Game.GetWinnersByPlayerId(score.PlayerId);
    readonly List<(Counter Counter, long Value)> numbers = [];
    AnimatedJackpotController? jackpot;

    double Delay => Motion.NextRow * (sheet.Scores.Length - place + 1);
    RoundScore Round => score.CurrentRoundScore;

    /// <summary>The columns to the right of the names, for this game and this kind of result.</summary>
    public static List<ResultColumn> Columns(ResultSheet sheet)
    {
        var isSpades = sheet.Game.GameMode == GAME_TYPES.SPADES;
        var hasTricks = sheet.Game.MainGameType == MAIN_GAME_TYPES.BATAK && !isSpades;
        var hasVerdicts = Array.Exists(sheet.Scores, score => score.KnockoutResult != KNOCKOUT_RESULT.EMPTY);
        (bool IsShown, ResultColumn Column)[] all =
        [
            (sheet.PotShare > 0, new("", 170, row => row.Pot())),
            (sheet.EventCupReward > 0, new("", 80, row => row.Cups())),
            (sheet.RoomReward > 0, new("", 180, row => row.Reward())),
            (hasVerdicts, new("", 230, row => row.Verdict())),
            (BidsOf(sheet) != null, new(T("RESULT.MADE_BID"), 150, row => row.SideBid())),
            (isSpades, new(T("RESULT.BAGS"), 80, row => row.Number(row.Round.SpadesBags, 32))),
            (isSpades, new(T("RESULT.BONUS"), 100, row => row.Gain(row.Round.SpadesBonus))),
            (sheet.IsMultiRound, new(T("RESULT.LAST_ROUND"), hasTricks ? 210 : 110, row => row.LastRound())),
            (true, new(T("RESULT.TOTAL"), 110, row => row.Total())),
        ];
        return [.. all.Where(entry => entry.IsShown).Select(entry => entry.Column)];
    }

    protected override void OnStart()
    {
        // The others' pots go first, the winner's is decided last.
        jackpot?.SetForGameResult(score.HasPot, 1 + 0.16f * (place == 1 ? sheet.Scores.Length : place - 1));
        this.StartAfter(Wait.RealSeconds(Delay), Count);
    }

    static SpadesPlayerScore[]? BidsOf(ResultSheet sheet) => (sheet.Result as Messages.Batak.FinishRoundViewModel)?.SpadesMadeBid;

    SpadesPlayerScore? BidOf(PlayerActor seat) => BidsOf(sheet)?.FirstOrDefault(bid => bid.PlayerId == seat.PlayerId);

    /// <summary>How the last bid of Batak went, as the seats have shown it; none in other games.</summary>
    string? LastTricks => sheet.Game.GameMode != GAME_TYPES.SPADES && score is BatakPlayerScore { Taken: [.., var taken], Bids: [.., var bid] }
        ? $"{taken} / {bid}"
        : null;

    /// <summary>What an Okey 101 player was left with; none at other tables.</summary>
    int[]? TilesLeft => sheet.Game.GameMode == GAME_TYPES.OKEY_101 && score is OkeyPlayerScore okey
        ? Tile.OrderBySuitAscending(okey.OkeyHand.SelectMany(group => group), ((OkeyGame)sheet.Game).SpecialId)
        : null;

    void Count()
    {
        foreach (var (counter, value) in numbers) counter.Value = value;
    }
}

/// <param name="Cell">What a row shows there; none leaves it empty.</param>
sealed record ResultColumn(Words Heading, float Width, Func<GameResultListItem, Component?> Cell);
