using Tarvo.Engine.UI;
using ServerChests = Tarvo.LocalServer.Economy.Chests;

namespace Tarvo.Tests.Game.Chests;

public sealed class ChestTests : WorldTest
{
    [Fact]
    public void The_next_chest_is_waited_for_as_long_as_the_first()
    {
        world.Server.Get<ServerChests>().Change(numbers => numbers with { Every = TimeSpan.FromSeconds(7) });
        Player.InLobby().FindsHiddenChest().Waits(0.6).Presses("CHEST.OPEN").SitsThroughClaim().PlaceOf("CHEST.OPEN");

        world.Network.Delay = 4;
        Player.Presses("CHEST.OPEN").Waits(7);

        Assert.False(Player.All<Button>().Single(button => button.Object.Name == "CHEST.OPEN").IsUsable);
        world.Network.Delay = 0;
        Player.SitsThroughClaim();
    }

    [Fact]
    public void A_waiting_chest_is_pointed_out_whenever_the_offers_open()
    {
        for (var times = 0; times < 2; times++)
            Player.InLobby().OpensStore().Presses("STORE.OFFERS").WaitsToRead("HIDDEN_CHEST.STORE.TOOLTIP").EscapesToLobby();
    }
}
