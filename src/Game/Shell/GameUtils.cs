namespace Tarvo.Game.Shell;

public static class GameUtils
{
    /// <summary>A blind nil is written "00".</summary>
    public static string GetBatakTargetBidString(bool? isBlindNill, int? targetBidCount) =>
        isBlindNill == false ? $"{targetBidCount}" : "00";
}

/// <summary>The public id is what players see, type in and put into links. The server only knows the database id.</summary>
public static class UserUtils
{
    const int PublicIdOffset = 109_338_111;

    public static int TarvoId(int dbId) => unchecked(dbId + PublicIdOffset);
    public static int DatabaseId(int tarvoId) => unchecked(tarvoId - PublicIdOffset);
}
