using Tarvo.Game.Chat;
using Tarvo.Game.News;
using Tarvo.Game.Social;
using Tarvo.Game.Teams;

namespace Tarvo.Game.Notifications;

/// <summary>What waits for the player: letters, requests, visitors, news and invitations. The server sends it after each sign-in.</summary>
public sealed class SetNotificationsViewModel : ServerResponse, IDisposable
{
    /// <summary>Empty, for the moment between the account's arrival and the server's list.</summary>
    public SetNotificationsViewModel() { }

    public SetNotificationsViewModel(SFSObject o)
    {
        // A store that can't read its part must not keep the others from reading theirs.
        foreach (var store in Stores) EventUtils.FireEventInTryCatch(store.Parse, o);
        IsNotificationsLoaded = true;
    }

    public bool IsNotificationsLoaded { get; }
    public BuddyMessageNotifications BuddyMessage { get; } = new();
    public FriendRequestNotifications FriendRequest { get; } = new();
    public WhoviewNotifications Whoview { get; } = new();
    public NewsfeedNotifications NewsFeeds { get; } = new();
    public TeamInviteNotifications TeamInvite { get; } = new();

    /// <summary>Buddies whom the player has called to the game by a push message.</summary>
    public List<int> PushSendBuddyDbIds { get; } = [];
    public bool IsPushSendBefore(int dbId) => PushSendBuddyDbIds.Contains(dbId);

    /// <summary>
    /// Takes over what the server doesn't know when it sends the list again for another language: which invitations the player has
    /// seen since the sign-in, and which buddies were called.
    /// </summary>
    public void Continue(SetNotificationsViewModel before)
    {
        if (!before.IsNotificationsLoaded) return;
        TeamInvite.Continue(before.TeamInvite);
        PushSendBuddyDbIds.AddRange(before.PushSendBuddyDbIds);
    }

    INotification[] Stores => [FriendRequest, BuddyMessage, Whoview, NewsFeeds, TeamInvite];

    public void Dispose()
    {
        foreach (var store in Stores) store.Dispose();
    }
}
