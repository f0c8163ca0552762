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

public enum NOTIFICATION_TYPES { PROFILE_VIEW = 1, FRIEND_REQUEST, INFO, TEAM_INVITE }
