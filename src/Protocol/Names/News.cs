namespace Tarvo.Protocol.Names;

/// <summary>Where a news item is shown.</summary>
public enum PLACE { NEWS_FEED, NOTIFICATION_BAR, POPUP_NOTIFICATION, SUPPORT, TEAM_SCREEN }

public enum CONTENT_TYPE { TEXT, BUNDLE }

/// <summary>What a news item is about. Those below 0 the client writes itself.</summary>
public enum REASON
{
    RATE = -2, VERSION_HISTORY = -1,
    SUPPORT = 0, INFO, MAINTENANCE, KNOCKOUT, FB_LIKE, IN_HOUSE_RATING, STORE_RATING, GAME_TIP, REFERRAL, PROMO,
}

/// <summary>What a moderator says to a player. The client has the words.</summary>
public static class ModeratorMessages
{
    public const string WORD_FILTER_WARNING = "SFS_WORD_FILTER_WARNING";
}
