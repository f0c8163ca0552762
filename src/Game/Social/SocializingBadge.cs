using Tarvo.Game.Notifications;
using Tarvo.Game.Social.Rows;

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
        Listen(SocialChannels.OnPeopleChanged, Recount);
        // Visits count only while the player may see them.
        this.ListenToVariables(Recount, UserVariableNames.WHO_VIEW_FINISH_TIME);
        this.StartEvery(TimeAgo.Moment, Recount);
        Recount();
    }

    /// <summary>Of whom the visit is doesn't matter: all are counted anew.</summary>
    public void AddWhoview(int dbId) => Recount();

    public void RemoveWhoview(int dbId) => Recount();

    void Recount() => Count = (counter == Counter.Whoview ? 0 : BuddyListCount) + (counter == Counter.BuddyList ? 0 : WhoviewCount);

    /// <summary>A count, and the badge that shows it, if any.</summary>
    public sealed class NotificationCounterArgs(UIBadge? notificationBox = null)
    {
        public int Count
        {
            get;
            set
            {
                field = Math.Max(0, value);
                notificationBox?.Count = field;
                if (value < 0) throw new ArgumentOutOfRangeException(null, "Count can not smaller then 0");
            }
        }
    }
}
