using Tarvo.Protocol;
using Tarvo.Protocol.Names;
using Tarvo.Rules;
using static Tarvo.Protocol.Names.ServerZoneCmds;

namespace Tarvo.Bench;

/// <summary>Comes once a day, takes whatever is free or costs a video, and plays eight games.</summary>
sealed class Newcomer(Guest guest, bool spendsGems)
{
    const int GamesADay = 8;
    const double Noon = 12 * 3600;

    /// <summary>The chips that each press has brought. A press costs nothing, or a video.</summary>
    public List<(string On, long Chips)> Presses { get; } = [];

    /// <summary>The missions of each day.</summary>
    public List<SFSObject[]> Missions { get; } = [];

    /// <summary>The chips at the end of each day.</summary>
    public List<long> Evenings { get; } = [];

    /// <summary>Until the next noon.</summary>
    public void SpendDay()
    {
        var missions = guest.Heard(SET_ACCOUNT_DATA)!.Array("achievements")!.Objects.ToArray();
        Missions.Add([.. missions.Where(mission => mission.Int("timeType") == (int)MissionCategory.TimeLimited)]);
        TakeGifts();
        var wanted = missions.Where(mission => mission.Has("gameType"))
            .SelectMany(mission => Enumerable.Repeat((GAME_TYPES)mission.Int("gameType"), (int)mission.Long("target")));
        foreach (var game in wanted.Concat(TableGames.All).Take(GamesADay)) guest.Play(game);
        guest.ClaimRewards(withVideos: true);
        while (Press("special-wheel", RUN_FORTUNE_WHEEL_IAP)) { }
        WatchTheRest();
        Evenings.Add(guest.Chips);
        guest.SignOut();
        guest.Wait(guest.Server.Clock.UntilTomorrow / 1000.0 + Noon);
        guest.SignIn();
    }

    void TakeGifts()
    {
        Press("daily-bonus", CLAIM_DAILY_REWARD, new SFSObject().PutBool("isRewardedVideoWatched", true));
        guest.Ask(RUN_FORTUNE_WHEEL);
        Press("free-wheel", CLAIM_FORTUNE_WHEEL, new SFSObject().PutBool("isShared", true));
        Press("hidden-chest", CLAIM_LUCKY_CHEST, Chest(ChestTypes.HIDDEN_CHEST, ChestOpenType.FREE));
        Press("lucky-chest", CLAIM_LUCKY_CHEST, Chest(ChestTypes.LUCKY_CHEST, ChestOpenType.REWARDED_VIDEO));
        for (var step = 0; Press("video-series", REWARDED_VIDEO_SERIES_REQUEST, new SFSObject().PutInt("s", step)) && step < 4; step++) { }
        OpenChain();
    }

    void OpenChain()
    {
        var chain = guest.Heard(SET_ACCOUNT_DATA)!.Object("eoc")!;
        var steps = chain.Array("s")!.Objects.ToArray();
        for (var step = chain.Int("ucs"); ; step = guest.Heard(ENDLESS_OPPORTUNITY_CHAIN)!.Int("s"))
        {
            var isForMoney = steps[step].Int("ot") == (int)ClaimType.TarvoMoney;
            if (isForMoney && !spendsGems) return;
            if (isForMoney ? guest.Ask(ENDLESS_OPPORTUNITY_CHAIN) == null : !Press("chain", ENDLESS_OPPORTUNITY_CHAIN)) return;
        }
    }

    /// <summary>Free plays, and then scratch cards until no more videos are offered.</summary>
    void WatchTheRest()
    {
        var play = new SFSObject().PutInt("configIndex", 1).PutInt("t", (int)BetableMiniGameType.Rewarded);
        while (Press("slots", RUN_SLOT_MACHINE, play)) { }
        while (Press("plinko", RUN_PLINKO, play)) { }
        var card = guest.Ask(GET_SCRATCH_N_WIN_CONFIG)!.Array("scratchCards")!.Objects
            .First(card => card.Int("type") == (int)SCRATCH_CARD_TYPE.BLUE_SCRATCHER);
        while (Press("scratch-card", RUN_SCRATCH_N_WIN, new SFSObject().PutInt("configIndex", 1).PutInt("i", card.Int("i")))) { }
    }

    /// <summary>Waits for as long as a video, which the press may cost, and sends the request.</summary>
    /// <returns>Whether it worked.</returns>
    bool Press(string on, string command, SFSObject? parameters = null)
    {
        guest.Wait(Guest.SecondsOfVideo);
        var before = guest.Chips;
        var answer = guest.Ask(command, parameters);
        var hasWorked = answer?.Short("resultCode") == 0 || guest.Chips > before;
        if (hasWorked) Presses.Add((on, guest.Chips - before));
        return hasWorked;
    }

    static SFSObject Chest(ChestTypes chest, ChestOpenType way) => new SFSObject().PutInt("ty", (int)chest).PutInt("ot", (int)way);
}
