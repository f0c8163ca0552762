namespace Tarvo.LocalServer.Economy;

/// <summary>
/// Rewarded videos. Only the client sees whether one was watched, so the server looks at the time: nobody watches
/// two at once, nor all day long.
/// </summary>
sealed class Videos : Feature<VideoNumbers>
{
    sealed class Watched
    {
        public int Day { get; set; }
        public int Count { get; set; }

        /// <summary>The earliest time at which the last video can have ended.</summary>
        public long Last { get; set; }
    }

    public Videos() => On(REWARD_FOR_ADS, (player, _) =>
    {
        if (Accept(player)) Server.Get<Belongings>().Give(player, [Numbers.Reward]);
    });

    protected internal override void AddSettings(Player player, SFSObject settings) =>
        settings.PutObject("adConfigs",
            new SFSObject().PutBool("rewardVideoEnable", AreLeft(player)).PutInt("rewardWithNoIdfa", (int)Numbers.Reward.Amount));

    protected override void Check()
    {
        DemandChips(Numbers.Reward, "reward");
        Demand(Numbers.Length <= TimeSpan.FromSeconds(10), "length", "can't be more than the 10 seconds of a video");
    }

    /// <summary>Counts a video that the client reports as watched; false when that can't be.</summary>
    public bool Accept(Player player)
    {
        var watched = player.State<Watched>();
        var length = Numbers.Length.Ms();
        if (!AreLeft(player) || Clock.Until(watched.Last + length, Numbers.Length) > 0) return false;
        watched.Count++;
        // A report that the network has held back must not make the next one seem too early. When the connection hangs, up to four
        // come together: as many videos can end before the client notices. A report without an id could be the last one repeated, so it
        // gets less time. It is for a free play: if the connection has lost two, the player makes the second right after the first.
        var heldBack = Server.HasId ? 3 * length : length * 3 / 4;
        watched.Last = Math.Clamp(watched.Last + length, Clock.EpochMs - heldBack, Clock.EpochMs);
        Server.Get<Missions>().Report(player, MissionType.WatchRewardedVideo);
        // After the last paid video clients must offer no more. What this video brings is sent first.
        if (!AreLeft(player)) Clock.After(0, () => player.Send(SET_GAME_SETTINGS, SignInAnswer.Settings(Server, player)));
        return true;
    }

    bool AreLeft(Player player)
    {
        var watched = player.State<Watched>();
        if (watched.Day != Clock.Day) (watched.Day, watched.Count) = (Clock.Day, 0);
        return watched.Count < Numbers.MostADay;
    }
}

/// <param name="Length">The shortest time between two videos.</param>
/// <param name="MostADay">After that no more are offered until midnight.</param>
sealed record VideoNumbers(Product Reward, TimeSpan Length, int MostADay);
