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
        public long Last { get; set; }
    }

    public Videos() => On(REWARD_FOR_ADS, (player, _) =>
    {
        if (Accept(player)) Server.Get<Belongings>().Give(player, [Numbers.Reward]);
    });

    protected internal override void AddSettings(Player player, SFSObject settings) =>
        settings.PutObject("adConfigs",
            new SFSObject().PutBool("rewardVideoEnable", true).PutInt("rewardWithNoIdfa", (int)Numbers.Reward.Amount));

    /// <summary>Whether the player can have watched a video just now.</summary>
    public bool Accept(Player player)
    {
        var watched = player.State<Watched>();
        if (watched.Day != Clock.Day) (watched.Day, watched.Count) = (Clock.Day, 0);
        if (watched.Count >= Numbers.MostADay || Clock.EpochMs < watched.Last + Numbers.Length.Ms()) return false;
        watched.Count++;
        watched.Last = Clock.EpochMs;
        Server.Get<Missions>().Report(player, MissionType.WatchRewardedVideo);
        return true;
    }
}

/// <param name="Length">The shortest time between two videos.</param>
sealed record VideoNumbers(Product Reward, TimeSpan Length, int MostADay);
