namespace Tarvo.LocalServer.Economy;

/// <summary>Experience and levels. Every level is worth a reward.</summary>
sealed class Levels : Feature<LevelNumbers>
{
    sealed class Running
    {
        /// <summary>Experience that the present level takes, as it was when the level began; 0 until the first one has ended.</summary>
        public long Need { get; set; }
    }

    readonly Dictionary<Player, double> lastPlays = [];

    protected internal override IEnumerable<SFSVariable> OwnVariables(Player player) =>
    [
        new(UserVariableNames.EXPERIENCE, new SFSObject()
            .PutLong("current_experience", player.Profile.Experience)
            .PutLong("required_experience", NeedOf(player))),
    ];

    protected override void Check()
    {
        DemandFactor(Numbers.ForVideo, "forVideo");
        var most = Math.Max(Numbers.MiniGame, Math.Max(Numbers.Played, Numbers.Won));
        Demand(Numbers.PerLevel > most, "perLevel", "must be more than a game gives");
    }

    public void FinishedGame(Player player, bool hasWon) => Gain(player, hasWon ? Numbers.Won : Numbers.Played);

    /// <summary>Counts plays no faster than clients show them: otherwise a program could live from the levels' rewards.</summary>
    public void PlayedMiniGame(Player player)
    {
        if (player.IsComputer) return;
        if (lastPlays.TryGetValue(player, out var last) && Clock.Now < last + Numbers.MiniGamePause.TotalSeconds) return;
        lastPlays[player] = Clock.Now;
        Gain(player, Numbers.MiniGame);
        Server.Get<Statistics>().CountMiniGame(player);
    }

    long NeedOf(Player player) => player.State<Running>().Need is > 0 and var need ? need : Numbers.PerLevel;

    void Gain(Player player, int experience)
    {
        var (profile, need) = (player.Profile, NeedOf(player));
        profile.Experience += experience;
        if (profile.Experience < need)
        {
            Push(player);
            return;
        }

        profile.Experience -= need;
        profile.Level++;
        player.State<Running>().Need = (long)Numbers.PerLevel * profile.Level;
        Push(player);
        Server.Get<Account>().Push(player);
        var reward = new Product(PRODUCT_TYPES.CHIP, Numbers.RewardPerLevel * profile.Level);
        Server.Get<Rewards>().Add(player, REWARD_CLAIM_TYPES.LEVEL_UP, [reward], new SFSObject()
            .PutInt("oldLevel", profile.Level - 1)
            .PutInt("newLevel", profile.Level)
            .PutFloat("rewardMultiplier", Numbers.ForVideo));
    }
}

/// <param name="PerLevel">
/// Experience that a level takes, times its number: its reward grows too, and nobody should live from them at the lowest stakes.
/// More than a game gives.
/// </param>
/// <param name="MiniGamePause">Between two plays of mini-games that count.</param>
/// <param name="RewardPerLevel">Chips, times the new level.</param>
/// <param name="ForVideo">The reward after a rewarded video, as a multiple.</param>
sealed record LevelNumbers(int PerLevel, int Played, int Won, int MiniGame, TimeSpan MiniGamePause, long RewardPerLevel, float ForVideo);
