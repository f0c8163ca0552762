using Tarvo.Game.Lobby;
using Tarvo.Game.Shell;

namespace Tarvo.Tests.Game.Social;

/// <summary>The computer players who come up to somebody.</summary>
public sealed class CompanyTests() : WorldTest(new(start: World.Noon))
{
    [Theory]
    [InlineData(Menus.MainLobby)]
    [InlineData(Menus.Leaderboard)]
    [InlineData(Menus.TeamMenu)]
    [InlineData(Menus.TeamEvents)]
    [InlineData(Menus.FootballBets)]
    public void Nobody_calls_through_the_night_who_has_put_the_game_away(Menus screen)
    {
        var calls = 0;
        Player.InLobby().Do(() =>
        {
            LobbyChannels.OnReceiveChallenge.AddListener(_ => calls++);
            InGameNotification.Instance.OnSlide += toast => calls += toast == null ? 0 : 1;
        });
        if (screen != Menus.MainLobby) Player.Opens(screen);
        world.Wait(3600, frame: 0.25);
        Assert.NotEqual(0, calls);

        calls = 0;
        world.Network.Links[0].Drop();
        world.Wait(13 * 3600, frame: 0.25); // past midnight
        Assert.Equal(0, calls);

        Player.EscapesToLobby().Presses("Friends");
        world.Until(() => calls > 0, most: 3600, frame: 0.25);
    }
}
