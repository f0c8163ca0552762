using System.Globalization;
using System.Text.RegularExpressions;
using Tarvo.Game.Shell;

namespace Tarvo.Tests.Game.Foundation;

public sealed class NumbersAndDatesTests() : WorldTest(new World(client: new("turkish")))
{
    [Fact]
    public void A_Turkish_player_reads_the_multipliers_of_the_slots_and_of_the_chips_in_them_alike()
    {
        Player.OpensPlinko().DropsChips(3).Waits(15);

        Assert.Contains("2,5x", Player.Texts);
        Assert.DoesNotContain(Player.Texts, text => Regex.IsMatch(text, @"\.\dx"));
    }

    [Fact]
    public void The_date_of_a_ranking_can_only_be_read_in_one_way()
    {
        Player.InLobby();
        var yesterday = world.Server.Clock.LocalNow.AddDays(-1).ToString("d MMMM yyyy", CultureInfo.GetCultureInfo("tr-TR"));

        Player.Opens(Menus.MiniGamesLeaderboard, LEADERBOARD_TYPES.FOOTBALL_BETS_YESTERDAY).WaitsToRead(yesterday);
    }
}
