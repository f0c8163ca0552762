namespace Tarvo.Protocol.Names;

/// <summary>What the server tells about a buddy. A "$" keeps a variable readable while the buddy is offline.</summary>
public static class BuddyVariableNames
{
    public const string SOURCE = "buddySource";
    public const string COIN = "coin";
    public const string PROFILE_PHOTO = "$profilePhoto";
    public const string NAME = "name";
    public const string DB_ID = "dbId";
    public const string GAME_ROOM_ID = "gameRoomId";
    public const string LEVEL = "level";
    public const string LAST_SEEN = "lastSeen"; // epoch ms
    public const string DISPLAY_BADGE_ID = "$displayBadgeId";
    public const string IN_GAME_APP = "tarvoAppId";
}
