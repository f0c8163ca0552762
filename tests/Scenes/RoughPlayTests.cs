namespace Tarvo.Tests.Scenes;

/// <summary>Short runs of what the measurements "monkey", "games" and "memory" do at length.</summary>
public class RoughPlayTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(4)] // from the stops of the tour
    public void Random_play_on_a_bad_network_breaks_nothing_and_leaves_a_way_back(int seed)
    {
        using var monkey = new Monkey(seed).Play(actions: 600);
        Assert.True(monkey.Fault.Kind == Monkey.Faults.None, monkey.Fault.Text);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(6)] // with tiles
    [InlineData(15)] // on a slow computer
    public void A_game_on_a_bad_network_is_played_to_its_end(int seed)
    {
        using var game = new RoughGame(seed);
        Assert.Null(game.Play());
    }

    [Fact]
    public void One_client_shows_every_screen_to_one_guest_after_another()
    {
        using var tour = new Tour();
        foreach (var menu in Tour.Stops) tour.Visit(menu);
        Assert.Empty(tour.Player.Errors);
    }
}
