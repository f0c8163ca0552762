/*
 * Picks the sprite for a mission in a single switch over its type; the first arm that matches
 * wins, so guarded arms must stand before their fallbacks.
 */
using static Tarvo.Protocol.Names.MissionType;

namespace Tarvo.Game.Missions.Screens;

/// <summary>The picture of what a mission is about.</summary>
static class MissionPictures
{
    /// <summary>
    /// A PlayGame mission with a defined game type shows that game; with none, or a value outside
    /// the enum, the guard fails and the next arm gives BIDDING, while WinGame falls to the cup.
    /// Unlisted types show their mini game, or else the target.
    /// </summary>
    public static VectorSprite Of(Mission mission) => mission.Type switch
    {
        InstallApp => UICommonSprites.GetAppIcon(mission.SpriteDetail) ?? Things.Target,
        PlayGame or WinGame when mission.GameType is { } game && Enum.IsDefined(game) => GameArt.Of(game),
        PlayGame => GameArt.Of(GAME_TYPES.BIDDING),
        WinGame => Awards.Cup(1),
        PlayKnockout => GameArt.Knockout,
        SpinFortuneWheel => GameArt.FortuneWheel,
        SpinSpecialWheel => Treasures.Of(PRODUCT_TYPES.IAP_FORTUNE_WHEEL),
        Purchase or ExchangePremiumFeature => Treasures.Of(mission.ExpectedProductItem?.ProductType ?? PRODUCT_TYPES.TARVO_MONEY),
        JoinTeam => Crests.Team,
        EarnTeamCup => Awards.TeamCup,
        SendAid => Treasures.ChipHeap(1),
        SendGift => Things.Tea,
        CheckWhoView => Treasures.Of(PRODUCT_TYPES.WHO_VIEW),
        CheckLastPlayed or InviteFriend or MakeFriend => Things.Friends,
        SendBuddyMessage => Things.Envelope,
        OpenLuckyChest => ChestArt.Closed(Chests.Chest.RankOf(ChestTypes.LUCKY_CHEST)),
        WatchRewardedVideo => Things.Video,
        LinkAccount => Things.Key,
        _ => mission.MiniGame is { } game ? GameArt.Of(game) : Things.Target,
    };
}
