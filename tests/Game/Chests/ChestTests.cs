/*
 * Plays the opening of chests in the client against the server of the test world, from the press
 * to the claimed prize. The tests share the `world` and `Player` of the base class: they set the
 * network's delay or break its link, then chain the player's steps. The delay must be set before
 * the press that it is meant to slow. Some tests end in a step without an assertion, so there only
 * the steps themselves can fail the test.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Shell;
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

        // Single throws when the button is missing or doubled, so this also demands that exactly
        // one is there.
        Assert.False(Player.All<Button>().Single(button => button.Object.Name == "CHEST.OPEN").IsUsable);
        world.Network.Delay = 0;
        Player.SitsThroughClaim();
    }

    [Fact]
    public void A_chest_that_is_about_to_open_cannot_be_paid_for_again()
    {
        Player.InLobby().Has(money: 60).Opens(Menus.LuckyChest);
        world.Network.Delay = 2;
        // The two waits together last 0.6 seconds, less than the delay of 2, so the window is
        // closed and reopened while the purchase is still under way.
        Player.Presses("Price").Waits(0.3).Hits(Key.Escape).Waits(0.3).Opens(Menus.LuckyChest);

        Player.Presses("Price").Presses("COLLECT").SitsThroughClaim();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_chest_that_is_paid_is_not_said_to_have_failed_when_its_answer_is_late_or_lost(bool isLost)
    {
        Player.InLobby().Has(money: 60).Opens(Menus.LuckyChest).PlaceOf("Price");
        // Checks at every frame from here on, because a message that shows only briefly would be
        // missed by one look at the end.
        Player.FrameEnded += (_, _) => Assert.False(Player.Reads("SOMETHING_WENT_WRONG"));
        world.Network.Delay = 8;
        Player.Presses("Price").Waits(14);
        world.Network.Delay = 0;

        if (isLost) Player.DropsAndReconnects().WaitsFor(Menus.MainLobby).Waits(1);
        else Player.Presses("COLLECT").SitsThroughClaim();

        Assert.True(Player.Wealth.Money < 60);
    }

    [Fact]
    public void The_prize_of_the_hidden_chest_waits_for_the_return_when_the_connection_breaks_under_its_lid()
    {
        Player.InLobby().FindsHiddenChest().Waits(0.6).Presses("CHEST.OPEN").Waits(0.3).World.Network.Links[0].Drop();

        Player.WaitsFor(Menus.RewardClaim);

        Assert.False(Player.Sees(Menus.Reconnect));
        Player.SitsThroughClaim();
    }

    [Fact]
    public void A_chest_that_was_refused_after_the_return_waits_for_no_answer()
    {
        Player.InLobby().Opens(Menus.LuckyChest).PlaceOf("Price");
        // Set before the press, so that the purchase never reaches the server. The money is taken
        // away before the return, so a purchase made again then meets an empty purse.
        world.Network.Links[0].LosesRequests = true;
        Player.Presses("Price").World.Network.Links[0].Drop();
        Player.Has(money: 0).WaitsFor(Menus.Reconnect);
        world.Until(() => !Player.Sees(Menus.Reconnect));

        // The long wait gives a forgotten timer for the answer time to run out and show its
        // message.
        Assert.False(Player.Waits(1).Opens(Menus.LuckyChest).Waits(11).Reads("SOMETHING_WENT_WRONG"));
    }

    [Fact]
    public void A_waiting_chest_is_pointed_out_whenever_the_offers_open()
    {
        world.SellsEverything();
        // The second round shows that the hint comes back and is not used up by the first opening.
        for (var times = 0; times < 2; times++)
            Player.InLobby().OpensStore().Presses("STORE.OFFERS").WaitsToRead("HIDDEN_CHEST.STORE.TOOLTIP").EscapesToLobby();
    }
}
