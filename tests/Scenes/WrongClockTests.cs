/*
 * Reads all texts of a scene twice, once with a correct clock and once with one that is daysAhead
 * days off, and expects equal lists. A text reckoned from the computer's own date would differ,
 * with 3650 by about ten years.
 */
namespace Tarvo.Tests.Scenes;

/// <summary>The player's computer has the wrong date, and the server is elsewhere.</summary>
public sealed class WrongClockTests
{
    [Theory]
    [InlineData("NewsFeed-maintenance", -2)]
    [InlineData("NewsFeed-maintenance", 3650)]
    [InlineData("Missions", 3650)]
    [InlineData("Store-offers", 3650)]
    [InlineData("KnockOutMap", 3650)]
    [InlineData("Socilazing", -3650)]
    public void Every_date_and_countdown_is_that_of_the_server(string scene, int daysAhead) => Assert.Equal(Read(scene), Read(scene, daysAhead));

    static List<string> Read(string scene, int daysAhead = 0)
    {
        using var world = Scene.Named(scene).Open(new() { ClockError = TimeSpan.FromDays(daysAhead) });
        return [.. world.Player.Texts];
    }
}
