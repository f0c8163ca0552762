namespace Tarvo.Game.Social.Rows;

public static class TimeAgo
{
    /// <summary>After this the texts of an open list are written again.</summary>
    public static readonly Wait Moment = Wait.Seconds(10);

    /// <summary>How long ago something was by the server's clock, in the largest unit that fits.</summary>
    public static Words Of(DateTime utc) => Of(GameManager.UtcNow - utc);

    public static Words Of(TimeSpan span) => span switch
    {
        { TotalSeconds: < 60 } => T("SECONDS_AGO", (int)Math.Max(0, span.TotalSeconds)),
        { TotalMinutes: < 60 } => T("MINUTES_AGO", span.Minutes),
        { TotalHours: < 24 } => T("HOURS_AGO", span.Hours),
        { Days: < 30 } => T("DAYS_AGO", span.Days),
        { Days: < 365 } => T("MONTHS_AGO", span.Days / 30),
        _ => T("YEARS_AGO", span.Days / 365),
    };
}
