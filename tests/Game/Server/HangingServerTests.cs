/*
 * Lets the server fall silent without closing the connection, and checks both sides of noticing
 * it. A player who wants to leave a room must be offered a reconnect and reach the lobby once the
 * server goes on. A client that itself stood still must not blame the server for the silence.
 */
using Tarvo.Game.Shell;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Server;

/// <summary>The server hangs, and its computer still answers for it: the connection stands, and nothing comes.</summary>
public sealed class HangingServerTests : WorldTest
{
    /// <summary>
    /// The table's way ends at the question whether to leave, so its next press is Ok and not Back.
    /// </summary>
    static readonly Dictionary<Menus, Action<TestPlayer>> rooms = new()
    {
        [Menus.GameTable] = ada => ada.JoinsTable(GAME_TYPES.BIDDING).AsksToLeave(),
        [Menus.HorseRace] = ada => ada.GoesToTheRaces(),
        [Menus.PlinkoOnline] = ada => ada.JoinsPlinkoRoom(),
    };

    public static TheoryData<Menus> Rooms => [.. rooms.Keys];

    [Theory, MemberData(nameof(Rooms))]
    public void The_player_gets_out_of_a_room_and_back_in_when_the_server_goes_on(Menus room)
    {
        rooms[room](Player);

        world.IsServerHanging = true;
        Player.Presses(room == Menus.GameTable ? "InfoBox/Ok" : "Back").WaitsFor(Menus.Reconnect);
        world.IsServerHanging = false;

        Assert.True(Player.FindsLobby());
    }

    [Fact]
    public void On_a_computer_that_was_busy_for_a_minute_the_client_does_not_take_the_server_for_dead()
    {
        Player.InLobby().Waits(1);

        world.IsServerHanging = true;
        Player.StandsStill(60);
        world.IsServerHanging = false;
        // Gives the client time to run again and judge the long silence wrongly, if it would.
        Player.Waits(5);

        Assert.DoesNotContain("lost", Player.Story);
    }
}
