/*
 * Draws one day of the loyalty calendar as past, today or still to come, by comparing its index
 * with LoyaltyIndex. The choice is made once in Build and nothing here listens for changes, so the
 * menu makes new items when it shows the calendar.
 */
namespace Tarvo.Game.Rewards.Screens;

/// <summary>A day of the calendar: ticked when it is past, framed when it is today.</summary>
sealed class LoyaltyDayItem(int index, DailyRewardViewModel daily) : View
{
    /// <summary>
    /// The menu derives the width of its window and the scroll distance from this too.
    /// </summary>
    public const float Width = 196;

    /// <summary>The last day goes on for ever: "7+".</summary>
    public static string NumberOf(int index, DailyRewardViewModel daily) =>
        $"{index + 1}{(index == daily.LoyaltyRewards.Count - 1 ? "+" : "")}";

    protected override Part[] Build()
    {
        var isToday = index == daily.LoyaltyIndex;
        // NumberOf turns the zero-based index into a day, so index 2 reads as 3.
        var day = Title(isToday ? T("LOYALTY_BONUS.TODAY") : T("LOYALTY_BONUS.DAY", NumberOf(index, daily)), 28,
            isToday ? Palette.Gold : Palette.SecondText, TextAlign.Center).AtHead(0, 36, Width - 20);
        // A past day shows a tick in place of its chips and amount.
        if (index < daily.LoyaltyIndex)
            return [Panel(Plates.Row).Fill(), day, Icon(Icons.CheckCircle, Palette.Gain).AtCenter(0, 16, 104, 104)];
        return
        [
            Panel(isToday ? Plates.BestRow : Plates.Tile.Top).Fill(),
            isToday ? Panel(Splendor.Rays).AtCenter(0, 0, Width, Width) : null,
            day,
            Panel(Treasures.ChipHeap(index)).AtCenter(0, 0, 140, 140),
            Title(daily.LoyaltyRewards[index].ValueText(), 32, isToday ? Palette.Gold : Palette.Text, TextAlign.Center)
                .AtFoot(0, 36, Width - 20),
        ];
    }
}
