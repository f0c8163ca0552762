namespace Tarvo.Game.Notifications;

public abstract class BaseNotificationViewModel(SFSObject o) : ServerResponse
{
    /// <summary>Mostly the key of a text.</summary>
    public readonly string Message = o.Text("message", "");
    public readonly int Id = o.Int("id");
    public readonly NOTIFICATION_TYPES Type = (NOTIFICATION_TYPES)o.Int("type", (int)NOTIFICATION_TYPES.FRIEND_REQUEST);

    /// <summary>Epoch milliseconds; 0 until the player has seen it.</summary>
    public long SeenDate { get; set; } = o.Long("seenDate", 1);
}

/// <summary>Something about another player that the screen with the profile follows.</summary>
public sealed class InfoNotificationViewModel(SFSObject o) : BaseNotificationViewModel(o)
{
    public const string RequestSent = "NOTIFICATION_FRIEND_REQUEST_SENDING";
    public const string RequestRejected = "NOTIFICATION_FRIEND_REQUEST_REJECTED";

    public readonly long SentDate = o.Long("sentDate"); // epoch ms
    public readonly int UserDbId = o.Int("userDbId");
}
