/*
 * Numbers the screens and pop-ups that the rest of the shell refers to, such as the rating
 * dialog's Menu attribute and the check for the current screen. The numbers have gaps and don't
 * always ascend.
 */
namespace Tarvo.Game.Shell;

/// <summary>Every screen and pop-up. Add a new one at the end, without a number.</summary>
public enum Menus
{
    Login = 0, MainLobby = 1, FortuneWheel = 2, ChallengeSend = 3, GameTable = 5, RoomSelection = 6,
    Settings = 10, Loading = 13, MiniProfile = 14, Socilazing = 15, Leaderboard = 20, LevelUp = 22, InfoBox = 24,
    GiftStore = 25, GameTableMenu = 38, PublicChat = 39, OfflineGameSelection = 40, Scoreboard = 42,
    Reconnect = 44, ReportInfo = 48, Statistics = 49, SitBack = 53, KnockOutMap = 54, KnockOutMatching = 55,
    KnockOutRules = 56, LoyaltyBonus = 59, GroupedReward = 60, RewardClaim = 61, Store = 62, GameResult = 64,
    SlotMachine = 66, ScratchAndWin = 67, FootballBets = 68, AreYouSureBox = 69, HorseRace = 70, Support = 72,
    /// <summary>
    /// Rateus = 32 breaks the ascending order, so an unnumbered member put right after it would
    /// become 33, not 76.
    /// </summary>
    NewsFeed = 73, ReportUser = 74, MiniGamesLeaderboard = 75, Rateus = 32, AccountLinking = 77,
    AlreadyLinked = 78, TutorialOnboarding = 79, TutorialFinish = 80, GlobalChat = 81, MegaphoneMessage = 82,
    DeleteUser = 83, TeamMenu = 84, TeamView = 85, TeamEvents = 86, VideoSeries = 87, LuckyChest = 88,
    Missions = 89, OpportunityChain = 90, Plinko = 91, Aviator = 92, WebTextView = 93, Dice = 94,
    /// <summary>
    /// An unnumbered member added after this one takes the previous value plus one, so 96.
    /// </summary>
    PlinkoOnline = 95,
}
