using System.Globalization;

namespace Tarvo.LocalServer.Lobby;

/// <summary>Names the seasonal theme, in the same weeks of every year.</summary>
sealed class Themes : Feature<ThemeNumbers>
{
    protected override void Check() => Demand(
        Numbers.Seasons.All(season => DateOnly.TryParse($"2001-{season.Month}-{season.Day}", CultureInfo.InvariantCulture, out _)),
        "seasons", "has a day that doesn't come every year");

    protected internal override void AddSettings(Player player, SFSObject settings)
    {
        var year = Clock.LocalNow.Year;
        var running =
            from season in Numbers.Seasons
            from first in (DateOnly[])[new(year, season.Month, season.Day), new(year - 1, season.Month, season.Day)]
            let start = Clock.StartOf(first)
            let end = start + season.Length.Ms()
            where start <= Clock.EpochMs && Clock.EpochMs < end
            select new SFSObject().PutText("appBundle", season.Bundle).PutLong("endDate", end);
        if (running.FirstOrDefault() is { } theme) settings.PutObject("clientTheme", theme);
    }
}

sealed record ThemeNumbers(Season[] Seasons);

/// <param name="Bundle">The name of a theme that comes with the client.</param>
sealed record Season(string Bundle, int Month, int Day, TimeSpan Length);
