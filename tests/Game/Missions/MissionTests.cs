using Tarvo.Game.Foundation.Storage;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Missions;
using Tarvo.Protocol;
using Tarvo.Rules;
using Xunit;

namespace Tarvo.Tests.Game.Missions;

public sealed class MissionTests : ClientTest
{
    static SFSObject Record(int id, MissionType type = MissionType.JoinTeam, MissionCategory category = MissionCategory.OneTime) => new SFSObject()
        .PutInt("id", id).PutInt("type", (int)type).PutInt("timeType", (int)category).PutArray("rewards", new());

    static SFSObject Product(PRODUCT_TYPES type, long value) => new SFSObject().PutInt("productType", (int)type).PutLong("value2", value);

    static readonly Dictionary<string, SFSObject> descriptions = new()
    {
        ["Join a team"] = Record(1).PutLong("target", 1),
        ["Play the slots 5×"] = Record(1, MissionType.PlaySlot).PutLong("target", 5).PutDouble("multiplier", 1.0005),
        ["Win $5M in total at the slots with 1,5× the stake or more (at least $1.000 each)"] = Record(1, MissionType.WinSlot)
            .PutLong("target", 5_000_000).PutInt("progressType", 1).PutDouble("multiplier", 1.5)
            .PutObject("expectedProductItem", Product(PRODUCT_TYPES.CHIP, 1000)),
        ["Play Spades 3× at a public table"] =
            Record(1, MissionType.PlayGame).PutLong("target", 3).PutInt("gameType", (int)GAME_TYPES.SPADES).PutInt("roomType", 0),
        ["Win any game"] = Record(1, MissionType.WinGame).PutLong("target", 1),
        ["Get a privilege: No ads"] =
            Record(1, MissionType.ExchangePremiumFeature).PutLong("target", 1).PutObject("expectedProductItem", Product(PRODUCT_TYPES.REMOVE_ADS, 0)),
        ["Link your account with Google"] = Record(1, MissionType.LinkAccount).PutInt("accountType", (int)LOGIN_TYPES.GOOGLE),
        ["Watch a rewarded video in the store 2×"] =
            Record(1, MissionType.WatchRewardedVideo).PutLong("target", 2).PutText("place", "store_rewarded_video"),
    };

    public static TheoryData<string> Descriptions => [.. descriptions.Keys];

    [Theory, MemberData(nameof(Descriptions))]
    public void The_player_reads_what_is_to_be_done(string text)
    {
        Localization.Init(asyncMode: false);
        Localization.LanguageCode = "english";
        Assert.Equal(text, MissionFactory.CreateMission(descriptions[text]).Description);
    }

    [Fact]
    public void Every_mission_has_its_text_in_every_language()
    {
        Localization.Init(asyncMode: false);
        foreach (var language in Localization.Languages)
        {
            Localization.LanguageCode = language.Code;
            foreach (var type in Enum.GetValues<MissionType>().Except([MissionType.JoinTable, MissionType.LoginStreak, MissionType.SendGlobalMessage]))
            {
                var demanding = Record(1, type).PutLong("target", 2).PutInt("appId", 1).PutInt("roomType", 1).PutDouble("multiplier", 2)
                    .PutBool("rewardedVideoWatched", true).PutObject("expectedProductItem", Product(PRODUCT_TYPES.CHIP, 1000));
                Assert.All([new Mission(demanding), new Mission(demanding.PutInt("progressType", 1))],
                    mission => Assert.DoesNotMatch(@"MISSION\.|\[\d", mission.Description));
            }
        }
    }

    [Fact]
    public void A_mission_for_some_time_counts_from_its_start_until_just_before_its_end()
    {
        var mission = new Mission(Record(1, category: MissionCategory.TimeLimited)
            .PutLong("startDateTime", Now + 1000).PutLong("finishDateTime", Now + 3000));
        List<(bool, bool)> states = [(mission.IsStarted, mission.IsExpired)];
        foreach (var seconds in (int[])[1, 2])
        {
            engine.Step(seconds);
            states.Add((mission.IsStarted, mission.IsExpired));
        }
        Assert.Equal([(false, false), (true, false), (true, true)], states);
        Assert.Equal((true, false), (new Mission(Record(1)).IsStarted, new Mission(Record(1)).IsExpired));
    }

    [Fact]
    public void A_mission_is_new_until_the_player_has_looked_at_its_kind()
    {
        var factory = new MissionFactory([.. new[] { Record(1), Record(2) }.Select(MissionFactory.CreateMission)]);
        List<int> counts = [];
        MissionChannels.OnMissionNotificationsUpdate.AddListener(_ => counts.Add(factory.Missions.Count(mission => mission.IsNew)));
        factory.Add(MissionFactory.CreateMission(Record(3, category: MissionCategory.TimeLimited)));
        Assert.All(factory.Missions, mission => Assert.True(mission.IsNew));
        Assert.False(MissionFactory.CreateMission(Record(2)).IsNew);

        factory.ClearNewMissionNotificationsWithCategoryOf(MissionCategory.OneTime);
        factory.ClearNewMissionNotificationsWithCategoryOf(MissionCategory.OneTime);

        Assert.Equal([false, false, true], factory.Missions.Select(mission => mission.IsNew));
        Assert.Equal([2, 1, 3], PlayerPrefsUtils.GetValue<List<int>>("already_showed_missions", []));
        Assert.Equal([3, 1], counts);
    }
}
