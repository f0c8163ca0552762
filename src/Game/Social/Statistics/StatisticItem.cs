/*
 * Holds the logic of one statistics card, whose field is fixed at construction. UpdateField is the
 * entry: it sets the emblem, shows one or two values and sets the comparison status. Score turns a
 * profile into a number where higher is better, which serves both the status and the bars, while
 * TextOf makes the text that is read. Build must have run first, as UpdateField uses the views
 * created there.
 */
namespace Tarvo.Game.Social.Statistics;

/// <summary>One card of the statistics: the player's value, whether it is the better one, and the other player's.</summary>
public sealed partial class StatisticItem(StatisticItem.FIELDS statistic) : View
{
    /// <summary>
    /// The numbers are indexes into the cards of StatisticsMenu, and the names are part of the
    /// caption keys, so neither changes alone.
    /// </summary>
    public enum FIELDS
    {
        GAMES_PLAYED, GAMES_WON, WIN_RATE, TOTAL_JACKPOT, TODAYS_RANK, BIGGEST_AMOUNT,
        FAVORITE_GAME, DAILY_CHIP_BALANCE, LAST_GAMES, TEAM, CUP,
    }

    /// <summary>How the player's own value stands: BIGGER is better, also for a rank.</summary>
    public enum COMPARE_STATUS { NONE, BIGGER, LOWER, EQUALS }

    public FIELDS Field => statistic;
    /// <summary>
    /// Read back from the updater, which holds the status; there is no second copy to keep in step.
    /// </summary>
    public COMPARE_STATUS Comparison => (COMPARE_STATUS)compareUpdater.State;

    public void UpdateField(SetUserProfileViewModel my, SetUserProfileViewModel other)
    {
        emblem.Sprite = EmblemOf(my);
        if (other.IsItMe) ShowAlone(my);
        else ShowBoth(my, other);
        compareUpdater.SetState(other.IsItMe ? COMPARE_STATUS.NONE : Compare(Score(my), Score(other)));
    }

    /// <summary>
    /// Comparisons with null are false, so a missing score ends in NONE. Two nulls would be equal,
    /// hence the extra check. Rank 3 against 8 compares -3 with -8 and gives BIGGER.
    /// </summary>
    static COMPARE_STATUS Compare(long? own, long? other) =>
        own > other ? COMPARE_STATUS.BIGGER :
        own < other ? COMPARE_STATUS.LOWER :
        own != null && own == other ? COMPARE_STATUS.EQUALS : COMPARE_STATUS.NONE;

    /// <summary>The higher, the better; none for what can't be compared.</summary>
    long? Score(SetUserProfileViewModel profile) => statistic switch
    {
        FIELDS.GAMES_PLAYED => profile.GamesPlayed,
        FIELDS.GAMES_WON => profile.GamesWon,
        FIELDS.WIN_RATE => profile.WinRatePercentage,
        FIELDS.TOTAL_JACKPOT => profile.TotalJackpot,
        FIELDS.TODAYS_RANK => -profile.TodayLeadeboardRank,
        FIELDS.BIGGEST_AMOUNT => profile.BiggestAmount,
        FIELDS.DAILY_CHIP_BALANCE => profile.DailyCoin,
        FIELDS.LAST_GAMES => profile.LastGames.Count(isWon => isWon),
        FIELDS.CUP => profile.CollectedCup,
        _ => null,
    };

    /// <summary>
    /// The guarded cases come first; when a guard fails, the field falls through to NOT_AVAILABLE.
    /// The rank is taken from the profile, since Score has it negated.
    /// </summary>
    Words TextOf(SetUserProfileViewModel profile) => statistic switch
    {
        FIELDS.WIN_RATE => T("PLAIN.PERCENT", profile.WinRatePercentage),
        FIELDS.BIGGEST_AMOUNT or FIELDS.DAILY_CHIP_BALANCE => StringUtils.ToDotNumber(Score(profile)!.Value),
        FIELDS.FAVORITE_GAME when profile.GamesPlayed > 0 => T(profile.FavoriteGame),
        FIELDS.TODAYS_RANK when profile.TodayLeadeboardRank is { } rank => $"{rank}",
        FIELDS.TEAM when profile.TeamName != "" => profile.TeamName,
        FIELDS.CUP when profile.CollectedCup > 0 => $"{profile.CollectedCup}",
        FIELDS.FAVORITE_GAME or FIELDS.TODAYS_RANK or FIELDS.LAST_GAMES or FIELDS.TEAM or FIELDS.CUP => T("NOT_AVAILABLE"),
        _ => $"{Score(profile)}",
    };
}
