/*
 * Plays typical scenes against a server that answers pings in order, late or not at all. Nearly
 * all tests run once for each of these kinds and expect the same outcome: nothing is lost, and
 * nothing is paid or delivered twice. The last one is the exception, since there the outcome
 * depends on the pings. A test opens its own world through Open and disposes of it at the end.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Chat.Bubbles;
using Tarvo.Game.MiniGames.SlotMachine;
using Tarvo.Game.Shell;
using Tarvo.Game.Social.Screens;
using Tarvo.LocalServer.Economy;
using static Tarvo.Harness.PlainServer;

namespace Tarvo.Tests.Game.Server;

/// <summary>The game on a server that doesn't know what ours has added to the protocol.</summary>
public sealed class PlainServerTests
{
    public static TheoryData<Pings> Kinds => [Pings.InOrder, Pings.Late, Pings.Never];

    [Theory, MemberData(nameof(Kinds))]
    public void A_round_goes_on_after_a_lost_connection_and_comes_to_its_result(Pings pings)
    {
        using var world = Open(pings);
        var ada = world.Player.InLobby().Presses("BIDDING/Play").WaitsForGame().Plays(cards: 3);
        var hand = ada.CardsOnScreen;

        // The hand is compared with the one noted before the drop, after three cards were played.
        // A new deal or a card put back would change it.
        Assert.Equal(hand, ada.DropsAndReturns().Waits(1).CardsOnScreen);

        ada.HurriesToResult();
    }

    [Theory, MemberData(nameof(Kinds))]
    public void A_chest_and_a_code_bring_their_prizes_once_and_the_next_can_be_asked_for_at_once(Pings pings)
    {
        using var world = Open(pings, start: World.Noon);
        var ada = world.Player.InLobby().Has(money: 900);
        for (var chest = 0; chest < 2; chest++)
        {
            ada.Opens(Menus.LuckyChest).Presses("Price").Presses("LuckyChest/COLLECT").SitsThroughClaim().ClosesAll();
            // One day, 86,400 seconds in frames of 600, makes 144 frames instead of many
            // thousands. After it the second round of the loop can ask for a chest again.
            world.Wait(24 * 3600, frame: 600);
        }

        ada.OpensRewards().Presses("GROUPED_REWARD.REDEEM").Redeems("merhaba").SitsThroughClaim();
        // The same code a second time has to be refused with a message of its own.
        ada.Redeems("merhaba").WaitsToRead("REDEEM_PROMO_CODE_RESULTS.ALREADY_REDEEM");

        Assert.Null(ada.ClosesAll().Waits(1).WrongBalance());
    }

    [Theory, MemberData(nameof(Kinds))]
    public void What_is_asked_for_again_before_the_answer_is_had_once(Pings pings)
    {
        using var world = Open(pings);
        var ada = world.Player.InLobby();
        world.Server.Get<Belongings>().Give(ada.OnServer, Product.Parse("5 IAP_FORTUNE_WHEEL"));
        // The short wait lets the spins just given reach the client, so that the count noted here
        // already includes them.
        var (spins, step) = ada.Waits(0.2).Ask(() => (GameManager.Account!.FortuneWheelIAP, GameManager.Account.OpportunityChain.CurrentStep));
        // With this delay the first answer is still missing when the window is closed, opened
        // again and the button pressed once more.
        world.Network.Delay = 2;

        ada.Presses("SpecialWheel").Presses("Spin").Presses("Close").Presses("SpecialWheel").Presses("Spin").WaitsToRead("WHEEL.YOU_WON");
        ada.ClosesAll().Opens(Menus.OpportunityChain).Presses("PRICE.FREE").Hits(Key.Escape);
        ada.Opens(Menus.OpportunityChain).Presses("PRICE.FREE").Waits(9);

        // Two presses on each offer cost one spin and bring one step: 5 spins become 4, not 3.
        Assert.Equal((spins - 1, step + 1),
            ada.Ask(() => (GameManager.Account!.FortuneWheelIAP, GameManager.Account.OpportunityChain.CurrentStep)));
    }

    [Theory, MemberData(nameof(Kinds))]
    public void Each_video_pays_for_one_free_spin(Pings pings)
    {
        using var world = Open(pings);
        var ada = world.Player.OpensMiniGame(MiniGameTypes.SLOT_MACHINE);

        ada.PlaysFreeCycles(1, () =>
        {
            var reels = ada.The<SlotMachineManager>();
            // Waiting for the start comes first. Without it the second condition would hold at
            // once, before the reels have begun to turn.
            ada.WaitsUntil(() => reels.IsRunning).WaitsUntil(() => !reels.IsRunning);
        });
    }

    [Theory, MemberData(nameof(Kinds))]
    public void A_letter_arrives_once_however_often_the_connection_breaks(Pings pings)
    {
        using var world = Open(pings, players: 2);
        var (bora, ada) = (world.Players[0].InLobby(), world.Players[1].InLobby());
        ada.Befriends(bora).LooksAt(bora.OnServer, MiniProfile.TABS.MESSAGE).Writes("Selam!");

        // Ada wrote the letter, so it is her client that might send it again after each of the
        // three reconnections. A copy would show up as a second MessageItem at Bora's.
        for (var i = 0; i < 3; i++) ada.DropsAndReconnects().WaitsFor(Menus.MainLobby).Waits(1);

        Assert.Equal("Selam!", Assert.Single(bora.LooksAt(ada.OnServer, MiniProfile.TABS.MESSAGE).Waits(1).All<MessageItem>()).MessageText);
    }

    [Theory]
    [InlineData(Pings.InOrder, true)]
    [InlineData(Pings.Late, true)]
    [InlineData(Pings.Never, false)]
    public void Silence_ends_the_connection_only_where_pings_are_answered(Pings pings, bool isLost)
    {
        using var world = Open(pings);
        var ada = world.Player.InLobby().Waits(5);

        // The link stays up while the server says nothing, so there is no drop that the client
        // could notice directly.
        world.IsServerHanging = true;
        ada.Waits(60);

        // After 60 seconds of silence the connection counts as lost with Pings.InOrder and
        // Pings.Late, but not with Pings.Never.
        Assert.Equal(isLost, ada.Story.Contains("lost"));
    }
}
