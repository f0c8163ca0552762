using Tarvo.Game.Chat;
using Tarvo.Game.News;
using Tarvo.Game.Social;
using Tarvo.Game.Teams;

namespace Tarvo.Game.Notifications;

/// <summary>What waits for the player: letters, requests, visitors, news and invitations. The server sends it after each sign-in.</summary>
public sealed class SetNotificationsViewModel : ServerResponse, IDisposable
{
    /// <summary>For the moment between the account and the server's word.</summary>
    public SetNotificationsViewModel() { }

    public SetNotificationsViewModel(SFSObject o)
    {
        // What one store can't read must not cost the others.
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
    /// The server also sends it for another language. It doesn't know which invitations the player has seen, and whom the player has
    /// called, since the sign-in.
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
