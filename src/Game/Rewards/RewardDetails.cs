/*
 * Turns the SFSObject that comes with a reward into a typed details object. Read picks the class
 * by reward type, and the class reads its own keys in field initializers, so a details object is
 * complete once it is constructed. Code that shows rewards can then match on the class and needs
 * no keys.
 */
using System.Globalization;
using Tarvo.Game.Missions;

namespace Tarvo.Game.Rewards;

/// <summary>What a reward is for, as far as it is shown.</summary>
static class RewardDetails
{
    /// <summary>None for a kind that has nothing to tell.</summary>
    public static object? Read(REWARD_CLAIM_TYPES type, SFSObject o) => type switch
    {
        REWARD_CLAIM_TYPES.LEADERBOARD => new LeaderboardRewardDetails(o),
        REWARD_CLAIM_TYPES.INVITE_CODE => new InviteCodeRewardDetails(o),
        REWARD_CLAIM_TYPES.FOOTBALL_BETS_REFUND or REWARD_CLAIM_TYPES.FOOTBALL_BETS_REWARD => new FootballBetsRewardDetails(o),
        REWARD_CLAIM_TYPES.LEVEL_UP => new LevelUpRewardDetails(o),
        REWARD_CLAIM_TYPES.REWELCOME_REWARD or REWARD_CLAIM_TYPES.WELCOME => new RewelcomeRewardDetails(o),
        REWARD_CLAIM_TYPES.MISSION => new MissionRewardDetails(o),
        REWARD_CLAIM_TYPES.SEND_CHIP => new SendChipRewardDetails(o),
        REWARD_CLAIM_TYPES.TEAM_AID => new TeamAidRewardDetails(o),
        REWARD_CLAIM_TYPES.TEAM_BATTLE or REWARD_CLAIM_TYPES.TEAM_CHEST => new TeamEventRewardDetails(o),
        _ => null,
    };

    /// <summary>
    /// Expects exactly eight digits, year first and without separators. Other text throws a
    /// FormatException, so leaderboard and team event details can't be built without a valid date.
    /// The invariant culture keeps the calendar of the player's locale out of it.
    /// </summary>
    public static DateOnly Date(this SFSObject o, string key) =>
        DateOnly.ParseExact(o.Text(key, ""), "yyyyMMdd", CultureInfo.InvariantCulture);
}

public sealed class LeaderboardRewardDetails(SFSObject o)
{
    public readonly DateOnly LeaderboardDate = o.Date("leaderboardDate");
    /// <summary>
    /// The cast isn't checked: a number that the enum lacks is kept and equals no named member.
    /// </summary>
    public readonly LEADERBOARD_TYPES Type = (LEADERBOARD_TYPES)o.Int("type", 0);
    public readonly int Place = o.Int("place", 1);
}

public sealed class InviteCodeRewardDetails(SFSObject o)
{
    /// <summary>Who came to the game by the player's code.</summary>
    public readonly string InstalledUserName = o.Text("installedUserName", "");
}

/// <summary>
/// Serves both the refund and the reward of a bet. The class can't tell them apart, so code that
/// cares has to look at the reward's type as well, as RewardNotices does.
/// </summary>
public sealed class FootballBetsRewardDetails(SFSObject o)
{
    public readonly int MatchID = o.Int("matchId", 0);
    public readonly string HomeClubName = o.Text("homeClubName", "");
    public readonly string AwayClubName = o.Text("awayClubName", "");
    public readonly string HomeKit = o.Text("homeKit", "");
    public readonly string AwayKit = o.Text("awayKit", "");
    public readonly int HomeScore = o.Int("homeScore", 0);
    public readonly int AwayScore = o.Int("awayScore", 0);
    public readonly MATCH_STATE MatchState = (MATCH_STATE)o.Int("matchStatus", 0);
}

/// <summary>
/// The levels and the multiplier are fixed at reading, while CanShow changes later. It starts as
/// false, and opening a level-up screen clears it on the account's level-up rewards.
/// </summary>
public sealed class LevelUpRewardDetails(SFSObject o)
{
    public readonly int OldLevel = o.Int("oldLevel", 0);
    public readonly int NewLevel = o.Int("newLevel", 0);

    /// <summary>How much more there is for a rewarded video.</summary>
    public readonly float RewardMultiplier = o.Float("rewardMultiplier", 1);

    /// <summary>The level was reached since the sign-in, so the player is told of it.</summary>
    public bool CanShow { get; set; }
}

/// <summary>
/// Serves the welcome reward as well as the rewelcome one.
/// </summary>
public sealed class RewelcomeRewardDetails(SFSObject o)
{
    public readonly int Day = o.Int("day", 0);
}

public sealed class MissionRewardDetails(SFSObject o)
{
    public readonly Mission Mission = MissionFactory.CreateMission(o.NeededObject("mission"));
}

public sealed class SendChipRewardDetails(SFSObject o)
{
    /// <summary>Who sent the chips.</summary>
    public readonly int UserId = o.Int("uid");
}

public sealed class TeamAidRewardDetails(SFSObject o)
{
    public readonly int UserId = o.Int("u");
    public readonly int CollectedCount = o.Int("c");
}

/// <summary>
/// Shared by team battles and team chests, so only the reward's type says which of them it was.
/// </summary>
public sealed class TeamEventRewardDetails(SFSObject o)
{
    public readonly int Rank = o.Int("place");
    public readonly DateOnly Date = o.Date("date");
}
