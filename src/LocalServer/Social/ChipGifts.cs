namespace Tarvo.LocalServer.Social;

/// <summary>Chips that friends give each other. They cost nothing, so each friend gets them only now and then.</summary>
sealed class ChipGifts : Feature<ChipGiftNumbers>
{
    const int Everybody = -1;

    sealed class Sent
    {
        /// <summary>When each friend got the last gift.</summary>
        public Dictionary<int, long> Dates { get; set; } = [];
    }

    public ChipGifts() => On(SEND_CHIP, (player, o) => CollectAndSend(player, o.Int("tid")));

    /// <summary>Raised when a player who can't see it has got a gift.</summary>
    public event Action<Player, Player>? ComputerGot;

    protected internal override void Start()
    {
        // Players collect a gift in the friend's row, which goes with the friendship. So the gift is paid now.
        Server.Get<Buddies>().Parted += (player, former) => Server.Get<Rewards>().ClaimChipsFrom(player, former);
        TellInTime();
    }

    protected internal override IEnumerable<SFSVariable> OwnVariables(Player player) =>
    [
        new(UserVariableNames.SEND_CHIP_MIN_GAME, MaySend(player)),
        new(UserVariableNames.SEND_CHIP_USERS, new SFSObject().PutArray(UserVariableNames.SEND_CHIP_USERS, Server.Get<Buddies>().Of(player)
            .Select(friend => new SFSObject().PutInt("i", friend.Id).PutInt("s", (int)StateOf(player, friend))).ToSFSArray())),
    ];

    protected internal override void AddSettings(Player player, SFSObject settings) => settings.PutObject("sc", new SFSObject()
        .PutBool("a", true)
        .PutInt("g", Numbers.GamesFirst)
        .PutLong("t", Numbers.Every.Ms())
        .PutObject("p", Numbers.Gift.ToSFSObject()));

    protected internal override void NewDay(Player player) => Push(player);
    protected override void Check() => DemandChips(Numbers.Gift, "gift");

    /// <summary>Takes what the friend has sent, and sends something back.</summary>
    public void CollectAndSend(Player player, Player friend) => CollectAndSend(player, friend.Id);

    void CollectAndSend(Player player, int friendId)
    {
        foreach (var friend in Server.Get<Buddies>().Of(player).Where(friend => friendId == Everybody || friend.Id == friendId).ToList())
        {
            Server.Get<Rewards>().ClaimChipsFrom(player, friend);
            if (MaySend(player) && StateOf(player, friend) == SEND_CHIP_STATES.AVAILABLE) Give(player, friend);
        }
        Push(player);
    }

    void Give(Player player, Player friend)
    {
        player.State<Sent>().Dates[friend.Id] = Clock.EpochMs;
        if (friend.IsComputer) ComputerGot?.Invoke(friend, player);
        else Server.Get<Rewards>().Add(friend, REWARD_CLAIM_TYPES.SEND_CHIP, [Numbers.Gift], new SFSObject().PutInt("uid", player.Id));
    }

    /// <summary>Each minute, tells those who can send chips to one more friend again.</summary>
    void TellInTime()
    {
        var minute = TimeSpan.FromMinutes(1);
        Clock.After(minute.TotalSeconds, TellInTime);
        var end = Clock.EpochMs - Numbers.Every.Ms();
        foreach (var player in Server.Players.People)
            if (player.State<Sent>().Dates.Values.Any(date => date >= end - minute.Ms() && date <= end)) Push(player);
    }

    bool MaySend(Player player) => player.IsComputer || Server.Get<Statistics>().OfToday(player) >= Numbers.GamesFirst;

    SEND_CHIP_STATES StateOf(Player player, Player friend) =>
        Clock.Until(player.State<Sent>().Dates.GetValueOrDefault(friend.Id) + Numbers.Every.Ms(), Numbers.Every) > 0
            ? SEND_CHIP_STATES.TIME_INTERVAL
        : Server.Get<Rewards>().HasChipsFrom(friend, player) ? SEND_CHIP_STATES.WAIT_FRIEND
        : SEND_CHIP_STATES.AVAILABLE;
}

/// <param name="GamesFirst">Games that a player must finish on the same day.</param>
sealed record ChipGiftNumbers(Product Gift, TimeSpan Every, int GamesFirst);
