namespace Tarvo.LocalServer.Economy;

/// <summary>What players get for coming back each day, and more the more days in a row they come.</summary>
sealed class DailyReward : Feature<DailyRewardNumbers>
{
    sealed class Visits
    {
        /// <summary>The last day that counts for the row. It lies in the future when the computer's clock was put back since.</summary>
        public int LastDay { get; set; }

        /// <summary>Days in a row up to that one, as long as the reward rises.</summary>
        public int InRow { get; set; }

        /// <summary>When the player was last told of the reward.</summary>
        public int DayTold { get; set; }
    }

    public DailyReward() => On(CLAIM_DAILY_REWARD, Claim);

    /// <summary>Who is here at midnight hasn't missed the day that ends: the bonus in an open window still pays what it says.</summary>
    protected internal override void NewDay(Player player)
    {
        var visits = player.State<Visits>();
        if (visits.LastDay == Clock.Day - 2) visits.LastDay++;
    }

    protected override void Check()
    {
        Demand(Numbers.Days.Length > 0, "days", "needs a day");
        DemandFactor(Numbers.ForVideo, "forVideo");
    }

    /// <summary>To be sent at once: it notes that the player was told today.</summary>
    public SFSObject ToSFSObject(Player player)
    {
        var visits = player.State<Visits>();
        visits.DayTold = Clock.Day;
        var isClaimable = !IsTaken(visits);
        return new SFSObject()
            .PutArray("loyaltyRewards", Numbers.Days.Select(chips => new Product(PRODUCT_TYPES.CHIP, chips)).ToSFSArray())
            .PutInt("loyaltyIndex", Place(player))
            .PutBool("isClaimable", isClaimable)
            .PutLong("nextRewardRemainingTime", isClaimable ? 0 : Clock.Until(Clock.StartOf(visits.LastDay + 1)))
            .PutInt("level", player.Profile.Level)
            .PutObject("levelReward", new Product(PRODUCT_TYPES.CHIP, Numbers.PerLevel).ToSFSObject())
            .PutInt("fbBuddyCount", Server.Get<NetworkFriends>().Of(player).Count())
            .PutObject("friendReward", new Product(PRODUCT_TYPES.CHIP, PerFriend(player)).ToSFSObject())
            .PutFloat("rewardedVideoMultiplier", Numbers.ForVideo);
    }

    /// <summary>Tomorrow's bonus counts too: the clock may have been put back over midnight. A later day came from a wrong clock.</summary>
    bool IsTaken(Visits visits) => visits.LastDay == Clock.Day || visits.LastDay == Clock.Day + 1;

    /// <summary>The place in the row that is claimed next: today's, or tomorrow's if today's is taken.</summary>
    int Place(Player player)
    {
        var visits = player.State<Visits>();
        return visits.LastDay < Clock.Day - 1 ? 0 : Math.Min(visits.InRow, Numbers.Days.Length - 1);
    }

    /// <summary>Nothing before the player has linked the network that friends come from.</summary>
    long PerFriend(Player player) => Linking.IdOf(player, LOGIN_TYPES.FACEBOOK) == null ? 0 : Numbers.PerFriend;

    void Claim(Player player, SFSObject o)
    {
        var visits = player.State<Visits>();
        if (visits.DayTold != Clock.Day) NewDay(player); // a claim at midnight can come before the day has begun for its player
        if (!IsTaken(visits))
        {
            var place = Place(player);
            var chips = Numbers.Days[place] + Numbers.PerLevel * player.Profile.Level
                + PerFriend(player) * Server.Get<NetworkFriends>().Of(player).Count();
            if (o.Bool("isRewardedVideoWatched") && Server.Get<Videos>().Accept(player)) chips += (long)(chips * (decimal)Numbers.ForVideo);
            (visits.LastDay, visits.InRow) = (Clock.Day, place + 1);
            player.Earn(chips);
        }
        Server.Get<Rewards>().Push(player);
    }
}

/// <param name="Days">Chips for each day in a row; the last one goes on.</param>
/// <param name="PerFriend">Chips for each friend from the linked network who plays here.</param>
/// <param name="ForVideo">How much more a rewarded video gives, as a multiple.</param>
sealed record DailyRewardNumbers(long[] Days, long PerLevel, long PerFriend, float ForVideo);
