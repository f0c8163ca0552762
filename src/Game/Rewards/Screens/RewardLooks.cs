/*
 * Turns a reward into its picture, title and description. Kind and details choose the picture or a
 * text key, and the details supply the values for the text. Both KeyOf methods fall back to a
 * general key where there is no specific one.
 */
using static Tarvo.Protocol.Names.REWARD_CLAIM_TYPES;

namespace Tarvo.Game.Rewards.Screens;

/// <summary>The picture and the words for each kind of reward. A kind that this version doesn't know is a gift.</summary>
static class RewardLooks
{
    public static VectorSprite PictureOf(BaseOfRewardResponse reward) => reward.RewardType switch
    {
        LOYALTY_BONUS => Things.Calendar,
        LEADERBOARD => Awards.Medal((reward.Details as LeaderboardRewardDetails)?.Place ?? 1),
        INVITE_CODE or SEND_CHIP or TEAM_AID => Things.Friends,
        SUPPORT or SURVEY => Things.Envelope,
        FOOTBALL_BETS_REFUND or FOOTBALL_BETS_REWARD => Things.Football,
        LEVEL_UP => Awards.Star,
        HORSE_RACE_REFUND => Things.Horse,
        MAINTENANCE_GIVEBACK => Things.Robot,
        KNOCKOUT_REWARD => Awards.Cup(1),
        FORTUNE_WHEEL => GameArt.FortuneWheel,
        MISSION => Things.Target,
        TEAM_BATTLE => Awards.TeamCup,
        TEAM_CHEST => ChestArt.Closed(2),
        _ => Things.GiftBox,
    };

    public static Words TitleOf(BaseOfRewardResponse reward) => T($"{KeyOf(reward)}.TITLE");

    /// <summary>
    /// The first match wins, so the order counts: a claimed daily bonus or wheel gets its "_WAIT"
    /// text, an unclaimed one falls through to the plain key. SEND_CHIP reads the first product and
    /// therefore needs at least one.
    /// </summary>
    public static Words DescriptionOf(BaseOfRewardResponse reward, string playerName) => (reward.RewardType, reward.Details) switch
    {
        (LOYALTY_BONUS or FORTUNE_WHEEL, _) when reward.IsClaimed => T($"{KeyOf(reward)}_WAIT"),
        (REWELCOME_REWARD or WELCOME_EVENT or WELCOME, _) => T(KeyOf(reward), playerName),
        (SEND_CHIP, _) => T(KeyOf(reward), StringUtils.ToDotNumber(reward.Rewards[0].Value)),
        (_, LeaderboardRewardDetails it) => T(KeyOf(it.Type), it.Place, LocalizationUtils.DateWords(it.LeaderboardDate)),
        (_, InviteCodeRewardDetails it) => T(KeyOf(reward), it.InstalledUserName),
        (_, FootballBetsRewardDetails it) => T(KeyOf(reward), it.HomeClubName, it.AwayClubName, it.HomeScore, it.AwayScore),
        (_, LevelUpRewardDetails it) => T(KeyOf(reward), it.OldLevel, it.NewLevel),
        (_, TeamEventRewardDetails it) => T(KeyOf(reward), it.Rank),
        _ => T(KeyOf(reward)),
    };

    /// <summary>
    /// A kind outside the enum would print as its bare number and give a key such as REWARD.97; it
    /// becomes REWARD.UNKNOWN instead.
    /// </summary>
    static string KeyOf(BaseOfRewardResponse reward) => $"REWARD.{(Enum.IsDefined(reward.RewardType) ? reward.RewardType : UNKNOWN)}";

    /// <summary>
    /// The title doesn't use this key: boards may differ in their description, but share one title.
    /// </summary>
    static string KeyOf(LEADERBOARD_TYPES board) =>
        Localization.IsKeyExist($"REWARD.LEADERBOARD.{board}") ? $"REWARD.LEADERBOARD.{board}" : "REWARD.LEADERBOARD";
}
