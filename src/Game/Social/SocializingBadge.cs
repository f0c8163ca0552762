using Tarvo.Game.Chat;
using Tarvo.Game.Notifications;

namespace Tarvo.Game.Social;

/// <summary>How much is new among the player's people, on a button's corner: <c>button.With(new SocializingBadge())</c>.</summary>
public sealed class SocializingBadge(SocializingBadge.Counter counter = SocializingBadge.Counter.Total) : CornerBadge
{
    public enum Counter { Total, BuddyList, Whoview }

    /// <summary>Unread conversations, requests and new buddies, as far as the player wants to hear of them.</summary>
    public static int BuddyListCount => Stores is not { } stores ? 0 :
        (UserAppSettings.BuddyMessage ? stores.BuddyMessage.NotSeenCount : 0)
        + (UserAppSettings.BuddyRequest ? stores.FriendRequest.Requests.Count + stores.FriendRequest.NewBuddyDbIds.Count : 0);

    public static int WhoviewCount =>
        UserAppSettings.Whoview && GameManager.Account is { CanUseWhoView: true } ? Stores?.Whoview.NotSeenCount ?? 0 : 0;

    static SetNotificationsViewModel? Stores => GameManager.IsOffline ? null : GameManager.Notifications;

    protected override void OnEnable()
    {
        Listen(NotificationChannels.OnSetNotifications, Recount);
        Listen(ChatChannels.OnBuddyMessage, Recount);
        Listen(ChatChannels.OnReadBuddyMessages, Recount);
        Listen(ServerChannels.OnBuddyAdd, Recount);
        Listen(ServerChannels.OnBuddyRemove, Recount);
        Listen(SocialChannels.OnClearNewBuddies, Recount);
        Listen(SocialChannels.OnBlockUnblockUser, Recount);
        Listen(SocialChannels.OnSetBuddyRequestResult, Recount);
        Listen(SocialChannels.OnAddFriendNotification, Recount);
        Listen(SocialChannels.OnAddProfileView, Recount);
        Listen(SocialChannels.OnClearProfileView, Recount);
        Listen(SocialChannels.OnWhoviewSeen, Recount);
        this.ListenToSetting(USER_APP_SETTINGS.showMessages, Recount);
        this.ListenToSetting(USER_APP_SETTINGS.showFriendRequests, Recount);
        this.ListenToSetting(USER_APP_SETTINGS.showProfileViews, Recount);
        Recount();
    }

    void Recount() => Count = (counter == Counter.Whoview ? 0 : BuddyListCount) + (counter == Counter.BuddyList ? 0 : WhoviewCount);
}
