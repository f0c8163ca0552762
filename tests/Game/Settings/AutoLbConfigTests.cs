/*
 * Checks when a popup may open again, depending on how the player has answered it so far. Load
 * builds the rules from a message like that of a sign-in, Show opens a popup and closes it with an
 * answer, and MayOpen asks whether its gap is over. The answers are kept outside the AutoLbConfig,
 * so a second Load stands for the next sign-in and sees what the first one noted.
 */
using System.Text.Json;
using Tarvo.Game.Platform;
using Tarvo.Game.Settings.AutoLobby;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Settings;

public sealed class AutoLbConfigTests : ClientTest
{
    const int Hour = 3600, Day = 24 * Hour;

    /// <summary>
    /// The gap travels in milliseconds: an hour goes out as 3,600,000.
    /// </summary>
    static SFSObject Gap(float rate, long seconds) => new SFSObject().PutFloat("cr", rate).PutLong("g", seconds * 1000);

    static SFSObject Rule(AUTO_LB popup, params SFSObject[] gaps) => new SFSObject()
        .PutInt("reason", (int)popup).PutInt("sessionShowCount", 1).PutInt("sameTimeShowCount", 1)
        .PutInt("tl", 3).PutArray("gcr", Many(gaps));

    /// <summary>As a sign-in does it.</summary>
    static AutoLbConfig Load(int? resetPeriod = Day)
    {
        // PROMOTION waits a day up to a rate of 0.4 and an hour above it. RATE_US has no gaps of
        // its own.
        var o = new SFSObject()
            .PutArray("autoLBManagement", Many(Rule(AUTO_LB.PROMOTION, Gap(0.4f, Day), Gap(1, Hour)), Rule(AUTO_LB.RATE_US)));
        return AutoLbConfig.Load(resetPeriod is { } seconds ? o.PutInt("crd", seconds) : o);
    }

    static void Show(AutoLbConfig config, int rule, bool isEngaged)
    {
        config.OpenInteractionGate(config.PopupList[rule]);
        config.CloseInteractionGate(isEngaged);
    }

    /// <summary>
    /// Zero or more means that the popup may open, and a negative value that its gap isn't over,
    /// whatever the name suggests.
    /// </summary>
    static bool MayOpen(AutoLbConfig config, int rule) => config.PopupList[rule].GetTimeLeftForGap() >= 0;

    [Fact]
    public void What_does_not_interest_the_player_comes_less_often()
    {
        var config = Load();
        Show(config, 0, isEngaged: true);
        engine.Step(Hour);
        Assert.True(MayOpen(config, 0));

        // One interested answer of three gives a rate of about 0.33, below 0.4, so the gap grows
        // from an hour to a day. After a single refusal it would be 0.5 and still an hour.
        Show(config, 0, isEngaged: false);
        Show(config, 0, isEngaged: false);
        engine.Step(Hour);
        Assert.False(MayOpen(config, 0));
        engine.Step(Day);
        Assert.True(MayOpen(config, 0));
    }

    [Fact]
    public void The_answers_outlive_the_sign_in_for_the_period_that_the_server_gives()
    {
        var config = Load();
        config.OpenInteractionGate(config.PopupList[0]);
        Show(config, 1, isEngaged: true); // closes the first one: the player let it pass

        Assert.Equal([0, 1], Load().PopupList.Select(rule => rule.GetConversionRate()));
        Assert.False(MayOpen(Load(), 1));
        engine.Step(Day);
        // The period is over and the answers are forgotten. Without answers the rate is 1, not 0,
        // so a popup starts with its shortest gap.
        Assert.Equal([1, 1], Load().PopupList.Select(rule => rule.GetConversionRate()));

        Show(Load(), 0, isEngaged: false);
        // The refusal just before would mean a gap of a day. Without a period from the server it
        // isn't carried over.
        Assert.True(MayOpen(Load(resetPeriod: null), 0));
    }

    [Theory]
    [InlineData("""[{"reason":11,"sessionShowCount":2,"sameTimeShowCount":1}]""", "LEVEL_UP")]
    [InlineData("[{", "PROMOTION RATE_US")]
    public void Remote_rules_go_before_those_of_the_server_if_they_can_be_read(string json, string popups)
    {
        // The remote value is a JSON string that itself contains JSON, not an array. "[{" is a
        // valid string but can't be read as rules, and then those of the server remain.
        RemoteConfigSettings.Instance.DefaultConfig["auto_lb_config"] = JsonSerializer.SerializeToElement(json);

        Assert.Equal(popups,
            string.Join(' ', Load().PopupList.Where(rule => rule.IsVisible && rule.GetTimeLeftForGap() >= 0).Select(rule => rule.AutoLb)));
    }
}
