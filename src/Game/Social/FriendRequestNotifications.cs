/*
 * Keeps the open buddy requests and the ids of new buddies in step with what the channels report.
 * Parse fills both from a received object, and the handlers registered in the constructor then
 * add, replace and remove entries. Requests of blocked senders stay in the list and are left out
 * only when Requests is read, so they show again after an unblock. A withdrawn request is answered
 * with a rejection, and goes when that answer comes over its own channel.
 */
using Tarvo.Game.Notifications;

namespace Tarvo.Game.Social;

/// <summary>Somebody asks the player to become a buddy.</summary>
public sealed class BuddyRequestViewModel(SFSObject o) : BaseNotificationViewModel(o)
{
    public readonly string SenderName = o.Text("senderName", "");
    public readonly int SenderDbId = o.Int("senderDbId");
    public readonly int Result = o.Int("result");
    public readonly string SenderImage = o.Text("senderImage", "");
    /// <summary>
    /// Without a sent date the current time stands in, so the request counts as just sent.
    /// </summary>
    public readonly DateTime SentDate = DateUtils.MillisecondToLocalTime(o.Long("sentDate", DateUtils.CurrentUTCTimeToMillisecond));
    public readonly string? SenderBadge = o.ProfileBadge("b");

    public BLOCK_STATUS BlockStatus => KnownPlayers.BlockStatusOf(SenderDbId);
    public bool IsUserBlocked => BlockStatus.IsBlocked();
}

/// <summary>Whoever asked has no account any more.</summary>
public sealed class WithdrawBuddyRequestViewModel(SFSObject o) : ServerResponse
{
    public readonly int Id = o.Int("id");
}

/// <summary>Who asks to become a buddy, and which buddies are new.</summary>
public sealed class FriendRequestNotifications : INotification
{
    readonly Listening listening = new();
    readonly List<BuddyRequestViewModel> requests = [];
    readonly HashSet<int> newBuddyDbIds = [];

    public FriendRequestNotifications()
    {
        listening.First(SocialChannels.OnAddFriendNotification, OnAddRequest);
        listening.First(SocialChannels.OnUpdateBuddyRequest, OnUpdate);
        listening.First(SocialChannels.OnSetBuddyRequestResult, OnAnswer);
        listening.To(SocialChannels.OnWithdrawBuddyRequest, OnWithdrawal);
        listening.First(ServerChannels.OnBuddyAdd, OnBuddyAdd);
        listening.First(ServerChannels.OnBuddyRemove, OnBuddyRemove);
        listening.First(SocialChannels.OnClearNewBuddies, OnClearNewBuddies);
    }

    /// <summary>The oldest first, without those of blocked players.</summary>
    public List<BuddyRequestViewModel> Requests => requests.FindAll(request => !request.IsUserBlocked);
    public IReadOnlySet<int> NewBuddyDbIds => newBuddyDbIds;
    public bool IsNewBuddy(int dbId) => newBuddyDbIds.Contains(dbId);

    /// <summary>
    /// Adds to what is held and replaces nothing, so it expects to run once for each instance.
    /// Missing ids count as none, but a missing request list throws, by which time the ids are
    /// already merged.
    /// </summary>
    public void Parse(SFSObject o)
    {
        newBuddyDbIds.UnionWith(o.Ints("newBuddyDbIds", []));
        if (!o.Has("friendRequestList")) throw new KeyNotFoundException("GetSFSArray  friendRequestList is NULL");
        requests.AddRange(o.ReadableObjects("friendRequestList", request => new BuddyRequestViewModel(request)));
    }

    public void Dispose() => listening.Dispose();

    void OnAddRequest(BuddyRequestViewModel request) => requests.Add(request);

    /// <summary>Whoever asked has another name or photo.</summary>
    void OnUpdate(BuddyRequestViewModel request)
    {
        // The newer version takes the same place, which keeps the order of the list. An update for
        // a request that isn't held is dropped.
        var index = requests.FindIndex(it => it.Id == request.Id);
        if (index >= 0) requests[index] = request;
    }

    /// <summary>
    /// One answer can settle several requests: ids 4 and 9 remove both, and ids that aren't held
    /// change nothing.
    /// </summary>
    void OnAnswer(SetBuddyRequestResultRequest answer) => requests.RemoveAll(request => answer.Ids.Contains(request.Id));

    // Every screen follows the answers.
    void OnWithdrawal(WithdrawBuddyRequestViewModel request)
    {
        // A request that was already answered is no longer in the list, so no second answer goes
        // out for it.
        if (requests.Exists(it => it.Id == request.Id))
            new SetBuddyRequestResultRequest(SetBuddyRequestResultRequest.RESULTS.REJECT, request.Id).Send();
    }

    // Two who ask each other become buddies without an answer.
    void OnBuddyAdd(BuddyAddRemoveViewModel e)
    {
        newBuddyDbIds.Add(e.Buddy.DbId());
        // The event names the buddy and no request, so the match goes by the sender.
        requests.RemoveAll(request => request.SenderDbId == e.Buddy.DbId());
    }

    void OnBuddyRemove(BuddyAddRemoveViewModel e) => newBuddyDbIds.Remove(e.Buddy.DbId());
    void OnClearNewBuddies(ClearNewBuddyRequest request) => newBuddyDbIds.ExceptWith(request.DbIds);
}
