using System.Globalization;

namespace Tarvo.Game.Foundation.Utils;

/// <summary>The server tells times as milliseconds since 1970-01-01 UTC. Texts are in the player's language.</summary>
public static class DateUtils
{
    static readonly long first = UtcDateTimeToMillisecond(DateTime.MinValue), last = UtcDateTimeToMillisecond(DateTime.MaxValue);

    /// <summary>What no calendar holds becomes its first or last moment: no screen may fail for it.</summary>
    public static DateTime MillisecondToUtcTime(double ms) => DateTime.UnixEpoch + MillisecondToTimeSpan(ms);

    /// <inheritdoc cref="MillisecondToUtcTime"/>
    public static TimeSpan MillisecondToTimeSpan(double ms) => TimeSpan.FromMilliseconds(Math.Clamp(ms, first, last));

    public static DateTime MillisecondToLocalTime(double ms) => MillisecondToUtcTime(ms).ToLocalTime();

    /// <summary>The date has to be in UTC: its kind is not looked at.</summary>
    public static long UtcDateTimeToMillisecond(DateTime dateTime) => (dateTime - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;

    public static long CurrentUTCTimeToMillisecond => UtcDateTimeToMillisecond(GameEngine.Current.Time.UtcNow);
    public static TimeSpan UTCTimeOffset => TimeZoneInfo.Local.GetUtcOffset(GameEngine.Current.Time.UtcNow);
    public static float MiliSecondsToSeconds(float ms) => ms / 1000;

    /// <summary>"27:05:09": whole hours, those of days included, minutes and seconds.</summary>
    public static string ToStringHHDDMM(TimeSpan span) => $"{(long)span.TotalHours:00}:{span.Minutes:00}:{span.Seconds:00}";

    /// <summary>The time if it is today, else with the day before it.</summary>
    /// <param name="utcNow">By the server's clock: the computer's own may be wrong.</param>
    public static string ToStringDateOrHHMM(long ms, DateTime utcNow)
    {
        var time = MillisecondToLocalTime(ms);
        return time.ToString(IsToday(time, utcNow) ? "HH:mm" : "dd MMMM HH:mm", CultureInfo.CurrentUICulture);
    }

    public static bool IsToday(DateTime dateTime, DateTime utcNow) => IsSameDay(dateTime, utcNow.ToLocalTime());
    public static bool IsSameDay(DateTime a, DateTime b) => a.Date == b.Date;
    public static bool IsSameYear(DateTime a, DateTime b) => a.Year == b.Year;
}
