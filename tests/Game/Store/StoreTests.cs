/*
 * Checks two store messages without a world or a screen: what a video series read from the server
 * offers next, and how purchase requests compare. Series builds the server's answer with three
 * steps of 100, 200 and 300 chips, and engine.Step lets its 60 seconds run out.
 */
using Tarvo.Game.Settings;
using Tarvo.Game.Shell;
using Tarvo.Game.Store;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Store;

public sealed class StoreTests : EngineTest
{
    static VideoSeriesResponse Series(int taken)
    {
        var steps = new SFSArray();
        foreach (var chips in (int[])[100, 200, 300])
            steps.AddArray(new SFSArray().AddObject(new SFSObject().PutInt("productType", 1).PutInt("value2", chips)));
        return new(new SFSObject().PutInt("p", taken).PutLong("rt", 60_000).PutObject("s", new SFSObject().PutArray("r", steps)));
    }

    /// <summary>
    /// With one taken the second step, 200, is next. With all three taken it stays at the last,
    /// 300, and is locked. After 60 seconds it is back at the first, 100, and open.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 200, false)]
    [InlineData(3, 0, 300, true)]
    [InlineData(3, 60, 100, false)]
    public void A_video_series_waits_when_all_is_taken_and_then_begins_anew(int taken, int seconds, int nextChips, bool isLocked)
    {
        GameManager.OnlineGameSettings = new GameSettingsViewModel(new SFSObject()
            .PutObject("adConfigs", new SFSObject().PutBool("rewardVideoEnable", true)));
        var series = Series(taken);
        engine.Step(seconds);

        Assert.Equal((true, nextChips, isLocked),
            (series.IsActive, series.GetNextStepRewards().Single().Value, series.IsLockedForTimePeriods));
        // Videos are enabled here, so it is the empty answer that makes the series inactive.
        Assert.False(new VideoSeriesResponse(new()).IsActive);
    }

    [Fact]
    public void A_purchase_without_an_item_differs_from_one_of_item_0_though_both_say_the_same()
    {
        var lives = new ProductExchangeRequest(PRODUCT_TYPES.KNOCKOUT_HEALTH, 0);

        Assert.Equal("{id: 0, type: 9, index: 0}", lives.Params.ToString());
        Assert.Equal(new ProductExchangeRequest(PRODUCT_TYPES.KNOCKOUT_HEALTH, 0), lives);
        // The text writes a missing item as index 0, so only equality can tell the two requests
        // apart.
        Assert.NotEqual(new ProductExchangeRequest(PRODUCT_TYPES.KNOCKOUT_HEALTH, 0, 0), lives);
    }
}
