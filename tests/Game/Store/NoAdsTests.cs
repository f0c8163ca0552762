/*
 * Checks that the feature that removes ads is sold only where breaks between games exist, and that
 * it holds them off for as long as it was bought. WithBreaks starts a world whose configuration
 * has such breaks, and MeetsBreakInLobby idles long enough for one to be due and tells whether it
 * came.
 */
using Tarvo.Game.Platform;
using Tarvo.Game.Store;

namespace Tarvo.Tests.Game.Store;

public sealed class NoAdsTests
{
    const string Row = "STORE.FEATURES.REMOVE_ADS";

    /// <summary>Client and server with the shipped configuration, but for the breaks between games.</summary>
    static World WithBreaks(TempFolder folder)
    {
        // The file has to be there before the world is made with this folder.
        File.WriteAllText(folder.File("RemoteConfig.json"), PlatformSteps.ConfigWithBreaks);
        return new(options: new() { AssetsFolder = folder.File("") }, client: new() { Prepare = PlatformSteps.UseBreaks });
    }

    /// <summary>Outwaits the least time between two breaks behind another screen.</summary>
    static bool MeetsBreakInLobby(TestPlayer player) => player.InLobby().Waits(1).OpensStore().Idles(TimeSpan.FromMinutes(4))
        .Presses("Close").Waits(1.5).Ask(() => AdMedian.IsAnyFullScreenAdOn);

    [Fact]
    public void Without_breaks_it_is_neither_offered_nor_sold()
    {
        using var world = new World();
        var ada = world.Player.InLobby().OpensStore().Presses("STORE.FEATURES").WaitsToRead("STORE.FEATURES.WHO_VIEW");
        Assert.False(ada.Reads(Row));

        // Sends the request past the screen, which has no row for it, so the server itself has to
        // refuse.
        ada.Do(new ProductExchangeRequest(PRODUCT_TYPES.REMOVE_ADS, 0).Send).WaitsForToast("PRODUCT_EXCHANGE.RESPONSE.FAIL");
        Assert.Equal(500, ada.Wealth.Money);
    }

    [Fact]
    public void With_breaks_it_keeps_them_away_until_its_time_is_over()
    {
        using var folder = new TempFolder();
        using var world = WithBreaks(folder);
        world.OffersPopups(AUTO_LB.INTERSTITIAL_AD);
        var ada = world.Player;
        Assert.True(MeetsBreakInLobby(ada));

        ada.SitsThroughVideo().OpensStore().Presses("STORE.FEATURES").Presses(Row).Presses("REMOVE_ADS/Duration0").Presses("Close");
        Assert.Equal(490, ada.Wealth.Money);

        Assert.False(MeetsBreakInLobby(ada.ReturnsAfter(days: 0.99)));
        // The times add up: 0.99 days plus the 4 minutes of the check stay under one day, and
        // another 0.01 days, about 14 minutes, go over it.
        Assert.True(MeetsBreakInLobby(ada.ReturnsAfter(days: 0.01)));
    }
}
