/*
 * Defines what the client and server exchange about football bets: the request for the matches,
 * the request for a bet, and the models read from the replies. The config model owns both the
 * matches and the player's own bets, linked by the match id. After an accepted bet its PlayBet
 * updates the two together, so the screen is right without a new config. The state of a match is
 * not only read but also follows from its countdown, so it can change between replies.
 */
namespace Tarvo.Game.MiniGames.FootballBets;

public sealed class FootballBetsConfigRequest() : AbstractSFSZoneRequest(ServerZoneCmds.GET_FOOTBALL_BETS_CONFIG);

public sealed class FootballBetsConfigViewModel(SFSObject o) : BaseOfMiniGameBetableConfigViewModel(o)
{
    /// <summary>Milliseconds for which the matches stay current.</summary>
    public readonly long FootballBetConfigUpdate = o.Long("footballBetsConfigUpdate", 60_000);
    public readonly long YesterdayTotalReward = o.Long("yesterdayTotalRewards", 0);
    public readonly FootballBetDataModel[] FootballBets = o.ObjectsIfAny("footballBets", match => new FootballBetDataModel(match));
    /// <summary>
    /// A list and not an array, because the first bet on a match adds an entry.
    /// </summary>
    public readonly List<UserFootballBetDataModel> UserFootballBets =
        [.. o.Objects("userFootballBets", bet => new UserFootballBetDataModel(bet))];
    /// <summary>
    /// A missing count reads as 0, and then the tab that takes this many matches stays empty.
    /// </summary>
    public readonly int TopMatchesMatchCount = o.Int("topTicketsMatchCount", 0);
    public readonly int TopBetsMatchCount = o.Int("topBetsMatchCount", 0);

    /// <summary>None where the player has no chips on the match.</summary>
    public UserFootballBetDataModel? BetsOn(FootballBetDataModel match) => UserFootballBets.Find(bet => bet.FootballBetId == match.Id);

    /// <summary>Counts a bet of the player that the server has taken.</summary>
    public void PlayBet(FootballBetDataModel match, FOOTBALL_BET_TYPE type, long amount)
    {
        match.PlayBet(type, amount);
        // A first bet of 500 adds an entry; another 200 on the same match raises that entry, to
        // 700 in all if the outcome is the same.
        if (BetsOn(match) is { } known) known.PlayBet(type, amount);
        else UserFootballBets.Add(new(match.Id, type, amount));
    }
}

public sealed class FootballBetDataModel(SFSObject o)
{
    /// <summary>
    /// The state as it was sent. It stays private because it goes out of date when the countdown
    /// ends; callers use MatchState or TakesBets.
    /// </summary>
    readonly MATCH_STATE state = (MATCH_STATE)o.Int("matchState", 0);

    public readonly int Id = o.Int("id", 0);
    public readonly FootballClub HomeClub = new(o.Object("homeClub"));
    public readonly FootballClub AwayClub = new(o.Object("awayClub"));
    public readonly int HomeScore = o.Int("homeScore", 0);
    public readonly int AwayScore = o.Int("awayScore", 0);

    /// <summary>What a bet pays, as a multiple of it.</summary>
    public readonly float HomeBet = o.Float("homeBet", 0);
    public readonly float DrawBet = o.Float("drawBet", 0);
    public readonly float AwayBet = o.Float("awayBet", 0);

    /// <summary>Bets of all players, and their chips.</summary>
    public long HomeBetCount { get; private set; } = o.Long("homeBetCount", 0);
    public long DrawBetCount { get; private set; } = o.Long("drawBetCount", 0);
    public long AwayBetCount { get; private set; } = o.Long("awayBetCount", 0);
    public long HomeBetTotalAmount { get; private set; } = o.Long("homeTotalBetAmount", 0);
    public long DrawBetTotalAmount { get; private set; } = o.Long("drawTotalBetAmount", 0);
    public long AwayBetTotalAmount { get; private set; } = o.Long("awayTotalBetAmount", 0);
    /// <summary>
    /// Computed from the three counts at each read, so a bet just counted also moves the match in
    /// the sorted tabs.
    /// </summary>
    public long TotalBetCount => HomeBetCount + DrawBetCount + AwayBetCount;
    public long TotalBetAmount => HomeBetTotalAmount + DrawBetTotalAmount + AwayBetTotalAmount;

    public readonly long MatchStartDateMS = o.Long("matchStartDate", 0);
    public DateTime MatchStartDateTime => DateUtils.MillisecondToUtcTime(MatchStartDateMS);

    /// <summary>
    /// Counts down from the time left that came with the reply, so a match needs no further message
    /// to close.
    /// </summary>
    public readonly CountdownTimer BetRemainingTime = new(o.Long("betRemainingTime", 0));

    /// <summary>When the time to bet is over the match begins, without a word of the server.</summary>
    public MATCH_STATE MatchState => state == MATCH_STATE.IN_BET && !BetRemainingTime.IsBiggerThenZero ? MATCH_STATE.PLAYING : state;

    /// <summary>
    /// Wider than asking for IN_BET: any state besides these three takes bets while time is left.
    /// With no time left none does.
    /// </summary>
    public bool TakesBets =>
        state is not (MATCH_STATE.PLAYING or MATCH_STATE.FINISHED or MATCH_STATE.CANCELED) && BetRemainingTime.IsBiggerThenZero;

    /// <summary>By the score.</summary>
    public FOOTBALL_BET_TYPE Outcome =>
        HomeScore > AwayScore ? FOOTBALL_BET_TYPE.HOME : HomeScore < AwayScore ? FOOTBALL_BET_TYPE.AWAY : FOOTBALL_BET_TYPE.DRAW;

    /// <summary>
    /// Any type other than HOME and DRAW gets the odds of the away club.
    /// </summary>
    public float OddsOf(FOOTBALL_BET_TYPE type) =>
        type switch { FOOTBALL_BET_TYPE.HOME => HomeBet, FOOTBALL_BET_TYPE.DRAW => DrawBet, _ => AwayBet };

    /// <summary>
    /// Adds one bet and its chips to the totals of all players. A type outside the three changes
    /// nothing.
    /// </summary>
    public void PlayBet(FOOTBALL_BET_TYPE type, long amount)
    {
        switch (type)
        {
            case FOOTBALL_BET_TYPE.DRAW: (DrawBetCount, DrawBetTotalAmount) = (DrawBetCount + 1, DrawBetTotalAmount + amount); break;
            case FOOTBALL_BET_TYPE.HOME: (HomeBetCount, HomeBetTotalAmount) = (HomeBetCount + 1, HomeBetTotalAmount + amount); break;
            case FOOTBALL_BET_TYPE.AWAY: (AwayBetCount, AwayBetTotalAmount) = (AwayBetCount + 1, AwayBetTotalAmount + amount); break;
        }
    }
}

/// <summary>
/// The kit is joined to the configured base, so KitUrl can go straight to the row's image.
/// </summary>
public sealed class FootballClub(SFSObject? o)
{
    public readonly string Name = o.Text("name", "");
    public readonly string KitUrl = GameConfigs.CombineBaseUrl(o.Text("kit", ""));
}

/// <summary>The player's own chips on a match.</summary>
public sealed class UserFootballBetDataModel
{
    /// <summary>
    /// For the first bet on a match, before the server has sent an entry for it.
    /// </summary>
    public UserFootballBetDataModel(int footballBetId, FOOTBALL_BET_TYPE type, long amount)
    {
        FootballBetId = footballBetId;
        PlayBet(type, amount);
    }

    /// <summary>
    /// Grouping lets PlayBet run once for each outcome. Entries of 500 and then 800 on HOME give
    /// 800; adding each in turn would give 1300.
    /// </summary>
    public UserFootballBetDataModel(SFSObject o)
    {
        FootballBetId = o.Int("matchDbId", 0);
        // Of two entries for one outcome the last one counts.
        foreach (var bet in o.Objects("footballBets", bet => bet).GroupBy(bet => bet.Int("givenBet", 0)))
            PlayBet((FOOTBALL_BET_TYPE)bet.Key, bet.Last().Long("betAmount", 0));
    }

    public int FootballBetId { get; }
    public long HomeBetAmount { get; private set; }
    public long DrawBetAmount { get; private set; }
    public long AwayBetAmount { get; private set; }

    /// <summary>
    /// Returns 0 for an outcome without chips, which the row reads as lost if that outcome came in.
    /// </summary>
    public long AmountOn(FOOTBALL_BET_TYPE type) =>
        type switch { FOOTBALL_BET_TYPE.HOME => HomeBetAmount, FOOTBALL_BET_TYPE.DRAW => DrawBetAmount, _ => AwayBetAmount };

    /// <summary>
    /// Adds to the amount and never replaces it, so repeated bets on one outcome sum up.
    /// </summary>
    public void PlayBet(FOOTBALL_BET_TYPE type, long amount)
    {
        switch (type)
        {
            case FOOTBALL_BET_TYPE.DRAW: DrawBetAmount += amount; break;
            case FOOTBALL_BET_TYPE.HOME: HomeBetAmount += amount; break;
            case FOOTBALL_BET_TYPE.AWAY: AwayBetAmount += amount; break;
        }
    }
}

/// <summary>
/// Sends the position of the stake in the config's bet amounts, not the chips themselves. The index
/// therefore has meaning only together with the config index sent beside it.
/// </summary>
public sealed class FootballBetsPlayRequest(int configIndex, int matchId, int betAmountIndex, FOOTBALL_BET_TYPE betType)
    : BaseOfMiniGamePlayRequest(ServerZoneCmds.MAKE_FOOTBALL_BET, configIndex)
{
    public int MatchID => matchId;
    public int BetAmountIndex => betAmountIndex;
    public FOOTBALL_BET_TYPE BetType => betType;
    public override SFSObject Params =>
        base.Params.PutInt("matchId", matchId).PutInt("betAmountIndex", betAmountIndex).PutInt("betType", (int)betType);
}

/// <summary>
/// Adds nothing to the base: the menu takes the match and the stake from the request it sent.
/// </summary>
public sealed class FootballBetsResponseViewModel(SFSObject o) : BaseOfMiniGameResponseViewModel(o);
