/*
 * Lists the kinds of missions and the ways to measure their progress; the values follow from the
 * order, InstallApp being 0 and PlayGame 1, so a member put in between shifts all after it.
 */
namespace Tarvo.Protocol.Names;

public enum MissionCategory { OneTime, TimeLimited }

public enum MissionProgressType { Count, Amount }

public enum MissionType
{
    InstallApp, PlayGame, WinGame, PlayHorseRace, WinHorseRace, PlaySlot, WinSlot, PlayScratch, WinScratch,
    SendAid, SendGift, SpinFortuneWheel, SpinSpecialWheel, PlayKnockout, Purchase, JoinTeam, EarnTeamCup,
    PlayFootballBets, CheckWhoView, CheckLastPlayed, OpenLuckyChest, WatchRewardedVideo, LinkAccount, JoinTable,
    ExchangePremiumFeature, InviteFriend, MakeFriend, LoginStreak, SendBuddyMessage, SendGlobalMessage,
    PlayPlinko, WinPlinko, PlayAviator, WinAviator,
}
