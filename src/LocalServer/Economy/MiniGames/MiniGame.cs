namespace Tarvo.LocalServer.Economy.MiniGames;

/// <summary>
/// A game of chance against the house. The server decides each play when it is asked for, and the client only shows it.
/// A play that can't be paid, or is asked for by old rules, changes nothing.
/// </summary>
abstract class MiniGame<T> : Feature<T> where T : MiniGameNumbers
{
    /// <summary>Names the rules in a play. They stay the same while the server runs.</summary>
    const int Rules = 1;

    readonly LEADERBOARD_TYPES board;
    readonly MissionType? played, won;

    protected MiniGame(string configCommand, LEADERBOARD_TYPES board, MissionType? played = null, MissionType? won = null)
    {
        (this.board, this.played, this.won) = (board, played, won);
        On(configCommand, (player, _) =>
        {
            var config = new SFSObject().PutInt("configIndex", Rules).PutBool("isActive", IsActive)
                .PutLongs("betAmounts", Numbers.Stakes).PutFloat("betPercentage", Numbers.StakeShare);
            if (Numbers.Free is { } free) config.PutObject("rs", Server.Get<FreePlays>().ToSFSObject(player, Name, free));
            Describe(player, config);
            player.Send(configCommand, config);
        });
    }

    /// <summary>Whether this server offers the game.</summary>
    protected virtual bool IsActive => true;

    /// <summary>Whether a play has its result at once. Where it comes later, the game calls <see cref="CountResult"/> itself.</summary>
    protected virtual bool IsDecidedAtOnce => true;

    string Name => GetType().Name;

    protected internal override void Start()
    {
        if (IsActive) return;
        foreach (var kind in new[] { played, won }.OfType<MissionType>()) Server.Get<Missions>().Withhold(kind);
    }

    protected override void Check() => DemandPlayable(Numbers);

    /// <summary>Adds what this game is played by.</summary>
    protected abstract void Describe(Player player, SFSObject config);

    /// <summary>Plays for one of the stakes, or for a video.</summary>
    /// <param name="play">Decides: what the client is told, and the chips won.</param>
    protected void Play(Player player, string command, SFSObject o, Func<long, (SFSObject Answer, long Win)> play)
    {
        if (!IsForVideo(o))
        {
            Play(player, command, o, Numbers.Stakes.ElementAtOrDefault(o.Int("betIndex")), play);
            return;
        }
        var free = Numbers.Free;
        if (!IsActive || !HasRules(o) || free == null || !Server.Get<FreePlays>().Use(player, Name, free))
        {
            player.Send(command, Refusal(o));
            return;
        }
        var (answer, win) = play(free.Stake);
        player.Send(command, Result(answer, MinigameResultcode.Successful)
            .PutLong("r", win)
            .PutObject("rsu", Server.Get<FreePlays>().ToSFSObject(player, Name, free)));
        player.Earn(win);
        Count(player, 0, win);
    }

    /// <summary>Plays for chips. A player who lacks them, or stakes none, is refused.</summary>
    protected void Play(Player player, string command, SFSObject o, long stake, Func<long, (SFSObject Answer, long Win)> play)
    {
        if (!IsActive || !HasRules(o) || stake <= 0 || stake > player.Profile.Chips)
        {
            player.Send(command, Refusal(o));
            return;
        }
        var (answer, win) = play(stake);
        player.Send(command, Result(answer, MinigameResultcode.Successful).PutLong("r", win));
        player.Settle(stake, win);
        Count(player, stake, win);
    }

    protected static bool HasRules(SFSObject o) => o.Int("configIndex") == Rules;
    protected static bool IsForVideo(SFSObject o) => o.Int("t") == (int)BetableMiniGameType.Rewarded;

    /// <summary>Says no, in the form of the game's answer.</summary>
    protected virtual SFSObject Refusal(SFSObject o) =>
        Result(new(), HasRules(o) ? MinigameResultcode.Failed : MinigameResultcode.ConfigUpdated);

    protected static SFSObject Result(SFSObject answer, MinigameResultcode result) => answer.PutShort("resultCode", (short)result);

    /// <summary>What a play means for missions and experience, and its result for the ranking.</summary>
    protected void Count(Player player, long stake, long win)
    {
        var missions = Server.Get<Missions>();
        if (played is { } play) missions.Report(player, play, stake);
        Server.Get<Levels>().PlayedMiniGame(player);
        if (IsDecidedAtOnce) CountResult(player, stake, win);
    }

    /// <summary>The ranking counts what is left of the wins after all stakes, or whoever stakes the most would lead it.</summary>
    protected void CountResult(Player player, long stake, long win)
    {
        Server.Get<Leaderboards>().Won(player, board, win - stake);
        if (win > 0 && won is { } winning) Server.Get<Missions>().Report(player, winning, win);
    }
}

/// <param name="HouseEdge">The part of all stakes that stays with the house.</param>
/// <param name="Free">Plays for a video; none where there are no such.</param>
abstract record MiniGameNumbers(double HouseEdge, long[] Stakes, FreePlayNumbers? Free = null)
{
    /// <summary>The part of a player's chips that is offered as a stake.</summary>
    public float StakeShare { get; init; } = 0.001f;
}

/// <param name="Stake">What such a play is worth.</param>
sealed record FreePlayNumbers(int Count, TimeSpan Every, long Stake);
