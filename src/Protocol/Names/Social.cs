namespace Tarvo.Protocol.Names;

/// <summary>How one player stands to another.</summary>
public enum BLOCK_STATUS { UNBLOCK, MUTE, BLOCK, REPORT }

public static class BlockStatus
{
    public static bool IsBlocked(this BLOCK_STATUS status) => status > BLOCK_STATUS.MUTE;
}

public enum REPORT_REASONS
{
    UnsuitableProfilePhoto = 1, UnsuitableProfileName = 2, UnsuitableChat = 3, Others = 9, Cheating = 10,
}

public enum USER_PROFILE_RESPONSE_STATUS { SUCCESS, NOT_EXIST }

/// <summary>
/// Whether a player can send chips to a friend: WAIT_FRIEND until the last ones are collected, TIME_INTERVAL until it is time again.
/// </summary>
public enum SEND_CHIP_STATES { NONE = -1, AVAILABLE, WAIT_FRIEND, TIME_INTERVAL, OUT_OF_RANGE }

public enum NOTIFICATION_TYPES { PROFILE_VIEW = 1, FRIEND_REQUEST, INFO, TEAM_INVITE }

/// <summary>What a link invites to.</summary>
public enum ShareType { REFERRAL, JOIN_ROOM }

/// <summary>The public id is what players see, type in and put into links. All messages name the database id.</summary>
public static class UserUtils
{
    const int PublicIdOffset = 109_338_111;

    public static int TarvoId(int dbId) => unchecked(dbId + PublicIdOffset);
    public static int DatabaseId(int tarvoId) => unchecked(tarvoId - PublicIdOffset);
}
